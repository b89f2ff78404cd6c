/*
 * Defines the calls that list quests, show and accept them, hand in deliveries and run time
 * attacks. Apart from the list, each names its quest by QuestId. A time attack begins with the
 * start call, which also sends the position, and ends with either clear or cancel. Several answers
 * return the quest again, so that the caller can refresh its copy.
 */
using Quorix.Net;

namespace Brevant.Net;

public class QuestListApi()
    : Api<QuestListRequest, QuestListResponse>(ApiMethod.Get, "/api/quest/list"),
        IApiRuravazoRetryable;

[Serializable]
public class QuestListRequest;

[Serializable]
public class QuestListResponse : ResponseBase
{
    public Quest[] Quests;
    /// <summary>
    /// Sent as a number of its own and not derived from Quests here, so don't assume that it equals
    /// the length of the array.
    /// </summary>
    public int QuestAmount;
    public int ClearedQuestAmount;
    /// <summary>
    /// Not nullable: if the response leaves it out, it reads as DateTime.MinValue, which is earlier
    /// than any real opening.
    /// </summary>
    public DateTime LastTimeOpenedAt;
}

public class QuestDetailApi()
    : Api<QuestDetailRequest, QuestDetailResponse>(ApiMethod.Get, "/api/quest/detail"),
        IApiRuravazoRetryable;

[Serializable]
public class QuestDetailRequest
{
    public int QuestId;
}

[Serializable]
public class QuestDetailResponse : ResponseBase
{
    public Quest Quest;
    public QuestLocation QuestLocation;
}

/// <summary>
/// Takes the same input as QuestDetailApi but is a POST and returns the quest without its
/// QuestLocation. A caller that needs the place has to use the detail call.
/// </summary>
public class QuestShowDetailApi()
    : Api<QuestShowDetailRequest, QuestShowDetailResponse>(ApiMethod.Post, "/api/quest/show-detail"),
        IApiRuravazoRetryable;

[Serializable]
public class QuestShowDetailRequest
{
    public int QuestId;
}

[Serializable]
public class QuestShowDetailResponse : ResponseBase
{
    public Quest Quest;
}

public class QuestReceiveApi()
    : Api<QuestReceiveRequest, QuestReceiveResponse>(ApiMethod.Post, "/api/quest/receive"),
        IApiRuravazoRetryable;

[Serializable]
public class QuestReceiveRequest
{
    public int QuestId;
}

[Serializable]
public class QuestReceiveResponse : ResponseBase
{
    public Quest Quest;
    public bool HideFromList;
}

public class QuestDeliveryApi()
    : Api<QuestDeliveryRequest, QuestDeliveryResponse>(ApiMethod.Post, "/api/quest/delivery"),
        IApiRuravazoRetryable;

[Serializable]
public class QuestDeliveryRequest
{
    public int QuestId;
}

[Serializable]
public class QuestDeliveryResponse : ResponseBase
{
    /// <summary>
    /// Quests finished by the delivery are kept apart from those that merely advanced, so both
    /// lists have to be applied. Either may be null if it isn't sent.
    /// </summary>
    public Quest[] ClearQuests;
    public Quest[] ProgressQuests;
}

public class QuestTimeAttackStartApi()
    : Api<QuestTimeAttackStartRequest, QuestTimeAttackStartResponse>(ApiMethod.Post, "/api/quest/time-attack-start"),
        IApiRuravazoRetryable;

[Serializable]
public class QuestTimeAttackStartRequest
{
    public double Latitude;
    public double Longitude;
    public int QuestId;
}

[Serializable]
public class QuestTimeAttackStartResponse : ResponseBase
{
    /// <summary>
    /// The same type that map init returns, and that the entities call lists for the surroundings.
    /// </summary>
    public TimeAttackStartPoint TimeAttackStartPoint;
}

public class QuestTimeAttackClearApi()
    : Api<QuestTimeAttackClearRequest, QuestTimeAttackClearResponse>(ApiMethod.Post, "/api/quest/time-attack-clear"),
        IApiRuravazoRetryable;

[Serializable]
public class QuestTimeAttackClearRequest
{
    public int QuestId;
    public bool IsReturn;
}

[Serializable]
public class QuestTimeAttackClearResponse : ResponseBase;

public class QuestTimeAttackCancelApi()
    : Api<QuestTimeAttackCancelRequest, QuestTimeAttackCancelResponse>(ApiMethod.Post, "/api/quest/time-attack-cancel"),
        IApiRuravazoRetryable;

[Serializable]
public class QuestTimeAttackCancelRequest
{
    public int QuestId;
    public bool IsReturn;
}

/// <summary>
/// Cancelling hands the quest back for refreshing, whereas clearing returns no field of its own.
/// </summary>
[Serializable]
public class QuestTimeAttackCancelResponse : ResponseBase
{
    public Quest Quest;
}
