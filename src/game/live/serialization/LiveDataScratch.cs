using Quorix;
using Quorix.Net;

namespace Brevant.Live;

/// <summary>A stream with its writer and reader, kept by each thread for the calls that take or give an array, which come many times a frame.</summary>
sealed class LiveDataScratch : IDisposable
{
    /// <summary>A thread keeps no more room than this.</summary>
    const int MostKept = 1 << 20;

    [ThreadStatic]
    static LiveDataScratch? t_Free;

    LiveDataScratch()
    {
        Writer = new MsgPackWriter(Stream);
        Reader = new MsgPackReader(Stream);
    }

    public ByteStream Stream { get; } = new();
    public MsgPackWriter Writer { get; }
    public MsgPackReader Reader { get; }

    /// <summary>Gives an empty one, which is nobody else's until it is disposed of.</summary>
    public static LiveDataScratch Take()
    {
        var scratch = t_Free ?? new LiveDataScratch();
        t_Free = null;
        scratch.Stream.SetLength(0);
        return scratch;
    }

    public static LiveDataScratch Take(byte[] bytes)
    {
        ArgumentNullException.ThrowIfNull(bytes);
        var scratch = Take();
        scratch.Stream.Write(bytes);
        scratch.Stream.Position = 0;
        return scratch;
    }

    public void Dispose()
    {
        if (Stream.Length <= MostKept)
            t_Free = this;
    }
}
