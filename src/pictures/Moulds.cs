/*
 * Builds triangle meshes for simple shapes directly from their measures. Each public method
 * returns a `Mould` that keeps the measures and does its work only when `Moulded.Build` calls it
 * with a size, a level of detail and a paint. Round shapes describe a profile that `Turned` spins
 * about the y axis; boxes, tubes and plates add their vertices themselves. Triangles go through
 * `Face`, which picks the winding from the normals, so vertices need their normals before their
 * faces are made. A null result sends `Moulded.Build` to the solid instead.
 */
namespace Pictures;

/// <summary>The meshes of what `Kit` begins with.</summary>
static class Moulds
{
    /// <summary>In metres: edges with a smaller radius than `Sharp` become sharp, those with a larger one than `Wide` get an extra bend.</summary>
    const float Sharp = .016f,
        Wide = .03f;

    static readonly Weights Still = new([("", 1f)]);
    static readonly Vector3[] Axes = [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ];

    /// <summary>The number of sides with which a circle is exact to 6 mm; `fine` multiplies it.</summary>
    static int Corners(float metres, float fine, int most = 36) =>
        (int)(
            fine * Math.Clamp((int)MathF.Ceiling(MathF.PI / MathF.Acos(1 - MathF.Min(.006f / metres, .5f))), 5, most)
        );

    /// <summary>Returns null for a close-up of a box with wide round edges.</summary>
    public static Mould Box(Vector3 half, float round) =>
        (size, fine, paint) =>
        {
            // In units again, but chosen by metres: a round of .05 gives a sharp edge at size .2
            // (.01 m), one slanted face at size .5 (.025 m) and a bent one at size 1 (.05 m).
            var edge = round * size < Sharp ? 0 : round;
            var isWide = round * size > Wide;
            if (isWide && fine > 1)
                return null;
            var mesh = new Mesh();
            // With `edge` 0 a corner's three vertices share one place but not one normal, so the
            // faces meet sharply.
            var inner = half - new Vector3(edge);
            // The vertices where the rounding begins: for each corner, one on each of its three faces.
            var at = new int[8, 3];
            for (var corner = 0; corner < 8; corner++)
            for (var axis = 0; axis < 3; axis++)
                at[corner, axis] = mesh.Add(
                    Corner(corner) * inner + Axes[axis] * Corner(corner) * edge,
                    Axes[axis] * Corner(corner),
                    paint,
                    Still
                );
            for (var axis = 0; axis < 3; axis++)
            {
                // A corner's number has a bit for each axis, set on the positive side. For x, `u`
                // is 2, `v` 4 and `far` 1, so the faces are corners 0, 2, 6, 4 and 1, 3, 7, 5.
                int u = 1 << (axis + 1) % 3,
                    v = 1 << (axis + 2) % 3,
                    far = 1 << axis;
                foreach (var side in (int[])[0, far])
                    Face(mesh, at[side, axis], at[side | u, axis], at[side | u | v, axis], at[side | v, axis]);
                if (edge > 0)
                    foreach (var side in (int[])[0, u, v, u | v])
                        Edge(side, side | far, (axis + 1) % 3, (axis + 2) % 3);
            }
            if (edge > 0)
                for (var corner = 0; corner < 8; corner++)
                    Cap(corner);
            return mesh;

            // The edge between two faces; a wide one has a bend in its middle.
            void Edge(int from, int to, int a, int b)
            {
                if (!isWide)
                {
                    Face(mesh, at[from, a], at[to, a], at[to, b], at[from, b]);
                    return;
                }
                int near = Middle(from, a, b),
                    far = Middle(to, a, b);
                Face(mesh, at[from, a], at[to, a], far, near);
                Face(mesh, near, far, at[to, b], at[from, b]);
            }

            void Cap(int corner)
            {
                if (!isWide)
                {
                    Face(mesh, at[corner, 0], at[corner, 1], at[corner, 2]);
                    return;
                }
                // Four triangles: one between the three bends, and one for each axis from its
                // vertex to the two bends beside it.
                int[] bends = [Middle(corner, 0, 1), Middle(corner, 1, 2), Middle(corner, 2, 0)];
                Face(mesh, bends[0], bends[1], bends[2]);
                for (var axis = 0; axis < 3; axis++)
                    Face(mesh, at[corner, axis], bends[axis], bends[(axis + 2) % 3]);
            }

            int Middle(int corner, int a, int b)
            {
                // Halfway between the two faces: corner 7 with x and y gives (.71, .71, 0). Each
                // call adds a vertex, but those for the same bend agree in place and normal, so no
                // seam shows.
                var way = Vector3.Normalize((Axes[a] + Axes[b]) * Corner(corner));
                return mesh.Add(Corner(corner) * inner + way * edge, way, paint, Still);
            }
        };

