using Figures;
using Pictures;
using Pictures.Things;
using static Pictures.Kit;

namespace LocalServers.Assets.Recipes.Stories;

/// What people hold in stories, by the words of the texts: `ルリ read 手紙: ...`. Whoever makes another move puts it away, and one takes it from the other.
static class StoryThings
{
    const string Folder = "Tutorial/Objects/";

    /// From where people hold things to where the robot does: high over its head.
    static readonly Vector3 High = new(0, .55f, -.12f);

    /// With half its width in metres.
    static readonly Dictionary<string, (string Name, float Size, Func<Part[]> Draw)> All = new()
    {
        ["小箱"] = ("Box", .17f, () => Gifts.Of(3000060)!),
        ["ラムネ"] = ("Bottle", .17f, () => Gifts.Of(3000014)!),
        ["長ぐつ"] = ("Boots", .17f, () => Gifts.Of(3000015)!),
        ["目ざまし"] = ("Alarm", .17f, () => Gifts.Of(3000053)!),
        ["束"] = ("Letters", .17f, () => Gifts.Of(3000019)!),
        ["時計"] = ("Watch", .1f, () => Watch),
        ["きっぷ"] = ("Ticket", .12f, () => Ticket),
        ["手紙"] = ("Letter", .14f, () => Letter),
        ["ハガキ"] = ("Postcard", .11f, () => Letter),
        ["かけら"] = ("Piece", .09f, () => [Box(Dark, .7f, .7f, .12f), Box(Violet, .12f, .7f, .13f, .2f)]),
    };

    public static bool Knows(string word) => All.ContainsKey(word);

    /// Of each person's own, so that one may take what another has held.
    public static string NameOf(StoryPerson who, string thing) => $"{All[thing].Name}_{who.Code}";

    public static IEnumerable<ContentFile> Files(IEnumerable<(StoryPerson Who, string Thing)> held) =>
        held.Select(one =>
        {
            string path = Folder + NameOf(one.Who, one.Thing);
            return ContentFile.Made(
                $"{path}.glb",
                typeof(Photo),
                () =>
                    GlbWriter.Bytes(
                        new Model(path, new()) { Shader = "Figure" }.With("thing", Shape(one.Who, All[one.Thing]))
                    ),
                second: typeof(StoryThings)
            );
        });

    static Mesh Shape(StoryPerson who, (string Name, float Size, Func<Part[]> Draw) thing)
    {
        var mesh = Part.Build(thing.Draw());
        var at = who.Code == StoryPerson.Robot ? High : default;
        for (var i = 0; i < mesh.Points.Count; i++)
            mesh.Points[i] = mesh.Points[i] * thing.Size + at;
        return mesh;
    }

    /// Its lid is open.
    static Part[] Watch =>
        [
            Disc(Gold, .8f, .14f),
            Disc(White, .66f, .16f),
            Box(Ink, .05f, .22f, .02f, 0, .2f, .17f),
            Box(Ink, .16f, .05f, .02f, .14f, 0, .17f),
            Ring(Gold, .16f, .05f, 0, .98f),
            .. new[] { Disc(Gold, .8f, .06f) }.Turn(y: 60).At(-1.15f, 0, .6f),
        ];

    static Part[] Ticket =>
        [Box(Cream, .9f, .5f, .03f), Box(Red, .9f, .09f, .035f, 0, .26f), Box(Ink, .5f, .05f, .035f, 0, -.05f)];

    /// Who reads it sees the other side.
    static Part[] Letter =>
        [
            .. new[]
            {
                Box(White, .95f, .65f, .02f),
                Box(Red, .13f, .16f, .03f, .7f, .38f),
                Box(Grey, .4f, .035f, .03f, -.2f, .1f),
                Box(Grey, .3f, .035f, .03f, -.3f, -.1f),
            }.Turn(x: -25),
        ];
}
