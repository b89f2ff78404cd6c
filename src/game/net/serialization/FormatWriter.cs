/*
 * Turns values into MessagePack bytes on the caller's stream. The Write overloads choose a marker
 * by the size of the value and send marker and content together; the header methods write only the
 * marker and length, after which the caller must add exactly the announced content. The methods
 * further down write bare parts, for callers that put a value together themselves. Nothing here
 * checks that announced and written content agree.
 */
using System.Buffers.Binary;
using System.Text;
using Quorix;

namespace Tidewell.Serialization.MessagePack;

/// <summary>
/// Appends MessagePack values to a stream, each in its smallest form; numbers that aren't negative take the unsigned forms, whatever their type.
/// The stream stays the caller's, and holds complete values but for those that are put together from parts without markers.
/// </summary>
public sealed class FormatWriter(Stream stream)
{
    /// <summary>
    /// The initializer takes the constructor's parameter; in the methods below, `stream` means this
    /// field, the big-endian writer around it.
    /// </summary>
    readonly BigEndianWriter stream = new(stream);

    public void WriteNil() => stream.Write(Format.Nil);

    public void Write(bool value) => stream.Write(value ? Format.True : Format.False);

    public void Write(byte value) => Write((ulong)value);

    public void Write(sbyte value) => Write((long)value);

    public void Write(ushort value) => Write((ulong)value);

    public void Write(short value) => Write((long)value);

    public void Write(uint value) => Write((ulong)value);

    public void Write(int value) => Write((long)value);

    /// <summary>
    /// Tries the ranges from small to large, so the first that fits is the shortest: 127 is the
    /// single byte 0x7F, 200 becomes 0xCC 0xC8, and 300 becomes 0xCD 0x01 0x2C.
    /// </summary>
    public void Write(ulong value)
    {
        if (value <= Format.PositiveFixIntMax)
            stream.Write((byte)value);
        else if (value <= byte.MaxValue)
            stream.Write(Format.UInt8, (byte)value);
        else if (value <= ushort.MaxValue)
            stream.Write(Format.UInt16, (ushort)value);
        else if (value <= uint.MaxValue)
            stream.Write(Format.UInt32, (uint)value);
        else
            stream.Write(Format.UInt64, value);
    }

    /// <summary>
    /// The casts keep the low bits, which are the two's complement of the shorter type. -32 is the
    /// single byte 0xE0, -33 becomes 0xD0 0xDF, and -200 becomes 0xD1 0xFF 0x38.
    /// </summary>
    public void Write(long value)
    {
        if (value >= 0)
            Write((ulong)value);
        else if (value >= -32)
            stream.Write((byte)value);
        else if (value >= sbyte.MinValue)
            stream.Write(Format.Int8, (byte)value);
        else if (value >= short.MinValue)
            stream.Write(Format.Int16, (ushort)value);
        else if (value >= int.MinValue)
            stream.Write(Format.Int32, (uint)value);
        else
            stream.Write(Format.Int64, (ulong)value);
    }

    public void Write(float value) => stream.Write(Format.Float32, BitConverter.SingleToUInt32Bits(value));

    public void Write(double value) => stream.Write(Format.Float64, BitConverter.DoubleToUInt64Bits(value));

    public void Write(string? value)
    {
        if (value is null)
        {
            WriteNil();
            return;
        }
        // The header announces UTF-8 bytes, not characters: "é" is one char but two bytes.
        var length = Encoding.UTF8.GetByteCount(value);
        // FixStr has five bits for the length, so 31 is its longest, with the marker 0xBF. Adding
        // 32 would run into Nil, 0xC0.
        if (length < 32)
            stream.Write((byte)(Format.FixStrMin + length));
        else
            WriteLength(length, Format.Str8, Format.Str16, Format.Str32);
        stream.WriteText(value, length);
    }

    public void Write(byte[]? value)
    {
        if (value is null)
        {
            WriteNil();
            return;
        }
        // Binary data has no short form, so an empty array still takes two bytes, 0xC4 0x00, and
        // stays distinct from null.
        WriteBinHeader(value.Length);
        stream.Write(value);
    }

    public void WriteArrayHeader(int length) =>
        WriteContainerHeader(length, Format.FixArrayMin, Format.Array16, Format.Array32);

