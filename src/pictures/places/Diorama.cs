using System.Collections.Concurrent;
using SkiaSharp;

namespace Pictures;

/// <summary>
/// A whole place as an upright picture to stand before, drawn from the meshes of the figures without a graphics card.
/// Its units are those of the town, where a robot is 12.6 high. The camera stands over the origin and looks along -z; things face +z, towards it.
/// </summary>
sealed partial class Diorama(Hour begin)
{
    public const int Width = 720,
        Height = 1280;

    /// <summary>The weight of the meshes' own ambient occlusion. It is low, since a wall has only four vertices and the picture computes occlusion itself.</summary>
    const float Faint = .45f;

    static readonly ConcurrentDictionary<string, Lazy<Mesh>> known = new();
    static readonly Vector3 Lit = new Paint(0xFFB84D).Linear,
        Late = new Paint(0xFFD17A).Linear;

    readonly List<Corner> corners = [];
    readonly List<int> triangles = [];
    readonly List<(Vector3 At, Vector3 Colour, float Reach)> lights = [];

    /// <summary>The light for everything that is added afterwards: a room may have another than the street.</summary>
    public Hour Hour
    {
        get => hour;
        set => hour = value;
    }
    Hour hour = begin;
    public bool IsNight => hour.Lamps == 1;

    /// <summary>The camera's height and focal length, and how far down the picture the horizon lies.</summary>
    public float Eye { get; set; } = 11;
    public float Lens { get; set; } = 2;
    public float Horizon { get; set; } = .6f;

    /// <summary>Where the haze begins, where it is thickest, and how much of a thing it hides there.</summary>
    public (float Near, float Far, float Most) Haze { get; set; } = (60, 420, .8f);

    /// <summary>How far the sun stands to the left, in degrees, and the size of the area in which things cast shadows.</summary>
    public float SunTurn { get; set; } = -34;
    public float Shadows { get; set; } = 230;

    /// <summary>Only the light counts: people and things, which take long to build, stay away.</summary>
    public bool IsDeserted { get; init; }

    /// <summary>The picture has a transparent background.</summary>
    public bool IsCutOut { get; set; }

    readonly record struct Corner(
        Vector3 At,
        Vector3 Normal,
        Vector3 Colour,
        float Open,
        float Glow,
        float Gloss,
        float Air
    );

    /// <summary>Something of the town, by its name in `src/figures`, with a roof and walls of its own colours.</summary>
    public Diorama Town(
        string name,
        float x,
        float z,
        float turn = 0,
        float size = 1,
        uint? roof = null,
        uint? wall = null,
        float y = 0
    )
    {
        var mesh = known.GetOrAdd(name, _ => new(() => Figures.Town.Find(name))).Value;
        if (name.StartsWith("Lamp", StringComparison.Ordinal) && hour.Lamps > 0)
            Light(x, y + 9 * size, z + 2, 0xFFC36B, 26 * size, hour.Lamps);
        return Add(mesh, Placed(x, y, z, turn, size), paint => paint.Entry switch
            {
                1 when roof is { } colour => paint with { Colour = colour },
                2 when wall is { } colour => paint with { Colour = colour },
                _ => paint,
            });
    }

    /// <summary>Adds one of the things that `src/figures` has in metres: the stage and what belongs to it.</summary>
    public Diorama Figure(string name, float x, float y, float z, float size, Func<Paint, Paint>? painted = null) =>
        Add(known.GetOrAdd(name, _ => new(() => Figures.Places.Find(name))).Value, Placed(x, y, z, 0, size), painted);

    public Diorama Toy(float x, float y, float z, Action<Toy> build, float turn = 0, float size = 1)
    {
        var toy = new Toy();
        build(toy);
        return Add(toy.Plain(), Placed(x, y, z, turn, size));
    }

    /// <summary>Adds what is made with `Kit`, and so every item, gift and piece of furniture.</summary>
    public Diorama Things(Part[] parts, float x, float y, float z, float turn = 0, float size = 1, float air = 1)
    {
        if (IsDeserted)
            return this;
        foreach (var part in parts.Sized(size))
            Add(part.Build(), Placed(x, y, z, turn, 1), air: air);
        return this;
    }

    /// <summary>Adds a thing that stands at the height `y`, scaled to a width in units. A metre is eight units.</summary>
    public Diorama Piece(Part[]? piece, float width, float x, float z, float turn = 0, float y = 0)
    {
        const float metre = 8;
        var parts = piece ?? [];
        var box = parts
            .Select(part => (part as Moulded)?.Bounds ?? part.Solid.Bounds)
            .Aggregate((all, next) => all.Join(next));
        var by = width / box.Size.X / metre;
        foreach (var part in parts.At(0, -box.Min.Y).Sized(by))
            Add(
                (part with { Fine = Math.Clamp(.5f / (box.Size.Length() * by), .3f, 1.2f) }).Build(),
                Placed(x, y, z, turn, metre)
            );
        return this;
    }

