using Quorix.Net;

namespace Brevant.Net;

public class PhoneAnswerCallableEnqueteApi()
    : Api<PhoneAnswerCallableEnqueteRequest, PhoneAnswerCallableEnqueteResponse>(
        ApiMethod.Post,
        "/api/phone/answer-callable-enquete"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class PhoneAnswerCallableEnqueteRequest
{
    public int LiveId;
    public bool Callable;
}

[Serializable]
public class PhoneAnswerCallableEnqueteResponse : ResponseBase;

public class PhoneGetLiveCallInfoApi()
    : Api<PhoneGetLiveCallInfoRequest, PhoneGetLiveCallInfoResponse>(ApiMethod.Get, "/api/phone/get-live-call-info"),
        IApiRuravazoRetryable;

[Serializable]
public class PhoneGetLiveCallInfoRequest
{
    public int LiveId;
}

[Serializable]
public class PhoneGetLiveCallInfoResponse : ResponseBase
{
    public LiveCallInfo LiveCallInfo;
}

public class VoiceChatJoinTokenApi()
    : Api<VoiceChatJoinTokenRequest, VoiceChatJoinTokenResponse>(ApiMethod.Get, "/api/voice-chat/join-token"),
        IApiRuravazoRetryable;

[Serializable]
public class VoiceChatJoinTokenRequest
{
    public int LiveId;
    public string ChannelId;
}

[Serializable]
public class VoiceChatJoinTokenResponse : ResponseBase
{
    public string LoginToken;
    public string JoinToken;
    public string EndPointUri;
    public string TokenIssuer;
    public string TokenDomain;
}

public class VoiceChatCallStatusApi()
    : Api<VoiceChatCallStatusRequest, VoiceChatCallStatusResponse>(ApiMethod.Post, "/api/voice-chat/call-status"),
        IApiRuravazoRetryable;

[Serializable]
public class VoiceChatCallStatusRequest
{
    public int LiveId;
    public VoiceChatCallState VoiceChatCallState;
}

[Serializable]
public class VoiceChatCallStatusResponse : ResponseBase;

[Serializable]
public class LiveCallInfo
{
    public string ParloChannelId;
}

public enum VoiceChatCallState
{
    Arrive = 1,
    Answer = 2,
    AnswerSilent = 3,
    Reject = 4,
    Error = 5,
    JoinError = 6,
}
