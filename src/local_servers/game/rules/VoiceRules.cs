using Brevant.Net;
using LocalServers.Voice;

namespace LocalServers.Game;

/// Lets users into the voice service.
static class VoiceRules
{
    public static void AddTo(Rules rules)
    {
        rules.Add<VoiceChatCallStatusRequest, VoiceChatCallStatusResponse>(
            (call, request, _) =>
                call.Server.Lives.Answer(
                    LiveRules.Find(call, request.LiveId).Id,
                    call.UserId,
                    request.VoiceChatCallState
                )
        );
        rules.Add<PhoneGetLiveCallInfoRequest, PhoneGetLiveCallInfoResponse>(
            (call, request, answer) =>
                answer.LiveCallInfo = new LiveCallInfo
                {
                    ParloChannelId = call.Server.Lives.ChannelFor(LiveRules.Find(call, request.LiveId).Id, call.UserId)
                        ?? throw new Refusal(ErrorType.Notification, "電話は、もう切れていました。"),
                }
        );
        rules.Add<VoiceChatJoinTokenRequest, VoiceChatJoinTokenResponse>(
            (call, request, answer) => Admit(call.Server, request.ChannelId, answer)
        );
    }

    /// What lets somebody into a channel, once.
    public static VoiceChatJoinTokenResponse Admit(
        GameServer server,
        string channel,
        VoiceChatJoinTokenResponse? answer = null
    )
    {
        answer ??= new VoiceChatJoinTokenResponse();
        (answer.LoginToken, answer.JoinToken) = server.Voice.Admit(channel);
        answer.EndPointUri = server.Address + VoiceServer.Address;
        (answer.TokenIssuer, answer.TokenDomain) = (VoiceServer.Issuer, VoiceServer.Domain);
        return answer;
    }
}
