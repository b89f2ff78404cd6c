namespace Brevant.Live.Service;

/// <summary>Tests whether boxes on the screen overlap.</summary>
public static class BoxContacts
{
    /// <summary>Compares the axis-aligned bounding rectangles of both boxes.</summary>
    public static bool Touches(this Box one, Box other) => Around(one).Overlaps(Around(other));

    static Rect Around(Box box)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        box.WorldCorners(corners);
        var (low, high) = (corners[0], corners[0]);
        foreach (var corner in corners[1..])
            (low, high) = (Vector3.Min(low, corner), Vector3.Max(high, corner));
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
