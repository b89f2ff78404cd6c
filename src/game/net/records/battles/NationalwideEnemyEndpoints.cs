/*
 * Describes battles against a nationalwide enemy, which is picked by live and enemy number. The
 * start response hands out the UniqueId, and end, escape or expire sends it back. Unlike the other
 * battle calls, these requests carry no battle log.
 */
using Quorix.Net;

namespace Brevant.Net;

public class NationalwideEnemyBattleStartApi()
    : Api<NationalwideEnemyBattleStartRequest, NationalwideEnemyBattleStartResponse>(
        ApiMethod.Post,
        "/api/nationalwide-enemy/battle-start"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class NationalwideEnemyBattleStartRequest
{
    public int LiveId;
    public int NationalwideEnemyId;
}

[Serializable]
public class NationalwideEnemyBattleStartResponse : ResponseBase
{
    public Enemy[] Enemies;
    /// <summary>
    /// Must be kept until the battle closes, as the later requests contain no LiveId or enemy
    /// number to find it by.
    /// </summary>
    public string UniqueId;
}

public class NationalwideEnemyBattleEndApi()
    : Api<NationalwideEnemyBattleEndRequest, NationalwideEnemyBattleEndResponse>(
        ApiMethod.Post,
        "/api/nationalwide-enemy/battle-end"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class NationalwideEnemyBattleEndRequest
{
    public string UniqueId;
    /// <summary>
    /// Holds the same BattleBonus type that other battle requests call Yboiveth; the start response
    /// here offers no such list.
    /// </summary>
    public BattleBonus[] BattleBonuses;
}

/// <summary>
/// Adds no fields, yet gives the call a response type of its own for Api while callers can treat it
/// as a BattleResultResponse.
/// </summary>
[Serializable]
public class NationalwideEnemyBattleEndResponse : BattleResultResponse { }

public class NationalwideEnemyBattleEscapeApi()
    : Api<NationalwideEnemyBattleEscapeRequest, NationalwideEnemyBattleEscapeResponse>(
        ApiMethod.Post,
        "/api/nationalwide-enemy/battle-escape"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class NationalwideEnemyBattleEscapeRequest
{
    public string UniqueId;
}

[Serializable]
public class NationalwideEnemyBattleEscapeResponse : ResponseBase;

public class NationalwideEnemyBattleExpireApi()
    : Api<NationalwideEnemyBattleExpireRequest, NationalwideEnemyBattleExpireResponse>(
        ApiMethod.Post,
        "/api/nationalwide-enemy/battle-expire"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class NationalwideEnemyBattleExpireRequest
{
    public string UniqueId;
}

[Serializable]
public class NationalwideEnemyBattleExpireResponse : ResponseBase;
