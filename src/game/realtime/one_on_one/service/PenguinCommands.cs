/*
 * Defines the messages of the penguin duel as plain data without logic: joining and its answer,
 * the step, the lever, the winner and the prize. No two of these types share a LiveData number,
 * and the Key numbers start again at 1000 in each class, so a new field needs one that is free in
 * its own class.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

[LiveData(43470)]
public class PenguinJoinSyncCommand : SyncCommand
{
    [Key(1000)]
    public OneOnOneJoinStatus JoinStatus;
}

/// <summary>
/// Carries the same four values about the player as PenguinCurrnetBattlePlayerInfo, and with them
/// the identifiers of the synced objects.
/// </summary>
[LiveData(43480)]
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

[LiveData(43490)]
public class PenguinChangeStateSyncCommand : SyncCommand
{
    [Key(1000)]
    public PenguinInGameStatus State;
}

[LiveData(43500)]
public class PenguinControllCommand : SyncCommand
{
    [Key(1000)]
    public float LeverPower;

    [Key(1001)]
    public float LeverVecX;

    [Key(1002)]
    public float LeverVecY;

    [Key(1003)]
    public float LeverVecZ;
}

[LiveData(43570)]
public class PenguinWinnerSyncCommand : SyncCommand
{
    [Key(1000)]
    public OneOnOneWinner Winner;
}

[LiveData(43580)]
public class PenguinRewardCommand : SyncCommand
{
    [Key(1000)]
    public RewardItemInfo RewardItem;
}

[LiveData(43590)]
public class PenguinResultSyncCommand : SyncCommand
{
    [Key(1000)]
    public OneOnOneWinner Winner;

    [Key(1001)]
    public RewardItemInfo RewardItem;
}
