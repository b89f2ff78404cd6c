using Quorix;
using Quorix.Net;

namespace Brevant.Realtime;

/// <summary>Requests whose failure the caller alone hears of: no dialog, no second try.</summary>
static class OwnRequest
{
    public static IFuture<TRes> Send<TReq, TRes>(Api<TReq, TRes> api)
        where TReq : class, new()
        where TRes : class
    {
        var answer = new Future<TRes>();
        api.IgnoreError = true;
        api.OnSuccess += answer.Success;
        api.WhenOver(() => answer.Fail(new Exception($"{api.Path} can't be had")));
        NetworkManager.I.Request(api, false);
        return answer;
    }
}
