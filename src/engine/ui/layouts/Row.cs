/*
 * Puts its items one after another along one axis and aligns each on the other. `FindWidths` must
 * run before `FindHeights`, which reads `widths` for heights that depend on them. Both lists run
 * parallel to `Items` and are refilled for each measuring or arranging. Where `Stretch` leaves a
 * length to share out, `ShareOut` adds to the lengths found so far, and `Arrange` then walks along
 * them.
 */
using System.Numerics;

namespace Engine;

/// <summary>Side by side, or one below another. A child that fills its parent fills the row's inside.</summary>
public sealed class Row : Layout
{
    readonly List<float> widths = [];
    readonly List<float> heights = [];

    public bool Downwards
    {
        get;
        set => Change(ref field, value);
    }
    public float Spacing
    {
        get;
        set => Change(ref field, value);
    }
    public bool Backwards
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Sets the children's size from what they prefer, and shares out what is left by their `Stretch`; those that stretch start from their `MinimumSize`.</summary>
    public bool SizesWidth
    {
        get;
        set => Change(ref field, value);
    }
    public bool SizesHeight
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>
    /// Without the lower bound, an empty row would have a gap of minus one `Spacing`.
    /// </summary>
    float Gaps => Spacing * Math.Max(0, Items.Count - 1);

    private protected override float ContentWidth()
    {
        float sum = 0,
            most = 0;
        foreach (var item in Items)
        {
            // An item that stretches counts with its minimum, since the room to share isn't known
            // yet. One that fills the row counts with its wish, since the inside width is just
            // what is being asked for.
            var width =
                Stretch(item).X > 0 ? item.Item!.MinimumSize.X
                : SizesWidth || FillsWidth(item) || item.Layout is { FitsWidth: true } ? Wishes.Width(item)
                : item.Size.X;
            sum += width;
            most = Math.Max(most, width);
        }
        // Along the row the lengths and gaps add up; across it the largest item decides.
        return Downwards ? most : sum + Gaps;
    }

    private protected override float ContentHeight(float width)
    {
        // Wanted heights depend on the widths that the items would get, so these are found even
        // when only the height is asked for.
        FindWidths(width);
        float sum = 0,
            most = 0;
        for (var i = 0; i < Items.Count; i++)
        {
            var item = Items[i];
            var height =
                Stretch(item).Y > 0 ? item.Item!.MinimumSize.Y
                : SizesHeight || FillsHeight(item) || item.Layout is { FitsHeight: true }
                    ? Wishes.Height(item, widths[i])
                : item.Size.Y;
            sum += height;
            most = Math.Max(most, height);
        }
        return Downwards ? sum + Gaps : most;
    }

    private protected override void Arrange(Vector2 inside)
    {
        FindWidths(inside.X);
        FindHeights(inside.Y);
        var lengths = Downwards ? heights : widths;
        var left = Downwards ? inside.Y : inside.X;
        left -= lengths.Sum() + Gaps;
        // What is left over is split by the alignment: 300 inside, 200 of items and 20 of gaps
        // leave 80, so 0.5 starts at 40. When the items are too long this is negative, and they
        // stick out by the same shares. Downwards `at` counts from the top, so `Align.Y` is turned
        // round.
        var at = left * (Downwards ? 1 - Align.Y : Align.X);
        for (var n = 0; n < Items.Count; n++)
        {
            // Only the order of placing is reversed; `widths` and `heights` stay in the order of
            // `Items`.
            var i = Backwards ? Items.Count - 1 - n : n;
            if (Downwards)
                Place(Items[i], (inside.X - widths[i]) * Align.X, at, widths[i], heights[i]);
            else
                Place(Items[i], at, (inside.Y - heights[i]) * (1 - Align.Y), widths[i], heights[i]);
            at += lengths[i] + Spacing;
        }
    }

    void FindWidths(float inside)
    {
        widths.Clear();
        float stretches = 0;
        foreach (var item in Items)
        {
            var stretch = Stretch(item).X;
            stretches += stretch;
            if (stretch > 0)
                widths.Add(Downwards ? inside : item.Item!.MinimumSize.X);
            else if (FillsWidth(item) && (Downwards || !SizesWidth))
                widths.Add(inside);
            else
                widths.Add(SizesWidth || item.Layout is { FitsWidth: true } ? Wishes.Width(item) : item.Size.X);
        }
        // Only the direction of the row has room to share, and `ShareOut` divides by `stretches`,
        // so that must be above 0.
        if (!Downwards && stretches > 0)
            ShareOut(widths, inside, stretches);
    }

    void FindHeights(float inside)
    {
        heights.Clear();
        float stretches = 0;
        for (var i = 0; i < Items.Count; i++)
        {
            var item = Items[i];
            var stretch = Stretch(item).Y;
            stretches += stretch;
            if (stretch > 0)
                heights.Add(Downwards ? item.Item!.MinimumSize.Y : inside);
            else if (FillsHeight(item) && (!Downwards || !SizesHeight))
                heights.Add(inside);
            else
                heights.Add(
                    SizesHeight || item.Layout is { FitsHeight: true } ? Wishes.Height(item, widths[i]) : item.Size.Y
                );
        }
        if (Downwards && stretches > 0)
            ShareOut(heights, inside, stretches);
    }

    void ShareOut(List<float> lengths, float inside, float stretches)
    {
        // For 300 inside, lengths of 100 and 50 and a gap of 10, 140 is left; stretches of 1 and 3
        // add 35 and 105. When there is too little room nothing is added, and nothing shrinks
        // either.
        var left = Math.Max(0, inside - lengths.Sum() - Gaps);
        for (var i = 0; i < lengths.Count; i++)
            lengths[i] += left * (Downwards ? Stretch(Items[i]).Y : Stretch(Items[i]).X) / stretches;
    }

    /// <summary>Counts only in the directions in which the row sets sizes.</summary>
    Vector2 Stretch(Box item)
    {
        // Without a `LayoutItem` this is zero. A value above 0 therefore proves that `Item` is
        // there, which the `Item!` in the callers relies on.
        var stretch = item.Item?.Stretch ?? default;
        return new Vector2(SizesWidth ? stretch.X : 0, SizesHeight ? stretch.Y : 0);
    }

    static bool FillsWidth(Box item) => item.AnchorMin.X == 0 && item.AnchorMax.X == 1;

    static bool FillsHeight(Box item) => item.AnchorMin.Y == 0 && item.AnchorMax.Y == 1;
}
