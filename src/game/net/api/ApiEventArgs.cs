namespace Quorix.Net;

/// <summary>Handed to the endpoint's handler first, then to the global one.</summary>
public abstract class ApiEventArgs : EventArgs
{
    public bool ExecuteGlobal { get; private set; } = true;

    /// <summary>Keeps the global handler of this one event from running.</summary>
    public void PreventGlobal() => ExecuteGlobal = false;

    internal void ResetFlags() => ExecuteGlobal = true;
}

public interface IApiRetryableEventArgs
{
    /// <summary>Sends the request again. Works once.</summary>
    void RetryRequest();
}

public interface IApiDequeueableEventArgs
{
    bool IsDequeued { get; }

    /// <summary>Drops the request, so that the next one is sent. Works once.</summary>
    void DequeueRequest();
}

public sealed class ApiRequestEventArgs(ApiRequest request) : ApiEventArgs
{
    public ApiRequest Request { get; } = request;
}

public class ApiResponseEventArgs(ApiResponse response) : ApiEventArgs
{
    public ApiResponse Response { get; } = response;
}

/// <summary>The server refused the request with a reason. The request blocks the queue until a handler dequeues it.</summary>
public sealed class ApiErrorEventArgs(ApiResponse response, ApiError error, ApiRequestQueue queue)
    : ApiResponseEventArgs(response),
        IApiDequeueableEventArgs
{
    Action? dequeue = queue.ForCurrent(queue.DequeueCurrent);

    public ApiError Error { get; } = error;

    public bool IsDequeued => dequeue is null;

    public void DequeueRequest() => RunOnce(ref dequeue);

    internal static void RunOnce(ref Action? action)
    {
        var run = action;
        action = null;
        run?.Invoke();
    }
}

/// <summary>No answer came. The request blocks the queue until a handler retries or dequeues it.</summary>
public class ApiTimeoutEventArgs(ApiResponse response, ApiRequestQueue queue)
    : ApiResponseEventArgs(response),
        IApiRetryableEventArgs,
        IApiDequeueableEventArgs
{
    Action? retry = queue.ForCurrent(queue.RetryCurrent),
        dequeue = queue.ForCurrent(queue.DequeueCurrent);

    /// <summary>How often the request had been sent again when this was reported.</summary>
    public int RetryCount { get; } = queue.RetryCount;

    public bool IsDequeued => dequeue is null;

    public void RetryRequest() => ApiErrorEventArgs.RunOnce(ref retry);

    public void DequeueRequest() => ApiErrorEventArgs.RunOnce(ref dequeue);
}

/// <summary>Something went wrong that the server didn't foresee. The request blocks the queue until a handler retries or dequeues it.</summary>
public sealed class ApiExceptionEventArgs(ApiResponse response, Exception exception, ApiRequestQueue queue)
    : ApiTimeoutEventArgs(response, queue)
{
    public Exception Exception { get; } = exception;
}
