/*
 * Defines the server calls of the Amida game, with a request and a response type for each:
 * prepare, start, complete, end and clean-up. Prepare and complete pass
 * `RequestDelayType.LiveNormal`; the others leave the delay to the default of `LiveGameApi`. Most
 * records are empty and get their content from shared bases. The round and score settings at the
 * end are plain data, separate from the calls.
 */
using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameAmidaPrepareApi()
    : LiveGameApi<AppLiveGameAmidaPrepareRequest, AppLiveGameAmidaPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/amida/prepare",
        RequestDelayType.LiveNormal
    );

[Serializable]
public class AppLiveGameAmidaPrepareRequest : LiveGameRequestBase;

/// <summary>
/// Derives from the shop response, where the Bingo counterpart has only `ResponseBase`.
/// </summary>
[Serializable]
public class AppLiveGameAmidaPrepareResponse : LiveGameShopResponse;

public class AppLiveGameAmidaStartApi()
    : LiveGameApi<AppLiveGameAmidaStartRequest, AppLiveGameAmidaStartResponse>(
        ApiMethod.Post,
        "/app-live-game/amida/start"
    );

[Serializable]
public class AppLiveGameAmidaStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameAmidaStartResponse : ResponseBase;

public class AppLiveGameAmidaCompleteApi()
    : LiveGameApi<AppLiveGameAmidaCompleteRequest, AppLiveGameAmidaCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/amida/complete",
        RequestDelayType.LiveNormal
    );

/// <summary>
/// Complete is the only step here with scored bases, for both request and response.
/// </summary>
[Serializable]
public class AppLiveGameAmidaCompleteRequest : LiveGameScoredRequest;

[Serializable]
public class AppLiveGameAmidaCompleteResponse : LiveGameScoredResponse;

public class AppLiveGameAmidaEndApi()
    : LiveGameApi<AppLiveGameAmidaEndRequest, AppLiveGameAmidaEndResponse>(ApiMethod.Post, "/app-live-game/amida/end");

[Serializable]
public class AppLiveGameAmidaEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameAmidaEndResponse : ResponseBase;

public class AppLiveGameAmidaCleanUpApi()
    : LiveGameApi<AppLiveGameAmidaCleanUpRequest, AppLiveGameAmidaCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/amida/clean-up"
    );

[Serializable]
public class AppLiveGameAmidaCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameAmidaCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameAmidaRoundSetting
{
    public int RoundSettingId;
    public bool Tutorial;
    public float RemainTime;
    public int BeanAmount;
    /// <summary>
    /// The scores belong to their round, so a round has to be read before its `GroupId`, `Number`
    /// and `Point` entries.
    /// </summary>
    public LiveGameAmidaScoreSetting[] ScoreSettings;
}

[Serializable]
public class LiveGameAmidaScoreSetting
{
    public int LiveGameAmidaScoreSettingId;
    public int GroupId;
    public int Number;
    public int Point;
}
