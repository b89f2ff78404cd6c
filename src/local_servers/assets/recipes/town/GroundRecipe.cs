/*
 * Writes the map's ground settings as JSON, together with the colour textures, trees and flowers
 * that these settings name. Files goes through each region, place and hour and hands the
 * combination to Ground, which draws on WaterAt, Glow, RandomSounds and AirOf for what depends on
 * region or hour. Settings and files find each other only by path, written without extension in
 * the JSON, so a path has to change on both sides. The names in Regions, Places and Hours go into
 * paths or settings and are partly compared as text, so renaming one reaches further than its
 * table.
 */
using System.Text.Json;

namespace LocalServers.Assets.Recipes;

/// <summary>How the country looks: its nine regions, far from a city, near one and in it, by day, at sunset and at night.</summary>
sealed class GroundRecipe : IRecipe
{
    const string Folder = "Map/GoogleMap/";

    /// <summary>In the order of the table `fields`. Lawn, park, wood and field; then what grows there, lowlands first.</summary>
    static readonly (string Name, string[] Greens, string[] Low, string[] High)[] Regions =
    [
        (
            "Kanto",
            ["#B6E3AC", "#A5DD9A", "#8CCF93", "#D6E98F"],
            ["Tree1", "TreeCherry1", "TreeGinkgo1"],
            ["TreeCedar1"]
        ),
        ("Hokkaido", ["#C3E8B4", "#B0DFA4", "#8FCB9B", "#E4E99A"], ["Tree1", "TreeMaple1", "TreeFir1"], ["TreeFir1"]),
        ("Tohoku", ["#BCE6AE", "#AADD9F", "#8ACA92", "#DDE98F"], ["Tree1", "Tree2", "TreeMaple1"], ["TreeCedar1"]),
        (
            "Chubu",
            ["#B4E2A6", "#A2DA95", "#84C78C", "#D2E788"],
            ["Tree1", "Tree3", "TreeMaple1"],
            ["TreeCedar1", "TreePine1"]
        ),
        (
            "Kinki",
            ["#BAE2A6", "#A9DA96", "#8BC98C", "#DCE78A"],
            ["TreeMaple1", "TreeCherry1", "Tree2"],
            ["TreeBamboo1", "TreeCedar1"]
        ),
        (
            "Chugoku",
            ["#BCE3A4", "#ACDB95", "#8CCA8B", "#DDE587"],
            ["Tree1", "TreePine1", "TreeCherry1"],
            ["TreePine1", "TreeCedar1"]
        ),
        (
            "Shikoku",
            ["#B5E4A0", "#A3DC90", "#83C986", "#E0E784"],
            ["Tree1", "TreeOrange1", "TreePine1"],
            ["TreeCedar1"]
        ),
        ("Kyushu", ["#AEE39D", "#9CDB8E", "#7DC785", "#D8E880"], ["Tree1", "TreePalm1", "TreeOrange1"], ["TreeCedar1"]),
        ("Okinawa", ["#B4EAA6", "#9FE096", "#78CB89", "#E6EC8C"], ["TreePalm1", "Tree3"], ["TreePalm1"]),
    ];

    /// <summary>
    /// Counts the rows of Regions, so it is also the highest number in the name of a Ground or
    /// Greens file.
    /// </summary>
    internal static int RegionsDrawn => Regions.Length;

    /// <summary>What drifts through the air there changes with the season, except in the far south.</summary>
    static string AirOf(string region) =>
        Folder
        + "Effects/"
        + region switch
        {
            "Hokkaido" or "Tohoku" => "SnowyAir",
            "Okinawa" => "Wind",
            _ => "MildAir",
        };

    /// <summary>
    /// The names go into file names, and two are also tested for: City gets fewer trees and a
    /// paving colour of its own, and only Default gets a CreateProp above 0. NearCity therefore
    /// differs from Default in that value and in the path of its paving, whose colours are the
    /// same.
    /// </summary>
    static readonly string[] Places = ["Default", "NearCity", "City"];

    /// <summary>Each hour with the sun's angles, the gleam in the lens, and what passes high in the sky. Its other colours are the engine's.</summary>
    static readonly (string Name, string Horizon, string Sun, string Gleam, string Sound, string Far)[] Hours =
    [
        ("DayTime", "#DDEEF3", "50 34 0", "UI/MapLensFlare", "MapEnvironmentNormal", "Birds"),
        ("SunSet", "#F3CFC0", "27 52 0", "UI/MapLensFlareSunset", "MapEnvironmentSunset", "Crows"),
        ("Night", "#3F4483", "56 -24 0", "UI/MapLensFlareNight", "MapEnvironmentNight", "ShootingStars"),
    ];

    static readonly string[] Crows = [.. Enumerable.Range(1, 5).Select(crow => $"MapEnvironmentSunsetCrow{crow}")];

