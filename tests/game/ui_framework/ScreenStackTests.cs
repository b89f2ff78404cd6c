/*
 * Checks how UIStacker pushes and pops screens and how UIQueueing shows dialogs one after another,
 * above all when a screen fails, is withdrawn or gets stuck. Loads gives a request a template
 * whose name and component type decide how the screen behaves: "broken" throws while opening, and
 * Slow has a transition that does not finish by itself. Screens and the nested Stack write their
 * hooks into the static history, which tests compare after stepping the engine. Requests return
 * futures, so a test can also see which of them succeeded, failed or still wait.
 */
using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.UGUIExtension;
using Tests.Engine;

namespace Tests.Game.UiFramework;

[Collection("engine")]
public sealed class ScreenStackTests : IDisposable
{
    readonly BareEngine engine = new();
    static readonly List<string> history = [];
    readonly Stack stack;

    public ScreenStackTests()
    {
        // The list is static and would otherwise still hold the lines of the previous test.
        history.Clear();
        stack = new SceneObject("stack").Add<Stack>();
    }

    public void Dispose() => engine.Dispose();

    [Fact]
    public void Screens_open_hide_and_come_back_in_order()
    {
        // The first push begins inside this call, while Before is still null. The second must find
        // this request complete, or OnBeginPush would write "too early" in place of "begin push".
        // The callback itself is heard later, after the second screen has opened.
        stack.Before = stack.Push<Screen>("first", Loads("first")).ObserveSuccess(_ => history.Add("caller hears"));
        stack.Push<Screen>("second", Loads("second"));
        engine.Step(5);
        Assert.Equal("second", ((Screen)stack.Peek()!).Object.Name);
        stack.Pop();
        engine.Step(5);
        Assert.Equal(
            [
                "begin push",
                "first open",
                "first show",
                "end push",
                "begin push",
                "first hide",
                "second open",
                "caller hears",
                "second show",
                "end push",
                "begin pop",
                "second hide",
                "second close",
                "first show",
                "end pop",
            ],
            history
        );
        // Popping removes the object of the closed screen, so only "first" is left.
        Assert.Single(stack.Object.Children);
    }

    [Fact]
    public void A_stack_that_is_switched_off_while_it_works_goes_on_when_it_is_back()
    {
        stack.Push<Screen>("first", Loads("first"));
        engine.Step(5);
        var cut = stack.Push<Screen>("cut", Loads("cut"));
        var next = stack.Push<Screen>("next", Loads("next"));
        // One step brings the second push under way but not to its end, so the switch-off hits
        // "cut" in the middle of its work while "next" is still waiting.
        engine.Step();
        stack.Object.ActiveSelf = false;
        engine.Step(3);
        Assert.False(cut.Completed);
        stack.Object.ActiveSelf = true;
        engine.Step(10);
        // The interrupted request is given up as failed and the waiting one is carried out. The
        // two children are "first" and "next", so nothing of "cut" stays behind.
        Assert.True(cut.Failed && next.Succeeded);
        Assert.Equal("next", ((Screen)stack.Peek()!).Object.Name);
        Assert.Equal(2, stack.Object.Children.Count);
        // Even a request that was cut off gets its closing hook, so code that blocks input in one
        // and frees it in the other stays balanced.
        Assert.Equal(history.Count(line => line == "begin push"), history.Count(line => line == "end push"));
    }

    [Fact]
    public void What_cannot_be_shown_ends_its_request_and_not_the_next()
    {
        // Four requests with four ends: the load fails, OnOpen throws, the caller gives up before
        // its turn, and the last one works. Each failure must stay with its own request.
        var missing = stack.Push<Screen>("missing", new UIStacker.DefaultParam { loadFunction = _ => Failed() });
        var broken = stack.Push<Screen>("broken", Loads("broken"));
        var abandoned = stack.Push<Screen>("abandoned", Loads("abandoned"));
        var last = stack.Push<Screen>("last", Loads("last"));
        // Disposed before the engine steps, so this screen is not even opened.
        abandoned.Dispose();
        engine.Step(10);
        Assert.True(missing.Failed && broken.Failed);
        Assert.True(last.Succeeded);
        Assert.Single(stack.Object.Children);
        Assert.DoesNotContain("abandoned open", history);
        Assert.Equal(history.Count(line => line == "begin push"), history.Count(line => line == "end push"));
    }

