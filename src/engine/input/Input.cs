using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// Fingers, keys and motion, as they stand in this frame. Positions are in the points of `Screen`, from the lower left.
/// The mouse's left button is also a finger; with Control held it is two, mirrored about the place of the press. The first finger also moves the mouse and is its
/// button 0, a second one its button 1.
/// </summary>
public static class Input
{
    const int MouseButtons = 3;

    static readonly List<InputEvent> Waiting = [];
    static readonly Fingers Fingers = new();
    static readonly Switches Keys = new((int)Enum.GetValues<Key>().Max() + 1),
        Buttons = new(MouseButtons);
    static readonly DeviceMotion Motion = new();
    static float headingAtStart;
    static bool backIsUsed,
        isMotionEnabled;

    public static Listing<Touch> Touches => Fingers.Touches;

    /// <summary>When false, a finger that comes while another is down is ignored. A change leaves those that are down alone.</summary>
    public static bool AllowsManyTouches
    {
        get => Fingers.AllowsMany;
        set => Fingers.AllowsMany = value;
    }
    public static Vector2 MousePosition { get; private set; }

    public static bool MousePressed(int button) =>
        Buttons.Pressed(button) || Fingers[button] is { Phase: TouchPhase.Began };

    public static bool MouseHeld(int button) =>
        Buttons.Held(button) || Fingers[button] is { Phase: not (TouchPhase.Ended or TouchPhase.Cancelled) };

    public static bool MouseReleased(int button) =>
        Buttons.Released(button) || Fingers[button] is { Phase: TouchPhase.Ended or TouchPhase.Cancelled };

    /// <summary>Notches; up is positive.</summary>
    public static Vector2 Wheel { get; private set; }

    public static bool Pressed(Key key) => Keys.Pressed((int)key);

    public static bool Held(Key key) => Keys.Held((int)key);

    public static bool Released(Key key) => Keys.Released((int)key);

    /// <summary>Escape on a keyboard, unless a text input used it.</summary>
    public static bool BackPressed => Pressed(Key.Escape) && !backIsUsed;
    public static string TypedText { get; private set; } = "";

    /// <summary>Without a game pad that has sensors, the mouse turns the device while Alt is held.</summary>
    public static bool MotionEnabled
    {
        get => isMotionEnabled;
        set
        {
            isMotionEnabled = value;
            if (value)
                GamePads.LookForThem();
        }
    }

    /// <summary>How the device is held, seen from a frame whose z points up. Right-handed: x right, y up, z out of the screen.</summary>
    public static Quaternion Attitude => Motion.Attitude;

    /// <summary>Radians a second, about the device's axes.</summary>
    public static Vector3 TurnRate => Motion.TurnRate;

    /// <summary>Degrees clockwise from north; the setting "Heading" says where the device pointed at the start.</summary>
    public static float Heading => (headingAtStart + Motion.Yaw * 180 / MathF.PI + 720) % 360;

    /// <summary>True when there is a game pad, which may have sensors and motors. The first call starts the search, so it is false for a moment.</summary>
    public static bool HasGamePad => GamePads.IsThere;

    /// <summary>Vibrates the game pad; without one nothing happens.</summary>
    public static void Vibrate(float seconds = 0.2f, float strength = 1) => GamePads.Vibrate(seconds, strength);

    /// <summary>The text that a Japanese input method is still composing; it isn't typed yet.</summary>
    internal static string ComposedText { get; private set; } = "";

    /// <summary>Pressed, or repeated by the keyboard.</summary>
    internal static bool Typed(Key key) => Keys.Typed((int)key);

    /// <summary>A text input takes this frame's Escape for itself.</summary>
    internal static void UseBack() => backIsUsed = true;

    /// <summary>Queues an event, which counts from the next frame on.</summary>
    internal static void Take(InputEvent done) => Waiting.Add(done);

    /// <summary>Takes a game pad's values: radians a second, or metres a second squared.</summary>
    internal static void Measure(Vector3? turnRate, Vector3? acceleration) => Motion.Measure(turnRate, acceleration);

    internal static void Join()
    {
        Waiting.Clear();
        Fingers.Clear();
        Keys.Clear();
        Buttons.Clear();
        Motion.Clear();
        isMotionEnabled = false;
        MousePosition = Wheel = Vector2.Zero;
        TypedText = ComposedText = "";
        headingAtStart = float.TryParse(Settings.Get("Heading"), CultureInfo.InvariantCulture, out var degrees)
            ? degrees
            : 0;
        Frame.Join(FrameMoment.Events, Begin);
    }

    /// <summary>Releases all keys and fingers, since no event tells of a release while the window is away.</summary>
    internal static void LetGo()
    {
        Waiting.Clear();
        Fingers.CancelAll();
        Keys.Clear();
        Buttons.Clear();
    }

    static void Begin(float seconds)
    {
        Fingers.BeginFrame();
        Keys.BeginFrame();
        Buttons.BeginFrame();
        Wheel = Vector2.Zero;
        if (TypedText.Length > 0)
            TypedText = "";
        backIsUsed = false;
        SystemEvents.Read();

        var left = 0;
        for (var i = 0; i < Waiting.Count; i++)
            if (!Apply(Waiting[i]))
                Waiting[left++] = Waiting[i];
        Waiting.RemoveRange(left, Waiting.Count - left);

        Fingers.EndFrame(seconds);
        if (Fingers[0] is { } first)
            MousePosition = first.Position;
        if (isMotionEnabled)
            Motion.EndFrame(seconds);
    }

    /// <summary>False when it must wait for the next frame.</summary>
    static bool Apply(in InputEvent done)
    {
        var position = new Vector2(done.Place.X * Screen.Width, done.Place.Y * Screen.Height);
        switch (done.Kind)
        {
            case InputKind.FingerDown or InputKind.FingerMove or InputKind.FingerUp or InputKind.FingerCancel:
                return Fingers.Take(done.Kind, done.Source, position);
            case InputKind.MouseDown or InputKind.MouseUp when done.Source < MouseButtons:
                return Buttons.Change((int)done.Source, done.Kind == InputKind.MouseDown);
            case InputKind.MouseMove:
                MousePosition = position;
                return true;
            case InputKind.Wheel:
                Wheel += done.Place;
                return true;
            case InputKind.KeyDown or InputKind.KeyUp:
                return Keys.Change((int)done.Source, done.Kind == InputKind.KeyDown);
            case InputKind.KeyAgain:
                Keys.Repeat((int)done.Source);
                return true;
            case InputKind.Text:
                TypedText += done.Text;
                return true;
            case InputKind.Composing:
                ComposedText = done.Text;
                return true;
            case InputKind.Tilt:
                Motion.Tilt(done.Place);
                return true;
            default:
                return true;
        }
    }
}
