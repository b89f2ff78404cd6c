/*
 * Makes what each type of dungeon needs: three walls, a floor and a gate as models, and two XML
 * prefabs that copy these models by path. Looks holds the pieces and colours of a type, and its
 * key goes into the paths, chooses the plan and seeds the dice. Model turns parts into a shaded
 * mesh, while Inside reads a plan of characters and writes walls, colliders and marked places at
 * the positions that At works out. Paths in the prefabs must stay equal to the names given to
 * Model, as nothing here checks them.
 */
using System.Globalization;
using System.Text;
using Country;
using Figures;
using Pictures;
using static Pictures.Kit;

namespace LocalServers.Assets.Recipes;

/// Dungeons by the numbers of their types: an entrance on the map, and an inside laid out by one of a few plans and built of that type's pieces.
sealed class DungeonRecipe : IRecipe
{
    const string Folder = "Map/Dungeon/";

    /// World units of a place in the plans.
    const int Side = 4;

    /// # wall, S start, X way out, Q the large one, e enemies, i things, t treasures, P story. North is up, and the robot looks there.
    static readonly string[][] Plans =
    [
        [
            "###########",
            "####.Q.####",
            "###.....###",
            "##t.....t##",
            "##..e.e..##",
            "###.....###",
            "####.P.####",
            "###..i...##",
            "##i..##.e##",
            "##...##..##",
            "###e....i##",
            "###..i..###",
            "##X..S..###",
            "###.....###",
            "####...####",
            "###########",
        ],
        [
            "############",
            "##t...######",
            "##..Q...####",
            "##....e..t##",
            "####......##",
            "######.P.###",
            "###i....e###",
            "##...##...##",
            "##.e.##..i##",
            "##....i...##",
            "###......###",
            "###..S..X###",
            "###.....####",
            "####...#####",
            "############",
        ],
        [
            "###########",
            "##t..Q..t##",
            "##.......##",
            "##.##.##.##",
            "##.e...e.##",
            "##.##P##.##",
            "##i.....i##",
            "##.##.##.##",
            "##e.i.i.e##",
            "##.##.##.##",
            "##...S..X##",
            "###.....###",
            "####...####",
            "###########",
        ],
    ];

    /// <summary>
    /// Field becomes the FieldType of the ground and Floor its colour. Light colours the gate, Sign
    /// stands on top of it, and Wall builds the variant with the number it is given, from 0 to
    /// Walls - 1.
    /// </summary>
    sealed record Look(string Field, uint Floor, uint Light, Func<int, Part[]> Wall, Part[] Sign);

