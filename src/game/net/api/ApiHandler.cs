using System.Collections;
using System.Globalization;
using System.Runtime.ExceptionServices;

namespace Quorix.Net;

/// <summary>
/// The client of the game server: requests go out one at a time in the order of their calls. It sends a request again by itself when the server asks for patience (429) or
/// is restarting (502); after any other failure the request blocks the queue until a handler retries or dequeues it. Everything is called on the main thread.
/// </summary>
public sealed class ApiHandler : Component
{
    ApiOptions options;
    ApiRequestQueue requestQueue;
    RunningTask? currentRoutine;
    ApiRequest? currentRequest;

    public event Action<ApiRequestEventArgs>? OnBeforeSendGlobal;
    public event Action<ApiResponseEventArgs>? OnResponseGlobal;
    public event Action<ApiTimeoutEventArgs>? OnTimeoutGlobal;
    public event Action<ApiErrorEventArgs>? OnErrorGlobal;
    public event Action<ApiExceptionEventArgs>? OnExceptionGlobal;
    public event Action<ApiResponseEventArgs>? OnCompleteGlobal;

    /// <summary>Its path is replaced by the endpoint's.</summary>
    public Uri BaseUri { get; set; }

    /// <summary>A successful answer may bring a new one.</summary>
    public string AccessToken { get; set; } = "";
    public string? AssetBundleManifest { get; set; }
    public bool IsAuthenticated => !string.IsNullOrEmpty(AccessToken);

    /// <summary>Used in debug builds only.</summary>
    public List<RequestInterceptor> RequestInterceptors { get; } = [];

    public ApiHandler Setup(Uri baseUri, string? accessToken, ApiOptions? options = null)
    {
        BaseUri = baseUri;
        AccessToken = accessToken ?? "";
        this.options = options ?? new ApiOptions();
        requestQueue = new ApiRequestQueue(
            this.options.ConcurrentRequestLimit,
            this.options.MaxRequests,
            this.options.MaxRetryCount
        );
        return this;
    }

    /// <summary>What is sent is fixed now, whatever happens to the endpoint object until its turn comes.</summary>
    public void Request<TReq, TRes>(Api<TReq, TRes> api)
        where TReq : class, new()
        where TRes : class
    {
        var request = BuildRequest(api);
        requestQueue.Enqueue(() => SendRequest(api, request));
    }

    /// <summary>Drops all requests; none of them calls back any more.</summary>
    public void ResetQueue()
    {
        currentRoutine?.Stop();
        currentRequest?.Abort();
        requestQueue.Reset();
    }

    protected override void OnDestroyed() => ResetQueue();

    ApiRequest BuildRequest<TReq, TRes>(Api<TReq, TRes> api)
        where TReq : class, new()
        where TRes : class
    {
        var hasBody = api.Method is not (ApiMethod.Get or ApiMethod.Head);
        var address = new UriBuilder(BaseUri) { Path = api.Path, Query = hasBody ? "" : QueryBuilder.Build(api.Param) };
        var request = new ApiRequest(
            api.Method,
            address.Uri,
            hasBody ? options.Serializer.Serialize(api.Param) : null,
            options
        );
        request.ConnectTimeout = api.ConnectTimeout ?? request.ConnectTimeout;
        request.Timeout = api.Timeout ?? request.Timeout;
        return request;
    }

    void SendRequest<TReq, TRes>(Api<TReq, TRes> api, ApiRequest request)
        where TReq : class, new()
        where TRes : class
    {
        HandleBeforeSend(api, request);
        options.Logger.LogRequest(request, options.Serializer);
        currentRequest = request;
        currentRoutine = Run(SendRoutine(api, request, Intercept(request)));
    }

    ApiResponse? Intercept(ApiRequest request)
    {
#if DEBUG
        foreach (var interceptor in RequestInterceptors)
            if (interceptor.Intercept(request) is { } mock)
                return new ApiResponse(request, mock.StatusCode, options.ErrorSerializer.Serialize(mock.ApiError));
#endif
        return null;
    }

    IEnumerator SendRoutine<TReq, TRes>(Api<TReq, TRes> api, ApiRequest request, ApiResponse? mock)
        where TReq : class, new()
        where TRes : class
    {
        yield return mock is null ? request.Send() : null;
        var response = mock ?? request.Finish();
        options.Logger.LogResponse(response, options.Serializer);
        yield return ResponseRoutine(api, response);
    }

    void HandleBeforeSend<TReq, TRes>(Api<TReq, TRes> api, ApiRequest request)
        where TReq : class, new()
        where TRes : class
    {
        if (api.Authorize)
            request.SetHeader("Authorization", "Bearer " + AccessToken);
        if (api.CheckAssetBundleManifest)
        {
            if (string.IsNullOrEmpty(AssetBundleManifest))
                throw new InvalidOperationException("AssetBundle-Manifest cannot be null or empty!");
            request.SetHeader("AssetBundle-Manifest", AssetBundleManifest);
        }
        if (requestQueue.RetryCount > 0)
            request.SetHeader("Retry-Count", requestQueue.RetryCount.ToString(CultureInfo.InvariantCulture));
        if (!request.IsAutoRetrying)
            HandleEventCallbacks(new ApiRequestEventArgs(request), api.OnBeforeSend, OnBeforeSendGlobal);
    }

