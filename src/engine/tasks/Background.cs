using System.Diagnostics;

namespace Engine;

/// Work that is prepared on other threads and ended on the main one, a little in each frame. A stepped engine does both at the start of the next frame, so that each of its runs is the same.
internal static class Background
{
    const double MillisecondsInFrame = 3;

    static readonly Lock Gate = new();
    static readonly Queue<Action> Ready = [];
    static bool isThreaded;

    /// `prepare` runs anywhere and returns what the main thread does to end it. What fails is logged as this kind, and in the result's `Error`.
    public static Pending<T> Run<T>(LogKind failure, Func<Func<T?>> prepare)
    {
        var pending = new Pending<T>();
        if (isThreaded)
            Task.Run(() => Add(Prepare(prepare, pending, failure)));
        else
            Add(() => Prepare(prepare, pending, failure)());
        return pending;
    }

    public static void Start(EngineOptions options)
    {
        isThreaded = options.Mode == EngineMode.Window;
        lock (Gate)
            Ready.Clear();
        Frame.Join(FrameMoment.Posted, static _ => EndSome());
    }

    static Action Prepare<T>(Func<Func<T?>> prepare, Pending<T> pending, LogKind failure)
    {
        try
        {
            Func<T?> end = prepare();
            return () => End(end, pending, failure);
        }
        catch (Exception error)
        {
            return () => Fail(error, pending, failure);
        }
    }

    static void End<T>(Func<T?> end, Pending<T> pending, LogKind failure)
    {
        T? result;
        try
        {
            result = end();
        }
        catch (Exception error)
        {
            Fail(error, pending, failure);
            return;
        }
        pending.Finish(result);
    }

    static void Fail(Exception error, Pending pending, LogKind failure)
    {
        EngineLog.Write(failure, error.Message);
        pending.Finish(error);
    }

    static void Add(Action end)
    {
        lock (Gate)
            Ready.Enqueue(end);
    }

    static void EndSome()
    {
        long start = Stopwatch.GetTimestamp();
        for (int count = Ready.Count; count > 0; count--)
        {
            Action end;
            lock (Gate)
                end = Ready.Dequeue();
            end();
            if (isThreaded && Stopwatch.GetElapsedTime(start).TotalMilliseconds > MillisecondsInFrame)
                return;
        }
    }
}
