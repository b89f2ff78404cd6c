using Quorix.Pelloma.Streaming;

namespace Quorix.Pelloma.CDN;

/// Plays a recorded live as a viewer wants it. Ticks are milliseconds from its beginning.
public interface IArchiveController
{
    long TotalTick { get; }
    long CurrentTick { get; }
    bool IsEnd { get; }
    bool IsPause { get; }
    bool IsLoading { get; }
    bool IsSeek { get; }

    /// A jump to a chapter lands so long before it.
    long SeekOffset { get; }

    /// The chapter that plays; -1 before the first.
    int CurrentIndex { get; }
    void Pause();
    void Resume();

    /// Skips `count` chapters forward. -1 leads to the beginning of the current chapter, or of the previous one if the current one has just begun.
    IFuture<bool> Skip(int count);
    IFuture<bool> SeekTime(long tick);

    /// Raised when `IsLoading` or `IsSeek` may have changed.
    event Action? OnChangeState;

    /// The chapters are known; their ticks are those of the recording.
    event Action<CdnIndexInfo[]>? OnLoadIndexInofs;
}
