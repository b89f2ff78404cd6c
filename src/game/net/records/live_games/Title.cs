using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameTitlePrepareApi()
    : LiveGameApi<AppLiveGameTitlePrepareRequest, AppLiveGameTitlePrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/title/prepare"
    );

[Serializable]
public class AppLiveGameTitlePrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameTitlePrepareResponse : LiveGameShopResponse;

public class AppLiveGameTitleStartApi()
    : LiveGameApi<AppLiveGameTitleStartRequest, AppLiveGameTitleStartResponse>(
        ApiMethod.Post,
        "/app-live-game/title/start"
    );

[Serializable]
public class AppLiveGameTitleStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameTitleStartResponse : ResponseBase;

public class AppLiveGameTitleCompleteApi()
    : LiveGameApi<AppLiveGameTitleCompleteRequest, AppLiveGameTitleCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/title/complete"
    );

[Serializable]
public class AppLiveGameTitleCompleteRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameTitleCompleteResponse : ResponseBase;

public class AppLiveGameTitleEndApi()
    : LiveGameApi<AppLiveGameTitleEndRequest, AppLiveGameTitleEndResponse>(ApiMethod.Post, "/app-live-game/title/end");

[Serializable]
public class AppLiveGameTitleEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameTitleEndResponse : ResponseBase;

public class AppLiveGameTitleCleanUpApi()
    : LiveGameApi<AppLiveGameTitleCleanUpRequest, AppLiveGameTitleCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/title/clean-up"
    );

[Serializable]
public class AppLiveGameTitleCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameTitleCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameTitleRoundSetting
{
    public int RoundSettingId;
    public int ThumbnailId;
    public LiveRuleSetting RuleSetting;
}
