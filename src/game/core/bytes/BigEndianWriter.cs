using System.Buffers;
using System.Buffers.Binary;
using System.Text;

namespace Quorix;

/// Appends big-endian numbers, each behind a marker byte and in one call of the stream. What the stream holds is always complete.
sealed class BigEndianWriter(Stream stream)
{
    readonly ByteStream? memory = stream as ByteStream;
    readonly byte[] scratch = new byte[16];

    public void Write(byte value)
    {
        if (memory != null) memory.WriteByte(value);
        else stream.WriteByte(value);
    }

    public void Write(byte marker, byte payload)
    {
        var room = Room(2);
        room[1] = payload;
        room[0] = marker;
        Done(2);
    }

    public void Write(byte marker, ushort payload)
    {
        var room = Room(3);
        BinaryPrimitives.WriteUInt16BigEndian(room[1..], payload);
        room[0] = marker;
        Done(3);
    }

    public void Write(byte marker, uint payload)
    {
        var room = Room(5);
        BinaryPrimitives.WriteUInt32BigEndian(room[1..], payload);
        room[0] = marker;
        Done(5);
    }

    public void Write(byte marker, ulong payload)
    {
        var room = Room(9);
        BinaryPrimitives.WriteUInt64BigEndian(room[1..], payload);
        room[0] = marker;
        Done(9);
    }

    public void Write(ReadOnlySpan<byte> bytes)
    {
        if (memory != null) bytes.CopyTo(memory.Extend(bytes.Length));
        else stream.Write(bytes);
    }

    /// The text as UTF-8, of which the caller already wrote how long it is.
    public void WriteText(string text, int byteCount)
    {
        if (memory != null)
        {
            Encoding.UTF8.GetBytes(text, memory.Extend(byteCount));
            return;
        }
        var rented = ArrayPool<byte>.Shared.Rent(byteCount);
        Encoding.UTF8.GetBytes(text, rented);
        stream.Write(rented, 0, byteCount);
        ArrayPool<byte>.Shared.Return(rented);
    }

    Span<byte> Room(int count) => memory != null ? memory.Extend(count) : scratch.AsSpan(0, count);

    void Done(int count)
    {
        if (memory == null) stream.Write(scratch, 0, count);
    }
}
