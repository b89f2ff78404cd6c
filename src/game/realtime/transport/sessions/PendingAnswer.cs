namespace Quorix.Vantu;

/// <summary>The answer to a handshake: the connecting method waits for it, the receiving thread brings it. One that nobody waits for is dropped.</summary>
sealed class PendingAnswer<T>
{
    TaskCompletionSource<T>? m_Waiting;

    // The connecting method must never go on inside the receiving thread.
    public Task<T> Expect() =>
        (m_Waiting = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously)).Task;

    public bool TryTake(out TaskCompletionSource<T> waiting) =>
        (waiting = Interlocked.Exchange(ref m_Waiting, null)!) is not null;

    public void Fail(Exception error)
    {
        if (TryTake(out var waiting))
            waiting.SetException(error);
    }
}
