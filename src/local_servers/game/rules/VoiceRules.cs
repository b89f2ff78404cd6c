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
        rules.Add<VoiceChatJoinTokenRequest, VoiceChatJoinTokenResponse>(
            (call, request, answer) =>
            {
                (answer.LoginToken, answer.JoinToken) = call.Server.Voice.Admit(request.ChannelId);
                answer.EndPointUri = call.Server.Address + VoiceServer.Address;
                (answer.TokenIssuer, answer.TokenDomain) = (VoiceServer.Issuer, VoiceServer.Domain);
            }
        );
    }
}
