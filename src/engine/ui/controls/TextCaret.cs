using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>The place in a text where the next character goes. Of a text that is larger than its box it shows the part about that place.</summary>
internal sealed class TextCaret
{
    const float Width = 3,
        BlinkSeconds = 0.5f;

    Image? mark;
    int firstShown;
    string shown = "";

    public int Place { get; set; }

    public int Before(string text)
    {
        if (Place == 0)
            return 0;
        var last = 0;
        for (var at = 0; at < Place; at += StringInfo.GetNextTextElementLength(text, at))
            last = at;
        return last;
    }

    public int After(string text) =>
        Place >= text.Length ? text.Length : Place + StringInfo.GetNextTextElementLength(text, Place);

    public void Show(Text display, string text, int at, bool visible)
    {
        firstShown =
            !visible ? 0
            : display.Wraps ? FirstOfLines(display, text, at)
            : FirstShown(display, text, at);
        shown = text[firstShown..];
        display.Value = shown;
        if (!visible)
        {
            if (mark.Exists())
                mark.Enabled = false;
            return;
        }
        mark ??= Make(display);
        mark.Color = display.Color;
        mark.Box.Size = new Vector2(Width, display.Size * 1.2f);
        mark.Box.Anchored = PlaceIn(display, at - firstShown);
        mark.Enabled = Clock.RealTime % (BlinkSeconds * 2) < BlinkSeconds;
    }

    /// <summary>Moves the caret to the gap that is nearest to a touched point.</summary>
    public void MoveTo(TextInput input, Vector2 local)
    {
        var nearest = shown.Length;
        var least = float.PositiveInfinity;
        for (var i = 0; i <= shown.Length; i++)
        {
            var away = PlaceIn(input.Display, i) - local;
            var distance = away.X * away.X + away.Y * away.Y * 100;
            if (distance < least)
            {
                least = distance;
                nearest = i;
            }
        }
        Place = Math.Min(firstShown + nearest, input.Value.Length);
    }

    int FirstShown(Text display, string text, int at)
    {
        var room = display.Box.Size.X - Width;
        if (display.SizeOf(text).X <= room)
            return 0;
        var first = Math.Min(firstShown, at);
        while (first < at && display.SizeOf(text[first..at]).X > room)
            first++;
        return first;
    }

    /// <summary>Drops lines at the top until the caret's is there. The text stands still while he writes in what is shown.</summary>
    int FirstOfLines(Text display, string text, int at)
    {
        var first = firstShown;
        if (at < first || text.Length < first + shown.Length)
            first = 0;
        display.Value = text[first..];
        while (!display.Lines.Shows(at - first))
        {
            first += display.Lines.FirstLength;
            display.Value = text[first..];
        }
        return first;
    }

    static Vector2 PlaceIn(Text display, int at)
    {
        var gap = display.Lines.GapBefore(at);
        var own = display.Box.Rect;
        return new Vector2(own.X + gap.X, own.Top - gap.Y);
    }

    static Image Make(Text display)
    {
        var mark = new SceneObject("Caret", display.Object).Add<Image>();
        var box = mark.Box;
        // counted from the pivot of the text, as its letters are
        box.AnchorMin = box.AnchorMax = display.Box.Pivot;
        return mark;
    }
}
