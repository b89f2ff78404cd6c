/*
 * Answers how large a box would like to be, each direction for itself. A box whose layout has
 * items asks that layout, and a `Row` comes back here for its own items, so wishes are gathered
 * from the inside out. Nothing is stored, so each call measures afresh.
 */
namespace Engine;

/// <summary>The sizes that boxes ask of the layout above them: what their `LayoutItem` says, else what they hold.</summary>
internal static class Wishes
{
    public static float Width(Box box)
    {
        var least = box.Item?.MinimumSize.X ?? 0;
        // A preference of 0 counts, and is still raised to the minimum.
        if (box.Item is { PreferredSize.X: >= 0 } item)
            return Math.Max(least, item.PreferredSize.X);
        if (box.Layout is { HasItems: true } layout)
            return Math.Max(least, layout.WantedWidth());
        return Math.Max(least, box.Graphic?.PreferredSize.X ?? box.Size.X);
    }

    public static float Height(Box box, float width)
    {
        var least = box.Item?.MinimumSize.Y ?? 0;
        if (box.Item is { PreferredSize.Y: >= 0 } item)
            return Math.Max(least, item.PreferredSize.Y);
        if (box.Layout is { HasItems: true } layout)
            return Math.Max(least, layout.WantedHeight(width));
        // Without a preference, items or a graphic, the present size is the wish.
        return Math.Max(least, box.Graphic?.PreferredHeight(width) ?? box.Size.Y);
    }
}
