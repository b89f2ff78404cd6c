using System.Text;

namespace Quorix;

/// <summary>
/// Takes bytes from a stream and never more than are asked for. It reserves no more memory than the stream can fill, whatever length is announced.
/// The span of a read holds until the next one.
/// </summary>
sealed class BigEndianReader(Stream stream)
{
    /// <summary>Bytes to reserve at once for a stream of unknown length; more only as its bytes arrive.</summary>
    const int UncheckedPiece = 1 << 16;

    readonly ByteStream? memory = stream as ByteStream;
    readonly byte[] scratch = new byte[1024];

    /// <summary>Returns -1 at the end of the stream.</summary>
    public int ReadByte() => memory is not null ? memory.ReadByte() : stream.ReadByte();

    /// <summary>
    /// A marker byte and the big-endian number behind it, of 0 to 8 bytes as the table says for each marker. False when the stream ends before;
    /// the marker is -1 when not even that was there.
    /// </summary>
    public bool TryReadMarked(byte[] sizes, out int marker, out ulong payload)
    {
        if (memory is not null && memory.TryReadMarked(sizes, out marker, out payload))
            return true;
        payload = 0;
        marker = ReadByte();
        if (marker < 0 || !TryRead(sizes[marker], out var bytes))
            return false;
        foreach (var next in bytes)
            payload = payload << 8 | next;
        return true;
    }

    /// <summary>See `ByteStream`. Always false for other streams.</summary>
    public bool TryReadSmall(out int value)
    {
        value = 0;
        return memory is not null && memory.TryReadSmall(out value);
    }

    /// <summary>Returns whether the stream can still have so many bytes; always true for one of unknown length.</summary>
    public bool CanHold(long length) => length >= 0 && (!stream.CanSeek || length <= stream.Length - stream.Position);

    /// <summary>Returns false when the stream ends before.</summary>
    public bool TryRead(int length, out ReadOnlySpan<byte> bytes)
    {
        if (memory is null)
            return TryReadStream(length, out bytes);
        bytes = memory.Take(length);
        return bytes.Length == length;
    }

    bool TryReadStream(int length, out ReadOnlySpan<byte> bytes)
    {
        if ((uint)length > (uint)scratch.Length)
        {
            var complete = TryReadArray(length, out var large);
            bytes = large;
            return complete;
        }
        bytes = scratch.AsSpan(0, length);
        return stream.ReadAtLeast(scratch.AsSpan(0, length), length, false) == length;
    }

    public bool TryReadArray(int length, out byte[] bytes)
    {
        bytes = [];
        if (!CanHold(length))
            return false;
        bytes = new byte[stream.CanSeek ? length : Math.Min(length, UncheckedPiece)];
        for (var filled = 0; ; Array.Resize(ref bytes, (int)Math.Min(length, 2L * filled)))
        {
            var missing = bytes.Length - filled;
            if (stream.ReadAtLeast(bytes.AsSpan(filled), missing, false) < missing)
                return false;
            filled = bytes.Length;
            if (filled == length)
                return true;
        }
    }

    public bool TryReadText(int length, out string text)
    {
        var complete = TryRead(length, out var bytes);
        text = complete ? Encoding.UTF8.GetString(bytes) : "";
        return complete;
    }

    public bool TrySkip(long length)
    {
        if (!CanHold(length))
            return false;
        if (stream.CanSeek)
        {
            stream.Position += length;
            return true;
        }
        for (var left = length; left > 0; left -= scratch.Length)
            if (!TryRead((int)Math.Min(left, scratch.Length), out var _))
                return false;
        return true;
    }
}
