using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace Quorix;

/// <summary>A stream in memory for what is read and written often: the MessagePack readers and writers reach its bytes without a call of the stream for each value.</summary>
public sealed class ByteStream : Stream
{
    byte[] m_Bytes;

    // What was written last may lie behind `m_Length`, which only `Length` tells: it isn't kept up to date with each byte.
    int m_Position,
        m_Length;

    public ByteStream(int capacity = 256) => m_Bytes = new byte[capacity];

    /// <summary>Uses this array without copying it; writing continues in it until it is full.</summary>
    public ByteStream(byte[] bytes)
    {
        m_Bytes = bytes;
        m_Length = bytes.Length;
    }

    public override bool CanRead => true;
    public override bool CanSeek => true;
    public override bool CanWrite => true;
    public override long Length => Math.Max(m_Length, m_Position);

    public override long Position
    {
        get => m_Position;
        set
        {
            m_Length = (int)Length;
            m_Position =
                value >= 0 && value <= m_Length ? (int)value : throw new ArgumentOutOfRangeException(nameof(value));
        }
    }

    /// <summary>The stream's bytes, valid until it is written to again.</summary>
    public ReadOnlySpan<byte> Bytes => m_Bytes.AsSpan(0, (int)Length);

    public byte[] ToArray() => Bytes.ToArray();

    /// <summary>Returns space for the next bytes, which count as written. Fill all of it at once.</summary>
    public Span<byte> Extend(int count)
    {
        var start = m_Position;
        var end = start + count;
        if ((uint)end > (uint)m_Bytes.Length)
            Grow(end);
        m_Position = end;
        return m_Bytes.AsSpan(start, count);
    }

    /// <summary>Returns the next bytes, valid until the stream is written to again. Fewer only at its end.</summary>
    public ReadOnlySpan<byte> Take(int count)
    {
        var start = m_Position;
        var left = Math.Max(m_Length - start, 0);
        if ((uint)count > (uint)left)
            count = count < 0 ? 0 : left;
        m_Position = start + count;
        return m_Bytes.AsSpan(start, count);
    }

    /// <summary>See `BigEndianReader`. Close to the end nothing is taken and it is false.</summary>
    internal bool TryReadMarked(byte[] sizes, out int marker, out ulong payload)
    {
        var position = m_Position;
        marker = 0;
        payload = 0;
        if (m_Length - position <= sizeof(ulong))
            return false;
        var bytes = m_Bytes.AsSpan(position, 1 + sizeof(ulong));
        marker = bytes[0];
        int size = sizes[marker];
        if (size > 0)
            payload = BinaryPrimitives.ReadUInt64BigEndian(bytes[1..]) >> 64 - 8 * size;
        m_Position = position + 1 + size;
        return true;
    }

    /// <summary>The next byte if it is a whole number by itself, as MessagePack has it from -32 to 127. Else nothing is taken and it is false.</summary>
    internal bool TryReadSmall(out int value)
    {
        var (bytes, position) = (m_Bytes, m_Position);
        value = position < m_Length ? (sbyte)bytes[position] : int.MinValue;
        if (value < -32)
            return false;
        m_Position = position + 1;
        return true;
    }

    /// <summary>Writes a marker and the big-endian number behind it. Returns false, and writes nothing, when there is little room or other bytes follow.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal bool TryWriteMarked(byte marker, ulong payload, int size)
    {
        var (bytes, position) = (m_Bytes, m_Position);
        if (position < m_Length || bytes.Length - position <= sizeof(ulong))
            return false;
        bytes[position] = marker;
        BinaryPrimitives.WriteUInt64BigEndian(bytes.AsSpan(position + 1), payload << 64 - 8 * size);
        m_Position = position + 1 + size;
        return true;
    }

    public override int ReadByte() => m_Position < m_Length ? m_Bytes[m_Position++] : -1;

    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    public override int Read(Span<byte> buffer)
    {
        var taken = Take(buffer.Length);
        taken.CopyTo(buffer);
        return taken.Length;
    }

    public override void WriteByte(byte value)
    {
        var bytes = m_Bytes;
        var position = m_Position;
        if ((uint)position >= (uint)bytes.Length)
        {
            Extend(1)[0] = value;
            return;
        }
        bytes[position] = value;
        m_Position = position + 1;
    }

    public override void Write(byte[] buffer, int offset, int count) => Write(buffer.AsSpan(offset, count));

    public override void Write(ReadOnlySpan<byte> buffer) => buffer.CopyTo(Extend(buffer.Length));

    public override void Flush() { }

    public override long Seek(long offset, SeekOrigin origin) =>
        Position =
            offset
            + origin switch
            {
                SeekOrigin.Begin => 0,
                SeekOrigin.Current => m_Position,
                _ => Length,
            };

    public override void SetLength(long value)
    {
        var length = checked((int)value);
        m_Length = (int)Length;
        if (length > m_Bytes.Length)
            Array.Resize(ref m_Bytes, length);
        if (length > m_Length)
            Array.Clear(m_Bytes, m_Length, length - m_Length);
        m_Length = length;
        m_Position = Math.Min(m_Position, length);
    }

    void Grow(int length)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(length);
        Array.Resize(ref m_Bytes, Math.Max(length, (int)Math.Min(2L * m_Bytes.Length, Array.MaxLength)));
    }
}
