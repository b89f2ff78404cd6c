/*
 * Holds the whole state of a fruits game as it is sent with the live, which FruitsService reads on
 * every sync. Status is the phase of the service, InGameStatus the step within a game, and the
 * nested info describes the viewer who takes part.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>The performer and one viewer throw fruits in turns.</summary>
[LiveData(42800)]
public class FruitsServiceInfo : GameServiceTrackInfo
{
    /// <summary>
    /// The keys start at 1001 and leave out 1008, so neither the order of the fields nor the keys
    /// of BirdServiceInfo tell which number a field has.
    /// </summary>
    [Key(1001)]
    public FruitsStatus Status;

    [Key(1002)]
    public FruitsInGameStatus InGameStatus;

    [Key(1003)]
    public string RoomID;

    [Key(1004)]
    public FruitsCurrentBattlePlayerInfo BattlePleyerInfo;

    [Key(1005)]
    public int CurrentBattlePellomaID;

    [Key(1006)]
    public OneOnOneTurn CurrentTurn;

    [Key(1007)]
    public int CurrentTurnCount;

    [Key(1009)]
    public int CameraTrackID;

    [Key(1010)]
    public int MonitorTrackID;

    [Key(1011)]
    public OneOnOneWinner Winner;

    [Key(1012)]
    public RewardItemInfo RewardItem;
}

[LiveData(42810)]
public enum FruitsStatus
{
    None = 0,
    Prepared = 1,
    Initialize = 2,
    UserSelect = 3,
    CreateRoom = 4,
    WaitConnect = 5,
    InGame = 6,
    Result = 7,
    End = 8,
}

/// <summary>
/// FruitsService writes the name of the current member into its state name, so renaming one changes
/// that text too.
/// </summary>
[LiveData(42811)]
public enum FruitsInGameStatus
{
    None = 0,
    Prepared = 1,
    Start = 2,
    NextTurn = 3,
    StandBy = 4,
    Throw = 5,
    Stability = 6,
    Result = 7,
    End = 8,
}

[LiveData(42812)]
public enum FruitsJoinStatus
{
    None = 0,
    TalkBattle = 1,
    Battle = 2,
    Denial = 3,
}

[LiveData(42813)]
public enum FruitsTurn
{
    None = 0,
    Actor = 1,
    Player = 2,
}

[LiveData(42830)]
public class FruitsCurrentBattlePlayerInfo
{
    [Key(1000)]
    public string UserID;

    [Key(1001)]
    public string PlayerName;

    [Key(1002)]
    public string PlayerProfileIconPath;

    [Key(1003)]
    public OneOnOneJoinStatus JoinStatus;
}
