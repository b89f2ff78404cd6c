using System.Collections;
using Quorix;

namespace Brevant;

/// <summary>A resumable task whose error goes to observers instead of the log. Who waits for it goes on when it is over, whatever its end.</summary>
public class SafeCoroutine : IWait, IDisposable
{
    Component? m_Owner;
    IEnumerator? m_ProcessImpl;
    RunningTask? m_Coroutine;
    bool m_Success;
    Exception? m_Error;
    Action? m_OnSuccess;
    Action<Exception>? m_OnError;

    public SafeCoroutine(Component owner, IEnumerator routine)
    {
        m_Owner = owner;
        m_ProcessImpl = routine;
    }

    SafeCoroutine() => IsCompleted = true;

    public static SafeCoroutine Start(Component owner, IEnumerator routine)
    {
        var task = new SafeCoroutine(owner, routine);
        task.Start();
        return task;
    }

    /// <summary>Returns a task that has already ended, without success or error.</summary>
    public static SafeCoroutine GetEmpty() => new();

    public bool IsActive => m_Coroutine?.IsRunning == true;
    public bool IsCompleted { get; private set; }
    public bool KeepWaiting => !IsCompleted;

    /// <summary>A handler that is added after the end is called at once.</summary>
    public event Action OnSuccess
    {
        add
        {
            if (m_Success)
                value();
            else
                m_OnSuccess += value;
        }
        remove => m_OnSuccess -= value;
    }

    public event Action<Exception> OnError
    {
        add
        {
            if (m_Error is not null)
                value(m_Error);
            else
                m_OnError += value;
        }
        remove => m_OnError -= value;
    }

    public void Start()
    {
        if (IsCompleted)
            return;
        var task = m_Owner!.Run(Process());
        // The task may have ended already.
        if (!IsCompleted)
            m_Coroutine = task;
    }

    public void Stop() => Dispose();

    /// <summary>Ends the task without calling anybody.</summary>
    public void Dispose()
    {
        if (IsCompleted)
            return;
        IsCompleted = true;
        m_Coroutine?.Stop();
        (m_ProcessImpl as IDisposable)?.Dispose();
        m_Owner = null;
        m_ProcessImpl = null;
        m_Coroutine = null;
    }

    IEnumerator Process()
    {
        var routines = new Stack<IEnumerator>();
        routines.Push(m_ProcessImpl!);
        while (routines.Count > 0 && m_Error is null)
        {
            if (!Advance(routines, out var waitFor))
                continue;
            yield return waitFor;
        }
        m_Coroutine = null;
        try
        {
            Report();
        }
        finally
        {
            Dispose();
        }
    }

    /// <summary>Runs one step. Returns true when the task has to wait.</summary>
    bool Advance(Stack<IEnumerator> routines, out object? waitFor)
    {
        waitFor = null;
        var routine = routines.Peek();
        try
        {
            if (!routine.MoveNext())
            {
                routines.Pop();
                return false;
            }
        }
        catch (Exception error)
        {
            m_Error = error;
            return false;
        }
        waitFor = routine.Current;
        if (waitFor is not IEnumerator nested)
            return true;
        routines.Push(nested);
        return false;
    }

    void Report()
    {
        if (m_Error is not null)
        {
            m_OnError?.Invoke(m_Error);
            m_OnError = null;
            return;
        }
        m_Success = true;
        m_OnSuccess?.Invoke();
        m_OnSuccess = null;
    }
}

/// <summary>A task's outcome as a future: true, or its error. Stopping it calls nobody.</summary>
public interface IFutureSafeCoroutine : IFuture<bool>, IDisposable
{
    void Stop();
}

/// <summary>Stands for a task where there is nothing to run: it never completes.</summary>
public class EmptyFutureSafeCoroutine : Future<bool>, IFutureSafeCoroutine
{
    public static readonly EmptyFutureSafeCoroutine Instance = new();

    public void Stop() { }
}

public static class SafeCoroutineExtensions
{
    public static IFutureSafeCoroutine ToFuture(this SafeCoroutine self) => new FutureSafeCoroutine(self);

    /// <summary>Runs all tasks in parallel. Fails with the first error.</summary>
    public static Future<bool[]> ToFuture(Component owner, params IEnumerator[] routines) =>
        Future.Combine<bool>(Array.ConvertAll(routines, routine => SafeCoroutine.Start(owner, routine).ToFuture()));

    class FutureSafeCoroutine : Future<bool>, IFutureSafeCoroutine
    {
        readonly SafeCoroutine m_Coroutine;

        public FutureSafeCoroutine(SafeCoroutine coroutine)
        {
            m_Coroutine = coroutine;
            coroutine.OnSuccess += () => Success(true);
            coroutine.OnError += Fail;
        }

        public void Stop()
        {
            base.Dispose();
            m_Coroutine.Dispose();
        }

        void IDisposable.Dispose() => Stop();
    }
}
