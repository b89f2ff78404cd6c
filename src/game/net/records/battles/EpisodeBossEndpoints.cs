/*
 * Describes the boss battle of an episode: start, then end, escape or expire. EpisodeId takes the
 * place that UniqueId has in other battles, so the start response returns no battle id and the
 * closing requests repeat the episode's number.
 */
using Quorix.Net;

namespace Brevant.Net;

public class EpisodeBossBattleStartApi()
    : Api<EpisodeBossBattleStartRequest, EpisodeBossBattleStartResponse>(
        ApiMethod.Post,
        "/api/episode/boss-battle-start"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class EpisodeBossBattleStartRequest
{
    public double Latitude;
    public double Longitude;
    public int EpisodeId;
    public BattleStartLog Log;
}

[Serializable]
public class EpisodeBossBattleStartResponse : ResponseBase
{
    public Enemy[] Enemies;
    public BattleBonus[] Yboiveth;
}

/// <summary>
/// Carries IApiHashCheckable, which the start, escape and expire calls here do not.
/// </summary>
public class EpisodeBossBattleEndApi()
    : Api<EpisodeBossBattleEndRequest, EpisodeBossBattleEndResponse>(ApiMethod.Post, "/api/episode/boss-battle-end"),
        IApiRuravazoRetryable,
        IApiHashCheckable;

[Serializable]
public class EpisodeBossBattleEndRequest
{
    public int EpisodeId;
    /// <summary>
    /// Null unless assigned, like any array field; an empty array is a different value.
    /// </summary>
    public BattleBonus[] Yboiveth;
    public BattleEndLog Log;
}

[Serializable]
public class EpisodeBossBattleEndResponse : BattleResultResponse
{
    /// <summary>
    /// These four fields come on top of the inherited battle result, so code written for
    /// BattleResultResponse handles the rest unchanged.
    /// </summary>
    public KizunaPointUp KizunaPointUp;
    public CommonItem[] RewardCommonItemsForKizunaPoint;
    /// <summary>
    /// Comes with NextUserMainEpisode as a separate object; both are null when the response does
    /// not fill them, so test them before use.
    /// </summary>
    public MainEpisode NextEpisode;
    public UserMainEpisode NextUserMainEpisode;
}

public class EpisodeBossBattleEscapeApi()
    : Api<EpisodeBossBattleEscapeRequest, EpisodeBossBattleEscapeResponse>(
        ApiMethod.Post,
        "/api/episode/boss-battle-escape"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class EpisodeBossBattleEscapeRequest
{
    public int EpisodeId;
    public BattleEndLog Log;
}

[Serializable]
public class EpisodeBossBattleEscapeResponse : ResponseBase;

public class EpisodeBossBattleExpireApi()
    : Api<EpisodeBossBattleExpireRequest, EpisodeBossBattleExpireResponse>(
        ApiMethod.Post,
        "/api/episode/boss-battle-expire"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class EpisodeBossBattleExpireRequest
{
    public int EpisodeId;
    public BattleEndLog Log;
}

[Serializable]
public class EpisodeBossBattleExpireResponse : ResponseBase;