    /// <summary>
    /// Bits 0, 1 and 2 choose the signs of x, y and z: 5 gives (1, -1, 1).
    /// </summary>
    static Vector3 Corner(int corner) =>
        new((corner & 1) * 2 - 1, (corner >> 1 & 1) * 2 - 1, (corner >> 2 & 1) * 2 - 1);

    public static Mould Egg(Vector3 radii) =>
        (size, fine, paint) =>
        {
            var wide = MathF.Max(radii.X, radii.Z);
            // `down` covers half a circle, hence half the count, and at least 3. The .6 keeps a
            // flat egg from getting too few rows for its width.
            int around = Corners(wide * size, fine, 22),
                down = Math.Max(3, Corners(MathF.Max(radii.Y, wide * .6f) * size, fine, 22) / 2);
            var mesh = Turned(
                paint,
                around,
                [
                    .. Enumerable
                        .Range(0, down + 1)
                        .Select(i =>
                        {
                            var (sin, cos) = MathF.SinCos(i * MathF.PI / down);
                            // The poles need an exact 0, which `Turned` tests for; the sine of
                            // `MathF.PI` is only close to it.
                            var way = i == 0 || i == down ? new Vector2(0, cos) : new Vector2(sin, cos);
                            return (way, way);
                        }),
                ]
            );
            // Stretches the unit ball. Normals are divided by the radii instead, or they would no
            // longer stand square on the surface: with radii (2, 1, 1), (.71, .71, 0) becomes
            // (.45, .89, 0).
            for (var i = 0; i < mesh.Points.Count; i++)
                (mesh.Points[i], mesh.Normals[i]) = (
                    mesh.Points[i] * radii,
                    Vector3.Normalize(mesh.Normals[i] / radii)
                );
            return mesh;
        };

    public static Mould Cone(float low, float high, float half, float round) =>
        (size, fine, paint) =>
        {
            var edge = round * size < Sharp ? 0 : round;
            // At right angles to the slope: for `low` 1, `high` 0 and `half` .5 it is (1, 1)
            // before scaling, outward and up alike.
            var side = Vector2.Normalize(new Vector2(2 * half, low - high));
            (Vector2, Vector2) Step(float radius, float height, Vector2 way) => (new(radius, height), way);
            // From the top's middle over the slanted upper rim, down the side and to the bottom's
            // middle. The lower rim comes twice and is sharp; so is the upper one when `edge` is
            // 0, as its two points then coincide.
            return Turned(
                paint,
                Corners(MathF.Max(low, high) * size, fine),
                [
                    Step(0, half, Vector2.UnitY),
                    Step(high - edge, half, Vector2.UnitY),
                    Step(high, half - edge, side),
                    Step(low, -half, side),
                    Step(low, -half, -Vector2.UnitY),
                    Step(0, -half, -Vector2.UnitY),
                ]
            );
        };

    public static Mould Ring(float ring, float tube) =>
        (size, fine, paint) =>
        {
            var sides = Corners(tube * size, fine, 8);
            return Turned(
                paint,
                Corners((ring + tube) * size, fine),
                [
                    .. Enumerable
                        .Range(0, sides + 1)
                        .Select(i =>
                        {
                            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                            return (new Vector2(ring + sin * tube, cos * tube), new Vector2(sin, cos));
                        }),
                ]
            );
        };

