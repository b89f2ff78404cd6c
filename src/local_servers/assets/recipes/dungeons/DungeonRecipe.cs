/*
 * Builds the content files for all dungeons: GLB models from code-made parts, XML prefabs and a
 * JSON file of settings. Files first takes every DungeonKind through the private overload, then
 * adds what the kinds share: the goals, the entrance's glow and the altar's boards. Every path
 * starts at Folder, which is also handed to DungeonBuilder, so the laid-out plans and the part
 * models agree on where things lie. Model and Text are the two ways out: Model wraps a builder of
 * parts in a function that gives GLB bytes, and Text takes finished words.
 */
using Brevant;
using Figures;
using Pictures;
using Pictures.Things;
using static Pictures.Kit;

namespace LocalServers.Assets.Recipes;

/// <summary>Dungeons by the numbers of their types: an entrance on the map, and an inside that its plan lays out.</summary>
sealed class DungeonRecipe : IRecipe
{
    /// <summary>
    /// Folder ends in a slash because names are joined straight onto it. Solid is the shader that
    /// Model uses unless a caller names another.
    /// </summary>
    const string Folder = "Map/Dungeon/",
        Solid = "Furniture";
    /// <summary>
    /// Each kind must answer Wall for 0, 1 and 2, since the loop in Files asks for exactly these.
    /// </summary>
    const int Walls = 3;

    /// <summary>The stone boards of the altar, from the left.</summary>
    public static readonly int[] Boards = [15000001, 15000002, 15000003, 15000004];

