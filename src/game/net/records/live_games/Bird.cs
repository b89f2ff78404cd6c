/*
 * Defines the calls of the Bird game that runs inside a live, one for each step from preparing to
 * cleaning up, and the records that describe its stages. Each call hands its method and path to
 * LiveGameApi, which ties the request type to the response type and reports the LiveShort delay by
 * default. The requests add no fields, so they name just the live and the game setting. A round
 * setting holds a stage, which holds the placed objects; the answers declare no field for these
 * records.
 */
using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameBirdPrepareApi()
    : LiveGameApi<AppLiveGameBirdPrepareRequest, AppLiveGameBirdPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/bird/prepare"
    );

[Serializable]
public class AppLiveGameBirdPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameBirdPrepareResponse : LiveGameShopResponse;

public class AppLiveGameBirdStartApi()
    : LiveGameApi<AppLiveGameBirdStartRequest, AppLiveGameBirdStartResponse>(
        ApiMethod.Post,
        "/app-live-game/bird/start"
    );

[Serializable]
public class AppLiveGameBirdStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameBirdStartResponse : ResponseBase;

/// <summary>
/// A Get that sends no score: the points come back through LiveGamePointResponse.
/// </summary>
public class AppLiveGameBirdCompleteApi()
    : LiveGameApi<AppLiveGameBirdCompleteRequest, AppLiveGameBirdCompleteResponse>(
        ApiMethod.Get,
        "/app-live-game/bird/complete"
    );

[Serializable]
public class AppLiveGameBirdCompleteRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameBirdCompleteResponse : LiveGamePointResponse;

public class AppLiveGameBirdEndApi()
    : LiveGameApi<AppLiveGameBirdEndRequest, AppLiveGameBirdEndResponse>(ApiMethod.Post, "/app-live-game/bird/end");

[Serializable]
public class AppLiveGameBirdEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameBirdEndResponse : ResponseBase;

public class AppLiveGameBirdCleanUpApi()
    : LiveGameApi<AppLiveGameBirdCleanUpRequest, AppLiveGameBirdCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/bird/clean-up"
    );

[Serializable]
public class AppLiveGameBirdCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameBirdCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameBirdRoundSetting
{
    public int LiveGameBirdRoundSettingId;
    public LiveGameBirdStageSetting StageSetting;
}

[Serializable]
public class LiveGameBirdStageSetting
{
    public int LiveGameBirdStageSettingId;
    public LiveGameBirdStageSettingObjectMap[] ObjectMap;
}

[Serializable]
public class LiveGameBirdStageSettingObjectMap
{
    public int Type;
    /// <summary>
    /// Position, Scale and Rotate share one class of three floats, so each is a reference that can
    /// be null.
    /// </summary>
    public LiveGameBirdStageSettingXyz Position;
    public LiveGameBirdStageSettingXyz Scale;
    public LiveGameBirdStageSettingXyz Rotate;
}

[Serializable]
public class LiveGameBirdStageSettingXyz
{
    public float PX;
    public float PY;
    public float PZ;
}

[Serializable]
public class LiveGameBirdObjectSetting
{
    public int ObjectSettingId;
    public string AssetPath;
    /// <summary>
    /// A float, while Point in the answers is an int, so converting needs a choice of rounding.
    /// </summary>
    public float ObjectPoint;
}
