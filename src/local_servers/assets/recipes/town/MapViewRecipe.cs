using System.Text;
using Brevant;

namespace LocalServers.Assets.Recipes;

/// What the map needs before it begins: hours, signals and landmarks. Assets of which the map's loaders know the path, and which nobody has made yet, are empty.
sealed class MapViewRecipe : IRecipe
{
    const string Folder = "Map/GoogleMap/";
    const string Nothing = "<Transform/>";

    static readonly string[] LandmarkModels =
    [
        "RedTower",
        "Castle",
        "Lighthouse",
        "Windmill",
        "SeaTorii",
        "BridgeTower",
        "Wheel",
    ];

    static readonly (string Path, string Text)[] Made =
    [
        (
            $"{Folder}MapTimeZoneData/MapTimeZoneData.json",
            """
            { "TimeZone": [
              { "Start": { "Hour": 5 }, "End": { "Hour": 16, "Minute": 29, "Second": 59 } },
              { "Start": { "Hour": 16, "Minute": 30 }, "End": { "Hour": 18, "Minute": 29, "Second": 59 } },
              { "Start": { "Hour": 24 }, "End": {} }
            ] }
            """
        ),
        (
            $"{Folder}Objects/Signal.xml",
            """
            <Transform with="MapSignalBehaviour Animator SphereCollider" SphereCollider.Radius="2" SphereCollider.Center="0 2 0" SphereCollider.IsTrigger="true">
              <Copy of="Town/TrafficLight1" object="NearMesh" LocalScale="1 0.67 1"/>
              <Copy of="Town/TrafficLight1Far" object="FarMesh" active="false" LocalScale="1 0.67 1"/>
              <Transform object="HitPoint"/>
              <States>
                <State name="Idle"/>
                <State name="Reaction" seconds="0.8" then="Idle">
                  <Move what="NearMesh/Transform.LocalAngles.Z" keys="0 0, 0.1 12, 0.3 -8, 0.5 4, 0.65 -2, 0.8 0" ease="InOutSine"/>
                </State>
                <Go from="*" to="Reaction" when="Reaction"/>
              </States>
            </Transform>
            """
        ),
        ($"{Folder}Objects/MapCommonObjectData.json", Landmarks()),
    ];

    static string Landmarks() =>
        $$"""{ "m_Data": [{{string.Join(
            ", ",
            LandmarkModels.Select((model, i) => $$"""{ "Id": {{i + 1}}, "Path": "{{Folder}}Objects/Landmarks/{{model}}" }""")
        )}}] }""";

    public IEnumerable<ContentFile> Files(ContentFolder content)
    {
        var made = Made.Select(file => Text(file.Path, file.Text))
            .Concat(
                LandmarkModels.Select(model =>
                    Text(
                        $"{Folder}Objects/Landmarks/{model}.xml",
                        $"""<Transform with="BoxCollider" BoxCollider.Center="0 6 0" BoxCollider.Size="18 12 18"><Copy of="Town/{model}"/></Transform>"""
                    )
                )
            )
            .ToArray();
        var known = AllRecipes
            .List.Where(recipe => recipe != this)
            .SelectMany(recipe => recipe.Files(content))
            .Concat(made)
            .Select(file => Path.ChangeExtension(file.Path, null))
            .ToHashSet();
        return made.Concat(
            new MapResource(false)
                .PreDownloadList()
                .Distinct()
                .Where(path => path.StartsWith("Map/", StringComparison.Ordinal) && !known.Contains(path))
                .Select(Empty)
        );
    }

    static ContentFile Empty(string path) =>
        path.Contains("Fonts/")
            ? Text($"{path}.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"/>""")
        : path.EndsWith("Anim", StringComparison.Ordinal)
            ? Text($"{path}.xml", "<States><State name=\"Idle\"/></States>")
        : Text($"{path}.xml", Nothing);

    static ContentFile Text(string path, string text) => new(path, text, () => Encoding.UTF8.GetBytes(text));
}
