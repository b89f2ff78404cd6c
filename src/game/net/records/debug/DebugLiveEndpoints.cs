/*
 * Declares debug calls around lives: bingo cards, archive and playlist resources, and the gift
 * messages of performers. Each Api class only ties its request and response types to a method and
 * a path under /debug-api. In contrast to the game's own calls, none of them carries
 * IApiRuravazoRetryable, and the two CDN calls switch authorization off. The latter half holds the
 * data behind the user detail list: a user, his earlier messages and his actions in past lives,
 * nested as arrays.
 */
using Quorix.Net;

namespace Brevant.Net;

public class DebugBingoChangeCardStatusApi()
    : Api<DebugBingoChangeCardStatusRequest, DebugBingoChangeCardStatusResponse>(
        ApiMethod.Post,
        "/debug-api/bingo/change-card-status"
    );

[Serializable]
public class DebugBingoChangeCardStatusRequest
{
    public int LiveId;
    public int RoundSettingId;
    /// <summary>
    /// Names the status to set, and the response returns the card, so the caller can show the new
    /// state without another request.
    /// </summary>
    public UserBingoCardStatus Status;
}

[Serializable]
public class DebugBingoChangeCardStatusResponse : ResponseBase
{
    public LiveGameUserBingoCard UserBingoCard;
}

/// <summary>
/// Uses GET and passes authorize: false by name; the other calls, except the playlist removal,
/// leave that argument at its default.
/// </summary>
public class DebugCdnArchiveCdnResourceApi()
    : Api<DebugCdnArchiveCdnResourceRequest, DebugCdnArchiveCdnResourceResponse>(
        ApiMethod.Get,
        "/debug-api/cdn/archive-cdn-resource",
        authorize: false
    );

[Serializable]
public class DebugCdnArchiveCdnResourceRequest
{
    public int LiveArchiveId;
    public bool IsPrivate;
}

[Serializable]
public class DebugCdnArchiveCdnResourceResponse : ResponseBase
{
    public CdnResource CdnResource;
}

/// <summary>
/// Turns authorization off like the archive call, but uses POST and returns no data of its own.
/// </summary>
public class DebugCdnRemoveMasterPlaylistApi()
    : Api<DebugCdnRemoveMasterPlaylistRequest, DebugCdnRemoveMasterPlaylistResponse>(
        ApiMethod.Post,
        "/debug-api/cdn/remove-master-playlist",
        authorize: false
    );

[Serializable]
public class DebugCdnRemoveMasterPlaylistRequest
{
    public int LiveId;
}

[Serializable]
public class DebugCdnRemoveMasterPlaylistResponse : ResponseBase;

public class DebugEditMessageDeletePublicGiftMessageApi()
    : Api<DebugEditMessageDeletePublicGiftMessageRequest, DebugEditMessageDeletePublicGiftMessageResponse>(
        ApiMethod.Post,
        "/debug-api/edit-message/delete-public-gift-message"
    );

[Serializable]
public class DebugEditMessageDeletePublicGiftMessageRequest
{
    /// <summary>
    /// Needs one of the EditMessageType values; an unset field is 0, which that enum does not
    /// define.
    /// </summary>
    public EditMessageType Type;
    public int LiveId;
}

[Serializable]
public class DebugEditMessageDeletePublicGiftMessageResponse : ResponseBase;

public class DebugEditMessageUserDetailListApi()
    : Api<DebugEditMessageUserDetailListRequest, DebugEditMessageUserDetailListResponse>(
        ApiMethod.Post,
        "/debug-api/edit-message/user-detail-list"
    );

[Serializable]
public class DebugEditMessageUserDetailListRequest
{
    public int PellomaId;
    /// <summary>
    /// Null is impossible for this int, so a forgotten amount goes out as 0.
    /// </summary>
    public int Amount;
}

[Serializable]
public class DebugEditMessageUserDetailListResponse : ResponseBase
{
    public EditMessageUserDetail[] UserDetailList;
}

/// <summary>
/// The path writes pel-loma where the type names write Pelloma, so it cannot be worked out by
/// splitting the class name at its capitals. Keep the literal when renaming the class.
/// </summary>
public class DebugGiftMessageDeleteAllPellomaGiftMessageApi()
    : Api<DebugGiftMessageDeleteAllPellomaGiftMessageRequest, DebugGiftMessageDeleteAllPellomaGiftMessageResponse>(
        ApiMethod.Post,
        "/debug-api/gift-message/delete-all-pel-loma-gift-message"
    );

[Serializable]
public class DebugGiftMessageDeleteAllPellomaGiftMessageRequest
{
    public int PellomaId;
}

[Serializable]
public class DebugGiftMessageDeleteAllPellomaGiftMessageResponse : ResponseBase;

public class DebugGiftMessageRegisterGiftMessageApi()
    : Api<DebugGiftMessageRegisterGiftMessageRequest, DebugGiftMessageRegisterGiftMessageResponse>(
        ApiMethod.Post,
        "/debug-api/gift-message/register-gift-message"
    );

