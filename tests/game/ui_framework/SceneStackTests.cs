/*
 * Checks the order in which a GameSceneManager prepares, pauses, creates, resumes and destroys its
 * scenes, and how events, fades and engine scenes fit into it. The scenes at the end of the class
 * derive mostly from Told, which writes each hook it hears into the static History; the tests
 * compare that list with the expected order. The constructor puts Lower at the bottom of a new
 * stack, and a test then pushes, changes or completes scenes and steps the engine so that
 * transitions can go on. A test that cares only about later steps clears History first.
 */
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
        // History is static and outlives the test instance, so lines of the previous test have to
        // go before the stack starts.
        History.Clear();
        new SceneObject("scenes").Add<Stack>();
        // This step lets the first scene, Lower, be created; the tests rely on finding it at the
        // bottom.
        engine.Host.Step();
    }

    public void Dispose() => engine.Dispose();

    [Fact]
    public void A_push_pauses_the_scene_below_and_an_exit_resumes_it_with_the_event()
    {
        History.Clear();
        var upper = Stack.I!.Push(typeof(Upper), "hello");
        // Index 0 is the top of the stack, and the pushed scene is there at once, before the
        // engine steps.
        Assert.Same(upper, Stack.I.PeekScene(0));
        engine.Host.Step();
        // The name picks the handler marked "done" in the scene below, and 7 becomes its int
        // parameter. The event arrives after Upper is destroyed but before Lower is resumed.
        upper.Complete("done", 7);
        engine.Host.Step();
        Assert.Equal(
            [
                "Upper prepared after Lower",
                "Lower paused",
                "Upper created with hello",
                "Upper destroyed",
                "Lower hears done 7",
                "Lower resumed",
            ],
            History
        );
        Assert.False(Stack.I.IsBusy);
    }

    [Fact]
    public void A_scene_that_leaves_already_prepares_no_other_one()
    {
        var lower = Stack.I!.PeekScene(0)!;
        lower.Change<Other>();
        History.Clear();
        // The first Change has not been stepped to its end, so Lower is already leaving. The
        // refusal has to come before OnPrepare of the new scene, which is why History must stay
        // empty.
        Assert.Throws<InvalidOperationException>(() => lower.Change<Upper>());
        Assert.Empty(History);
    }

    [Fact]
    public void A_change_destroys_the_scene_and_all_above_it_before_the_next_one_begins()
    {
        var lower = Stack.I!.PeekScene(0)!;
        lower.Push<Upper>();
        lower.Push<Upper>();
        History.Clear();
        // Change is called on the lowest of three scenes, so both Uppers go first, from the top
        // down, then Lower. Other is prepared while they still exist and hears of the top scene as
        // its predecessor. It has no parameter, so its line ends after "with ".
        lower.Change<Other>();
        engine.Host.Step();
        Assert.Equal(
            [
                "Other prepared after Upper",
                "Upper destroyed",
                "Upper destroyed",
                "Lower destroyed",
                "Other created with ",
            ],
            History
        );
        Assert.Null(Stack.I.PeekScene(1));
    }

    [Fact]
    public void An_event_goes_down_the_stack_until_a_handler_answers_true()
    {
        Stack.I!.Push(typeof(Upper));
        History.Clear();
        // Upper answers false, so the event goes on to Lower, whose true ends the search and
        // becomes the result.
        Assert.True(Stack.I.Dispatch(Word.Both));
        Assert.Equal(["Upper hears Both", "Lower hears Both"], History);
        // A name without a handler is merely unanswered, whereas an int is no valid kind of event
        // and throws.
        Assert.False(Stack.I.Dispatch("unknown"));
        Assert.Throws<ArgumentException>(() => Stack.I.Dispatch(3));
    }

    [Fact]
    public void A_hook_that_fails_leaves_the_stack_free_for_the_next_transition()
    {
        // Broken throws in OnStartCreateScene. The manager must still end the transition, or
        // IsBusy would stay true and the callback below would wait forever.
        Stack.I!.Push(typeof(Broken));
        engine.Host.Step();
        Assert.False(Stack.I.IsBusy);
        var called = false;
        Stack.I.InvokeAfterTransition(() => called = true);
        engine.Host.Step();
        Assert.True(called);
    }

    [Fact]
    public void Engine_scenes_come_and_go_while_the_screen_is_covered_and_shared_ones_stay()
    {
        Stack.I!.AddComponent(new Shared());
        Stack.I.AddComponent(new Fades());
        var first = Stack.I.Push(typeof(InTown));
        engine.Step(3);
        // Both scenes require "town", so the change neither unloads nor loads it; the expected
        // list has a single "load town" and a single "unload town".
        var second = first.Change<AlsoInTown>();
        engine.Step(3);
        // The stage is completed right after its push, yet it is still loaded and unloaded in
        // full, because its loading has already been asked for.
        second.Push<OnStage>().Complete(null, null);
        engine.Step(3);
        second.Complete(null, null);
        engine.Step(3);
        // Only the end of the stage asks for a fade; the other half of that one lasts as long as by default.
        Assert.Equal(
            ["load town", "load stage", "out 3", "unload stage", "in 1", "unload town"],
            History.Where(line => char.IsLower(line[0]))
        );

        // The scene is left before its engine scene has been loaded.
        Stack.I.AddComponent(new Late());
        // The same push and Complete as above, but Late now holds the transition for a frame, so
        // the scene is gone before its loading would begin.
        Stack.I.Push<OnStage>().Complete(null, null);
        History.Clear();
        engine.Step(5);
        Assert.DoesNotContain("load stage", History);
    }

    static readonly List<string> History = [];

    /// <summary>
    /// Loads nothing: it only records the names it is asked for. Lines from components begin with a
    /// small letter and those from scenes with a type name, which is how the test tells them apart.
    /// </summary>
    class Shared : SharedEngineScene
    {
        protected override IEnumerator LoadScene(string name)
        {
            History.Add("load " + name);
            yield return null;
        }

        protected override IEnumerator UnloadScene(string name)
        {
            History.Add("unload " + name);
            yield return null;
        }
    }

    class Late : GameSceneManagerComponent
    {
        public override IEnumerator OnStartPushTransition(GameScene nextScene, GameScene? lastScene)
        {
            yield return null;
        }
    }

    class Fades : FadeController<int>
    {
        protected override IEnumerator OnRequestFadeIn(float length, int arg)
        {
            History.Add($"in {length}");
            yield return null;
        }

        protected override IEnumerator OnRequestFadeOut(float length, int arg)
        {
            History.Add($"out {length}");
            yield return null;
        }

        /// <summary>
        /// Used where a scene gives no length of its own, hence "in 1" after the "out 3" that
        /// OnStage asks for.
        /// </summary>
        protected override float GetDefaultFadeDuration() => 1;
    }

    public class InTown : Told, IRequireEngineScene
    {
        public string GetRequiredEngineSceneName() => "town";
    }

    public class AlsoInTown : InTown;

    public class OnStage : Told, IRequireEngineScene, IHasFadeConfig
    {
        public string GetRequiredEngineSceneName() => "stage";

        public FadeConfig GetFadeConfig() => new(0, 3, 0, 0);
    }

    public enum Word
    {
        Both,
    }

    class Stack : GameSceneManager<Lower>;

    public abstract class Told : GameScene
    {
        /// <summary>
        /// GetType gives the concrete class, so one base class serves Lower, Upper and the others
        /// under their own names.
        /// </summary>
        protected void Tell(string what) => History.Add($"{GetType().Name} {what}");

        public override IEnumerator OnPrepare(GameScene? previousScene)
        {
            // The first scene of the stack has no predecessor and records nothing here.
            if (previousScene is not null)
                Tell($"prepared after {previousScene.GetType().Name}");
            yield break;
        }

        public override void OnCompleteCreateScene() => Tell($"created with {Param}");

        public override void OnCompletePauseScene() => Tell("paused");

        public override void OnCompleteResumeScene() => Tell("resumed");

        public override void OnCompleteDestroyScene() => Tell("destroyed");
    }

    public class Lower : Told
    {
        [SceneEventHandler("done")]
        public void Done(int number) => Tell($"hears done {number}");

        [SceneEventHandler(Word.Both)]
        public bool Both()
        {
            Tell("hears Both");
            return true;
        }
    }

    public class Upper : Told
    {
        [SceneEventHandler(Word.Both)]
        public bool Both()
        {
            Tell("hears Both");
            return false;
        }
    }

    public class Other : Told;

    /// <summary>
    /// Derives from GameScene directly and not from Told, so it leaves no lines in History.
    /// </summary>
    public class Broken : GameScene
    {
        public override void OnStartCreateScene() => throw new InvalidOperationException("this scene can't be created");
    }
}
