/*
 * Hands touches, mouse moves, keys and sensor readings to the engine and checks what a game reads
 * from `Input` afterwards. What is handed in is mostly seen only after the next `engine.Step`, and
 * one frame shows at most one phase of a finger. `Phases` takes such a step before it reads, so
 * each call moves the test on by a frame and the order of the lines matters.
 */
namespace Tests.Engine.InputOfThePlayer;

[Collection("engine")]
public sealed class InputTests : IDisposable
{
    readonly BareEngine engine = new();
    readonly MouseHand mouse = new();

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// The host is given places as shares of the screen, from 0 to 1, while `Input` gives them in
    /// the screen's own units. This turns the first into the second, so expected values hold for
    /// any size.
    /// </summary>
    static Vector2 Points(float x, float y) => new(x * Screen.Width, y * Screen.Height);

    string Phases()
    {
        engine.Step();
        return string.Join(" ", Input.Touches.Select(touch => $"{touch.Id}:{touch.Phase}"));
    }

    [Fact]
    public void A_finger_that_taps_within_a_frame_is_seen_beginning_and_ending()
    {
        engine.Host.Touch(0, TouchPhase.Began, new Vector2(0.5f, 0.5f));
        engine.Host.Touch(0, TouchPhase.Moved, new Vector2(0.5f, 0.6f));
        engine.Host.Touch(0, TouchPhase.Ended, new Vector2(0.5f, 0.7f));
        engine.Host.Touch(0, TouchPhase.Began, new Vector2(0.5f, 0.7f));
        // Four events arrive before a single frame. They are spread over three: the first shows
        // Began, the second takes in the move and the end, and the third shows the new beginning.
        Assert.Equal("0:Began", Phases());
        Assert.True(Input.MousePressed(0));
        Assert.Equal("0:Ended", Phases());
        // The delta spans the move and the end together: from 0.5 over 0.6 to 0.7 of the height.
        Assert.Equal(Points(0.5f, 0.7f) - Points(0.5f, 0.5f), Input.Touches[0].Delta);
        Assert.Equal((true, false), (Input.MouseReleased(0), Input.MouseHeld(0)));
        Assert.Equal("0:Began", Phases());
        // The second touch began where the first one ended and right after it, so it counts as a
        // double tap.
        Assert.Equal(2, Input.Touches[0].TapCount);
        Assert.Equal("0:Stationary", Phases());
        // Letting go drops the touch at once: the next frame lists nothing, not even an Ended
        // phase.
        Input.LetGo();
        Assert.Equal("", Phases());
    }

    [Fact]
    public void Two_fingers_are_the_mouses_two_buttons()
    {
        engine.Host.Touch(7, TouchPhase.Began, new Vector2(0.25f, 0.5f));
        engine.Host.Touch(9, TouchPhase.Began, new Vector2(0.75f, 0.5f));
        // The system's numbers 7 and 9 become 0 and 1 in the order of arrival, and these are also
        // the numbers of the mouse buttons.
        Assert.Equal("0:Began 1:Began", Phases());
        engine.Host.Touch(7, TouchPhase.Ended, new Vector2(0.25f, 0.5f));
        Assert.Equal("0:Ended 1:Stationary", Phases());
        Assert.Equal((true, true), (Input.MouseReleased(0), Input.MouseHeld(1)));
        // The mouse stays with the first finger, even in the frame in which that finger ends, and
        // does not jump to the second.
        Assert.Equal(Points(0.25f, 0.5f), Input.MousePosition);
    }

    [Fact]
    public void One_finger_alone_counts_where_many_are_not_allowed()
    {
        Input.AllowsManyTouches = false;
        engine.Host.Touch(1, TouchPhase.Began, new Vector2(0.25f, 0.5f));
        engine.Host.Touch(2, TouchPhase.Began, new Vector2(0.75f, 0.5f));
        Assert.Equal("0:Began", Phases());
        engine.Host.Touch(1, TouchPhase.Ended, default);
        engine.Host.Touch(2, TouchPhase.Moved, default);
        Assert.Equal("0:Ended", Phases());
        // Finger 2 is still down here, but it was not counted when it began and does not take the
        // place of the first one.
        Assert.Equal("", Phases());
    }

