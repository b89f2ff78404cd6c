/*
 * Gives running tasks a turn at three moments of the frame; a task goes on only in the turn that
 * matches its Moment. Run links a task into its owner's chain of Earlier and Later and advances it
 * at once to its first wait. When it ends, RunningTask calls Forget, which unlinks it from the
 * chain, while the list drops it only after a turn.
 */
using System.Collections;

namespace Engine;

/// <summary>Runs components' tasks, in the order in which they began.</summary>
internal static class TaskRunner
{
    static readonly List<RunningTask> Tasks = [];
    static bool hasEnded;

    public static void Join()
    {
        Tasks.Clear();
        Frame.Join(FrameMoment.Triggers, static _ => Continue(FrameMoment.Triggers));
        Frame.Join(FrameMoment.Tasks, static _ => Continue(FrameMoment.Tasks));
        Frame.Join(FrameMoment.EndOfFrame, static _ => Continue(FrameMoment.EndOfFrame));
    }

    public static RunningTask Run(Component owner, IEnumerator task)
    {
        var running = new RunningTask(owner, task);
        if (owner.IsDestroyed || !owner.Object.Active)
        {
            EngineLog.Write(
                LogKind.Warning,
                $"{owner.Object.Path} is switched off: a task of its {owner.GetType().Name} doesn't start",
                about: owner
            );
            // This task was never started, so its IsRunning is false and whoever waits for it goes
            // on.
            return running;
        }
        // Linking comes before Start, because the task may end inside Start and Forget then has to
        // find it in the chain.
        running.Earlier = owner.LastTask;
        owner.LastTask?.Later = running;
        owner.LastTask = running;
        Tasks.Add(running);
        running.Start();
        return running;
    }

    public static void StopAll(Component owner)
    {
        // Stopping a task may unlink it, but Forget leaves its own Earlier untouched, so the walk
        // can go on from it.
        for (var task = owner.LastTask; task is not null; task = task.Earlier)
            task.Stop();
    }

    /// <summary>The task has ended, and leaves the list with the next turn.</summary>
    public static void Forget(RunningTask task)
    {
        // Only marks the list for cleaning: removing the task here would shift the indexes under
        // the loop in Continue.
        hasEnded = true;
        // With A, B and C in the chain, the end of B joins C to A; the end of C makes B the
        // owner's LastTask.
        if (task.Later is { } later)
            later.Earlier = task.Earlier;
        else
            task.Owner.LastTask = task.Earlier;
        task.Earlier?.Later = task.Later;
    }

    public static bool Awaits(FrameMoment moment) => Tasks.Exists(task => task.IsRunning && task.Moment == moment);

    static void Continue(FrameMoment moment)
    {
        // The count is taken first, so tasks that begin during this turn, which Run has already
        // advanced, are not looked at until a later one.
        var count = Tasks.Count;
        for (var i = 0; i < count; i++)
        {
            var task = Tasks[i];
            if (task.IsRunning && task.Moment == moment)
                task.Continue();
        }
        if (hasEnded)
            Tasks.RemoveAll(static task => !task.IsRunning);
        hasEnded = false;
    }
}
