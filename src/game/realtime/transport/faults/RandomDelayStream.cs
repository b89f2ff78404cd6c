/*
 * Wraps a stream and adds random waits to its reads and writes, leaving the bytes unchanged. Each
 * direction asks its own config whether to wait and for how long. Length, position, seeking and
 * flushing go straight to the inner stream.
 */
namespace Quorix.Vantu.Debugs;

/// <summary>A slow line: what it reads comes late, what it writes leaves late.</summary>
public sealed class RandomDelayStream(Stream stream, RandomDelayConfig read, RandomDelayConfig write) : Stream
{
    readonly Stream m_Stream = stream;
    readonly RandomDelayConfig m_Read = read,
        m_Write = write;

    public override bool CanRead => m_Stream.CanRead;
    public override bool CanSeek => m_Stream.CanSeek;
    public override bool CanWrite => m_Stream.CanWrite;
    public override long Length => m_Stream.Length;
    public override long Position
    {
        get => m_Stream.Position;
        set => m_Stream.Position = value;
    }

    public override int Read(byte[] buffer, int offset, int count)
    {
        var size = m_Stream.Read(buffer, offset, count);
        // The wait follows the inner read, so it adds to the time the data took to arrive. It can
        // also hold back the 0 that marks the end of the stream.
        if (m_Read.TryDelay())
            Thread.Sleep(m_Read.GetDelayTime());
        return size;
    }

    public override void Write(byte[] buffer, int offset, int count)
    {
        if (m_Write.TryDelay())
            Thread.Sleep(m_Write.GetDelayTime());
        m_Stream.Write(buffer, offset, count);
    }

    public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken token = default)
    {
        var size = await m_Stream.ReadAsync(buffer, token);
        if (m_Read.TryDelay())
            await Task.Delay(m_Read.GetDelayTime(), token);
        return size;
    }

    public override async ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken token = default)
    {
        // A cancel during this wait throws before anything reaches the inner stream.
        if (m_Write.TryDelay())
            await Task.Delay(m_Write.GetDelayTime(), token);
        await m_Stream.WriteAsync(buffer, token);
    }

    /// <summary>
    /// The array overloads go through the Memory versions to get the same delays without blocking a
    /// thread; the base class would fall back on the synchronous Read and Write.
    /// </summary>
    public override Task<int> ReadAsync(byte[] buffer, int offset, int count, CancellationToken token) =>
        ReadAsync(buffer.AsMemory(offset, count), token).AsTask();

    public override Task WriteAsync(byte[] buffer, int offset, int count, CancellationToken token) =>
        WriteAsync(buffer.AsMemory(offset, count), token).AsTask();

    public override void Flush() => m_Stream.Flush();

    public override long Seek(long offset, SeekOrigin origin) => m_Stream.Seek(offset, origin);

    public override void SetLength(long value) => m_Stream.SetLength(value);

    protected override void Dispose(bool disposing)
    {
        // The wrapper owns the inner stream and closes it with itself.
        if (disposing)
            m_Stream.Dispose();
        base.Dispose(disposing);
    }
}
