namespace Brevant.Net
{
    /// <summary>How often a streamer's client may send the request again.</summary>
    public interface IApiRuravazoRetryable
    {
        int GetRuravazoMaxRetry() => 3;
    }

    /// <summary>The request waits before it is sent, as long as the server last asked for its type, so that the viewers of a live don't all call at once.</summary>
    public interface IApiDelayable
    {
        RequestDelayType GetRequestDelayType() => RequestDelayType.LiveShort;
    }

    public enum RequestDelayType
    {
        LiveShort = 1,
        LiveNormal = 2,
    }

    /// <summary>The server's answer to how long requests of a type wait.</summary>
    [Serializable]
    public class RequestDelaySetting
    {
        public RequestDelayType Type;
        public int RequestDelayMilliSeconds;
    }

    /// <summary>The request tells the server that it may be refused when too many come.</summary>
    public interface IApiRateLimitable;

    /// <summary>The request carries a digest of its record.</summary>
    public interface IApiHashCheckable;

    /// <summary>A response that sets the longest wait, in milliseconds, before a request that was refused for haste is sent again.</summary>
    public interface IMaxRetryAfterResponse
    {
        int GetMaxRetryAfter();
    }

    /// <summary>A response that pays gold without the sound of the gold counter.</summary>
    public interface IStopGoldCountSEResponse;
}

namespace Brevant
{
    /// <summary>A response that says when the next heartbeat is due.</summary>
    public interface IHeartbeatableResponse
    {
        /// <summary>Seconds.</summary>
        int Interval { get; }
    }
}
