/*
 * Queues actions in a list under a lock and empties it at the frame's Posted moment, which Start
 * joins. Start has to be called on the thread that is to count as the main one, since it records
 * the calling thread and installs Context there; End undoes both. An await on that thread then
 * resumes through PostingContext, which feeds the same queue.
 */
namespace Engine;

/// <summary>Runs work on the main thread at the start of the next frame, in the order given. Any thread may call.</summary>
public static class MainThread
{
    static readonly Lock Gate = new();
    static List<Action> posted = [],
        running = [];
    static Thread? thread;
    static SynchronizationContext? contextBefore;

    public static bool IsCurrent => Thread.CurrentThread == thread;

    /// <summary>What is awaited on the main thread goes on there.</summary>
    public static SynchronizationContext Context { get; } = new PostingContext();

    public static void Post(Action work)
    {
        lock (Gate)
            posted.Add(work);
    }

    internal static void Start()
    {
        thread = Thread.CurrentThread;
        contextBefore = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(Context);
        lock (Gate)
            posted.Clear();
        Frame.Join(FrameMoment.Posted, static _ => RunPosted());
    }

    internal static void End()
    {
        thread = null;
        SynchronizationContext.SetSynchronizationContext(contextBefore);
    }

    static void RunPosted()
    {
        // The swap lets the work run outside the lock, so it may post more itself. If A and B are
        // waiting and A posts C, then C lands in the other list and runs one turn later.
        lock (Gate)
            (posted, running) = (running, posted);
        // Each action has its own try, so one that throws is logged and the rest still run.
        foreach (var work in running)
            try
            {
                work();
            }
            catch (Exception error)
            {
                EngineLog.Write(LogKind.Exception, "work handed to the main thread", error);
            }
        // Without this the next swap would make these actions the posted ones, and they would run
        // again.
        running.Clear();
    }

    sealed class PostingContext : SynchronizationContext
    {
        public override void Post(SendOrPostCallback work, object? state) => MainThread.Post(() => work(state));

        public override void Send(SendOrPostCallback work, object? state)
        {
            // Queueing here would wait forever, because this is the thread that empties the queue.
            if (IsCurrent)
            {
                work(state);
                return;
            }
            var done = new TaskCompletionSource();
            MainThread.Post(() =>
            {
                try
                {
                    work(state);
                    done.SetResult();
                }
                catch (Exception error)
                {
                    done.SetException(error);
                }
            });
            // Blocks the calling thread until RunPosted has reached the work, and rethrows the
            // work's own exception here instead of leaving it to the log.
            done.Task.GetAwaiter().GetResult();
        }
    }
}
