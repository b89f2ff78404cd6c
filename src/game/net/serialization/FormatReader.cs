using System.Buffers.Binary;
using System.Text;
using Quorix;

namespace Tidewell.Serialization.MessagePack;

/// <summary>
/// Reads MessagePack from a stream: `ReadFormat`, then what that marker announces. It takes no byte more than it needs.
/// Bytes that end early, or announce more than is there, are a `FormatException`; no memory is reserved for them.
/// </summary>
public sealed class FormatReader(Stream stream)
{
    const int DeepestNesting = 256;

    readonly BigEndianReader bytes = new(stream);
    int depth;

    public long Position => stream.Position;

    public Format ReadFormat()
    {
        var next = bytes.ReadByte();
        return next >= 0 ? new Format((byte)next) : throw new FormatException("There is nothing more to read");
    }

    public byte ReadUInt8() => Read(1)[0];

    public sbyte ReadInt8() => (sbyte)ReadUInt8();

    public ushort ReadUInt16() => BinaryPrimitives.ReadUInt16BigEndian(Read(2));

    public short ReadInt16() => (short)ReadUInt16();

    public uint ReadUInt32() => BinaryPrimitives.ReadUInt32BigEndian(Read(4));

    public int ReadInt32() => (int)ReadUInt32();

    public ulong ReadUInt64() => BinaryPrimitives.ReadUInt64BigEndian(Read(8));

    public long ReadInt64() => (long)ReadUInt64();

    public float ReadFloat32() => BitConverter.UInt32BitsToSingle(ReadUInt32());

    public double ReadFloat64() => BitConverter.UInt64BitsToDouble(ReadUInt64());

    public byte ReadPositiveFixInt(Format format) => format.Value;

    public sbyte ReadNegativeFixInt(Format format) => (sbyte)format.Value;

    public string ReadFixStr(Format format) => ReadStringOfLength(format & 0x1F);

    public string ReadStr8() => ReadStringOfLength(ReadUInt8());

    public string ReadStr16() => ReadStringOfLength(ReadUInt16());

    public string ReadStr32() => ReadStringOfLength(ReadCount32());

    public byte[] ReadBin8() => ReadBytesOfLength(ReadUInt8());

    public byte[] ReadBin16() => ReadBytesOfLength(ReadUInt16());

    public byte[] ReadBin32() => ReadBytesOfLength(ReadCount32());

    /// <summary>0 for nil.</summary>
    public int ReadArrayLength(Format format) =>
        format.Value switch
        {
            >= Format.FixArrayMin and <= Format.FixArrayMax => format & 0x0F,
            Format.Nil => 0,
            Format.Array16 => CheckCount(ReadUInt16()),
            Format.Array32 => CheckCount(ReadCount32()),
            _ => throw new FormatException(),
        };

    public int ReadMapLength(Format format) =>
        format.Value switch
        {
            >= Format.FixMapMin and <= Format.FixMapMax => format & 0x0F,
            Format.Map16 => CheckCount(ReadUInt16()),
            Format.Map32 => CheckCount(ReadCount32()),
            _ => throw new FormatException(),
        };

    public uint ReadExtLength(Format format) =>
        format.Value switch
        {
            Format.Ext8 => ReadUInt8(),
            Format.Ext16 => ReadUInt16(),
            Format.Ext32 => ReadUInt32(),
            >= Format.FixExt1 and <= Format.FixExt16 => 1u << (format.Value - Format.FixExt1),
            _ => throw new FormatException(),
        };

    /// <summary>Reads an extension's type from its byte, which was read as a marker.</summary>
    public sbyte ReadExtType(Format format) =>
        format.Value switch
        {
            <= Format.PositiveFixIntMax or >= Format.NegativeFixIntMin => (sbyte)format.Value,
            Format.UInt8 => checked((sbyte)ReadUInt8()),
            Format.Int8 => ReadInt8(),
            _ => throw new FormatException(),
        };

    /// <summary>Skips one whole value.</summary>
    public void Skip()
    {
        // Counts the values that are still to come instead of calling itself, so that no nesting is too deep.
        for (long left = 1; left > 0; left--)
        {
            var format = ReadFormat();
            if (format.IsArrayFamily)
                left += ReadArrayLength(format);
            else if (format.IsMapFamily)
                left += 2L * ReadMapLength(format);
            else
                FastForward(ContentLength(format));
        }
    }

    public void FastForward(long offset)
    {
        if (!bytes.TrySkip(offset))
            throw new FormatException();
    }

    /// <summary>Call it before reading a container's content by recursion: too deep a nesting is an error instead of a stack overflow.</summary>
    internal void Enter()
    {
        if (++depth > DeepestNesting)
            throw new FormatException("nested too deeply");
    }

    internal void Leave() => depth--;

    /// <summary>The bytes of a text, until the next read.</summary>
    internal ReadOnlySpan<byte> ReadTextBytes(Format format) =>
        format.Value switch
        {
            >= Format.FixStrMin and <= Format.FixStrMax => Read(format & 0x1F),
            Format.Str8 => Read(ReadUInt8()),
            Format.Str16 => Read(ReadUInt16()),
            Format.Str32 => Read(ReadCount32()),
            _ => throw new FormatException(format, this),
        };

    public string ReadStringOfLength(int length) => Encoding.UTF8.GetString(Read(length));

    public byte[] ReadBytesOfLength(int length) =>
        bytes.TryReadArray(length, out var read) ? read : throw new FormatException();

    ReadOnlySpan<byte> Read(int length) => bytes.TryRead(length, out var read) ? read : throw new FormatException();

    int ReadCount32() => checked((int)ReadUInt32());

    // Callers make room for as many elements as are announced, and each takes a byte at least.
    int CheckCount(int count) => bytes.CanHold(count) ? count : throw new FormatException();

    long ContentLength(Format format) =>
        format.Value switch
        {
            >= Format.FixStrMin and <= Format.FixStrMax => format & 0x1F,
            Format.UInt8 or Format.Int8 => 1,
            Format.UInt16 or Format.Int16 => 2,
            Format.UInt32 or Format.Int32 or Format.Float32 => 4,
            Format.UInt64 or Format.Int64 or Format.Float64 => 8,
            Format.Str8 or Format.Bin8 => ReadUInt8(),
            Format.Str16 or Format.Bin16 => ReadUInt16(),
            Format.Str32 or Format.Bin32 => ReadUInt32(),
            _ when format.IsExtFamily => 1 + ReadExtLength(format),
            _ => 0,
        };
}
