/*
 * Works out the directions of both edges once, so that `Contains` needs only a distance and a few
 * cross products, whose signs tell on which side of an edge a point lies.
 */
using static Quorix.MathfXZ.MathfXZ;

namespace Quorix.MathfXZ;

/// <summary>A sector of a circle, between two angles from `forward`. Angles grow to the left.</summary>
public readonly struct SectorXZ
{
    public readonly Vector2 center,
        forward,
        startDirection,
        endDirection;
    public readonly float radius,
        startAngle,
        endAngle;

    /// <summary>
    /// Takes degrees but keeps radians; both edges are turned from the normalised `forward`.
    /// </summary>
    public SectorXZ(Vector2 center, Vector2 forward, float radius, float startDegrees, float endDegrees)
    {
        this.center = center;
        this.radius = radius;
        this.forward = Direction(forward);
        startAngle = float.DegreesToRadians(startDegrees);
        endAngle = float.DegreesToRadians(endDegrees);
        startDirection = Turn(this.forward, startAngle);
        endDirection = Turn(this.forward, endAngle);
    }

    static Vector2 Turn(Vector2 way, float angle)
    {
        var (sine, cosine) = MathF.SinCos(angle);
        return new(way.X * cosine - way.Y * sine, way.X * sine + way.Y * cosine);
    }

    public bool Contains(Vector3 point) => Contains(To2D(point));

    public bool Contains(Vector2 point)
    {
        var way = point - center;
        if (way.Length() > radius)
            return false;
        // a sector of half a turn or more is tested in two halves
        return Cross(startDirection, endDirection) > 0
            ? IsBetween(way, startDirection, endDirection)
            : IsBetween(way, startDirection, forward) || IsBetween(way, forward, endDirection);
    }

    /// <summary>
    /// Left of `from` and right of `to`, edges included. This needs the two to be less than half a
    /// turn apart, which is why `Contains` splits wider sectors. The centre gives 0 for both and
    /// counts as inside.
    /// </summary>
    static bool IsBetween(Vector2 way, Vector2 from, Vector2 to) => Cross(from, way) >= 0 && Cross(to, way) <= 0;
}
