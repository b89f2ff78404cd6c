namespace Quorix.Net;

/// The methods that an endpoint can name.
public enum ApiMethod
{
    Get = 0,
    Head = 1,
    Post = 2,
    Put = 3,
    Delete = 4,
    Patch = 5,
    Merge = 6,
    Options = 7,
}

/// One call of one endpoint of the game server: fill `Param`, set `OnSuccess`, hand it to the request layer. An object serves one request.
public abstract class Api<TReq, TRes>(
    ApiMethod method,
    string path,
    bool authorize = true,
    bool checkAssetBundleManifest = false,
    bool ignoreError = false
)
    where TReq : class, new()
    where TRes : class
{
    public ApiMethod Method = method;

    /// Begins with "/".
    public string Path = path;

    public TReq Param = new();

    /// The request carries the user's token.
    public bool Authorize = authorize;

    /// The request carries the hash of the asset manifest.
    public bool CheckAssetBundleManifest = checkAssetBundleManifest;

    /// When set, a failure only ends the request, without calling error handlers.
    public bool IgnoreError = ignoreError;

    /// Time limits of this request; null means the client's own.
    public TimeSpan? ConnectTimeout;
    public TimeSpan? Timeout;

    // Each is called before the global handler of the same event, which it can keep from running.

    public Action<ApiRequestEventArgs>? OnBeforeSend;
    public Action<ApiResponseEventArgs>? OnResponse;

    /// None for an empty body.
    public Action<TRes>? OnSuccess;
    public Action<ApiErrorEventArgs>? OnError;
    public Action<ApiExceptionEventArgs>? OnException;

    /// Called last, whatever the outcome.
    public Action<ApiResponseEventArgs>? OnComplete;
}
