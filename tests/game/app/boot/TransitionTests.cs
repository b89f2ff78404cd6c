/*
 * Checks when the screen is covered and uncovered while scene changes, a live's own transition and
 * dialogs overlap. A RequestOut is later answered by one RequestIn, and Wait steps the game until
 * the returned future completes. The configs made by Cover write their callbacks into `heard`,
 * whose order shows how requests were interleaved. TurnTips belongs to the test of the shared
 * cover and needs that cover to be up.
 */
using Brevant;
using Brevant.Live;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

namespace Tests.Game.App.Boot;

public sealed class TransitionTests : PlayedTests
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each begins in the room with an empty list.
    /// </summary>
    public TransitionTests() => player.EnterRoom();

    readonly List<string> heard = [];

    /// <summary>
    /// `who` marks the lines in `heard`. A `name` without an asset gives a cover that can't be
    /// loaded.
    /// </summary>
    SceneTransitionConfig Cover(string who, string name = TransitionManager.Transition_Name_PellGateGreen) =>
        new()
        {
            AssetPath = TransitionManager.Trainsition_Path + name,
            AssetName = name,
            Parent = UIManager.I.Transform,
            TipTransitionCategory = TipTransitionCategory.Map,
            OnStartOut = () => heard.Add($"{who} covers"),
            OnCompleteOut = () => heard.Add($"{who} covered"),
            OnStartIn = () => heard.Add($"{who} uncovers"),
            OnCompleteIn = () => heard.Add($"{who} uncovered"),
        };

    [Fact]
    public void A_cover_that_is_missing_keeps_nobody_waiting()
    {
        var cover = TransitionManager.I.RequestOut(Cover("a", "nothing"));
        // Says no to the question that comes up when the cover isn't found; the request still has
        // to complete.
        player.Tap("いいえ");
        Wait(cover, "the end of the search");
        Wait(TransitionManager.I.RequestIn(), "the way on");

        // The callbacks come in the usual order though no cover was shown, so a caller that waits
        // for them goes on.
        Assert.Equal(["a covers", "a covered", "a uncovers", "a uncovered"], heard);
        Assert.False(TransitionManager.I.IsTransitioning || InputManager.I.UIBlocker.IsLocked);
    }

    [Fact]
    public void Two_who_need_a_cover_at_once_share_one_with_its_tips()
    {
        Wait(TransitionManager.I.RequestOut(Cover("a")), "the cover");
        Wait(TransitionManager.I.RequestOut(Cover("b")), "the other one's turn");
        Wait(TransitionManager.I.RequestIn(), "the answer to the first who is done");
        // Two asked for the cover and one is done, so it stays and input remains locked until the
        // second RequestIn.
        Assert.True(TransitionManager.I.IsTransitioning && InputManager.I.UIBlocker.IsLocked);
        TurnTips();

        Wait(TransitionManager.I.RequestIn(), "the end of the cover");

        // Covering is told one after the other, uncovering together: both starts come before
        // either end.
        Assert.Equal(
            [
                "a covers",
                "a covered",
                "b covers",
                "b covered",
                "a uncovers",
                "b uncovers",
                "a uncovered",
                "b uncovered",
            ],
            heard
        );
        Assert.False(TransitionManager.I.IsTransitioning || InputManager.I.UIBlocker.IsLocked);
        player.AssertNoErrors();
    }

    [Fact]
    public void Who_leaves_a_live_while_its_stage_is_covered_keeps_the_next_scene_covered()
    {
        var live = new LiveTransition(new EventDispatcher<EventHandlerAttribute>());
        var isCovered = false;
        live.OutIn(
            new LiveTransition.TransitionOutInParam(LiveTransition.TransitionType.PellGate, () => isCovered = true)
            {
                DelayTime = 1,
            }
        );
        player.WaitFor(() => isCovered, "the covered stage");
        // From here on the next scene needs the cover too, before the live gives up its own.
        Wait(TransitionManager.I.RequestOut(Cover("the next scene")), "its turn");
        live.Dispose();
        // Leaves time for an uncovering by the disposed live to show. The cover must still be up
        // and not even fading.
        player.Rest(2);
        Assert.True(TransitionManager.I is { IsTransitioning: true, IsFading: false });

        Wait(TransitionManager.I.RequestIn(), "the next scene");
        Assert.False(TransitionManager.I.IsTransitioning);
    }

    /// <summary>Turns the tips with the button, and back with a swipe.</summary>
    void TurnTips()
    {
        var tips = SceneObject.FindAny<TipsController>()!;
        // Despite the `!` this is null as long as no child has that name, and the first wait
        // depends on it.
        Box Part(string name) => tips.Object.GetAllInChildren<Box>().Find(part => part.Object.Name == name)!;
        // The dots have to be checked first, because Tip reads them without a check for null.
        player.WaitFor(() => Part("m_DotRoot") is not null && Tip().Picture is not null, "the first tip");
        var first = Tip();
        Assert.Equal(0, first.Dot);
        player.TapNamed("m_NextButton");
        player.WaitFor(() => Tip() is { Dot: 1 } next && next.Picture != first.Picture, "the next tip");
        // A swipe to the right goes back from tip 1 to tip 0.
        Swipe(200);
        player.WaitFor(() => Tip() == first, "the first tip again");
        // 50 is too short to turn the page, so the same tip stays open.
        Swipe(-50);
        Assert.Equal(first, Tip());
        // Going back from the first tip leads round to the last. With five dots that is index 4.
        Swipe(200);
        player.WaitFor(() => Tip().Dot == Part("m_DotRoot").Object.Children.Count - 1, "the last tip");

        void Swipe(float way)
        {
            // The page has to be at rest, or `before` would be a place in the middle of a
            // movement.
            player.Step(60);
            var before = Part("m_Page").Anchored.X;
            // During the drag the page must follow the finger's direction; after the later steps
            // it has to be back at its place, whether or not the tip was turned.
            player.Drag(tips.Box, new Vector2(way, 0), () =>
                Assert.Equal(Math.Sign(way), Math.Sign(Part("m_Page").Anchored.X - before))
            );
            player.Step(60);
            Assert.Equal(before, Part("m_Page").Anchored.X, .1f);
        }

        // The coloured dot shows which tip is open.
        (Sprite? Picture, int Dot) Tip() =>
            (
                tips.Object.GetInChildren<ImageBundleHelper>()?.Image.Sprite,
                Part("m_DotRoot").Object.GetAllInChildren<Image>().FindIndex(dot => dot.Color == tips.SelectedDotColor)
            );
    }

    [Fact]
    public void An_error_can_be_answered_while_input_is_blocked()
    {
        using var block = InputManager.I.UIBlocker.HandledLock();
        // Doesn't block input itself, so the lock above is what the dialog's button has to get
        // past.
        using var request = UIManager.I.Indicator!.ShowConnecting(isBlockUI: false);
        var sign = SceneObject.FindByName("m_connecting")!.Get<CanvasGroup>()!;
        player.WaitFor(() => sign.Alpha == 1, "the sign of a request");
        var answer = UIManager.I.OpenErrorDialog(ErrorCode.UNKNOWN, ErrorCode.UNKNOWN);
        // The sign of the request has to give way to the dialog although the request is still
        // open.
        player.WaitFor(() => sign.Alpha == 0, "words without a sign over them");
        player.Tap("OK");
        // No dialog may be left under the middle of the screen; hitting nothing at all is fine
        // too.
        Assert.Null(HitTest.FindFirst(new Vector2(Screen.Width, Screen.Height) / 2)?.GetInParents<UIDialog>());
        Wait(answer, "the end of the dialog");
    }

    void Wait(IFuture future, string what) => player.WaitFor(() => future.Completed, what);
}
