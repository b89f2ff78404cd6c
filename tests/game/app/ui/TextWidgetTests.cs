/*
 * Checks how text is split into lines and how it is revealed letter by letter. Make puts a text
 * widget of a given width on the shared canvas. The typewriter tests step the engine by multiples
 * of the writer's own interval and read the number of visible letters through ShownLetters.
 */
using Brevant;
using Tests.Engine;

namespace Tests.Game.App.Ui;

[Collection("engine")]
public sealed class TextWidgetTests : IDisposable
{
    readonly BareEngine engine = new();
    readonly SceneObject canvas;

    public TextWidgetTests()
    {
        canvas = new SceneObject("canvas", withBox: true);
        canvas.Add<Canvas>();
    }

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// The bar marks where a line may break. Opening brackets and tags stay with the letter after
    /// them, closing brackets and punctuation with the one before, and a space begins the next
    /// word.
    /// </summary>
    [Theory]
    [InlineData("あいう", "あ|い|う")]
    [InlineData("「あ」", "「あ|」")]
    [InlineData("abc def", "abc| def")]
    [InlineData("x,y", "x,y")]
    [InlineData("あ、い", "あ、|い")]
    [InlineData("今日は「晴れ」です。", "今|日|は|「晴|れ」|で|す。")]
    [InlineData("あ<color=#ff0030>いう</color>え", "あ|<color=#ff0030>い|う|</color>え")]
    public void Lines_break_between_these_words(string text, string words) =>
        Assert.Equal(words, string.Join('|', Make<HyphenationText>(100).GetWordList(text)));

    [Theory]
    [InlineData("ありがとう", "ありがとう")]
    [InlineData("ありがとう。またね", "ありがとう。|またね")]
    [InlineData("今日は、とてもいい天気でした", "今日は、とてもい|い天気でした")]
    [InlineData("きょうもこのマフラーでライブにきました", "きょうもこの|マフラーでライブ")]
    public void What_viewers_write_fits_into_two_lines_of_eight(string text, string lines) =>
        Assert.Equal(lines, ShortMessage.BreakLines(text, 8, 2).Replace('\n', '|'));

    [Fact]
    public void Lines_are_broken_anew_from_the_source_when_the_box_changes()
    {
        var text = Make<HyphenationText>(130);
        text.Size = 30;
        text.Value = "あいうえおかきく\nけこ";
        // At size 30 four letters take 120 of the 130 and a fifth would need 150; at 70 two fit.
        // The source's own line break stays in each layout.
        Assert.Equal("あいうえ\nおかきく\nけこ", text.Value);
        text.Box.Size = new Vector2(1000, 100);
        engine.Step(2);
        Assert.Equal("あいうえおかきく\nけこ", text.Value);
        text.Box.Size = new Vector2(70, 100);
        engine.Step(2);
        Assert.Equal("あい\nうえ\nおか\nきく\nけこ", text.Value);
    }

    [Theory]
    [InlineData("a b", new[] { 0, 2, 2 })]
    [InlineData("あ<b>い</b>う", new[] { 0, 2, 3, 3 })]
    public void Letters_appear_one_after_another(string message, int[] shown)
    {
        var writer = Make<Text>(500).Object.Add<UITextTypeWriter>();
        writer.StartMessage(message);
        foreach (var letters in shown)
        {
            // Once the writer stops, the limiter reads -1, so the last expected number is used in
            // its place. Tags don't count as letters.
            Assert.Equal(letters, writer.IsRunning ? ShownLetters(writer) : shown[^1]);
            engine.Step(1, writer.Interval);
        }
        Assert.False(writer.IsRunning);
        Assert.Equal(-1, ShownLetters(writer));
    }

    [Fact]
    public void A_slow_frame_inside_a_tag_shows_no_more_than_its_time()
    {
        var writer = Make<Text>(500).Object.Add<UITextTypeWriter>();
        writer.StartMessage("あい<color=red>うえおかきくけこ</color>");
        // Three whole intervals show four letters, as one interval shows two in the cases above;
        // the open tag must not reveal the rest.
        engine.Step(1, writer.Interval * 3.5f);
        Assert.Equal(4, ShownLetters(writer));
    }

    /// <summary>
    /// Reads a private field by name, so renaming m_display breaks this at run time, not at compile
    /// time.
    /// </summary>
    static int ShownLetters(UITextTypeWriter writer) =>
        (int)
            typeof(UICharLimiter)
                .GetField(
                    "m_display",
                    System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic
                )!
                .GetValue(writer.Object.Get<UICharLimiter>())!;

    T Make<T>(float width)
        where T : Text
    {
        var text = new SceneObject("text", canvas);
        ((Box)text.Transform).Size = new Vector2(width, 100);
        var made = text.Add<T>();
        made.ReadsTags = true;
        return made;
    }
}
