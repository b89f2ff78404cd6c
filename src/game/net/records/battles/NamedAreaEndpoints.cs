/*
 * Covers a stay in a named area: entering returns what is placed there, saving reports movement
 * and picked-up items, opening a treasure and fighting happen in between, and exiting closes the
 * stay. Enter, open-treasure and exit name the area by NamedAreaId, whereas the battle calls name
 * their battle by UniqueId and send no area number. A battle runs from start to end, escape or
 * expire.
 */
using Quorix.Net;

namespace Brevant.Net;

public class NamedAreaBattleStartApi()
    : Api<NamedAreaBattleStartRequest, NamedAreaBattleStartResponse>(ApiMethod.Post, "/api/named-area/battle-start"),
        IApiRuravazoRetryable;

[Serializable]
public class NamedAreaBattleStartRequest
{
    /// <summary>
    /// Chosen before the battle starts, as the response returns no id; end, escape and expire must
    /// repeat the same string.
    /// </summary>
    public string UniqueId;
    public BattleStartLog Log;
}

[Serializable]
public class NamedAreaBattleStartResponse : ResponseBase
{
    public Enemy[] Enemies;
    public BattleBonus[] Yboiveth;
}

public class NamedAreaBattleEndApi()
    : Api<NamedAreaBattleEndRequest, NamedAreaBattleEndResponse>(ApiMethod.Post, "/api/named-area/battle-end"),
        IApiRuravazoRetryable,
        IApiHashCheckable;

[Serializable]
public class NamedAreaBattleEndRequest
{
    public string UniqueId;
    public BattleBonus[] Yboiveth;
    public BattleEndLog Log;
}

[Serializable]
public class NamedAreaBattleEndResponse : BattleResultResponse
{
    public int BattleNum;
    /// <summary>
    /// Extends the shared battle result with treasures; null when the response does not fill it, so
    /// check before looping.
    /// </summary>
    public Treasure[] Treasures;
}

public class NamedAreaBattleEscapeApi()
    : Api<NamedAreaBattleEscapeRequest, NamedAreaBattleEscapeResponse>(ApiMethod.Post, "/api/named-area/battle-escape"),
        IApiRuravazoRetryable;

[Serializable]
public class NamedAreaBattleEscapeRequest
{
    public string UniqueId;
    public BattleEndLog Log;
}

[Serializable]
public class NamedAreaBattleEscapeResponse : ResponseBase;

public class NamedAreaBattleExpireApi()
    : Api<NamedAreaBattleExpireRequest, NamedAreaBattleExpireResponse>(ApiMethod.Post, "/api/named-area/battle-expire"),
        IApiRuravazoRetryable;

[Serializable]
public class NamedAreaBattleExpireRequest
{
    public string UniqueId;
    public BattleEndLog Log;
}

[Serializable]
public class NamedAreaBattleExpireResponse : ResponseBase;

public class NamedAreaEnterApi()
    : Api<NamedAreaEnterRequest, NamedAreaEnterResponse>(ApiMethod.Post, "/api/named-area/enter"),
        IApiRuravazoRetryable;

/// <summary>
/// Inherits MovementReportRequest, so the fields of that class belong to this request as well and a
/// change there alters this call.
/// </summary>
[Serializable]
public class NamedAreaEnterRequest : MovementReportRequest
{
    public int NamedAreaId;
}

[Serializable]
public class NamedAreaEnterResponse : ResponseBase
{
    public SpawnLocation[] SpawnLocations;
    public MapItem[] MapItems;
    /// <summary>
    /// Stands beside the Treasures array as a field of its own; reading one does not cover the
    /// other.
    /// </summary>
    public Treasure Treasure;
    public Treasure[] Treasures;
    /// <summary>
    /// Kept apart from SpawnLocations, so code that walks only the array misses the boss.
    /// </summary>
    public SpawnLocation SpawnLocationForBoss;
    public QuestDeliveryItem DeliveryItem;
    public Quest Quest;
}

public class NamedAreaSaveApi()
    : Api<NamedAreaSaveRequest, NamedAreaSaveResponse>(ApiMethod.Post, "/api/named-area/save"),
        IApiRuravazoRetryable;

[Serializable]
public class NamedAreaSaveRequest
{
    public double DistanceMoved;
    /// <summary>
    /// Lists map items by their string ids, not as MapItem objects.
    /// </summary>
    public string[] AcquiredMapItemUniqueIds;
    public UserMovement[] UserMovements;
}

[Serializable]
public class NamedAreaSaveResponse : ResponseBase;

public class NamedAreaOpenTreasureApi()
    : Api<NamedAreaOpenTreasureRequest, NamedAreaOpenTreasureResponse>(ApiMethod.Post, "/api/named-area/open-treasure"),
        IApiRuravazoRetryable;

[Serializable]
public class NamedAreaOpenTreasureRequest
{
    public int NamedAreaId;
    public string UniqueId;
    /// <summary>
    /// Holds string ids, while AbandonConsumableItemIds holds long ids; the two lists use different
    /// kinds of key and cannot be swapped.
    /// </summary>
    public string[] RemoveUserConsumableItemIds;
    public long[] AbandonConsumableItemIds;
}

/// <summary>
/// Builds on OpenTreasureResponse, so code that takes that base type also works here and only the
/// signboards need extra handling.
/// </summary>
[Serializable]
public class NamedAreaOpenTreasureResponse : OpenTreasureResponse
{
    public Signboard[] Signboards;
}

public class NamedAreaExitApi()
    : Api<NamedAreaExitRequest, NamedAreaExitResponse>(ApiMethod.Post, "/api/named-area/exit"),
        IApiRuravazoRetryable;

[Serializable]
public class NamedAreaExitRequest
{
    public int NamedAreaId;
}

[Serializable]
public class NamedAreaExitResponse : ResponseBase
{
    /// <summary>
    /// Both flags are false when the response leaves them out, which looks the same as an explicit
    /// false.
    /// </summary>
    public bool NeedDisplayEnded;
    public bool UpdatePoi;
}