    [Fact]
    public void What_was_covered_by_a_broken_screen_is_shown_again()
    {
        stack.Push<Screen>("first", Loads("first"));
        stack.Push<Screen>("broken", Loads("broken"));
        engine.Step(10);
        Assert.Equal("first", ((Screen)stack.Peek()!).Object.Name);
        // The covered screen is hidden before the new one opens. When that one fails, the old one
        // has to be shown again, or the player would be left with an empty stack view. The last
        // four lines leave out how "first" came up.
        Assert.Equal(["first hide", "broken open", "first show", "end push"], history[^4..]);
    }

    [Fact]
    public void A_screen_that_is_switched_off_while_it_appears_holds_nobody_up()
    {
        var first = stack.Push<Slow>("first", Loads<Slow>("first"));
        var second = stack.Push<Screen>("second", Loads("second"));
        engine.Step(5);
        // Endless stays in Showing and does not call back, so the request is still open after five
        // steps.
        Assert.False(first.Completed);
        ((Screen)stack.Peek()!).Object.ActiveSelf = false;
        // A screen that is switched off counts as having finished its transition, which frees its
        // own request and the push behind it.
        engine.Step(10);
        Assert.True(first.Succeeded && second.Succeeded);
    }

    [Fact]
    public void A_screen_that_somebody_else_hides_meanwhile_holds_nobody_up()
    {
        stack.Push<Slow>("first", Loads<Slow>("first"));
        engine.Step(5);
        var transition = ((Screen)stack.Peek()!).Object.Get<Endless>()!;
        // Setting the state by hand ends the first push without a callback, so the stack has to
        // watch CurrentState as well as onComplete.
        transition.State = UITransitionState.Show;
        var second = stack.Push<Screen>("second", Loads("second"));
        engine.Step(5);
        // The push of "second" first hides "first", and Endless stays in Hiding until the test
        // moves it on.
        Assert.False(second.Completed);
        transition.State = UITransitionState.Hide;
        engine.Step(5);
        Assert.True(second.Succeeded);
    }

    [Fact]
    public void Going_back_to_a_screen_closes_all_above_it()
    {
        stack.Push<Base>("base", Loads<Base>("base"));
        stack.Push<Screen>("a", Loads("a"));
        stack.Push<Screen>("b", Loads("b"));
        // These three wait behind the pushes. The first closes "b" and "a" and yields the base
        // screen; the second finds Base on top already and succeeds with null; the third asks for
        // a type that isn't on the stack and fails.
        var back = stack.PopTo<Base>();
        var again = stack.PopTo<Base>();
        var unknown = stack.PopTo<Other>();
        engine.Step(20);
        Assert.Equal("base", back.Value!.Object.Name);
        Assert.True(again.Succeeded && again.Value is null);
        Assert.IsType<InvalidOperationException>(unknown.Error);
        Assert.Same(back.Value, stack.Peek());
    }

