/*
 * Plays touches on buttons, toggles and a slider and checks their events, states and looks. Stage
 * places controls by left, top, width and height, and Tap, Drag and Touch use the same
 * coordinates. The tests step the stage after building or reordering controls and before touching
 * them. Handlers add to counters, strings or lists, so that missing, extra and misordered calls
 * all show up.
 */
namespace Tests.Engine.Ui;

[Collection("engine")]
public sealed class ControlTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_button_answers_a_tap_and_only_one_that_ends_on_it()
    {
        var button = stage.AddControl<Button>(100, 100, 200, 100);
        var clicks = 0;
        button.Clicked += () => clicks++;
        stage.Step();

        stage.Tap(150, 150);
        Assert.Equal(1, clicks);
        // The button covers 100 to 300 across and 100 to 200 down. Leaving it or arriving from
        // outside doesn't click, while a drag from 150 to 250 stays on it and does.
        stage.Drag(new(150, 150), new(500, 500));
        stage.Drag(new(500, 500), new(150, 150));
        Assert.Equal(1, clicks);
        stage.Drag(new(150, 150), new(250, 150));
        Assert.Equal(2, clicks);

        button.Interactable = false;
        stage.Tap(150, 150);
        // The button is switched on again first, so that the group alone must stop the second tap.
        button.Interactable = true;
        stage.Canvas.Object.Add<CanvasGroup>().Interactable = false;
        stage.Tap(150, 150);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void What_lies_in_front_takes_the_finger_and_decoration_does_not()
    {
        Button below = stage.AddControl<Button>(0, 0, 200, 200),
            above = stage.AddControl<Button>(100, 0, 200, 200);
        // This image lies over both buttons and is added last, yet it must let the taps through
        // because it was never told to take pointers.
        stage.Add<Image>(0, 0, 300, 200);
        var heard = "";
        below.Clicked += () => heard += "below ";
        above.Clicked += () => heard += "above ";
        stage.Step();

        stage.Tap(50, 50);
        stage.Tap(150, 50);
        // Order 0 puts the button first among its siblings and so behind the other; the same point
        // now reaches the one called below.
        above.Object.Order = 0;
        stage.Step();
        stage.Tap(150, 50);

        Assert.Equal("below above below ", heard);
    }

    [Fact]
    public void A_pressed_control_shows_it_and_its_content_sinks()
    {
        var button = stage.AddControl<Button>(0, 0, 200, 100);
        var content = stage.Add<Box>(0, 0, 100, 50, button.Object);
        var label = content.Object.Add<Text>();
        (button.Content, button.Colors) = (content, button.Colors with { Pressed = Color.Black });
        button.Inks.Add(label);
        // Remembered before the press, as the content's sinking and return are measured against
        // it.
        var place = content.Position;
        stage.Step();

        stage.Touch(TouchPhase.Began, 50, 50);
        // The change of look takes time, so 20 frames pass before the final tint and the shift of
        // 8 units are compared.
        stage.Step(20);
        Assert.Equal((ControlState.Pressed, Color.Black), (button.State, button.Target!.Tint));
        Assert.Equal(place.Y - 8, content.Position.Y, 3);

        stage.Touch(TouchPhase.Ended, 50, 50);
        stage.Step(20);
        Assert.Equal((ControlState.Normal, Color.White), (button.State, button.Target.Tint));
        Assert.Equal(place.Y, content.Position.Y, 3);

        // No frame is stepped here: the ink must follow the disabled state at once.
        button.Interactable = false;
        Assert.Equal(button.DisabledInk, label.ShownColor);
    }

    [Fact]
    public void At_most_one_toggle_of_a_group_is_on()
    {
        var group = stage.Canvas.Object.Add<ToggleGroup>();
        List<Toggle> toggles = [.. Enumerable.Range(0, 3).Select(i => stage.AddControl<Toggle>(i * 100, 0, 100, 100))];
        var heard = "";
        foreach (var toggle in toggles)
        {
            toggle.Group = group;
            // Notes the index and the new state, so the text also shows that the old toggle goes
            // off before the new one goes on.
            toggle.Changed += on => heard += $"{toggles.IndexOf(toggle)}{(on ? "+" : "-")} ";
        }
        stage.Step();

        stage.Tap(50, 50);
        stage.Tap(250, 50);
        // A tap on the toggle that is on changes nothing and tells nothing until AllowsNone is
        // set.
        stage.Tap(250, 50);
        Assert.Equal((toggles[2], "0+ 0- 2+ "), (group.On, heard));

        group.AllowsNone = true;
        stage.Tap(250, 50);
        Assert.Null(group.On);
    }

    [Fact]
    public void A_slider_follows_the_finger_with_its_handle_and_filling()
    {
        var slider = stage.AddControl<Slider>(100, 0, 400, 60);
        // 400 units for values from 0 to 10 make 40 units a step.
        slider.Maximum = 10;
        slider.WholeNumbers = true;
        slider.Handle = stage.Add<Box>(0, 0, 60, 60, slider.Object);
        slider.Filled = stage.Add<Box>(0, 20, 400, 20, slider.Object);
        slider.Filled.AnchorMin = Vector2.Zero;
        slider.Filled.AnchorMax = Vector2.One;
        slider.Filled.SizeDelta = Vector2.Zero;
        List<float> heard = [];
        slider.Changed += heard.Add;
        stage.Step();

        // The press at 101 rounds to 0, the value it already has, and isn't told. Halfway, at
        // 241.5, the value is 141.5 / 40 = 3.5, rounded to 4, and the end at 382 gives 282 / 40 =
        // 7.05, rounded to 7.
        stage.Drag(new(101, 30), new(382, 30), frames: 2);

        Assert.Equal([4, 7], heard);
        Assert.Equal(7 * 40, slider.Filled.Size.X, 2);
        // At 7 the handle's middle lies 280 from the left edge, which is 80 right of the slider's
        // middle.
        Assert.Equal(
            7 * 40 - 200,
            slider.Handle.LocalPosition.X - slider.Box.Rect.Center.X + slider.Handle.Rect.Center.X,
            2
        );
        // Clamped to the maximum of 10, and the handler isn't called, so the count stays at 2.
        slider.SetQuietly(99);
        Assert.Equal((10, 2), (slider.Value, heard.Count));
    }
}
