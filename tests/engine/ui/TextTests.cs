/*
 * Checks how text is broken into lines, cut, measured and tagged. The constructor makes signs of
 * size 10 in a box 100 wide, so ten full-width signs fill a line and the expected breaks can be
 * counted by hand. Most tests set a few properties, then the value, and compare Lines, which joins
 * the laid-out lines with bars. The alignment decides the rule for breaking: End fills the lines,
 * Middle balances them, and Start only saves the last line from being too short.
 */
using System.Text;

namespace Tests.Engine.Ui;

[Collection("engine")]
public sealed class TextTests : IDisposable
{
    readonly BareEngine engine = new();
    readonly Text text = new SceneObject("Text", null, withBox: true).Add<Text>();

    public TextTests()
    {
        text.Size = 10;
        // With this alignment each line takes as many words as fit.
        text.Align = TextAlign.End;
        text.Box.Size = new(100, 1000);
    }

    public void Dispose() => engine.Dispose();

    /// <summary>The lines as drawn, with bars between them.</summary>
    string Lines()
    {
        var all = new StringBuilder();
        foreach (var line in text.Lines.Lines)
        {
            all.Append(all.Length == 0 ? "" : "|");
            // Letters hold whole code points, with tags already taken out, so the result shows
            // what is drawn and not what was set.
            for (var i = line.Start; i < line.End; i++)
                all.Append(char.ConvertFromUtf32(text.Lines.Letters[i].Sign));
        }
        return all.ToString();
    }

    /// <summary>Ten Japanese signs fill a line.</summary>
    [Theory]
    [InlineData("あいうえおかきくけこさし", "あいうえおかきくけこ|さし")]
    [InlineData("あいうえおかきくけこ。さし", "あいうえおかきくけ|こ。さし")]
    [InlineData("あいうえおかきくけ「こさ」", "あいうえおかきくけ|「こさ」")]
    [InlineData("あいうえおかきくけこ！？さ", "あいうえおかきくけ|こ！？さ")]
    [InlineData("あいうえおかきくけきょう", "あいうえおかきくけ|きょう")]
    [InlineData("あいうえおかきくけ……さ", "あいうえおかきく|け……さ")]
    [InlineData("あいうえおかきくBrevantさ", "あいうえおかきく|Brevantさ")]
    [InlineData("あいうえおかきく3,480ptさ", "あいうえおかきく|3,480ptさ")]
    [InlineData("mmmmmmmm mmmmmmmm m", "mmmmmmmm |mmmmmmmm m")]
    [InlineData("あい\nうえ\n\nお", "あい|うえ||お")]
    [InlineData("あいうえおかきくけこ\nさ", "あいうえおかきくけこ|さ")]
    [InlineData("あい<br>う<b>え</b><3", "あい|うえ<3")]
    public void Lines_end_where_Japanese_and_Latin_text_may(string value, string lines)
    {
        // With tags read, <br> breaks the line and <b> vanishes, while <3 is no tag and stays as
        // text.
        text.ReadsTags = true;
        text.Value = value;
        // Some signs may not begin a line, such as 。 or a small ょ, and 「 may not end one. In the
        // second case ten signs would fit, but こ goes down with the 。 that follows it.
        Assert.Equal(lines, Lines());
    }

    [Theory]
    [InlineData("あいうえおかきくけこさし", "あいうえおか|きくけこさし")]
    [InlineData("あいうえお、かきくけこさ", "あいうえお、|かきくけこさ")]
    [InlineData("あ\nいうえおかきくけこさしす", "あ\n|いうえおかき|くけこさしす")]
    [InlineData("あいうの山田から出せます", "あいうの山田から|出せます")]
    [InlineData("あいうえかにお手紙とどく", "あいうえかに|お手紙とどく")]
    [InlineData("くるくる館でふえたチップ", "くるくる館でふえた|チップ")]
    [InlineData("あいうえお！ かきくけ、こ", "あいうえお！ |かきくけ、こ")]
    public void Lines_in_the_middle_end_at_pauses_and_phrases_or_are_equally_long(string value, string lines)
    {
        // Twelve signs without a pause or phrase part into 6 and 6. With one, the break goes there
        // even if the halves become unequal, as in 9 and 3 before チップ.
        text.Align = TextAlign.Middle;
        text.Value = value;
        // Line breaks are dropped on both sides, so it doesn't matter whether a line keeps its
        // own.
        Assert.Equal(lines.Replace("\n", ""), Lines().Replace("\n", ""));
    }

