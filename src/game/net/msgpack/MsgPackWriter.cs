using System.Text;

namespace Quorix.Net;

/// <summary>
/// Writes MessagePack values one after another to a stream that stays the caller's: it is never flushed or closed here.
/// Each value goes out complete, so the stream may be read between any two calls. The caller writes a container's size, then its elements.
/// A `ByteStream` is by far the fastest.
/// </summary>
public sealed class MsgPackWriter(Stream stream)
{
    public static readonly DateTime UnixEpoch = DateTime.UnixEpoch;

    readonly BigEndianWriter _stream = new(stream);

    public void WriteNil() => _stream.Write((byte)0xC0);

    public void Write(bool value) => _stream.Write(value ? (byte)0xC3 : (byte)0xC2);

    // The shortest forms stand in methods of their own, which the compiler can put into the caller.

    // Signed numbers never take the unsigned markers and the other way round: peers tell the two apart.

    public void Write(sbyte value) => Write((int)value);

    public void Write(short value) => Write((int)value);

    public void Write(int value)
    {
        if (value is >= -32 and <= sbyte.MaxValue)
            _stream.Write((byte)value);
        else
            WriteMarked(value);
    }

    void WriteMarked(int value)
    {
        if (value == (sbyte)value)
            _stream.Write(0xD0, (byte)value);
        else if (value == (short)value)
            _stream.Write(0xD1, (ushort)value);
        else
            _stream.Write(0xD2, (uint)value);
    }

    public void Write(long value)
    {
        if (value == (int)value)
            Write((int)value);
        else
            _stream.Write(0xD3, (ulong)value);
    }

    public void Write(byte value) => Write((uint)value);

    public void Write(ushort value)
    {
        if (value > byte.MaxValue)
            _stream.Write(0xCD, value);
        else
            Write((uint)value);
    }

    public void Write(uint value)
    {
        if (value <= sbyte.MaxValue)
            _stream.Write((byte)value);
        else if (value <= byte.MaxValue)
            _stream.Write(0xCC, (byte)value);
        else if (value <= ushort.MaxValue)
            _stream.Write(0xCD, (ushort)value);
        else
            _stream.Write(0xCE, value);
    }

    public void Write(ulong value)
    {
        if (value <= uint.MaxValue)
            Write((uint)value);
        else
            _stream.Write(0xCF, value);
    }

    public void Write(float value) => _stream.Write(0xCA, BitConverter.SingleToUInt32Bits(value));

    public void Write(double value) => _stream.Write(0xCB, BitConverter.DoubleToUInt64Bits(value));

    /// <summary>Writes a fixed-point number with `q` fractional bits.</summary>
    public void WriteFixed(float value, int q) => Write((int)MathF.Round(value * (1 << q)));

    public void Write(byte[] value)
    {
        WriteLength(value.Length, 0, 0, 0xC5, 0xC6);
        _stream.Write(value);
    }

    public void Write(string value)
    {
        var byteCount = Encoding.UTF8.GetByteCount(value);
        WriteLength(byteCount, 31, 0xA0, 0xDA, 0xDB);
        _stream.WriteText(value, byteCount);
    }

    /// <summary>A string that is UTF-8 already.</summary>
    public void WriteText(ReadOnlySpan<byte> utf8)
    {
        WriteLength(utf8.Length, 31, 0xA0, 0xDA, 0xDB);
        _stream.Write(utf8);
    }

    public void WriteArraySize(int count) => WriteLength(count, 15, 0x90, 0xDC, 0xDD);

    public void WriteMapSize(int count) => WriteLength(count, 15, 0x80, 0xDE, 0xDF);

    /// <summary>Seconds since 1970, with their fraction.</summary>
    public void Write(DateTime value) => Write((value.ToUniversalTime() - UnixEpoch).TotalSeconds);

    public void Write(Vector2 value)
    {
        _stream.Write(0x92);
        Write(value.X);
        Write(value.Y);
    }

    public void Write(Vector3 value)
    {
        _stream.Write(0x93);
        Write(value.X);
        Write(value.Y);
        Write(value.Z);
    }

    public void Write(Color value)
    {
        _stream.Write(0x94);
        Write(value.R);
        Write(value.G);
        Write(value.B);
        Write(value.A);
    }

    void WriteLength(int length, int fixedLimit, byte fixedMarker, byte marker16, byte marker32)
    {
        if (length < fixedLimit)
            _stream.Write((byte)(fixedMarker + length));
        else
            WriteMarkedLength(length, marker16, marker32);
    }

    void WriteMarkedLength(int length, byte marker16, byte marker32)
    {
        if (length <= ushort.MaxValue)
            _stream.Write(marker16, (ushort)length);
        else
            _stream.Write(marker32, (uint)length);
    }
}
