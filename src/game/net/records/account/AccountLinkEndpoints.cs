/*
 * Declares the calls that log in through an outside account or a migration number, link and unlink
 * such accounts, register a push token and pair a VR client. Each call is an `Api` subclass that
 * only hands its method, path and flags to the base, with a request record and a response record
 * as type arguments. The responses derive from `ResponseBase`, so any of them can also bring user
 * and badge changes. For VR, `VrCreateCodeApi` returns a `VrAuthCode`, which `VrRegisterApi` takes
 * in exchange for a `VrToken`, while `VrAuthAuthApi` sends a link code alone.
 */
using Quorix.Net;

namespace Brevant.Net;

/// <summary>
/// Like the other logins here it passes `authorize: false`, since the token is what the answer
/// brings. The matching register call leaves that argument at its default.
/// </summary>
public class SnsLoginAppleAccountApi()
    : Api<SnsLoginAppleAccountRequest, SnsLoginAppleAccountResponse>(
        ApiMethod.Post,
        "/api/sns/login-apple-account",
        authorize: false
    );

[Serializable]
public class SnsLoginAppleAccountRequest
{
    /// <summary>
    /// Apple's request has two strings, code and identity token, where Facebook's and LINE's have a
    /// single access token.
    /// </summary>
    public string Code;
    public string IdToken;
    public string DeviceToken;
}

[Serializable]
public class SnsLoginAppleAccountResponse : ResponseBase
{
    public string Token;
    /// <summary>
    /// Stands in the answer itself. The inherited `UserDataSet` has a nullable `User` of its own,
    /// so code that reads a login answer must not mix up the two.
    /// </summary>
    public User User;
}

public class SnsLoginFacebookAccountApi()
    : Api<SnsLoginFacebookAccountRequest, SnsLoginFacebookAccountResponse>(
        ApiMethod.Post,
        "/api/sns/login-facebook-account",
        authorize: false
    );

[Serializable]
public class SnsLoginFacebookAccountRequest
{
    public string AccessToken;
    public string DeviceToken;
}

[Serializable]
public class SnsLoginFacebookAccountResponse : ResponseBase
{
    public string Token;
    public User User;
}

public class SnsLoginLineAccountApi()
    : Api<SnsLoginLineAccountRequest, SnsLoginLineAccountResponse>(
        ApiMethod.Post,
        "/api/sns/login-line-account",
        authorize: false
    );

[Serializable]
public class SnsLoginLineAccountRequest
{
    public string AccessToken;
    public string DeviceToken;
}

[Serializable]
public class SnsLoginLineAccountResponse : ResponseBase
{
    public string Token;
    public User User;
}

public class SnsLoginTwitterAccountApi()
    : Api<SnsLoginTwitterAccountRequest, SnsLoginTwitterAccountResponse>(
        ApiMethod.Post,
        "/api/sns/login-twitter-account",
        authorize: false
    );

[Serializable]
public class SnsLoginTwitterAccountRequest
{
    public string AccessToken;
    /// <summary>
    /// Goes with `AccessToken` as a pair, here and in the register request; Facebook and LINE have
    /// no such second part.
    /// </summary>
    public string AccessTokenSecret;
    public string DeviceToken;
}

[Serializable]
public class SnsLoginTwitterAccountResponse : ResponseBase
{
    public string Token;
    public User User;
}

/// <summary>
/// Logs in with a number and a password in place of a provider's token, but answers with the same
/// `Token` and `User` as the other logins.
/// </summary>
public class SnsLoginMigrationNumberApi()
    : Api<SnsLoginMigrationNumberRequest, SnsLoginMigrationNumberResponse>(
        ApiMethod.Post,
        "/api/sns/login-migration-number",
        authorize: false
    );

[Serializable]
public class SnsLoginMigrationNumberRequest
{
    /// <summary>
    /// A `long` holds numbers above 2,147,483,647, such as 9,999,999,999, which an `int` could not.
    /// Leading zeros do not survive: 0123 and 123 are the same code.
    /// </summary>
    public long Code;
    public string Password;
    public string DeviceToken;
}

[Serializable]
public class SnsLoginMigrationNumberResponse : ResponseBase
{
    public string Token;
    public User User;
}

/// <summary>
/// Carries the same Apple credentials as the login, but no `DeviceToken`, and leaves authorization
/// at its default.
/// </summary>
public class SnsRegisterAppleAccountApi()
    : Api<SnsRegisterAppleAccountRequest, SnsRegisterAppleAccountResponse>(
        ApiMethod.Post,
        "/api/sns/register-apple-account"
    );

[Serializable]
public class SnsRegisterAppleAccountRequest
{
    public string Code;
    public string IdToken;
}

/// <summary>
/// Adds no field of its own, so whatever the link changed can only come through the sets of
/// `ResponseBase`.
/// </summary>
[Serializable]
public class SnsRegisterAppleAccountResponse : ResponseBase;

public class SnsRegisterFacebookAccountApi()
    : Api<SnsRegisterFacebookAccountRequest, SnsRegisterFacebookAccountResponse>(
        ApiMethod.Post,
        "/api/sns/register-facebook-account"
    );

[Serializable]
public class SnsRegisterFacebookAccountRequest
{
    public string AccessToken;
}

[Serializable]
public class SnsRegisterFacebookAccountResponse : ResponseBase;

public class SnsRegisterLineAccountApi()
    : Api<SnsRegisterLineAccountRequest, SnsRegisterLineAccountResponse>(
        ApiMethod.Post,
        "/api/sns/register-line-account"
    );

[Serializable]
public class SnsRegisterLineAccountRequest
{
    public string AccessToken;
}

[Serializable]
public class SnsRegisterLineAccountResponse : ResponseBase;