    /// <summary>What a way ends at, by its mark in plans.</summary>
    public static readonly Dictionary<char, (string Name, Func<Part[]> Build)> Goals = new()
    {
        ['T'] = ("Altar", Altar),
        ['H'] = ("Store", Woods.Store),
        ['B'] = ("Bakery", Woods.Bakery),
    };

    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            .. DungeonKind.All.SelectMany(Files),
            .. Goals.Values.Select(goal => Model($"Parts/{goal.Name}", goal.Build)),
            Model("Parts/Glow", () =>
                [Hoop(Yellow, 2.3f, .14f, 0, .2f).Glowing(), Hoop(White, 2.7f, .06f, 0, .2f).Glowing()]
            ),
            .. Boards.Select(board => Model($"Parts/Board{board}", () => Board(board))),
        ];

    static IEnumerable<ContentFile> Files(DungeonKind kind)
    {
        var inside = $"Inside/{kind.Type}/";
        for (var i = 0; i < Walls; i++)
        {
            // A for loop has one i for all its turns, so a lambda that captured i and ran after
            // the loop would ask for Wall(3). The copy is new in each turn and keeps 0, 1 or 2.
            var which = i;
            yield return Model($"{inside}Parts/Wall{i}", () => kind.Wall(which));
        }
        yield return Model($"{inside}Parts/Floor", () => [Box(kind.Ground, .5f, .5f, .5f, 0, -.5f, 0, 0)]);
        yield return Model($"{inside}Parts/Path", () => kind.Path);
        yield return Model($"{inside}Parts/Small", () => kind.Small);
        // Litter, Pool, Bridge and Large may be empty, and then no file is made; whatever refers
        // to such a part must test the same length first.
        if (kind.Litter.Length > 0)
            yield return Model($"{inside}Parts/Litter", () => kind.Litter);
        // A dry pool is drawn with the ordinary shader, and only a wet one gets the water's.
        if (kind.Pool.Length > 0)
            yield return Model($"{inside}Parts/Pool", () => kind.Pool, kind.IsDry ? Solid : "DungeonWater");
        if (kind.Bridge.Length > 0)
            yield return Model($"{inside}Parts/Bridge", () => kind.Bridge);
        if (kind.Large.Length > 0)
            yield return Model($"{inside}Parts/Large", () => kind.Large);
        yield return Model($"Entrance/{kind.Type}/Parts/Gate", () => Gate(kind));
        // It feels a robot whose middle is between the pillars.
        yield return Text(
            $"Entrance/{kind.Type}/DG{kind.Type:00}_Dungeon01.xml",
            $"""
            <Transform with="SphereCollider" SphereCollider.Radius="0.2" SphereCollider.Center="0 1 0" SphereCollider.IsTrigger="true">
              <Copy of="{Folder}Entrance/{kind.Type}/Parts/Gate"/>
              <Copy of="{Folder}Parts/Glow" object="Glow" active="false"/>
            </Transform>
            """
        );
        yield return Text($"{inside}Dungeon.xml", new DungeonBuilder(kind, Folder).Build());
        // Each plan of the story is written once for every Situation, with the same content and
        // only the initial of its name in the path: type 3 and part 2 give DG03_02_00 and then the
        // letter. Situations therefore need different initials, or their paths would coincide. The
        // with-expression copies the kind, so the plain Dungeon.xml keeps its own plan.
        foreach (var (part, plan) in kind.Story)
        foreach (var hour in Enum.GetNames<Situation>())
            yield return Text(
                $"{inside}DG{kind.Type:00}_{part:00}_00{hour[0]}.xml",
                new DungeonBuilder(kind with { Plan = plan }, Folder).Build()
            );
        // With two dollar signs only doubled braces are filled in, and single ones stay as JSON.
        // Night changes two settings together, the music and the reverb.
        yield return Text(
            $"{inside}InsideData.json",
            $$"""
            {
              "Hour": "{{kind.Hour}}",
              "SituationInfos": [
                {
                  "BgmId": "{{(kind.Hour == Engine.Daytime.Night ? "MapShrineDungeon" : "MapDungeon")}}",
                  "EnvironmentEffPath": "{{Folder}}Air/{{kind.Air}}",
                  "EnvironmentSeIds": ["{{kind.Sound}}"],
                  "SnapShot": "{{(kind.Hour == Engine.Daytime.Night ? "ReverbDungeon" : "None")}}"
                }
              ]
            }
            """
        );
    }

    static ContentFile Model(string name, Func<Part[]> build, string shader = Solid) =>
        ContentFile.Made($"{Folder}{name}.glb", typeof(DungeonRecipe), () =>
        {
            var mesh = new Mesh();
            var parts = build();
            // Each part is copied with Fine at .3 before it is built, so a Fine that a builder
            // sets has no effect here.
            foreach (var part in parts)
                mesh.Append((part with { Fine = .3f }).Build());
            // Shade gets one flag for each part, in the order in which the parts were appended to
            // the mesh.
            mesh.Shade([.. parts.Select(part => part.Solid)]);
            return GlbWriter.Bytes(new Figures.Model(name, new()) { Shader = shader }.With("piece", mesh));
        });

    static ContentFile Text(string name, string text) => ContentFile.Text(Folder + name, text);

    /// <summary>Two pillars with a light between them.</summary>
    static Part[] Gate(DungeonKind kind) =>
        [
            .. Row(2, i => Can(Pale(Grey), .32f, 1.5f, i * 3 - 1.5f, 1.5f)),
            Box(kind.Light, 2.1f, .3f, .45f, 0, 3.2f, 0, .15f),
            Disc(kind.Light, 1.15f, .06f, 0, 1.5f).Glowing(),
            Disc(White, .7f, .08f, 0, 1.5f).Glowing(),
            .. kind.Sign.At(0, 3.9f),
        ];

    /// <summary>A stone table with four hollows.</summary>
    static Part[] Altar() =>
        [
            Box(Pale(Grey), 2.6f, .3f, 1.2f, 0, .3f, 0, .1f),
            Box(Grey, 2.2f, .4f, .9f, 0, .9f, 0, .1f),
            .. Row(4, i => Box(Ink, .4f, .04f, .3f, i * 1.05f - 1.575f, 1.3f)),
            .. Row(2, i => Can(Grey, .25f, 1.3f, i * 5 - 2.5f, 1.3f)),
            .. Row(2, i => Ball(Yellow, .35f, i * 5 - 2.5f, 2.9f).Glowing()),
        ];

    /// <summary>Each stone board bears another sign.</summary>
    static Part[] Board(int id)
    {
        // The last digit of the id picks the sign: 15000001 gives 1 and a disc, 15000003 a heart,
        // and 15000004 falls to the default, a box. A new board needs another last digit and a
        // case of its own to be told apart.
        Part[] sign = (id % 10) switch
        {
            1 => [Disc(Yellow, .17f, .04f)],
            2 => [Star(Yellow, .2f, .04f)],
            3 => [Heart(Yellow, .17f, .04f)],
            _ => [Box(Yellow, .14f, .14f, .04f)],
        };
        return [Box(Grey, .36f, .5f, .1f, 0, .5f, 0, .06f), .. sign.At(0, .55f, .11f).Select(part => part.Glowing())];
    }
}
