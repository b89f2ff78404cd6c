/*
 * Checks a text field from the outside, with taps, keys and typed text, against its value, what
 * its display shows and the events it raises. The constructor builds one field with a display and
 * a placeholder and writes its events into a shared list in the order they come, so tests can
 * compare whole sequences. Press and Type step the engine after handing over their input, so the
 * results can be read right after them. A field takes text only while it has the focus, which a
 * tap, Tab or Focus gives it.
 */
namespace Tests.Engine.Ui;

[Collection("engine")]
public sealed class TextInputTests : IDisposable
{
    readonly Stage stage = new();
    readonly TextInput input;
    readonly List<string> heard = [];

    public TextInputTests()
    {
        input = stage.AddControl<TextInput>(0, 0, 400, 100);
        input.Display = stage.Add<Text>(20, 0, 300, 100, input.Object);
        input.Display.Wraps = false;
        input.Placeholder = stage.Add<Text>(20, 0, 300, 100, input.Object);
        input.Changed += value => heard.Add(value);
        input.Finished += value => heard.Add($"finished {value}");
        input.Cancelled += () => heard.Add("cancelled");
        stage.Step();
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Pressing and letting go each get a frame of their own, so that the engine sees the key down
    /// before it is up again.
    /// </summary>
    void Press(Key key)
    {
        stage.Host.Press(key);
        stage.Step();
        stage.Host.Press(key, down: false);
        stage.Step();
    }

    void Type(string text)
    {
        stage.Host.Type(text);
        stage.Step();
    }

    [Fact]
    public void What_is_typed_stands_where_the_caret_is()
    {
        // Nothing has the focus yet, so this text must get lost.
        Type("lost");
        stage.Tap(50, 50);
        Type("こ日𠮷");
        // The last sign is a surrogate pair, and Left must pass over both halves at once.
        // Backspace then removes 日, and ん takes its place.
        Press(Key.Left);
        Press(Key.Backspace);
        Type("ん");
        Assert.Equal("こん𠮷", input.Value);
        Assert.Equal("こん𠮷", input.Display.Value);
        Assert.False(input.Placeholder!.Enabled);

        // the gap after the first character
        stage.Tap(20 + 31, 50);
        Press(Key.Delete);
        Press(Key.Enter);
        Assert.Equal("こ𠮷", input.Value);
        Assert.Equal("finished こ𠮷", heard[^1]);
        Assert.False(input.IsFocused);
    }

    [Fact]
    public void Escape_brings_the_old_text_back_and_is_not_the_back_key()
    {
        // Sets the text without raising Changed, which is why the list below begins with "olde".
        input.SetQuietly("old");
        stage.Tap(300, 50);
        Type("er");
        // The key is kept down here instead of using the helper, as BackPressed has to be read in
        // the frame of the press.
        stage.Host.Press(Key.Escape);
        stage.Step();

        Assert.False(Input.BackPressed);
        // Changed comes once for each typed character, and once more when Escape restores the
        // text. Cancelled and Finished follow in this order.
        Assert.Equal(["olde", "older", "old", "cancelled", "finished old"], heard);

        // In a field of many lines Escape keeps what was typed.
        stage.Host.Press(Key.Escape, down: false);
        input.ManyLines = true;
        stage.Tap(300, 50);
        Type("er");
        Press(Key.Escape);
        Assert.False(input.IsFocused);
        Assert.Equal("finished older", heard[^1]);
    }

    [Fact]
    public void Tab_and_a_full_field_lead_on_to_the_next()
    {
        var next = stage.AddControl<TextInput>(0, 200, 400, 100);
        next.Display = stage.Add<Text>(20, 0, 300, 100, next.Object);
        stage.Step();
        stage.Tap(50, 50);
        Press(Key.Tab);
        Assert.True(next.IsFocused);
        // From the last field Tab leads round to the first, which gets the digits typed below.
        Press(Key.Tab);
        input.Changed += text =>
        {
            if (text.Length == 4)
                next.Focus();
        };
        // All five digits arrive in one go, but the handler moves the focus after the fourth. The
        // fifth must already land in the next field.
        Type("12345");
        Assert.Equal(("1234", "5"), (input.Value, next.Value));
    }

    [Fact]
    public void A_touch_elsewhere_ends_the_edit()
    {
        stage.Tap(50, 50);
        Type("a");
        stage.Tap(50, 500);
        Type("b");
        Assert.Equal(["a", "finished a"], heard);
    }

    [Theory]
    [InlineData(TextInputKind.WholeNumber, 0, "-1a.2-", "-12")]
    [InlineData(TextInputKind.WholeNumber, 0, "１２月", "12")]
    [InlineData(TextInputKind.Number, 0, "1.5.x", "1.5")]
    [InlineData(TextInputKind.Email, 0, "a b@c@d.jp", "ab@cd.jp")]
    [InlineData(TextInputKind.Anything, 3, "あいうえ", "あいう")]
    [InlineData(TextInputKind.Anything, 3, "あい🎀🎀", "あい🎀")]
    [InlineData(TextInputKind.Anything, 0, "<b>1\n2", "<b>12")]
    public void Only_what_its_kind_allows_is_taken(TextInputKind kind, int length, string typed, string taken)
    {
        // A length of 0 sets no limit. Otherwise signs are counted, not UTF-16 units: あい🎀 is three
        // long though it takes four units. Full-width digits become plain ones, a minus counts
        // only in front, a second point or @ is dropped, and so is a line break in a field of one
        // line.
        input.Kind = kind;
        input.MaximumLength = length;
        input.Focus();
        Type(typed);
        Assert.Equal(taken, input.Value);
        Assert.Equal(taken, input.Display.Value);
    }

    [Fact]
    public void Who_closes_the_program_has_written_what_stands_there()
    {
        stage.Tap(50, 50);
        Type("こ");
        // Added after the constructor's handler and so called after it. It shows that the field
        // still exists while the closing host ends the edit.
        input.Finished += _ => heard.Add($"{input.Exists()}");
        stage.Host.Dispose();
        Assert.Equal(["こ", "finished こ", "True"], heard);
    }

    [Fact]
    public void Of_a_long_line_the_part_at_the_caret_shows()
    {
        input.Focus();
        Type("あいうえおかきくけこさしすせそ");
        // The value keeps all fifteen signs, while the display gets only a piece that fits its 300
        // units and moves along with the caret.
        Assert.EndsWith("せそ", input.Display.Value);
        Assert.True(input.Display.SizeOf(input.Display.Value).X <= 300);
        Press(Key.Home);
        Assert.StartsWith("あい", input.Display.Value);
    }

    [Fact]
    public void Of_many_lines_those_at_the_caret_show()
    {
        input.ManyLines = true;
        input.Display.Wraps = true;
        stage.Tap(50, 50);
        // The digit 1 stands only in the first line, so its absence below proves that this line
        // has been scrolled out.
        Type(string.Join('\n', Enumerable.Range(1, 9)));
        Assert.EndsWith("8\n9", input.Display.Value);
        Assert.DoesNotContain("1", input.Display.Value);

        Press(Key.Home);
        Assert.StartsWith("1\n2", input.Display.Value);
        Press(Key.End);
        Press(Key.Escape);
        // Once the edit is over the display shows the text from its beginning, although the caret
        // stood at the end.
        Assert.StartsWith("1\n2", input.Display.Value);

        // Narrower than a letter.
        input.Display.Box.Size = new Vector2(5, 100);
        stage.Tap(50, 50);
        Type("x");
        Assert.Contains("x", input.Value);
    }
}
