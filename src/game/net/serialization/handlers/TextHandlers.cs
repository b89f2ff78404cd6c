/*
 * Converts truth values, texts, byte arrays, chars, Guids and Uris to and from MessagePack. Write
 * hands the value, or a simpler form of it, to the FormatWriter. Read gets the format code that
 * was already taken from the reader, chooses by it how to read the payload, and throws what
 * Undefined returns for a code it doesn't accept. CharHandler and UriHandler pass the code on to
 * another handler, which thereby decides what is accepted.
 */
using System.Text;

namespace Tidewell.Serialization.MessagePack;

public sealed class BoolHandler : TypeHandler<bool>
{
    public override void Write(bool value, FormatWriter writer) => writer.Write(value);

    /// <summary>
    /// Nil counts as false, so an absent value is no error.
    /// </summary>
    public override bool Read(Format format, FormatReader reader) =>
        format.Value switch
        {
            Format.True => true,
            Format.False or Format.Nil => false,
            _ => throw Undefined(format, reader),
        };
}

public sealed class StringHandler : TypeHandler<string?>
{
    public override void Write(string? value, FormatWriter writer) => writer.Write(value);

    public override string? Read(Format format, FormatReader reader)
    {
        if (format.IsNil)
            return null;
        return format.IsStringFamily
            ? Encoding.UTF8.GetString(reader.ReadTextBytes(format))
            : throw Undefined(format, reader);
    }
}

/// <summary>Nil is read as an empty array.</summary>
public sealed class ByteArrayHandler : TypeHandler<byte[]?>
{
    public override void Write(byte[]? value, FormatWriter writer) => writer.Write(value);

    public override byte[] Read(Format format, FormatReader reader) =>
        format.Value switch
        {
            Format.Nil => [],
            Format.Bin8 => reader.ReadBin8(),
            Format.Bin16 => reader.ReadBin16(),
            Format.Bin32 => reader.ReadBin32(),
            _ => throw Undefined(format, reader),
        };
}

/// <summary>One UTF-16 unit as a number.</summary>
public sealed class CharHandler : TypeHandler<char>
{
    readonly UShortHandler units = new();

    /// <summary>
    /// The cast makes it a number: 'A' goes out as 65. A character beyond U+FFFF is two chars and
    /// so takes two values.
    /// </summary>
    public override void Write(char value, FormatWriter writer) => writer.Write((ushort)value);

    public override char Read(Format format, FormatReader reader) => (char)units.Read(format, reader);
}

/// <summary>Written as 16 bytes; a text is read as well.</summary>
public sealed class GuidHandler : TypeHandler<Guid>
{
    public override void Write(Guid value, FormatWriter writer) => writer.Write(value.ToByteArray());

    /// <summary>
    /// A Guid as text has at least 32 characters and MessagePack's fixed-length text code ends at
    /// 31, so Str8 is the shortest that fits. Nil is refused, as a Guid can't be null.
    /// </summary>
    public override Guid Read(Format format, FormatReader reader) =>
        format.Value switch
        {
            Format.Bin8 => new Guid(reader.ReadBin8()),
            Format.Str8 => Guid.Parse(reader.ReadStr8()),
            _ => throw Undefined(format, reader),
        };
}

public sealed class UriHandler(SerializationContext context) : TypeHandler<Uri?>
{
    readonly TypeHandler<string?> texts = context.TypeHandlers.Get<string?>();

    public override void Write(Uri? value, FormatWriter writer) => writer.Write(value?.ToString());

    /// <summary>
    /// Nil gives null. A text must be an absolute address, or the Uri constructor throws.
    /// </summary>
    public override Uri? Read(Format format, FormatReader reader) =>
        texts.Read(format, reader) is { } text ? new Uri(text) : null;
}
