namespace Tidewell.Serialization.MessagePack;

/// <summary>Writes and reads the values of one type. The marker of a value that is read was taken already.</summary>
public interface ITypeHandler
{
    object? Read(Format format, FormatReader reader);
    void Write(object? obj, FormatWriter writer);
}

/// <summary>Also reads MessagePack's extension values of one kind.</summary>
public interface IExtTypeHandler
{
    sbyte ExtType { get; }
    object ReadExt(uint length, FormatReader reader);
}

/// <summary>A handler that neither boxes nor casts.</summary>
public abstract class TypeHandler<T> : ITypeHandler
{
    public abstract T Read(Format format, FormatReader reader);
    public abstract void Write(T value, FormatWriter writer);

    object? ITypeHandler.Read(Format format, FormatReader reader) => Read(format, reader);

    void ITypeHandler.Write(object? obj, FormatWriter writer) => Write(Convert(obj), writer);

    /// <summary>Converts a value of another declared type.</summary>
    protected virtual T Convert(object? obj) => (T)obj!;

    protected FormatException Undefined(Format format, FormatReader reader) => new(this, format, reader);
}