    [Fact]
    public void The_mouse_is_a_finger_and_with_control_a_pinch()
    {
        mouse.Move(new Vector2(0.5f, 0.5f));
        // A move without a press makes no touch, though the mouse position follows it.
        Assert.Equal("", Phases());
        Assert.Equal(Points(0.5f, 0.5f), Input.MousePosition);
        mouse.Press(new Vector2(0.5f, 0.5f), twice: true);
        mouse.Move(new Vector2(0.75f, 0.5f));
        // Press and move came within one frame, so Began is shown first and the move waits for the
        // next frame.
        Assert.Equal("0:Began 1:Began", Phases());
        Assert.Equal("0:Moved 1:Moved", Phases());
        // The second finger mirrors the first across (0.5, 0.5): 0.75 on one side gives 1 - 0.75 =
        // 0.25 on the other.
        Assert.Equal(
            (Points(0.75f, 0.5f), Points(0.25f, 0.5f)),
            (Input.Touches[0].Position, Input.Touches[1].Position)
        );
        mouse.Release(new Vector2(0.75f, 0.5f));
        Assert.Equal("0:Ended 1:Ended", Phases());
    }

    [Fact]
    public void A_quick_key_is_pressed_for_a_frame_and_back_belongs_to_one_reader()
    {
        engine.Host.Press(Key.Escape);
        engine.Host.Press(Key.Escape, down: false);
        engine.Host.Type("あ");
        engine.Host.Type("い");
        engine.Step();
        // The key is up again before the frame begins, yet it counts as held for this one frame,
        // and its release is told in the next. Texts typed within a frame are joined in their
        // order.
        Assert.Equal(
            (true, true, true, "あい"),
            (Input.Pressed(Key.Escape), Input.Held(Key.Escape), Input.BackPressed, Input.TypedText)
        );
        // Whoever uses the back key hides it from those who ask later in the same frame.
        Input.UseBack();
        Assert.False(Input.BackPressed);
        engine.Step();
        Assert.Equal(
            (false, false, true, ""),
            (Input.Pressed(Key.Escape), Input.Held(Key.Escape), Input.Released(Key.Escape), Input.TypedText)
        );
    }

    /// <summary>Directions of a game that turns the attitude into a camera's rotation, as `Space` has it: y up, left-handed.</summary>
    static Vector3 Look()
    {
        var attitude = Input.Attitude;
        // Negating x and y changes the handedness of the rotation, and the quarter turn about x
        // then brings z-up to y-up. With the identity as attitude the result is (0, -1, 0): a
        // device that lies flat looks at the floor.
        var turned =
            Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2)
            * new Quaternion(-attitude.X, -attitude.Y, attitude.Z, attitude.W);
        return Vector3.Transform(Vector3.UnitZ, turned);
    }

    /// <summary>Where down is for the device.</summary>
    static Vector3 Down() => Vector3.Transform(-Vector3.UnitZ, Quaternion.Inverse(Input.Attitude));

    [Fact]
    public void The_mouse_turns_the_device_to_where_it_goes()
    {
        Input.MotionEnabled = true;
        engine.Step();
        // Without any input the device stands upright: it looks along z, and down is its own -y.
        Assert.True(Vector3.Distance(Vector3.UnitZ, Look()) < 1e-4f);
        Assert.True(Vector3.Distance(-Vector3.UnitY, Down()) < 1e-4f);
        Input.Take(new InputEvent(InputKind.Tilt, Place: new Vector2(0.2f, 0)));
        engine.Step();
        Assert.True(Look() is { X: > 0.2f, Y: > -1e-4f and < 1e-4f });
        Assert.InRange(Input.Heading, 15, 20);
        // Tilts add up: -0.2 takes back the 0.2 from before, so x returns to 0 and only the upward
        // 0.1 remains.
        Input.Take(new InputEvent(InputKind.Tilt, Place: new Vector2(-0.2f, 0.1f)));
        engine.Step();
        Assert.True(Look() is { X: > -1e-4f and < 1e-4f, Y: > 0.1f });
    }

    [Fact]
    public void A_game_pad_that_lies_askew_levels_out_and_turns_with_its_gyroscope()
    {
        Input.MotionEnabled = true;
        // A device at rest measures gravity as a push upwards, so `Down` must become the opposite
        // of this vector. It leans by 0.5 radians and keeps the length 9.80665.
        Input.Measure(Vector3.Zero, new Vector3(0, 9.80665f * MathF.Cos(0.5f), 9.80665f * MathF.Sin(0.5f)));
        // The attitude nears the measured one bit by bit, so it gets many frames before it is
        // compared.
        engine.Step(600);
        Assert.True(Vector3.Distance(new Vector3(0, -MathF.Cos(0.5f), -MathF.Sin(0.5f)), Down()) < 1e-2f);
        Input.Measure(new Vector3(0, -1, 0), new Vector3(0, 9.80665f, 0));
        var before = Input.Heading;
        engine.Step(60);
        // One radian is about 57 degrees, which lies in the range. Adding 360 before the remainder
        // keeps the difference right when the heading passes 0: from 350 to 47 gives 57.
        Assert.InRange((Input.Heading - before + 360) % 360, 45, 65);
    }
}
