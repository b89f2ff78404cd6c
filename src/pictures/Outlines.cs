/*
 * Turns closed rings of corners into solids, each a distance function with a box around it. Star
 * and Heart give corners; Solid and On wrap a ring in a closure that asks Distance anew for each
 * point. A ring needs at least one corner, because the box is aggregated from them.
 */
namespace Pictures;

/// <summary>Flat outlines, and the plates that they make.</summary>
static class Outlines
{
    const float Round = .025f;

    public static Vector2[] Star(float radius, int points) =>
        [
            .. Enumerable
                .Range(0, 2 * points)
                .Select(i =>
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.PI / points);
                    return new Vector2(sin, cos) * (i % 2 == 0 ? radius : radius * .5f);
                }),
        ];

    public static Vector2[] Heart(float radius) =>
        [
            .. Enumerable
                .Range(0, 28)
                .Select(i =>
                {
                    float turn = i * MathF.Tau / 28,
                        sin = MathF.Sin(turn);
                    // The notch at turn 0 lies at 5/16 of the radius and the tip at half a turn at
                    // -17/16, so the heart reaches a little lower than its radius.
                    return new Vector2(
                            16 * sin * sin * sin,
                            13 * MathF.Cos(turn)
                                - 5 * MathF.Cos(2 * turn)
                                - 2 * MathF.Cos(3 * turn)
                                - MathF.Cos(4 * turn)
                        ) * (radius / 16);
                }),
        ];

    public static Solid Solid(Vector2[] outline, float depth)
    {
        var min = outline.Aggregate(Vector2.Min);
        var max = outline.Aggregate(Vector2.Max);
        return new Solid(
            point =>
            {
                // Both distances move in by Round and the result moves out again, so the rim gets
                // round but the plate no larger: deep inside the outline, at a Z of depth, .025 -
                // .025 gives 0.
                var way =
                    new Vector2(Distance(outline, new(point.X, point.Y)), MathF.Abs(point.Z) - depth)
                    + new Vector2(Round);
                return Vector2.Max(way, Vector2.Zero).Length() + MathF.Min(MathF.Max(way.X, way.Y), 0) - Round;
            },
            new Bounds(new(min, -depth), new(max, depth))
        );
    }

    /// <summary>A thin layer on the front of another solid.</summary>
    public static Solid On(Solid ground, Vector2[] outline, float depth)
    {
        var min = outline.Aggregate(Vector2.Min);
        var max = outline.Aggregate(Vector2.Max);
        // The larger distance keeps only what lies in the outline and in the ground grown by
        // depth, so the layer follows the ground's curves.
        return new Solid(
            point => MathF.Max(Distance(outline, new(point.X, point.Y)), ground.Distance(point) - depth),
            new Bounds(new(min, 0), new(max, ground.Bounds.Max.Z + depth))
        );
    }

    static float Distance(Vector2[] outline, Vector2 point)
    {
        var nearest = float.MaxValue;
        var inside = false;
        for (int i = 0, before = outline.Length - 1; i < outline.Length; before = i++)
        {
            Vector2 a = outline[i],
                way = outline[before] - a,
                from = point - a;
            nearest = MathF.Min(
                nearest,
                (from - way * Math.Clamp(Vector2.Dot(from, way) / way.LengthSquared(), 0, 1)).LengthSquared()
            );
            // A ray to the right changes sides at each edge it crosses. Since one end is above the
            // point and the other is not, way.Y cannot be zero here.
            if (a.Y > point.Y != outline[before].Y > point.Y && point.X < way.X * (point.Y - a.Y) / way.Y + a.X)
                inside = !inside;
        }
        return inside ? -MathF.Sqrt(nearest) : MathF.Sqrt(nearest);
    }
}
