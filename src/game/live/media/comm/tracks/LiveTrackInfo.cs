namespace Quorix.Pelloma.Media;

/// <summary>How far the live has come.</summary>
[LiveData(119)]
public class LiveTrackInfo : TrackInfo
{
    [Key(100)]
    public LiveStatus Status;

    [Key(101)]
    public bool IsOpeningMovie;

    [Key(102)]
    public int ForceReplacePerfectScoreCount;
}

[LiveData(304)]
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

/// <summary>Says at the live's end whether all went well.</summary>
[LiveData(130)]
public class FinishLiveRequest
{
    [Key(1)]
    public bool Succeeded;
}

/// <summary>The conditions under which a delayed viewer jumps ahead.</summary>
[LiveData(134)]
public class DelayRefreshTrackInfo : TrackInfo
{
    [Key(100)]
    public int ForceRefreshDelay;

    [Key(101)]
    public int ForceRefreshTime;

    [Key(102)]
    public int DelayThreshold;
}
