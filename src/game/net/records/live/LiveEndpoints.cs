using Quorix.Net;

namespace Brevant.Net;

public class LiveListApi()
    : Api<LiveListRequest, LiveListResponse>(ApiMethod.Get, "/api/live/list", checkAssetBundleManifest: true),
        IApiRuravazoRetryable;

[Serializable]
public class LiveListRequest;

[Serializable]
public class LiveListResponse : ResponseBase
{
    public LiveForUser[] LiveList;
    public int? ListTopBannerLiveId;
}

public class LivePreJoinApi()
    : Api<LivePreJoinRequest, LivePreJoinResponse>(
        ApiMethod.Post,
        "/api/live/pre-join",
        checkAssetBundleManifest: true
    ),
        IApiRuravazoRetryable,
        IApiDelayable,
        IApiRateLimitable
{
    public RequestDelayType GetRequestDelayType() => RequestDelayType.LiveNormal;
}

[Serializable]
public class LivePreJoinRequest
{
    public int LiveId;
}

[Serializable]
public class LivePreJoinResponse : ResponseBase
{
    public LiveForUser Live;
    public LiveInitialize LiveInitialize;
    public LiveJoinErrorType LiveJoinErrorType;
}

public class LiveJoinApi()
    : Api<LiveJoinRequest, LiveJoinResponse>(ApiMethod.Post, "/api/live/join"),
        IApiRuravazoRetryable,
        IApiDelayable,
        IApiRateLimitable
{
    public RequestDelayType GetRequestDelayType() => RequestDelayType.LiveNormal;
}

[Serializable]
public class LiveJoinRequest
{
    public int LiveId;
    public LiveType PrevLiveType;

    /// <summary>The viewer comes back over the CDN since the sync service failed.</summary>
    public bool Fallback;
    public LiveSettingLog Log;
}

[Serializable]
public class LiveJoinResponse : ResponseBase, IMaxRetryAfterResponse
{
    public DorneAuthInfo AuthInfo;
    public LiveForUser Live;
    public LiveDataSet LiveDataSet;
    public int MaxRetryAfter;
    public int RequestDelayMilliSeconds;
    public RequestDelaySetting[] RequestDelaySettings;
    public int NumOfSeveralMinutesWatchedLive;
    public int LiveViewingSeconds;

    public int GetMaxRetryAfter() => MaxRetryAfter;
}

public class LiveAuthRoomApi()
    : Api<LiveAuthRoomRequest, LiveAuthRoomResponse>(ApiMethod.Post, "/api/live/auth-room"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveAuthRoomRequest
{
    public int LiveId;
}

[Serializable]
public class LiveAuthRoomResponse : ResponseBase
{
    public VantuAuthInfo AuthInfo;
    public VantuAuthInfo[] AuthInfos;
}

public class LiveBroadcastStatusApi()
    : Api<LiveBroadcastStatusRequest, LiveBroadcastStatusResponse>(ApiMethod.Get, "/api/live/broadcast-status"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveBroadcastStatusRequest
{
    public int LiveId;
}

[Serializable]
public class LiveBroadcastStatusResponse : ResponseBase
{
    public LiveForUser Live;
    public int NextHeartbeatIntervalSeconds;
    public NotificationNotice NotificationNotice;
}

public class LiveEndViewingApi()
    : Api<LiveEndViewingRequest, LiveEndViewingResponse>(ApiMethod.Post, "/api/live/end-viewing"),
        IApiRuravazoRetryable,
        IApiDelayable,
        IApiRateLimitable
{
    public RequestDelayType GetRequestDelayType() => RequestDelayType.LiveNormal;
}

[Serializable]
public class LiveEndViewingRequest
{
    public int LiveId;
    public int Time;
    public int ViewingStartAt;
    public int ViewingEndAt;
}

[Serializable]
public class LiveEndViewingResponse : ResponseBase
{
    public string[] Rewards;
    public CommonItem[] RewardItems;

    /// <summary>Applied by the caller, not by the request layer.</summary>
    public UserDataSet Data;
    public Trailer[] Trailers;
}

public class LiveFailInfoApi()
    : Api<LiveFailInfoRequest, LiveFailInfoResponse>(ApiMethod.Post, "/api/live/fail-info"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveFailInfoRequest
{
    public int LiveId;
    public LiveType LiveType;
    public int? ErrorCode;
    public bool? Started;
    public int? Playtime;
    public bool? Fallbacked;
    public PlayQuality PlayQuality;
}

[Serializable]
public class LiveFailInfoResponse : ResponseBase
{
    public LiveForUser Live;
    public NotificationNotice NotificationNotice;
}

public class LiveBuyLiveApi()
    : Api<LiveBuyLiveRequest, LiveBuyLiveResponse>(ApiMethod.Post, "/api/live/buy-live"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveBuyLiveRequest
{
    public int LiveId;
    public int BeforeAmount;

    /// <summary>New for each purchase: the server knows a repeated one by it.</summary>
    public string Token;
}

[Serializable]
public class LiveBuyLiveResponse : ResponseBase
{
    public LiveForUser Live;
}

public class LiveArModeApi()
    : Api<LiveArModeRequest, LiveArModeResponse>(ApiMethod.Post, "/api/live/ar-mode"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveArModeRequest
{
    public bool IsAr;
}

[Serializable]
public class LiveArModeResponse : ResponseBase;

public class LiveTogglePushNotificationApi()
    : Api<LiveTogglePushNotificationRequest, LiveTogglePushNotificationResponse>(
        ApiMethod.Post,
        "/api/live/toggle-push-notification"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class LiveTogglePushNotificationRequest
{
    public int LiveId;
    public bool Enable;
}

[Serializable]
public class LiveTogglePushNotificationResponse : ResponseBase;

public enum LiveJoinErrorType
{
    None = 0,
    NotSatisfyPrivateLivecondition = 1,
    EmergencyStop = 2,
}

[Serializable]
public class LiveSettingLog
{
    public bool IsAutoTv;
}