    IEnumerator ResponseRoutine<TReq, TRes>(Api<TReq, TRes> api, ApiResponse response)
        where TReq : class, new()
        where TRes : class
    {
        if (response.IsSuccess)
        {
            var data = new DataUnpacker<TRes>(options.Serializer, response.RawData);
            yield return data;
            if (data.IsSuccess)
                HandleSuccess(api, response, data.Data);
            else
                HandleException(api, response, data.Exception);
            yield break;
        }
        if (
            response.StatusCode == 429
            && requestQueue.IsRetryable
            && response.Headers.TryGetValue("retry-after", out var retryAfter)
        )
        {
            response.Request.IsAutoRetrying = true;
            // Real time: input may be blocked meanwhile, and the game's time may stand still.
            yield return WaitFor.RealSeconds(ParseRetryAfter(retryAfter[0]));
            requestQueue.RetryCurrent();
            yield break;
        }
        if (response.StatusCode == 502 && requestQueue.IsRetryable)
        {
            response.Request.IsAutoRetrying = true;
            requestQueue.RetryCurrent();
            yield break;
        }
        if (api.IgnoreError)
        {
            HandleIgnoreError(api, response);
            yield break;
        }
        if (response.IsTimeout && OnTimeoutGlobal is not null)
        {
            HandleTimeout(api, response);
            yield break;
        }

        var error = new DataUnpacker<ApiError>(options.ErrorSerializer, response.RawData);
        yield return error;
        if (!error.IsSuccess)
            HandleException(api, response, error.Exception);
        else if (response.StatusCode == 422)
            HandleError(api, response, error.Data ?? ApiError.Empty());
        else
            HandleException(api, response, new ApiResponseException(error.Data ?? ApiError.Empty()));
    }

    void HandleSuccess<TReq, TRes>(Api<TReq, TRes> api, ApiResponse response, TRes? data)
        where TReq : class, new()
        where TRes : class
    {
        if (response.Headers.TryGetValue("authorization", out var token))
            AccessToken = token[0].Replace("Bearer ", "");
        var args = new ApiResponseEventArgs(response);
        // A handler that fails doesn't hold up the next request, and one that resets the queue may begin another.
        var dequeue = requestQueue.ForCurrent(requestQueue.DequeueCurrent);
        try
        {
            HandleEventCallbacks(args, api.OnResponse, OnResponseGlobal);
            api.OnSuccess?.Invoke(data!);
            HandleEventCallbacks(args, api.OnComplete, OnCompleteGlobal);
        }
        finally
        {
            dequeue();
        }
    }

    void HandleIgnoreError<TReq, TRes>(Api<TReq, TRes> api, ApiResponse response)
        where TReq : class, new()
        where TRes : class
    {
        var args = new ApiResponseEventArgs(response);
        var dequeue = requestQueue.ForCurrent(requestQueue.DequeueCurrent);
        try
        {
            HandleEventCallbacks(args, api.OnResponse, OnResponseGlobal);
            HandleEventCallbacks(args, api.OnComplete, OnCompleteGlobal);
        }
        finally
        {
            dequeue();
        }
    }

    void HandleTimeout<TReq, TRes>(Api<TReq, TRes> api, ApiResponse response)
        where TReq : class, new()
        where TRes : class
    {
        var args = new ApiTimeoutEventArgs(response, requestQueue);
        HandleEventCallbacks(args, api.OnResponse, OnResponseGlobal);
        HandleEventCallbacks(args, null, OnTimeoutGlobal);
        HandleEventCallbacks(args, api.OnComplete, OnCompleteGlobal);
    }

    void HandleError<TReq, TRes>(Api<TReq, TRes> api, ApiResponse response, ApiError error)
        where TReq : class, new()
        where TRes : class
    {
        var args = new ApiErrorEventArgs(response, error, requestQueue);
        HandleEventCallbacks(args, api.OnResponse, OnResponseGlobal);
        HandleEventCallbacks(args, api.OnError, OnErrorGlobal);
        HandleEventCallbacks(args, api.OnComplete, OnCompleteGlobal);
    }

    void HandleException<TReq, TRes>(Api<TReq, TRes> api, ApiResponse response, Exception exception)
        where TReq : class, new()
        where TRes : class
    {
        var args = new ApiExceptionEventArgs(response, exception, requestQueue);
        HandleEventCallbacks(args, api.OnResponse, OnResponseGlobal);
        HandleEventCallbacks(args, api.OnException, OnExceptionGlobal);
        HandleEventCallbacks(args, api.OnComplete, OnCompleteGlobal);
        if (api.OnException is null && OnExceptionGlobal is null)
            ExceptionDispatchInfo.Throw(exception);
    }

    static void HandleEventCallbacks<T>(T args, Action<T>? endpointHandler, Action<T>? globalHandler)
        where T : ApiEventArgs
    {
        endpointHandler?.Invoke(args);
        if (args.ExecuteGlobal)
            globalHandler?.Invoke(args);
        args.ResetFlags();
    }

    /// <summary>Returns the seconds to wait. The server sends them, or the date at which they are over.</summary>
    static float ParseRetryAfter(string value)
    {
        if (int.TryParse(value, CultureInfo.InvariantCulture, out var seconds))
            return seconds;
        if (!DateTimeOffset.TryParse(value, CultureInfo.InvariantCulture, out var moment))
            return 0;
        return (float)Math.Round((moment - DateTimeOffset.UtcNow).TotalSeconds);
    }
}
