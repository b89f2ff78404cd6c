namespace Quorix.Net;

/// <summary>The methods that an endpoint can name.</summary>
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

/// <summary>One call of one endpoint of the game server: fill `Param`, set `OnSuccess`, hand it to the request layer. An object serves one request.</summary>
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

    /// <summary>Begins with "/".</summary>
    public string Path = path;

    public TReq Param = new();

    /// <summary>The request carries the user's token.</summary>
    public bool Authorize = authorize;

    /// <summary>The request carries the hash of the asset manifest.</summary>
    public bool CheckAssetBundleManifest = checkAssetBundleManifest;

    /// <summary>When set, a failure only ends the request, without calling error handlers.</summary>
    public bool IgnoreError = ignoreError;

    /// <summary>Time limits of this request; null means the client's own.</summary>
    public TimeSpan? ConnectTimeout;
    public TimeSpan? Timeout;

    // Each is called before the global handler of the same event, which it can keep from running.

    public Action<ApiRequestEventArgs>? OnBeforeSend;
    public Action<ApiResponseEventArgs>? OnResponse;

    /// <summary>None for an empty body.</summary>
    public Action<TRes>? OnSuccess;
    public Action<ApiErrorEventArgs>? OnError;
    public Action<ApiExceptionEventArgs>? OnException;

    /// <summary>Called last after each try. Who only wants to know when the request is over takes `WhenOver`.</summary>
    public Action<ApiResponseEventArgs>? OnComplete;

    /// <summary>Runs the action once, when the request has succeeded or was refused. After a time-out the player tries again, or returns to the title.</summary>
    public void WhenOver(Action action) =>
        OnComplete += args =>
        {
            if (args is not ApiTimeoutEventArgs)
                action();
        };
}