    public static Mould Bowl(float radius, float wall) =>
        (size, fine, paint) =>
        {
            var around = Corners(radius * size, fine);
            var down = around / 4 + 1;
            var ways = Enumerable
                .Range(0, down + 1)
                .Select(i => MathF.SinCos(i * MathF.PI / 2 / down))
                .Select(way => new Vector2(way.Sin, way.Cos))
                .ToArray();
            // Down the outside, across the rim and back up the inside, where the normals point
            // inward. The rim's two places are repeated with a downward normal, which makes both
            // its edges sharp.
            return Turned(
                paint,
                around,
                [
                    .. ways.Select(way => (way * radius, way)),
                    (ways[^1] * radius, -Vector2.UnitY),
                    (ways[^1] * (radius - wall), -Vector2.UnitY),
                    .. ways.Reverse().Select(way => (way * (radius - wall), -way)),
                ]
            );
        };

    /// <summary>A bar through places, with round ends.</summary>
    public static Mould Tube(float radius, params Vector3[] line) =>
        (size, fine, paint) =>
        {
            var sides = Corners(radius * size, fine, 10);
            var mesh = new Mesh();
            var across = Vector3.Zero;
            var before = -1;
            for (var i = 0; i < line.Length; i++)
            {
                // Zero means there is no neighbour on that side, which marks an end. `line` needs
                // two places or more, and neighbours must differ, as a zero length can't be
                // normalized.
                Vector3 came = i == 0 ? default : Vector3.Normalize(line[i] - line[i - 1]),
                    goes = i == line.Length - 1 ? default : Vector3.Normalize(line[i + 1] - line[i]);
                var way = Vector3.Normalize(came + goes);
                // The first `across` is some direction square to `way`; the y axis won't do for
                // finding it when the bar is nearly upright. Later ones are the previous `across`
                // flattened into the new ring's plane, so the rings don't twist against each
                // other.
                across = Vector3.Normalize(
                    Vector3.Cross(
                        way,
                        i == 0
                            ? MathF.Abs(way.Y) < .9f
                                ? Vector3.UnitY
                                : Vector3.UnitX
                            : Vector3.Cross(across, way)
                    )
                );
                var up = Vector3.Cross(across, way);
                var ring = mesh.Points.Count;
                for (var k = 0; k < sides; k++)
                {
                    var (sin, cos) = MathF.SinCos(k * MathF.Tau / sides);
                    mesh.Add(line[i] + (across * cos + up * sin) * radius, across * cos + up * sin, paint, Still);
                }
                if (before >= 0)
                    for (var k = 0; k < sides; k++)
                        Face(mesh, before + k, before + (k + 1) % sides, ring + (k + 1) % sides, ring + k);
                if (came == default || goes == default)
                {
                    // An end is closed by a fan to one tip, .75 of the radius further out: with
                    // radius .2 it reaches .15 beyond the place.
                    var tip = mesh.Add(
                        line[i] + (goes == default ? way : -way) * radius * .75f,
                        goes == default ? way : -way,
                        paint,
                        Still
                    );
                    for (var k = 0; k < sides; k++)
                        Face(mesh, ring + k, ring + (k + 1) % sides, tip);
                }
                before = ring;
            }
            return mesh;
        };

