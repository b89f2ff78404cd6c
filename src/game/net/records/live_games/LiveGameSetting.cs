/*
 * Holds the data that the games inside a live share: the setting of a game, the list of game
 * types, results, completion signals and the rules of a live. A LiveGameSetting joins a type to an
 * id, and the other records refer back to it through LiveGameSettingId.
 */
namespace Brevant.Net;

/// <summary>A game inside a live.</summary>
[Serializable]
public class LiveGameSetting
{
    /// <summary>Requests send it as `LiveGameSettingId`.</summary>
    public int Id;
    /// <summary>
    /// Tells which game it is, while Id tells which setting, so do not use one in place of the
    /// other.
    /// </summary>
    public LiveGameType Type;
    public int BgmId;
    public string Description;
    public int[] LiveShopCategoryList;
}

/// <summary>By what a game ranks its players.</summary>
public enum LiveGameRankingType
{
    Perfect = 1,
    TotalScore = 2,
    Fastest = 3,
    StopJustTime = 4,
}

/// <summary>
/// Numbering starts at 2 and jumps from 29 to 900, so do not loop over the range or use a value as
/// an array index.
/// </summary>
public enum LiveGameType
{
    Meteo = 2,
    Mole = 3,
    Rps = 4,
    Quiz = 5,
    Rocket = 6,
    Shinobi = 7,
    UFO = 8,
    Watch = 9,
    Hal = 10,
    Amida = 11,
    Minority = 12,
    Bingo = 13,
    Zombie = 14,
    Kingdom = 15,
    Letter = 16,
    Fruits = 17,
    PrivateLive = 18,
    Transition = 19,
    Visit = 20,
    ZombieIntrasquad = 21,
    FieldBattle = 22,
    Penguin = 23,
    Bird = 24,
    Sing = 25,
    VoiceChatStart = 26,
    VoiceChatEnd = 27,
    StageMove = 28,
    Burger = 29,
    Title = 900,
    NamePlate = 901,
}

[Serializable]
public class LiveGameCompleteSignal
{
    public int LiveId;
    public string LiveStatusId;
    public int LiveGameSettingId;
    public int RoundSettingId;
    public DateTime SendAt;
}

/// <summary>
/// Shares the live, status and setting ids with LiveGameCompleteSignal but names no round.
/// </summary>
[Serializable]
public class LiveGameCompleteWaitInfo
{
    public int LiveId;
    public string LiveStatusId;
    public int LiveGameSettingId;
    public int MaxWait;
    public bool EnableCompleteSignal;
}

[Serializable]
public class LiveGameResult
{
    public LiveGameType LiveGameType;
    public int LiveGameSettingId;
    public int RoundSettingId;
    public string Result;
}

[Serializable]
public class LiveGameOpponentUser
{
    public string UserId;
    public string Name;
    public string Nickname;
    public string ProfileImageUrl;
    /// <summary>
    /// Not nullable: if never set it is DateTime.MinValue, which reads as a very old heartbeat.
    /// </summary>
    public DateTime LastHeartbeatAt;
    public CallCandidateUserType CallCandidateUserType;
}

[Serializable]
public class LiveGamePerfectScoreGameInfo
{
    public LiveGameType LiveGameType;
    public int LiveGameSettingId;
}

[Serializable]
public class LiveRuleSetting
{
    public LiveRuleType Type;
    /// <summary>
    /// Plain text whose meaning depends on Type, so read Type first.
    /// </summary>
    public string[] Params;
}

public enum LiveRuleType
{
    Bingo = 1,
    LivePoint = 2,
    Ranking = 3,
    Unconditional = 4,
    BingoOrLivePoint = 5,
    BingoWithReward = 6,
}
