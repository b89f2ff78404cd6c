using Figures;

namespace LocalServers.Assets.Recipes;

/// <summary>What cut-scenes need beside the things of town and stage: a petal that flies, and the square before the station.</summary>
sealed class CutSceneModels : IRecipe
{
    const string Folder = "Sequence/Things/";

    static readonly Paint Grass = new(0x9FD08F, .05f),
        Stone = new(0xD8B79F, .1f),
        Light = new(0xEACFB4, .1f),
        Road = new(0x9C93B4, .1f),
        Line = new(0xE9E2F0, .1f);

    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            File("Petal", () => new Figures.Model(Folder + "Petal", new()).With("petal", Petal())),
            File("Square", Square),
            File("Clearing", Clearing),
            File("Piece", Piece),
            File("StoreGate", StoreGate),
            File("StoreDark", StoreDark),
        ];

    static ContentFile File(string name, Func<Figures.Model> make) =>
        ContentFile.Made(
            $"{Folder}{name}.glb",
            typeof(Toy),
            () => GlbWriter.Bytes(make()),
            second: typeof(CutSceneModels)
        );

    /// <summary>The store's gate, which slides aside, and what is seen behind it.</summary>
    static Figures.Model StoreGate()
    {
        var toy = new Toy().Box(1.22f, .03f, .02f, 1.24f, new Paint(0x3F7FE0, .2f, .1f));
        for (var i = -4; i < 5; i++)
            toy.At(i * .26f).Box(.012f, .036f, .05f, 1.2f, new Paint(0x2F62B8, .2f, .1f));
        return new Figures.Model(Folder + "StoreGate", new()).With("gate", toy.Build());
    }

    static Figures.Model StoreDark() =>
        new Figures.Model(Folder + "StoreDark", new()).With(
            "dark",
            new Toy().Box(1.21f, .01f, 0, 1.22f, new Paint(0x2B2450, 0, 0)).Build()
        );

    /// <summary>One side of the small box, .2 m wide, with a bit of its stamp.</summary>
    static Figures.Model Piece() =>
        new Figures.Model(Folder + "Piece", new()).With(
            "piece",
            new Toy()
                .Box(.1f, .008f, -.1f, .1f, new Paint(0x8A5A3C, .2f, .1f))
                .Box(.085f, .011f, -.085f, .085f, new Paint(0xB98255, .2f, .1f))
                .Box(.016f, .014f, -.085f, .085f, new Paint(0x8E6BD0, .3f, .2f))
                .Build()
        );

    /// <summary>A thin shallow cup with a notch in its rim, and pale where it grew. It stands on that end, open to +z.</summary>
    static Mesh Petal()
    {
        const int around = 32,
            rings = 5;
        const float wide = .046f,
            high = .054f,
            deep = .016f,
            notch = .014f;
        Paint rim = new(0xFF7FA8, .3f, .15f),
            root = new(0xFFE9EF, .3f, .15f);
        var mesh = new Mesh();
        var still = new Weights([("", 1)]);
        foreach (var side in (int[])[1, -1])
        {
            var first = mesh.Points.Count;
            for (var ring = 0; ring <= rings; ring++)
            for (var k = 0; k < around; k++)
            {
                var angle = k * MathF.Tau / around;
                var (sin, cos) = MathF.SinCos(angle);
                var fromTip = MathF.Min(angle, MathF.Tau - angle) / .35f;
                var share = (float)ring / rings;
                float x = share * wide * sin * (.72f + .28f * cos),
                    y = share * (high * cos - notch * MathF.Exp(-fromTip * fromTip)),
                    slopeX = 2 * deep * x / (wide * wide),
                    slopeY = 2 * deep * y / (high * high);
                mesh.Add(
                    new(x, y, deep * (x * x / (wide * wide) + y * y / (high * high))),
                    side * Vector3.Normalize(new(-slopeX, -slopeY, 1)),
                    root.Towards(rim, Math.Clamp(.75f + y / high, 0, 1)),
                    still
                );
                if (ring == rings)
                    continue;
                int a = first + ring * around + k,
                    b = first + ring * around + (k + 1) % around;
                mesh.Triangles.AddRange(
                    side > 0
                        ? [a, b, b + around, a, b + around, a + around]
                        : [a, b + around, b, a, a + around, b + around]
                );
            }
        }
        return mesh;
    }

    /// <summary>A trodden way through grass, from a door in the distance to where the camera stands.</summary>
    static Figures.Model Clearing() =>
        new Figures.Model(Folder + "Clearing", new()) { Shader = "Scenery" }.With(
            "ground",
            new Toy().Box(50, 50, -.3f, 0, Grass).At(0, 0, -1).Box(2.6f, 13, -.2f, .012f, Light).Build()
        );

    /// <summary>The square is round, with rings of paler stones; the road passes behind it.</summary>
    static Figures.Model Square()
    {
        var toy = new Toy()
            .Box(40, 40, -.3f, 0, Grass)
            .At(0, 0, -4.4f)
            .Box(40, 1.1f, -.2f, .01f, Road)
            .At(0, 0, 1)
            .Turned(48, Light, (0, .01f), (4.4f, .01f), (4.45f, 0))
            .Turned(48, Stone, (0, .02f), (4.1f, .02f))
            .Turned(48, Light, (0, .03f), (2.5f, .03f))
            .Turned(48, Stone, (0, .04f), (2.3f, .04f))
            .At(0, 0, -3)
            .Box(1.3f, 1.2f, -.1f, .015f, Stone);
        for (var i = -9; i < 10; i++)
            toy.At(i * 1.6f, 0, -4.4f).Box(.4f, .05f, 0, .015f, Line);
        return new Figures.Model(Folder + "Square", new()) { Shader = "Scenery" }.With("square", toy.Build());
    }
}
