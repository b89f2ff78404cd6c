/*
 * Defines the penguin game's commands: a join and its acknowledgement, a state change, lever
 * input, a winner, a reward and a combined result. The acknowledgement carries the object
 * identifiers in PenguinSyncObjects.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(43470)]
public class PenguinJoinSyncCommand : SyncCommand
{
    [Key(1000)]
    public OneOnOneJoinStatus JoinStatus;
}

[OldLiveData(43480)]
public class PenguinJoinSyncAckCommand : SyncCommand
{
    [Key(1000)]
    public PenguinSyncObjects Objects;

    [Key(1001)]
    public string BattleUserName;

    [Key(1002)]
    public string BattleUserID;

    [Key(1003)]
    public string PlayerProfileIconPath;

    [Key(1004)]
    public OneOnOneJoinStatus JoinStatus;
}

[OldLiveData(43490)]
public class PenguinChangeStateSyncCommand : SyncCommand
{
    [Key(1000)]
    public PenguinInGameStatus State;
}

[OldLiveData(43500)]
public class PenguinControllCommand : SyncCommand
{
    /// <summary>
    /// Power is separate from the vector in the next three fields, so both must be read to know the
    /// full input.
    /// </summary>
    [Key(1000)]
    public float LeverPower;

    [Key(1001)]
    public float LeverVecX;

    [Key(1002)]
    public float LeverVecY;

    [Key(1003)]
    public float LeverVecZ;
}

[OldLiveData(43570)]
public class PenguinWinnerSyncCommand : SyncCommand
{
    [Key(1000)]
    public OneOnOneWinner Winner;
}

[OldLiveData(43580)]
public class PenguinRewardCommand : SyncCommand
{
    [Key(1000)]
    public RewardItemInfo RewardItem;
}

/// <summary>
/// Joins the payloads of PenguinWinnerSyncCommand and PenguinRewardCommand in one message, with the
/// reward at key 1001 here.
/// </summary>
[OldLiveData(43590)]
public class PenguinResultSyncCommand : SyncCommand
{
    [Key(1000)]
    public OneOnOneWinner Winner;

    [Key(1001)]
    public RewardItemInfo RewardItem;
}
