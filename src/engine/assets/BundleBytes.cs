/*
 * Serves byte ranges and a CRC-32 either from memory or from a stream that stays open; `stream`
 * being null tells which. Offsets count from where the bundle begins, not from the stream's own
 * beginning. Readers share one stream position, so each locks the stream while it seeks and reads.
 */
using System.IO.Hashing;

namespace Engine;

/// <summary>Where a bundle's bytes are read from as its assets are loaded. Any thread may read.</summary>
internal sealed class BundleBytes : IDisposable
{
    const int ChunkSize = 1 << 16;

    readonly Stream? stream;
    readonly ReadOnlyMemory<byte> memory;
    readonly long start;

    public BundleBytes(ReadOnlyMemory<byte> memory) => this.memory = memory;

    /// <summary>Reads from where the stream stands. It stays open until this is disposed; a short one is read at once.</summary>
    public BundleBytes(Stream stream)
    {
        // Exactly 65536 bytes left still go to memory, as does a stream that can't seek, whatever
        // its length.
        if (stream.CanSeek && stream.Length - stream.Position > ChunkSize)
        {
            this.stream = stream;
            start = stream.Position;
            return;
        }
        using (stream)
            memory = ReadAll(stream);
    }

    public long Length => stream is null ? memory.Length : stream.Length - start;

    public void Read(long offset, Span<byte> into)
    {
        if (stream is null)
        {
            // An offset beyond the range of int throws here instead of wrapping around.
            memory.Span.Slice(checked((int)offset), into.Length).CopyTo(into);
            return;
        }
        lock (stream)
        {
            // With `start` 100, offset 20 reads from position 120.
            stream.Position = start + offset;
            stream.ReadExactly(into);
        }
    }

    public uint Checksum()
    {
        if (stream is null)
            return Crc32.HashToUInt32(memory.Span);
        var checksum = new Crc32();
        lock (stream)
        {
            stream.Position = start;
            // Hashes up to the stream's end and leaves the position there; `Read` sets its own.
            checksum.Append(stream);
        }
        return checksum.GetCurrentHashAsUInt32();
    }

    public void Dispose() => stream?.Dispose();

    static ReadOnlyMemory<byte> ReadAll(Stream stream)
    {
        if (stream.CanSeek)
        {
            var all = new byte[stream.Length - stream.Position];
            stream.ReadExactly(all);
            return all;
        }
        var copy = new MemoryStream();
        stream.CopyTo(copy);
        // The buffer can be longer than what was written, so it is cut without another copy.
        return copy.GetBuffer().AsMemory(0, (int)copy.Length);
    }
}
