using System.Collections;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Ask `IsRunning`, not whether there is one: a task may end before `Run` returns. Whoever waits for it goes on, whatever its end.</summary>
public sealed class RunningTask : IWait
{
    readonly Component owner;

    /// <summary>The innermost nested one last.</summary>
    readonly Stack<IEnumerator> steps = new(1);
    object? wait;
    double waitEnd;
    int waitsSince;
    bool isStepping;
    bool isStopped;

    internal RunningTask(Component owner, IEnumerator task)
    {
        this.owner = owner;
        steps.Push(task);
    }

    public bool IsRunning { get; private set; }

    /// <summary>The task ran to its end.</summary>
    public bool IsCompleted { get; private set; }
    public bool KeepWaiting => IsRunning;

    /// <summary>What the task threw, after it was logged.</summary>
    public Exception? Error { get; private set; }

    /// <summary>The moment of the frame in which it looks whether its wait is over.</summary>
    internal FrameMoment Moment { get; private set; } = FrameMoment.Tasks;

    // its neighbours among its component's tasks
    internal RunningTask? Earlier,
        Later;
    internal Component Owner => owner;

    public void Stop()
    {
        if (!IsRunning)
            return;
        isStopped = true;
        if (!isStepping)
            End();
    }

    internal void Start()
    {
        IsRunning = true;
        Advance();
    }

    /// <summary>Goes on if its wait is over.</summary>
    internal void Continue()
    {
        try
        {
            if (!IsWaitOver())
                return;
        }
        catch (Exception error)
        {
            Fail(error);
            return;
        }
        Advance();
    }

    bool IsWaitOver()
    {
        if (Moment != FrameMoment.Tasks)
            return true;
        if (waitsSince == Clock.FrameCount)
            return false;
        return wait switch
        {
            null => true,
            TimeWait time => time.IsOver(waitEnd),
            IWait other => !other.KeepWaiting,
            Task task => IsOver(task),
            _ => true,
        };
    }

    static bool IsOver(Task task)
    {
        if (!task.IsCompleted)
            return false;
        task.GetAwaiter().GetResult();
        return true;
    }

    /// <summary>Up to the next wait that isn't over yet, or to the end.</summary>
    void Advance()
    {
        isStepping = true;
        try
        {
            while (!isStopped && steps.Count > 0)
                if (!steps.Peek().MoveNext())
                    steps.Pop();
                else if (!isStopped && Waits(steps.Peek().Current))
                    break;
            IsCompleted = steps.Count == 0;
        }
        catch (Exception error)
        {
            Fail(error);
        }
        isStepping = false;
        if (IsRunning && (IsCompleted || isStopped))
            End();
    }

    bool Waits(object? what)
    {
        wait = what;
        waitsSince = Clock.FrameCount;
        Moment = FrameMoment.Tasks;
        switch (what)
        {
            case null:
                return true;
            case TimeWait time:
                waitEnd = time.End;
                return true;
            case MomentWait moment:
                Moment = moment.Moment;
                return true;
            case IWait other:
                return other.KeepWaiting;
            case Task task:
                return !IsOver(task);
            case IEnumerator nested:
                steps.Push(nested);
                return false;
            default:
                throw new InvalidOperationException($"a task can't wait for a {what.GetType().Name}");
        }
    }

    void Fail(Exception error)
    {
        EngineLog.Write(
            LogKind.Exception,
            $"{NameOf(steps.Peek())} of {owner.GetType().Name} on {owner.Object.Path}",
            error,
            owner
        );
        Error = error;
        End();
    }

    void End()
    {
        IsRunning = false;
        wait = null;
        while (steps.TryPop(out var step))
            Leave(step);
        TaskRunner.Forget(this);
    }

    /// <summary>Runs what an iterator method has in `finally`. Other enumerators may live on elsewhere, so they are left alone.</summary>
    void Leave(IEnumerator step)
    {
        if (step is not IDisposable iterator || !step.GetType().IsDefined(typeof(CompilerGeneratedAttribute), false))
            return;
        try
        {
            iterator.Dispose();
        }
        catch (Exception error)
        {
            EngineLog.Write(LogKind.Exception, $"the end of {NameOf(step)} on {owner.Object.Path}", error, owner);
        }
    }

    /// <summary>An iterator method's class is called "&lt;Method>d__1".</summary>
    static string NameOf(IEnumerator step)
    {
        var name = step.GetType().Name;
        return name.StartsWith('<') ? name[1..name.IndexOf('>')] : name;
    }
}
