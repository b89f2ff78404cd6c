/*
 * Holds achievements with their steps, and the status and type enums that the steps use.
 * AchievementData counts the finished steps from their Status, and AchievementDetail tells from
 * its Type whether it is a monthly ranking place. Both answers are worked out anew at each read,
 * so they follow changes to the fields at once.
 */
namespace Brevant.Net;

[Serializable]
public class AchievementData
{
    public string Title;
    public int ThumbnailId;
    /// <summary>
    /// Must be set before ClearedCount is read, as Count throws on null; an empty array gives 0.
    /// </summary>
    public AchievementDetail[] AchievementDetails;

    /// <summary>How many of its steps are done.</summary>
    public int ClearedCount => AchievementDetails.Count(mission => mission.Status != CommonMissionStatus.NotClear);
}

[Serializable]
public class AchievementDetail
{
    public int Id;
    public CommonMissionType Type;
    public string Title;
    public int RequiredAmount;
    public int ProgressAmount;
    /// <summary>
    /// The display pair is stored beside the raw pair above, and changing one does not change the
    /// other.
    /// </summary>
    public int DisplayRequiredAmount;
    public int DisplayProgressAmount;
    public int BaseGaugeAmount;
    public CommonMissionStatus Status;
    public int Rarity;
    public CommonItem Reward;

    /// <summary>True for a rank in a monthly ranking, which is either reached or not.</summary>
    public bool IsPlace => Type is >= CommonMissionType.MonthlyRanking1 and <= CommonMissionType.MonthlyRanking3;
}

/// <summary>An achievement that was just received.</summary>
[Serializable]
public class ReceiveAchievement
{
    public int Id;
    public int Rarity;
    public string Description;
    public CommonItem[] Rewards;
}

/// <summary>
/// ClearedCount takes every status but NotClear as done, so steps with statuses 0, 1 and 2 count as
/// two. A value added here would count as done too.
/// </summary>
public enum CommonMissionStatus
{
    NotClear = 0,
    NotReceive = 1,
    Received = 2,
}

public enum CommonMissionType
{
    WatchingLive = 101,
    SendComment = 102,
    PlayLiveGame = 103,
    SendYell = 104,
    UseAccessory = 105,
    UseCostume = 106,
    SendPaidYell = 107,
    SendLocalYell = 108,
    SendCommentYell = 109,
    ReadLetter = 110,
    WinBattle = 111,
    WatchingPrivateLive = 112,
    VisitMyRoom = 113,
    WatchingLiveTime = 114,
    WatchingLiveContinuously = 115,
    WeeklyRanking1 = 116,
    WeeklyRanking2 = 117,
    WeeklyRanking3 = 118,
    /// <summary>
    /// IsPlace tests the range from here to MonthlyRanking3, 119 to 121, so these values must stay
    /// adjacent; the weekly ones, 116 to 118, fall outside.
    /// </summary>
    MonthlyRanking1 = 119,
    MonthlyRanking2 = 120,
    MonthlyRanking3 = 121,
    BossClear = 122,
    GetLivePointFromLiveGame = 123,
    AnsweredCall = 124,
    GetLivePointCountFromMeteo = 125,
    GetLivePointCountFromMole = 126,
    GetLivePointCountFromRps = 127,
    GetLivePointCountFromQuiz = 128,
    GetLivePointCountFromRocket = 129,
    GetLivePointCountFromShinobi = 130,
    GetLivePointCountFromUFO = 131,
    GetLivePointCountFromWatch = 132,
    GetLivePointCountFromHal = 133,
    GetLivePointCountFromAmida = 134,
    GetLivePointCountFromMinority = 135,
    GetLivePointCountFromZombie = 136,
    GetLivePointCountFromKingdom = 137,
    LiveGameBattleCountFromFruits = 138,
    LiveGameBattleCountFromPenguin = 139,
    LiveGameBattleCountFromBird = 140,
    LiveGamePointCountFromBurger = 141,
    SendGiftMessage = 1001,
    GameCenterRaceScore = 2001,
    CommonMissionClear = 9901,
    UserLevel = 9902,
    Login = 9903,
}
