using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>One character of a text, or a picture among them. Places count from the upper left corner of the text, to the baseline.</summary>
internal struct Letter
{
    public int Sign;
    public int Look;
    public float Width;
    public Vector2 Place;
    public readonly bool IsDrawn => !LineBreaks.IsSpace(Sign) && Sign is not ('\n' or '\u200B');
}

/// <summary>`End` is the first letter after it; its width leaves out the spaces at its end.</summary>
internal record struct Line(int Start, int End, float Width, float Height, bool EndsParagraph)
{
    /// <summary>Where its first letter's pen stands.</summary>
    public Vector2 Origin;
}

/// <summary>A text with its tags read, broken into lines.</summary>
internal sealed class TextLines
{
    /// <summary>Stands for a picture among the letters.</summary>
    const int PictureSign = '\uFFFC';

    /// <summary>Has no width and no picture, and keeps a tag that follows it from being one (a word joiner).</summary>
    public const char NoSign = '\u2060';

    /// <summary>Where the line's letters stand in its height, as a share of their size below its middle.</summary>
    const float Baseline = 0.36f;

    /// <summary>How far below the baseline a letter's box reaches, as a share of its size.</summary>
    public const float Descent = 0.14f;

    /// <summary>How far a sum of widths may be over, that should fit exactly.</summary>
    const float Tolerance = 0.5f;

    const int FewLetters = 2;

    /// <summary>The share of its width that a line should fill before it may end early.</summary>
    const float LongEnough = 0.4f;

    readonly List<Letter> letters = [];

    /// <summary>True when a word was longer than its line and had to be parted.</summary>
    bool partsWords;

    /// <summary>True when lines may end only where Japanese words do, false when they may end between any two signs.</summary>
    bool keepsWords;
    readonly List<Line> lines = [];
    readonly Tags tags = new();

    public IReadOnlyList<TextLook> Looks => tags.Looks;
    public List<Letter> Letters => letters;
    public List<Line> Lines => lines;
    public Font? Font { get; set; }
    public float LineSpacing { get; set; } = 1.4f;
    public float LetterSpacing { get; set; }

    /// <summary>True when the last line has so few letters that it looks left over.</summary>
    public bool EndsInFewLetters =>
        lines is [.., var before, var last] && !before.EndsParagraph && last.End - last.Start <= FewLetters;

    public Vector2 Size
    {
        get
        {
            Vector2 size = default;
            foreach (var line in lines)
                size = new Vector2(Math.Max(size.X, line.Width), size.Y + line.Height);
            return new Vector2(MathF.Ceiling(size.X), size.Y);
        }
    }

    public void Read(string text, in TextLook look, bool readsTags)
    {
        letters.Clear();
        tags.Begin(look);
        for (var i = 0; i < text.Length; )
        {
            if (readsTags && text[i] == '<' && tags.Read(text, i) is > 0 and var length)
            {
                if (tags.Name == "br")
                    Add('\n', tags.Look);
                else if (tags.Name == "sprite" && tags.SpriteLook() is >= 0 and var picture)
                    Add(PictureSign, picture);
                i += length;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var taken);
            if (rune.Value is not ('\r' or NoSign))
                Add(rune.Value, tags.Look);
            i += taken;
        }
    }

    void Add(int sign, int look)
    {
        var at = tags.Looks[look];
        var width =
            sign == '\n' ? 0
            : sign == PictureSign ? PictureWidth(at)
            : FontFace.Of(Font, at.Weight).Advance(sign) * at.Size + LetterSpacing;
        letters.Add(
            new Letter
            {
                Sign = sign,
                Look = look,
                Width = width,
            }
        );
    }

    static float PictureWidth(in TextLook look) =>
        look.Sprite is { Rect: { Height: > 0 } rect } ? look.Size * rect.Width / rect.Height : look.Size;

    public void Break(float width)
    {
        keepsWords = false;
        Break(width, Never);
    }

    static bool Never(int before, int after) => false;

    /// <summary>Breaks the text into lines. A line that is long enough by then ends between two signs for which `isBetter` is true. Returns whether any did.</summary>
    bool Break(float width, Func<int, int, bool> isBetter, float longEnough = LongEnough)
    {
        lines.Clear();
        partsWords = false;
        int start = 0,
            allowed = 0,
            better = 0;
        var usedBetter = false;
        float at = 0;
        for (var i = 0; i < letters.Count; i++)
        {
            var letter = letters[i];
            if (letter.Sign == '\n')
            {
                EndLine(start, i, true);
                start = allowed = better = i + 1;
                at = 0;
                continue;
            }
            if (i > start && LineBreaks.Allowed(letters[i - 1].Sign, letter.Sign) && !(keepsWords && IsInWord(i)))
                allowed = i;
            if (allowed == i && i > start && at >= width * longEnough && isBetter(SignBefore(i), letter.Sign))
                better = i;
            if (i > start && at + letter.Width - LetterSpacing > width + Tolerance && !LineBreaks.IsSpace(letter.Sign))
            {
                // A word that is longer than the line is parted anywhere.
                var next =
                    better > start ? better
                    : allowed > start ? allowed
                    : i;
                partsWords |= allowed <= start;
                usedBetter |= better > start;
                EndLine(start, next, false);
                start = next;
                at = 0;
                for (var n = start; n < i; n++)
                    at += letters[n].Width;
            }
            at += letter.Width;
        }
        EndLine(start, letters.Count, true);
        return usedBetter;
    }

