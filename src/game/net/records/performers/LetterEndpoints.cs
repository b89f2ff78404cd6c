using Quorix.Net;

namespace Brevant.Net;

public class LetterSettingListApi()
    : Api<LetterSettingListRequest, LetterSettingListResponse>(ApiMethod.Get, "/api/letter/setting-list"),
        IApiRuravazoRetryable;

[Serializable]
public class LetterSettingListRequest
{
    public int PellomaId;
}

[Serializable]
public class LetterSettingListResponse : ResponseBase
{
    public int PellomaId;
    public LetterSetting[] LetterSettings;
    public LiveLetterSettingSet[] LiveLetterSettingSets;
}

public class LetterLetterSettingListApi()
    : Api<LetterLetterSettingListRequest, LetterLetterSettingListResponse>(
        ApiMethod.Get,
        "/api/letter/letter-setting-list"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class LetterLetterSettingListRequest
{
    /// <summary>True at a post box, false in a post office.</summary>
    public bool IsPost;
}

[Serializable]
public class LetterLetterSettingListResponse : ResponseBase
{
    public LetterSetting[] LetterSettings;
}

public class LetterCanEditApi()
    : Api<LetterCanEditRequest, LetterCanEditResponse>(ApiMethod.Get, "/api/letter/can-edit"),
        IApiRuravazoRetryable;

[Serializable]
public class LetterCanEditRequest;

[Serializable]
public class LetterCanEditResponse : ResponseBase;

public class LetterSendApi()
    : Api<LetterSendRequest, LetterSendResponse>(ApiMethod.Post, "/api/letter/send"),
        IApiRuravazoRetryable;

[Serializable]
public class LetterSendRequest
{
    public int LetterSettingId;
    public string Message;
    public int BeforeGoldAmount;

    /// <summary>New for each letter: the server knows a repeated one by it.</summary>
    public string Token;
}

[Serializable]
public class LetterSendResponse : ResponseBase
{
    public User User;

    /// <summary>The one in which the letter will be read, where it is known.</summary>
    public LiveForUser? Live;

    /// <summary>The theme for the next letter; null when there are no more.</summary>
    public LetterSetting? LetterSetting;
}

/// <summary>A theme on which the user can write to a performer.</summary>
[Serializable]
public class LetterSetting
{
    public int LetterSettingId;
    public int PellomaId;
    public LetterSettingThemeType ThemeType;
    public string Title;
    public string Description;
    public string ThemeImageUrl;
    public string ThumbnailImageUrl;
    public string ThumbnailLabelText;
    public int SentImageId;
    public string ThemeComment;
    public string PresentItems;
    public int MaxSendCount;
    public CommonItem CostItem;
    public int SentCount;
    public DateTime StartAt;
    public DateTime EndAt;
    public int LiveId;
    public int LetterType;
    public string DescriptionForList;
    public string DescriptionForDetail;
}

public enum LetterSettingThemeType
{
    LongText = 2,
    Image = 3,
}

/// <summary>The themes of one live.</summary>
[Serializable]
public class LiveLetterSettingSet
{
    public LiveForUser Live;
    public LetterSetting[] LetterSettings;
    public int LetterType;
    public string LetterTypeName;
    public Term SubscriptionTerm;
}

[Serializable]
public class Term
{
    public DateTime? StartAt;
    public DateTime? EndAt;
}
