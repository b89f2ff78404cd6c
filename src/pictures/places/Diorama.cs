using System.Collections.Concurrent;
using SkiaSharp;

namespace Pictures;

/// A whole place as an upright picture to stand before, drawn from the meshes of the figures without a graphics card.
/// Its units are those of the town, where a robot is 12.6 high. The camera stands over the origin and looks along -z; things face +z, towards it.
sealed class Diorama(Hour begin)
{
    public const int Width = 720,
        Height = 1280;
    const int Fine = 2,
        Wide = Width * Fine,
        High = Height * Fine,
        ShadowSize = 2048;
    const float Nearest = 4;

    /// What meshes know of dark corners counts less: a wall has only four points, and the picture finds the corners itself.
    const float Faint = .45f;

    static readonly ConcurrentDictionary<string, Lazy<Mesh>> known = new();
    static readonly Vector3 Lit = new Paint(0xFFB84D).Linear,
        Late = new Paint(0xFFD17A).Linear;

    readonly List<Corner> corners = [];
    readonly List<int> triangles = [];
    readonly List<(Vector3 At, Vector3 Colour, float Reach)> lights = [];

    /// A room may have another light than the street; it counts for what is added after it.
    public Hour Hour
    {
        get => hour;
        set => hour = value;
    }
    Hour hour = begin;
    public bool IsNight => hour.Lamps == 1;

    /// How high the eye is, how long the lens, and how far down the picture the horizon lies.
    public float Eye { get; set; } = 11;
    public float Lens { get; set; } = 2;
    public float Horizon { get; set; } = .6f;

    /// Where the air begins to hide things, and where only a share of them is left.
    public (float Near, float Far, float Most) Haze { get; set; } = (60, 420, .8f);

    /// How far the sun stands to the left, in degrees; and how far away the last shadows fall.
    public float SunTurn { get; set; } = -34;
    public float Shadows { get; set; } = 230;

    /// Nothing lies behind the things.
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

    /// Something of the town, by its name in `src/figures`, with a roof and walls of its own colours.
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

    /// Adds one of the things that `src/figures` has in metres: the stage and what belongs to it.
    public Diorama Figure(string name, float x, float y, float z, float size)
    {
        return Add(known.GetOrAdd(name, _ => new(() => Figures.Places.Find(name))).Value, Placed(x, y, z, 0, size));
    }

    public Diorama Toy(float x, float y, float z, Action<Toy> build, float turn = 0, float size = 1)
    {
        var toy = new Toy();
        build(toy);
        return Add(toy.Plain(), Placed(x, y, z, turn, size));
    }

    /// Adds what is made with `Kit`, and so every item, gift and piece of furniture.
    public Diorama Things(Part[] parts, float x, float y, float z, float turn = 0, float size = 1, float air = 1)
    {
        foreach (var part in parts.Sized(size))
            Add(part.Build(), Placed(x, y, z, turn, 1), air: air);
        return this;
    }

    /// A thing that stands on a height, as wide as it should be. A metre is eight units.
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

    /// Smooth at any size: crowns, clouds, hills.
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

    /// A flat piece between two heights or depths; water is glossy.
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

    /// A flat round piece on the ground.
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

    /// A flat piece on the ground, from the left to the right and from near by to far away.
    public Diorama Ground(
        uint colour,
        float left = -900,
        float right = 900,
        float near = 8,
        float far = 2000,
        float y = 0,
        float gloss = 0
    ) => Flat(colour, new(left, y, -near), new(right - left, 0, 0), new(0, 0, near - far), gloss);

    /// What a lamp lights around it.
    public Diorama Light(float x, float y, float z, uint colour, float reach, float strength = 1)
    {
        lights.Add((new(x, y, z), new Paint(colour).Linear * strength, reach));
        return this;
    }

    static Matrix4x4 Placed(float x, float y, float z, float turn, float size) =>
        Matrix4x4.CreateScale(size)
        * Matrix4x4.CreateRotationY(turn * MathF.PI / 180)
        * Matrix4x4.CreateTranslation(x, y, z);

    public byte[] Jpeg()
    {
        using var bitmap = Draw();
        using var data = bitmap.Encode(SKEncodedImageFormat.Jpeg, 90);
        return data.ToArray();
    }

