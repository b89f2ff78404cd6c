/*
 * Tells whether a segment meets another or holds a point, and how far a point is from it, all in
 * 2D; `Vector3` arguments lose their height first. Equality and hash code both ignore the order of
 * the ends.
 */
using static Quorix.MathfXZ.MathfXZ;

namespace Quorix.MathfXZ;

/// <summary>A line segment. Two segments are equal if they have the same ends, in whichever order.</summary>
public readonly struct SegmentXZ(Vector2 start, Vector2 end) : IEquatable<SegmentXZ>
{
    public readonly Vector2 start = start,
        end = end;

    public SegmentXZ(Vector3 start, Vector3 end)
        : this(To2D(start), To2D(end)) { }

    public static SegmentXZ Default => new(Vector2.Zero, Vector2.One);

    public Vector2 Direction => MathfXZ.Direction(end - start);
    public float Length => Vector2.Distance(start, end);

    /// <summary>Whether two segments meet. Touching counts, and two segments on the same line always do.</summary>
    public bool IsCross(SegmentXZ other) =>
        Side(other, start) * Side(other, end) <= 0 && Side(this, other.start) * Side(this, other.end) <= 0;

    /// <summary>
    /// The sign tells on which side of the line the point lies, with 0 on it. In `IsCross` a
    /// product up to 0 means that two ends aren't on the same side.
    /// </summary>
    static float Side(SegmentXZ line, Vector2 point) => Cross(line.start - line.end, point - line.start);

    public bool Contains(Vector3 point) => Contains(To2D(point));

    public bool Contains(Vector2 point)
    {
        // The ends come first because the direction from `start` to itself is zero and would fail
        // the test below.
        if (IsSame(point, start) || IsSame(point, end))
            return true;
        var (low, high) = (Vector2.Min(start, end), Vector2.Max(start, end));
        return IsSame(MathF.Abs(Dot(Direction, MathfXZ.Direction(point - start))), 1)
            && point.X >= low.X
            && point.X <= high.X
            && point.Y >= low.Y
            && point.Y <= high.Y;
    }

    public float Distance(Vector3 point) => Distance(To2D(point));

    public float Distance(Vector2 point)
    {
        var way = end - start;
        var along = Dot(point - start, way);
        var square = way.LengthSquared();
        // From (0, 0) to (4, 0) with point (1, 3), along is 4 and square 16, so the distance is 12
        // / 4 = 3. A segment without length takes the first branch and so never divides by 0.
        return along <= 0 ? Vector2.Distance(point, start)
            : along >= square ? Vector2.Distance(point, end)
            : MathF.Abs(Cross(way, point - start)) / MathF.Sqrt(square);
    }

    public bool Equals(SegmentXZ other) => Equals(other, float.Epsilon);

    public bool Equals(SegmentXZ other, float epsilon) =>
        IsNear(start, other.start, epsilon) && IsNear(end, other.end, epsilon)
        || IsNear(start, other.end, epsilon) && IsNear(end, other.start, epsilon);

    static bool IsNear(Vector2 a, Vector2 b, float epsilon) => Vector2.Distance(a, b) <= epsilon;

    public override bool Equals(object? other) => other is SegmentXZ segment && Equals(segment);

    /// <summary>
    /// XOR gives the same value for swapped ends, as equal segments must have equal hash codes.
    /// </summary>
    public override int GetHashCode() => start.GetHashCode() ^ end.GetHashCode();
}
