/*
 * Shows and changes a user's profile, and uploads its picture and header. The calls that change
 * something return the new User, which replaces the client's copy. The picture has a price:
 * ProfileShowResponse gives the current cost, the upload sends the gold the client believes it
 * has, and its response gives the next cost.
 */
using Quorix.Net;

namespace Brevant.Net;

public class ProfileShowApi()
    : Api<ProfileShowRequest, ProfileShowResponse>(ApiMethod.Get, "/api/profile/show"),
        IApiRuravazoRetryable;

[Serializable]
public class ProfileShowRequest
{
    public string TargetUserId;
}

[Serializable]
public class ProfileShowResponse : ResponseBase
{
    public UserProfile UserProfile;
    public CommonItem ChangeProfileImageCostItem;
}

public class ProfileChangeProfileApi()
    : Api<ProfileChangeProfileRequest, ProfileChangeProfileResponse>(ApiMethod.Post, "/api/profile/change-profile"),
        IApiRuravazoRetryable;

[Serializable]
public class ProfileChangeProfileRequest
{
    public string Name;
    public string Introduction;
    public int PellomaId;
    /// <summary>
    /// The three birth fields are nullable one by one, so a part of the date can be missing.
    /// </summary>
    public int? BirthYear;
    public int? BirthMonth;
    public int? BirthDay;
    public string Nickname;
}

[Serializable]
public class ProfileChangeProfileResponse : ResponseBase
{
    public User User;
}

public class ProfileUploadApi()
    : Api<ProfileUploadRequest, ProfileUploadResponse>(ApiMethod.Post, "/api/profile/upload"),
        IApiRuravazoRetryable,
        IApiHashCheckable;

[Serializable]
public class ProfileUploadRequest
{
    public byte[] Image;

    /// <summary>A PNG.</summary>
    public string ImageBase64;

    /// <summary>The picture came from the device's pictures.</summary>
    public bool IsLocalImage;

    /// <summary>The user's gold as the client knows it.</summary>
    public int BeforeGoldAmount;
}

[Serializable]
public class ProfileUploadResponse : ResponseBase
{
    public User User;
    public CommonItem NextCostItem;
}

public class ProfileUploadHeaderApi()
    : Api<ProfileUploadHeaderRequest, ProfileUploadHeaderResponse>(ApiMethod.Post, "/api/profile/upload-header"),
        IApiRuravazoRetryable;

[Serializable]
public class ProfileUploadHeaderRequest
{
    public byte[] Image;
    public string ImageBase64;
}

[Serializable]
public class ProfileUploadHeaderResponse : ResponseBase
{
    public User User;
}
