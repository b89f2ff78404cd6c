using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameWatchPrepareApi()
    : LiveGameApi<AppLiveGameWatchPrepareRequest, AppLiveGameWatchPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/watch/prepare"
    );

[Serializable]
public class AppLiveGameWatchPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameWatchPrepareResponse : LiveGameShopResponse;

public class AppLiveGameWatchStartApi()
    : LiveGameApi<AppLiveGameWatchStartRequest, AppLiveGameWatchStartResponse>(
        ApiMethod.Post,
        "/app-live-game/watch/start"
    );

[Serializable]
public class AppLiveGameWatchStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameWatchStartResponse : ResponseBase;

public class AppLiveGameWatchCompleteApi()
    : LiveGameApi<AppLiveGameWatchCompleteRequest, AppLiveGameWatchCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/watch/complete",
        RequestDelayType.LiveNormal
    );

[Serializable]
public class AppLiveGameWatchCompleteRequest : LiveGameScoredRequest;

[Serializable]
public class AppLiveGameWatchCompleteResponse : LiveGameScoredResponse;

public class AppLiveGameWatchEndApi()
    : LiveGameApi<AppLiveGameWatchEndRequest, AppLiveGameWatchEndResponse>(ApiMethod.Post, "/app-live-game/watch/end");

[Serializable]
public class AppLiveGameWatchEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameWatchEndResponse : ResponseBase;

public class AppLiveGameWatchCleanUpApi()
    : LiveGameApi<AppLiveGameWatchCleanUpRequest, AppLiveGameWatchCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/watch/clean-up"
    );

[Serializable]
public class AppLiveGameWatchCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameWatchCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameWatchRoundSetting
{
    public int RoundSettingId;
    public bool Tutorial;
    public float TargetSec;
    public int TargetSecond;
    public float RemainTime;
}
