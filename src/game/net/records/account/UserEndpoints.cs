/*
 * Handles the account itself: registering, loading the login data, changing name and introduction,
 * login bonuses, and recording dialogs and tutorial steps. A new user reports steps and registers
 * without authorization, and the token from registration identifies the account afterwards.
 * UserTopApi then brings the full LoginDataSet. For bonuses, UserLoginBonusApi lists them first,
 * and UserReceiveLoginBonusApi takes the id of one from that list.
 */
using Quorix.Net;

namespace Brevant.Net;

public class UserTopApi() : Api<UserTopRequest, UserTopResponse>(ApiMethod.Get, "/api/user/top"), IApiRuravazoRetryable;

[Serializable]
public class UserTopRequest;

[Serializable]
public class UserTopResponse : ResponseBase
{
    public LoginDataSet LoginDataSet;
}

public class UserRegisterApi()
    : Api<UserRegisterRequest, UserRegisterResponse>(ApiMethod.Post, "/api/user/register", authorize: false),
        IApiRuravazoRetryable
{
    /// <summary>
    /// Held to 1 rather than left at the interface's default; a repeated registration could create
    /// a second account.
    /// </summary>
    public int GetRuravazoMaxRetry() => 1;
}

[Serializable]
public class UserRegisterRequest
{
    public string Name;

    /// <summary>The device's own id.</summary>
    public string Ud;
    public string Code;
    public string Param;
}

[Serializable]
public class UserRegisterResponse : ResponseBase
{
    /// <summary>
    /// Keep this and UserHash once the call succeeds; the later calls here that don't pass
    /// authorize: false depend on being logged in.
    /// </summary>
    public string Token;
    public string UserHash;
}

/// <summary>
/// Works without authorization, since the steps it reports can come before the account exists.
/// </summary>
public class UserStepToRegisterApi()
    : Api<UserStepToRegisterRequest, UserStepToRegisterResponse>(
        ApiMethod.Post,
        "/api/user/step-to-register",
        authorize: false
    ),
        IApiRuravazoRetryable;

[Serializable]
public class UserStepToRegisterRequest
{
    public UserStepToRegisterType StepToRegisterType;
}

[Serializable]
public class UserStepToRegisterResponse : ResponseBase;

public class UserChangeNameApi()
    : Api<UserChangeNameRequest, UserChangeNameResponse>(ApiMethod.Post, "/api/user/change-name"),
        IApiRuravazoRetryable;

[Serializable]
public class UserChangeNameRequest
{
    public string Name;
}

[Serializable]
public class UserChangeNameResponse : ResponseBase
{
    /// <summary>
    /// The whole user comes back, so the client can replace its copy instead of patching the name
    /// alone.
    /// </summary>
    public User User;
}

public class UserChangeIntroductionApi()
    : Api<UserChangeIntroductionRequest, UserChangeIntroductionResponse>(
        ApiMethod.Post,
        "/api/user/change-introduction"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class UserChangeIntroductionRequest
{
    public string Introduction;
}

[Serializable]
public class UserChangeIntroductionResponse : ResponseBase
{
    public User User;
}

public class UserDeviceSyncInfoApi()
    : Api<UserDeviceSyncInfoRequest, UserDeviceSyncInfoResponse>(ApiMethod.Get, "/api/user/device-sync-info"),
        IApiRuravazoRetryable;

[Serializable]
public class UserDeviceSyncInfoRequest;

[Serializable]
public class UserDeviceSyncInfoResponse : ResponseBase
{
    public DeviceSyncInfo DeviceSyncInfo;
}

public class UserLoginBonusApi()
    : Api<UserLoginBonusRequest, UserLoginBonusResponse>(ApiMethod.Post, "/api/user/login-bonus"),
        IApiRuravazoRetryable;

[Serializable]
public class UserLoginBonusRequest;

[Serializable]
public class UserLoginBonusResponse : ResponseBase, IStopGoldCountSEResponse
{
    /// <summary>
    /// The field has the same name as its element type. Each entry holds a LoginBonus, whose
    /// LoginBonusId is what the receive call needs.
    /// </summary>
    public UserLoginBonus[] UserLoginBonus;
    /// <summary>
    /// Asking again before this time brings no new reward, so it can serve to schedule the next
    /// call.
    /// </summary>
    public DateTime NextRewardGrantableAt;
    public bool IsShowInAppReview;
}

public class UserReceiveLoginBonusApi()
    : Api<UserReceiveLoginBonusRequest, UserReceiveLoginBonusResponse>(ApiMethod.Post, "/api/user/receive-login-bonus"),
        IApiRuravazoRetryable;

[Serializable]
public class UserReceiveLoginBonusRequest
{
    /// <summary>
    /// Comes from UserLoginBonus[i].LoginBonus.LoginBonusId in the preceding response.
    /// </summary>
    public int LoginBonusId;
}

/// <summary>
/// Lists no rewards, so whatever is shown to the user has to come from the day count rewards loaded
/// before.
/// </summary>
[Serializable]
public class UserReceiveLoginBonusResponse : ResponseBase;

public class UserReadCommonDialogApi()
    : Api<UserReadCommonDialogRequest, UserReadCommonDialogResponse>(ApiMethod.Post, "/api/user/read-common-dialog"),
        IApiRuravazoRetryable;

[Serializable]
public class UserReadCommonDialogRequest
{
    /// <summary>These stand for what lives have brought, and the places of months, whose windows have no ids.</summary>
    public const string Rewards = "rewards",
        Places = "places";

    /// <summary>
    /// An array, so several dialogs can be marked as read in one call.
    /// </summary>
    public string[] CommonDialogIds;
}

[Serializable]
public class UserReadCommonDialogResponse : ResponseBase;

public class TutorialDividedFlagUpApi()
    : Api<TutorialDividedFlagUpRequest, TutorialDividedFlagUpResponse>(ApiMethod.Post, "/api/tutorial/divided-flag-up"),
        IApiRuravazoRetryable;

[Serializable]
public class TutorialDividedFlagUpRequest
{
    /// <summary>
    /// One flag per call; the User in the response shows the state after it.
    /// </summary>
    public DividedTutorialFlag Flag;
}

[Serializable]
public class TutorialDividedFlagUpResponse : ResponseBase
{
    public User User;
}

/// <summary>
/// The values follow the opening in order, from the first download to just before the name is
/// entered. None is 0, so an unset step matches no member.
/// </summary>
public enum UserStepToRegisterType
{
    FirstDataDownload = 1,
    GraphicSetting = 2,
    OpeningLive = 3,
    CutSceneBeforeShooting = 4,
    Shooting = 5,
    CutSceneAfterShooting = 6,
    Movie = 7,
    CutSceneAfterMovie = 8,
    BeforeInputName = 9,
}
