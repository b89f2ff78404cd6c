/*
 * Plays a finger on a HoldableButton and checks which of its two callbacks runs. Each case touches
 * the middle of the screen, may move the finger halfway through, lifts it, and compares the text
 * that the callbacks have gathered.
 */
using Brevant;
using Tests.Engine;

namespace Tests.Game.App.Ui;

[Collection("engine")]
public sealed class HoldableButtonTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    /// <summary>`way` is how many points the finger moves, `frames` how long it stays.</summary>
    [Theory]
    [InlineData(0, 30, "tap")]
    [InlineData(20, 30, "tap")]
    [InlineData(0, 60, "hold")]
    [InlineData(40, 18, "")]
    public void A_press_is_a_tap_a_hold_or_neither(float way, int frames, string expected)
    {
        var canvas = new SceneObject("canvas", withBox: true);
        canvas.Add<Canvas>();
        var area = new SceneObject("area", canvas);
        area.Add<Image>().TakesPointers = true;
        ((Box)area.Transform).Size = new Vector2(700, 700);
        var button = area.Add<HoldableButton>();
        var heard = "";
        button.OnShortTap = () => heard += "tap";
        button.OnHoldComplete = () => heard += "hold";
        engine.Step();
        var place = new Vector2(0.5f);
        engine.Host.Touch(0, TouchPhase.Began, place);
        // Half the frames pass before the move and the rest after it: 40 points in 18 frames is 9,
        // move, 9, and neither callback runs.
        engine.Step(frames / 2);
        // Touch places are fractions of the screen, so points are divided by its width.
        if (way > 0)
            engine.Host.Touch(0, TouchPhase.Moved, place += new Vector2(way / Screen.Width, 0));
        engine.Step(frames - frames / 2);
        engine.Host.Touch(0, TouchPhase.Ended, place);
        engine.Step(3);
        Assert.Equal(expected, heard);
    }
}
