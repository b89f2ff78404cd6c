/*
 * Holds the whole state of a bird game as it is sent with the live, which BirdService reads on
 * every sync. Status is the phase of the service as a whole and InGameStatus the step within a
 * game. The nested player info describes the viewer who takes part.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>The performer and one viewer shoot at boxes with a slingshot in turns.</summary>
[LiveData(43600)]
public class BirdServiceInfo : GameServiceTrackInfo
{
    /// <summary>
    /// The keys differ from those in FruitsServiceInfo even for fields of the same name:
    /// CurrentTurn is 1005 here and 1006 there.
    /// </summary>
    [Key(1000)]
    public BirdStatus Status;

    [Key(1001)]
    public BirdInGameStatus InGameStatus;

    [Key(1002)]
    public string RoomID;

    [Key(1003)]
    public BirdCurrentBattlePlayerInfo BattlePlayerInfo;

    [Key(1004)]
    public int CurrentBattlePellomaID;

    [Key(1005)]
    public OneOnOneTurn CurrentTurn;

    [Key(1006)]
    public int CurrentTurnCount;

    [Key(1007)]
    public OneOnOneWinner Winner;

    [Key(1008)]
    public RewardItemInfo RewardItem;

    [Key(1009)]
    public int CameraTrackID;

    [Key(1010)]
    public int MonitorTrackID;

    [Key(1011)]
    public bool IsFailure;

    [Key(1012)]
    public int ActorScore;

    [Key(1013)]
    public int PlayerScore;
}

[LiveData(43601)]
public enum BirdStatus
{
    None = 0,
    Prepare = 1,
    Init = 2,
    UserSelect = 3,
    CreateRoom = 4,
    WaitConnect = 5,
    Ingame = 6,
    Result = 7,
    End = 8,
}

/// <summary>
/// The value 2 isn't used, so Start is 3 and the later steps are one higher than a plain count
/// would give. Cast numbers don't match those of FruitsInGameStatus.
/// </summary>
[LiveData(43602)]
public enum BirdInGameStatus
{
    None = 0,
    Prepare = 1,
    Start = 3,
    Nexturn = 4,
    Shot = 5,
    Stability = 6,
    Result = 7,
    End = 8,
}

[LiveData(43603)]
public enum BirdJoinStatus
{
    None = 0,
    TalkBattle = 1,
    Battle = 2,
    Denial = 3,
}

[LiveData(43604)]
public enum BirdTurn
{
    None = 0,
    Actor = 1,
    Player = 2,
}

[LiveData(43605)]
public class BirdCurrentBattlePlayerInfo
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
