using Quorix.Net;

namespace Brevant.Net;

/// A step of a game that runs inside a live.
public abstract class LiveGameApi<TReq, TRes>(
    ApiMethod method,
    string path,
    RequestDelayType delay = RequestDelayType.LiveShort
) : Api<TReq, TRes>(method, path), IApiRuravazoRetryable, IApiDelayable, IApiRateLimitable
    where TReq : LiveGameRequestBase, new()
    where TRes : ResponseBase
{
    public RequestDelayType GetRequestDelayType() => delay;
}