    /// <summary>
    /// A new entry is enough for a new type, as Files makes seven files of each. The key decides
    /// the plan by its remainder: 4 takes the second plan, 5 the third and 9 the first.
    /// </summary>
    static readonly Dictionary<int, Look> Looks = new()
    {
        [4] = new(
            "Beach",
            Straw,
            Blue,
            i =>
                [
                    Egg(Grey, 2.1f, 1.4f + .3f * i, 1.9f, 0, .6f),
                    Egg(Pale(Grey), 1, .9f, 1, .9f, 1.5f, .5f),
                    Rod(Pink, .16f, -.9f, 1, .9f, -1.2f, 2.9f, 1),
                    Rod(Pink, .12f, -1, 1.9f, 1, -.5f, 2.6f, 1),
                ],
            [Ball(Blue, .35f)]
        ),
        [5] = new(
            "Grass",
            Green,
            Leaf,
            i =>
                [
                    Box(Leaf, 2, 1.3f + .1f * i, 2, 0, 1.2f, 0, .5f),
                    .. Row(4, j => Ball(j % 2 == 0 ? Pink : White, .2f, j * .9f - 1.4f, 1.1f + .3f * (j % 3), -1.95f)),
                ],
            [Ball(Pink, .35f)]
        ),
        [7] = new(
            "Grass",
            Leaf,
            Green,
            i =>
                [
                    Can(Dark, .45f, 1, 0, .9f),
                    Cone(Leaf, 2, .9f, 1, 0, 2.2f),
                    Cone(Green, 1.6f, .1f, 1.2f + .2f * i, 0, 3.7f),
                ],
            [Cone(Leaf, .4f, .05f, .4f)]
        ),
        [8] = new(
            "Path",
            Pale(Grey),
            Violet,
            i =>
                [
                    Cone(Grey, 2.3f, 1.2f, 1.1f, 0, 1),
                    Cone(Grey, 1.3f, .5f, .8f, .2f, 2.6f),
                    Cone(White, .65f, .1f, .5f + .1f * i, .2f, 3.6f),
                ],
            [Cone(White, .4f, .05f, .35f)]
        ),
        [9] = new(
            "Path",
            Grey,
            Blue,
            i =>
                [
                    Box(Pale(Grey), 2, 1.7f, 2, 0, 1.6f, 0, .08f),
                    Box(Blue, 2.03f, .18f, 2.03f, 0, 2.4f + .1f * i),
                    .. Row(2, j => Rod(Ink, .2f, j * 1.8f - .9f, .3f, -2.05f, j * 1.8f - .9f, 2, -2.05f)),
                ],
            [Box(Blue, .4f, .2f, .1f)]
        ),
        [12] = new(
            "Road",
            Pale(Grey),
            Yellow,
            i =>
                [
                    Box(Cream, 2, 1.8f, 2, 0, 1.7f, 0, .06f),
                    Box(Red, 2.03f, .15f, 2.03f, 0, 1.2f),
                    Box(White, .9f, .45f, 2.04f, 0, 2.3f, 0, .04f),
                    Box(i == 0 ? Blue : Green, .7f, .12f, 2.07f, 0, 2.3f, 0, .04f),
                ],
            [Disc(Blue, .4f, .08f)]
        ),
        [13] = new(
            "Path",
            Deep(Violet),
            Violet,
            i =>
                [
                    Cone(Deep(Grey), 2.2f, .9f, 1.5f, 0, 1.4f),
                    Egg(Deep(Violet), 1.7f, 1, 1.7f, .4f, .7f, -.5f),
                    .. Row(3, j => Cone(j == i ? Pink : Sky, .3f, .02f, .8f, j * .9f - 1, 1.3f, -1.7f).Glowing()),
                ],
            [Cone(Sky, .25f, .02f, .4f).Glowing()]
        ),
        [14] = new(
            "Grass",
            Pale(Green),
            Orange,
            i =>
                [
                    Box(i == 1 ? Blue : Red, 1.9f, .95f, 1.9f, 0, .95f, 0, .15f),
                    Box(i == 2 ? Green : Yellow, 1.2f, .7f, 1.2f, .2f, 2.5f, 0, .15f),
                    Ball(i == 0 ? Blue : Orange, .5f, .2f, 3.5f),
                ],
            [Star(Yellow, .4f, .1f)]
        ),
        [15] = new(
            "Grass",
            Green,
            Sky,
            i =>
                [
                    Disc(Blue, 2, .1f, 0, .15f).Turn(90),
                    Egg(Grey, 1, .7f, .9f, -1.1f, .4f, .8f),
                    .. Row(5, j =>
                        Rod(Leaf, .1f, j * .7f - 1.3f, 0, j % 2, j * .75f - 1.4f, 2.2f + .3f * ((j + i) % 3), j % 2)
                    ),
                    .. Row(5, j => Egg(Dark, .2f, .5f, .2f, j * .75f - 1.4f, 2.3f + .3f * ((j + i) % 3), j % 2)),
                ],
            [Egg(Sky, .4f, .25f, .2f)]
        ),
    };

    /// <summary>
    /// Sets both how many wall models are made and how far the dice go in Inside, so no prefab asks
    /// for a wall that has no file. Some looks above compare i with 1 or 2 and count on three
    /// variants.
    /// </summary>
    const int Walls = 3;