    /// <summary>What calls now and then. In the far south the sea is never far.</summary>
    static string[] RandomSounds(string region, string hour) =>
        hour == "SunSet" ? Crows
        : region == "Okinawa" && hour == "DayTime" ? ["MapDungeonSeagull"]
        : [];

    public IEnumerable<ContentFile> Files(ContentFolder content)
    {
        // File names count from 1 with two digits, so index 0 gives Greens01 and
        // Ground01_Default_DayTime. Each region yields one texture and nine settings, for three
        // places by three hours.
        for (var region = 0; region < Regions.Length; region++)
        {
            var (name, greens, low, high) = Regions[region];
            // Kept without extension because it serves twice: with .svg for the texture itself,
            // and bare as Main in the TextureSet.
            var greensPath = $"{Folder}Textures/Greens{region + 1:D2}";
            yield return ContentFile.Text($"{greensPath}.svg", Colors(greens));
            foreach (var place in Places)
            foreach (var hour in Hours)
                yield return ContentFile.Text(
                    $"{Folder}MapGroundData/Ground{region + 1:D2}_{place}_{hour.Name}.json",
                    Ground(name, greensPath, low, high, place, hour)
                );
        }
        yield return ContentFile.Text($"{Folder}Textures/Water.svg", Colors(["#7CC4F2"]));
        // Ground names these textures as Road by the same place, so each entry of Places needs its
        // own.
        foreach (var place in Places)
            yield return ContentFile.Text(
                $"{Folder}Textures/Paved{place}.svg",
                Colors([place == "City" ? "#EFDFC6" : "#EFE2CC", "#C4BCCF", "#FFFFFF", "#8F8AA8"])
            );
        // Regions share trees, so Distinct keeps a path from being yielded twice. Each name needs
        // a model under Town and a second one ending in Far, since Tree puts both into the
        // template: the near one sways in Reaction, the far one starts inactive. For TreeCherry1
        // both hold a pair, the cherry as Spring and Tree1 as Else.
        foreach (var tree in Regions.SelectMany(region => region.Low.Concat(region.High)).Distinct())
            yield return ContentFile.Text($"{Folder}Trees/{tree}.xml", Tree(tree));
        foreach (var flower in Flowers)
            yield return ContentFile.Text(
                $"{Folder}Flowers/{flower}.xml",
                $"""<Transform><Copy of="Town/{flower}" LocalScale="1.3 0.87 1.3"/></Transform>"""
            );
    }

    /// <summary>
    /// Serves both for writing the templates and for FlowerPaths, so a name added here appears in
    /// both. It also needs a model of that name under Town.
    /// </summary>
    static readonly string[] Flowers = ["Flowers1", "Flowers2"];

    /// <summary>
    /// Puts the colours side by side as squares of 4 by 4: four colours make a strip 16 wide, with
    /// the third at x 8. Only the position tells them apart, so their order in the array matters.
    /// </summary>
    static string Colors(string[] colors) =>
        $"""<svg xmlns="http://www.w3.org/2000/svg" width="{colors.Length * 4}" height="4">{string.Concat(
            colors.Select((color, i) => $"<rect x=\"{i * 4}\" width=\"4\" height=\"4\" fill=\"{color}\"/>")
        )}</svg>""";

    /// <summary>What the sky adds to the upper edge of the picture: the evening glows in the west, the night is deeper overhead.</summary>
    static Dictionary<string, object> Glow(string hour)
    {
        // Both upper corners of a side get the same colour; no lower corner is written.
        static Dictionary<string, string> Sky(string color) => new() { ["TopLeft"] = color, ["TopRight"] = color };
        // Only SunSet fills in sides. DayTime and Night get an empty dictionary, which appears as
        // {} in the JSON.
        return hour switch
        {
            "SunSet" => new()
            {
                ["Left"] = Sky("#8A3A1400"),
                ["Forward"] = Sky("#30102800"),
                ["Back"] = Sky("#30102800"),
            },
            _ => [],
        };
    }

    /// <summary>The shallows, the shade that the shore throws on them, and the gleam of sun or moon.</summary>
    static (string Shallow, string Shade, string Gleam) WaterAt(string hour) =>
        hour switch
        {
            "SunSet" => ("#A9D6E6", "#6A9BCB", "#FFC98F"),
            "Night" => ("#9CCBE8", "#5C93CC", "#6E7FB8"),
            _ => ("#A6DDEB", "#5FA3D2", "#FFF6DC"),
        };

