using System.Diagnostics;
using Brevant;
using Desktop;

namespace Tests.Game;

// What his finger does, and the keys.
public sealed partial class Player
{
    /// <summary>The finger that holds something while another one taps.</summary>
    const int Resting = 1;
    Box? held;
    Vector2 restsAt;

    public bool Sees(string words) => Words().Any(text => text.Contains(words));

    /// <summary>Waits until a control with these words can be pressed, and presses it.</summary>
    public void Tap(string words) => TapFirst(() => Controls(words), words);

    /// <summary>Waits for a control without words, found by its name in the template or by its icon, and presses it.</summary>
    public void TapNamed(string name) => TapFirst(() => Named(name), name);

    static IEnumerable<Control> Named(string name) =>
        SceneObject
            .FindAll<Control>()
            .Where(control =>
                control.Object.Name == name
                || control
                    .Object.GetAllInChildren<Image>()
                    .Any(image => Path.GetFileName(image.Sprite?.AssetName) == name)
            );

    /// <summary>Presses one button after the other. Each is given by its words, or by its name after a #.</summary>
    public void Follow(string way)
    {
        foreach (var step in way.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            Rest();
            // A screen may still load what its buttons lead to.
            TapFirst(() => (step.StartsWith('#') ? Named(step[1..]) : Controls(step)).Where(ScreenText.IsHeard), step);
        }
        Rest();

        void Rest()
        {
            Step(30);
            WaitFor(
                () =>
                    !OutGameUIManager.I.UIStacker.IsBusy
                    && SceneObject.FindAny<MapUIManager>()?.Stacker.IsBusy != true
                    && !(MyRoomUIManager.IsValid() && MyRoomUIManager.I.UIStacker.IsBusy)
                    && !InputManager.I.UIBlocker.IsLocked,
                "rest"
            );
        }
    }

    void TapFirst(Func<IEnumerable<Control>> find, string what)
    {
        Control? control = null;
        var since = Stopwatch.StartNew();
        WaitFor(
            () =>
            {
                control = find().FirstOrDefault(Reach.CanPress);
                // The folding map opens by itself to show a new quest; on a busy machine that may interrupt something else.
                if (control is null && since.Elapsed > s_Late && Sees("歩いた日本"))
                {
                    since.Restart();
                    Press(Key.Escape);
                }
                return control is not null;
            },
            $"a way to press {what}"
        );
        Tap(control!);
    }

    /// <summary>Presses it if it can be pressed now.</summary>
    public void TryTap(string words)
    {
        if (Controls(words).LastOrDefault(Reach.CanPress) is { } control)
            Tap(control);
    }

    public void Tap(Control control)
    {
        BringIntoSight(control);
        WaitFor(() => Reach.CanPress(control), $"a way to press {control.Object}");
        Touch(Reach.PlaceOf(control.Box));
    }

    /// <summary>Pulls the page on which it lies, as far as that goes. The finger stays at the page's edge, where it moves nothing else.</summary>
    public void BringIntoSight(Control control)
    {
        const float longest = .3f;
        if (Reach.CanPress(control) || control.Object.GetInParents<ScrollArea>() is not { Vertical: true } area)
            return;
        var middle = Reach.PlaceOf(area.Viewport);
        var finger = new Vector2(.015f, middle.Y);
        for (var before = float.NaN; ; )
        {
            var off = middle.Y - Reach.PlaceOf(control.Box).Y;
            if (MathF.Abs(off) < .05f || off == before)
                return;
            before = off;
            var way = new Vector2(0, Math.Clamp(off, -longest, longest));
            Draw(finger, finger + way);
            // at rest, so that the page stays where it is
            Step(20);
            engine.Touch(0, TouchPhase.Ended, finger + way);
            Step(20);
        }
    }

    /// <summary>Touches the world itself, at a place of the screen from 0 to 1, counted from the lower left.</summary>
    public void Touch(Vector2 place)
    {
        engine.Touch(0, TouchPhase.Began, place);
        Step();
        engine.Touch(0, TouchPhase.Ended, place);
        Step();
    }

    /// <summary>Puts a finger down and draws it over there, where it stays.</summary>
    void Draw(Vector2 from, Vector2 to)
    {
        engine.Touch(0, TouchPhase.Began, from);
        for (var i = 1; i <= 5; i++)
        {
            Step();
            engine.Touch(0, TouchPhase.Moved, Vector2.Lerp(from, to, i / 5f));
        }
    }

    /// <summary>Puts a finger down, moves it by `way` and keeps it there for some frames.</summary>
    public void Pull(Vector2 place, Vector2 way, int frames)
    {
        engine.Touch(0, TouchPhase.Began, place);
        Step();
        engine.Touch(0, TouchPhase.Moved, place + way);
        Step(frames);
        engine.Touch(0, TouchPhase.Ended, place + way);
        Step();
    }

