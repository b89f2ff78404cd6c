namespace Quorix.Pelloma.Media;

/// <summary>Describes a track of the live's timeline. Of two infos for the same track, the one with the higher `Seq` is valid.</summary>
[LiveData(111)]
public class TrackInfo
{
    [Key(1)]
    public int Seq;

    /// <summary>Milliseconds on the timeline.</summary>
    [Key(2)]
    public long Tick;

    [Key(3)]
    public int TrackID;

    /// <summary>Changes with the content; the same one again is a repetition.</summary>
    [Key(7)]
    public int Revision;
}

/// <summary>A track that is new or has changed.</summary>
[LiveData(101)]
public class SyncTrackData
{
    [Key(1)]
    public TrackInfo Info;
}

/// <summary>A track that ends.</summary>
[LiveData(102)]
public class RemoveTrackData
{
    [Key(1)]
    public TrackInfo Info;
}