    [Fact]
    public void Dialogs_wait_for_one_another_and_can_be_withdrawn()
    {
        var queue = new SceneObject("queue").Add<UIQueueing>();
        var first = queue.Push<Screen>("first", Loads("first"));
        var second = queue.Push<Screen>("second", Loads("second"));
        var broken = queue.Push<Screen>("broken", Loads("broken"));
        var last = queue.Push<Screen>("last", Loads("last"));
        // Unlike the stack, the queue does not even open the second dialog while the first is up.
        engine.Step(5);
        Assert.Equal(["first open", "first show"], history);
        // Escape goes to the dialog that is showing and returns true because there is one.
        // "second" is then closed before its turn and leaves no line, while closing "first" twice
        // still hides and closes it once.
        Assert.True(queue.Escape());
        ((UIQueueing.IControl)second).Close();
        ((UIQueueing.IControl)first).Close();
        ((UIQueueing.IControl)first).Close();
        engine.Step(10);
        Assert.Equal(
            [
                "first open",
                "first show",
                "first escape",
                "first hide",
                "first close",
                "broken open",
                "last open",
                "last show",
            ],
            history
        );
        Assert.True(broken.Opend.Failed && last.Opend.Succeeded);
        // Closing a dialog that failed to open is answered at once, as nothing is left to hide.
        Assert.True(((UIQueueing.IControl)broken).Close().Value);
    }

    UIStacker.DefaultParam Loads(string name) => Loads<Screen>(name);

    /// <summary>
    /// Makes load parameters whose function builds a new template at each call and returns it in a
    /// future that has already succeeded. The component type T sets the behaviour, and the name
    /// shows up in the history.
    /// </summary>
    UIStacker.DefaultParam Loads<T>(string name)
        where T : Screen =>
        new()
        {
            loadFunction = _ =>
            {
                var template = new SceneObject(name);
                template.Add<T>();
                var future = new Future<SceneObject>();
                future.Success(template);
                return future;
            },
        };

    static Future<SceneObject> Failed()
    {
        var future = new Future<SceneObject>();
        future.Fail(new FileNotFoundException());
        return future;
    }

    public class Stack : UIStacker
    {
        /// <summary>A request that must be complete before the next one begins.</summary>
        public IFuture? Before;

        /// <summary>
        /// A null Before does not match the pattern, so tests that leave it unset get the plain
        /// line.
        /// </summary>
        protected override IFuture OnBeginPush() =>
            Tell(Before is { Completed: false } ? "too early" : "begin push", base.OnBeginPush());

        protected override IFuture OnEndPush() => Tell("end push", base.OnEndPush());

        protected override IFuture OnBeginPop() => Tell("begin pop", base.OnBeginPop());

        protected override IFuture OnEndPop() => Tell("end pop", base.OnEndPop());

        /// <summary>
        /// The base hook has already run when this is entered, as it is an argument; its future is
        /// passed on so that the stack still waits for it.
        /// </summary>
        IFuture Tell(string what, IFuture next)
        {
            history.Add(what);
            return next;
        }
    }

    public class Screen : StackableUIBase<UIStacker.DefaultParam>
    {
        /// <summary>
        /// The line is written before the pause and the exception comes a frame later, so a broken
        /// screen does appear in the history as opened.
        /// </summary>
        public override IEnumerator OnOpen(UIStacker.DefaultParam? param)
        {
            Tell("open");
            yield return null;
            if (Object.Name == "broken")
                throw new InvalidOperationException("this screen can't open");
        }

        public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

        public override IEnumerator OnShow()
        {
            Tell("show");
            yield break;
        }

        public override IEnumerator OnHide()
        {
            Tell("hide");
            yield break;
        }

        public override IEnumerator OnClose()
        {
            Tell("close");
            yield break;
        }

        public override void OnEscape(Action? onComplete) => Tell("escape");

        void Tell(string what) => history.Add($"{Object.Name} {what}");
    }

    public class Slow : Screen
    {
        /// <summary>
        /// Added on creation so that GetTransition finds it; a plain Screen adds none.
        /// </summary>
        protected override void OnCreated() => Object.Add<Endless>();
    }

    /// <summary>
    /// A transition that starts but does not finish: it drops onComplete, and only a test that sets
    /// State can bring it to Show or Hide.
    /// </summary>
    public class Endless : UITransitionBase
    {
        public UITransitionState State;

        public override UITransitionState CurrentState => State;

        public override void Show(Action? onComplete) => State = UITransitionState.Showing;

        public override void Hide(Action? onComplete) => State = UITransitionState.Hiding;
    }

    public class Base : Screen;

    public class Other : Screen;
}
