/*
 * Binds the calls of the game center race and holds its tuning values and the missions returned
 * with its results. Top is a GET that brings the settings and rankings for a named area, and start
 * is a POST for the same area. A score is reported through end or complete, both of which return
 * rankings, mission sets, the record flag and cleared quests. The mission types are general: their
 * categories reach beyond the game center.
 */
using Quorix.Net;

namespace Brevant.Net;

public class GameCenterRaceTopApi()
    : Api<GameCenterRaceTopRequest, GameCenterRaceTopResponse>(ApiMethod.Get, "/api/game-center-race/top"),
        IApiRuravazoRetryable;

[Serializable]
public class GameCenterRaceTopRequest
{
    public int NamedAreaId;
}

[Serializable]
public class GameCenterRaceTopResponse : ResponseBase
{
    public GameCenterRaceSetting RaceSetting;
    public RankingUser[] WorldRankingUsers;
    public RankingUser[] LocalRankingUsers;
}

public class GameCenterRaceStartApi()
    : Api<GameCenterRaceStartRequest, GameCenterRaceStartResponse>(ApiMethod.Post, "/api/game-center-race/start"),
        IApiRuravazoRetryable;

[Serializable]
public class GameCenterRaceStartRequest
{
    public int NamedAreaId;
}

[Serializable]
public class GameCenterRaceStartResponse : ResponseBase;

public class GameCenterRaceEndApi()
    : Api<GameCenterRaceEndRequest, GameCenterRaceEndResponse>(ApiMethod.Post, "/api/game-center-race/end"),
        IApiRuravazoRetryable;

[Serializable]
public class GameCenterRaceEndRequest
{
    public int NamedAreaId;
    public int Score;
}

[Serializable]
public class GameCenterRaceEndResponse : ResponseBase
{
    public RankingUser[] WorldRankingUsers;
    public RankingUser[] LocalRankingUsers;
    public CommonMissionSet[] MissionSets;
    public bool IsNewRecord;
    public Quest[] ClearedQuests;
}

/// <summary>
/// A GET, although it carries a score like the POST of GameCenterRaceEndApi. Its response has the
/// same fields as that call's, plus RewardItems.
/// </summary>
public class GameCenterRaceCompleteApi()
    : Api<GameCenterRaceCompleteRequest, GameCenterRaceCompleteResponse>(
        ApiMethod.Get,
        "/api/game-center-race/complete"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class GameCenterRaceCompleteRequest
{
    public int NamedAreaId;
    public int Score;
}

[Serializable]
public class GameCenterRaceCompleteResponse : ResponseBase
{
    public RankingUser[] WorldRankingUsers;
    public RankingUser[] LocalRankingUsers;
    public CommonItem[] RewardItems;
    public CommonMissionSet[] MissionSets;
    public bool IsNewRecord;
    public Quest[] ClearedQuests;
}

[Serializable]
public class GameCenterRaceSetting
{
    public int RequiredCoinForPlay;
    public float AccelerateValue;
    public float AccelerateInterval;
    public float SpeedMax;
    public float StartSpeed;
    /// <summary>
    /// Lower bound of a pair with CoinCountMax; nothing here checks their order, so edit the two
    /// together.
    /// </summary>
    public int CoinCountMin;
    public int CoinCountMax;
    public float CoinPutInterval;
    public float CoinPopDistance;
    public float CoinPoint;
    public float EnemyPopDistance;
    public float[] EnemyPopRateList;
}

[Serializable]
public class CommonMission
{
    public int Id;
    public CommonMissionCategory Category;
    public string Description;
    public CommonItem[] Rewards;
    /// <summary>
    /// Null when no end is given, so check it before comparing with the clock.
    /// </summary>
    public DateTime? EndAt;
    /// <summary>
    /// Stored apart from Progress and Goal and not derived from them, so updating Progress alone
    /// leaves Status unchanged.
    /// </summary>
    public CommonMissionStatus Status;
    public int Progress;
    public int Goal;
    public int OrderNo;
    public ActionButton ActionButton;
}

/// <summary>Missions with a reward for all of them.</summary>
[Serializable]
public class CommonMissionSet
{
    public int Id;
    public CommonMissionCategory Category;
    public CommonMission[] Missions;
    /// <summary>
    /// Separate from the Rewards of the single missions, so a total of what a set can give must add
    /// both.
    /// </summary>
    public CommonItem[] CompleteRewards;
}

public enum CommonMissionCategory
{
    Normal = 1,
    Daily = 2,
    Weekly = 3,
    Achievement = 4,
    Story = 5,
    PellomaDairy = 6,
    GameCenter = 7,
}

[Serializable]
public class ActionButton
{
    public string Text;
    public string Action;
}
