using System.Numerics;

namespace Engine;

/// <summary>`at` and `hold` of a template: where a box lies in its parent as drawn, counted from the upper left corner, and to which sides it holds on when the parent is larger.</summary>
internal readonly record struct BoxPlace(Vector4 Area, Vector2 AnchorMin, Vector2 AnchorMax)
{
    /// <summary>The size for which screens are drawn.</summary>
    public static readonly Vector2 Screen = new(750, 1334);

    /// <summary>Nowhere yet, and holding no side.</summary>
    public static readonly BoxPlace Middle = new(default, new Vector2(.5f), new Vector2(.5f));

    public static void Fill(Box box)
    {
        box.AnchorMin = default;
        box.AnchorMax = Vector2.One;
        box.SizeDelta = box.Anchored = default;
    }

    /// <summary>The size as it was drawn, before layouts and other screens change it.</summary>
    public static Vector2 DesignSize(SceneObject? of)
    {
        if (of?.Transform is not Box box)
            return Screen;
        return box.SizeDelta + (box.AnchorMax - box.AnchorMin) * DesignSize(of.Parent);
    }

    /// <summary>Where it lies in a parent of that size.</summary>
    public static BoxPlace Of(Box box, Vector2 parent)
    {
        var size = box.SizeDelta + (box.AnchorMax - box.AnchorMin) * parent;
        var lowerLeft =
            box.Anchored + (box.AnchorMin + (box.AnchorMax - box.AnchorMin) * box.Pivot) * parent - size * box.Pivot;
        return new BoxPlace(
            new Vector4(lowerLeft.X, parent.Y - lowerLeft.Y - size.Y, size.X, size.Y),
            box.AnchorMin,
            box.AnchorMax
        );
    }

    /// <summary>Left, top, width and height.</summary>
    public BoxPlace At(string area) =>
        WrittenValue.Numbers(area) is [var left, var top, var width, var height]
            ? this with
            {
                Area = new Vector4(left, top, width, height),
            }
            : throw new FormatException($"at=\"{area}\" isn't left, top, width and height");

    public BoxPlace Holding(string sides)
    {
        var names = sides.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (Array.Find(names, name => name is not ("left" or "top" or "right" or "bottom" or "all")) is { } unknown)
            throw new FormatException($"hold knows no {unknown}");
        var all = names.Contains("all");
        var (left, right) = Anchors(all || names.Contains("left"), all || names.Contains("right"));
        var (bottom, top) = Anchors(all || names.Contains("bottom"), all || names.Contains("top"));
        return this with { AnchorMin = new Vector2(left, bottom), AnchorMax = new Vector2(right, top) };
    }

    public void Apply(Box box, Vector2 parent)
    {
        Vector2 size = new(Area.Z, Area.W);
        Vector2 lowerLeft = new(Area.X, parent.Y - Area.Y - Area.W);
        box.AnchorMin = AnchorMin;
        box.AnchorMax = AnchorMax;
        box.Pivot = (AnchorMin + AnchorMax) / 2;
        box.SizeDelta = size - (AnchorMax - AnchorMin) * parent;
        box.Anchored = lowerLeft + size * box.Pivot - (AnchorMin + (AnchorMax - AnchorMin) * box.Pivot) * parent;
    }

    static (float, float) Anchors(bool low, bool high) =>
        low == high
            ? low
                ? (0, 1)
                : (.5f, .5f)
            : low
                ? (0, 0)
                : (1, 1);
}
