/*
 * Runs posted actions one at a time, in the order of their posting, on one background thread that
 * the first Post starts.
 */
using System.Collections.Concurrent;

namespace Engine;

/// <summary>Where the phone's classes report. It starts with the first report.</summary>
static class PhoneThread
{
    static readonly BlockingCollection<Action> Waiting = [];
    static readonly Lazy<Thread> Worker = new(Start);

    public static void Post(Action work)
    {
        _ = Worker.Value;
        Waiting.Add(work);
    }

    static Thread Start()
    {
        var thread = new Thread(Work) { IsBackground = true, Name = "Phone" };
        thread.Start();
        return thread;
    }

    static void Work()
    {
        foreach (var work in Waiting.GetConsumingEnumerable())
            try
            {
                work();
            }
            catch (Exception error)
            {
                // Caught for each action: an exception that left the loop would end the process,
                // and later reports would never run.
                EngineLog.Write(LogKind.Exception, "a report of the phone", error);
            }
    }
}
