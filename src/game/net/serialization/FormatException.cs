namespace Tidewell.Serialization.MessagePack;

/// <summary>Bytes that are no MessagePack, or not of the expected type. `Source` has the message as text, as far as it could be read.</summary>
public sealed class FormatException : System.FormatException
{
    public FormatException() { }

    public FormatException(string message)
        : base(message) { }

    public FormatException(Format format, FormatReader reader)
        : base($"Undefined Format {format} at Position: {reader.Position}") { }

    public FormatException(ITypeHandler handler, Format format, FormatReader reader)
        : base($"{handler.GetType()}: Undefined Format {format} at position {reader.Position}") { }
}
