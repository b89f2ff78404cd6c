/*
 * Holds the state of a penguin duel as the live sends it, with the enums that number its stages.
 * OneOnOneInfo.Of copies it into the common record, and the shared service compares the last two
 * states to find what has changed.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>The performer and one viewer push their penguins at each other in turns.</summary>
[LiveData(43400)]
public class PenguinServiceInfo : GameServiceTrackInfo
{
    [Key(1000)]
    public PenguinStatus Status;

    [Key(1001)]
    public PenguinInGameStatus InGameStatus;

    [Key(1002)]
    public string RoomID;

    [Key(1003)]
    public PenguinCurrnetBattlePlayerInfo BattlePlayerInfo;

    /// <summary>
    /// The screen takes 0 as "not named yet" and keeps the performer it already knows.
    /// </summary>
    [Key(1004)]
    public int CurrntBattlePellomaID;

    [Key(1005)]
    public OneOnOneTurn CurrntTurn;

    [Key(1006)]
    public int CurrntTurnCount;

    [Key(1007)]
    public OneOnOneWinner Winner;

    [Key(1008)]
    public int CameraTrackID;

    [Key(1009)]
    public int MonitorTrackID;

    [Key(1010)]
    public RewardItemInfo RewardItem;
}

/// <summary>
/// The shared service registers its steps by casting BirdStatus numbers to this enum, and the
/// shared screen relies on 1, 6, 7 and 8, so don't renumber it.
/// </summary>
[LiveData(43410)]
public enum PenguinStatus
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
/// The number picks the panel to show: Controll activates index 4 and hides the rest. From 2 to 7
/// the screen also makes sure that the player's panel is visible.
/// </summary>
[LiveData(43420)]
public enum PenguinInGameStatus
{
    None = 0,
    Prepared = 1,
    Start = 2,
    NextTurn = 3,
    Controll = 4,
    Stability = 5,
    Stagesetup = 6,
    Result = 7,
    End = 8,
}

[LiveData(43430)]
public enum PenguinJoinStatus
{
    None = 0,
    TalkBattle = 1,
    Battle = 2,
    Denial = 3,
}

[LiveData(43440)]
public enum PenguinTurn
{
    None = 0,
    Actor = 1,
    Player = 2,
}

[LiveData(43460)]
public class PenguinCurrnetBattlePlayerInfo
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
