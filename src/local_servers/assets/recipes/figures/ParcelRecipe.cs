/*
 * Writes the materials for coloured parcels and a prefab for each parcel, all as text. Files goes
 * through two tables: Colors gives the material files, and Parcels gives the prefabs, which name a
 * colour from the first table. Template places the parcel's model and takes its animator from
 * States, which also serves one prefab without any model. The paths and state names must stay as
 * they are, since other content can refer to them only by text.
 */
namespace LocalServers.Assets.Recipes;

/// <summary>The parcels that stand for enemies on the map until they are touched: the ribbon's colour tells the rarity, and a BOSS has a large one. Also makes the materials of rare enemies.</summary>
sealed class ParcelRecipe : IRecipe
{
    /// <summary>
    /// EnemyRecipe also writes prefabs under this folder, with names that begin
    /// GyroEnemyRarity_Pell_Boss_, so keep that in mind when adding a path.
    /// </summary>
    const string Folder = "Map/Shooting/Prefabs/";

    /// <summary>Colours of rare enemies, in place of violet, dark violet and light violet.</summary>
    static readonly (string Name, string Values)[] Colors =
    [
        ("Green", Paints("#58BF8A", "#2F8A5E", "#BFEBCF")),
        ("Silver", Paints("#C9CFDD", "#8A93AB", "#EEF2F8")),
        ("Gold", Paints("#F2B21B", "#B9780C", "#FFE39A")),
        ("Rainbow", "\"Keywords\": [\"RAINBOW\"]"),
        ("Red", Paints("#F0523F", "#A0221A", "#FFC9B8")),
    ];

    /// <summary>
    /// A colour here must be a name from Colors, because Template makes a path of it and nothing
    /// checks that the material exists; null leaves the model's own material. The range adds
    /// Gyro_Pell_001 to Gyro_Pell_030. Size stays text, so it goes into the prefab without any
    /// formatting of numbers.
    /// </summary>
    static readonly (string Path, string? Color, string Size)[] Parcels =
    [
        ("GyroEnemyRarity_Pell_000", null, "2.2"),
        ("GyroEnemyRarity_Pell_001", "Green", "2.2"),
        ("GyroEnemyRarity_Pell_002", "Silver", "2.2"),
        ("GyroEnemyRarity_Pell_003", "Gold", "2.2"),
        ("GyroEnemyRarity_Pell_Gotochi", "Rainbow", "2.2"),
        ("GyroEnemyRarity_Pell_Boss_001", null, "4"),
        ("GyroEnemyRarity_Pell_UltraBoss_001", "Red", "4"),
        .. Enumerable.Range(1, 30).Select(number => ($"Gyro_Pell_{number:D3}", (string?)null, "4")),
        ("Pell_Orange", "Red", "4"),
    ];

    /// <summary>
    /// A colour's values are put into the JSON object unquoted, so each must be one or more whole
    /// members, as Paints writes them and as Rainbow does with its keywords.
    /// </summary>
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            .. Colors.Select(color =>
                ContentFile.Text(
                    $"Map/Enemy/Colors/{color.Name}.json",
                    $$"""{ "Shader": "MatCap", {{color.Values}} }"""
                )
            ),
            .. Parcels.Select(parcel =>
                ContentFile.Text($"{Folder}{parcel.Path}.xml", Template(parcel.Color, parcel.Size))
            ),
            ContentFile.Text(
                $"{Folder}GyroEnemyRarity_Pell_Empty.xml",
                $"<Transform with=\"Animator\">{States("")}</Transform>"
            ),
        ];

    static string Paints(string first, string second, string third) =>
        $"\"_Color1\": \"{first}\", \"_Color2\": \"{second}\", \"_Color3\": \"{third}\"";

    /// <summary>The parcel's figure has its origin in the middle, so it stands half a metre higher.</summary>
    static string Template(string? color, string size) =>
        $"""
            <Transform LocalScale="{size} {size} {size}">
              <Copy of="Map/Enemy/Parcel" with="Animator" LocalPosition="0 0.5 0"{(
                color is null ? "" : $" Figure.SkinnedRenderer.Material=\"Map/Enemy/Colors/{color}\""
            )}>
                {States("Map/Enemy/Parcel")}
              </Copy>
            </Transform>
            """;

    /// <summary>
    /// Prefabs with and without a model get the same states, events and ways, so the same names
    /// work on both.
    /// </summary>
    static string States(string model)
    {
        // Without a model there is no clip to give a length, so each state lasts one second. That
        // is long enough for the event at 0.46 to fall within Disappear.
        string Plays(string clip) => model == "" ? "seconds=\"1\"" : $"motion=\"{model}:{clip}\"";
        return $"""
            <States>
              <State name="Idle" {Plays("Idle")} loops="true"/>
              <State name="Encount" {Plays("Encount")} loops="false" then="Shaking"><Event at="0" name="Shake"/></State>
              <State name="Shaking" {Plays("Encount")} loops="true"/>
              <State name="Encount_End" {Plays("Encount_End")} loops="false"/>
              <State name="Disappear" {Plays("Disappear")} loops="false"><Event at="0.46" name="Disappear"/></State>
              <Go from="*" to="Disappear" when="Disappear" fade="0.1"/>
            </States>
            """;
    }
}
