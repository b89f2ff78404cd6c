/*
 * Records the hooks of components as "name hook" in one list and compares it with the order
 * expected. Most scenes start from a family of parent and child that is built while switched off,
 * so that waking it is a step of its own. Tests then switch, destroy or step, and take the list
 * after each action. This separates what happens at once from what waits for the frame.
 */
namespace Tests.Engine.Objects;

[Collection("engine")]
public sealed class HookTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Static, so that components can write to it without knowing the test. That works because
    /// tests of one collection don't run at the same time.
    /// </summary>
    static readonly List<string> Told = [];

    /// <summary>
    /// The runner makes a new instance for each test, so every test begins with an empty list.
    /// </summary>
    public HookTests() => Told.Clear();

    class Teller : Component
    {
        protected override void OnCreated() => Tell("created");

        protected override void OnEnabled() => Tell("enabled");

        protected override void OnFirstFrame() => Tell("first");

        protected override void OnFrame() => Tell("frame");

        protected override void OnLateFrame() => Tell("late");

        protected override void OnDisabled() => Tell("disabled");

        protected override void OnDestroyed() => Tell("destroyed");

        void Tell(string hook) => Told.Add($"{Object.Name} {hook}");
    }

    sealed class SwitchesItselfOff : Teller
    {
        /// <summary>
        /// Replaces the hook without calling the base, so even "created" goes untold and the list
        /// has to stay empty.
        /// </summary>
        protected override void OnCreated() => Enabled = false;
    }

    sealed class DestroysOther : Component
    {
        public SceneObject Other = null!;

        /// <summary>
        /// Runs while the engine is already clearing away destroyed things, and so asks for another
        /// destruction in the middle of that work. Other must be set before this happens.
        /// </summary>
        protected override void OnDestroyed() => Other.Destroy();
    }

    static SceneObject Family()
    {
        // Being inactive from the start keeps hooks from running while the components are added
        // one by one.
        var parent = new SceneObject("parent") { ActiveSelf = false };
        parent.Add<Teller>();
        new SceneObject("child", parent).Add<Teller>();
        return parent;
    }

    /// <summary>
    /// Empties the list as it reads it, so each check sees only what came since the last one.
    /// </summary>
    static string TakeTold()
    {
        var told = string.Join(", ", Told);
        Told.Clear();
        return told;
    }

    [Fact]
    public void A_tree_that_wakes_up_creates_all_before_it_enables_any()
    {
        var parent = Family();
        Assert.Equal("", TakeTold());
        parent.ActiveSelf = true;
        Assert.Equal("parent created, child created, parent enabled, child enabled", TakeTold());
        engine.Step();
        Assert.Equal("parent first, child first, parent frame, child frame, parent late, child late", TakeTold());
        // Switching off and on repeats only disabled and enabled. Created and first come once in a
        // component's life.
        parent.ActiveSelf = false;
        parent.ActiveSelf = true;
        engine.Step();
        Assert.Equal(
            "parent disabled, child disabled, parent enabled, child enabled, parent frame, child frame, parent late, child late",
            TakeTold()
        );
    }

    [Fact]
    public void Destroyed_things_are_absent_at_once_and_end_with_the_frame()
    {
        var parent = Family();
        var child = parent.Children[0];
        var teller = child.Get<Teller>()!;
        parent.ActiveSelf = true;
        Told.Clear();

        child.Destroy();
        // A second call must change nothing, so "disabled" is told once.
        child.Destroy();
        Assert.Equal("child disabled", TakeTold());
        Assert.False(teller.Exists());
        Assert.Null(parent.Find("child"));
        // Searching from the parent no longer finds the child, but the object keeps its components
        // and its place among the children until the frame ends.
        Assert.Same(teller, child.Get<Teller>());
        Assert.Single(parent.Children);
        engine.Step();
        Assert.Equal("parent first, parent frame, parent late, child destroyed", TakeTold());
        Assert.Empty(parent.Children);

        // Needs no frame: both last hooks run within the call.
        parent.DestroyNow();
        Assert.Equal("parent disabled, parent destroyed", TakeTold());
    }

    [Fact]
    public void What_the_last_hooks_destroy_goes_in_the_same_frame()
    {
        var other = Family();
        other.ActiveSelf = true;
        var first = new SceneObject("first");
        first.Add<DestroysOther>().Other = other;
        first.Destroy();
        engine.Step();
        // Only the end is compared, because the hooks of the first frame come before it. One step
        // must finish both rounds of destruction.
        Assert.EndsWith("parent destroyed, child destroyed", TakeTold());
        Assert.DoesNotContain(other, EngineScene.Active.Roots);
    }

    [Fact]
    public void Switching_itself_off_while_created_keeps_the_others_away()
    {
        new SceneObject("quiet").Add<SwitchesItselfOff>();
        engine.Step();
        Assert.Equal("", TakeTold());
    }

    [Fact]
    public void Destroying_later_follows_game_time()
    {
        var thing = new SceneObject("thing");
        thing.Destroy(0.5f);
        // After 0.4 s it is still there and after 0.6 s it is gone. Neither check falls on 0.5 s
        // itself, where rounding could decide.
        engine.Step(4, 0.1f);
        Assert.True(thing.Exists());
        engine.Step(2, 0.1f);
        Assert.False(thing.Exists());
    }
}
