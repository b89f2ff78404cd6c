using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameUFOPrepareApi()
    : LiveGameApi<AppLiveGameUFOPrepareRequest, AppLiveGameUFOPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/u-f-o/prepare"
    );

[Serializable]
public class AppLiveGameUFOPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameUFOPrepareResponse : LiveGameShopResponse;

public class AppLiveGameUFOStartApi()
    : LiveGameApi<AppLiveGameUFOStartRequest, AppLiveGameUFOStartResponse>(
        ApiMethod.Post,
        "/app-live-game/u-f-o/start"
    );

[Serializable]
public class AppLiveGameUFOStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameUFOStartResponse : ResponseBase;

public class AppLiveGameUFOCompleteApi()
    : LiveGameApi<AppLiveGameUFOCompleteRequest, AppLiveGameUFOCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/u-f-o/complete",
        RequestDelayType.LiveNormal
    );

[Serializable]
public class AppLiveGameUFOCompleteRequest : LiveGameScoredRequest;

[Serializable]
public class AppLiveGameUFOCompleteResponse : LiveGameScoredResponse;

public class AppLiveGameUFOEndApi()
    : LiveGameApi<AppLiveGameUFOEndRequest, AppLiveGameUFOEndResponse>(ApiMethod.Post, "/app-live-game/u-f-o/end");

[Serializable]
public class AppLiveGameUFOEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameUFOEndResponse : ResponseBase;

public class AppLiveGameUFOCleanUpApi()
    : LiveGameApi<AppLiveGameUFOCleanUpRequest, AppLiveGameUFOCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/u-f-o/clean-up"
    );

[Serializable]
public class AppLiveGameUFOCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameUFOCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameUFORoundSetting
{
    public int RoundSettingId;
    public bool Tutorial;
    public float BaseMoveSec;
    public float Acceleration;
    public int ShuffleCount;
    public LiveGameUFOIconType[] Targets;
}

public enum LiveGameUFOIconType
{
    Chicken = 1,
    Cow = 2,
    Pig = 3,
}
