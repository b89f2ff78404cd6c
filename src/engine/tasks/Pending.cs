namespace Engine;

/// <summary>Something on its way: a file, a scene, a bundle.</summary>
public class Pending : IWait
{
    TaskCompletionSource? completion;

    public bool IsDone { get; private set; }
    public bool KeepWaiting => !IsDone;

    /// <summary>0 to 1.</summary>
    public float Progress { get; internal set; }

    /// <summary>Why it failed, or null. That nothing is there is no failure.</summary>
    public Exception? Error { get; private set; }

    public Task AsTask()
    {
        completion ??= new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        if (IsDone)
            Settle();
        return completion.Task;
    }

    /// <summary>Ends it, on the main thread and once.</summary>
    internal void Finish(Exception? error = null)
    {
        if (IsDone)
            throw new InvalidOperationException("it is done already");
        Error = error;
        Progress = 1;
        IsDone = true;
        Settle();
        Tell();
    }

    private protected virtual void Tell() { }

    void Settle()
    {
        if (Error is null)
            completion?.TrySetResult();
        else
            completion?.TrySetException(Error);
    }
}

public sealed class Pending<T> : Pending
{
    Action<Pending<T>>? done;

    /// <summary>Null until it is done, when it failed, and when nothing is there.</summary>
    public T? Result { get; private set; }

    /// <summary>Comes on the main thread; at once when it is already done.</summary>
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

    public new Task<T?> AsTask()
    {
        return Wait();

        async Task<T?> Wait()
        {
            await base.AsTask();
            return Result;
        }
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