    /// <summary>Returns null for an outline of which some corner can't be seen from the middle.</summary>
    public static Mould Plate(Vector2[] outline, float half) =>
        (_, _, paint) =>
        {
            var middle = outline.Aggregate(Vector2.Add) / outline.Length;
            float Turn(int i) => Cross(outline[i] - middle, outline[(i + 1) % outline.Length] - middle);
            // 1 for an outline that runs counterclockwise, -1 for clockwise.
            float first = MathF.Sign(Turn(0));
            // A fan from the middle works only if each step round the outline turns the same way.
            // Zero is refused too: a side in line with the middle would make a flat triangle.
            if (Enumerable.Range(0, outline.Length).Any(i => Turn(i) * first <= 0))
                return null;
            var mesh = new Mesh();
            foreach (var front in (int[])[1, -1])
            {
                var way = new Vector3(0, 0, front);
                var hub = mesh.Add(new(middle, half * front), way, paint, Still);
                foreach (var corner in outline)
                    mesh.Add(new(corner, half * front), way, paint, Still);
                for (var i = 0; i < outline.Length; i++)
                    Face(mesh, hub, hub + 1 + i, hub + 1 + (i + 1) % outline.Length);
            }
            for (var i = 0; i < outline.Length; i++)
            {
                Vector2 a = outline[i],
                    b = outline[(i + 1) % outline.Length],
                    along = Vector2.Normalize(b - a);
                // Points outward: counterclockwise, a side running towards -x lies on top and gets
                // (0, 1, 0). `first` flips it for the other direction.
                var way = new Vector3(along.Y, -along.X, 0) * first;
                var corner = mesh.Add(new(a, half), way, paint, Still);
                mesh.Add(new(b, half), way, paint, Still);
                mesh.Add(new(b, -half), way, paint, Still);
                mesh.Add(new(a, -half), way, paint, Still);
                Face(mesh, corner, corner + 1, corner + 2, corner + 3);
            }
            return mesh;
        };

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>A solid of revolution. The profile has points from top to bottom, with normals; a point that comes twice makes a sharp edge.</summary>
    static Mesh Turned(Paint paint, int sides, (Vector2 Place, Vector2 Way)[] profile)
    {
        var mesh = new Mesh();
        var before = 0;
        for (var i = 0; i < profile.Length; i++)
        {
            var (place, way) = profile[i];
            int ring = mesh.Points.Count,
                count = place.X == 0 ? 1 : sides;
            for (var k = 0; k < count; k++)
            {
                var (sin, cos) = MathF.SinCos(k * MathF.Tau / sides);
                mesh.Add(
                    new(sin * place.X, place.Y, cos * place.X),
                    new(sin * way.X, way.Y, cos * way.X),
                    paint,
                    Still
                );
            }
            // A repeated place gets a second ring with its own normals and no faces between, which
            // is the sharp edge. Otherwise two rings make quads, and a ring beside a single vertex
            // on the axis makes a fan.
            if (i > 0 && place != profile[i - 1].Place)
                for (var k = 0; k < sides; k++)
                    if (count == 1)
                        Face(mesh, before + k, before + (k + 1) % sides, ring);
                    else if (profile[i - 1].Place.X == 0)
                        Face(mesh, before, ring + k, ring + (k + 1) % sides);
                    else
                        Face(mesh, before + k, before + (k + 1) % sides, ring + (k + 1) % sides, ring + k);
            before = ring;
        }
        return mesh;
    }

    /// <summary>Adds a polygon, whose front is on the side of its corners' normals.</summary>
    static void Face(Mesh mesh, params ReadOnlySpan<int> corners)
    {
        var looks = Vector3.Zero;
        foreach (var corner in corners)
            looks += mesh.Normals[corner];
        Vector3 a = mesh.Points[corners[0]],
            b = mesh.Points[corners[1]],
            c = mesh.Points[corners[2]];
        // The corners may run either way round; their order is reversed if its own direction goes
        // against the sum of their normals. They must still follow the outline, since a fan from
        // the first fills the polygon: four give 0, 1, 2 and 0, 2, 3.
        var isFront = Vector3.Dot(Vector3.Cross(b - a, c - a), looks) > 0;
        for (var i = 2; i < corners.Length; i++)
            mesh.Triangles.AddRange(
                isFront ? [corners[0], corners[i - 1], corners[i]] : [corners[0], corners[i], corners[i - 1]]
            );
    }
}
