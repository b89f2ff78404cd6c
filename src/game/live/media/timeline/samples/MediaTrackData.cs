namespace Quorix.Pelloma.Media;

/// A sample of a track at one time; the base class of all samples.
[LiveData(200)]
public class MediaTrackData
{
    /// Decides between samples of the same tick.
    [Key(0)]
    public int Seq;

    [Key(1)]
    public long Revision;

    /// Milliseconds on the timeline.
    [Key(2)]
    public long Tick;

    [Key(3)]
    public int TrackID;
}

/// A one-time event. Later samples repeat it, so that a lost packet doesn't lose it.
[LiveData(204)]
public class EventMediaData : MediaTrackData
{
    [Key(100)]
    public long OccuredTick;

    [Key(101)]
    public int Hash;
}

/// Tells the timeline to resynchronise.
[LiveData(229)]
public class DelayRefreshMediaData : MediaTrackData;
