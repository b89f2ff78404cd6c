/*
 * Covers a stay in a time-limited named area that belongs to a live, and the boss battles fought
 * in it. Entering returns the bosses' locations, spawn points, items and a treasure; saving
 * reports movement and pick-ups; exiting returns the area's data. A boss battle gets its UniqueId
 * from the start response, and end, escape or expire passes it back. The requests differ in which
 * area numbers they repeat, so they cannot share one set of fields.
 */
using Quorix.Net;

namespace Brevant.Net;

public class TimeLimitedNamedAreaBossBattleStartApi()
    : Api<TimeLimitedNamedAreaBossBattleStartRequest, TimeLimitedNamedAreaBossBattleStartResponse>(
        ApiMethod.Post,
        "/api/time-limited-named-area/boss-battle-start"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class TimeLimitedNamedAreaBossBattleStartRequest
{
    /// <summary>
    /// Location and area are separate numbers of the same type, so the compiler does not notice if
    /// they are swapped.
    /// </summary>
    public int TimeLimitedNamedAreaLocationId;
    public int TimeLimitedNamedAreaId;
    public int LiveId;
    /// <summary>
    /// Zero when unset, which cannot be told from a deliberate index of 0.
    /// </summary>
    public int Index;
    public BattleStartLog Log;
}

[Serializable]
public class TimeLimitedNamedAreaBossBattleStartResponse : ResponseBase
{
    public Enemy[] Enemies;
    /// <summary>
    /// Issued by the server at this point, unlike the named-area battle, whose start request
    /// already contains the id. Store it before the battle can close.
    /// </summary>
    public string UniqueId;
    public BattleBonus[] Yboiveth;
}

/// <summary>
/// The one call here with IApiHashCheckable in addition to IApiRuravazoRetryable.
/// </summary>
public class TimeLimitedNamedAreaBossBattleEndApi()
    : Api<TimeLimitedNamedAreaBossBattleEndRequest, TimeLimitedNamedAreaBossBattleEndResponse>(
        ApiMethod.Post,
        "/api/time-limited-named-area/boss-battle-end"
    ),
        IApiRuravazoRetryable,
        IApiHashCheckable;

[Serializable]
public class TimeLimitedNamedAreaBossBattleEndRequest
{
    /// <summary>
    /// Sent together with location, area and live numbers, so the caller has to keep the start
    /// request's values as well as the returned id.
    /// </summary>
    public string UniqueId;
    public int TimeLimitedNamedAreaLocationId;
    public int TimeLimitedNamedAreaId;
    public int LiveId;
    public BattleBonus[] Yboiveth;
    public BattleEndLog Log;
}

[Serializable]
public class TimeLimitedNamedAreaBossBattleEndResponse : BattleResultResponse
{
    /// <summary>
    /// Comes only with a finished battle; escape and expire answer without ranking or rewards.
    /// </summary>
    public RankingUser[] RankingUsers;
    public string EventName;
}

public class TimeLimitedNamedAreaBossBattleEscapeApi()
    : Api<TimeLimitedNamedAreaBossBattleEscapeRequest, TimeLimitedNamedAreaBossBattleEscapeResponse>(
        ApiMethod.Post,
        "/api/time-limited-named-area/boss-battle-escape"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class TimeLimitedNamedAreaBossBattleEscapeRequest
{
    /// <summary>
    /// Identifies the battle alone, with no area or live number beside it.
    /// </summary>
    public string UniqueId;
    public BattleEndLog Log;
}

[Serializable]
public class TimeLimitedNamedAreaBossBattleEscapeResponse : ResponseBase;

public class TimeLimitedNamedAreaBossBattleExpireApi()
    : Api<TimeLimitedNamedAreaBossBattleExpireRequest, TimeLimitedNamedAreaBossBattleExpireResponse>(
        ApiMethod.Post,
        "/api/time-limited-named-area/boss-battle-expire"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class TimeLimitedNamedAreaBossBattleExpireRequest
{
    public string UniqueId;
    /// <summary>
    /// Expire repeats location and live but not TimeLimitedNamedAreaId, which makes it neither the
    /// end request nor the escape request.
    /// </summary>
    public int TimeLimitedNamedAreaLocationId;
    public int LiveId;
    public BattleEndLog Log;
}

[Serializable]
public class TimeLimitedNamedAreaBossBattleExpireResponse : ResponseBase;

public class TimeLimitedNamedAreaEnterApi()
    : Api<TimeLimitedNamedAreaEnterRequest, TimeLimitedNamedAreaEnterResponse>(
        ApiMethod.Post,
        "/api/time-limited-named-area/enter"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class TimeLimitedNamedAreaEnterRequest
{
    public int TimeLimitedNamedAreaLocationId;
    public int TimeLimitedNamedAreaId;
    public int LiveId;
}

[Serializable]
public class TimeLimitedNamedAreaEnterResponse : ResponseBase
{
    /// <summary>
    /// Normal and special boss have a field each, and either is null when not filled, so test them
    /// one by one.
    /// </summary>
    public LimitedEnemyLocation LimitedEnemyLocationForNormalBoss;
    public LimitedEnemyLocation LimitedEnemyLocationForSpecialBoss;
    public SpawnLocation[] SpawnLocations;
    public MapItem[] MapItems;
    public Treasure Treasure;
}

public class TimeLimitedNamedAreaSaveApi()
    : Api<TimeLimitedNamedAreaSaveRequest, TimeLimitedNamedAreaSaveResponse>(
        ApiMethod.Post,
        "/api/time-limited-named-area/save"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class TimeLimitedNamedAreaSaveRequest
{
    /// <summary>
    /// Same three fields as NamedAreaSaveRequest, but the classes are unrelated, so a change to one
    /// must be repeated in the other by hand.
    /// </summary>
    public double DistanceMoved;
    public string[] AcquiredMapItemUniqueIds;
    public UserMovement[] UserMovements;
}

[Serializable]
public class TimeLimitedNamedAreaSaveResponse : ResponseBase;

public class TimeLimitedNamedAreaExitApi()
    : Api<TimeLimitedNamedAreaExitRequest, TimeLimitedNamedAreaExitResponse>(
        ApiMethod.Post,
        "/api/time-limited-named-area/exit"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class TimeLimitedNamedAreaExitRequest
{
    /// <summary>
    /// Leaving needs the location and the live; the area number sent on entering is not part of
    /// this request.
    /// </summary>
    public int TimeLimitedNamedAreaLocationId;
    public int LiveId;
}

[Serializable]
public class TimeLimitedNamedAreaExitResponse : ResponseBase
{
    public NamedAreaCommon TimeLimitedNamedArea;
}