    /// <summary>
    /// The length counts pairs, so twice as many values must follow, each key before its value.
    /// </summary>
    public void WriteMapHeader(int length) =>
        WriteContainerHeader(length, Format.FixMapMin, Format.Map16, Format.Map32);

    public void WriteBinHeader(int length) => WriteLength(length, Format.Bin8, Format.Bin16, Format.Bin32);

    /// <summary>
    /// Lengths 1, 2, 4, 8 and 16 have markers that imply them; others, 0 included, need a length
    /// field. The type byte comes after it: length 3 with type 5 gives 0xC7 0x03 0x05. The content
    /// is left to the caller.
    /// </summary>
    public void WriteExtHeader(int length, sbyte extType)
    {
        switch (length)
        {
            case 1:
                stream.Write(Format.FixExt1);
                break;
            case 2:
                stream.Write(Format.FixExt2);
                break;
            case 4:
                stream.Write(Format.FixExt4);
                break;
            case 8:
                stream.Write(Format.FixExt8);
                break;
            case 16:
                stream.Write(Format.FixExt16);
                break;
            default:
                WriteLength(length, Format.Ext8, Format.Ext16, Format.Ext32);
                break;
        }
        stream.Write((byte)extType);
    }

    // Parts without a marker.

    public void WriteFormat(byte formatValue) => stream.Write(formatValue);

    public void WriteRawByte(byte value) => stream.Write(value);

    public void WritePositiveFixInt(byte value) => stream.Write(value);

    public void WriteUInt8(byte value) => stream.Write(value);

    public void WriteInt8(sbyte value) => stream.Write((byte)value);

    public void WriteUInt16(ushort value) => WriteBytes(value, sizeof(ushort));

    /// <summary>
    /// The cast extends the sign through all 64 bits, but WriteBytes keeps the low two bytes: -2
    /// becomes 0xFF 0xFE.
    /// </summary>
    public void WriteInt16(short value) => WriteBytes((ulong)value, sizeof(short));

    public void WriteUInt32(uint value) => WriteBytes(value, sizeof(uint));

    public void WriteInt32(int value) => WriteBytes((ulong)value, sizeof(int));

    public void WriteUInt64(ulong value) => WriteBytes(value, sizeof(ulong));

    public void WriteInt64(long value) => WriteBytes((ulong)value, sizeof(long));

    public void WriteNegativeFixInt(sbyte value)
    {
        // Outside this range the byte would be read as another marker: -33 is 0xDF, which is
        // Map32.
        if (value is < -32 or >= 0)
            throw new FormatException($"{value} is out of range for NegativeFixInt");
        stream.Write((byte)value);
    }

    /// <summary>Writes bytes without a marker.</summary>
    internal void WriteRaw(ReadOnlySpan<byte> bytes) => stream.Write(bytes);

    void WriteBytes(ulong value, int size)
    {
        Span<byte> bytes = stackalloc byte[sizeof(ulong)];
        BinaryPrimitives.WriteUInt64BigEndian(bytes, value);
        // In big-endian order the low bytes come last, so the last `size` bytes are the number:
        // 0x1234 with size 2 gives 0x12 0x34.
        stream.Write(bytes[^size..]);
    }

    void WriteContainerHeader(int length, byte fixedMarker, byte marker16, byte marker32)
    {
        // The short marker has four bits for the count, so 15 is the most it can hold: 0x90 + 15
        // is 0x9F, and one more would be FixStrMin.
        if (length <= 15)
            stream.Write((byte)(fixedMarker + length));
        else if (length <= ushort.MaxValue)
            stream.Write(marker16, (ushort)length);
        else
            stream.Write(marker32, (uint)length);
    }

    /// <summary>
    /// Shared by texts, binary data and extensions, which all have an 8-bit length form that arrays
    /// and maps lack. A text of 40 bytes gets 0xD9 0x28.
    /// </summary>
    void WriteLength(int length, byte marker8, byte marker16, byte marker32)
    {
        if (length <= byte.MaxValue)
            stream.Write(marker8, (byte)length);
        else if (length <= ushort.MaxValue)
            stream.Write(marker16, (ushort)length);
        else
            stream.Write(marker32, (uint)length);
    }
}
