/*
 * Writes settings and templates for the map: time zones, traffic signals, landmarks, the frame of
 * a hidden building, and blanks. Fixed texts stand in Made, and Files adds those that depend on
 * the content or on a list. Landmarks and Files both go through LandmarkModels, so each id in the
 * JSON has its template, and Turning adds the moving parts of the windmill and the wheel.
 */
using System.Globalization;
using System.Text;
using Brevant;
using Figures;
using LocalServers.Assets.Recipes.Stories;
using static Pictures.Kit;

namespace LocalServers.Assets.Recipes;

/// <summary>What the map needs before it begins: hours, signals and landmarks.</summary>
sealed class MapViewRecipe : IRecipe
{
    const string Folder = "Map/GoogleMap/";

    /// <summary>Templates that stay empty: the map loads them, but something else is seen in their place.</summary>
    static readonly string[] Unseen =
    [
        "Effect/FishingHitRing",
        "Effect/MapActionRangeEffect",
        "Effect/MapDungeonDefaultEffect",
        "Effect/MapDungeonGlowEffect",
        "Effect/QuestDungeonEffect",
        "Effect/ui_user_rank_up",
        "Enemy/Prefabs/EnemyEyes_001",
        "Enemy/Prefabs/WeakPointsAnimation_Boss_001",
        "MapEnemy/Eye/Effect/Prefabs/EnemyEyes_Glow",
        "Poi/Signboard",
        "Shooting/Prefabs/MapEnemy_S1",
    ];

