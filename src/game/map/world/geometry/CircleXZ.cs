/*
 * Does circle geometry in 2D: world positions lose their height through `To2D` on the way in, and
 * resulting points come back at height 0 through `To3D`. `CalculateTangent` builds on
 * `CalculateIntersect`, the other methods stand alone. The counting methods fill their `out`
 * values with defaults first, so callers must go by the returned count.
 */
using static Quorix.MathfXZ.MathfXZ;

namespace Quorix.MathfXZ;

/// <summary>A circle on the ground. Methods with `out` points return how many of these exist.</summary>
public readonly struct CircleXZ(Vector2 center, float radius)
{
    public readonly Vector2 center = center;
    public readonly float radius = radius;

    public CircleXZ(Vector3 center, float radius)
        : this(To2D(center), radius) { }

    public static CircleXZ Default => new(Vector2.Zero, 1);
    public Vector3 center3D => To3D(center);

    /// <summary>Whether a place lies in the circle or on its edge.</summary>
    public bool Contains(Vector2 point) => Vector2.Distance(center, point) <= radius;

    public bool Contains(Vector3 point) => Contains(To2D(point));

    /// <summary>
    /// Compares squares, which spares the root; circles that only touch count as colliding.
    /// </summary>
    public bool IsCollisionTo(CircleXZ other) =>
        Vector2.DistanceSquared(center, other.center) <= (radius + other.radius) * (radius + other.radius);

    /// <summary>Whether a line leads through the circle. One that only touches it stays outside.</summary>
    public bool IsCollisionTo(SegmentXZ segment) =>
        Vector2.Distance(segment.start, center) <= radius || segment.Distance(center) < radius;

    /// <summary>The points where a segment enters the circle and leaves it.</summary>
    public int WhereCollideWith(SegmentXZ segment, out Vector3 point1, out Vector3 point2)
    {
        point1 = point2 = Vector3.Zero;
        var (way, from) = (segment.Direction, segment.start - center);
        var (along, outside) = (Dot(from, way), from.LengthSquared() - radius * radius);
        // The points lie at distances t from the start where t² + 2·along·t + outside = 0. For a
        // unit circle at the origin and a segment from (-2, 0) to (2, 0), along is -2, outside 3
        // and root 1, so the distances are 1 and 3.
        var root = along * along - outside;
        // A start outside with the line heading away, or a line that misses the circle, gives no
        // points. Past this check the farther distance can't be negative.
        if (along > 0 && outside > 0 || root < 0)
            return 0;
        var half = MathF.Sqrt(root);
        var count = 0;
        // A start inside the circle makes this distance negative, so only the exit can be left,
        // and it goes into `point1`.
        if (-along - half is >= 0 and var first && first <= segment.Length)
        {
            point1 = To3D(segment.start + way * first);
            count = 1;
        }
        if (-along + half is var second && second > segment.Length)
            return count;
        var exit = To3D(segment.start + way * second);
        if (count == 0)
            point1 = exit;
        else if (IsSame(To2D(exit), To2D(point1)))
            return count;
        else
            point2 = exit;
        return count + 1;
    }

    /// <summary>The intersections of two circles.</summary>
    public int CalculateIntersect(CircleXZ other, out Vector3 point1, out Vector3 point2)
    {
        point1 = point2 = Vector3.Zero;
        var way = other.center - center;
        var square = way.LengthSquared();
        // Circles with the same centre stop here, which also keeps the divisions by `square` from
        // dividing by 0.
        if (square == 0 || square > (radius + other.radius) * (radius + other.radius))
            return 0;
        // Radii of 5 with centres 6 apart give square 36, along 18 and aside 576, so the points
        // lie 3 along the way and 4 to each side of it.
        var along = (radius * radius - other.radius * other.radius + square) / 2;
        var aside = radius * radius * square - along * along;
        var middle = center + way * (along / square);
        if (aside <= 0)
        {
            if (!IsSame(aside, 0))
                return 0;
            point1 = To3D(middle);
            return 1;
        }
        var offset = new Vector2(way.Y, -way.X) * (MathF.Sqrt(aside) / square);
        (point1, point2) = (To3D(middle + offset), To3D(middle - offset));
        return 2;
    }

    /// <summary>The tangents from a point outside.</summary>
    public int CalculateTangent(Vector3 position, out SegmentXZ segment1, out SegmentXZ segment2)
    {
        segment1 = segment2 = SegmentXZ.Default;
        var from = To2D(position);
        if (Contains(from))
            return 0;
        if (radius < Epsilon)
        {
            segment1 = new(from, center);
            return 1;
        }
        // A circle whose diameter runs from the centre to the position meets this one at the
        // tangent points, as the angle there is a right one.
        var half = (from - center) / 2;
        if (CalculateIntersect(new(center + half, half.Length()), out var first, out var second) == 0)
            return 0;
        (segment1, segment2) = (new(from, To2D(first)), new(from, To2D(second)));
        return 2;
    }

    /// <summary>The place on the edge that is nearest to a position.</summary>
    public Vector3 CalculateNearestOuterPoint(Vector3 position) =>
        To3D(center + Direction(To2D(position) - center) * radius);

    /// <summary>Both circles of this radius through two places.</summary>
    public static int Create(Vector3 pos1, Vector3 pos2, float radius, out CircleXZ circle1, out CircleXZ circle2)
    {
        circle1 = circle2 = Default;
        var (a, b) = (To2D(pos1), To2D(pos2));
        var middle = (a + b) / 2;
        var half = b - middle;
        var square = half.LengthSquared();
        if (IsSame(a, b) || radius * radius < square)
            return 0;
        // Scales the perpendicular to a length of √(radius² - square): places 6 apart and radius 5
        // give square 9, factor 4/3 and an offset of 4.
        var offset = new Vector2(half.Y, -half.X) * MathF.Sqrt(radius * radius / square - 1);
        circle1 = new(middle + offset, radius);
        circle2 = new(middle - offset, radius);
        return 2;
    }
}
