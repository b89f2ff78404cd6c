using Quorix.Net;

namespace Brevant.Net;

public class ItemDisableNewBadgeApi()
    : Api<ItemDisableNewBadgeRequest, ItemDisableNewBadgeResponse>(ApiMethod.Post, "/api/item/disable-new-badge"),
        IApiRuravazoRetryable;

[Serializable]
public class ItemDisableNewBadgeRequest
{
    public string UserConsumableItemId;
    public int ItemId;
}

[Serializable]
public class ItemDisableNewBadgeResponse : ResponseBase;

public class ItemDisableAllNewBadgeForConsumableApi()
    : Api<ItemDisableAllNewBadgeForConsumableRequest, ItemDisableAllNewBadgeForConsumableResponse>(
        ApiMethod.Post,
        "/api/item/disable-all-new-badge-for-consumable"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class ItemDisableAllNewBadgeForConsumableRequest;

[Serializable]
public class ItemDisableAllNewBadgeForConsumableResponse : ResponseBase;

public class ItemExchangeGiftPieceApi()
    : Api<ItemExchangeGiftPieceRequest, ItemExchangeGiftPieceResponse>(ApiMethod.Post, "/api/item/exchange-gift-piece"),
        IApiRuravazoRetryable;

[Serializable]
public class ItemExchangeGiftPieceRequest
{
    public int GiftItemId;
    public int GiftItemAmount;
}

[Serializable]
public class ItemExchangeGiftPieceResponse : ResponseBase;

public class ItemUseConsumableApi()
    : Api<ItemUseConsumableRequest, ItemUseConsumableResponse>(ApiMethod.Post, "/api/item/use-consumable"),
        IApiRuravazoRetryable;

[Serializable]
public class ItemUseConsumableRequest : MovementReportRequest
{
    public string UserConsumableItemId;
    public MiniMapIconType DestinationMiniMapIconType;
    public int? DestinationQuestId;

    /// <summary>Where the player has chosen to go; 0 when the story leads him.</summary>
    public double DestinationLatitude,
        DestinationLongitude;
}

[Serializable]
public class ItemUseConsumableResponse : ResponseBase;

public class ItemRemoveConsumableApi()
    : Api<ItemRemoveConsumableRequest, ItemRemoveConsumableResponse>(ApiMethod.Post, "/api/item/remove-consumable"),
        IApiRuravazoRetryable;

[Serializable]
public class ItemRemoveConsumableRequest : MovementReportRequest
{
    public string UserConsumableItemId;
    public string[] UserConsumableItemIds;
    public bool UseRecoveryItem;
}

[Serializable]
public class ItemRemoveConsumableResponse : ResponseBase;
