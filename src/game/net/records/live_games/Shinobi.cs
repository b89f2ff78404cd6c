using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameShinobiPrepareApi()
    : LiveGameApi<AppLiveGameShinobiPrepareRequest, AppLiveGameShinobiPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/shinobi/prepare"
    );

[Serializable]
public class AppLiveGameShinobiPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameShinobiPrepareResponse : LiveGameShopResponse;

public class AppLiveGameShinobiStartApi()
    : LiveGameApi<AppLiveGameShinobiStartRequest, AppLiveGameShinobiStartResponse>(
        ApiMethod.Post,
        "/app-live-game/shinobi/start"
    );

[Serializable]
public class AppLiveGameShinobiStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameShinobiStartResponse : ResponseBase;

public class AppLiveGameShinobiCompleteApi()
    : LiveGameApi<AppLiveGameShinobiCompleteRequest, AppLiveGameShinobiCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/shinobi/complete",
        RequestDelayType.LiveNormal
    );

[Serializable]
public class AppLiveGameShinobiCompleteRequest : LiveGameScoredRequest;

[Serializable]
public class AppLiveGameShinobiCompleteResponse : LiveGameScoredResponse;

public class AppLiveGameShinobiEndApi()
    : LiveGameApi<AppLiveGameShinobiEndRequest, AppLiveGameShinobiEndResponse>(
        ApiMethod.Post,
        "/app-live-game/shinobi/end"
    );

[Serializable]
public class AppLiveGameShinobiEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameShinobiEndResponse : ResponseBase;

public class AppLiveGameShinobiCleanUpApi()
    : LiveGameApi<AppLiveGameShinobiCleanUpRequest, AppLiveGameShinobiCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/shinobi/clean-up"
    );

[Serializable]
public class AppLiveGameShinobiCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameShinobiCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameShinobiRoundSetting
{
    public int RoundSettingId;
    public bool Tutorial;
    public float Second;
}
