/*
 * Defines the calls of the Burger game inside a live and the round data they carry. The prepare
 * answer brings the round settings together with the shop tabs, so the client has them before it
 * sends start. The complete call posts the played round as a LiveGameScoredRequest with a tap log,
 * and the answer returns points, status and score boards.
 */
using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameBurgerPrepareApi()
    : LiveGameApi<AppLiveGameBurgerPrepareRequest, AppLiveGameBurgerPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/burger/prepare"
    );

[Serializable]
public class AppLiveGameBurgerPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameBurgerPrepareResponse : ResponseBase
{
    public LiveGameBurgerRoundSetting[] RoundSettings;
    public int[] LiveShopCategoryList;
}

public class AppLiveGameBurgerStartApi()
    : LiveGameApi<AppLiveGameBurgerStartRequest, AppLiveGameBurgerStartResponse>(
        ApiMethod.Post,
        "/app-live-game/burger/start"
    );

[Serializable]
public class AppLiveGameBurgerStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameBurgerStartResponse : ResponseBase;

/// <summary>
/// Passes LiveNormal, while the other steps here keep the default LiveShort.
/// </summary>
public class AppLiveGameBurgerCompleteApi()
    : LiveGameApi<AppLiveGameBurgerCompleteRequest, AppLiveGameBurgerCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/burger/complete",
        RequestDelayType.LiveNormal
    );

[Serializable]
public class AppLiveGameBurgerCompleteRequest : LiveGameScoredRequest
{
    /// <summary>
    /// Goes along with the inherited Result and does not replace it; null until the caller sets it.
    /// </summary>
    public LiveGameBurgerCompleteLog Log;
}

[Serializable]
public class AppLiveGameBurgerCompleteResponse : LiveGameScoredResponse;

public class AppLiveGameBurgerEndApi()
    : LiveGameApi<AppLiveGameBurgerEndRequest, AppLiveGameBurgerEndResponse>(
        ApiMethod.Post,
        "/app-live-game/burger/end"
    );

[Serializable]
public class AppLiveGameBurgerEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameBurgerEndResponse : ResponseBase;

public class AppLiveGameBurgerCleanUpApi()
    : LiveGameApi<AppLiveGameBurgerCleanUpRequest, AppLiveGameBurgerCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/burger/clean-up"
    );

[Serializable]
public class AppLiveGameBurgerCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameBurgerCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameBurgerRoundSetting
{
    public int RoundSettingId;
    public bool Tutorial;
    public int StartCount;
    public float RemainTime;
    public int SubScoreNum;

    /// <summary>
    /// Math.Clamp throws if its minimum is above its maximum, so keep these two in order.
    /// </summary>
    public const int MinSubScore = 0;
    public const int MaxSubScore = 9;

    /// <summary>
    /// Worked out at each read, and SubScoreNum stays as it came. Both bounds are allowed: 12 gives
    /// 9, -3 gives 0 and 7 stays 7.
    /// </summary>
    public int ClampedSubScore => Math.Clamp(SubScoreNum, MinSubScore, MaxSubScore);
}

[Serializable]
public class LiveGameBurgerCompleteLog
{
    public int TapCount;
}
