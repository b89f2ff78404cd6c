/*
 * Checks a scroll area by moving a finger over a canvas and reading how far the content went. The
 * constructor puts content 1400 units high into a view of 400, so Down runs from 0 to 1000 at
 * rest. Tests act through the stage, which steps the engine after each touch, and then read Down,
 * Place and Velocity. Place.Y runs against Down: 1 is the top and 0 the bottom.
 */
namespace Tests.Engine.Ui;

[Collection("engine")]
public sealed class ScrollTests : IDisposable
{
    readonly Stage stage = new();
    readonly ScrollArea area;

    public ScrollTests()
    {
        area = stage.Add<ScrollArea>(0, 0, 400, 400);
        area.Content = stage.Add<Box>(0, 0, 400, 1400, area.Object);
        stage.Step();
    }

    public void Dispose() => stage.Dispose();

    /// <summary>How far the content was scrolled down.</summary>
    float Down => area.Content.Anchored.Y;

    [Fact]
    public void The_content_follows_the_finger_and_glides_on()
    {
        // Ten moves of 10 units each: the first only starts the drag, so the content follows for
        // 90 of the 100.
        stage.Drag(new(200, 300), new(200, 200), frames: 10, lifts: false);
        // The drag counts from where it began, so that the content doesn't jump.
        Assert.Equal(90, Down, 1);
        Assert.True(area.Velocity.Y > 300);

        stage.Touch(TouchPhase.Ended, 200, 200);
        stage.Step(200);
        // Staying below 1000 shows that the glide died down by itself and wasn't stopped by the
        // end of the content.
        Assert.InRange(Down, 150, 999);
        Assert.Equal(default, area.Velocity);
    }

    [Fact]
    public void Pulled_past_its_end_it_gives_way_and_comes_back()
    {
        stage.Drag(new(200, 100), new(200, 300), lifts: false);
        Assert.InRange(Down, -130, -50);
        Assert.True(area.Place.Y > 1);

        stage.Touch(TouchPhase.Ended, 200, 300);
        stage.Step(60);
        Assert.Equal(0, Down, 1);

        area.Ends = ScrollEnds.Fixed;
        stage.Drag(new(200, 100), new(200, 300), lifts: false);
        Assert.Equal(0, Down);
    }

    [Fact]
    public void A_button_on_it_can_be_tapped_but_not_while_it_is_dragged()
    {
        var button = stage.AddControl<Button>(0, 0, 400, 400, area.Content.Object);
        var clicks = 0;
        button.Clicked += () => clicks++;
        stage.Step();
        stage.Tap(200, 200);
        // This drag begins and lifts on the button too, yet the count of clicks must stay at the
        // tap's one.
        stage.Drag(new(200, 200), new(200, 170));
        Assert.Equal((1, ControlState.Normal), (clicks, button.State));
        Assert.True(Down > 0);
    }

    [Fact]
    public void Places_bars_and_the_content_agree()
    {
        var bar = stage.AddControl<Slider>(390, 0, 10, 400);
        (bar.Upwards, bar.Handle) = (true, stage.Add<Box>(0, 0, 10, 50, bar.Object));
        area.VerticalBar = bar;
        stage.Step();
        List<float> moved = [];
        area.Moved += place => moved.Add(place.Y);

        // A quarter from the bottom is (1 - 0.25) * (1400 - 400) = 750 down. The content moves at
        // once, but Moved waits for a step and comes once, not in each of the three.
        area.Place = new(0, .25f);
        Assert.Equal(750, Down, 1);
        Assert.Empty(moved);
        stage.Step(3);
        Assert.Equal([.25f], moved);
        Assert.Equal(.25f, bar.Value);
        // The handle takes the share of the bar that the view takes of the content: 400 / 1400 of
        // 400, about 114.
        Assert.Equal(400 * 400 / 1400f, bar.Handle.Size.Y, 2);

        bar.Value = 1;
        stage.Step();
        Assert.Equal(0, Down, 1);
        // Content shorter than the view has nowhere to scroll, and its place then reads as the
        // top.
        area.Content.Size = new(400, 100);
        Assert.Equal(new Vector2(0, 1), area.Place);
    }
}
