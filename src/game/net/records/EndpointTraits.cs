namespace Brevant.Net
{
    /// How often a streamer's client may send the request again.
    public interface IApiRuravazoRetryable
    {
        int GetRuravazoMaxRetry() => 3;
    }

    /// The request waits before it is sent, as long as the server last asked for its type, so that the viewers of a live don't all call at once.
    public interface IApiDelayable
    {
        RequestDelayType GetRequestDelayType() => RequestDelayType.LiveShort;
    }

    public enum RequestDelayType
    {
        LiveShort = 1,
        LiveNormal = 2,
    }

    /// The server's answer to how long requests of a type wait.
    [Serializable]
    public class RequestDelaySetting
    {
        public RequestDelayType Type;
        public int RequestDelayMilliSeconds;
    }

    /// The request tells the server that it may be refused when too many come.
    public interface IApiRateLimitable;

    /// The request carries a digest of its record.
    public interface IApiHashCheckable;

    /// A response that sets the longest wait, in milliseconds, before a request that was refused for haste is sent again.
    public interface IMaxRetryAfterResponse
    {
        int GetMaxRetryAfter();
    }

    /// A response that pays gold without the sound of the gold counter.
    public interface IStopGoldCountSEResponse;
}

namespace Brevant
{
    /// A response that says when the next heartbeat is due.
    public interface IHeartbeatableResponse
    {
        /// Seconds.
        int Interval { get; }
    }
}
