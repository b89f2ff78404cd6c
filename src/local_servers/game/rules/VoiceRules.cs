/*
 * Passes on how a viewer answers a call from a live, and lets the person who was called into its
 * voice channel. The client first asks for the call info, which names the channel, and then for a
 * join token with that channel's id. Both look the channel up anew through ChannelFor, so a call
 * that ended in between is refused. Admit fills in the tokens and the service's address.
 */
using Brevant.Net;
using LocalServers.Voice;

namespace LocalServers.Game;

/// <summary>Lets users into the voice service.</summary>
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
                    ParloChannelId = ChannelFor(call, request.LiveId) ?? throw IsOver(),
                }
        );
        // The id in the request must equal the channel that the server holds for this user. No
        // channel and a different one get the same refusal, and the token is made for the server's
        // own value.
        rules.Add<VoiceChatJoinTokenRequest, VoiceChatJoinTokenResponse>(
            (call, request, answer) =>
                Admit(
                    call.Server,
                    ChannelFor(call, request.LiveId) is { } own && own == request.ChannelId ? own : throw IsOver(),
                    answer
                )
        );
    }

    /// <summary>The channel for whoever was called; nobody else may hear and be heard there.</summary>
    static string? ChannelFor(Call call, int live) =>
        call.Server.Lives.ChannelFor(LiveRules.Find(call, live).Id, call.UserId);

    /// <summary>
    /// Builds the refusal without throwing it, so that callers can write it after throw inside an
    /// expression.
    /// </summary>
    static Refusal IsOver() => new(ErrorType.Notification, "電話は、もう切れていました。");

    /// <summary>What lets somebody into a channel, once.</summary>
    public static VoiceChatJoinTokenResponse Admit(
        GameServer server,
        string channel,
        VoiceChatJoinTokenResponse? answer = null
    )
    {
        // The handler passes its own answer to be filled; a caller that has none gets a new one.
        answer ??= new VoiceChatJoinTokenResponse();
        (answer.LoginToken, answer.JoinToken) = server.Voice.Admit(channel);
        answer.EndPointUri = server.Address + VoiceServer.Address;
        answer.TokenIssuer = VoiceServer.Issuer;
        answer.TokenDomain = VoiceServer.Domain;
        return answer;
    }
}
