/*
 * Defines the messages that the devices in a bird game send each other: joining and its answer,
 * changes of state, control input, scores, score effects and the result. They hold data only. Each
 * class has its own LiveData number, and the keys number the fields within one class.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

[LiveData(43616)]
public class BirdJoinSyncCommand : SyncCommand
{
    [Key(1000)]
    public OneOnOneJoinStatus JoinStatus;
}

[LiveData(43617)]
public class BirdJoinSyncAckCommand : SyncCommand
{
    [Key(1000)]
    public BirdSyncObjects Objects;

    [Key(1001)]
    public string BattleUserName;

    [Key(1002)]
    public string BattleUserID;

    [Key(1003)]
    public string PlayerProfileIconPath;

    [Key(1004)]
    public OneOnOneJoinStatus JoinStatus;
}

[LiveData(43618)]
public class BirdChangeStateSyncCommand : SyncCommand
{
    [Key(1000)]
    public BirdInGameStatus State;
}

[LiveData(43619)]
public class BirdControlCommand : SyncCommand
{
    [Key(1000)]
    public float VecX;

    [Key(1001)]
    public float VecY;
}

[LiveData(43620)]
public class BirdScoreCommand : SyncCommand
{
    [Key(1000)]
    public int ActorScore;

    [Key(1001)]
    public int PlayerScore;
}

[LiveData(43621)]
public class BirdResultSyncCommand : SyncCommand
{
    [Key(1000)]
    public OneOnOneWinner Winner;

    [Key(1001)]
    public RewardItemInfo RewardItem;

    /// <summary>
    /// The key jumps from 1001 to 1011, so a new field can't assume that the keys run on without
    /// gaps.
    /// </summary>
    [Key(1011)]
    public bool IsFailure;
}

/// <summary>
/// Carries a single effect with the fields of BirdScoreEffectInfo, whereas BirdScoreMediaData
/// carries an array of those.
/// </summary>
[LiveData(43624)]
public class BirdScoreEffectCommad : SyncCommand
{
    [Key(1000)]
    public int Score;

    [Key(1001)]
    public HalfVector3 Pos;

    [Key(1002)]
    public int ObjType;
}
