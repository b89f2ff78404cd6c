using System.Buffers;
using System.Buffers.Binary;
using System.Text;

namespace Quorix.Net;

/// Writes MessagePack values one after another to a stream that stays the caller's: it is never flushed or closed here.
/// Each value goes out complete, so the stream may be read between any two calls. The caller writes a container's size, then its elements.
public sealed class MsgPackWriter(Stream stream)
{
    public static readonly DateTime UnixEpoch = DateTime.UnixEpoch;

    readonly Stream _stream = stream;
    readonly byte[] _buf = new byte[32];

    public void WriteNil() => _stream.WriteByte(0xC0);
    public void Write(bool value) => _stream.WriteByte(value ? (byte)0xC3 : (byte)0xC2);

    // Signed numbers never take the unsigned markers and the other way round: peers tell the two apart.

    public void Write(sbyte value)
    {
        if (value >= -32) _stream.WriteByte((byte)value);
        else WriteMarked(0xD0, (byte)value);
    }

    public void Write(short value)
    {
        if (value == (sbyte)value) Write((sbyte)value);
        else WriteMarked(0xD1, (ushort)value);
    }

    public void Write(int value)
    {
        if (value == (short)value) Write((short)value);
        else WriteMarked(0xD2, (uint)value);
    }

    public void Write(long value)
    {
        if (value == (int)value) Write((int)value);
        else WriteMarked(0xD3, (ulong)value);
    }

    public void Write(byte value)
    {
        if (value < 128) _stream.WriteByte(value);
        else WriteMarked(0xCC, value);
    }

    public void Write(ushort value)
    {
        if (value <= byte.MaxValue) Write((byte)value);
        else WriteMarked(0xCD, value);
    }

    public void Write(uint value)
    {
        if (value <= ushort.MaxValue) Write((ushort)value);
        else WriteMarked(0xCE, value);
    }

    public void Write(ulong value)
    {
        if (value <= uint.MaxValue) Write((uint)value);
        else WriteMarked(0xCF, value);
    }

    public void Write(float value) => WriteMarked(0xCA, BitConverter.SingleToUInt32Bits(value));
    public void Write(double value) => WriteMarked(0xCB, BitConverter.DoubleToUInt64Bits(value));

    /// As a whole number of 2^-q steps.
    public void WriteFixed(float value, int q) => Write((int)MathF.Round(value * (1 << q)));

    public void Write(byte[] value)
    {
        WriteLength(value.Length, 0, 0, 0xC5, 0xC6);
        _stream.Write(value);
    }

    public void Write(string value)
    {
        var longest = Encoding.UTF8.GetMaxByteCount(value.Length);
        if (longest <= 512)
        {
            Span<byte> text = stackalloc byte[longest];
            WriteText(text[..Encoding.UTF8.GetBytes(value, text)]);
            return;
        }
        var rented = ArrayPool<byte>.Shared.Rent(Encoding.UTF8.GetByteCount(value));
        WriteText(rented.AsSpan(0, Encoding.UTF8.GetBytes(value, rented)));
        ArrayPool<byte>.Shared.Return(rented);
    }

    public void WriteArraySize(int count) => WriteLength(count, 15, 0x90, 0xDC, 0xDD);
    public void WriteMapSize(int count) => WriteLength(count, 15, 0x80, 0xDE, 0xDF);

    /// Seconds since 1970, with their fraction.
    public void Write(DateTime value) => Write((value.ToUniversalTime() - UnixEpoch).TotalSeconds);

    public void Write(Vector2 value)
    {
        _stream.WriteByte(0x92);
        Write(value.X);
        Write(value.Y);
    }

    public void Write(Vector3 value)
    {
        _stream.WriteByte(0x93);
        Write(value.X);
        Write(value.Y);
        Write(value.Z);
    }

    public void Write(Color value)
    {
        _stream.WriteByte(0x94);
        Write(value.R);
        Write(value.G);
        Write(value.B);
        Write(value.A);
    }

    void WriteText(ReadOnlySpan<byte> text)
    {
        WriteLength(text.Length, 31, 0xA0, 0xDA, 0xDB);
        _stream.Write(text);
    }

    void WriteLength(int length, int fixedLimit, byte fixedMarker, byte marker16, byte marker32)
    {
        if (length < fixedLimit) _stream.WriteByte((byte)(fixedMarker + length));
        else if (length <= ushort.MaxValue) WriteMarked(marker16, (ushort)length);
        else WriteMarked(marker32, (uint)length);
    }

    void WriteMarked(byte marker, byte payload)
    {
        _buf[0] = marker;
        _buf[1] = payload;
        _stream.Write(_buf, 0, 2);
    }

    void WriteMarked(byte marker, ushort payload)
    {
        _buf[0] = marker;
        BinaryPrimitives.WriteUInt16BigEndian(_buf.AsSpan(1), payload);
        _stream.Write(_buf, 0, 3);
    }

    void WriteMarked(byte marker, uint payload)
    {
        _buf[0] = marker;
        BinaryPrimitives.WriteUInt32BigEndian(_buf.AsSpan(1), payload);
        _stream.Write(_buf, 0, 5);
    }

    void WriteMarked(byte marker, ulong payload)
    {
        _buf[0] = marker;
        BinaryPrimitives.WriteUInt64BigEndian(_buf.AsSpan(1), payload);
        _stream.Write(_buf, 0, 9);
    }
}
