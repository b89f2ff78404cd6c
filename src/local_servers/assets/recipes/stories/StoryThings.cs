using Figures;
using Pictures;
using Pictures.Things;

namespace LocalServers.Assets.Recipes.Stories;

/// What people hold up while they talk: each thing once, and where it lies in somebody's hands.
static class StoryThings
{
    const string Folder = "Tutorial/Objects/";
    const float Size = .27f,
        SizeOfUmbrella = .5f;

    /// From the place that all hold things at: performers have it between their hands, the robot lifts it over his head.
    const float Lower = -.08f,
        Lifted = .42f;

    public static bool Knows(string thing) => Props.All.ContainsKey(thing);

    /// Two may hold the same.
    public static string NameOf(StoryPerson who, string thing) => $"{Props.All[thing].File}_{who.Code}";

    public static IEnumerable<ContentFile> Files(IEnumerable<(StoryPerson Who, string Thing)> held) =>
        [
            .. Props.All.Values.Select(thing => Model(thing.File, thing.Make)),
            .. held.Select(one =>
                StoryRecipe.Text(
                    $"{Folder}{NameOf(one.Who, one.Thing)}.xml",
                    $"""
                    <Transform>
                      <Copy of="{PathOf(Props.All[one.Thing].File)}" LocalPosition="0 {(
                        one.Who.Code == StoryPerson.Robot ? Lifted : Lower
                    )} 0"/>
                    </Transform>
                    """
                )
            ),
        ];

    static string PathOf(string file) => $"{Folder}Thing{file}";

    static ContentFile Model(string file, Func<Part[]> make) =>
        ContentFile.Made(
            $"{PathOf(file)}.glb",
            typeof(Photo),
            () =>
            {
                var mesh = new RoomModel(make(), 4, 4).Build();
                var (low, high) = (mesh.Points.Aggregate(Vector3.Min), mesh.Points.Aggregate(Vector3.Max));
                var by = (file == "Umbrella" ? SizeOfUmbrella : Size) / MathF.Max(high.X - low.X, high.Y - low.Y);
                for (var i = 0; i < mesh.Points.Count; i++)
                    mesh.Points[i] = (mesh.Points[i] - (low + high) / 2) * by;
                return GlbWriter.Bytes(
                    new Figures.Model(PathOf(file), new()) { Shader = "Furniture" }.With("thing", mesh)
                );
            },
            second: typeof(StoryThings)
        );
}
