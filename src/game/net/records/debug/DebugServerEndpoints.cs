using Quorix.Net;

namespace Brevant.Net;

public class DebugClientVersionGetCurrentVersionApi()
    : Api<DebugClientVersionGetCurrentVersionRequest, DebugClientVersionGetCurrentVersionResponse>(
        ApiMethod.Get,
        "/debug-api/client-version/get-current-version",
        authorize: false
    );

[Serializable]
public class DebugClientVersionGetCurrentVersionRequest;

[Serializable]
public class DebugClientVersionGetCurrentVersionResponse : ResponseBase
{
    public string Version;
}

public class DebugClientVersionUpdateSupportedVersionApi()
    : Api<DebugClientVersionUpdateSupportedVersionRequest, DebugClientVersionUpdateSupportedVersionResponse>(
        ApiMethod.Post,
        "/debug-api/client-version/update-supported-version",
        authorize: false
    );

[Serializable]
public class DebugClientVersionUpdateSupportedVersionRequest
{
    public string Version;
}

[Serializable]
public class DebugClientVersionUpdateSupportedVersionResponse : ResponseBase;

public class DebugErrorRetry425Api()
    : Api<DebugErrorRetry425Request, DebugErrorRetry425Response>(ApiMethod.Get, "/debug-api/error/retry425");

[Serializable]
public class DebugErrorRetry425Request
{
    public int Max425Count;
}

[Serializable]
public class DebugErrorRetry425Response : ResponseBase
{
    public int AccessCount;
}

public class DebugErrorRetry429Api()
    : Api<DebugErrorRetry429Request, DebugErrorRetry429Response>(ApiMethod.Get, "/debug-api/error/retry429");

[Serializable]
public class DebugErrorRetry429Request
{
    public int Max429Count;
}

[Serializable]
public class DebugErrorRetry429Response : ResponseBase
{
    public int AccessCount;
}

public class DebugErrorThrowApi()
    : Api<DebugErrorThrowRequest, DebugErrorThrowResponse>(ApiMethod.Get, "/debug-api/error/throw");

[Serializable]
public class DebugErrorThrowRequest
{
    public ErrorType ErrorType;
    public int ErrorCode;
    public string Message;
}

[Serializable]
public class DebugErrorThrowResponse : ResponseBase;

public class DebugSnsLoginDebugAccountApi()
    : Api<DebugSnsLoginDebugAccountRequest, DebugSnsLoginDebugAccountResponse>(
        ApiMethod.Post,
        "/debug-api/sns/login-debug-account",
        authorize: false
    );

[Serializable]
public class DebugSnsLoginDebugAccountRequest
{
    public string Password;
    public string DeviceToken;
}

[Serializable]
public class DebugSnsLoginDebugAccountResponse : ResponseBase
{
    public string Token;
    public User User;
}

public class DebugSnsRegisterDebugAccountApi()
    : Api<DebugSnsRegisterDebugAccountRequest, DebugSnsRegisterDebugAccountResponse>(
        ApiMethod.Post,
        "/debug-api/sns/register-debug-account"
    );

[Serializable]
public class DebugSnsRegisterDebugAccountRequest
{
    public string Password;
}

[Serializable]
public class DebugSnsRegisterDebugAccountResponse : ResponseBase;

public class DebugSnsUnregisterDebugAccountApi()
    : Api<DebugSnsUnregisterDebugAccountRequest, DebugSnsUnregisterDebugAccountResponse>(
        ApiMethod.Post,
        "/debug-api/sns/unregister-debug-account"
    );

[Serializable]
public class DebugSnsUnregisterDebugAccountRequest;

[Serializable]
public class DebugSnsUnregisterDebugAccountResponse : ResponseBase;

public class DebugRuravazoVersionGetCurrentVersionApi()
    : Api<DebugRuravazoVersionGetCurrentVersionRequest, DebugRuravazoVersionGetCurrentVersionResponse>(
        ApiMethod.Get,
        "/debug-api/ruravazo-version/get-current-version",
        authorize: false
    );