    bool IsInWord(int place) =>
        LineBreaks.IsInWord(place > 1 ? letters[place - 2].Sign : 0, letters[place - 1].Sign, letters[place].Sign);

    /// <summary>A space belongs to what stands before it.</summary>
    int SignBefore(int place) =>
        place > 1 && LineBreaks.IsSpace(letters[place - 1].Sign) ? letters[place - 2].Sign : letters[place - 1].Sign;

    /// <summary>Breaks the lines anew between whole words. That may take more lines, as long as the room has place for them.</summary>
    public void KeepWords(float width, Vector2 room)
    {
        var count = lines.Count;
        if (count < 2 || partsWords || !float.IsFinite(width))
            return;
        keepsWords = true;
        Break(width, Never);
        if (!partsWords && (lines.Count == count || FitsIn(room)))
            return;
        keepsWords = false;
        Break(width, Never);
    }

    /// <summary>
    /// Moves line ends to where a phrase ends, if the lines are nearly full by then. With `evenly`, to where a sentence ends or a reader pauses, else to phrases that make the lines about equally long,
    /// so that no few letters stand alone in the last one. It never takes more lines than before.
    /// </summary>
    public void Balance(float width, Vector2 room, bool evenly)
    {
        const int MostLines = 6;
        const float NearlyFull = 0.8f;
        KeepWords(width, room);
        var count = lines.Count;
        if (count is < 2 or > MostLines || partsWords || !float.IsFinite(width))
            return;
        if (evenly)
        {
            if (!BreaksInto(count, width, LineBreaks.IsStop) && !BreaksInto(count, width, LineBreaks.IsPause))
                BreakEvenly(count, width);
        }
        else if (!BreaksInto(count, width, LineBreaks.IsPhrase, NearlyFull))
            Break(width, Never);
    }

    /// <summary>Makes lines about equally long: finds the narrowest width that takes no more lines, and ends them at phrases if that is possible near it.</summary>
    void BreakEvenly(int count, float width)
    {
        const int Steps = 6;
        float tooNarrow = width / 2,
            fits = width;
        for (var i = 0; i < Steps; i++)
        {
            var middle = (tooNarrow + fits) / 2;
            Break(middle, Never);
            if (lines.Count > count || partsWords)
                tooNarrow = middle;
            else
                fits = middle;
        }
        for (var i = 0; i <= Steps; i++)
            if (BreaksInto(count, float.Lerp(fits, width, (float)i / Steps), LineBreaks.IsPhrase))
                return;
        Break(fits, Never);
    }

    /// <summary>Breaks the lines at better places. True when there were any and the number of lines is this one.</summary>
    bool BreaksInto(int count, float width, Func<int, int, bool> isBetter, float longEnough = LongEnough) =>
        Break(width, isBetter, longEnough) && lines.Count == count;

    void EndLine(int start, int end, bool endsParagraph)
    {
        var last = end;
        while (last > start && LineBreaks.IsSpace(letters[last - 1].Sign))
            last--;
        float width = 0,
            size = 0;
        for (var i = start; i < last; i++)
        {
            width += letters[i].Width;
            size = Math.Max(size, tags.Looks[letters[i].Look].Size);
        }
        if (size == 0)
            size = tags.Looks[0].Size;
        lines.Add(new Line(start, end, last > start ? width - LetterSpacing : 0, size * LineSpacing, endsParagraph));
    }

    /// <summary>Drops what lies beyond the room, and ends with "…" when asked for.</summary>
    public void Cut(Vector2 room, bool withDots)
    {
        var fitting = 0;
        for (float height = 0; fitting < lines.Count; fitting++)
        {
            height += lines[fitting].Height;
            // the last line needs its letters' height, not its spacing
            if (fitting > 0 && height - lines[fitting].Height * (1 - 1 / LineSpacing) > room.Y + Tolerance)
                break;
        }
        var isCut = fitting < lines.Count;
        lines.RemoveRange(fitting, lines.Count - fitting);
        for (var i = 0; i < lines.Count; i++)
            if (lines[i].Width > room.X + Tolerance || isCut && i == lines.Count - 1)
                lines[i] = Shorten(lines[i], room.X, withDots);
    }

