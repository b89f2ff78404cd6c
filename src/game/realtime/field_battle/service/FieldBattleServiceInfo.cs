/*
 * Describes the state of a whole fight, from which FieldBattleService picks its step and what it
 * tells the screens. Status is the coarse step, and InGameStatus divides the time within InGame.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>A battle with realtime shooting, of performers and viewers.</summary>
[LiveData(42300)]
public class FieldBattleServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public FieldBattleStatus Status;

    [Key(1002)]
    public FieldBattleInGameStatus InGameStatus;

    [Key(1003)]
    public string RoomID;

    [Key(1004)]
    public string[] CurrentBattleUserIDList;

    [Key(1005)]
    public string[] CurrentBattleUserNameList;

    [Key(1006)]
    public FieldBattleInGameResult Result;

    [Key(1007)]
    public int InGameMissionType;

    [Key(1008)]
    public int InGameRelationshipType;

    [Key(1011)]
    public int[] CurrentBattleTalentPellomaID;

    [Key(1012)]
    public string[] CurrentBattleTalentUserID;

    [Key(1015)]
    public string CurrentBattleUserTeamName;

    [Key(1090)]
    public RewardItemInfo RewardItem;
}

[LiveData(42301)]
public enum FieldBattleStatus
{
    None = 0,
    Prepared = 1,
    CreateRoom = 2,
    Initialize = 3,
    UserSelect = 4,
    WaitConnect = 5,
    WaitConnectActors = 6,
    InGame = 10,
    Close = 20,
    End = 50,
}

/// <summary>
/// The numbers don't follow the course of a fight: StartTitle (5) and StartCountdown (6) lie above
/// Finish (4). A test for a decided fight therefore names Finish and takes the rest from Result
/// (10) up.
/// </summary>
[LiveData(42302)]
public enum FieldBattleInGameStatus
{
    None = 0,
    Prepared = 1,
    StartWait = 2,
    Playing = 3,
    Finish = 4,
    StartTitle = 5,
    StartCountdown = 6,
    Result = 10,
    End = 50,
}

/// <summary>
/// The service starts from -1, so even None (0) is announced at the first sync.
/// </summary>
[LiveData(42303)]
public enum FieldBattleInGameResult
{
    None = 0,
    Clear = 10,
    Failure = 20,
    TimeOut = 21,
}
