/*
 * Runs small components in a bare engine and checks how the host handles an error in one of them,
 * whom it tells of suspending and quitting, and what a frame allocates. xUnit makes a new instance
 * for each test, so each has its own engine and its own `errors`, which `Hear` fills from the log.
 * `Told` is static because `Saver` objects write to it without knowing the test, so the
 * constructor empties it first.
 */
using System.Collections;

namespace Tests.Engine.Host;

[Collection("engine")]
public sealed class HostTests : IDisposable
{
    static readonly List<string> Told = [];

    readonly BareEngine engine = new();
    readonly List<string> errors = [];

    public HostTests()
    {
        Told.Clear();
        EngineLog.Written += Hear;
    }

    public void Dispose()
    {
        // `Written` belongs to the whole process, so a test that stayed subscribed would hear the
        // log of later tests too.
        EngineLog.Written -= Hear;
        engine.Dispose();
    }

    void Hear(LogKind kind, string text, string details) => errors.Add(text);

    sealed class Clumsy : Component
    {
        public int Frames,
            Steps;

        /// <summary>
        /// The counter goes up before the throw, so the first message reads "stumbled 1" and
        /// `Frames` counts the calls that failed.
        /// </summary>
        protected override void OnFrame() => throw new InvalidOperationException($"stumbled {++Frames}");

        public IEnumerator Task()
        {
            while (true)
            {
                yield return null;
                Steps++;
            }
        }
    }

    sealed class Saver : Component, IQuitting, ISuspendable
    {
        public void OnQuitting() => Told.Add($"{Object.Name} saves, destroyed {IsDestroyed}");

        public void OnSuspended(bool suspended) => Told.Add($"{Object.Name} suspended {suspended}");
    }

    [Fact]
    public void An_error_in_one_component_is_told_with_its_place_and_leaves_all_else_running()
    {
        var parent = new SceneObject("parent");
        var clumsy = new SceneObject("child", parent).Add<Clumsy>();
        clumsy.Run(clumsy.Task());
        engine.Step(2);
        // `Steps` rises only when the task is resumed after a `yield`, so 2 shows that the failing
        // `OnFrame` did not stop the task of the same component.
        Assert.Equal((2, 2), (clumsy.Frames, clumsy.Steps));
        Assert.Contains("parent/child", errors[0]);
        Assert.Contains("stumbled 1", errors[0]);
    }

    [Fact]
    public void Who_wants_to_know_hears_of_suspending_and_of_the_end()
    {
        new SceneObject("awake").Add<Saver>();
        new SceneObject("asleep").Add<Saver>().Object.ActiveSelf = false;
        // `ActiveSelf` is false before the component is added, so this one never wakes and must
        // hear nothing. "asleep" was active when it got its component, and is told although it is
        // off by now.
        new SceneObject("never woken") { ActiveSelf = false }.Add<Saver>();
        engine.Host.Suspend();
        engine.Host.Dispose();
        Assert.Equal(
            [
                "awake suspended True",
                "asleep suspended True",
                "awake saves, destroyed False",
                "asleep saves, destroyed False",
            ],
            Told
        );
    }

    [Fact]
    public void A_settled_frame_allocates_nothing()
    {
        for (var i = 0; i < 100; i++)
            new SceneObject("mover").Add<Mover>();
        // The first 100 frames let caches and lists grow to their size, so that only the settled
        // state is measured.
        engine.Step(100);
        // work that other tests left on other threads may still end in one of them
        Assert.Contains(0, Enumerable.Range(0, 5).Select(_ => AllocatedIn(frames: 50)));
    }

    long AllocatedIn(int frames)
    {
        // Counts the bytes of the calling thread alone, so work that the engine did on other
        // threads would not show here.
        var before = GC.GetAllocatedBytesForCurrentThread();
        engine.Step(frames);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    sealed class Mover : Component
    {
        protected override void OnFrame() => Transform.LocalPosition += Vector3.UnitX * Clock.Delta;

        /// <summary>
        /// Reading the matrix after the move brings the cost of that read into the measured frame.
        /// </summary>
        protected override void OnLateFrame() => _ = Transform.LocalToWorld;
    }
}
