using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameTransitionPrepareApi()
    : LiveGameApi<AppLiveGameTransitionPrepareRequest, AppLiveGameTransitionPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/transition/prepare"
    );

[Serializable]
public class AppLiveGameTransitionPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameTransitionPrepareResponse : LiveGameShopResponse;

public class AppLiveGameTransitionStartApi()
    : LiveGameApi<AppLiveGameTransitionStartRequest, AppLiveGameTransitionStartResponse>(
        ApiMethod.Post,
        "/app-live-game/transition/start"
    );

[Serializable]
public class AppLiveGameTransitionStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameTransitionStartResponse : ResponseBase;

public class AppLiveGameTransitionCompleteApi()
    : LiveGameApi<AppLiveGameTransitionCompleteRequest, AppLiveGameTransitionCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/transition/complete"
    );

[Serializable]
public class AppLiveGameTransitionCompleteRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameTransitionCompleteResponse : ResponseBase;

public class AppLiveGameTransitionEndApi()
    : LiveGameApi<AppLiveGameTransitionEndRequest, AppLiveGameTransitionEndResponse>(
        ApiMethod.Post,
        "/app-live-game/transition/end"
    );

[Serializable]
public class AppLiveGameTransitionEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameTransitionEndResponse : ResponseBase;

public class AppLiveGameTransitionCleanUpApi()
    : LiveGameApi<AppLiveGameTransitionCleanUpRequest, AppLiveGameTransitionCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/transition/clean-up"
    );

[Serializable]
public class AppLiveGameTransitionCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameTransitionCleanUpResponse : ResponseBase;
