using Quorix.Net;

namespace Brevant.Net;

public class LiveGetChatCommandsApi()
    : Api<LiveGetChatCommandsRequest, LiveGetChatCommandsResponse>(ApiMethod.Get, "/api/live/get-chat-commands"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveGetChatCommandsRequest
{
    public int LiveId;
}

[Serializable]
public class LiveGetChatCommandsResponse : ResponseBase
{
    public string[] ChatCommands;
}

public class LiveSendMessageApi()
    : Api<LiveSendMessageRequest, LiveSendMessageResponse>(ApiMethod.Post, "/api/live/send-message"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveSendMessageRequest
{
    public int LiveId;
    public string Message;
    public int MessageId;
}

[Serializable]
public class LiveSendMessageResponse : ResponseBase
{
    public string Id;
}

public class LiveReportUserApi()
    : Api<LiveReportUserRequest, LiveReportUserResponse>(ApiMethod.Post, "/api/live/report-user"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveReportUserRequest
{
    public string TargetUserId;
    public LiveReportUserType ReportUserType;
    public int LiveId;
    public int MessageId;
    public string Message;
}

[Serializable]
public class LiveReportUserResponse : ResponseBase;

public class LiveSendOpinionApi()
    : Api<LiveSendOpinionRequest, LiveSendOpinionResponse>(ApiMethod.Post, "/api/live/send-opinion"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveSendOpinionRequest
{
    public int LiveId;
    public string Comment;
    public int StarCount;
}

[Serializable]
public class LiveSendOpinionResponse : ResponseBase;

public class LiveTapCrackerApi()
    : Api<LiveTapCrackerRequest, LiveTapCrackerResponse>(ApiMethod.Post, "/api/live/tap-cracker"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveTapCrackerRequest
{
    public int LiveId;
    public uint Count;
}

[Serializable]
public class LiveTapCrackerResponse : ResponseBase
{
    public string Id;
}

public class LiveConsumeItemApi()
    : Api<LiveConsumeItemRequest, LiveConsumeItemResponse>(ApiMethod.Post, "/api/live/consume-item"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveConsumeItemRequest
{
    public int LiveId;
    public int ItemId;
    public int Amount;
    public string VrAccessToken;
    public int Location;
    public string Message;
    public int GiftId;
    public bool IsTransmit;
    public GiftItemTransmitType TransmitType;

    /// <summary>What the client holds of the paying currency.</summary>
    public int BeforeAmount;

    /// <summary>New for each purchase: the server knows a repeated one by it.</summary>
    public string Token;
}

[Serializable]
public class LiveConsumeItemResponse : ResponseBase
{
    public User User;
    public string Id;
    public int TotalLivePoint;
    public LevelUp LevelUp;
    public UserPellomaStatus UserPellomaStatus;
    public LevelUp[] UserPellomaStatusLevelUpList;
    public LevelUp GiftItemLevelUp;
}

public class LiveConsumeItemWithBuyApi()
    : Api<LiveConsumeItemWithBuyRequest, LiveConsumeItemWithBuyResponse>(
        ApiMethod.Post,
        "/api/live/consume-item-with-buy"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class LiveConsumeItemWithBuyRequest
{
    public int ShopItemId;
    public int BeforeAmount;
    public string Token;
    public string VrAccessToken;
    public int LiveId;
    public string Message;
    public int GiftId;
}

[Serializable]
public class LiveConsumeItemWithBuyResponse : ResponseBase
{
    public User User;
    public string Id;
    public int TotalLivePoint;
    public LevelUp[] UserPellomaStatusLevelUpList;
}

public class LiveUseOrnamentApi()
    : Api<LiveUseOrnamentRequest, LiveUseOrnamentResponse>(ApiMethod.Post, "/api/live/use-ornament"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveUseOrnamentRequest
{
    public int LiveId;
    public int ItemType;
    public int ItemId;
    public int PellomaId;
}

[Serializable]
public class LiveUseOrnamentResponse : ResponseBase
{
    public int TotalLivePoint;
    public LevelUp[] UserPellomaStatusLevelUpList;
}

public class LiveUseOrnamentWithBuyApi()
    : Api<LiveUseOrnamentWithBuyRequest, LiveUseOrnamentWithBuyResponse>(
        ApiMethod.Post,
        "/api/live/use-ornament-with-buy"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class LiveUseOrnamentWithBuyRequest
{
    public int ShopItemId;
    public int BeforeAmount;
    public string Token;
    public string VrAccessToken;
    public int LiveId;
}

[Serializable]
public class LiveUseOrnamentWithBuyResponse : ResponseBase
{
    public User User;
    public int TotalLivePoint;
    public LevelUp[] UserPellomaStatusLevelUpList;
}

public class LiveRemoveOrnamentApi()
    : Api<LiveRemoveOrnamentRequest, LiveRemoveOrnamentResponse>(ApiMethod.Post, "/api/live/remove-ornament"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveRemoveOrnamentRequest
{
    public int LiveId;
    public int ItemType;
    public int ItemId;
    public int PellomaId;
}

[Serializable]
public class LiveRemoveOrnamentResponse : ResponseBase;

public class LiveUpdateShopBadgeFlagApi()
    : Api<LiveUpdateShopBadgeFlagRequest, LiveUpdateShopBadgeFlagResponse>(
        ApiMethod.Post,
        "/api/live/update-shop-badge-flag"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class LiveUpdateShopBadgeFlagRequest
{
    public int[] ShopItemIds;
}

[Serializable]
public class LiveUpdateShopBadgeFlagResponse : ResponseBase;

public class LiveUpdateUserItemBadgeFlagApi()
    : Api<LiveUpdateUserItemBadgeFlagRequest, LiveUpdateUserItemBadgeFlagResponse>(
        ApiMethod.Post,
        "/api/live/update-user-item-badge-flag"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class LiveUpdateUserItemBadgeFlagRequest
{
    public int[] GiftItemIds;
    public int[] OrnamentItemIds;
    public int[] OrnamentItemSetIds;
}

[Serializable]
public class LiveUpdateUserItemBadgeFlagResponse : ResponseBase;

public enum LiveReportUserType
{
    PublicOrderAndMorals = 1,
    Trolls = 2,
    PersonalInformation = 3,
    Inappropriate = 4,
}

public enum GiftItemTransmitType
{
    UserItem = 1,
    MemorialPiece = 2,
    Gold = 3,
}
