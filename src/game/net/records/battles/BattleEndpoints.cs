/*
 * Describes the calls of an ordinary battle: start, then end, escape or expire, plus a separate
 * update of the user's parameters. The UniqueId already goes out with the start request, and the
 * closing requests carry it again to name the same battle; the start response returns none.
 */
using Quorix.Net;

namespace Brevant.Net;

public class BattleStartApi()
    : Api<BattleStartRequest, BattleStartResponse>(ApiMethod.Post, "/api/battle/start"),
        IApiRuravazoRetryable;

[Serializable]
public class BattleStartRequest
{
    public double Latitude;
    public double Longitude;
    public double Altitude;
    public double Depth;
    public UserMovement[] UserMovements;
    public PositionData[] PassedPositions;
    public string UniqueId;
    public FieldEnvironmentType FieldEnvironmentType;
    public BattleStartLog Log;
}

[Serializable]
public class BattleStartResponse : ResponseBase
{
    public Enemy[] Enemies;
    public BattleBonus[] Yboiveth;
}

/// <summary>
/// Differs from the other calls here by also carrying IApiHashCheckable; keep both interfaces when
/// changing it.
/// </summary>
public class BattleEndApi()
    : Api<BattleEndRequest, BattleEndResponse>(ApiMethod.Post, "/api/battle/end"),
        IApiRuravazoRetryable,
        IApiHashCheckable;

[Serializable]
public class BattleEndRequest
{
    public string UniqueId;
    /// <summary>
    /// Has the same element type as the list in BattleStartResponse; escape and expire send no such
    /// list.
    /// </summary>
    public BattleBonus[] Yboiveth;
    public BattleEndLog Log;
}

[Serializable]
public class BattleEndResponse : BattleResultResponse
{
    public int BattleNum;
}

public class BattleEscapeApi()
    : Api<BattleEscapeRequest, BattleEscapeResponse>(ApiMethod.Post, "/api/battle/escape"),
        IApiRuravazoRetryable;

[Serializable]
public class BattleEscapeRequest
{
    public string UniqueId;
    public BattleEndLog Log;
}

/// <summary>
/// Adds nothing to ResponseBase, so only the end call brings a BattleResultResponse with drops and
/// level-ups to apply.
/// </summary>
[Serializable]
public class BattleEscapeResponse : ResponseBase;

public class BattleExpireApi()
    : Api<BattleExpireRequest, BattleExpireResponse>(ApiMethod.Post, "/api/battle/expire"),
        IApiRuravazoRetryable;

[Serializable]
public class BattleExpireRequest
{
    public string UniqueId;
    public BattleEndLog Log;
}

[Serializable]
public class BattleExpireResponse : ResponseBase;

public class BattleUpdateParameterApi()
    : Api<BattleUpdateParameterRequest, BattleUpdateParameterResponse>(ApiMethod.Post, "/api/battle/update-parameter"),
        IApiRuravazoRetryable;

[Serializable]
public class BattleUpdateParameterRequest
{
    public UserParameter UserParameter;
}

[Serializable]
public class BattleUpdateParameterResponse : ResponseBase;
