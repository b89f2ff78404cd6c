/*
 * Runs iterator tasks on a component and checks when they go on, end, stop or fail. A task runs up
 * to its first real wait inside the call to Run, and after that only engine steps move it. Many
 * tests write to one list of words in order, so a single joined string proves the sequence. Notes
 * held by using blocks add a word when an iterator is entered and another when it is disposed.
 */
using System.Collections;

namespace Tests.Engine.Motion;

[Collection("engine")]
public sealed class TaskTests : IDisposable
{
    readonly BareEngine engine = new();
    readonly List<string> told = [];
    readonly Worker worker = new SceneObject("worker").Add<Worker>();

    public void Dispose() => engine.Dispose();

    sealed class Worker : Component;

    /// <summary>
    /// Counts its questions, so it shows how often the engine asks. With 3 it says yes three times
    /// and no to the fourth question: one at the start and one in each of three frames. Asking
    /// twice in a frame would end it too soon.
    /// </summary>
    sealed class CountedWait(int questions) : IWait
    {
        public int Left = questions;
        public bool KeepWaiting => Left-- > 0;
    }

    /// <summary>Frames of 0.1 s until the wait is over.</summary>
    static readonly Dictionary<string, (Func<object?> Wait, int Frames)> Waits = new()
    {
        ["nothing"] = (() => null, 1),
        ["no time"] = (() => WaitFor.Seconds(0), 1),
        ["0.3 seconds"] = (() => WaitFor.Seconds(0.3f), 3),
        ["0.31 seconds"] = (() => WaitFor.Seconds(0.31f), 4),
        ["a condition that holds"] = (() => WaitFor.Until(() => true), 0),
        ["a callback that comes at once"] = (() => WaitFor.Callback(done => done()), 0),
        ["a condition"] = (() => WaitFor.While(() => Clock.FrameCount < 3), 3),
        ["asked three times"] = (() => new CountedWait(3), 3),
        ["a finished task"] = (() => Task.CompletedTask, 0),
        ["a nested task without waits"] = (() => Array.Empty<int>().GetEnumerator(), 0),
        ["a nested task"] = (() => new object?[] { null, null }.GetEnumerator(), 2),
    };

    /// <summary>
    /// Only the names go to the test runner. The waits are made inside the test, because some hold
    /// state or read the clock.
    /// </summary>
    public static TheoryData<string> WaitNames => [.. Waits.Keys];

    [Theory, MemberData(nameof(WaitNames))]
    public void Waits_last_as_many_frames_as_they_must(string name)
    {
        var (make, frames) = Waits[name];
        var task = worker.Run(new[] { make() }.GetEnumerator());
        // The check before each frame catches a wait that ends too early, the one after the loop a
        // wait that ends too late. With 0 frames the loop is skipped, so Run itself must have
        // completed the task.
        for (var frame = 0; frame < frames; frame++)
        {
            Assert.True(task.IsRunning, $"over after {frame} frames");
            engine.Step(seconds: 0.1f);
        }
        Assert.True(task.IsCompleted);
    }

    [Fact]
    public void A_kept_wait_counts_anew_and_can_be_shared()
    {
        // One wait object serves two tasks that start 0.1 s apart, and each yields it twice. The
        // time must therefore be kept per use and not in the object: "a" goes on in frames 2 and
        // 4, "b" in 3 and 5.
        var wait = WaitFor.Seconds(0.2f);
        worker.Run(Twice("a"));
        engine.Step(seconds: 0.1f);
        worker.Run(Twice("b"));
        for (var frame = 2; frame <= 5; frame++)
        {
            engine.Step(seconds: 0.1f);
            told.Add(frame.ToString());
        }
        Assert.Equal("a 2 b 3 a 4 b 5", string.Join(' ', told));

        IEnumerator Twice(string name)
        {
            yield return wait;
            told.Add(name);
            yield return wait;
            told.Add(name);
        }
    }

    [Fact]
    public void Nested_tasks_end_with_the_outer_one_from_the_inside_out()
    {
        var task = worker.Run(Outer());
        // No frame has passed, so both iterators were entered by Run and both are disposed within
        // Stop.
        task.Stop();
        Assert.Equal("outer begins, inner begins, inner ends, outer ends", string.Join(", ", told));
        // A stopped task is neither running nor completed, so completion means that it reached its
        // end.
        Assert.False(task.IsCompleted);

        IEnumerator Outer()
        {
            using var _ = new Note(told, "outer");
            yield return Inner();
        }

        IEnumerator Inner()
        {
            using var _ = new Note(told, "inner");
            yield return null;
        }
    }

