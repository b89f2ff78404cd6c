/*
 * Loads a bundle through a stream that a subclass opens, hiding the bytes before Offset. Open
 * wraps that stream in an OffsetedStream and keeps it, so that GetDisposable can give it to
 * whoever must close it; closing the wrapper closes the inner stream too.
 */
namespace Quorix.AssetBundles;

/// <summary>For bundles that are read through a stream, such as a deciphering one. The stream stays open as long as the bundle is loaded.</summary>
public abstract class LoadFromStreamMethod : DownloadAndLoadRequestBase
{
    Stream? m_Stream;

    public override IDisposable? GetDisposable() => m_Stream;

    /// <summary>Opens a stream over the cached file.</summary>
    protected abstract Stream CreateStream();

    protected override Bundle? SyncLoad(uint crc) => Bundle.FromStream(Open(), crc);

    protected override Pending<Bundle> CreateLoadRequest(uint crc) => Bundle.FromStreamLater(Open(), crc);

    Stream Open() => m_Stream = new OffsetedStream(CreateStream(), (long)Offset);
}

/// <summary>A stream without its first bytes.</summary>
public sealed class OffsetedStream : Stream
{
    readonly Stream m_Stream;
    readonly long m_Offset;

    public OffsetedStream(Stream stream, long offset)
    {
        m_Stream = stream;
        m_Offset = offset;
        // Moves on from where the stream stands, while Position and Length count from its start,
        // so the stream should arrive at position 0.
        stream.Position += offset;
    }

    public override bool CanRead => m_Stream.CanRead;
    public override bool CanSeek => m_Stream.CanSeek;
    public override bool CanWrite => m_Stream.CanWrite;
    public override long Length => m_Stream.Length - m_Offset;
    public override long Position
    {
        // With an offset of 32, inner position 40 reads as 8.
        get => m_Stream.Position - m_Offset;
        set => m_Stream.Position = value + m_Offset;
    }

    public override void Flush() => m_Stream.Flush();

    public override int Read(byte[] buffer, int offset, int count) => m_Stream.Read(buffer, offset, count);

    public override void Write(byte[] buffer, int offset, int count) => m_Stream.Write(buffer, offset, count);

    public override void SetLength(long value) => m_Stream.SetLength(value + m_Offset);

    /// <summary>
    /// Only a seek from the beginning needs the shift; the other origins are relative already. With
    /// offset 32 and inner length 100, Seek(-10, End) goes to inner 90 and returns 58, ten before
    /// the visible length of 68.
    /// </summary>
    public override long Seek(long offset, SeekOrigin origin) =>
        m_Stream.Seek(origin == SeekOrigin.Begin ? offset + m_Offset : offset, origin) - m_Offset;

    protected override void Dispose(bool disposing)
    {
        if (disposing)
            m_Stream.Dispose();
        base.Dispose(disposing);
    }
}
