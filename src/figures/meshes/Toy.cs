namespace Figures;

/// <summary>
/// Builds a thing of few triangles from boxes, turned bodies, bars and panes. It stands on the ground round the origin and faces +z;
/// sides count 0 front, 1 left (+x), 2 back, 3 right. Its far model has the same outline without soft edges, panes and what is smaller than a trifle.
/// </summary>
public sealed class Toy(bool far = false, float trifle = 1.7f, float size = 1)
{
    static readonly Weights Still = new([("", 1f)]);
    static readonly Vector3[] Sides = [Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitX];
    readonly Mesh mesh = new();
    Matrix4x4 place = Matrix4x4.Identity;

    public bool Far => far;

    /// <summary>Places to hang something on, or to go to.</summary>
    public List<(string Name, Vector3 At)> Places { get; } = [];

    /// <summary>Sets the origin of all shapes that follow, and turns them and tips them backwards, in degrees.</summary>
    public Toy At(float x = 0, float y = 0, float z = 0, float turn = 0, float tip = 0, float lean = 0)
    {
        place = Matrix4x4.CreateFromQuaternion(Angles.Turn(tip, turn, lean)) * Matrix4x4.CreateTranslation(x, y, z);
        return this;
    }

    public Toy Place(string name, float x = 0, float y = 0, float z = 0)
    {
        Places.Add((name, Vector3.Transform(new(x, y, z), place) * size));
        return this;
    }

    /// <summary>A box with half sizes: 10 triangles, or 30 with soft edges.</summary>
    public Toy Box(float width, float depth, float bottom, float top, Paint paint, float soft = 0) =>
        Roof(width, depth, width, depth, bottom, top, paint, soft);

    /// <summary>Four walls without a lid, to put a roof on: 8 triangles, or 16 with soft corners.</summary>
    public Toy Walls(float width, float depth, float bottom, float top, Paint paint, float soft = 0) =>
        Block(width, depth, width, depth, bottom, top, paint, soft, false);

    /// <summary>A box that narrows: to a ridge in a gable roof, to a point in a tent.</summary>
    public Toy Roof(
        float width,
        float depth,
        float ridgeWidth,
        float ridgeDepth,
        float bottom,
        float top,
        Paint paint,
        float soft = 0
    ) =>
        far && MathF.Max(width, MathF.Max(depth, (top - bottom) / 2)) < trifle
            ? this
            : Block(width, depth, ridgeWidth, ridgeDepth, bottom, top, paint, far ? 0 : soft, true);

    Toy Block(
        float width,
        float depth,
        float ridgeWidth,
        float ridgeDepth,
        float bottom,
        float top,
        Paint paint,
        float soft,
        bool lid
    )
    {
        Vector2 low = new(width, depth),
            high = new(ridgeWidth, ridgeDepth);
        if (far)
            soft = 0;
        // walls keep straight normals and the soft corners blend between them
        var shoulder = lid && soft > 0 ? 1 - MathF.Min(soft / (top - bottom), .5f) : 1;
        var corner = MathF.Min(soft, MathF.Min(MathF.Max(ridgeWidth, .05f), MathF.Max(ridgeDepth, .05f)));
        var rings = new int[4, 4];
        for (var k = 0; k < 4; k++)
        {
            Vector3 way = Sides[k],
                next = Sides[(k + 1) % 4];
            var normal = Vector3.Normalize(way * (top - bottom) + Vector3.UnitY * (Half(way, low) - Half(way, high)));
            for (var level = 0; level < 2; level++)
            {
                var half = Vector2.Lerp(low, high, level * shoulder);
                float bevel = level == 0 ? soft : corner,
                    y = float.Lerp(bottom, top, level * shoulder);
                for (var end = -1; end < 2; end += 2)
                    rings[k, level * 2 + (end + 1) / 2] = Add(
                        way * Half(way, half) + next * (end * (Half(next, half) - bevel)) + Vector3.UnitY * y,
                        normal,
                        paint
                    );
            }
            Face(rings[k, 0], rings[k, 1], rings[k, 3]);
            Face(rings[k, 0], rings[k, 3], rings[k, 2]);
        }
        for (var k = 0; soft > 0 && k < 4; k++)
        {
            var next = (k + 1) % 4;
            Face(rings[k, 1], rings[next, 0], rings[next, 2]);
            Face(rings[k, 1], rings[next, 2], rings[k, 3]);
        }
        if (!lid)
            return this;
        var lids = new int[4];
        for (var k = 0; k < 4; k++)
        {
            Vector3 way = Sides[k],
                next = Sides[(k + 1) % 4];
            lids[k] = Add(
                way * MathF.Max(0, Half(way, high) - corner)
                    + next * MathF.Max(0, Half(next, high) - corner)
                    + Vector3.UnitY * top,
                Vector3.UnitY,
                paint
            );
        }
        for (var k = 0; soft > 0 && k < 4; k++)
        {
            Face(rings[k, 2], rings[k, 3], lids[k]);
            Face(rings[k, 2], lids[k], lids[(k + 3) % 4]);
            Face(rings[k, 3], rings[(k + 1) % 4, 2], lids[k]);
        }
        if (ridgeWidth > .01f && ridgeDepth > .01f)
        {
            Face(lids[0], lids[1], lids[2]);
            Face(lids[0], lids[2], lids[3]);
        }
        return this;

        static float Half(Vector3 side, Vector2 half) => side.X != 0 ? half.X : half.Y;
    }