    public Diorama Add(Mesh mesh, Matrix4x4 place, Func<Paint, Paint>? painted = null, float air = 1)
    {
        var first = corners.Count;
        for (var i = 0; i < mesh.Points.Count; i++)
        {
            var paint = painted?.Invoke(mesh.Paints[i]) ?? mesh.Paints[i];
            var lamp = paint.Entry > 2 ? hour.Lamps : 0;
            var colour = paint.Entry is 3 or 4
                ? Vector3.Lerp(paint.Linear, paint.Entry == 3 ? Lit : Late, paint.Entry == 3 ? lamp * lamp : lamp)
                : paint.Linear;
            corners.Add(
                new(
                    Vector3.Transform(mesh.Points[i], place),
                    Vector3.Normalize(Vector3.TransformNormal(mesh.Normals[i], place)),
                    colour,
                    1 - Faint * (1 - mesh.Openness[i]),
                    MathF.Max(paint.Glow, lamp),
                    paint.Gloss,
                    air
                )
            );
        }
        triangles.AddRange(mesh.Triangles.Select(index => index + first));
        return this;
    }

    /// <summary>Adds an ellipsoid that looks smooth at any size: crowns, clouds, hills.</summary>
    public Diorama Ball(uint colour, Vector3 radii, Vector3 at, float glow = 0, float air = 1)
    {
        const int around = 36,
            down = 18;
        var mesh = new Mesh();
        var still = new Weights([("", 1)]);
        for (var i = 0; i <= down; i++)
        for (var k = 0; k < around; k++)
        {
            var ((sin, cos), (across, along)) = (
                MathF.SinCos(i * MathF.PI / down),
                MathF.SinCos(k * MathF.Tau / around)
            );
            var way = new Vector3(sin * across, cos, sin * along);
            mesh.Add(at + way * radii, Vector3.Normalize(way / radii), new Paint(colour, .05f, glow), still);
            if (i == down)
                continue;
            int a = i * around + k,
                b = i * around + (k + 1) % around;
            mesh.Triangles.AddRange([a, a + around, b + around, a, b + around, b]);
        }
        return Add(mesh, Matrix4x4.Identity, air: air);
    }

    /// <summary>A flat piece between two heights or depths; water is glossy.</summary>
    public Diorama Flat(uint colour, Vector3 corner, Vector3 right, Vector3 up, float gloss = 0, float glow = 0)
    {
        var mesh = new Mesh();
        mesh.AddQuad(
            corner,
            corner + right,
            corner + right + up,
            corner + up,
            new Paint(colour, gloss, glow),
            new Weights([("", 1)])
        );
        return Add(mesh, Matrix4x4.Identity);
    }

    /// <summary>A flat round piece on the ground.</summary>
    public Diorama Spot(uint colour, float x, float z, float wide, float deep, float y = .04f)
    {
        var mesh = new Mesh();
        var still = new Weights([("", 1)]);
        const int corners = 40;
        for (var k = 0; k < corners; k++)
        {
            var (sin, cos) = MathF.SinCos(k * MathF.Tau / corners);
            mesh.Add(new(x + sin * wide, y, z + cos * deep), Vector3.UnitY, new Paint(colour, 0), still);
            if (k > 1)
                mesh.Triangles.AddRange([0, k - 1, k]);
        }
        return Add(mesh, Matrix4x4.Identity);
    }

    /// <summary>A flat piece on the ground, from the left to the right and from near by to far away.</summary>
    public Diorama Ground(
        uint colour,
        float left = -900,
        float right = 900,
        float near = 8,
        float far = 2000,
        float y = 0,
        float gloss = 0
    ) => Flat(colour, new(left, y, -near), new(right - left, 0, 0), new(0, 0, near - far), gloss);

    /// <summary>What a lamp lights around it.</summary>
    public Diorama Light(float x, float y, float z, uint colour, float reach, float strength = 1)
    {
        lights.Add((new(x, y, z), new Paint(colour).Linear * strength, reach));
        return this;
    }

    static Matrix4x4 Placed(float x, float y, float z, float turn, float size) =>
        Matrix4x4.CreateScale(size)
        * Matrix4x4.CreateRotationY(turn * MathF.PI / 180)
        * Matrix4x4.CreateTranslation(x, y, z);

    /// <summary>Who needs only a part of the height gets it sooner: the rest stays empty.</summary>
    public SKBitmap Draw(int top = 0, int bottom = Height) => new Shot(this).Develop(top, bottom);

    public byte[] Jpeg()
    {
        using var bitmap = Draw();
        using var data = bitmap.Encode(SKEncodedImageFormat.Jpeg, 90);
        return data.ToArray();
    }
}
