/*
 * Describes the state of one SyncSample game on its track: a status for the service as a whole, a
 * second one for the play inside it, and the room and battle strings. The track info's own keys
 * start at 1001.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(900000)]
public class SyncSampleServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public SyncSampleStatus Status;

    [Key(1002)]
    public SyncSampleInGameStatus InGameStatus;

    [Key(1003)]
    public string RoomID;

    [Key(1004)]
    public string CurrentBattleUserID;

    [Key(1005)]
    public string CurrentBattlePlayer;
}

[OldLiveData(910000)]
public enum SyncSampleStatus
{
    None = 0,
    Prepared = 1,
    CreateRoom = 2,
    Initialize = 3,
    UserSelect = 4,
    WaitConnect = 5,
    InGame = 6,
    Result = 7,
    End = 8,
}

/// <summary>
/// Numbered apart from SyncSampleStatus, so the two can't be cast into each other: Result is 3 here
/// but 7 there.
/// </summary>
[OldLiveData(911000)]
public enum SyncSampleInGameStatus
{
    None = 0,
    Prepared = 1,
    Playing = 2,
    Result = 3,
    End = 4,
}