    /// <summary>Two fingers come down beside this place, so far from each other, and go apart or together and `way`, or round each other to the left.</summary>
    public void PullWithTwo(Vector2 place, float apart, float thenApart, Vector2 way = default, float degrees = 0)
    {
        const int steps = 10;
        Put(TouchPhase.Began, 0);
        for (var i = 1; i <= steps; i++)
            Put(TouchPhase.Moved, i / (float)steps);
        Put(TouchPhase.Ended, 1);

        void Put(TouchPhase phase, float share)
        {
            var (up, along) = MathF.SinCos(float.DegreesToRadians(degrees * share));
            var half = float.Lerp(apart, thenApart, share) / 2 * new Vector2(along, up * Screen.Width / Screen.Height);
            engine.Touch(0, phase, place + way * share - half);
            engine.Touch(1, phase, place + way * share + half);
            Step();
        }
    }

    public void Press(Key key)
    {
        engine.Press(key);
        Step();
        engine.Press(key, false);
        Step();
    }

    /// <summary>Presses the back key until it has led there. A screen that is still opening doesn't hear it.</summary>
    public void GoBack(Func<bool> isThere, string where)
    {
        const int patience = 120;
        var frames = 0;
        WaitFor(
            () =>
            {
                if (!isThere() && frames++ % patience == 0)
                    Press(Key.Escape);
                return isThere();
            },
            where
        );
    }

    /// <summary>Words and icons of buttons that lead out of a screen.</summary>
    static readonly string[] s_WaysOut = ["[close]", "[back]", "とじる", "もどる", "やめる"];

    /// <summary>Leaves the screen on top by its own button; does nothing when it has none.</summary>
    public void Leave(Func<Component?> top)
    {
        var screen = top()!;
        var button = screen
            .Object.GetAllInChildren<Button>()
            .Find(button =>
                Reach.CanPress(button)
                // In a list, a cross removes an entry.
                && button.Object.GetInParents<ScrollArea>() is null
                && s_WaysOut.Any(ScreenText.Read(button.Object).Contains)
            );
        if (button is null)
            return;
        Tap(button);
        WaitFor(() => top() != screen, $"the end of {screen.Object.Name} after {ScreenText.Read(button.Object)}");
    }

    /// <summary>Pulls the area's content up until its end is there.</summary>
    public void ReadToEnd(ScrollArea area) =>
        WaitFor(
            () =>
            {
                var from = Reach.PlaceOf(area.Viewport);
                var to = from + new Vector2(0, 0.3f);
                Draw(from, to);
                Step();
                engine.Touch(0, TouchPhase.Ended, to);
                Step();
                return area.Place.Y <= 0.001f;
            },
            "the end of the text"
        );

    /// <summary>Pulls a thing by so many units, and lets it go after `meanwhile`.</summary>
    public void Drag(Box box, Vector2 way, Action meanwhile)
    {
        var from = Reach.PlaceOf(box);
        var to = from + ShareOf(box, way);
        Draw(from, to);
        meanwhile();
        engine.Touch(0, TouchPhase.Ended, to);
        Step();
    }

    /// <summary>Pulls a slider to this share of its length.</summary>
    public void Slide(Slider slider, float share)
    {
        BringIntoSight(slider);
        WaitFor(() => Reach.CanPress(slider), $"a way to move {slider.Object}");
        Drag(slider.Box, new Vector2((share - .5f) * slider.Box.Size.X, 0), () => { });
    }

    /// <summary>A finger rests on this thing, so many units from its middle, and follows it from call to call until `LetGo`.</summary>
    public void Hold(Box box, Vector2 way)
    {
        if (held != box)
        {
            LetGo();
            engine.Touch(Resting, TouchPhase.Began, Reach.PlaceOf(box));
            Step();
            held = box;
        }
        engine.Touch(Resting, TouchPhase.Moved, restsAt = Reach.PlaceOf(box) + ShareOf(box, way));
    }

    public void LetGo()
    {
        if (held is not null)
            engine.Touch(Resting, TouchPhase.Ended, restsAt);
        held = null;
    }

    /// <summary>Converts units of the thing's canvas into a share of the screen.</summary>
    static Vector2 ShareOf(Box box, Vector2 way) =>
        way / box.Object.GetInParents<Canvas>(true)!.Root.Object.Get<Box>()!.Size;

    /// <summary>Replaces the text of a field.</summary>
    public void Type(TextInput field, string words)
    {
        Write(field, words);
        field.Leave();
        Step();
    }

    /// <summary>Writes these words into a field, in place of others, and goes on writing.</summary>
    public void Write(TextInput field, string words)
    {
        Tap(field);
        Press(Key.End);
        for (var left = field.Value.Length; left > 0; left--)
            Press(Key.Backspace);
        engine.Type(words);
        Step();
    }

    static IEnumerable<string> Words() => SceneObject.FindAll<Text>().Select(text => text.Value);

    static IEnumerable<Control> Controls(string words) =>
        SceneObject
            .FindAll<Text>()
            .Where(text => text.Value.Contains(words))
            .Select(text => text.Object.GetInParents<Control>())
            .OfType<Control>();
}
