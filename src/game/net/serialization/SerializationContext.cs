namespace Tidewell.Serialization.MessagePack;

/// <summary>
/// How values are written and read, with all that was prepared for their types. Any number of formatters and threads can share one.
/// Set the options before the first use: a type keeps the ones that it was prepared with.
/// </summary>
public sealed class SerializationContext
{
    public static SerializationContext Default { get; } = new();

    public readonly DateTimeOptions DateTimeOptions = new();
    public readonly EnumOptions EnumOptions = new();
    public readonly ArrayOptions ArrayOptions = new();
    public readonly MapOptions MapOptions = new();
    public readonly JsonOptions JsonOptions = new();
    public readonly TypeHandlers TypeHandlers;

    public SerializationContext()
    {
        TypeHandlers = new TypeHandlers(this);
        TypeHandlers.AddBuiltIn();
    }
}
