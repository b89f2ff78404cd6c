using Quorix.Pelloma.Streaming;

namespace Quorix.Pelloma.CDN;

/// <summary>Plays a recorded live as a viewer wants it. Ticks are milliseconds from its beginning.</summary>
public interface IArchiveController
{
    long TotalTick { get; }
    long CurrentTick { get; }
    bool IsEnd { get; }
    bool IsPause { get; }
    bool IsLoading { get; }
    bool IsSeek { get; }

    /// <summary>A jump to a chapter lands so long before it.</summary>
    long SeekOffset { get; }

    /// <summary>The chapter that plays; -1 before the first.</summary>
    int CurrentIndex { get; }
    void Pause();
    void Resume();

    /// <summary>Skips `count` chapters forward. -1 leads to the beginning of the current chapter, or of the previous one if the current one has just begun.</summary>
    IFuture<bool> Skip(int count);
    IFuture<bool> SeekTime(long tick);

    /// <summary>Raised when `IsLoading` or `IsSeek` may have changed.</summary>
    event Action? OnChangeState;

    /// <summary>The chapters are known; their ticks are those of the recording.</summary>
    event Action<CdnIndexInfo[]>? OnLoadIndexInofs;
}
