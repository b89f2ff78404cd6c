using Quorix.Net;

namespace Brevant.Net;

/// <summary>A step of a game that runs inside a live.</summary>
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
