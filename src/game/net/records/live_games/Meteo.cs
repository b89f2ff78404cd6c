/*
 * Defines the calls of the Meteo game inside a live and its round data. Prepare brings the round
 * settings, each with a list of detail settings, along with the shop tabs. Complete posts the
 * scored round with a hit log and returns points, status and score boards. The end and clean-up
 * calls carry no game data.
 */
using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameMeteoPrepareApi()
    : LiveGameApi<AppLiveGameMeteoPrepareRequest, AppLiveGameMeteoPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/meteo/prepare"
    );

[Serializable]
public class AppLiveGameMeteoPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameMeteoPrepareResponse : ResponseBase
{
    public LiveGameMeteoRoundSetting[] RoundSettings;
    public int[] LiveShopCategoryList;
}

public class AppLiveGameMeteoStartApi()
    : LiveGameApi<AppLiveGameMeteoStartRequest, AppLiveGameMeteoStartResponse>(
        ApiMethod.Post,
        "/app-live-game/meteo/start"
    );

[Serializable]
public class AppLiveGameMeteoStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameMeteoStartResponse : ResponseBase;

/// <summary>
/// Asks for LiveNormal, where the other steps leave the LiveShort default in place.
/// </summary>
public class AppLiveGameMeteoCompleteApi()
    : LiveGameApi<AppLiveGameMeteoCompleteRequest, AppLiveGameMeteoCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/meteo/complete",
        RequestDelayType.LiveNormal
    );

[Serializable]
public class AppLiveGameMeteoCompleteRequest : LiveGameScoredRequest
{
    /// <summary>
    /// Extra detail next to Result; HitCount does not fill Result, so the caller sets both.
    /// </summary>
    public LiveGameMeteoCompleteLog Log;
}

[Serializable]
public class AppLiveGameMeteoCompleteResponse : LiveGameScoredResponse;

public class AppLiveGameMeteoEndApi()
    : LiveGameApi<AppLiveGameMeteoEndRequest, AppLiveGameMeteoEndResponse>(ApiMethod.Post, "/app-live-game/meteo/end");

[Serializable]
public class AppLiveGameMeteoEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameMeteoEndResponse : ResponseBase;

public class AppLiveGameMeteoCleanUpApi()
    : LiveGameApi<AppLiveGameMeteoCleanUpRequest, AppLiveGameMeteoCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/meteo/clean-up"
    );

[Serializable]
public class AppLiveGameMeteoCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameMeteoCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameMeteoRoundSetting
{
    public int RoundSettingId;
    public bool Tutorial;
    public LiveGameMeteoDetailSetting[] DetailSettings;
}

/// <summary>
/// Add items and Sub items are tuned apart: each kind has its own count and its own lowest and
/// highest speed, so changing one kind leaves the other alone. RemainTime belongs to the single
/// entry, so a round with entries of 10 and 15 holds two separate times, not one of 25.
/// </summary>
[Serializable]
public class LiveGameMeteoDetailSetting
{
    public int AddItemCount;
    public int SubItemCount;
    public float RemainTime;
    public float MinAddSpeed;
    public float MaxAddSpeed;
    public float MinSubSpeed;
    public float MaxSubSpeed;
}

[Serializable]
public class LiveGameMeteoCompleteLog
{
    public int HitCount;
}
