namespace Quorix.Pelloma.Media;

/// Describes a track of the live's timeline. Of two infos for the same track, the one with the higher `Seq` is valid.
[LiveData(111)]
public class TrackInfo
{
    [Key(1)]
    public int Seq;

    /// Milliseconds on the timeline.
    [Key(2)]
    public long Tick;

    [Key(3)]
    public int TrackID;

    /// Changes with the content; the same one again is a repetition.
    [Key(7)]
    public int Revision;
}

/// A track that is new or has changed.
[LiveData(101)]
public class SyncTrackData
{
    [Key(1)]
    public TrackInfo Info;
}

/// A track that ends.
[LiveData(102)]
public class RemoveTrackData
{
    [Key(1)]
    public TrackInfo Info;
}
