using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameStageMovePrepareApi()
    : LiveGameApi<AppLiveGameStageMovePrepareRequest, AppLiveGameStageMovePrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/stage-move/prepare"
    );

[Serializable]
public class AppLiveGameStageMovePrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameStageMovePrepareResponse : ResponseBase;

public class AppLiveGameStageMoveStartApi()
    : LiveGameApi<AppLiveGameStageMoveStartRequest, AppLiveGameStageMoveStartResponse>(
        ApiMethod.Post,
        "/app-live-game/stage-move/start"
    );

[Serializable]
public class AppLiveGameStageMoveStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameStageMoveStartResponse : ResponseBase;

public class AppLiveGameStageMoveCompleteApi()
    : LiveGameApi<AppLiveGameStageMoveCompleteRequest, AppLiveGameStageMoveCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/stage-move/complete"
    );

[Serializable]
public class AppLiveGameStageMoveCompleteRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameStageMoveCompleteResponse : ResponseBase;

public class AppLiveGameStageMoveEndApi()
    : LiveGameApi<AppLiveGameStageMoveEndRequest, AppLiveGameStageMoveEndResponse>(
        ApiMethod.Post,
        "/app-live-game/stage-move/end"
    );

[Serializable]
public class AppLiveGameStageMoveEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameStageMoveEndResponse : ResponseBase;

public class AppLiveGameStageMoveCleanUpApi()
    : LiveGameApi<AppLiveGameStageMoveCleanUpRequest, AppLiveGameStageMoveCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/stage-move/clean-up"
    );

[Serializable]
public class AppLiveGameStageMoveCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameStageMoveCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameStageMoveRoundSetting
{
    public int RoundSettingId;
    public LiveStage LiveStage;
}
