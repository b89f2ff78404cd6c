using System.Diagnostics;

namespace Engine;

/// <summary>Work that is prepared on other threads and ended on the main one, a little in each frame. A stepped engine does both at the start of the next frame, so that each of its runs is the same.</summary>
internal static class Background
{
    const double MillisecondsInFrame = 3;

    static readonly Lock Gate = new();
    static readonly Queue<Func<bool>> Ready = [];
    static Func<bool>? unfinished;

    /// <summary>True when work runs on other threads; else everything has its turn in a frame.</summary>
    public static bool IsThreaded { get; private set; }

    /// <summary>`prepare` runs anywhere and returns what the main thread does to end it. What fails is logged as this kind, and in the result's `Error`.</summary>
    public static Pending<T> Run<T>(LogKind failure, Func<Func<T?>> prepare)
        where T : class => RunInSteps(failure, () => Steps.Once(prepare()));

    /// <summary>The same with an end in steps, which may take several frames.</summary>
    public static Pending<T> RunInSteps<T>(LogKind failure, Func<IEnumerator<T?>> prepare)
        where T : class
    {
        var pending = new Pending<T>();
        if (IsThreaded)
            Task.Run(() => Add(Prepare(prepare, pending, failure)));
        else
        {
            Func<bool>? end = null;
            Add(() => (end ??= Prepare(prepare, pending, failure))());
        }
        return pending;
    }

    public static void Start(EngineOptions options)
    {
        IsThreaded = options.Mode == EngineMode.Window || options.LoadsBeside;
        unfinished = null;
        lock (Gate)
            Ready.Clear();
        Frame.Join(FrameMoment.Posted, static _ => EndSome());
    }

    /// <summary>Answers true once it is over.</summary>
    static Func<bool> Prepare<T>(Func<IEnumerator<T?>> prepare, Pending<T> pending, LogKind failure)
        where T : class
    {
        try
        {
            var steps = prepare();
            return () => Step(steps, pending, failure);
        }
        catch (Exception error)
        {
            return () => Fail(error, pending, failure);
        }
    }

    static bool Step<T>(IEnumerator<T?> steps, Pending<T> pending, LogKind failure)
        where T : class
    {
        T? result = null;
        try
        {
            if (steps.MoveNext() && (result = steps.Current) is null)
                return false;
        }
        catch (Exception error)
        {
            return Fail(error, pending, failure);
        }
        pending.Finish(result);
        return true;
    }

    static bool Fail(Exception error, Pending pending, LogKind failure)
    {
        EngineLog.Write(failure, error.Message);
        pending.Finish(error);
        return true;
    }

    static void Add(Func<bool> end)
    {
        lock (Gate)
            Ready.Enqueue(end);
    }

    static void EndSome()
    {
        var start = Stopwatch.GetTimestamp();
        for (var count = unfinished is null ? Ready.Count : Ready.Count + 1; count > 0; count--)
        {
            var end = unfinished ?? Next();
            unfinished = null;
            while (!end())
                if (IsLate(start))
                {
                    unfinished = end;
                    return;
                }
            if (IsLate(start))
                return;
        }
    }

    static Func<bool> Next()
    {
        lock (Gate)
            return Ready.Dequeue();
    }

    static bool IsLate(long start) =>
        IsThreaded && Stopwatch.GetElapsedTime(start).TotalMilliseconds > MillisecondsInFrame;
}
