/*
 * Reads and writes the basic fields from which the frame types build and parse their bytes.
 * Callers pass one offset by reference through a row of calls, so the order of the calls is the
 * layout of the frame. Buffers don't grow here: the caller sizes them first, and a write that
 * doesn't fit throws. SerializeProps stands apart and builds JSON text as UTF-8 bytes.
 */
using System.Buffers.Binary;
using System.Text;

namespace Quorix.Vantu;

/// <summary>
/// Numbers and texts as frames hold them: little-endian, each text behind its 16-bit byte count. The offset moves past what was written or read.
/// A read past the end throws.
/// </summary>
public static class BinaryUtil
{
    public static void WriteHeader(OpCode op, int len, Span<byte> buf, ref int offset)
    {
        // The length counts only what follows the 5 header bytes.
        buf[offset++] = (byte)op;
        Write(len, buf, ref offset);
    }

    public static void Write(int val, Span<byte> buf, ref int offset)
    {
        BinaryPrimitives.WriteInt32LittleEndian(buf[offset..], val);
        offset += sizeof(int);
    }

    public static void Write(short val, Span<byte> buf, ref int offset)
    {
        BinaryPrimitives.WriteInt16LittleEndian(buf[offset..], val);
        offset += sizeof(short);
    }

    /// <summary>
    /// The cast keeps the 16 bits: 40000 becomes -25536, is written as 40 9C, and ReadUShort turns
    /// it back into 40000.
    /// </summary>
    public static void Write(ushort val, Span<byte> buf, ref int offset) => Write((short)val, buf, ref offset);

    /// <summary>Writes the bytes behind their count.</summary>
    public static void WriteCounted(ReadOnlySpan<byte> bytes, Span<byte> buf, ref int offset)
    {
        // The count is a signed short, so more than 32767 bytes throw an OverflowException before
        // anything is written. A null array arrives as an empty span and leaves just the count 0.
        Write(checked((short)bytes.Length), buf, ref offset);
        bytes.CopyTo(buf[offset..]);
        offset += bytes.Length;
    }

    /// <summary>
    /// Takes the offset by value, so the caller steps over the header itself.
    /// </summary>
    public static FrameHeader ReadHeader(ReadOnlySpan<byte> buffer, int offset) =>
        new((OpCode)buffer[offset], BinaryPrimitives.ReadInt32LittleEndian(buffer[(offset + 1)..]));

    public static int ReadInt(ReadOnlySpan<byte> buf, ref int offset)
    {
        offset += sizeof(int);
        return BinaryPrimitives.ReadInt32LittleEndian(buf[(offset - sizeof(int))..]);
    }

    public static short ReadShort(ReadOnlySpan<byte> buf, ref int offset)
    {
        offset += sizeof(short);
        return BinaryPrimitives.ReadInt16LittleEndian(buf[(offset - sizeof(short))..]);
    }

    public static ushort ReadUShort(ReadOnlySpan<byte> buf, ref int offset) => (ushort)ReadShort(buf, ref offset);

    /// <summary>Null for an empty text.</summary>
    public static string? ReadString(ReadOnlySpan<byte> buf, ref int offset)
    {
        var length = ReadShort(buf, ref offset);
        // A count of 0 or below moves the offset past the two count bytes alone.
        if (length < 1)
            return null;
        offset += length;
        return Encoding.UTF8.GetString(buf.Slice(offset - length, length));
    }

    public static byte[] GetStringByte(string str) => Encoding.UTF8.GetBytes(str);

    /// <summary>A JSON object of texts.</summary>
    public static byte[] SerializeProps(Dictionary<string, string> props)
    {
        var json = new StringBuilder("{");
        foreach (var (key, value) in props)
        {
            // Anything longer than the opening brace means that a pair is already there and needs
            // a comma after it.
            if (json.Length > 1)
                json.Append(',');
            SerializeString(json, key);
            json.Append(": ");
            SerializeString(json, value);
        }
        return GetStringByte(json.Append('}').ToString());
    }

    public static void SerializeString(StringBuilder builder, string str)
    {
        builder.Append('"');
        foreach (var unit in str)
            _ = unit switch
            {
                '\b' => builder.Append("\\b"),
                '\t' => builder.Append("\\t"),
                '\n' => builder.Append("\\n"),
                '\f' => builder.Append("\\f"),
                '\r' => builder.Append("\\r"),
                '"' or '\\' => builder.Append('\\').Append(unit),
                >= ' ' and <= '~' => builder.Append(unit),
                _ => builder.Append($"\\u{(int)unit:x4}"),
            };
        builder.Append('"');
    }
}