    /// <summary>
    /// The position gives the Id, counted from 1: RedTower is 1 and Wheel is 7, so inserting a name
    /// shifts the ids after it. The list has to stand above Made: static fields are initialised in
    /// the order of the text, and Made's initialiser reads this one through Landmarks, which would
    /// otherwise find null.
    /// </summary>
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
        (
            "Map/Effect/MapHideBuildingEffect.xml",
            """
            <Transform with="Animator">
              <Copy of="Map/Effect/MapHideBuildingFrame" object="Frame" piece.CastsShadow="false"/>
              <States>
                <State name="Shine" seconds="1.6" loops="true">
                  <Move what="Frame/Transform.LocalScale" keys="0 1 1 1, 0.8 1.03 1 1.03, 1.6 1 1 1" ease="InOutSine"/>
                </State>
              </States>
            </Transform>
            """
        ),
    ];

    /// <summary>
    /// With two dollar signs a single brace is plain JSON and a double one encloses a value. Path
    /// leaves out the extension of the .xml that Files writes for the model.
    /// </summary>
    static string Landmarks() =>
        $$"""{ "m_Data": [{{string.Join(
            ", ",
            LandmarkModels.Select((model, i) => $$"""{ "Id": {{i + 1}}, "Path": "{{Folder}}Objects/Landmarks/{{model}}" }""")
        )}}] }""";

    /// <summary>Day, sunset, and night in between; where the story goes on it has its own hour.</summary>
    static string Hours(ContentFolder content)
    {
        var story = StoryRecipe
            .Hours(content)
            .Select(part =>
            {
                // Any word other than evening and night counts as day.
                var type = part.Hour switch
                {
                    "evening" => MapTimeZoneType.SunSet,
                    "night" => MapTimeZoneType.Night,
                    _ => MapTimeZoneType.DayTime,
                };
                // The bool is spelled out because C# would write True or False, which isn't valid
                // JSON.
                return $$"""{ "MainEpisodeId": {{part.Part}}, "Type": "{{type}}", "IsOnWholeWay": {{(part.IsOnWholeWay ? "true" : "false")}} }""";
            });
        // The first range stops at 16:29:59 and the next begins at 16:30, so they don't overlap.
        // The time from 18:30 until 5:00 is in neither of these two.
        return $$"""
            {
              "TimeZone": [
                { "Start": { "Hour": 5 }, "End": { "Hour": 16, "Minute": 29, "Second": 59 } },
                { "Start": { "Hour": 16, "Minute": 30 }, "End": { "Hour": 18, "Minute": 29, "Second": 59 } },
                { "Start": { "Hour": 24 }, "End": {} }
              ],
              "Story": [{{string.Join(", ", story)}}]
            }
            """;
    }

    /// <summary>
    /// Unseen paths get an empty Transform and the ten digits an empty picture, so that each path
    /// exists although nothing shows. The frame's mesh is called piece, the name by which
    /// MapHideBuildingEffect switches off its shadow, so both must agree. In Frame, side 0 and 1
    /// put the walls at x -0.4 and 0.4 and turn the halves of the roof by 42 and -42 degrees.
    /// </summary>
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            .. Made.Select(file => ContentFile.Text(file.Path, file.Text)),
            ContentFile.Text($"{Folder}MapTimeZoneData/MapTimeZoneData.json", Hours(content)),
            .. LandmarkModels.Select(model =>
                ContentFile.Text(
                    $"{Folder}Objects/Landmarks/{model}.xml",
                    $"""
                    <Transform with="Animator BoxCollider" BoxCollider.Center="0 6 0" BoxCollider.Size="18 12 18">
                      <Copy of="Town/{model}"/>
                      {Turning(model)}
                    </Transform>
                    """
                )
            ),
            ContentFile.Made("Map/Effect/MapHideBuildingFrame.glb", typeof(MapViewRecipe), Frame),
            .. Unseen.Select(path => ContentFile.Text($"Map/{path}.xml", "<Transform/>")),
            .. Enumerable
                .Range(0, 10)
                .Select(digit =>
                    ContentFile.Text(
                        $"Map/Textures/RankFonts/rank_font_{digit}.svg",
                        """<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"/>"""
                    )
                ),
        ];

    /// <summary>What turns on a landmark is a model of its own.</summary>
    static string Turning(string landmark) =>
        landmark switch
        {
            "Windmill" => """
                <Copy of="Town/WindmillSails" object="Sails" LocalPosition="0 35.3 2.4"/>
                <States><State name="Turn" seconds="12" loops="true"><Move what="Sails/Transform.LocalAngles.Z" keys="0 0, 12 -360"/></State></States>
                """,
            "Wheel" => Wheel(),
            _ => "",
        };

    /// <summary>The cabins of a Ferris wheel stay upright.</summary>
    static string Wheel()
    {
        const int cabins = 16;
        // Distance of the cabins from the hub. With the hub at height 23.1 they hang between 5.6
        // and 40.6.
        const float rim = 17.5f;
        StringBuilder hung = new(),
            turned = new();
        for (var i = 0; i < cabins; i++)
        {
            // SinCos returns the sine first, so x is the sine and cabin 0 hangs at the top: i 0
            // gives 0 and 17.5, i 2 gives 12.37 and 12.37.
            var (x, y) = MathF.SinCos(i * MathF.Tau / cabins);
            // Without the invariant culture some languages would write a decimal comma into the
            // position.
            hung.Append(
                CultureInfo.InvariantCulture,
                $"""<Copy of="Town/WheelCabin" object="Cabin{i}" LocalPosition="{x * rim:0.##} {y * rim:0.##} 0"/>"""
            );
            // Turns each cabin against the rim by the same angle in the same time: when the rim is
            // at -90 the cabin is at 90, and the two cancel. The 80 seconds here, in the rim's
            // keys and in the state have to stay equal.
            turned.Append($"""<Move what="Rim/Cabin{i}/Transform.LocalAngles.Z" keys="0 0, 80 360"/>""");
        }
        // The cabins go inside Rim so that they travel round with it, and the paths in turned rely
        // on that nesting.
        return $"""
            <Transform object="Rim" LocalPosition="0 23.1 0"><Copy of="Town/WheelRim"/>{hung}</Transform>
            <States>
              <State name="Turn" seconds="80" loops="true"><Move what="Rim/Transform.LocalAngles.Z" keys="0 0, 80 -360"/>{turned}</State>
            </States>
            """;
    }

    /// <summary>The outline of a house that hides from the camera, from -1 to 1, with the sign of a house inside. All of it is so flat that its sides aren't seen.</summary>
    static byte[] Frame() =>
        GlbWriter.Bytes(
            new Figures.Model("MapHideBuildingFrame", new()) { Shader = "Furniture" }.With(
                "piece",
                [
                    .. Round(4, _ => Box(Sky, 1, .002f, .03f, 0, 0, .97f)),
                    Box(Sky, .4f, .002f, .03f, 0, 0, .45f),
                    .. Row(2, side => Box(Sky, .03f, .002f, .29f, side * .8f - .4f, 0, .17f)),
                    .. Row(2, side =>
                        Box(Sky, .37f, .002f, .03f).Turn(y: 42 - 84 * side).At(side * .55f - .275f, 0, -.25f)
                    ),
                ]
            )
        );
}
