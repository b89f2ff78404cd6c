using Brevant.Net;
using Quorix;

namespace Brevant.Live;

public static class CallUtility
{
    /// <summary>Tells the server how a call goes; nothing when there is no state. It completes whether the server hears it or not.</summary>
    public static IFuture<bool> SendVoiceChatCallStatusApi(int liveId, VoiceChatCallState? state)
    {
        var sent = new Future<bool>();
        if (state is not { } known)
        {
            sent.Success(true);
            return sent;
        }
        var api = new VoiceChatCallStatusApi { Param = { LiveId = liveId, VoiceChatCallState = known } };
        api.WhenOver(() => sent.Success(true));
        api.IgnoreError = true;
        NetworkManager.I.Request(api, false);
        return sent;
    }
}
