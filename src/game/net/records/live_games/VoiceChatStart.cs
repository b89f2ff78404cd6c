using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameVoiceChatStartPrepareApi()
    : LiveGameApi<AppLiveGameVoiceChatStartPrepareRequest, AppLiveGameVoiceChatStartPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/voice-chat-start/prepare"
    );

[Serializable]
public class AppLiveGameVoiceChatStartPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameVoiceChatStartPrepareResponse : ResponseBase;

public class AppLiveGameVoiceChatStartStartApi()
    : LiveGameApi<AppLiveGameVoiceChatStartStartRequest, AppLiveGameVoiceChatStartStartResponse>(
        ApiMethod.Post,
        "/app-live-game/voice-chat-start/start"
    );

[Serializable]
public class AppLiveGameVoiceChatStartStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameVoiceChatStartStartResponse : ResponseBase;

public class AppLiveGameVoiceChatStartCompleteApi()
    : LiveGameApi<AppLiveGameVoiceChatStartCompleteRequest, AppLiveGameVoiceChatStartCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/voice-chat-start/complete"
    );

[Serializable]
public class AppLiveGameVoiceChatStartCompleteRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameVoiceChatStartCompleteResponse : ResponseBase;

public class AppLiveGameVoiceChatStartEndApi()
    : LiveGameApi<AppLiveGameVoiceChatStartEndRequest, AppLiveGameVoiceChatStartEndResponse>(
        ApiMethod.Post,
        "/app-live-game/voice-chat-start/end"
    );

[Serializable]
public class AppLiveGameVoiceChatStartEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameVoiceChatStartEndResponse : ResponseBase;

public class AppLiveGameVoiceChatStartCleanUpApi()
    : LiveGameApi<AppLiveGameVoiceChatStartCleanUpRequest, AppLiveGameVoiceChatStartCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/voice-chat-start/clean-up"
    );

[Serializable]
public class AppLiveGameVoiceChatStartCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameVoiceChatStartCleanUpResponse : ResponseBase;
