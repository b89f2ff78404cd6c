/*
 * Describes a live's status track and a delayed refresh track, and defines the request that
 * finishes a live.
 */
namespace Quorix.Pelloma.Media.Old;

[OldLiveData(119)]
public class LiveTrackInfo : TrackInfo
{
    [Key(100)]
    public LiveStatus Status;

    [Key(101)]
    public bool IsOpeningMovie;

    [Key(102)]
    public int ForceReplacePerfectScoreCount;
}

/// <summary>
/// None is 0, so a LiveTrackInfo whose Status is never set reads as None.
/// </summary>
[OldLiveData(304)]
public enum LiveStatus
{
    None = 0,
    Prepare = 1,
    Before = 2,
    Play = 3,
    After = 4,
    Wait = 5,
    End = 6,
}

/// <summary>
/// Inherits nothing, so its keys can start at 0.
/// </summary>
[OldLiveData(130)]
public class FinishLiveRequest
{
    [Key(0)]
    public string Owner;

    [Key(1)]
    public bool Succeeded;
}

[OldLiveData(134)]
public class DelayRefreshTrackInfo : TrackInfo
{
    [Key(100)]
    public int ForceRefreshDelay;

    [Key(101)]
    public int ForceRefreshTime;

    [Key(102)]
    public int DelayThreshold;
}
