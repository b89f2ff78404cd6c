namespace Brevant;

/// The ground under a house, seen from its middle.
static class Footprint
{
    /// Whether a way over the ground leads through it.
    public static bool IsCrossed(Vector2 halfSize, Vector2 from, Vector2 to)
    {
        var way = to - from;
        float first = 0,
            last = 1;
        return Cut(from.X, way.X, halfSize.X, ref first, ref last)
            && Cut(from.Y, way.Y, halfSize.Y, ref first, ref last);
    }

    static bool Cut(float from, float way, float half, ref float first, ref float last)
    {
        if (MathF.Abs(way) < 1e-5f)
            return MathF.Abs(from) < half;
        float enter = (-half - from) / way,
            leave = (half - from) / way;
        first = Math.Max(first, Math.Min(enter, leave));
        last = Math.Min(last, Math.Max(enter, leave));
        return first < last;
    }
}
