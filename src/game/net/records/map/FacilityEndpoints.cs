/*
 * Binds the calls for entering a building and for listing and buying the goods of its shop, all
 * keyed by FacilityId. Entering and listing are GETs and buying is a POST. A purchase names its
 * article by MapShopItemId, a uint like the Id of the listed MapShopItem.
 */
using Quorix.Net;

namespace Brevant.Net;

public class FacilityEnterApi()
    : Api<FacilityEnterRequest, FacilityEnterResponse>(ApiMethod.Get, "/api/facility/enter"),
        IApiRuravazoRetryable;

[Serializable]
public class FacilityEnterRequest
{
    public int FacilityId;
}

[Serializable]
public class FacilityEnterResponse : ResponseBase
{
    public FacilityDataSet FacilityDataSet;
}

public class FacilityListShopItemsApi()
    : Api<FacilityListShopItemsRequest, FacilityListShopItemsResponse>(ApiMethod.Get, "/api/facility/list-shop-items"),
        IApiRuravazoRetryable;

[Serializable]
public class FacilityListShopItemsRequest
{
    public int FacilityId;
}

[Serializable]
public class FacilityListShopItemsResponse : ResponseBase
{
    public MapShopItem[] MapShopItems;
}

public class FacilityBuyShopItemApi()
    : Api<FacilityBuyShopItemRequest, FacilityBuyShopItemResponse>(ApiMethod.Post, "/api/facility/buy-shop-item"),
        IApiRuravazoRetryable;

[Serializable]
public class FacilityBuyShopItemRequest
{
    public int FacilityId;
    public uint MapShopItemId;
    /// <summary>
    /// Holds at most 65535; an unchecked cast from a larger int wraps, so 65537 would become 1.
    /// </summary>
    public ushort Amount;
}

[Serializable]
public class FacilityBuyShopItemResponse : ResponseBase
{
    public Quest[] ClearedQuests;
}

[Serializable]
public class FacilityDataSet
{
    public string FacilityName;
    public sbyte[] UnlockStatusMap;
    public UserMyRoomObject[] ObjectList;
    public UserMyRoomDecorationSet DecorationSet;
    public UserMyRoomDecorationBlock[] UserMyRoomDecorationBlocks;
}

/// <summary>An article of a shop on the map.</summary>
[Serializable]
public class MapShopItem
{
    public uint Id;
    public string Name;
    public string Description;
    public CommonItemType ItemType;
    public uint ItemId;
    public uint Amount;
    /// <summary>
    /// Each currency has its own price field, so a display or a check of the price has to look at
    /// all five, down to RequiredChip.
    /// </summary>
    public uint RequiredCoin;
    public uint RequiredSpark;
    public uint RequiredBlueSpark;
    public uint RequiredGreenSpark;
    public uint RequiredChip;
    public uint GroupNo;
    /// <summary>
    /// Null is distinct from 0 here, so do not fold the two together with a default. StartAt and
    /// EndAt can be null as well.
    /// </summary>
    public uint? RestrictionAmount;
    public uint Priority;
    public UnlockType UnlockType;
    public uint UnlockValue;
    public DateTime? StartAt;
    public DateTime? EndAt;
}

/// <summary>
/// None is 0, so an unset field reads as None, unlike the enums that start at 1.
/// </summary>
public enum UnlockType
{
    None = 0,
    Rank = 1,
    GiftItemBook = 2,
    EpisodeNum = 3,
    ClearQuest = 4,
    EnterPrefecture = 5,
}
