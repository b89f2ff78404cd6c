/*
 * Defines response bodies: CareResponse holds status, message and trace at keys 0 to 2, and its
 * subclasses add their payload from key 100.
 */
namespace Quorix.Pelloma.Media.Old;

[OldLiveData(50)]
public enum CareResponseStatus
{
    Ok = 0,
    Error = 1,
}

[OldLiveData(51)]
public class CareResponse
{
    [Key(0)]
    public CareResponseStatus Status;

    [Key(1)]
    public string Message;

    [Key(2)]
    public string Trace;
}

[OldLiveData(56)]
public class RoomResponse : CareResponse
{
    [Key(100)]
    public string RoomID;
}

[OldLiveData(70)]
public class ChannelLatestTrackDataResponse : CareResponse
{
    [Key(100)]
    public SyncTrackData[] SyncTrackDataSet;
}

/// <summary>
/// Does not derive from CareResponse, so it has no status and key 0 is the track array.
/// </summary>
[OldLiveData(104)]
public class JoinResult
{
    [Key(0)]
    public SyncTrackData[] SyncTrackDataSet;
}
