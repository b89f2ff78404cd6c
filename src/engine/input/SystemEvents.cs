/*
 * Empties SDL's event queue once a frame and turns what it finds into calls to `Input`, `Device`,
 * `AudioOutput` and `GamePads`. `Read` polls, `Take` sorts by type, and the helpers after it
 * translate keys, buttons and places. The left mouse button goes through `Mouse`, which makes
 * fingers of it. `TakeKey` notes Alt and Control in shared fields that later mouse events read, so
 * events must be handled in the order they come. Text input is started and stopped separately, for
 * the window that has the keyboard.
 */
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Hears what the system tells the window: fingers, mouse, keys, game pads, and that it is closed or minimised.</summary>
internal static unsafe class SystemEvents
{
    static readonly MouseHand Mouse = new();
    static bool altHeld,
        controlHeld;

    /// <summary>The window is out of sight; `Read` goes on telling when it is back.</summary>
    public static bool IsMinimized { get; private set; }

    /// <summary>Called every frame, and also while there are none since the window is minimised.</summary>
    public static void Read()
    {
        // Without SDL's video part there is no window to hear from, so the queue isn't touched.
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) == 0)
            return;
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
            Take(happened);
    }

    /// <summary>Starts text input at this place of the screen, in points; a Japanese input method shows its candidates beside it.</summary>
    public static void OpenKeyboard(Rect place)
    {
        var window = SDL_GetKeyboardFocus();
        if (window is null)
            return;
        int width,
            height;
        SDL_GetWindowSize(window, &width, &height);
        // Window units per point, fitted by height, with the screen centred sideways. A window of
        // 1920 x 1200 and a screen of 800 x 600 give a scale of 2 and (1920 - 1600) / 2 = 160 on
        // the left.
        float scale = height / Screen.Height,
            left = (width - Screen.Width * scale) / 2;
        // SDL counts y downwards from the window's top, `Rect` upwards from the bottom. With the
        // numbers above, a `Top` of 500 becomes y = (600 - 500) * 2 = 200.
        var area = new SDL_Rect
        {
            x = (int)(left + place.X * scale),
            y = (int)((Screen.Height - place.Top) * scale),
            w = (int)(place.Width * scale),
            h = (int)(place.Height * scale),
        };
        SDL_SetTextInputArea(window, &area, 0);
        SDL_StartTextInput(window);
    }

    public static void CloseKeyboard()
    {
        var window = SDL_GetKeyboardFocus();
        if (window is not null)
            SDL_StopTextInput(window);
    }

    static void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_TERMINATING:
                Device.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                IsMinimized = true;
                // A press must not outlive the minimising: otherwise the first move afterwards
                // would drag a finger instead of being a `MouseMove`.
                Mouse.Clear();
                Input.LetGo();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                IsMinimized = false;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                // Unlocks the pointer, so that it isn't held while another window has the focus.
                TurnWithMouse(happened.window.windowID, false);
                break;
            // The program's own copying raises this event too; only a change by others is told.
            case SDL_EventType.SDL_EVENT_CLIPBOARD_UPDATE when !happened.clipboard.owner:
                Device.TellCopied(Device.Clipboard);
                break;
            // The `when` holds for both types: microphones coming or going don't matter to the
            // output.
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED
            or SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED when !happened.adevice.recording:
                AudioOutput.TellChanged(true);
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_FORMAT_CHANGED:
                AudioOutput.TellChanged(false);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                TakeFinger(InputKind.FingerDown, happened.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                TakeFinger(InputKind.FingerMove, happened.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                TakeFinger(InputKind.FingerUp, happened.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeFinger(InputKind.FingerCancel, happened.tfinger);
                break;
            // SDL also makes mouse events out of touches. Those arrive as finger events already
            // and would count twice.
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when happened.motion.which != SDL_TOUCH_MOUSEID:
                TakeMotion(happened.motion);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN
            or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.which != SDL_TOUCH_MOUSEID:
                TakeButton(happened.button);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.Take(new InputEvent(InputKind.Wheel, Place: new Vector2(happened.wheel.x, happened.wheel.y)));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                TakeKey(happened.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Take(new InputEvent(InputKind.Text, Text: happened.text.GetText() ?? ""));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Input.Take(new InputEvent(InputKind.Composing, Text: happened.edit.GetText() ?? ""));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                GamePads.Add(happened.gdevice.which);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                GamePads.Remove(happened.gdevice.which);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_SENSOR_UPDATE:
                GamePads.Measure(happened.gsensor);
                break;
        }
    }

    /// <summary>
    /// SDL gives fingers as shares of the window, 0 to 1 from the top left; y is turned round to
    /// count from the bottom, so 0.25 becomes 0.75.
    /// </summary>
    static void TakeFinger(InputKind kind, in SDL_TouchFingerEvent finger) =>
        Input.Take(new InputEvent(kind, (long)finger.fingerID, Screen.FromWindow(new(finger.x, 1 - finger.y))));

    /// <summary>While Alt is held, the mouse turns the device in place of moving over the screen.</summary>
    static void TakeMotion(in SDL_MouseMotionEvent motion)
    {
        // Both axes are divided by the window's height, so equal ways tilt equally in either
        // direction. 54 units upwards in a window 1080 high give yrel = -54 and a tilt of 0.05.
        if (altHeld && Input.MotionEnabled)
            Input.Take(
                new InputEvent(
                    InputKind.Tilt,
                    Place: new Vector2(motion.xrel, -motion.yrel) / WindowSize(motion.windowID).Y
                )
            );
        else
            Mouse.Move(Place(motion.windowID, motion.x, motion.y));
    }

    static void TakeButton(in SDL_MouseButtonEvent button)
    {
        var place = Place(button.windowID, button.x, button.y);
        // Only the left button acts as a finger. The right one is told as number 1, and the others
        // share number 2.
        if (button.Button != SDLButton.SDL_BUTTON_LEFT)
            Input.Take(
                new InputEvent(
                    button.down ? InputKind.MouseDown : InputKind.MouseUp,
                    button.Button == SDLButton.SDL_BUTTON_RIGHT ? 1 : 2
                )
            );
        else if (button.down)
            Mouse.Press(place, controlHeld);
        else
            Mouse.Release(place);
    }

    static void TakeKey(in SDL_KeyboardEvent pressed)
    {
        var key = KeyNames.Find(pressed.key);
        // `TakeButton` reads this at the press only, so letting go of Control during a drag keeps
        // the second finger.
        if (key is Key.LeftControl or Key.RightControl)
            controlHeld = pressed.down;
        if (key is Key.LeftAlt or Key.RightAlt)
            TurnWithMouse(pressed.windowID, pressed.down);
        // `repeat` is asked first, because a repeated key is also `down` and would pass for a new
        // press.
        if (key != Key.Unknown)
            Input.Take(
                new InputEvent(
                    pressed.repeat ? InputKind.KeyAgain
                        : pressed.down ? InputKind.KeyDown
                        : InputKind.KeyUp,
                    (long)key
                )
            );
    }

    /// <summary>Locks the pointer in its place, so that no edge of the screen limits how far the mouse turns the device.</summary>
    static void TurnWithMouse(SDL_WindowID id, bool turns)
    {
        // A held Alt repeats its key event; only a real change goes on to switch the pointer's
        // mode.
        if (turns == altHeld)
            return;
        altHeld = turns;
        SDL_SetWindowRelativeMouseMode(SDL_GetWindowFromID(id), turns && Input.MotionEnabled);
    }

    static Vector2 Place(SDL_WindowID id, float x, float y)
    {
        // In a window of 1600 x 900, the point (400, 225) becomes the shares (0.25, 0.75), counted
        // from the bottom left.
        var size = WindowSize(id);
        return Screen.FromWindow(new(x / size.X, 1 - y / size.Y));
    }

    static Vector2 WindowSize(SDL_WindowID id)
    {
        int width = 1,
            height = 1;
        SDL_GetWindowSize(SDL_GetWindowFromID(id), &width, &height);
        // Callers divide by this, so neither side may be 0, even when the window isn't found.
        return new Vector2(Math.Max(width, 1), Math.Max(height, 1));
    }
}