    /// <summary>A temple's roof, whose corners swing up: 14 triangles.</summary>
    public Toy Swung(
        float width,
        float depth,
        float ridgeWidth,
        float ridgeDepth,
        float bottom,
        float top,
        float swing,
        Paint paint
    )
    {
        for (var k = 0; k < 4; k++)
        {
            Vector3 way = Sides[k],
                next = Sides[(k + 1) % 4];
            float reach = k % 2 == 0 ? depth : width,
                wide = k % 2 == 0 ? width : depth,
                ridge = k % 2 == 0 ? ridgeDepth : ridgeWidth,
                along = k % 2 == 0 ? ridgeWidth : ridgeDepth;
            var normal = Vector3.Normalize(way * (top - bottom) + Vector3.UnitY * (reach - ridge));
            Vector3 soft = Vector3.Normalize(normal + next * .35f),
                other = Vector3.Normalize(normal - next * .35f);
            int a = Add(way * reach - next * wide + Vector3.UnitY * (bottom + swing), other, paint),
                middle = Add(way * (reach * .94f) + Vector3.UnitY * bottom, normal, paint);
            var b = Add(way * reach + next * wide + Vector3.UnitY * (bottom + swing), soft, paint);
            int c = Add(way * ridge + next * along + Vector3.UnitY * top, normal, paint),
                d = Add(way * ridge - next * along + Vector3.UnitY * top, normal, paint);
            Face(a, middle, d);
            Face(middle, c, d);
            Face(middle, b, c);
        }
        return Lid(
            [
                .. Enumerable
                    .Range(0, 4)
                    .Select(k =>
                        Sides[k] * (k % 2 == 0 ? ridgeDepth : ridgeWidth)
                        + Sides[(k + 1) % 4] * (k % 2 == 0 ? ridgeWidth : ridgeDepth)
                        + Vector3.UnitY * top
                    ),
            ],
            Vector3.UnitY,
            paint
        );
    }

    /// <summary>A roof like half a barrel, its ends to the front and to the back.</summary>
    public Toy Vault(float width, float depth, float bottom, float top, Paint paint, Paint ends)
    {
        var steps = far ? 3 : 6;
        Vector3 Rim(int step, float z) =>
            MathF.SinCos(MathF.PI * step / steps) is var (sin, cos)
                ? new(cos * width, bottom + sin * (top - bottom), z)
                : default;
        var points = Enumerable
            .Range(0, steps + 1)
            .Select(step =>
            {
                var normal = Vector3.Normalize(
                    (Rim(step, 0) - new Vector3(0, bottom, 0))
                        / new Vector3(width * width, (top - bottom) * (top - bottom), 1)
                );
                return (Front: Add(Rim(step, depth), normal, paint), Back: Add(Rim(step, -depth), normal, paint));
            })
            .ToArray();
        for (var step = 0; step < steps; step++)
        {
            Face(points[step].Front, points[step].Back, points[step + 1].Back);
            Face(points[step].Front, points[step + 1].Back, points[step + 1].Front);
        }
        Lid([.. Enumerable.Range(0, steps + 1).Select(step => Rim(step, depth))], Vector3.UnitZ, ends);
        return Lid([.. Enumerable.Range(0, steps + 1).Select(step => Rim(steps - step, -depth))], -Vector3.UnitZ, ends);
    }