    public SKBitmap Draw()
    {
        Vector3[] seen = [.. corners.Select(corner => Seen(corner.At))];
        var owner = new int[Wide * High];
        var near = new float[Wide * High];
        Cover(seen, owner, near, Wide, High);

        float high = hour.Height * MathF.PI / 180,
            turn = SunTurn * MathF.PI / 180;
        var sun = Vector3.Normalize(
            new(MathF.Sin(turn) * MathF.Cos(high), MathF.Sin(high), MathF.Cos(turn) * MathF.Cos(high))
        );
        // The sun looks at the middle of what it throws shadows on.
        var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, sun));
        var over = Vector3.Cross(sun, side);
        var middle = new Vector3(0, 0, -Shadows / 2);
        Vector3 Shone(Vector3 at) =>
            new(
                (Vector3.Dot(at - middle, side) / Shadows + .5f) * ShadowSize,
                (Vector3.Dot(at - middle, over) / Shadows + .5f) * ShadowSize,
                Vector3.Dot(at - middle, sun) + 4000
            );
        var shade = new float[ShadowSize * ShadowSize];
        Cover(
            [.. corners.Select(corner => corner.Air > 0 ? Shone(corner.At) : default)],
            null,
            shade,
            ShadowSize,
            ShadowSize
        );

        var pixels = new byte[Width * Height * 4];
        var shine = new byte[Width * Height * 4];
        Parallel.For(0, Height, y =>
        {
            for (var x = 0; x < Width; x++)
            {
                Vector3 sum = default,
                    glow = default;
                var covered = 0;
                // One look is enough where no edge is.
                int corner = y * Fine * Wide + x * Fine,
                    looks = owner[corner] == owner[corner + 1]
                    && owner[corner] == owner[corner + Wide]
                    && owner[corner] == owner[corner + Wide + 1]
                        ? 1
                        : Fine * Fine;
                for (var k = 0; k < looks; k++)
                {
                    if (IsCutOut && owner[(y * Fine + k / Fine) * Wide + x * Fine + k % Fine] == 0)
                        continue;
                    covered++;
                    var (light, glows) = Look(x * Fine + k % Fine, y * Fine + k / Fine, k, looks == 1 ? 28 : 10);
                    sum += Vector3.Clamp(light, Vector3.Zero, Vector3.One);
                    glow += light * glows;
                }
                Write(pixels, (y * Width + x) * 4, sum / Math.Max(covered, 1), covered * 255 / looks);
                Write(shine, (y * Width + x) * 4, glow / looks);
            }
        });
        var bitmap = Bitmap(pixels);
        // Lamps shine into the air around them.
        using var halo = Bitmap(shine);
        using var canvas = new SKCanvas(bitmap);
        using var blur = SKImageFilter.CreateBlur(13, 13);
        using var paint = new SKPaint
        {
            ImageFilter = blur,
            BlendMode = SKBlendMode.Screen,
            Color = SKColors.White.WithAlpha((byte)(150 * hour.Lamps)),
        };
        if (hour.Lamps > 0)
            canvas.DrawBitmap(halo, 0, 0, SKSamplingOptions.Default, paint);
        return bitmap;

        (Vector3 Light, float Glow) Look(int x, int y, int sample, int rays)
        {
            int at = y * Wide + x,
                first = owner[at] * 3 - 3;
            if (first < 0)
                return (Sky(y), 0);
            int a = triangles[first],
                b = triangles[first + 1],
                c = triangles[first + 2];
            float px = x + .5f,
                py = y + .5f;
            float u = Edge(seen[b], seen[c], px, py) * seen[a].Z,
                v = Edge(seen[c], seen[a], px, py) * seen[b].Z,
                w = Edge(seen[a], seen[b], px, py) * seen[c].Z,
                all = u + v + w;
            u = u / all;
            v = v / all;
            w = w / all;
            Corner ca = corners[a],
                cb = corners[b],
                cc = corners[c];
            var place = ca.At * u + cb.At * v + cc.At * w;
            var normal = Vector3.Normalize(ca.Normal * u + cb.Normal * v + cc.Normal * w);
            var colour = ca.Colour * u + cb.Colour * v + cc.Colour * w;
            float open = ca.Open * u + cb.Open * v + cc.Open * w,
                shines = ca.Glow * u + cb.Glow * v + cc.Glow * w,
                air = ca.Air;
            var back = Vector3.Normalize(new Vector3(0, Eye, 0) - place);
            if (Vector3.Dot(normal, back) < -.3f)
                normal = -normal;

            if (air > 0)
                open *= Open(place, normal, sample, rays);
            var facing = Vector3.Dot(normal, sun);
            var free =
                facing <= 0 ? 0
                : air > 0 ? Free(place + normal * .35f)
                : 1;
            var around =
                normal.Y > 0
                    ? Vector3.Lerp(hour.Horizon, hour.Sky, normal.Y)
                    : Vector3.Lerp(hour.Horizon, hour.Ground, -normal.Y);
            var light = around * open + hour.Sun * (MathF.Max(facing, 0) * free);
            foreach (var (lamp, tint, reach) in lights)
            {
                var way = lamp - place;
                var far = way.Length();
                if (far < reach)
                    light +=
                        tint
                        * (
                            MathF.Pow(1 - far / reach, 2)
                            * (.35f + .65f * MathF.Max(0, Vector3.Dot(normal, way) / far))
                            * open
                        );
            }
            var gloss =
                ca.Gloss
                * .35f
                * MathF.Pow(MathF.Max(0, Vector3.Dot(normal, Vector3.Normalize(sun + back))), 40)
                * free;
            var result = Vector3.Lerp(colour * light + hour.Sun * gloss, colour * 1.05f, shines);
            float away = -place.Z,
                hidden =
                    air
                    * Haze.Most
                    * Math.Clamp((away - Haze.Near) / (Haze.Far - Haze.Near), 0, 1)
                    * (1 - .5f * shines * hour.Lamps);
            return (Vector3.Lerp(result, new Paint(hour.Haze).Linear, hidden), shines * (1 - hidden));
        }

        float Free(Vector3 at)
        {
            var point = Shone(at);
            var free = 0;
            for (var k = 0; k < 9; k++)
            {
                int x = (int)(point.X + (k % 3 - 1) * 1.6f),
                    y = (int)(point.Y + (k / 3 - 1) * 1.6f);
                if (x < 0 || y < 0 || x >= ShadowSize || y >= ShadowSize || shade[y * ShadowSize + x] < point.Z + .12f)
                    free++;
            }
            return free / 9f;
        }

        // How much of the sky is not hidden by what stands near by.
        float Open(Vector3 place, Vector3 normal, int sample, int looks)
        {
            float hidden = 0;
            for (var k = 0; k < looks; k++)
            {
                float step = (k + .5f) / looks,
                    up = 1 - step * .9f,
                    across = MathF.Sqrt(1 - up * up);
                var (sin, cos) = MathF.SinCos(k * 2.39996f + sample * 1.57f);
                var way = new Vector3(sin * across, cos * across, up);
                if (Vector3.Dot(way, normal) < 0)
                    way = -way;
                var reach = .6f + 4.5f * ((k * 11 + sample * 3) % looks) / looks;
                var point = Seen(place + normal * .15f + way * reach);
                int x = (int)point.X,
                    y = (int)point.Y;
                if (x < 0 || y < 0 || x >= Wide || y >= High || point.Z <= 0)
                    continue;
                var before = 1 / point.Z - 1 / MathF.Max(near[y * Wide + x], 1e-6f);
                if (before > .1f && before < 7)
                    hidden += 1 - before / 7;
            }
            return 1 - .62f * hidden / looks;
        }
    }

    Vector3 Sky(int y)
    {
        var up = Math.Clamp(1 - y / (High * Horizon), 0, 1);
        return Vector3.Lerp(new Paint(hour.SkyLow).Linear, new Paint(hour.SkyTop).Linear, MathF.Pow(up, .8f));
    }

    /// The place in the picture, and how near it is; nothing that is behind the camera.
    Vector3 Seen(Vector3 at)
    {
        if (at.Z > -Nearest)
            return default;
        float near = -1 / at.Z,
            scale = Lens * High / 2 * near;
        return new(Wide / 2f + at.X * scale, High * Horizon - (at.Y - Eye) * scale, near);
    }

    static float Edge(Vector3 from, Vector3 to, float x, float y) =>
        (to.X - from.X) * (y - from.Y) - (to.Y - from.Y) * (x - from.X);

    /// Which triangle is the nearest at each pixel, counted from 1, and how near.
    void Cover(Vector3[] seen, int[]? owner, float[] nearest, int width, int height)
    {
        const int band = 32;
        Parallel.For(0, (height + band - 1) / band, number =>
        {
            int top = number * band,
                bottom = Math.Min(height, top + band);
            for (var i = 0; i < triangles.Count; i += 3)
            {
                Vector3 a = seen[triangles[i]],
                    b = seen[triangles[i + 1]],
                    c = seen[triangles[i + 2]];
                if (a.Z <= 0 || b.Z <= 0 || c.Z <= 0)
                    continue;
                int firstY = (int)MathF.Max(top, MathF.Min(a.Y, MathF.Min(b.Y, c.Y))),
                    lastY = (int)MathF.Min(bottom - 1, MathF.Max(a.Y, MathF.Max(b.Y, c.Y)));
                int firstX = (int)MathF.Max(0, MathF.Min(a.X, MathF.Min(b.X, c.X))),
                    lastX = (int)MathF.Min(width - 1, MathF.Max(a.X, MathF.Max(b.X, c.X)));
                var area = Edge(a, b, c.X, c.Y);
                if (area == 0 || lastX < firstX)
                    continue;
                for (var y = firstY; y <= lastY; y++)
                for (var x = firstX; x <= lastX; x++)
                {
                    float u = Edge(b, c, x + .5f, y + .5f) / area,
                        v = Edge(c, a, x + .5f, y + .5f) / area,
                        w = 1 - u - v;
                    if (u < 0 || v < 0 || w < 0)
                        continue;
                    var near = a.Z * u + b.Z * v + c.Z * w;
                    if (near <= nearest[y * width + x])
                        continue;
                    nearest[y * width + x] = near;
                    if (owner is not null)
                        owner[y * width + x] = i / 3 + 1;
                }
            }
        });
    }

    static void Write(byte[] pixels, int at, Vector3 light, int cover = 255)
    {
        for (var channel = 0; channel < 3; channel++)
        {
            var value = Math.Clamp(light[channel], 0, 1);
            pixels[at + channel] = (byte)(
                255 * (value <= .0031308f ? value * 12.92f : 1.055f * MathF.Pow(value, 1 / 2.4f) - .055f) + .5f
            );
        }
        pixels[at + 3] = (byte)cover;
    }

    static SKBitmap Bitmap(byte[] pixels)
    {
        var bitmap = new SKBitmap(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        System.Runtime.InteropServices.Marshal.Copy(pixels, 0, bitmap.GetPixels(), pixels.Length);
        return bitmap;
    }
}
