/*
 * Defines the calls of the Fruits game inside a live, from prepare to clean-up, and two small
 * setting records. LiveGameApi supplies the shared behaviour: retry, rate limit and the default
 * LiveShort delay. The client sends no score; the complete call returns Point and TotalPoint. The
 * prepare answer brings the shop tabs but declares no field for the round or object settings.
 */
using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameFruitsPrepareApi()
    : LiveGameApi<AppLiveGameFruitsPrepareRequest, AppLiveGameFruitsPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/fruits/prepare"
    );

[Serializable]
public class AppLiveGameFruitsPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameFruitsPrepareResponse : LiveGameShopResponse;

public class AppLiveGameFruitsStartApi()
    : LiveGameApi<AppLiveGameFruitsStartRequest, AppLiveGameFruitsStartResponse>(
        ApiMethod.Post,
        "/app-live-game/fruits/start"
    );

[Serializable]
public class AppLiveGameFruitsStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameFruitsStartResponse : ResponseBase;

/// <summary>
/// A Get whose request names just the live and the game setting, so the points in the answer do not
/// rest on a score sent with it.
/// </summary>
public class AppLiveGameFruitsCompleteApi()
    : LiveGameApi<AppLiveGameFruitsCompleteRequest, AppLiveGameFruitsCompleteResponse>(
        ApiMethod.Get,
        "/app-live-game/fruits/complete"
    );

[Serializable]
public class AppLiveGameFruitsCompleteRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameFruitsCompleteResponse : LiveGamePointResponse;

public class AppLiveGameFruitsEndApi()
    : LiveGameApi<AppLiveGameFruitsEndRequest, AppLiveGameFruitsEndResponse>(
        ApiMethod.Post,
        "/app-live-game/fruits/end"
    );

[Serializable]
public class AppLiveGameFruitsEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameFruitsEndResponse : ResponseBase;

public class AppLiveGameFruitsCleanUpApi()
    : LiveGameApi<AppLiveGameFruitsCleanUpRequest, AppLiveGameFruitsCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/fruits/clean-up"
    );

[Serializable]
public class AppLiveGameFruitsCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameFruitsCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameFruitsRoundSetting
{
    public int LiveGameFruitsRoundSettingId;
}

/// <summary>
/// Has no id field, so code that needs to tell two entries apart must go by AssetPath or by
/// position.
/// </summary>
[Serializable]
public class LiveGameFruitsObjectSetting
{
    public string AssetPath;
    public float ObjectWeight;
}