    /// <summary>A gable roof over the front and the back, with the wall's colour in both gables: 32 triangles, or 12.</summary>
    public Toy Gable(float width, float depth, float bottom, float top, Paint roof, Paint wall, float soft = 0)
    {
        Roof(width, depth, .5f, depth - .4f, bottom, top, roof, soft);
        float low = (top - bottom) * .06f,
            high = (top - bottom) * .24f,
            inner = width * .80f;
        foreach (var side in (int[])[1, -1])
        {
            Vector3 At(float x, float y) =>
                new(x * side, y, side * (depth + .08f - .4f * (y - bottom) / (top - bottom)));
            Lid([At(-inner, bottom + low), At(inner, bottom + low), At(0, top - high)], new(0, 0, side), wall);
        }
        return this;
    }

    /// <summary>A body turned round the upright axis, from rings of radius and height, the lowest first. It is closed at the top.</summary>
    public Toy Turned(int segments, Paint paint, params (float Radius, float Height)[] rings) =>
        Rings(segments, 0, paint, rings);

    /// <summary>The same with every other ring turned half a step, which looks rounder: crowns, clouds, fruit.</summary>
    public Toy Puff(int segments, Paint paint, params (float Radius, float Height)[] rings) =>
        Rings(segments, .5f, paint, rings);

    Toy Rings(int segments, float twist, Paint paint, (float Radius, float Height)[] rings)
    {
        if (far && MathF.Max(rings.Max(ring => ring.Radius), (rings[^1].Height - rings[0].Height) / 2) < trifle)
            return this;
        if (far)
            segments = Math.Min(segments, Math.Max(5, segments * 2 / 3));
        var first = mesh.Points.Count;
        for (var k = 0; k < rings.Length; k++)
        {
            var (before, after) = (rings[Math.Max(0, k - 1)], rings[Math.Min(rings.Length - 1, k + 1)]);
            var slope = Vector2.Normalize(new(after.Height - before.Height, before.Radius - after.Radius));
            for (var i = 0; i < segments; i++)
            {
                var (sin, cos) = MathF.SinCos((i + twist * k) * MathF.Tau / segments);
                Add(
                    new(sin * rings[k].Radius, rings[k].Height, cos * rings[k].Radius),
                    new(sin * slope.X, slope.Y, cos * slope.X),
                    paint
                );
            }
        }
        for (var k = 0; k + 1 < rings.Length; k++)
        for (var i = 0; i < segments; i++)
        {
            int a = first + k * segments + i,
                b = first + k * segments + (i + 1) % segments;
            if (rings[k].Radius > 0)
                Face(a, b, a + segments);
            if (rings[k + 1].Radius > 0)
                Face(b, b + segments, a + segments);
        }
        if (rings[^1].Radius == 0)
            return this;
        return Lid(
            [
                .. Enumerable
                    .Range(0, segments)
                    .Select(i => (i + twist * (rings.Length - 1)) * MathF.Tau / segments)
                    .Select(turn => new Vector3(
                        MathF.Sin(turn) * rings[^1].Radius,
                        rings[^1].Height,
                        MathF.Cos(turn) * rings[^1].Radius
                    )),
            ],
            Vector3.UnitY,
            paint
        );
    }

