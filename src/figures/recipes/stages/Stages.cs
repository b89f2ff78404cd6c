namespace Figures;

/// <summary>
/// Places for lives beside the theatre: a roof, a garden and a station. They are drawn in tenths of a metre from the ground up, with +x on the right of the picture;
/// the performers stand a step higher, and there is the origin of each file. All leave the theatre's room free: 1.4 m to both sides and behind, and the audience before it.
/// </summary>
static class Stages
{
    /// <summary>How high the performers stand above the ground, in tenths of a metre.</summary>
    public const float Rise = 7.5f;
    const float Size = .1f;

    static readonly Weights Still = new([("", 1)]);

    public static IEnumerable<Model> Files() => [.. RoofStage.Files(), .. GardenStage.Files(), .. StationStage.Files()];

    public static Toy Toy() => new(size: Size);

    /// <summary>What stands on the ground round the performers. Pass near things first, which saves overdraw.</summary>
    public static Model Place(string name, params IEnumerable<Toy> toys) => Model(name, "Scenery", Grounded(toys));

    /// <summary>What lies behind and below them, where no shadows fall.</summary>
    public static Model Backdrop(string name, params IEnumerable<Mesh> meshes)
    {
        var whole = new Mesh();
        foreach (var mesh in meshes)
            whole.Append(mesh);
        return Model(name, "Backdrop", whole);
    }

    public static Model Model(string name, string shader, Mesh mesh) =>
        new Model($"Stages/{name}", new()) { Shader = shader }.With(name, mesh);

    /// <summary>One mesh of all toys, in metres from where the performers stand.</summary>
    public static Mesh Grounded(params IEnumerable<Toy> toys)
    {
        var whole = new Mesh();
        foreach (var toy in toys)
            whole.Append(toy.Build());
        for (var i = 0; i < whole.Points.Count; i++)
            whole.Points[i] -= new Vector3(0, Rise * Size, 0);
        return whole;
    }

    /// <summary>What shines in the air, brightest in its middle.</summary>
    public static Model Shine(string name, params IEnumerable<Mesh> glows)
    {
        var whole = new Mesh();
        foreach (var glow in glows)
            whole.Append(glow);
        return new Model($"Stages/{name}", new()) { Shader = "Beam" }.With(name, whole);
    }

    /// <summary>The light round a lamp, in metres from where the performers stand.</summary>
    public static Mesh Glow(Vector3 at, float radius, uint colour)
    {
        var mesh = new Lathe(
            Shape.Ball(1),
            Lathe.Outline(
                new(colour, 0, 1),
                (0, radius),
                (radius * .7f, radius * .7f),
                (radius, 0),
                (radius * .7f, -radius * .7f),
                (0, -radius)
            ),
            8
        )
        {
            Place = Matrix4x4.CreateTranslation(at),
        }.Build();
        return mesh;
    }

    /// <summary>A beam of light that fades on its way and grows wider.</summary>
    public static Mesh Ray(Vector3 from, Vector3 to, float start, float end, uint colour)
    {
        var ray = Places.Column(from, to, start, new(colour, 0, 1), end);
        for (var i = 0; i < ray.Points.Count; i++)
            ray.Openness[i] = Math.Clamp((ray.Points[i].Y - to.Y) / (from.Y - to.Y), 0, 1);
        return ray;
    }

    /// <summary>A thing of the town in colours of this hour, with light in its windows; `at` is the middle of its top.</summary>
    public static Mesh Town(
        string name,
        Vector3 at,
        float size,
        float turn = 0,
        uint roof = 0xF26A55,
        uint wall = 0xFFF1D6,
        float light = .9f
    )
    {
        var mesh = Figures.Town.Find(name);
        at.Y -= mesh.Points.Max(point => point.Y) * size;
        var spin = Matrix4x4.CreateRotationY(turn * MathF.PI / 180);
        for (var i = 0; i < mesh.Points.Count; i++)
        {
            mesh.Points[i] = Vector3.Transform(mesh.Points[i] * size, spin) + at;
            mesh.Normals[i] = Vector3.TransformNormal(mesh.Normals[i], spin);
            var paint = mesh.Paints[i];
            mesh.Paints[i] = paint.Entry switch
            {
                1 => new(roof, .15f),
                2 => new(wall, .1f),
                3 or 4 when light == 0 => paint with { Entry = 0 },
                4 => new(0xFFE29A, 0, light),
                3 => new(0xFFC77E, 0, light * .7f),
                5 => new(0xFFE9B0, 0, light),
                _ => paint,
            };
        }
        return mesh;
    }

    /// <summary>A cloth that hangs from its upper edge, in metres, and falls into waves.</summary>
    public static Mesh Cloth(float width, float height, int waves, Paint paint)
    {
        var mesh = new Mesh();
        var columns = waves * 4;
        for (var row = 0; row < 3; row++)
        for (var i = 0; i <= columns; i++)
        {
            float turn = i * MathF.Tau / 4,
                deep = .012f + .018f * row;
            var (sin, cos) = MathF.SinCos(turn + row * .5f);
            var at = mesh.Add(
                new(width * ((float)i / columns - .5f), -height * row / 2, sin * deep),
                Vector3.Normalize(new(-cos * deep * MathF.Tau * waves / width, 0, 1)),
                paint,
                Still
            );
            mesh.Openness[at] = .86f + .14f * sin;
            if (row == 0 || i == 0)
                continue;
            var above = at - columns - 1;
            mesh.Triangles.AddRange([at - 1, at, above, at - 1, above, above - 1]);
        }
        return mesh;
    }
}