    /// <summary>
    /// The prefabs are written as soon as this is enumerated, the models only in the functions
    /// handed to Model.
    /// </summary>
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        Looks.SelectMany(entry =>
            (ContentFile[])
                [
                    .. Enumerable
                        .Range(0, Walls)
                        .Select(i => Model($"Inside/{entry.Key}/Parts/Wall{i}", () => entry.Value.Wall(i))),
                    Model($"Inside/{entry.Key}/Parts/Floor", () =>
                        [Box(entry.Value.Floor, .5f, .5f, .5f, 0, -.5f, 0, 0)]
                    ),
                    Model($"Entrance/{entry.Key}/Parts/Gate", () => Gate(entry.Value)),
                    Text(
                        $"Entrance/{entry.Key}/DG{entry.Key:00}_Dungeon01",
                        $"""
                        <Transform with="SphereCollider" SphereCollider.Radius="1.1" SphereCollider.Center="0 1 0" SphereCollider.IsTrigger="true">
                          <Copy of="{Folder}Entrance/{entry.Key}/Parts/Gate"/>
                        </Transform>
                        """
                    ),
                    Text($"Inside/{entry.Key}/Dungeon", Inside(entry.Key, entry.Value)),
                ]
        );

    static ContentFile Model(string name, Func<Part[]> build) =>
        ContentFile.Made($"{Folder}{name}.glb", typeof(DungeonRecipe), () =>
        {
            var mesh = new Mesh();
            var parts = build();
            // Parts are joined first and shaded afterwards, with the solids of all of them, so
            // that one part can darken another. The finer setting goes to a copy, and the solids
            // come from the parts as they were.
            foreach (var part in parts)
                mesh.Append((part with { Fine = .3f }).Build());
            mesh.Shade([.. parts.Select(part => part.Solid)]);
            return GlbWriter.Bytes(new Figures.Model(name, new()) { Shader = "Furniture" }.With("piece", mesh));
        });

    /// <summary>
    /// The text is passed twice, once as it stands and once as the function that makes the file's
    /// bytes.
    /// </summary>
    static ContentFile Text(string name, string text) =>
        new($"{Folder}{name}.xml", text, () => Encoding.UTF8.GetBytes(text));

    /// Two pillars with a light between them.
    static Part[] Gate(Look look) =>
        [
            .. Row(2, i => Can(Pale(Grey), .32f, 1.5f, i * 3 - 1.5f, 1.5f)),
            Box(look.Light, 2.1f, .3f, .45f, 0, 3.2f, 0, .15f),
            Disc(look.Light, 1.15f, .06f, 0, 1.5f).Glowing(),
            Disc(White, .7f, .08f, 0, 1.5f).Glowing(),
            .. look.Sign.At(0, 3.9f),
        ];

