namespace Engine;

/// <summary>Something on its way: a file, a scene, a bundle.</summary>
public class Pending : IWait
{
    public bool IsDone { get; private set; }
    public bool KeepWaiting => !IsDone;

    /// <summary>Why it failed, or null. That nothing is there is no failure.</summary>
    public Exception? Error { get; private set; }

    /// <summary>Ends it, on the main thread and once.</summary>
    internal void Finish(Exception? error = null)
    {
        if (IsDone)
            throw new InvalidOperationException("it is done already");
        Error = error;
        IsDone = true;
        Tell();
    }

    private protected virtual void Tell() { }
}

public sealed class Pending<T> : Pending
{
    Action<Pending<T>>? done;

    /// <summary>Null until it is done, when it failed, and when nothing is there.</summary>
    public T? Result { get; private set; }

    /// <summary>Raised on the main thread; a handler that is added after the end is called at once.</summary>
    public event Action<Pending<T>>? Done
    {
        add
        {
            if (IsDone)
                value?.Invoke(this);
            else
                done += value;
        }
        remove => done -= value;
    }

    internal void Finish(T? result)
    {
        Result = result;
        Finish(error: null);
    }

    private protected override void Tell()
    {
        var told = done;
        done = null;
        told?.Invoke(this);
    }
}
