using System.Collections;
using Quorix;
using Tests.Engine;

namespace Tests.Game.UiFramework;

[Collection("engine")]
public sealed class SceneStackTests : IDisposable
{
    readonly BareEngine engine = new();

    public SceneStackTests()
    {
        History.Clear();
        new SceneObject("scenes").Add<Stack>();
        engine.Host.Step();
    }

    public void Dispose() => engine.Dispose();

    [Fact]
    public void A_push_pauses_the_scene_below_and_an_exit_resumes_it_with_the_event()
    {
        History.Clear();
        var upper = Stack.I!.Push(typeof(Upper), "hello");
        Assert.Same(upper, Stack.I.PeekScene(0));
        engine.Host.Step();
        upper.Complete("done", 7);
        engine.Host.Step();
        Assert.Equal(["Upper prepared after Lower", "Lower paused", "Upper created with hello", "Upper destroyed", "Lower hears done 7", "Lower resumed"], History);
        Assert.False(Stack.I.IsBusy);
    }

    [Fact]
    public void A_change_destroys_the_scene_and_all_above_it_before_the_next_one_begins()
    {
        var lower = Stack.I!.PeekScene(0)!;
        lower.Push<Upper>();
        lower.Push<Upper>();
        History.Clear();
        lower.Change<Other>();
        engine.Host.Step();
        Assert.Equal(["Other prepared after Upper", "Upper destroyed", "Upper destroyed", "Lower destroyed", "Other created with "], History);
        Assert.Null(Stack.I.PeekScene(1));
    }

    [Fact]
    public void An_event_goes_down_the_stack_until_a_handler_answers_true()
    {
        Stack.I!.Push(typeof(Upper));
        History.Clear();
        Assert.True(Stack.I.Dispatch(Word.Both));
        Assert.Equal(["Upper hears Both", "Lower hears Both"], History);
        Assert.False(Stack.I.Dispatch("unknown"));
        Assert.Throws<ArgumentException>(() => Stack.I.Dispatch(3));
    }

    [Fact]
    public void A_hook_that_fails_leaves_the_stack_free_for_the_next_transition()
    {
        Stack.I!.Push(typeof(Broken));
        engine.Host.Step();
        Assert.False(Stack.I.IsBusy);
        var called = false;
        Stack.I.InvokeAfterTransition(() => called = true);
        engine.Host.Step();
        Assert.True(called);
    }

    static readonly List<string> History = [];

    public enum Word { Both }

    class Stack : GameSceneManager<Lower>;

    public abstract class Told : GameScene
    {
        protected void Tell(string what) => History.Add($"{GetType().Name} {what}");
        public override IEnumerator OnPrepare(GameScene? previousScene)
        {
            if (previousScene != null) Tell($"prepared after {previousScene.GetType().Name}");
            yield break;
        }
        public override void OnCompleteCreateScene() => Tell($"created with {Param}");
        public override void OnCompletePauseScene() => Tell("paused");
        public override void OnCompleteResumeScene() => Tell("resumed");
        public override void OnCompleteDestroyScene() => Tell("destroyed");
    }

    public class Lower : Told
    {
        [SceneEventHandler("done")] public void Done(int number) => Tell($"hears done {number}");
        [SceneEventHandler(Word.Both)] public bool Both() { Tell("hears Both"); return true; }
    }

    public class Upper : Told
    {
        [SceneEventHandler(Word.Both)] public bool Both() { Tell("hears Both"); return false; }
    }

    public class Other : Told;

    public class Broken : GameScene
    {
        public override void OnStartCreateScene() => throw new InvalidOperationException("this scene can't be created");
    }
}
