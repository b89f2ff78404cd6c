namespace Quorix.Net;

/// Handed to the endpoint's handler first, then to the global one.
public abstract class ApiEventArgs : EventArgs
{
    public bool ExecuteGlobal { get; private set; } = true;

    /// Keeps the global handler of this one event from running.
    public void PreventGlobal() => ExecuteGlobal = false;

    internal void ResetFlags() => ExecuteGlobal = true;
}

public interface IApiRetryableEventArgs
{
    /// Sends the request again. Works once.
    void RetryRequest();
}

public interface IApiDequeueableEventArgs
{
    bool IsDequeued { get; }

    /// Drops the request, so that the next one is sent. Works once.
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

/// The server refused the request with a reason. The request blocks the queue until a handler dequeues it.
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

/// No answer came. The request blocks the queue until a handler retries or dequeues it.
public class ApiTimeoutEventArgs(ApiResponse response, ApiRequestQueue queue)
    : ApiResponseEventArgs(response),
        IApiRetryableEventArgs,
        IApiDequeueableEventArgs
{
    Action? retry = queue.ForCurrent(queue.RetryCurrent),
        dequeue = queue.ForCurrent(queue.DequeueCurrent);

    /// How often the request had been sent again when this was reported.
    public int RetryCount { get; } = queue.RetryCount;

    public bool IsDequeued => dequeue is null;

    public void RetryRequest() => ApiErrorEventArgs.RunOnce(ref retry);

    public void DequeueRequest() => ApiErrorEventArgs.RunOnce(ref dequeue);
}

/// Something went wrong that the server didn't foresee. The request blocks the queue until a handler retries or dequeues it.
public sealed class ApiExceptionEventArgs(ApiResponse response, Exception exception, ApiRequestQueue queue)
    : ApiTimeoutEventArgs(response, queue)
{
    public Exception Exception { get; } = exception;
}
