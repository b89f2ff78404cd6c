using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameRocketPrepareApi()
    : LiveGameApi<AppLiveGameRocketPrepareRequest, AppLiveGameRocketPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/rocket/prepare"
    );

[Serializable]
public class AppLiveGameRocketPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameRocketPrepareResponse : ResponseBase
{
    public LiveGameRocketRoundSetting[] RoundSettings;
    public int[] LiveShopCategoryList;
}

public class AppLiveGameRocketStartApi()
    : LiveGameApi<AppLiveGameRocketStartRequest, AppLiveGameRocketStartResponse>(
        ApiMethod.Post,
        "/app-live-game/rocket/start"
    );

[Serializable]
public class AppLiveGameRocketStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameRocketStartResponse : ResponseBase;

public class AppLiveGameRocketCompleteApi()
    : LiveGameApi<AppLiveGameRocketCompleteRequest, AppLiveGameRocketCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/rocket/complete",
        RequestDelayType.LiveNormal
    );

[Serializable]
public class AppLiveGameRocketCompleteRequest : LiveGameScoredRequest;

[Serializable]
public class AppLiveGameRocketCompleteResponse : LiveGameScoredResponse;

public class AppLiveGameRocketEndApi()
    : LiveGameApi<AppLiveGameRocketEndRequest, AppLiveGameRocketEndResponse>(
        ApiMethod.Post,
        "/app-live-game/rocket/end"
    );

[Serializable]
public class AppLiveGameRocketEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameRocketEndResponse : ResponseBase;

public class AppLiveGameRocketCleanUpApi()
    : LiveGameApi<AppLiveGameRocketCleanUpRequest, AppLiveGameRocketCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/rocket/clean-up"
    );

[Serializable]
public class AppLiveGameRocketCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameRocketCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameRocketRoundSetting
{
    public int RoundSettingId;
    public bool Tutorial;
    public LiveGameRocketDetailSetting[] DetailSettings;
    public float RemainTime;
    public float AccelerationDuration;
    public float DecelerationDuration;
    public float MaxSpeed;
    public float ScrollMaxSpeed;
    public float BackScrollDistance;
    public float ScrollaccelerationDuration;
}

/// <summary>A level.</summary>
[Serializable]
public class LiveGameRocketDetailSetting
{
    public int Level;
    public int NextLevelCount;
    public int ObstacIeInterval;
    public int ObstaclePosX;
    public int ObstacleWidth;
}
