// Public members that the application's spine is written against; a type leaves this file when it gets its body.
#pragma warning disable CS0067
using System.Security.Cryptography.X509Certificates;
using Quorix;

namespace Quorix.Net
{
    /// The client of the game server. It sends its queue one request at a time.
    public class ApiHandler : Component
    {
        public string AccessToken { get; set; } = "";
        public string AssetBundleManifest { get; set; } = "";
        public bool IsAuthenticated => throw null!;
        public event Action<ApiRequestEventArgs>? OnBeforeSendGlobal;
        public event Action<ApiResponseEventArgs>? OnResponseGlobal;
        public event Action<ApiTimeoutEventArgs>? OnTimeoutGlobal;
        public event Action<ApiErrorEventArgs>? OnErrorGlobal;
        public event Action<ApiExceptionEventArgs>? OnExceptionGlobal;
        public event Action<ApiResponseEventArgs>? OnCompleteGlobal;
        public ApiHandler Setup(Uri baseUri, string accessToken, ApiOptions? options = null) => throw null!;
        public void Request<TReq, TRes>(Api<TReq, TRes> api) where TReq : class, new() where TRes : class => throw null!;
        public void ResetQueue() => throw null!;
    }

    public class ApiOptions
    {
        public MessagePackFormatter Serializer { get; set; }
        public SslVerifyer CertificateVerifyer { get; set; }
        public TimeSpan Timeout { get; set; }
    }

    public class MessagePackFormatter
    {
        public byte[] Serialize<T>(T value) => throw null!;
        public T Deserialize<T>(byte[] data) => throw null!;
    }

    /// Asked after the system's own check has passed.
    public class SslVerifyer
    {
        public virtual bool IsValid(Uri targetUri, X509Chain chain) => throw null!;
    }

    public class ApiRequest
    {
        public void SetHeader(string name, string value) => throw null!;
    }

    public class ApiResponse
    {
        public int StatusCode => throw null!;
    }

    public abstract class ApiEventArgs
    {
        /// The handler for all requests doesn't hear of this event.
        public void PreventGlobal() => throw null!;
    }

    public class ApiRequestEventArgs : ApiEventArgs
    {
        public ApiRequest Request => throw null!;
    }

    public class ApiResponseEventArgs : ApiEventArgs
    {
        public ApiResponse Response => throw null!;
    }

    public class ApiErrorEventArgs : ApiResponseEventArgs
    {
        public ApiError Error => throw null!;
        public void DequeueRequest() => throw null!;
    }

    public class ApiExceptionEventArgs : ApiResponseEventArgs
    {
        public Exception Exception => throw null!;
        public int RetryCount => throw null!;
        public void RetryRequest() => throw null!;
        public void DequeueRequest() => throw null!;
    }

    public class ApiTimeoutEventArgs : ApiResponseEventArgs
    {
        public int RetryCount => throw null!;
        public void RetryRequest() => throw null!;
        public void DequeueRequest() => throw null!;
    }
}

namespace Brevant.Net
{
    /// Where the servers are.
    public static class ServerSetting
    {
        public static string ApiBaseUrl { get; set; } = "";
        public static string AssetBaseUrl { get; set; } = "";
        public static string FixedDataBaseUrl { get; set; } = "";
        public static string ImageBaseUrl { get; set; } = "";
    }

    /// The master tables, from the cache or the server.
    public class FixedData : FixedDataList, IDisposable
    {
        public HashSet<(int X, int Y)>? HexLevel;
        public HashSet<(int X, int Y)>? AllowedHex;
        public HashSet<(int X, int Y)>? RestrictedHex;
        public void Setup(int version, FixedDataPlatformType platformType, FixedDataSummary[] summaries) => throw null!;
        public IFuture<bool> Initialize() => throw null!;
        public void ApplyTips(Tip[] tips) => Tips = tips;
        public void Dispose() => throw null!;
    }
}
