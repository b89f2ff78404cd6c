namespace Engine;

/// <summary>
/// What a resumable task (an `IEnumerator`) can yield to wait: nothing (the next frame), one of these, another task, a `RunningTask`,
/// a `Pending`, a .NET `Task` (its error ends the waiting task), or any `IWait`. A wait may be kept and yielded again: it counts anew each time.
/// </summary>
public static class WaitFor
{
    /// <summary>Game time; at least until the next frame.</summary>
    public static IWait Seconds(float seconds) => new TimeWait(seconds, inRealTime: false);

    public static IWait RealSeconds(float seconds) => new TimeWait(seconds, inRealTime: true);

    public static IWait While(Func<bool> condition) => new ConditionWait(condition, whileIt: true);

    public static IWait Until(Func<bool> condition) => new ConditionWait(condition, whileIt: false);

    /// <summary>Begins something now, and waits until that calls the action which it gets.</summary>
    public static IWait Callback(Action<Action> begin)
    {
        var isDone = false;
        begin(() => isDone = true);
        return Until(() => isDone);
    }

    /// <summary>Over after the frame is drawn: the only moment to read the screen back.</summary>
    public static readonly IWait EndOfFrame = new MomentWait(FrameMoment.EndOfFrame);

    /// <summary>Over after the next step of physics, its triggers and its collisions.</summary>
    public static readonly IWait FixedStep = new MomentWait(FrameMoment.Triggers);
}

/// <summary>Asked once a frame.</summary>
public interface IWait
{
    bool KeepWaiting { get; }
}

sealed class ConditionWait(Func<bool> condition, bool whileIt) : IWait
{
    public bool KeepWaiting => condition() == whileIt;
}

/// <summary>A `RunningTask` reads `End` and measures the time by itself, so that several can share one wait. Whoever only asks `KeepWaiting` starts the time with the first question.</summary>
sealed class TimeWait(float seconds, bool inRealTime) : IWait
{
    double? end;

    double Now => inRealTime ? Clock.RealTime : Clock.ExactTime;

    /// <summary>When a wait that begins now will be over.</summary>
    public double End => Now + seconds;

    public bool IsOver(double end) => Now >= end - 1e-5;

    public bool KeepWaiting
    {
        get
        {
            end ??= End;
            if (!IsOver(end.Value))
                return true;
            end = null;
            return false;
        }
    }
}

/// <summary>A `RunningTask` goes on at the moment itself. For whoever only asks `KeepWaiting` the wait is over in the next frame.</summary>
sealed class MomentWait(FrameMoment moment) : IWait
{
    int frame = -1;

    public FrameMoment Moment => moment;

    public bool KeepWaiting
    {
        get
        {
            if (frame < 0)
                frame = Clock.FrameCount;
            if (frame == Clock.FrameCount)
                return true;
            frame = -1;
            return false;
        }
    }
}
