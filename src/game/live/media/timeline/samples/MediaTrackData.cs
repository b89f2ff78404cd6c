namespace Quorix.Pelloma.Media;

/// What a track shows or plays at one moment: the base of all samples of the timeline.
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

/// Something that happens once. It is sent again with later samples, so that nobody misses it.
[LiveData(204)]
public class EventMediaData : MediaTrackData
{
    [Key(100)]
    public long OccuredTick;

    [Key(101)]
    public int Hash;
}

/// Tells the timeline to find its place anew.
[LiveData(229)]
public class DelayRefreshMediaData : MediaTrackData;
