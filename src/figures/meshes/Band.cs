/*
 * Turns a line of points with half widths into a thin ribbon mesh. Of makes the band together with
 * a tube along the same line as its solid, and Mirror flips both across x. Build smooths the line
 * with Curve, lays a ring of six points round each point of the result, joins each ring to the one
 * before and closes both ends.
 */
namespace Figures;

/// <summary>A flat band along a bent line, with half its width at every point of it: ribbons, leaves. The solid stands for it when others are shaded.</summary>
/// <param name="Across">The direction of its width.</param>
public sealed record Band(Solid Solid, Paint Paint, (Vector3 Place, float Half)[] Line, Vector3 Across, float Thick)
    : Part(Solid, Paint)
{
    /// <summary>Segments between two points of the line.</summary>
    public int Steps { get; init; } = 4;

    /// <summary>
    /// The tube takes thick at each point, not the half width, so the solid is slimmer than the
    /// ribbon.
    /// </summary>
    public static Band Of(Paint paint, Vector3 across, float thick, params (Vector3 Place, float Half)[] line) =>
        new(Shape.Tube([.. line.Select(point => (point.Place, thick))]), paint, line, across, thick);

    /// <summary>The same on the other side of the body.</summary>
    public Band Mirror() =>
        this with
        {
            Solid = Solid.Mirror(),
            Across = Across with { X = -Across.X },
            Line = [.. Line.Select(point => (point.Place with { X = -point.Place.X }, point.Half))],
        };

    /// <summary>
    /// Line needs at least two points, and neighbours on the curve must differ in place, or the
    /// direction can't be normalised.
    /// </summary>
    public override Mesh Build()
    {
        var mesh = new Mesh();
        var curve = Curve(Line, Steps);
        var count = curve.Length - 1;
        for (var i = 0; i <= count; i++)
        {
            var (place, half) = curve[i];
            // The direction runs from the point before to the point after; at the ends the clamped
            // index leaves only one neighbour.
            var way = Vector3.Normalize(curve[Math.Min(i + 1, count)].Place - curve[Math.Max(i - 1, 0)].Place);
            // Takes out of Across what runs along the curve, so the width stays square to it.
            // Across must not be parallel to the curve, or nothing is left to normalise.
            var side = Vector3.Normalize(Across - way * Vector3.Dot(Across, way));
            var up = Vector3.Cross(way, side);
            // All six points of a ring share the weights of its middle, so they move alike.
            var weights = WeightsAt(place);
            // Two sharp edges at y 0 and two flat faces. With half .1 and Thick .01 the faces
            // reach .088 to each side, .01 above and below the middle.
            foreach (var (x, y) in ((float, float)[])[(1, 0), (.88f, 1), (-.88f, 1), (-1, 0), (-.88f, -1), (.88f, -1)])
                mesh.Add(place + side * (x * half) + up * (y * Thick), y == 0 ? side * x : up * y, Paint, weights);
            if (i == 0)
                continue;
            for (var k = 0; k < 6; k++)
            {
                // Ring i starts at index i * 6, and the remainder closes it: for i 1 and k 5, a is
                // 11 and b is 6.
                int a = i * 6 + k,
                    b = i * 6 + (k + 1) % 6;
                mesh.Triangles.AddRange([a - 6, b - 6, b, a - 6, b, a]);
            }
        }
        // Four triangles fan out from the ring's first point. The first end takes them in reverse
        // order, so that both ends face outwards.
        foreach (var end in (int[])[0, count * 6])
        foreach (var (b, c) in ((int, int)[])[(1, 2), (2, 3), (3, 4), (4, 5)])
            mesh.Triangles.AddRange(end == 0 ? [end, end + c, end + b] : [end, end + b, end + c]);
        return mesh;
    }

    /// <summary>A soft curve through all points, with so many steps from one to the next.</summary>
    public static (Vector3 Place, float Half)[] Curve((Vector3 Place, float Half)[] line, int steps)
    {
        (Vector3 Place, float Half) Point(int at) => line[Math.Clamp(at, 0, line.Length - 1)];
        return
        [
            .. Enumerable
                .Range(0, (line.Length - 1) * steps + 1)
                .Select(step =>
                {
                    // The last step would start a segment past the end. With 3 points and 4 steps,
                    // step 8 gives i 1 and t 1, which is the last point.
                    var i = Math.Min(step / steps, line.Length - 2);
                    var t = (float)step / steps - i;
                    Vector3 a = Point(i - 1).Place,
                        b = Point(i).Place,
                        c = Point(i + 1).Place,
                        d = Point(i + 2).Place;
                    // A Catmull-Rom spline: t 0 gives b and t 1 gives c. The width is eased
                    // between its two neighbours instead, so it can't overshoot them.
                    return (
                        .5f
                            * (
                                2 * b
                                + (c - a) * t
                                + (2 * a - 5 * b + 4 * c - d) * (t * t)
                                + (3 * b - a - 3 * c + d) * (t * t * t)
                            ),
                        float.Lerp(Point(i).Half, Point(i + 1).Half, t * t * (3 - 2 * t))
                    );
                }),
        ];
    }
}