[Serializable]
public class DebugRuravazoVersionGetCurrentVersionRequest;

[Serializable]
public class DebugRuravazoVersionGetCurrentVersionResponse : ResponseBase
{
    public string Version;
}

public class DebugRuravazoVersionUpdateSupportedVersionApi()
    : Api<DebugRuravazoVersionUpdateSupportedVersionRequest, DebugRuravazoVersionUpdateSupportedVersionResponse>(
        ApiMethod.Post,
        "/debug-api/ruravazo-version/update-supported-version",
        authorize: false
    );

[Serializable]
public class DebugRuravazoVersionUpdateSupportedVersionRequest
{
    public string LowerVersion;
    public string UpperVersion;
}

[Serializable]
public class DebugRuravazoVersionUpdateSupportedVersionResponse : ResponseBase;

public class DebugTimeShiftCurrentGroupApi()
    : Api<DebugTimeShiftCurrentGroupRequest, DebugTimeShiftCurrentGroupResponse>(
        ApiMethod.Get,
        "/debug-api/time-shift/current-group"
    );

[Serializable]
public class DebugTimeShiftCurrentGroupRequest;

[Serializable]
public class DebugTimeShiftCurrentGroupResponse : ResponseBase
{
    public TimeShiftGroup TimeShiftGroup;
}

public class DebugTimeShiftGroupListApi()
    : Api<DebugTimeShiftGroupListRequest, DebugTimeShiftGroupListResponse>(
        ApiMethod.Get,
        "/debug-api/time-shift/group-list"
    );

[Serializable]
public class DebugTimeShiftGroupListRequest;

[Serializable]
public class DebugTimeShiftGroupListResponse : ResponseBase
{
    public TimeShiftGroup[] TimeShiftGroups;
    public TimeShiftGroup CurrentTimeShiftGroup;
}

public class DebugTimeShiftResetGroupApi()
    : Api<DebugTimeShiftResetGroupRequest, DebugTimeShiftResetGroupResponse>(
        ApiMethod.Post,
        "/debug-api/time-shift/reset-group"
    );

[Serializable]
public class DebugTimeShiftResetGroupRequest;

[Serializable]
public class DebugTimeShiftResetGroupResponse : ResponseBase;

public class DebugTimeShiftSelectGroupApi()
    : Api<DebugTimeShiftSelectGroupRequest, DebugTimeShiftSelectGroupResponse>(
        ApiMethod.Post,
        "/debug-api/time-shift/select-group"
    );

[Serializable]
public class DebugTimeShiftSelectGroupRequest
{
    public int TimeShiftGroupId;
}

[Serializable]
public class DebugTimeShiftSelectGroupResponse : ResponseBase
{
    public TimeShiftGroup TimeShiftGroup;
}

public class DebugVrVersionGetCurrentVersionApi()
    : Api<DebugVrVersionGetCurrentVersionRequest, DebugVrVersionGetCurrentVersionResponse>(
        ApiMethod.Get,
        "/debug-api/vr-version/get-current-version",
        authorize: false
    );

[Serializable]
public class DebugVrVersionGetCurrentVersionRequest;

[Serializable]
public class DebugVrVersionGetCurrentVersionResponse : ResponseBase
{
    public string Version;
}

public class DebugVrVersionUpdateSupportedVersionApi()
    : Api<DebugVrVersionUpdateSupportedVersionRequest, DebugVrVersionUpdateSupportedVersionResponse>(
        ApiMethod.Post,
        "/debug-api/vr-version/update-supported-version",
        authorize: false
    );

[Serializable]
public class DebugVrVersionUpdateSupportedVersionRequest
{
    public string Version;
}

[Serializable]
public class DebugVrVersionUpdateSupportedVersionResponse : ResponseBase;

/// <summary>Testers for whom the server's clock is shifted.</summary>
[Serializable]
public class TimeShiftGroup
{
    public int TimeShiftGroupId;
    public string Name;

    /// <summary>How far the clock is ahead for them.</summary>
    public int OffsetSeconds;
    public string Content;
}
