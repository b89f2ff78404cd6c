/*
 * Defines the base of the media records, whose keys 0 to 3 are inherited, so subclasses must
 * number their own fields outside that range.
 */
namespace Quorix.Pelloma.Media.Old;

[OldLiveData(200)]
public class MediaTrackData
{
    [Key(0)]
    public int Seq;

    [Key(1)]
    public long Revision;

    [Key(2)]
    public long Tick;

    [Key(3)]
    public int TrackID;
}

[OldLiveData(204)]
public class EventMediaData : MediaTrackData
{
    [Key(100)]
    public long OccuredTick;

    [Key(101)]
    public int Hash;
}

[OldLiveData(229)]
public class DelayRefreshMediaData : MediaTrackData;
