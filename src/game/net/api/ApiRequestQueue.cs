namespace Quorix.Net;

/// <summary>Requests in the order of their calls. The first is on its way and stays until it is taken out; then the next one goes.</summary>
public sealed class ApiRequestQueue(int concurrencyLimit, int initialCapacity, int maxRetryCount)
{
    readonly Queue<Action> apiQueue = new(initialCapacity);

    /// <summary>How often the first was sent again.</summary>
    public int RetryCount { get; private set; }
    public bool IsRetryable => RetryCount <= maxRetryCount;

    public void Enqueue(Action send)
    {
        apiQueue.Enqueue(send);
        if (apiQueue.Count <= concurrencyLimit)
            SendCurrent();
    }

    public void SendCurrent()
    {
        if (apiQueue.TryPeek(out var send))
            send();
    }

    public void RetryCurrent()
    {
        RetryCount++;
        SendCurrent();
    }

    public void DequeueCurrent()
    {
        RetryCount = 0;
        apiQueue.TryDequeue(out _);
        SendCurrent();
    }

    /// <summary>Wraps an action so that it does nothing once the present request has left the queue.</summary>
    public Action ForCurrent(Action action)
    {
        apiQueue.TryPeek(out var current);
        return () =>
        {
            if (apiQueue.TryPeek(out var first) && ReferenceEquals(first, current))
                action();
        };
    }

    public void Reset()
    {
        apiQueue.Clear();
        RetryCount = 0;
    }
}
