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
        ];

    static ContentFile File(string name, Func<Figures.Model> make) =>
        ContentFile.Made(
            $"{Folder}{name}.glb",
            typeof(Toy),
            () => GlbWriter.Bytes(make()),
            second: typeof(CutSceneModels)
        );

    static Part Petal() =>
        new(
            Shape.Ellipsoid(.05f, .009f, .036f).Join(Shape.Ellipsoid(.02f, .009f, .018f).At(.042f, .006f, 0), .02f),
            new Paint(0xFF7FA8, .3f, .15f),
            Fine: .15f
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
