/*
 * Declares the server calls for gift messages and the data they exchange. The list groups messages
 * by PellomaId; the id of a single UserGiftMessage then goes into the calls that play it, skip it,
 * mark it as a favourite, draw its presents again or receive them. Playing returns the assets, the
 * presents and the timeline positions in one response, and drawing again returns the same set of
 * fields.
 */
using Quorix.Net;

namespace Brevant.Net;

public class GiftMessageListApi()
    : Api<GiftMessageListRequest, GiftMessageListResponse>(ApiMethod.Get, "/api/gift-message/list"),
        IApiRuravazoRetryable;

[Serializable]
public class GiftMessageListRequest;

[Serializable]
public class GiftMessageListResponse : ResponseBase
{
    public GiftMessageSet[] GiftMessageSetList;
}

/// <summary>
/// Takes no fields and is sent as GET; the response brings one message, not the list.
/// </summary>
public class GiftMessageUpdateApi()
    : Api<GiftMessageUpdateRequest, GiftMessageUpdateResponse>(ApiMethod.Get, "/api/gift-message/update"),
        IApiRuravazoRetryable;

[Serializable]
public class GiftMessageUpdateRequest;

[Serializable]
public class GiftMessageUpdateResponse : ResponseBase
{
    public UserGiftMessage UserGiftMessage;
}

public class GiftMessagePlayApi()
    : Api<GiftMessagePlayRequest, GiftMessagePlayResponse>(ApiMethod.Post, "/api/gift-message/play"),
        IApiRuravazoRetryable;

[Serializable]
public class GiftMessagePlayRequest
{
    public string UserGiftMessageId;
    public bool FromPreview;
}

[Serializable]
public class GiftMessagePlayResponse : ResponseBase
{
    public UserGiftMessage UserGiftMessage;
    public CdnResource CdnResource;
    public GiftMessageAssetNameInfo GiftMessageAssetNameInfo;
    public GiftMessagePresent[] Presents;

    /// <summary>Positions on the message's timeline, in milliseconds.</summary>
    public long? SkipTick;
    /// <summary>
    /// Each of the two positions can be null on its own, so check both before use.
    /// </summary>
    public long? StartTick;
}

public class GiftMessageRerunLotteryPresentApi()
    : Api<GiftMessageRerunLotteryPresentRequest, GiftMessageRerunLotteryPresentResponse>(
        ApiMethod.Post,
        "/api/gift-message/rerun-lottery-present"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class GiftMessageRerunLotteryPresentRequest
{
    public string UserGiftMessageId;
}

/// <summary>
/// Has the same fields as GiftMessagePlayResponse but shares no type with it beyond ResponseBase.
/// Code that handles both needs a branch for each, and a field added to one does not appear in the
/// other.
/// </summary>
[Serializable]
public class GiftMessageRerunLotteryPresentResponse : ResponseBase
{
    public UserGiftMessage UserGiftMessage;
    public CdnResource CdnResource;
    public GiftMessageAssetNameInfo GiftMessageAssetNameInfo;
    public GiftMessagePresent[] Presents;
    public long? SkipTick;
    public long? StartTick;
}

public class GiftMessageReceivePresentApi()
    : Api<GiftMessageReceivePresentRequest, GiftMessageReceivePresentResponse>(
        ApiMethod.Post,
        "/api/gift-message/receive-present"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class GiftMessageReceivePresentRequest
{
    public string UserGiftMessageId;
}

/// <summary>
/// The presents are not repeated here; to show them, keep those from the play or rerun response.
/// </summary>
[Serializable]
public class GiftMessageReceivePresentResponse : ResponseBase
{
    public UserGiftMessage UserGiftMessage;
}

public class GiftMessageSkipApi()
    : Api<GiftMessageSkipRequest, GiftMessageSkipResponse>(ApiMethod.Post, "/api/gift-message/skip"),
        IApiRuravazoRetryable;

[Serializable]
public class GiftMessageSkipRequest
{
    public string UserGiftMessageId;
}

/// <summary>
/// Adds nothing to ResponseBase, so the caller gets no updated message back.
/// </summary>
[Serializable]
public class GiftMessageSkipResponse : ResponseBase;

/// <summary>
/// The request carries no on or off value; read the resulting state from the message in the
/// response.
/// </summary>
public class GiftMessageFavoriteApi()
    : Api<GiftMessageFavoriteRequest, GiftMessageFavoriteResponse>(ApiMethod.Post, "/api/gift-message/favorite"),
        IApiRuravazoRetryable;

[Serializable]
public class GiftMessageFavoriteRequest
{
    public string UserGiftMessageId;
}

[Serializable]
public class GiftMessageFavoriteResponse : ResponseBase
{
    public UserGiftMessage UserGiftMessage;
}

/// <summary>
/// The counts are sent beside the arrays and nothing here ties them to the arrays' lengths, so do
/// not use them as loop bounds.
/// </summary>
[Serializable]
public class GiftMessageSet
{
    public int PellomaId;
    public string Title;
    public int PublicMessageCount;
    public int PublicUnreadCount;
    public UserGiftMessage[] PublicUserGiftMessages;
    public int PrivateMessageCount;
    public int PrivateUnreadCount;
    public UserGiftMessage[] PrivateUserGiftMessages;
    public UserGiftMessage[] UserGiftMessages;
}

/// <summary>What a message needs to be played.</summary>
[Serializable]
public class GiftMessageAssetNameInfo
{
    public int PellomaId;
    public int StageId;
    public LiveStage LiveStage;
    public int[] BgmIds;
    public int[] SeIds;
    public string[] ObjectNames;
    public LiveGameSettingForUser[] LiveGameSettingForUsers;
}

/// <summary>
/// None is 0 and therefore what a field of this type holds when nothing was assigned.
/// </summary>
public enum GiftMessageCategory
{
    None = 0,
    Private = 1,
    Public = 2,
}
