using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGamePenguinPrepareApi()
    : LiveGameApi<AppLiveGamePenguinPrepareRequest, AppLiveGamePenguinPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/penguin/prepare"
    );

[Serializable]
public class AppLiveGamePenguinPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGamePenguinPrepareResponse : LiveGameShopResponse;

public class AppLiveGamePenguinStartApi()
    : LiveGameApi<AppLiveGamePenguinStartRequest, AppLiveGamePenguinStartResponse>(
        ApiMethod.Post,
        "/app-live-game/penguin/start"
    );

[Serializable]
public class AppLiveGamePenguinStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGamePenguinStartResponse : ResponseBase;

public class AppLiveGamePenguinCompleteApi()
    : LiveGameApi<AppLiveGamePenguinCompleteRequest, AppLiveGamePenguinCompleteResponse>(
        ApiMethod.Get,
        "/app-live-game/penguin/complete"
    );

[Serializable]
public class AppLiveGamePenguinCompleteRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGamePenguinCompleteResponse : LiveGamePointResponse;

public class AppLiveGamePenguinEndApi()
    : LiveGameApi<AppLiveGamePenguinEndRequest, AppLiveGamePenguinEndResponse>(
        ApiMethod.Post,
        "/app-live-game/penguin/end"
    );

[Serializable]
public class AppLiveGamePenguinEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGamePenguinEndResponse : ResponseBase;

public class AppLiveGamePenguinCleanUpApi()
    : LiveGameApi<AppLiveGamePenguinCleanUpRequest, AppLiveGamePenguinCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/penguin/clean-up"
    );

[Serializable]
public class AppLiveGamePenguinCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGamePenguinCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGamePenguinRoundSetting
{
    public int LiveGamePenguinRoundSettingId;
    public int SelectType;
    public float MaxSpeed;
}

[Serializable]
public class LiveGamePenguinObstacleSetting
{
    public int LiveGamePenguinObstacleSettingId;
    public int HitCount;
    public string AssetPath;
}