    [Fact]
    public void A_task_may_stop_itself_and_ends_at_its_next_yield()
    {
        var task = worker.Run(StopsAll());
        engine.Step(3);
        Assert.Equal("all begins, still here, all ends", string.Join(", ", told));
        Assert.False(task.IsRunning);

        IEnumerator StopsAll()
        {
            using var _ = new Note(told, "all");
            yield return null;
            // The iterator is executing at this moment and can't be disposed from within. It runs
            // on to its next yield, and only then does its using block end.
            worker.StopTasks();
            told.Add("still here");
            yield return null;
            told.Add("never");
        }
    }

    [Fact]
    public void Tasks_live_as_long_as_their_object_is_switched_on()
    {
        var task = worker.Run(Endless());
        // Disabling the component leaves its tasks running, whereas switching off the object ends
        // them at once.
        worker.Enabled = false;
        engine.Step();
        Assert.True(task.IsRunning);
        worker.Object.ActiveSelf = false;
        Assert.False(task.IsRunning);
        // On an inactive object Run still returns a task, but one that is already over, so callers
        // needn't expect null.
        Assert.False(worker.Run(Endless()).IsRunning);
        worker.Object.ActiveSelf = true;
        task = worker.Run(Endless());
        // Destroy takes effect at the end of the frame, and until then the task counts as running.
        worker.Object.Destroy();
        Assert.True(task.IsRunning);
        engine.Step();
        Assert.False(task.IsRunning);
    }

    [Fact]
    public void An_error_ends_the_outer_tasks_and_no_other()
    {
        var other = worker.Run(Endless());
        var waiting = worker.Run(Outer());
        // This one waits for a task that runs by itself, so it merely sees it end and completes.
        // An iterator yielded directly, as in Outer, passes its error on to the task around it.
        var watching = worker.Run(new object[] { waiting }.GetEnumerator());
        engine.Step(2);
        Assert.Equal("lost", waiting.Error?.Message);
        Assert.False(waiting.IsRunning || waiting.IsCompleted);
        Assert.True(watching.IsCompleted);
        Assert.True(other.IsRunning);

        IEnumerator Outer()
        {
            yield return Fails();
            told.Add("never");
        }

        static IEnumerator Fails()
        {
            yield return null;
            yield return Task.FromException(new InvalidOperationException("lost"));
        }
    }

    [Fact]
    public void Waits_for_moments_keep_the_order_of_the_frame()
    {
        // The tasks start in another order than the one expected, so the result comes from the
        // phases of the frame and not from the order of starting.
        worker.Run(At("end", WaitFor.EndOfFrame));
        worker.Run(At("fixed", WaitFor.FixedStep));
        worker.Run(At("frame", null));
        // With fixed steps of 0.02 s the first frame of 0.05 s holds two and leaves 0.01 s over.
        // The second has 0.06 s to spend and holds three.
        engine.Step(2, 0.05f);
        Assert.Equal("fixed fixed frame end fixed fixed fixed frame end", string.Join(' ', told));

        IEnumerator At(string name, object? moment)
        {
            while (true)
            {
                yield return moment;
                told.Add(name);
            }
        }
    }

    [Fact]
    public void Pending_work_tells_at_once_when_it_is_done()
    {
        var pending = new Pending<string>();
        pending.Done += done => told.Add("first " + done.Result);
        var waiting = worker.Run(new object[] { pending }.GetEnumerator());
        pending.Finish("here");
        // A handler added after the end is called right away, so nobody who subscribes late misses
        // the result.
        pending.Done += done => told.Add("second " + done.Result);
        Assert.Equal("first here, second here", string.Join(", ", told));
        engine.Step(2);
        Assert.True(waiting.IsCompleted);
    }

    static IEnumerator Endless()
    {
        while (true)
            yield return null;
    }

    /// <summary>
    /// Used in a using declaration, this tells when the body of an iterator starts and when its
    /// cleanup runs, also if the task is stopped halfway.
    /// </summary>
    sealed class Note : IDisposable
    {
        readonly List<string> told;
        readonly string name;

        public Note(List<string> told, string name)
        {
            this.told = told;
            this.name = name;
            told.Add(name + " begins");
        }

        public void Dispose() => told.Add(name + " ends");
    }
}
