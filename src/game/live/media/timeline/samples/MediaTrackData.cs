namespace Quorix.Pelloma.Media;

/// <summary>A sample of a track at one time; the base class of all samples.</summary>
[LiveData(200)]
public class MediaTrackData
{
    /// <summary>Decides between samples of the same tick.</summary>
    [Key(0)]
    public int Seq;

    [Key(1)]
    public long Revision;

    /// <summary>Milliseconds on the timeline.</summary>
    [Key(2)]
    public long Tick;

    [Key(3)]
    public int TrackID;
}

/// <summary>A one-time event. Later samples repeat it, so that a lost packet doesn't lose it.</summary>
[LiveData(204)]
public class EventMediaData : MediaTrackData
{
    [Key(100)]
    public long OccuredTick;

    [Key(101)]
    public int Hash;
}

/// <summary>Tells the timeline to resynchronise.</summary>
[LiveData(229)]
public class DelayRefreshMediaData : MediaTrackData;
