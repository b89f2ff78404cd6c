using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameVoiceChatEndPrepareApi()
    : LiveGameApi<AppLiveGameVoiceChatEndPrepareRequest, AppLiveGameVoiceChatEndPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/voice-chat-end/prepare"
    );

[Serializable]
public class AppLiveGameVoiceChatEndPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameVoiceChatEndPrepareResponse : ResponseBase;

public class AppLiveGameVoiceChatEndStartApi()
    : LiveGameApi<AppLiveGameVoiceChatEndStartRequest, AppLiveGameVoiceChatEndStartResponse>(
        ApiMethod.Post,
        "/app-live-game/voice-chat-end/start"
    );

[Serializable]
public class AppLiveGameVoiceChatEndStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameVoiceChatEndStartResponse : ResponseBase;

public class AppLiveGameVoiceChatEndCompleteApi()
    : LiveGameApi<AppLiveGameVoiceChatEndCompleteRequest, AppLiveGameVoiceChatEndCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/voice-chat-end/complete"
    );

[Serializable]
public class AppLiveGameVoiceChatEndCompleteRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameVoiceChatEndCompleteResponse : ResponseBase;

public class AppLiveGameVoiceChatEndEndApi()
    : LiveGameApi<AppLiveGameVoiceChatEndEndRequest, AppLiveGameVoiceChatEndEndResponse>(
        ApiMethod.Post,
        "/app-live-game/voice-chat-end/end"
    );

[Serializable]
public class AppLiveGameVoiceChatEndEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameVoiceChatEndEndResponse : ResponseBase;

public class AppLiveGameVoiceChatEndCleanUpApi()
    : LiveGameApi<AppLiveGameVoiceChatEndCleanUpRequest, AppLiveGameVoiceChatEndCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/voice-chat-end/clean-up"
    );

[Serializable]
public class AppLiveGameVoiceChatEndCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameVoiceChatEndCleanUpResponse : ResponseBase;