[Serializable]
public class DebugGiftMessageRegisterGiftMessageRequest
{
    public int PellomaId;
    public GiftMessageCategory GiftMessageCategory;
    /// <summary>
    /// False unless set, so a present has to be asked for explicitly.
    /// </summary>
    public bool NeedPresent;
}

[Serializable]
public class DebugGiftMessageRegisterGiftMessageResponse : ResponseBase;

/// <summary>
/// Shares the shape of the other-users call, PellomaId and Amount, but has its own types and path;
/// the two requests are not interchangeable.
/// </summary>
public class DebugGiftMessageRegisterPellomaGiftMessageUsersApi()
    : Api<
        DebugGiftMessageRegisterPellomaGiftMessageUsersRequest,
        DebugGiftMessageRegisterPellomaGiftMessageUsersResponse
    >(ApiMethod.Post, "/debug-api/gift-message/register-pel-loma-gift-message-users");

[Serializable]
public class DebugGiftMessageRegisterPellomaGiftMessageUsersRequest
{
    public int PellomaId;
    public int Amount;
}

[Serializable]
public class DebugGiftMessageRegisterPellomaGiftMessageUsersResponse : ResponseBase;

public class DebugGiftMessageRegisterOtherUserGiftMessagesApi()
    : Api<DebugGiftMessageRegisterOtherUserGiftMessagesRequest, DebugGiftMessageRegisterOtherUserGiftMessagesResponse>(
        ApiMethod.Post,
        "/debug-api/gift-message/register-other-user-gift-messages"
    );

[Serializable]
public class DebugGiftMessageRegisterOtherUserGiftMessagesRequest
{
    public int PellomaId;
    public int Amount;
}

[Serializable]
public class DebugGiftMessageRegisterOtherUserGiftMessagesResponse : ResponseBase;

/// <summary>A user as the editor of performers' messages shows him.</summary>
[Serializable]
public class EditMessageUserDetail
{
    /// <summary>
    /// One of three string ids in this class, beside UserId and Id. They share a type, so a mix-up
    /// compiles without warning.
    /// </summary>
    public string PellomaGiftMessageUserId;
    public string UserId;
    public string Name;
    public string Nickname;
    public Birthday Birthday;
    public int PellomaLevel;
    public EditMessageType Type;
    public string Id;
    /// <summary>
    /// Plain strings, while EditMessageTags carries text, colour and weight; a consumer must choose
    /// which of the two it reads.
    /// </summary>
    public string[] Tags;
    public EditMessageTag[] EditMessageTags;
    public OrnamentItem[] Ornaments;
    public int TotalLivePoint;
    public string ProfileImagePath;
    public string[] LatestHistories;
    /// <summary>
    /// A DateTime cannot be null, so a date that was never filled reads as DateTime.MinValue.
    /// </summary>
    public DateTime LastMessageDate;
    public int TotalMessageCount;
    public UploadedUserHistory[] UploadedUserHistories;
    public UserLiveActionData[] UserLiveActionDataList;
    public int LastSendMotionId;
}

[Serializable]
public class EditMessageTag
{
    public string Text;
    public string ColorCode;
    public int Weight;
}

/// <summary>
/// Numbers are explicit and leave a gap from 6 to 9000. A test for 9000 and above also catches
/// MapGiftItem, whose name lacks the Debug prefix, so it selects more than a test on the name
/// would. An unknown number still casts without an error, so a switch needs a default branch.
/// </summary>
public enum EditMessageType
{
    WeeklyRanking = 1,
    MonthlyRanking = 2,
    LiveRanking = 3,
    ShowLive = 4,
    Billing = 5,
    News = 6,
    MapGiftItem = 9000,
    DebugLiveRanking = 9001,
    DebugBilling = 9002,
    DebugLiveGamePerfect = 9003,
    DebugLastEpisodeGiftItem = 9004,
}

/// <summary>
/// Repeats the two tag forms of EditMessageUserDetail for a single message, with the time that
/// belongs to that message.
/// </summary>
[Serializable]
public class UploadedUserHistory
{
    public string MessageText;
    public string[] Tags;
    public EditMessageTag[] EditMessageTags;
    public DateTime ReceivedAt;
}

[Serializable]
public class UserLiveActionData
{
    public int LiveId;
    public string Title;
    public DateTime Date;
    public int LivePoint;
    public int UsedMemorialPieceAmount;
    public EditMessageTag[] EditMessageTags;
    /// <summary>
    /// Text entries only; UserLiveActionHistories below gives typed ones with an elapsed time.
    /// </summary>
    public string[] Histories;
    public CommonItem[] UseItems;
    public RankingRewardInfo RankingRewardInfo;
    public UserLiveActionHistory[] UserLiveActionHistories;
}

[Serializable]
public class UserLiveActionHistory
{
    /// <summary>
    /// Decides how an entry is to be read, as Text is the same plain string for a comment, a gift
    /// or a game.
    /// </summary>
    public UserLiveActionHistoryType Type;
    public string Text;
    public int ElapsedTime;
}

public enum UserLiveActionHistoryType
{
    Comment = 1,
    GiftItem = 2,
    OrnamentItem = 3,
    Ruravazo = 4,
    UserGame = 5,
}
