/*
 * Defines the calls that turn walked steps into mileage points and spend them in a shop. Settling
 * sends locations and steps and brings back the points and steps before and after, along with the
 * shop's articles. Buying then names an article by id and returns it updated, while the walk call
 * reports the same input without a result of its own.
 */
using Quorix.Net;

namespace Brevant.Net;

public class MileageSettleApi()
    : Api<MileageSettleRequest, MileageSettleResponse>(ApiMethod.Post, "/api/mileage/settle"),
        IApiRuravazoRetryable;

[Serializable]
public class MileageSettleRequest
{
    public TimestampedLocation[] Locations;
    public TimestampedSteps Steps;
    public double Latitude;
    public double Longitude;
}

[Serializable]
public class MileageSettleResponse : ResponseBase
{
    public int MaxMileagePoint;
    public string StepPerPointText;
    public int PointPerBaseStep;
    public int BaseStep;
    public int BeforeMileagePoint;
    public int AfterMileagePoint;
    public int BeforeSteps;
    public int AfterSteps;
    public MileageShopItem[] ShopItems;
    public int WeeklySteps;
    public float WeeklyMileage;
    public int MaxStepCount;
    public DateTime? ShopItemSwitchedAt;
}

public class MileageBuyApi()
    : Api<MileageBuyRequest, MileageBuyResponse>(ApiMethod.Post, "/api/mileage/buy"),
        IApiRuravazoRetryable;

[Serializable]
public class MileageBuyRequest
{
    public int Id;
    public int Amount;
}

[Serializable]
public class MileageBuyResponse : ResponseBase
{
    /// <summary>
    /// Comes back whole, so a caller can put it in place of the entry with the same Id, purchase
    /// count included, without settling again.
    /// </summary>
    public MileageShopItem UpdatedShopItem;
}

public class WalkStepApi()
    : Api<WalkStepRequest, WalkStepResponse>(ApiMethod.Post, "/api/walk/step"),
        IApiRuravazoRetryable;

/// <summary>
/// Has the same four fields as MileageSettleRequest but shares no base with it, so a change to the
/// step report has to be made in both.
/// </summary>
[Serializable]
public class WalkStepRequest
{
    public TimestampedLocation[] Locations;
    public TimestampedSteps Steps;
    public double Latitude;
    public double Longitude;
}

[Serializable]
public class WalkStepResponse : ResponseBase;

/// <summary>An article that is paid with walked steps.</summary>
[Serializable]
public class MileageShopItem
{
    public int Id;
    public string Name;
    public string Description;
    public CommonItemType ItemType;
    public int ItemId;
    public int Amount;
    public int RequiredPoint;
    public int PurchaseLimit;
    public int UserPurchaseCount;
    /// <summary>
    /// Null when no start is given. Comparing null with a date yields false, so a bare StartAt
    /// &lt;= now would treat such an article as not yet begun; handle null first, and likewise for
    /// EndAt.
    /// </summary>
    public DateTime? StartAt;
    public DateTime? EndAt;
}
