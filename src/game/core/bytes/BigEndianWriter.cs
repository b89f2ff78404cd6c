/*
 * Writes numbers, raw bytes and text to a stream, filling the buffer directly if it is a
 * ByteStream. The typed overloads pass the width of their payload to the private Write, which
 * tries TryWriteMarked and falls back to WriteSlowly; other streams go straight to the latter.
 * They share scratch between calls, so one writer can't serve two threads at once.
 */
using System.Buffers;
using System.Runtime.CompilerServices;
using System.Text;

namespace Quorix;

/// <summary>Appends big-endian numbers, each behind a marker byte and in one call of the stream. What the stream holds is always complete.</summary>
sealed class BigEndianWriter(Stream stream)
{
    readonly ByteStream? memory = stream as ByteStream;
    readonly byte[] scratch = new byte[16];

    public void Write(byte value)
    {
        if (memory is not null)
            memory.WriteByte(value);
        else
            stream.WriteByte(value);
    }

    public void Write(byte marker, byte payload) => Write(marker, payload, sizeof(byte));

    public void Write(byte marker, ushort payload) => Write(marker, payload, sizeof(ushort));

    public void Write(byte marker, uint payload) => Write(marker, payload, sizeof(uint));

    public void Write(byte marker, ulong payload) => Write(marker, payload, sizeof(ulong));

    public void Write(ReadOnlySpan<byte> bytes)
    {
        if (memory is not null)
            bytes.CopyTo(memory.Extend(bytes.Length));
        else
            stream.Write(bytes);
    }

    /// <summary>The text as UTF-8, of which the caller already wrote how long it is.</summary>
    public void WriteText(string text, int byteCount)
    {
        if (memory is not null)
        {
            // Extend already counts byteCount bytes as written, so it must be the exact UTF-8
            // length; a smaller one makes GetBytes throw.
            Encoding.UTF8.GetBytes(text, memory.Extend(byteCount));
            return;
        }
        var rented = ArrayPool<byte>.Shared.Rent(byteCount);
        Encoding.UTF8.GetBytes(text, rented);
        // The rented array may be longer than asked for, so only byteCount bytes go out.
        stream.Write(rented, 0, byteCount);
        ArrayPool<byte>.Shared.Return(rented);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Write(byte marker, ulong payload, int size)
    {
        if (memory is null || !memory.TryWriteMarked(marker, payload, size))
            WriteSlowly(marker, payload, size);
    }

    void WriteSlowly(byte marker, ulong payload, int size)
    {
        var room = memory is not null ? memory.Extend(1 + size) : scratch.AsSpan(0, 1 + size);
        room[0] = marker;
        // Fills from the back, lowest byte first: 0x1234 with size 2 puts 0x34 in room[2], then
        // 0x12 in room[1].
        for (var i = size; i > 0; i--, payload >>= 8)
            room[i] = (byte)payload;
        if (memory is null)
            stream.Write(scratch, 0, 1 + size);
    }
}