    /// <summary>A tuft of grass or corn that fades to another colour at its tip: 4 triangles.</summary>
    public Toy Tuft(float x, float z, float width, float depth, float top, Paint paint, Paint tip)
    {
        var first = mesh.Points.Count;
        foreach (var side in Sides)
            Add(new(x + side.X * width, 0, z + side.Z * depth), side + Vector3.UnitY * .6f, paint);
        var point = Add(new(x, top, z), Vector3.UnitY, tip);
        for (var k = 0; k < 4; k++)
            Face(first + k, first + (k + 1) % 4, point);
        return this;
    }

    /// <summary>A bar between two points; its ends are open.</summary>
    public Toy Bar(Vector3 from, Vector3 to, float half, Paint paint, int sides = 4, float end = 0)
    {
        if (far && (half < trifle / 4 || Vector3.Distance(from, to) < trifle * 2))
            return this;
        var turn = Angles.Between(Vector3.UnitY, to - from);
        var first = mesh.Points.Count;
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos((i + .5f) * MathF.Tau / sides);
            var way = Vector3.Transform(new Vector3(sin, 0, cos), turn);
            Add(from + way * half, way, paint);
            Add(to + way * (end > 0 ? end : half), way, paint);
        }
        for (var i = 0; i < sides; i++)
        {
            int a = first + i * 2,
                b = first + (i + 1) % sides * 2;
            Face(a, b, b + 1);
            Face(a, b + 1, a + 1);
        }
        return this;
    }

    /// <summary>How wide a window is with the wall beside it, and the share of that wall. The shader `Town` parts long panes of glass so.</summary>
    const float WindowWidth = 4.4f,
        Wall = .2f;

    /// <summary>A flat piece just in front of a wall. It may fade to another colour at the top.</summary>
    public Toy Pane(
        int side,
        float wall,
        float x,
        float y,
        float width,
        float height,
        Paint paint,
        Paint? top = null,
        bool always = false
    )
    {
        if (far && !always && width * height < 2 * trifle * trifle)
            return this;
        Vector3 way = Sides[side],
            along = Sides[(side + 1) % 4],
            middle = way * (wall + .07f) + along * x + Vector3.UnitY * y,
            right = along * width,
            up = Vector3.UnitY * height;
        Paint high = top ?? paint;
        // each row of windows counts from another number, so that no two are lit alike
        float windows = MathF.Max(1, MathF.Round(width * 2 / WindowWidth)),
            first = MathF.Round(y) * 3 + side * 7,
            left = first - (1 - Wall) / 2,
            last = left + windows - Wall;
        var a = Add(middle - right - up, way, paint with { Along = left });
        Add(middle + right - up, way, paint with { Along = last });
        Add(middle + right + up, way, high with { Along = last });
        Add(middle - right + up, way, high with { Along = left });
        Face(a, a + 1, a + 2);
        Face(a, a + 2, a + 3);
        return this;
    }

    /// <summary>A round piece just in front of a wall: a clock, a wheel.</summary>
    public Toy Disc(int side, float wall, float x, float y, float radius, Paint paint, int corners = 8)
    {
        if (far && radius * radius < 2 * trifle * trifle)
            return this;
        Vector3 way = Sides[side],
            along = Sides[(side + 1) % 4];
        return Lid(
            [
                .. Enumerable
                    .Range(0, corners)
                    .Select(k => (k + .5f) * MathF.Tau / corners)
                    .Select(turn =>
                        way * (wall + .07f)
                        + along * (x + MathF.Cos(turn) * radius)
                        + Vector3.UnitY * (y + MathF.Sin(turn) * radius)
                    ),
            ],
            way,
            paint
        );
    }

    /// <summary>A sloping cloth over a shop window, in stripes of two colours.</summary>
    public Toy Awning(
        int side,
        float wall,
        float x,
        float y,
        float half,
        float reach,
        float drop,
        int stripes,
        Paint one,
        Paint other
    )
    {
        Vector3 way = Sides[side],
            along = Sides[(side + 1) % 4],
            up = Vector3.UnitY,
            normal = Vector3.Normalize(way * drop + up * reach);
        if (far)
            stripes = 1;
        for (var k = 0; k < stripes; k++)
        {
            var paint = k % 2 == 0 ? one : other;
            Vector3 left = along * (x + half * (2f * k / stripes - 1)),
                right = along * (x + half * (2f * (k + 1) / stripes - 1)),
                low = way * (wall + reach) + up * (y - drop),
                high = way * wall + up * y;
            var a = Add(left + low, normal, paint);
            Add(right + low, normal, paint);
            Add(right + high, normal, paint);
            Add(left + high, normal, paint);
            Face(a, a + 1, a + 2);
            Face(a, a + 2, a + 3);
            // the hem
            if (!far)
                Lid([left + low - up * .7f, right + low - up * .7f, right + low, left + low], way, paint);
        }
        return this;
    }

    /// <summary>A flat face with any number of corners, against the clock.</summary>
    public Toy Lid(Vector3[] corners, Vector3 normal, Paint paint)
    {
        var first = mesh.Points.Count;
        foreach (var corner in corners)
            Add(corner, normal, paint);
        for (var i = 1; i + 1 < corners.Length; i++)
            Face(first, first + i, first + i + 1);
        return this;
    }

    int Add(Vector3 point, Vector3 normal, Paint paint) =>
        mesh.Add(
            Vector3.Transform(point, place) * size,
            Vector3.Normalize(Vector3.TransformNormal(normal, place)),
            paint,
            Still
        );

    void Face(int a, int b, int c) => mesh.Triangles.AddRange([a, b, c]);

    /// <summary>The mesh without shading, for renderers that compute ambient occlusion themselves.</summary>
    public Mesh Plain()
    {
        mesh.Trim();
        return mesh;
    }

    /// <summary>The mesh with ambient occlusion from its own parts and the ground.</summary>
    public Mesh Build()
    {
        mesh.Trim();
        var reach = Math.Clamp(mesh.Points.Max(point => point.Y) * .45f, .8f, 7);
        const int rays = 40;
        var faces = new (Vector3 At, Vector3 U, Vector3 V)[mesh.TriangleCount];
        for (var i = 0; i < faces.Length; i++)
        {
            var (a, b, c) = (
                mesh.Points[mesh.Triangles[i * 3]],
                mesh.Points[mesh.Triangles[i * 3 + 1]],
                mesh.Points[mesh.Triangles[i * 3 + 2]]
            );
            faces[i] = (a, b - a, c - a);
        }
        Parallel.For(0, mesh.Points.Count, i =>
        {
            var turn = Angles.Between(Vector3.UnitY, mesh.Normals[i]);
            var from = mesh.Points[i] + mesh.Normals[i] * .09f;
            float hidden = 0;
            for (var k = 0; k < rays; k++)
            {
                // cosine-weighted directions over the hemisphere
                var out1 = MathF.Sqrt((k + .5f) / rays);
                var (sin, cos) = MathF.SinCos(k * 2.39996f);
                var way = Vector3.Transform(new Vector3(sin * out1, MathF.Sqrt(1 - out1 * out1), cos * out1), turn);
                var free = way.Y < -.001f ? MathF.Max(0, from.Y / -way.Y) : reach;
                foreach (var (at, u, v) in faces)
                    free = MathF.Min(free, Hit(from, way, at, u, v));
                hidden += MathF.Max(0, 1 - free / reach);
            }
            mesh.Openness[i] = Math.Clamp(1 - hidden / rays * .75f, .45f, 1);
        });
        return mesh;
    }

    /// <summary>How far away a ray meets the front of a triangle.</summary>
    static float Hit(Vector3 from, Vector3 way, Vector3 at, Vector3 u, Vector3 v)
    {
        var p = Vector3.Cross(way, v);
        var size = Vector3.Dot(u, p);
        if (size < 1e-7f)
            return float.MaxValue;
        var off = from - at;
        var a = Vector3.Dot(off, p) / size;
        if (a is < 0 or > 1)
            return float.MaxValue;
        var q = Vector3.Cross(off, u);
        float b = Vector3.Dot(way, q) / size,
            t = Vector3.Dot(v, q) / size;
        return b < 0 || a + b > 1 || t < 0 ? float.MaxValue : t;
    }
}
