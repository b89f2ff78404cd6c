/*
 * Feeds touches and wheel turns to InputManager on a bare engine and checks which gestures come
 * out. The constructor registers one Listener for gestures and for the press rate. It adds up
 * swipes, pinches and flicks, so tests compare totals since their start and not single events.
 * Touch sends one event and steps one frame, and Swipe builds on it, so its number of frames sets
 * the speed.
 */
using Brevant;
using Tests.Engine;

namespace Tests.Game.App.Inputs;

[Collection("engine")]
public sealed class InputTests : IDisposable
{
    readonly BareEngine engine = new();
    readonly InputManager input;
    readonly Listener heard = new();

    public InputTests()
    {
        input = new SceneObject("Input").Add<InputManager>();
        input.InputHandleCtrl.AddHandler(heard);
        input.RegisterPressRateListener(heard);
        engine.Step();
    }

    public void Dispose() => engine.Dispose();

    [Fact]
    public void A_fast_release_is_a_flick_and_a_slow_one_is_not()
    {
        Swipe(frames: 10);
        Assert.Equal(1, heard.Flicks);
        Assert.True(heard.Way.X > 50);

        engine.Step(60);
        // The same way in four times as many frames. The count must stay at 1 from the first
        // swipe.
        Swipe(frames: 40);
        Assert.Equal(1, heard.Flicks);
    }

    [Fact]
    public void Two_fingers_that_part_pinch_outwards_and_swipe_nothing()
    {
        Touch(0, TouchPhase.Began, 0.4f);
        Touch(1, TouchPhase.Began, 0.6f);
        Assert.Equal(0, heard.Pinch);
        Touch(1, TouchPhase.Moved, 0.7f);
        // The gap grows from 0.2 to 0.3 of the width. On a screen 1000 wide that is 100 * 0.005 =
        // 0.5, negative because the fingers part.
        Assert.Equal(-0.1f * Screen.Width * 0.005f, heard.Pinch, 3);

        // The finger that came first goes first, and comes back.
        var swiped = heard.WayOfTwo;
        Touch(0, TouchPhase.Ended, 0.4f);
        Touch(1, TouchPhase.Moved, 0.8f);
        Touch(0, TouchPhase.Began, 0.2f);
        engine.Step();
        // A move with one finger left and the return of the other at 0.2 instead of 0.4 must not
        // count as a swipe, or the view would jump.
        Assert.Equal(swiped, heard.WayOfTwo);
        Assert.Equal(default, heard.Way);
    }

    [Fact]
    public void A_turn_of_the_wheel_pinches_once_and_ends()
    {
        engine.Host.Wheel(new Vector2(0.5f, 0.5f), 1);
        engine.Step(60);
        // The turn may be spread over several frames, so the sum is checked, and the pinch must be
        // over by then.
        Assert.Equal(-0.25f, heard.Pinch, 0.01f);
        Assert.False(input.CurrentInfo.IsPinch);
        engine.Host.Wheel(new Vector2(0.5f, 0.5f), -1);
        engine.Step(60);
        // The turn the other way adds 0.25 and brings the sum back to 0.
        Assert.Equal(0, heard.Pinch, 0.01f);
        Assert.Equal(default, heard.Way);
    }

    [Fact]
    public void Holding_is_told_from_nothing_to_whole()
    {
        Touch(0, TouchPhase.Began, 0.5f);
        // Touch has stepped one frame already, so the checks come after 11, 21 and 81 frames of
        // holding.
        engine.Step(10);
        Assert.Equal(0, heard.Rate);
        engine.Step(10);
        Assert.InRange(heard.Rate, 0.4f, 0.6f);
        engine.Step(60);
        Assert.Equal(1, heard.Rate, 3);
    }

    /// <summary>
    /// The handler is created with a limit of 5: a way of 4 is still a click, 6 is not.
    /// </summary>
    [Theory]
    [InlineData(4, 1)]
    [InlineData(6, 0)]
    public void A_tap_may_tremble_but_not_move(float way, int clicks)
    {
        var heardClicks = 0;
        var taps = ClickHandler.Create(input.CurrentInfo, () => heardClicks++, 5);
        foreach (
            var (phase, x) in ((TouchPhase, float)[])
                [(TouchPhase.Began, 0), (TouchPhase.Moved, way), (TouchPhase.Ended, way)]
        )
        {
            // The way is in pixels, while Touch takes a share of the width: 6 pixels on a width of
            // 600 are 0.01.
            Touch(0, phase, 0.5f + x / Screen.Width);
            // Updated by hand after each event, so that the handler sees each phase.
            taps.Update();
        }
        Assert.Equal(clicks, heardClicks);
    }

    void Swipe(int frames)
    {
        Touch(0, TouchPhase.Began, 0.2f);
        // With 10 frames the finger goes 0.05 at a time: 0.25, 0.3 and on to 0.7, where it is
        // lifted.
        for (var i = 1; i <= frames; i++)
            Touch(0, TouchPhase.Moved, 0.2f + 0.5f * i / frames);
        Touch(0, TouchPhase.Ended, 0.7f);
    }

    void Touch(int finger, TouchPhase phase, float x)
    {
        engine.Host.Touch(finger, phase, new Vector2(x, 0.5f));
        engine.Step();
    }

    sealed class Listener : IInputHandler, IPressRateListener
    {
        public int Flicks;
        public float Pinch,
            Rate;
        public Vector2 Way;
        public Vector3 WayOfTwo;

        public bool IgnoreUITouch => true;
        public float DoubleSwipeThleshold => 0.1f;

        public void OnSwipe(InputInfo info) => Way += new Vector2(info.DragDistance.X, info.DragDistance.Y);

        public void OnPinch(InputInfo info) => Pinch += info.GetDiffPinchDistance();

        public void OnDoubleSwipe(InputInfo info) => WayOfTwo += info.DragDistanceRight;

        public void OnFlick(Vector2 direction) => Flicks++;

        public void OnMousePressRate(float rate) => Rate = rate;
    }
}
