namespace Quorix;

/// <summary>
/// Completes once, with a value or an error, on the main thread. Observers run inside that call, in the order in which they registered; one that comes later
/// runs at once. Disposing abandons it: nobody is called any more, and the futures that it was made from are disposed too. Tasks can yield it to wait.
/// </summary>
public class Future<T> : IFuture<T>, IDisposable, IWait
{
    const byte kSucceeded = 1,
        kCompleted = 2,
        kDisposed = 4,
        kNotSucceeded = 254;

    Exception? m_Error;
    T m_Value = default!;

    /// <summary>Null, the only callback, or the first of a list of `Observer`.</summary>
    object? m_Observers;
    Observer? m_LastObserver;
    IDisposable? m_Cascaded;
    byte m_Flags;

    public bool Succeeded => (m_Flags & kSucceeded) != 0;
    public bool Completed => (m_Flags & kCompleted) != 0;
    public bool Failed => (m_Flags & (kCompleted | kSucceeded)) == kCompleted;
    public bool Disposed => (m_Flags & kDisposed) != 0;
    public T Value => m_Value;
    public Exception? Error => m_Error;
    public bool KeepWaiting => !Completed;

    public void Success(T value)
    {
        if (Completed)
            return;
        m_Value = value;
        m_Flags |= kSucceeded | kCompleted;
        InvokeCallbacks();
    }

    public void Fail(Exception? ex)
    {
        if (Completed)
            return;
        m_Error = ex;
        m_Flags = (byte)(m_Flags & kNotSucceeded | kCompleted);
        InvokeCallbacks();
    }

    public void Observe(Action<T, Exception?> callback)
    {
        if (Disposed)
            return;
        if (Completed)
        {
            callback(m_Value, m_Error);
            return;
        }
        if (m_Observers is null)
        {
            m_Observers = callback;
            return;
        }
        if (m_Observers is Action<T, Exception?> only)
            m_Observers = m_LastObserver = new Observer(only);
        m_LastObserver = m_LastObserver!.Next = new Observer(callback);
    }

    void IFuture.Observe(Action<Exception?> callback) => Observe((_, error) => callback(error));

    public void Dispose()
    {
        m_Flags |= kCompleted | kDisposed;
        m_Observers = m_LastObserver = null;
        var cascaded = m_Cascaded;
        m_Cascaded = null;
        cascaded?.Dispose();
    }

    // An observer's error reaches the caller; those after it aren't called.
    void InvokeCallbacks()
    {
        var observers = m_Observers;
        m_Observers = m_LastObserver = null;
        if (observers is Action<T, Exception?> only)
            only(m_Value, m_Error);
        else
            for (var next = observers as Observer; next is not null; next = next.Next)
                next.Callback(m_Value, m_Error);
    }

    /// <summary>A future whose disposal disposes those it is made from, in their order.</summary>
    internal static Future<T> Cascade(IFuture future) => CascadeInner(future as IDisposable);

    internal static Future<T> Cascade(params IFuture[] futures) => CascadeInner(new ArrayCascader(futures));

    static Future<T> CascadeInner(IDisposable? source) => new() { m_Cascaded = source };

    sealed class Observer(Action<T, Exception?> callback)
    {
        public readonly Action<T, Exception?> Callback = callback;
        public Observer? Next;
    }

    sealed class ArrayCascader(IFuture[] futures) : IDisposable
    {
        public void Dispose()
        {
            foreach (var future in futures)
                (future as IDisposable)?.Dispose();
        }
    }
}
