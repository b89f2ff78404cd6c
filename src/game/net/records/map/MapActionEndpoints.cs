/*
 * Binds the actions a player takes on the map: picking up items, opening treasures, recovering,
 * calling for rescue, and updating quests and spots. All are POSTs except the GET that lists the
 * rescue fee. Requests for acquiring, opening, recovering, running out of stamina and breaking a
 * leg extend MovementReportRequest, so they carry a movement report along with the action. The
 * others send just their own fields, or none.
 */
using Quorix.Net;

namespace Brevant.Net;

public class MapAcquireItemApi()
    : Api<MapAcquireItemRequest, MapAcquireItemResponse>(ApiMethod.Post, "/api/map/acquire-item"),
        IApiRuravazoRetryable;

[Serializable]
public class MapAcquireItemRequest : MovementReportRequest
{
    public string UniqueId;
}

[Serializable]
public class MapAcquireItemResponse : ResponseBase;

public class MapOpenTreasureApi()
    : Api<MapOpenTreasureRequest, MapOpenTreasureResponse>(ApiMethod.Post, "/api/map/open-treasure"),
        IApiRuravazoRetryable;

[Serializable]
public class MapOpenTreasureRequest : MovementReportRequest
{
    public string UniqueId;
    /// <summary>
    /// User item ids are strings, while AbandonConsumableItemIds below takes longs, so the two
    /// lists cannot be swapped or merged.
    /// </summary>
    public string[] RemoveUserConsumableItemIds;
    public long[] AbandonConsumableItemIds;
}

/// <summary>
/// Takes its contents from OpenTreasureResponse and adds the quests that moved on.
/// </summary>
[Serializable]
public class MapOpenTreasureResponse : OpenTreasureResponse
{
    public Quest[] ProgressedQuests;
}

public class MapRecoverApi()
    : Api<MapRecoverRequest, MapRecoverResponse>(ApiMethod.Post, "/api/map/recover"),
        IApiRuravazoRetryable;

[Serializable]
public class MapRecoverRequest : MovementReportRequest
{
    public string RecoverySpotId;
    /// <summary>
    /// Unsigned 64-bit: it can exceed what a long holds, so keep it as ulong on the way here.
    /// </summary>
    public ulong Seed;
}

[Serializable]
public class MapRecoverResponse : ResponseBase;

public class MapRecoverFullyApi()
    : Api<MapRecoverFullyRequest, MapRecoverFullyResponse>(ApiMethod.Post, "/api/map/recover-fully"),
        IApiRuravazoRetryable;

/// <summary>
/// Not a movement report, unlike MapRecoverRequest: it sends the gold held before and the gold to
/// spend, as two separate amounts.
/// </summary>
[Serializable]
public class MapRecoverFullyRequest
{
    public int BeforeGoldAmount;
    public int UseGoldAmount;
}

[Serializable]
public class MapRecoverFullyResponse : ResponseBase;

public class MapStopAutoRecoveryApi()
    : Api<MapStopAutoRecoveryRequest, MapStopAutoRecoveryResponse>(ApiMethod.Post, "/api/map/stop-auto-recovery"),
        IApiRuravazoRetryable;

[Serializable]
public class MapStopAutoRecoveryRequest;

[Serializable]
public class MapStopAutoRecoveryResponse : ResponseBase;

public class MapRunOutOfStaminaApi()
    : Api<MapRunOutOfStaminaRequest, MapRunOutOfStaminaResponse>(ApiMethod.Post, "/api/map/run-out-of-stamina"),
        IApiRuravazoRetryable;

/// <summary>
/// Adds no field: the path tells which event happened and the base class supplies the data.
/// MapBreakLegRequest works the same way.
/// </summary>
[Serializable]
public class MapRunOutOfStaminaRequest : MovementReportRequest;

[Serializable]
public class MapRunOutOfStaminaResponse : ResponseBase;

public class MapBreakLegApi()
    : Api<MapBreakLegRequest, MapBreakLegResponse>(ApiMethod.Post, "/api/map/break-leg"),
        IApiRuravazoRetryable;

[Serializable]
public class MapBreakLegRequest : MovementReportRequest;

[Serializable]
public class MapBreakLegResponse : ResponseBase;

public class MapListRescueFeeApi()
    : Api<MapListRescueFeeRequest, MapListRescueFeeResponse>(ApiMethod.Get, "/api/map/list-rescue-fee"),
        IApiRuravazoRetryable;

[Serializable]
public class MapListRescueFeeRequest;

[Serializable]
public class MapListRescueFeeResponse : ResponseBase
{
    public RescueFee RescueFee;
}

public class MapRequestRescueApi()
    : Api<MapRequestRescueRequest, MapRequestRescueResponse>(ApiMethod.Post, "/api/map/request-rescue"),
        IApiRuravazoRetryable;

[Serializable]
public class MapRequestRescueRequest
{
    /// <summary>
    /// Has the name and type of RescueFee.Number, which the fee listing returns.
    /// </summary>
    public int Number;
}

[Serializable]
public class MapRequestRescueResponse : ResponseBase
{
    /// <summary>
    /// Brings the following fee with the answer, in the same shape as the listing, so a client can
    /// replace the fee it holds without another MapListRescueFeeApi call.
    /// </summary>
    public RescueFee NextRescueFee;
}

public class MapShowInformationSpotApi()
    : Api<MapShowInformationSpotRequest, MapShowInformationSpotResponse>(
        ApiMethod.Post,
        "/api/map/show-information-spot"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class MapShowInformationSpotRequest
{
    public string UniqueId;
}

[Serializable]
public class MapShowInformationSpotResponse : ResponseBase;

public class MapUpdateHexQuestApi()
    : Api<MapUpdateHexQuestRequest, MapUpdateHexQuestResponse>(ApiMethod.Post, "/api/map/update-hex-quest"),
        IApiRuravazoRetryable;

/// <summary>
/// Empty, so the call names no quest; the ones it cleared come back in the response.
/// </summary>
[Serializable]
public class MapUpdateHexQuestRequest;

[Serializable]
public class MapUpdateHexQuestResponse : ResponseBase
{
    public Quest[] ClearedQuests;
}

public class MapOpenTimeAttackApi()
    : Api<MapOpenTimeAttackRequest, MapOpenTimeAttackResponse>(ApiMethod.Post, "/api/map/open-time-attack"),
        IApiRuravazoRetryable;

[Serializable]
public class MapOpenTimeAttackRequest
{
    /// <summary>
    /// Sent as plain coordinates beside the quest id, since this request does not extend
    /// MovementReportRequest.
    /// </summary>
    public double Latitude;
    public double Longitude;
    public int QuestId;
}

[Serializable]
public class MapOpenTimeAttackResponse : ResponseBase
{
    public TimeAttackStartPoint TimeAttackStartPoint;
}

/// <summary>
/// One numbered fee with a price in coins and in three colours of spark. The amounts are ints,
/// whereas MapShopItem uses uints and calls its first spark price RequiredSpark, so code shared by
/// both has to convert.
/// </summary>
[Serializable]
public class RescueFee
{
    public int Number;
    public int RequiredCoin;
    public int RequiredRedSpark;
    public int RequiredBlueSpark;
    public int RequiredGreenSpark;
}
