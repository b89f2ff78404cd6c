using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameQuizPrepareApi()
    : LiveGameApi<AppLiveGameQuizPrepareRequest, AppLiveGameQuizPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/quiz/prepare"
    );

[Serializable]
public class AppLiveGameQuizPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameQuizPrepareResponse : LiveGameShopResponse;

public class AppLiveGameQuizStartApi()
    : LiveGameApi<AppLiveGameQuizStartRequest, AppLiveGameQuizStartResponse>(
        ApiMethod.Post,
        "/app-live-game/quiz/start"
    );

[Serializable]
public class AppLiveGameQuizStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameQuizStartResponse : ResponseBase;

public class AppLiveGameQuizCompleteApi()
    : LiveGameApi<AppLiveGameQuizCompleteRequest, AppLiveGameQuizCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/quiz/complete",
        RequestDelayType.LiveNormal
    );

[Serializable]
public class AppLiveGameQuizCompleteRequest : LiveGameScoredRequest;

[Serializable]
public class AppLiveGameQuizCompleteResponse : LiveGameScoredResponse;

public class AppLiveGameQuizEndApi()
    : LiveGameApi<AppLiveGameQuizEndRequest, AppLiveGameQuizEndResponse>(ApiMethod.Post, "/app-live-game/quiz/end");

[Serializable]
public class AppLiveGameQuizEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameQuizEndResponse : ResponseBase;

public class AppLiveGameQuizCleanUpApi()
    : LiveGameApi<AppLiveGameQuizCleanUpRequest, AppLiveGameQuizCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/quiz/clean-up"
    );

[Serializable]
public class AppLiveGameQuizCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameQuizCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameQuizRoundSetting
{
    public int RoundSettingId;
    public bool Tutorial;
    public string Text;
    public LiveGameQuizAnswerType Answer;
    public string Description;
}

public enum LiveGameQuizAnswerType
{
    Yes = 1,
    No = 2,
    None = 3,
}
