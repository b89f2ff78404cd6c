/*
 * Holds the messages that pass in a fight as sync commands: a change of state, a request for the
 * status and a notice of it, joining and the answer to it, and a reward. The classes carry data
 * and no logic. Key numbers count only within their class: 1002 is the result in one, the
 * character type in another and the side in a third.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

[LiveData(42306)]
public class FieldBattleChangeInGameStateSyncCommand : SyncCommand
{
    [Key(1001)]
    public FieldBattleInGameStatus State;

    [Key(1002)]
    public FieldBattleInGameResult Result;

    [Key(1003)]
    public RewardItemInfo RewardItem;

    [Key(1007)]
    public int InGameMissionType;

    [Key(1008)]
    public int InGameRelationshipType;

    [Key(1012)]
    public int GameRestTime;

    [Key(1101)]
    public int GameProgressNum1;

    [Key(1301)]
    public FieldBattleSyncPlayerScore[] PlayerScore;
}

[LiveData(42307)]
public class FieldBattleRequestInGameStatusCommand : SyncCommand;

[LiveData(42308)]
public class FieldBattleNotifyStatusInGameCommand : SyncCommand
{
    [Key(1001)]
    public FieldBattleInGameStatus CurrentState;
}

[LiveData(42311)]
public class FieldBattleJoinSyncCommand : SyncCommand
{
    [Key(1002)]
    public int CharacterType;
}

[LiveData(42312)]
public class FieldBattleJoinSyncAckCommand : SyncCommand
{
    [Key(1002)]
    public int BattleSide;

    [Key(1021)]
    public int Hp;

    [Key(1022)]
    public int StartPosIdx;

    [Key(1101)]
    public int ShowEffectTimeActerPole;

    [Key(1102)]
    public int ShowEffectTimeActerSmoke;

    [Key(1103)]
    public int ShowEffectTimeActerFootPrint;
}

[LiveData(42315)]
public class FieldBattleRewardCommand : SyncCommand
{
    [Key(1001)]
    public RewardItemInfo RewardItem;
}

/// <summary>
/// Not a command itself: it travels inside the PlayerScore arrays of the state change above and of
/// FieldBattleSyncPlayerInfo.
/// </summary>
[LiveData(42331)]
public class FieldBattleSyncPlayerScore
{
    [Key(1010)]
    public string UserID;

    [Key(1101)]
    public int ScoreType;

    [Key(1102)]
    public int ScoreValue;
}