    Line Shorten(Line line, float room, bool withDots)
    {
        var look = letters[Math.Max(line.Start, line.End - 1)].Look;
        var dots = new Letter
        {
            Sign = '…',
            Look = look,
            Width = FontFace.Of(Font, Looks[look].Weight).Advance('…') * Looks[look].Size,
        };
        float left = room - (withDots ? dots.Width : 0) + Tolerance,
            width = 0;
        var end = line.Start;
        while (end < line.End && width + letters[end].Width <= left)
            width += letters[end++].Width;
        if (!withDots)
            return line with { End = end, Width = width };
        if (end == letters.Count)
            letters.Add(dots);
        else
            letters[end] = dots;
        return line with { End = end + 1, Width = width + dots.Width };
    }

    /// <summary>Gives each letter its place in a room of this size.</summary>
    public void Place(Vector2 room, TextAlign align, TextAlign upright)
    {
        var top = (room.Y - Size.Y) * Share(upright);
        for (var n = 0; n < lines.Count; n++)
        {
            var line = lines[n];
            float spread = 0,
                x = (room.X - line.Width) * Share(align);
            if (align == TextAlign.Justified && !line.EndsParagraph && line.End - line.Start > 1)
                spread = (room.X - line.Width) / (line.End - line.Start - 1);
            var baseline = top + line.Height / 2 + line.Height / LineSpacing * Baseline;
            lines[n] = line with { Origin = new Vector2(x, baseline) };
            for (var i = line.Start; i < line.End; i++)
            {
                var letter = letters[i];
                letter.Place = new Vector2(x, baseline);
                letters[i] = letter;
                x += letter.Width + spread;
            }
            top += line.Height;
        }
    }

    public bool FitsIn(Vector2 room)
    {
        var size = Size;
        var lastSpacing = lines[^1].Height * (1 - 1 / LineSpacing);
        return size.X <= room.X + 1 && size.Y - lastSpacing <= room.Y + Tolerance;
    }

    public int CountDrawn()
    {
        var count = 0;
        foreach (var line in lines)
            for (var i = line.Start; i < line.End; i++)
                if (letters[i].IsDrawn)
                    count++;
        return count;
    }

    /// <summary>The letter's area from the upper left corner, downwards.</summary>
    public Rect PlaceOfDrawn(int index)
    {
        foreach (var line in lines)
            for (var i = line.Start; i < line.End; i++)
                if (letters[i].IsDrawn && index-- == 0)
                    return PlaceOf(letters[i]);
        throw new ArgumentOutOfRangeException(nameof(index), "the text has fewer drawn characters");
    }

    Rect PlaceOf(in Letter letter)
    {
        var size = Looks[letter.Look].Size;
        return new Rect(letter.Place.X, letter.Place.Y - size * (1 - Descent), letter.Width, size);
    }

    /// <summary>Where a caret stands before the character at this place of a text without tags: the middle of its height.</summary>
    public Vector2 GapBefore(int at)
    {
        var up = Looks[0].Size * (0.5f - Descent);
        var letter = LetterAt(at);
        for (var i = lines.Count - 1; i >= 0; i--)
        {
            var line = lines[i];
            if (letter < line.Start)
                continue;
            if (line.Start == line.End)
                return line.Origin - new Vector2(0, up);
            var last = letters[Math.Min(letter, line.End - 1)];
            return last.Place + new Vector2(letter >= line.End ? last.Width : 0, -up);
        }
        return default;
    }

    /// <summary>Returns whether a caret before the character at this place stands in a line that is left after `Cut`.</summary>
    public bool Shows(int at)
    {
        var last = lines[^1];
        var letter = LetterAt(at);
        return letter < last.End || letter == last.End && (letter == letters.Count || letters[letter].Sign == '\n');
    }

    /// <summary>How many characters the first line takes, with the sign that ends it: at least one, also where the room is narrower than a letter.</summary>
    public int FirstLength
    {
        get
        {
            var end = lines[0].End;
            if (end < letters.Count && letters[end].Sign == '\n')
                end++;
            var length = 0;
            for (var i = 0; i < Math.Max(end, 1); i++)
                length += Characters(letters[i]);
            return length;
        }
    }

    int LetterAt(int character)
    {
        var letter = 0;
        while (letter < letters.Count && character > 0)
            character -= Characters(letters[letter++]);
        return letter;
    }

    static int Characters(in Letter letter) => letter.Sign > char.MaxValue ? 2 : 1;

    public string? LinkAt(Vector2 place)
    {
        foreach (var line in lines)
            for (var i = line.Start; i < line.End; i++)
                if (
                    Looks[letters[i].Look].Link is { } link
                    && PlaceOf(letters[i]) is var box
                    && place.X >= box.X
                    && place.X < box.Right
                    && MathF.Abs(place.Y - box.Center.Y) <= line.Height / 2
                )
                    return link;
        return null;
    }

    static float Share(TextAlign align) =>
        align switch
        {
            TextAlign.Middle => 0.5f,
            TextAlign.End => 1,
            _ => 0,
        };
}