    static string Inside(int type, Look look)
    {
        // The remainder keeps the index within the list whatever the type, but another number of
        // plans would give existing types other layouts.
        var plan = Plans[type % Plans.Length];
        var (walls, blocks) = (new StringBuilder(), new StringBuilder());
        // The type is the only seed, and walls draw in a fixed order, first the model and then the
        // quarter turn. One more draw in between would change the walls that follow.
        var dice = new Dice((uint)type);
        for (int row = 0; row < plan.Length; row++)
        for (int column = 0; column < plan[row].Length; column++)
            if (plan[row][column] == '#' && IsSeen(plan, row, column))
            {
                // Wall and collider share this position but are written to different parents. The
                // collider is not turned with its wall. It fills the whole square of 4 by 4 and
                // reaches from the ground up to 6.
                var at = At(plan, row, column);
                walls.Append(
                    $"""<Copy of="{Folder}Inside/{type}/Parts/Wall{dice.Next(Walls)}" LocalPosition="{at}" LocalAngles="0 {90 * dice.Next(4)} 0"/>"""
                );
                blocks.Append(
                    $"""<Transform LocalPosition="{at}" with="BoxCollider" BoxCollider.Center="0 3 0" BoxCollider.Size="{Side} 6 {Side}"/>"""
                );
            }
        // First throws if the mark is missing, so a plan needs S, P, Q and X at least once, and
        // further ones are ignored. The start keeps its angle and looks north. The others are
        // turned round to face whoever comes from there.
        string One(string name, char mark) =>
            $"""<Transform object="{name}" LocalPosition="{Find(plan, mark).First()}" {(mark == 'S' ? "" : "LocalAngles=\"0 180 0\"")}/>""";
        // Takes as many places as the plan has. Without any, the parent is still written, only
        // empty.
        string All(string name, char mark) =>
            $"""<Transform object="{name}">{string.Concat(Find(plan, mark).Select(at => $"<Transform LocalPosition=\"{at}\"/>"))}</Transform>""";
        // Sixty more than the plan, so the ground goes on for 30 units on each side and its edge
        // stays far from the walls. The first plan, 11 by 16, gets 104 by 124. The floor model is
        // a cube of one unit with its top at height 0, so these numbers can serve directly as its
        // scale and as the collider's size.
        int width = plan[0].Length * Side + 60,
            depth = plan.Length * Side + 60;
        return $"""
            <Transform>
              <Transform object="Root">
                <Light object="Light" Kind="Sun" CastsShadow="true" LocalAngles="50 34 0"/>
                <Copy of="{Folder}Inside/{type}/Parts/Floor" LocalScale="{width} 1 {depth}"/>
                <MapFieldBehavior FieldType="{look.Field}" object="Floor" layer="StepOver" with="BoxCollider" BoxCollider.Center="0 -1 0" BoxCollider.Size="{width} 2 {depth}"/>
                {walls}
                <Transform object="Collision">{blocks}</Transform>
                <Transform object="Placement">
                  <Transform object="EscapeRoot">
                    <Transform LocalPosition="{Find(
                    plan,
                    'X'
                ).First()}" with="SphereCollider" SphereCollider.Radius="1.1" SphereCollider.Center="0 1 0" SphereCollider.IsTrigger="true">
                      <Copy of="{Folder}Entrance/{type}/Parts/Gate"/>
                    </Transform>
                  </Transform>
                  {One("EntryPoint", 'S')}{One("EpisodePoint", 'P')}{One("QuestPoint", 'Q')}
                  {All("EnemyRoot", 'e')}{All("ItemRoot", 'i')}{All("TreasureRoot", 't')}
                </Transform>
              </Transform>
            </Transform>
            """;
    }

    /// Behind other walls there is nothing to see.
    static bool IsSeen(string[] plan, int row, int column)
    {
        // Looks at the square and its eight neighbours, cut off at the plan's edges. In the first
        // plan the corner has only walls round it and is left out, while the fifth square of the
        // top row touches open ground and is built. Corners count as well, or walls that meet
        // diagonally would leave gaps.
        for (int y = Math.Max(row - 1, 0); y <= Math.Min(row + 1, plan.Length - 1); y++)
        for (int x = Math.Max(column - 1, 0); x <= Math.Min(column + 1, plan[y].Length - 1); x++)
            if (plan[y][x] != '#')
                return true;
        return false;
    }

    /// <summary>
    /// Goes from north to south and from west to east, which is the order of the children under the
    /// enemy, item and treasure roots.
    /// </summary>
    static IEnumerable<string> Find(string[] plan, char mark) =>
        from row in Enumerable.Range(0, plan.Length)
        from column in Enumerable.Range(0, plan[row].Length)
        where plan[row][column] == mark
        select At(plan, row, column);

    /// <summary>
    /// Puts the middle of the plan at the origin and turns rows round, as row 0 is north and has
    /// the largest z. In the first plan S is at row 12, column 5, which gives "0 0 -18", and X at
    /// column 2 gives "-12 0 -18". Halves from even counts are whole again after the multiplication
    /// by 4. The invariant culture keeps a decimal comma out of the prefab.
    /// </summary>
    static string At(string[] plan, int row, int column) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{(column - (plan[row].Length - 1) / 2f) * Side} 0 {((plan.Length - 1) / 2f - row) * Side}"
        );
}