public class SnsRegisterTwitterAccountApi()
    : Api<SnsRegisterTwitterAccountRequest, SnsRegisterTwitterAccountResponse>(
        ApiMethod.Post,
        "/api/sns/register-twitter-account"
    );

[Serializable]
public class SnsRegisterTwitterAccountRequest
{
    public string AccessToken;
    public string AccessTokenSecret;
}

[Serializable]
public class SnsRegisterTwitterAccountResponse : ResponseBase;

public class SnsUnregisterAppleAccountApi()
    : Api<SnsUnregisterAppleAccountRequest, SnsUnregisterAppleAccountResponse>(
        ApiMethod.Post,
        "/api/sns/unregister-apple-account"
    );

/// <summary>
/// Empty, as the path already names the provider; nothing in the record says which account is to
/// go.
/// </summary>
[Serializable]
public class SnsUnregisterAppleAccountRequest;

[Serializable]
public class SnsUnregisterAppleAccountResponse : ResponseBase;

public class SnsUnregisterFacebookAccountApi()
    : Api<SnsUnregisterFacebookAccountRequest, SnsUnregisterFacebookAccountResponse>(
        ApiMethod.Post,
        "/api/sns/unregister-facebook-account"
    );

[Serializable]
public class SnsUnregisterFacebookAccountRequest;

[Serializable]
public class SnsUnregisterFacebookAccountResponse : ResponseBase;

public class SnsUnregisterLineAccountApi()
    : Api<SnsUnregisterLineAccountRequest, SnsUnregisterLineAccountResponse>(
        ApiMethod.Post,
        "/api/sns/unregister-line-account"
    );

[Serializable]
public class SnsUnregisterLineAccountRequest;

[Serializable]
public class SnsUnregisterLineAccountResponse : ResponseBase;

public class SnsUnregisterTwitterAccountApi()
    : Api<SnsUnregisterTwitterAccountRequest, SnsUnregisterTwitterAccountResponse>(
        ApiMethod.Post,
        "/api/sns/unregister-twitter-account"
    );

[Serializable]
public class SnsUnregisterTwitterAccountRequest;

[Serializable]
public class SnsUnregisterTwitterAccountResponse : ResponseBase;

public class PushNotificationRegisterApi()
    : Api<PushNotificationRegisterRequest, PushNotificationRegisterResponse>(
        ApiMethod.Post,
        "/api/push-notification/register"
    );

[Serializable]
public class PushNotificationRegisterRequest
{
    /// <summary>
    /// The login requests have a field of the same name; this call sends it by itself, without a
    /// login.
    /// </summary>
    public string DeviceToken;
}

[Serializable]
public class PushNotificationRegisterResponse : ResponseBase;

/// <summary>
/// `IApiRuravazoRetryable` has a default body, so the class gets a limit of 3 without writing a
/// method. That default is reached through the interface type, not through a variable of the class
/// type.
/// </summary>
public class VrCreateCodeApi()
    : Api<VrCreateCodeRequest, VrCreateCodeResponse>(ApiMethod.Post, "/api/vr/create-code", authorize: false),
        IApiRuravazoRetryable;

[Serializable]
public class VrCreateCodeRequest;

[Serializable]
public class VrCreateCodeResponse : ResponseBase
{
    public VrAuthCode VrAuthCode;
}

public class VrRegisterApi()
    : Api<VrRegisterRequest, VrRegisterResponse>(ApiMethod.Post, "/api/vr/register"),
        IApiRuravazoRetryable;

[Serializable]
public class VrRegisterRequest
{
    /// <summary>
    /// The same type that `VrCreateCodeResponse` returns, so the code can be passed on as it came,
    /// with its `ClientToken`.
    /// </summary>
    public VrAuthCode VrAuthCode;
}

[Serializable]
public class VrRegisterResponse : ResponseBase
{
    public string VrToken;
}

/// <summary>
/// Needs a name only, no `VrAuthCode`, and passes `authorize: false`, unlike `VrRegisterApi`.
/// </summary>
public class VrRegisterTrialApi()
    : Api<VrRegisterTrialRequest, VrRegisterTrialResponse>(ApiMethod.Post, "/api/vr/register-trial", authorize: false),
        IApiRuravazoRetryable;

[Serializable]
public class VrRegisterTrialRequest
{
    public string Name;
}

[Serializable]
public class VrRegisterTrialResponse : ResponseBase
{
    /// <summary>
    /// Called `Token` here but `VrToken` in `VrRegisterResponse`; code that handles both must read
    /// different fields.
    /// </summary>
    public string Token;
}

public class VrAuthAuthApi()
    : Api<VrAuthAuthRequest, VrAuthAuthResponse>(ApiMethod.Post, "/api/vr-auth/auth"),
        IApiRuravazoRetryable;

[Serializable]
public class VrAuthAuthRequest
{
    /// <summary>
    /// Just the link code: the `ClientToken` and `Ttl` that stand beside it in `VrAuthCode` are not
    /// part of this request.
    /// </summary>
    public string LinkCode;
}

[Serializable]
public class VrAuthAuthResponse : ResponseBase;

/// <summary>
/// Used in an answer and in a request, so a changed field alters what is read from
/// `/api/vr/create-code` and what is sent to `/api/vr/register`.
/// </summary>
[Serializable]
public class VrAuthCode
{
    public string LinkCode;
    public string ClientToken;

    /// <summary>Seconds.</summary>
    public int Ttl;
}

/// <summary>
/// Shares `ClientToken` with `VrAuthCode`, but has a user and a registration time where that one
/// has a link code and a lifetime.
/// </summary>
[Serializable]
public class VrAuthInfo
{
    public string UserId;
    public string ClientToken;
    public DateTime RegisteredAt;
}
