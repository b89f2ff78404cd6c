using System.Numerics;

namespace Engine;

/// <summary>One place to write in. While it has the keyboard, a caret shows where the next character goes; touching anything else ends the edit.</summary>
public class TextInput : Control, IPointerClick
{
    static TextInput? focused;

    readonly TextCaret caret = new();
    string before = "";
    bool isQuiet;

    public virtual void OnPointerClick(Pointer pointer)
    {
        if (!IsUsable)
            return;
        // Where he touches what he sees: with the keyboard another part of a long text may show.
        if (Display is not null && Display.Box.ScreenToLocal(pointer.Position, out var local))
            caret.MoveTo(this, local);
        var place = caret.Place;
        Focus();
        caret.Place = place;
        Show();
    }

    public string Value
    {
        get;
        set
        {
            var taken = value ?? "";
            if (MaximumLength > 0)
                taken = TextSigns.First(taken, MaximumLength);
            if (field == taken)
                return;
            field = taken;
            Show();
            if (IsCreated && !isQuiet)
                Changed?.Invoke(taken);
        }
    } = "";

    /// <summary>Shows what was typed as it is.</summary>
    public Text Display
    {
        get;
        set
        {
            field = value;
            value.IsTyped = true;
            value.Overflow = TextOverflow.Cut;
            Show();
        }
    } = null!;
    public Graphic? Placeholder { get; set; }

    /// <summary>The most letters, as a person counts: an emoji is one. 0 is no limit.</summary>
    public int MaximumLength { get; set; }
    public TextInputKind Kind { get; set; }

    /// <summary>Enter begins a new line, and Escape leaves the field with what was written.</summary>
    public bool ManyLines { get; set; }
    public bool IsFocused => focused == this;

    /// <summary>Asked for each typed character, with the text so far and its place in it; return '\0' to refuse it.</summary>
    public Func<string, int, char, char>? Filter { get; set; }
    public event Action<string>? Changed;
    public event Action<string>? Finished;

    /// <summary>Raised before `Finished` when Escape ended the edit and brought the old text back.</summary>
    public event Action? Cancelled;

    public void Focus()
    {
        if (IsFocused || !IsUsable)
            return;
        if (Display is null)
            throw new InvalidOperationException(
                $"{Object.Path}: its Display is missing, so nothing could be seen of what is typed"
            );
        focused?.Leave();
        focused = this;
        before = Value;
        caret.Place = Value.Length;
        Pointer.Selected = Object;
        SystemEvents.OpenKeyboard(ScreenPlace());
        Show();
        ShowState();
    }

    public void Leave()
    {
        if (!IsFocused)
            return;
        focused = null;
        if (Pointer.Selected == Object)
            Pointer.Selected = null;
        SystemEvents.CloseKeyboard();
        Show();
        ShowState();
        Finished?.Invoke(Value);
    }

    public void SetQuietly(string value)
    {
        isQuiet = true;
        Value = value;
        isQuiet = false;
    }

    internal static void Join()
    {
        focused = null;
        Engine.Frame.Join(FrameMoment.Events, static _ => focused?.Listen());
    }

    internal static void EndEdit() => focused?.Leave();

    internal override void WakeUp()
    {
        base.WakeUp();
        Show();
    }

    internal override void FallAsleep()
    {
        Leave();
        base.FallAsleep();
    }

    void Listen()
    {
        if (Pointer.Selected != Object)
        {
            Leave();
            return;
        }
        if (Input.Pressed(Key.Escape))
        {
            Input.UseBack();
            // Escape keeps a text of many lines, which would be too much to lose at a key.
            if (!ManyLines)
            {
                Value = before;
                Cancelled?.Invoke();
            }
            Leave();
            return;
        }
        if (Input.Typed(Key.Tab))
        {
            Next()?.Focus();
            return;
        }
        Type(Input.TypedText);
        if (Input.Typed(Key.Enter) && Input.ComposedText.Length == 0)
        {
            if (!ManyLines)
            {
                Leave();
                return;
            }
            Type('\n');
        }
        if (Input.ComposedText.Length == 0)
            ListenToKeys();
        Show();
    }

    void ListenToKeys()
    {
        if (Input.Typed(Key.Backspace))
            Remove(caret.Before(Value), caret.Place);
        if (Input.Typed(Key.Delete))
            Remove(caret.Place, caret.After(Value));
        if (Input.Typed(Key.Left))
            caret.Place = caret.Before(Value);
        if (Input.Typed(Key.Right))
            caret.Place = caret.After(Value);
        if (Input.Pressed(Key.Home))
            caret.Place = 0;
        if (Input.Pressed(Key.End))
            caret.Place = Value.Length;
        var isCommand = Input.Held(Key.LeftControl) || Input.Held(Key.RightControl);
        if (isCommand && Input.Pressed(Key.C) && Kind != TextInputKind.Password)
            Device.Clipboard = Value;
        if (isCommand && Input.Pressed(Key.V))
            Type(Device.Clipboard);
    }

    /// <summary>Types characters one by one. When a handler of the change moves the focus to another input, the rest goes there.</summary>
    void Type(IEnumerable<char> text)
    {
        foreach (var typed in text)
            (focused ?? this).Type(typed);
    }

    /// <summary>The next input of the same group: the smallest part of the screen that has several. The first one follows the last.</summary>
    TextInput? Next()
    {
        for (var group = Object.Parent; group is not null; group = group.Parent)
            if (group.GetAllInChildren<TextInput>().FindAll(input => input.IsUsable) is { Count: > 1 } inputs)
                return inputs[(inputs.IndexOf(this) + 1) % inputs.Count];
        return null;
    }

    void Remove(int from, int to)
    {
        if (from == to)
            return;
        caret.Place = from;
        Value = Value.Remove(from, to - from);
    }

    void Type(char typed)
    {
        typed = TypedCharacters.Narrow(Kind, typed);
        if (
            char.IsControl(typed) && !(typed == '\n' && ManyLines)
            || !TypedCharacters.Allows(Kind, Value, caret.Place, typed)
        )
            return;
        if (Filter is not null)
            typed = Filter(Value, caret.Place, typed);
        if (typed == '\0')
            return;
        var longer = Value.Insert(Math.Min(caret.Place, Value.Length), typed.ToString());
        if (MaximumLength > 0 && TextSigns.Count(longer) > MaximumLength)
            return;
        caret.Place++;
        Value = longer;
    }

    void Show()
    {
        if (!IsCreated || Display is null)
            return;
        caret.Place = Math.Min(caret.Place, Value.Length);
        var composed = IsFocused ? Input.ComposedText : "";
        var shown = Value.Insert(caret.Place, composed);
        if (Kind == TextInputKind.Password)
            shown = new string('●', shown.Length);
        caret.Show(Display, shown, caret.Place + composed.Length, IsFocused);
        Placeholder?.Enabled = shown.Length == 0;
    }

    /// <summary>Its place on the screen in points, for the system's keyboard.</summary>
    Rect ScreenPlace()
    {
        var root = Box;
        while (root.Parent is { } above)
            root = above;
        Span<Vector3> corners = stackalloc Vector3[4];
        Box.WorldCorners(corners);
        Vector3 low = root.PointToLocal(corners[0]),
            high = root.PointToLocal(corners[2]);
        Vector2 scale = new Vector2(Screen.Width, Screen.Height) / root.Size,
            origin = root.Rect.Position;
        return new Rect(
            (low.X - origin.X) * scale.X,
            (low.Y - origin.Y) * scale.Y,
            (high.X - low.X) * scale.X,
            (high.Y - low.Y) * scale.Y
        );
    }
}
