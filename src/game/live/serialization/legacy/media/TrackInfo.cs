/*
 * Defines TrackInfo, the base of the track descriptions, and the envelopes that pair it with an
 * origin to sync or remove tracks. A new base key must avoid those of the subclasses, such as 10
 * to 13 in GameServiceTrackInfo.
 */
namespace Quorix.Pelloma.Media.Old;

[OldLiveData(111)]
public class TrackInfo
{
    [Key(0)]
    public string Origin;

    [Key(1)]
    public int Seq;

    [Key(2)]
    public long Tick;

    [Key(3)]
    public int TrackID;

    [Key(4)]
    public int TimelineID;

    [Key(5)]
    public int CacheSlotID;

    [Key(6)]
    public ushort SyncInterval;

    /// <summary>
    /// An int, while MediaTrackData.Revision is a long, so storing that value here needs a
    /// narrowing cast.
    /// </summary>
    [Key(7)]
    public int Revision;

    [Key(8)]
    public bool AutoRemoveSuppress;
}

[OldLiveData(101)]
public class SyncTrackData
{
    [Key(0)]
    public string Origin;

    /// <summary>
    /// Declared as the base type, so the object may be a subclass and must be type-checked before
    /// its extra fields are read.
    /// </summary>
    [Key(1)]
    public TrackInfo Info;
}

[OldLiveData(102)]
public class RemoveTrackData
{
    [Key(0)]
    public string Origin;

    [Key(1)]
    public TrackInfo Info;

    [Key(2)]
    public int TrackID;
}

[OldLiveData(103)]
public class TrackOwnerRemoveData
{
    [Key(0)]
    public string Origin;

    [Key(1)]
    public int Seq;

    [Key(2)]
    public TrackInfo Info;

    [Key(3)]
    public long Delay;
}

[OldLiveData(105)]
public class TrackSlotIndex
{
    [Key(0)]
    public ushort Start;

    [Key(1)]
    public ushort End;
}

[OldLiveData(106)]
public class RemoveTrackDataSet
{
    [Key(0)]
    public string Origin;

    [Key(1)]
    public TrackInfo[] InfoData;
}
