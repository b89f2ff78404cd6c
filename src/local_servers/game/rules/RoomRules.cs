using Brevant.Net;

namespace LocalServers.Game;

/// <summary>Lets users into the realtime room of a live. They only ever play along; the performer owns it.</summary>
static class RoomRules
{
    const string User = "user";

    public static void AddTo(Rules rules) =>
        rules.Add<LiveAuthRoomRequest, LiveAuthRoomResponse>(
            (call, request, answer) =>
            {
                answer.AuthInfos = call.Server.Relays.Invite(
                    LiveRules.Find(call, request.LiveId).Id,
                    call.UserId,
                    User
                );
                answer.AuthInfo = answer.AuthInfos[0];
            }
        );
}
