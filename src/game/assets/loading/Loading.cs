/*
 * Holds a value or an error and passes it on to observers. Success and Fail store the outcome and
 * then call Tell, which informs the waiting observers and empties the list. The three events
 * differ in their filter: Completed passes both outcomes, Succeeded and Failed wrap the callback
 * and pass one.
 */
namespace Quorix.FileDownload;

/// <summary>
/// The result of a download or load. It tells its observers in their order; one that comes after completion is told at once.
/// Canceling silences it: the work behind it goes on, and its result is kept. Main thread only.
/// </summary>
public class Loading<T> : IFuture<T>, IWait
{
    readonly EventCollection<T, Exception?> m_Observers = new();
    bool m_Canceled;
    bool m_IsCompleted;
    bool m_IsSucceeded;
    Exception? m_Error;

    public T Value { get; set; } = default!;
    public Exception? Error => m_Error;
    public bool IsCanceled => m_Canceled;
    public bool IsCompleted => m_IsCompleted;
    public bool IsSucceeded => m_IsSucceeded;

    /// <summary>True also while it is pending.</summary>
    public bool IsFailed => !m_IsSucceeded;
    /// <summary>
    /// Canceling also ends a wait, though the result isn't completed then.
    /// </summary>
    public bool KeepWaiting => !m_IsCompleted && !m_Canceled;

    public event Action<T, Exception?> Completed
    {
        add
        {
            // Checked here because Observe itself doesn't look at m_Canceled.
            if (!m_Canceled)
                Observe(value);
        }
        remove => m_Observers.Remove(value);
    }

    public event Action<T> Succeeded
    {
        // The wrapper is stored under the caller's own delegate, so that remove can find it.
        add => Watch(value, (result, error) =>
            {
                if (error is null)
                    value(result);
            });
        remove => m_Observers.Remove(value);
    }

    public event Action<Exception> Failed
    {
        add => Watch(value, (_, error) =>
            {
                if (error is not null)
                    value(error);
            });
        remove => m_Observers.Remove(value);
    }

    public void Success(T value)
    {
        Value = value;
        // The state is set before Tell, so an observer that is added by a callback is told at once
        // and doesn't land in the list that Tell is about to clear.
        m_IsCompleted = true;
        m_IsSucceeded = true;
        Tell();
    }

    public void Fail(Exception? ex)
    {
        m_Error = ex;
        m_IsCompleted = true;
        m_IsSucceeded = false;
        Tell();
    }

    public void Observe(Action<T, Exception?> callback)
    {
        if (m_IsCompleted)
            callback(Value, m_Error);
        else
            m_Observers.Add(callback, callback);
    }

    public void Cancel() => m_Canceled = true;

    bool IFuture.Succeeded => m_IsSucceeded;
    bool IFuture.Completed => m_IsCompleted;
    /// <summary>
    /// Unlike IsFailed, this is false while the result is pending.
    /// </summary>
    bool IFuture.Failed => m_IsCompleted && !m_IsSucceeded;

    void IFuture.Observe(Action<Exception?> callback) => Observe((_, error) => callback(error));

    void Watch(object key, Action<T, Exception?> observer)
    {
        if (m_Canceled)
            return;
        if (m_IsCompleted)
            observer(Value, m_Error);
        else
            m_Observers.Add(key, observer);
    }

    void Tell()
    {
        if (!m_Canceled)
            m_Observers.Invoke(Value, m_Error);
        // Cleared after canceling too, which lets go of the callbacks that were never told.
        m_Observers.Clear();
    }
}
