using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGamePrivateLivePrepareApi()
    : LiveGameApi<AppLiveGamePrivateLivePrepareRequest, AppLiveGamePrivateLivePrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/private-live/prepare",
        RequestDelayType.LiveNormal
    );

[Serializable]
public class AppLiveGamePrivateLivePrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGamePrivateLivePrepareResponse : ResponseBase
{
    /// <summary>When false, the client leaves.</summary>
    public bool CanViewing;
    public int[] LiveShopCategoryList;

    /// <summary>Where the private live goes on.</summary>
    public CdnResource CdnResource;
}

public class AppLiveGamePrivateLiveStartApi()
    : LiveGameApi<AppLiveGamePrivateLiveStartRequest, AppLiveGamePrivateLiveStartResponse>(
        ApiMethod.Post,
        "/app-live-game/private-live/start"
    );

[Serializable]
public class AppLiveGamePrivateLiveStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGamePrivateLiveStartResponse : ResponseBase;

public class AppLiveGamePrivateLiveCompleteApi()
    : LiveGameApi<AppLiveGamePrivateLiveCompleteRequest, AppLiveGamePrivateLiveCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/private-live/complete"
    );

[Serializable]
public class AppLiveGamePrivateLiveCompleteRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGamePrivateLiveCompleteResponse : ResponseBase;

public class AppLiveGamePrivateLiveEndApi()
    : LiveGameApi<AppLiveGamePrivateLiveEndRequest, AppLiveGamePrivateLiveEndResponse>(
        ApiMethod.Post,
        "/app-live-game/private-live/end"
    );

[Serializable]
public class AppLiveGamePrivateLiveEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGamePrivateLiveEndResponse : ResponseBase;

public class AppLiveGamePrivateLiveCleanUpApi()
    : LiveGameApi<AppLiveGamePrivateLiveCleanUpRequest, AppLiveGamePrivateLiveCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/private-live/clean-up"
    );

[Serializable]
public class AppLiveGamePrivateLiveCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGamePrivateLiveCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGamePrivateLiveRoundSetting
{
    public int RoundSettingId;
    public int StageId;
    public LiveStage LiveStage;
}
