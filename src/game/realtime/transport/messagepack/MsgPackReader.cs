/*
 * Turns MessagePack values from a stream into C# values for IMessage.Read. Read keeps the format
 * in m_Current, and the getters tell from it which bytes to fetch next, so a getter called twice
 * or without Read can misread the stream. Number getters build on wider ones: ReadInt on ReadLong,
 * ReadLong on ReadUlong, ReadFloat on ReadDouble. FormatException is the library's type here, not
 * System's.
 */
using Tidewell.Serialization.MessagePack;
using FormatException = Tidewell.Serialization.MessagePack.FormatException;

namespace Quorix.Vantu.Serialization;

/// <summary>Numbers are taken in every form that fits the asked type; nil is 0, false, none or empty. Anything else is a `FormatException`.</summary>
public sealed class MsgPackReader(Stream stream) : IReader
{
    readonly FormatReader m_Reader = new(stream);
    Format m_Current;

    public bool IsNil => m_Current.IsNil;

    public void Read() => m_Current = m_Reader.ReadFormat();

    /// <summary>
    /// Leaves m_Current alone, so IsNil still speaks of the value before.
    /// </summary>
    public void Skip() => m_Reader.Skip();

    public int ReadMapSize() => m_Reader.ReadMapLength(m_Current);

    public int ReadArraySize() => m_Reader.ReadArrayLength(m_Current);

    public bool ReadBool() =>
        m_Current.Value switch
        {
            Format.True => true,
            Format.False or Format.Nil => false,
            _ => throw Invalid(),
        };

    public byte[] ReadBytes() =>
        m_Current.Value switch
        {
            Format.Nil => [],
            Format.Bin8 => m_Reader.ReadBin8(),
            Format.Bin16 => m_Reader.ReadBin16(),
            Format.Bin32 => m_Reader.ReadBin32(),
            _ => throw Invalid(),
        };

    public string? ReadString() =>
        m_Current.Value switch
        {
            Format.Nil => null,
            >= Format.FixStrMin and <= Format.FixStrMax => m_Reader.ReadFixStr(m_Current),
            Format.Str8 => m_Reader.ReadStr8(),
            Format.Str16 => m_Reader.ReadStr16(),
            Format.Str32 => m_Reader.ReadStr32(),
            _ => throw Invalid(),
        };

    /// <summary>
    /// The 64-bit forms are refused even when the value is small. A UInt32 above int.MaxValue gets
    /// through to the checked cast and throws an OverflowException.
    /// </summary>
    public int ReadInt() =>
        m_Current.Value is Format.UInt64 or Format.Int64 ? throw Invalid() : checked((int)ReadLong());

    /// <summary>
    /// The cast loses nothing, since UInt64 is ruled out first. Signed forms end in a
    /// FormatException, even with a positive value.
    /// </summary>
    public uint ReadUint() => m_Current.Value == Format.UInt64 ? throw Invalid() : (uint)ReadUlong();

    /// <summary>
    /// Small negatives sit in the format byte itself: 0xFF as an sbyte is -1, 0xE0 is -32. Nil and
    /// the unsigned forms go on to ReadUlong, where a result above long.MaxValue overflows the
    /// checked cast.
    /// </summary>
    public long ReadLong() =>
        m_Current.Value switch
        {
            >= Format.NegativeFixIntMin => (sbyte)m_Current.Value,
            Format.Int8 => m_Reader.ReadInt8(),
            Format.Int16 => m_Reader.ReadInt16(),
            Format.Int32 => m_Reader.ReadInt32(),
            Format.Int64 => m_Reader.ReadInt64(),
            _ => checked((long)ReadUlong()),
        };

    /// <summary>
    /// A format up to 0x7F is itself the number, so no more bytes are read.
    /// </summary>
    public ulong ReadUlong() =>
        m_Current.Value switch
        {
            Format.Nil => 0,
            <= Format.PositiveFixIntMax => m_Current.Value,
            Format.UInt8 => m_Reader.ReadUInt8(),
            Format.UInt16 => m_Reader.ReadUInt16(),
            Format.UInt32 => m_Reader.ReadUInt32(),
            Format.UInt64 => m_Reader.ReadUInt64(),
            _ => throw Invalid(),
        };

    /// <summary>
    /// UInt64 has its own case because ReadLong would throw above long.MaxValue.
    /// </summary>
    public double ReadDouble() =>
        m_Current.Value switch
        {
            Format.Float32 => m_Reader.ReadFloat32(),
            Format.Float64 => m_Reader.ReadFloat64(),
            Format.UInt64 => m_Reader.ReadUInt64(),
            _ => ReadLong(),
        };

    public float ReadFloat()
    {
        var value = ReadDouble();
        // NaN and the infinities pass through. Finite values out of range are refused, as the cast
        // could turn them into infinity.
        if (double.IsFinite(value) && value > float.MaxValue)
            throw new InvalidCastException($"{value} is too big for a float");
        if (double.IsFinite(value) && value < float.MinValue)
            throw new InvalidCastException($"{value} is too small for a float");
        return (float)value;
    }

    FormatException Invalid() => new($"msgpack read fail invalid format {m_Current}");
}
