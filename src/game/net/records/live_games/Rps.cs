using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameRpsPrepareApi()
    : LiveGameApi<AppLiveGameRpsPrepareRequest, AppLiveGameRpsPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/rps/prepare"
    );

[Serializable]
public class AppLiveGameRpsPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameRpsPrepareResponse : LiveGameShopResponse;

public class AppLiveGameRpsStartApi()
    : LiveGameApi<AppLiveGameRpsStartRequest, AppLiveGameRpsStartResponse>(ApiMethod.Post, "/app-live-game/rps/start");

[Serializable]
public class AppLiveGameRpsStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameRpsStartResponse : ResponseBase;

public class AppLiveGameRpsCompleteApi()
    : LiveGameApi<AppLiveGameRpsCompleteRequest, AppLiveGameRpsCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/rps/complete",
        RequestDelayType.LiveNormal
    );

[Serializable]
public class AppLiveGameRpsCompleteRequest : LiveGameScoredRequest;

[Serializable]
public class AppLiveGameRpsCompleteResponse : LiveGameScoredResponse;

public class AppLiveGameRpsEndApi()
    : LiveGameApi<AppLiveGameRpsEndRequest, AppLiveGameRpsEndResponse>(ApiMethod.Post, "/app-live-game/rps/end");

[Serializable]
public class AppLiveGameRpsEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameRpsEndResponse : ResponseBase;

public class AppLiveGameRpsCleanUpApi()
    : LiveGameApi<AppLiveGameRpsCleanUpRequest, AppLiveGameRpsCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/rps/clean-up"
    );

[Serializable]
public class AppLiveGameRpsCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameRpsCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameRpsRoundSetting
{
    public int RoundSettingId;
    public bool Tutorial;
}

public enum LiveGameRpsHandType
{
    Rock = 1,
    Paper = 2,
    Scissors = 3,
    None = 4,
}
