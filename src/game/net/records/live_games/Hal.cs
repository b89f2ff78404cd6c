/*
 * Defines the calls of the Hal game inside a live, its round setting and the choices a player can
 * make. The complete call posts the round with the shared scored request and gets back points,
 * status and score boards. The other steps send just the live and the game setting.
 */
using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameHalPrepareApi()
    : LiveGameApi<AppLiveGameHalPrepareRequest, AppLiveGameHalPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/hal/prepare"
    );

[Serializable]
public class AppLiveGameHalPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameHalPrepareResponse : LiveGameShopResponse;

public class AppLiveGameHalStartApi()
    : LiveGameApi<AppLiveGameHalStartRequest, AppLiveGameHalStartResponse>(ApiMethod.Post, "/app-live-game/hal/start");

[Serializable]
public class AppLiveGameHalStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameHalStartResponse : ResponseBase;

public class AppLiveGameHalCompleteApi()
    : LiveGameApi<AppLiveGameHalCompleteRequest, AppLiveGameHalCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/hal/complete",
        RequestDelayType.LiveNormal
    );

/// <summary>
/// Adds no log or field of its own, so what the player did must fit in the inherited Result text.
/// </summary>
[Serializable]
public class AppLiveGameHalCompleteRequest : LiveGameScoredRequest;

[Serializable]
public class AppLiveGameHalCompleteResponse : LiveGameScoredResponse;

public class AppLiveGameHalEndApi()
    : LiveGameApi<AppLiveGameHalEndRequest, AppLiveGameHalEndResponse>(ApiMethod.Post, "/app-live-game/hal/end");

[Serializable]
public class AppLiveGameHalEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameHalEndResponse : ResponseBase;

public class AppLiveGameHalCleanUpApi()
    : LiveGameApi<AppLiveGameHalCleanUpRequest, AppLiveGameHalCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/hal/clean-up"
    );

[Serializable]
public class AppLiveGameHalCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameHalCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameHalRoundSetting
{
    public int RoundSettingId;
    public bool Tutorial;
    public float RemainTime;
}

/// <summary>
/// The numbers skip 3 and do not start at 0. Convert by member, not by list position: the third
/// entry, None, is 4, and an unset field holds 0, which matches no member.
/// </summary>
public enum LiveGameHalChoiceType
{
    High = 1,
    Low = 2,
    None = 4,
}