    static string Ground(
        string region,
        string greens,
        string[] low,
        string[] high,
        string place,
        (string Name, string Horizon, string Sun, string Gleam, string Sound, string Far) hour
    )
    {
        // The indices in TreeDatas count in this list, so TreePaths has to be written from it in
        // the same order.
        string[] trees = [.. low.Concat(high).Distinct()];
        // Turns names into positions in trees, joined by commas; inside this method it hides the
        // field Places. In Hokkaido trees is Tree1, TreeMaple1, TreeFir1, so low gives 0,1,2 and
        // high gives 2. IndexOf doesn't return -1 here, since both arrays passed to it went into
        // trees.
        string Places(string[] kinds) => string.Join(',', kinds.Select(kind => Array.IndexOf(trees, kind)));
        // A city gets 4 for the low kinds and 8 for the high ones, the other places 9 and 18.
        var count = place == "City" ? 4 : 9;
        var water = WaterAt(hour.Name);
        // The values are typed as object, so the serializer writes each by its runtime type:
        // anonymous objects become JSON objects and the Select queries become arrays. The property
        // names of the anonymous objects, such as GridSize, are therefore keys in the output, and
        // renaming one changes the format.
        return JsonSerializer.Serialize(
            new Dictionary<string, object>
            {
                ["Situation"] = hour.Name,
                ["HorizonColor"] = hour.Horizon,
                ["SkyDomePath"] = $"{Folder}SkyDome/{hour.Name}",
                ["ScreenGradient"] = Glow(hour.Name),
                ["ShadowColor"] = "#E8E6FA",
                ["ShadeColor"] = "#7FA7B8",
                ["WaterGroundColor"] = water.Shallow,
                ["WaterShadowColor"] = water.Shade,
                ["WaterShadowPower"] = .4f,
                ["WaterSpecularColor"] = water.Gleam,
                ["WaterSpecularPower"] = 30,
                ["WaterFarColor"] = "#8FC4E0",
                ["WaterFarDistMin"] = 60,
                ["WaterFarDistMax"] = 500,
                ["LightColor"] = "#FFFFFF",
                ["AmbientColor"] = "#FFFFFF",
                ["LightVec"] = hour.Sun,
                ["LensFlarePath"] = hour.Gleam,
                ["LensFlareDirection"] = hour.Name == "SunSet" ? "Left" : "Back",
                ["TextureSet"] = new Dictionary<string, object>
                {
                    ["Main"] = greens,
                    ["Road"] = $"{Folder}Textures/Paved{place}",
                    ["Water"] = $"{Folder}Textures/Water",
                },
                ["EnvironmentSeId"] = hour.Sound,
                ["EnvironmentRandomSeIds"] = RandomSounds(region, hour.Name),
                ["EnvironmentRandomWaitTimeMin"] = 15,
                ["EnvironmentRandomWaitTimeMax"] = 45,
                ["EnvironmentWindPath"] = AirOf(region),
                ["EnvironmentFarPath"] = $"{Folder}Effects/{hour.Far}",
                ["TreePaths"] = trees.Select(tree => $"{Folder}Trees/{tree}"),
                ["FlowerPaths"] = Flowers.Select(flower => $"{Folder}Flowers/{flower}"),
                ["TreeDatas"] = new[]
                {
                    new
                    {
                        Height = 90f,
                        TreeCount = count,
                        TreeTypeIndex = Places(low),
                    },
                    new
                    {
                        Height = 4000f,
                        TreeCount = count * 2,
                        TreeTypeIndex = Places(high),
                    },
                },
                ["RegionTreeRadius"] = 16f,
                ["EnvHitEffNormalPath"] = $"{Folder}Effects/Leaves",
                ["ForestData"] = new
                {
                    GridSize = 5f,
                    DeleteProp = 30f,
                    EdgeSize = 25f,
                    CreateProp = place == "Default" ? 12f : 0f,
                },
            }
        );
    }

    /// <summary>A tree sways when it is brushed. The map makes trees half as large and flatter: this sets it right.</summary>
    static string Tree(string model) =>
        $"""
            <Transform with="MapTreeBehavior Animator SphereCollider" SphereCollider.Radius="1.4" SphereCollider.Center="0 2.4 0" SphereCollider.IsTrigger="true">
              {Crown(model, "", "object=\"Near\"")}
              {Crown(model, "Far", "object=\"FarMesh\" active=\"false\"")}
              <States>
                <State name="Idle"/>
                <State name="Reaction" seconds="0.9" then="Idle">
                  <Move what="Near/Transform.LocalAngles.Z" keys="0 0, 0.12 9, 0.34 -6, 0.56 3, 0.76 -1, 0.9 0" ease="InOutSine"/>
                </State>
                <Go from="*" to="Reaction" when="Reaction"/>
              </States>
            </Transform>
            """;

    /// <summary>Cherry trees are pink in spring, and green like others afterwards.</summary>
    static string Crown(string model, string end, string attributes) =>
        model == "TreeCherry1"
            ? $"""
                <MapSeasonal {attributes} LocalScale="2.2 2.2 2.2">
                  <Copy of="Town/TreeCherry1{end}" object="Spring"/>
                  <Copy of="Town/Tree1{end}" object="Else"/>
                </MapSeasonal>
                """
            : $"""<Copy of="Town/{model}{end}" {attributes} LocalScale="2.2 2.2 2.2"/>""";
}
