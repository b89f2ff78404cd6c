/*
 * Binds the calls that list the user's parts, put parts on and take them off. Listing is a GET by
 * part type; the other two are POSTs that name parts by their user equipment ids.
 */
using Quorix.Net;

namespace Brevant.Net;

public class EquipmentListApi()
    : Api<EquipmentListRequest, EquipmentListResponse>(ApiMethod.Get, "/api/equipment/list"),
        IApiRuravazoRetryable;

[Serializable]
public class EquipmentListRequest
{
    /// <summary>
    /// An int rather than the EquipmentType enum, so callers must cast.
    /// </summary>
    public int EquipmentType;
}

[Serializable]
public class EquipmentListResponse : ResponseBase
{
    public UserEquipmentSet[] UserEquipmentSetList;
}

public class EquipmentEquipApi()
    : Api<EquipmentEquipRequest, EquipmentEquipResponse>(ApiMethod.Post, "/api/equipment/equip"),
        IApiRuravazoRetryable;

/// <summary>
/// Extends MovementReportRequest, so equipping carries a movement report as well;
/// EquipmentCancelRequest does not.
/// </summary>
[Serializable]
public class EquipmentEquipRequest : MovementReportRequest
{
    public UserCharacter UserCharacter;
    public string[] UserEquipmentIds;
    public bool IsEnabledEnemyBoostEquipment;
    public bool IsEnabledSearchBoostEquipment;
    public bool FromQuestRewardDialog;
}

[Serializable]
public class EquipmentEquipResponse : ResponseBase;

public class EquipmentCancelApi()
    : Api<EquipmentCancelRequest, EquipmentCancelResponse>(ApiMethod.Post, "/api/equipment/cancel"),
        IApiRuravazoRetryable;

[Serializable]
public class EquipmentCancelRequest
{
    public string[] UserEquipmentIds;
}

[Serializable]
public class EquipmentCancelResponse : ResponseBase;
