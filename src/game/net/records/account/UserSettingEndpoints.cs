/*
 * Declares the calls that change or check account settings. Each call is a trio: an Api class that
 * binds a request and a response type to an HTTP method and path, and the two data classes
 * themselves. The Api classes hold no logic, as their parameterless primary constructors only hand
 * method and path to the base. Nine calls answer with a full UserSetting, so a caller can replace
 * its copy instead of patching single fields; the password check and the auto-TV update do not.
 */
using Quorix.Net;

namespace Brevant.Net;

public class UserSettingRegisterBirthdayApi()
    : Api<UserSettingRegisterBirthdayRequest, UserSettingRegisterBirthdayResponse>(
        ApiMethod.Post,
        "/api/user-setting/register-birthday"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class UserSettingRegisterBirthdayRequest
{
    /// <summary>
    /// Year and month are plain ints and there is no day; an unset one is 0, not null.
    /// </summary>
    public int Year;
    public int Month;
}

[Serializable]
public class UserSettingRegisterBirthdayResponse : ResponseBase
{
    public UserSetting UserSetting;
}

public class UserSettingSetParentalPasswordApi()
    : Api<UserSettingSetParentalPasswordRequest, UserSettingSetParentalPasswordResponse>(
        ApiMethod.Post,
        "/api/user-setting/set-parental-password"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class UserSettingSetParentalPasswordRequest
{
    public string Password;
    /// <summary>
    /// Travels next to Password as a second string; this class does not compare the two.
    /// </summary>
    public string ConfirmPassword;
}

[Serializable]
public class UserSettingSetParentalPasswordResponse : ResponseBase
{
    public UserSetting UserSetting;
}

public class UserSettingCheckParentalPasswordApi()
    : Api<UserSettingCheckParentalPasswordRequest, UserSettingCheckParentalPasswordResponse>(
        ApiMethod.Post,
        "/api/user-setting/check-parental-password"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class UserSettingCheckParentalPasswordRequest
{
    public string Password;
}

[Serializable]
public class UserSettingCheckParentalPasswordResponse : ResponseBase
{
    /// <summary>
    /// The outcome lies in this flag, so receiving a response does not by itself mean that the
    /// password was accepted.
    /// </summary>
    public bool Check;
}

public class UserSettingResetParentalPasswordApi()
    : Api<UserSettingResetParentalPasswordRequest, UserSettingResetParentalPasswordResponse>(
        ApiMethod.Post,
        "/api/user-setting/reset-parental-password"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class UserSettingResetParentalPasswordRequest
{
    /// <summary>
    /// Needs the password once, unlike setting it, which sends a confirmation too.
    /// </summary>
    public string Password;
}

[Serializable]
public class UserSettingResetParentalPasswordResponse : ResponseBase
{
    public UserSetting UserSetting;
}

public class UserSettingSetStopperApi()
    : Api<UserSettingSetStopperRequest, UserSettingSetStopperResponse>(ApiMethod.Post, "/api/user-setting/set-stopper"),
        IApiRuravazoRetryable;

/// <summary>
/// Has no fields because the path itself says what to do: set-stopper and reset-stopper are two
/// calls instead of one with a boolean. The type still exists to fill the request parameter of Api.
/// </summary>
[Serializable]
public class UserSettingSetStopperRequest;

[Serializable]
public class UserSettingSetStopperResponse : ResponseBase
{
    public UserSetting UserSetting;
}

public class UserSettingResetStopperApi()
    : Api<UserSettingResetStopperRequest, UserSettingResetStopperResponse>(
        ApiMethod.Post,
        "/api/user-setting/reset-stopper"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class UserSettingResetStopperRequest;

[Serializable]
public class UserSettingResetStopperResponse : ResponseBase
{
    public UserSetting UserSetting;
}

public class UserSettingUpdateCallRejectionApi()
    : Api<UserSettingUpdateCallRejectionRequest, UserSettingUpdateCallRejectionResponse>(
        ApiMethod.Post,
        "/api/user-setting/update-call-rejection"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class UserSettingUpdateCallRejectionRequest
{
    /// <summary>
    /// States the wanted value and is not a toggle, so sending true twice asks for the same state
    /// twice.
    /// </summary>
    public bool IsRejectCall;
    public int LiveId;
}

[Serializable]
public class UserSettingUpdateCallRejectionResponse : ResponseBase
{
    public UserSetting UserSetting;
}

public class UserSettingUpdateDifficultyLevelApi()
    : Api<UserSettingUpdateDifficultyLevelRequest, UserSettingUpdateDifficultyLevelResponse>(
        ApiMethod.Post,
        "/api/user-setting/update-difficulty-level"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class UserSettingUpdateDifficultyLevelRequest
{
    /// <summary>
    /// Must be assigned before sending: a new request holds 0 here, while the lowest named level,
    /// Easy, is 1.
    /// </summary>
    public DifficultyLevel DifficultyLevel;
}

[Serializable]
public class UserSettingUpdateDifficultyLevelResponse : ResponseBase
{
    public UserSetting UserSetting;
}

public class UserSettingUpdateGyroscopeSensitivityApi()
    : Api<UserSettingUpdateGyroscopeSensitivityRequest, UserSettingUpdateGyroscopeSensitivityResponse>(
        ApiMethod.Post,
        "/api/user-setting/update-gyroscope-sensitivity"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class UserSettingUpdateGyroscopeSensitivityRequest
{
    public GyroscopeSensitivity GyroscopeSensitivity;
}

[Serializable]
public class UserSettingUpdateGyroscopeSensitivityResponse : ResponseBase
{
    public UserSetting UserSetting;
}

public class UserSettingUpdateSwipeSensitivityApi()
    : Api<UserSettingUpdateSwipeSensitivityRequest, UserSettingUpdateSwipeSensitivityResponse>(
        ApiMethod.Post,
        "/api/user-setting/update-swipe-sensitivity"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class UserSettingUpdateSwipeSensitivityRequest
{
    /// <summary>
    /// Do not cast between the sensitivity enums, as equal names have different numbers:
    /// GyroscopeSensitivity.High is 3, which as a SwipeSensitivity means Middle.
    /// </summary>
    public SwipeSensitivity SwipeSensitivity;
}

[Serializable]
public class UserSettingUpdateSwipeSensitivityResponse : ResponseBase
{
    public UserSetting UserSetting;
}

public class UserSettingUpdateLiveAutoTvApi()
    : Api<UserSettingUpdateLiveAutoTvRequest, UserSettingUpdateLiveAutoTvResponse>(
        ApiMethod.Post,
        "/api/user-setting/update-live-auto-tv"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class UserSettingUpdateLiveAutoTvRequest
{
    public bool IsAutoTv;
}

/// <summary>
/// Returns no UserSetting, and that class has no auto-TV field either, so a caller that needs the
/// value later must keep what it sent.
/// </summary>
[Serializable]
public class UserSettingUpdateLiveAutoTvResponse : ResponseBase;