    [Theory]
    [InlineData("あいうえおかきくけこさし", "あいうえおか|きくけこさし")]
    [InlineData("あいうえおかきくけこさしす", "あいうえおかきくけこ|さしす")]
    [InlineData("少し先を曲がってみませんか。", "少し先を|曲がってみませんか。")]
    [InlineData("終点です。おわすれものにご注意", "終点です。|おわすれものにご注意")]
    [InlineData("きょうの花束はマチボウケです", "きょうの花束は|マチボウケです")]
    [InlineData("あかい「ボタン」をえらぶと", "あかい「ボタン」を|えらぶと")]
    public void No_two_letters_stand_alone_in_the_last_line_and_words_stay_whole(string value, string lines)
    {
        // Twelve signs would fill a line and leave two over, so they are parted 6 and 6. Thirteen
        // leave three, which is enough, and stay at 10 and 3.
        text.Align = TextAlign.Start;
        text.Value = value;
        Assert.Equal(lines, Lines());
    }

    [Fact]
    public void A_word_longer_than_the_line_is_parted()
    {
        text.Value = new string('m', 40);
        Assert.InRange(text.LineCount, 3, 6);
        // No line may be empty, and half a unit is allowed for rounding.
        Assert.All(text.Lines.Lines, line => Assert.InRange(line.Width, 1, 100.5f));
    }

    [Theory]
    [InlineData(TextOverflow.Overflow, "あいうえおかきくけこ|さしすせそたちつてと|なに")]
    [InlineData(TextOverflow.Cut, "あいうえおかきくけこ|さしすせそたちつてと")]
    [InlineData(TextOverflow.Ellipsis, "あいうえおかきくけこ|さしすせそたちつて…")]
    public void What_does_not_fit_is_cut_as_asked(TextOverflow overflow, string lines)
    {
        text.Value = "あいうえおかきくけこさしすせそたちつてとなに";
        text.Box.Size = new(100, 26);
        text.Overflow = overflow;
        Assert.Equal(lines, Lines());
    }

    [Fact]
    public void What_Japanese_input_methods_write_can_be_read_in_every_font()
    {
        var face = FontFace.Of(null, 400);
        // Glyph 0 is what a font gives for a sign that it lacks.
        Assert.All("ｗＡ９～＋￥＿ｱﾟ", sign => Assert.NotEqual(0, face.GlyphOf(sign)));
    }

    [Fact]
    public void Tags_change_looks_but_not_what_is_counted()
    {
        text.ReadsTags = true;
        text.Value = "<color=#FF0000>あか</color> <size=20pt>大<size=-6>小</size></size><link=shop>店</link><unknown>";
        text.Wraps = false;

        // The five are あか大小店: the space isn't counted, so 大 has index 2. An unknown tag counts as
        // plain text.
        Assert.Equal(5 + "<unknown>".Length, text.CharacterCount);
        Assert.Equal(20, text.CharacterRect(2).Width);
        // A signed size is added to the one around it: 20 - 6 = 14.
        Assert.Equal(14, text.CharacterRect(3).Width);
        // The rectangle's X is moved by 50, half the width of the box, to get the point that
        // LinkAt expects.
        Assert.Equal("shop", text.Lines.LinkAt(new(text.CharacterRect(4).Center.X + 50, 500)));
        Assert.Null(text.Lines.LinkAt(new(1, 500)));
    }

    [Theory]
    [InlineData(false, "<b>あ</b>", "<b>あ</b>")]
    [InlineData(true, "<b>あ</b>", "あ")]
    public void What_others_write_stays_as_they_typed_it(bool readsTags, string own, string asSeen)
    {
        text.ReadsTags = readsTags;
        text.Wraps = false;
        // AsTyped must keep foreign tags as text even where the text's own are read. If <br> were
        // obeyed, a bar would show up in Lines.
        text.Value = $"{own}{Text.AsTyped("<size=8000>い<br><3</size>")}";
        Assert.Equal($"{asSeen}<size=8000>い<br><3</size>", Lines());
    }

    [Fact]
    public void A_row_is_as_long_as_its_words_and_as_high_as_their_lines()
    {
        var outer = (Box)new SceneObject("Row", null, withBox: true).Transform;
        var row = outer.Object.Add<Row>();
        row.FitsWidth = true;
        row.FitsHeight = true;
        row.SizesWidth = true;
        row.SizesHeight = true;
        text.Object.SetParent(outer.Object, keepWorldPlace: false);
        text.Value = "あいう";
        engine.Step();
        // Three signs of 10 make the width, and one line is 14 high. The second line below doubles
        // that to 28.
        Assert.Equal(new Vector2(30, 14), outer.Size);

        row.FitsWidth = false;
        row.SizesWidth = false;
        row.Downwards = true;
        text.Value = "あいう\nえ";
        engine.Step();
        Assert.Equal(28, outer.Size.Y);
    }

    [Fact]
    public void The_largest_size_that_fits_is_chosen()
    {
        text.Value = "あいうえおかきくけこ";
        text.FitsSize = true;
        text.SmallestSize = 10;
        text.LargestSize = 40;
        text.Wraps = false;
        text.Box.Size = new(255, 100);
        // Ten signs in 255 units leave 25.5 for each, and the whole size below that is chosen.
        // Wrapping is off, as two lines would allow larger letters.
        Assert.Equal(25, text.CharacterRect(0).Width);
    }
}
