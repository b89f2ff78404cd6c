/*
 * Describes nine types of dungeon as data: a drawn plan, colours, a sound, and the solids that
 * stand on one cell. `All` is built once, when the class is initialised, and calls the small
 * helpers above it, which turn a few numbers into lists of parts for stones, leaves, bridges and
 * water. The parts are placed around the middle of a cell, while DungeonPlan works out where that
 * middle lies in the world, so both depend on a cell being DungeonPlan.Side, or 4 units, wide. The
 * marks in a plan decide which lists matter: w needs Pool, = needs Bridge and b needs Large. Wall
 * is the exception among the lists, as it is a function that makes its parts anew for the number
 * it is given.
 */
using Figures;
using Pictures;
using static Pictures.Kit;
using Daytime = Engine.Daytime;

namespace LocalServers.Assets.Recipes;

/// <summary>
/// One type of dungeon: its plan, what it is built of, and how it looks and sounds inside.
/// The solids of a cell of the plan, 4 units wide, are centred on it. `Wall` takes the number of a variant.
/// </summary>
sealed record DungeonKind(int Type, string Field, Daytime Hour, string Sound, DungeonPlan Plan)
{
    /// <summary>
    /// This and the colours below are plain uints, written in hex or by a name from Kit, so the
    /// compiler can't notice when two of them are swapped. `required` only makes sure that an entry
    /// of `All` sets them at all.
    /// </summary>
    public required uint Ground { get; init; }
    /// <summary>
    /// Changing this doesn't recolour the solids in Path, which name their own colours in each
    /// entry. The two may differ: type 7 has Wood here and a Straw strip in Path, and type 12 has
    /// Yellow here and a White strip with Yellow edges.
    /// </summary>
    public required uint Way { get; init; }
    /// <summary>
    /// Parts that glow get that from their own call of Glowing and keep their own colour, so a
    /// change here leaves them as they are. In type 13 the crystals are Sky because they say so
    /// themselves, not because this is Sky too.
    /// </summary>
    public required uint Light { get; init; }

    /// <summary>The colour of the doors that close on the way in.</summary>
    public required uint Door { get; init; }

    /// <summary>The particles in the air, by their name in `Map/Dungeon/Air`.</summary>
    public required string Air { get; init; }
    /// <summary>
    /// The number picks a shape, a colour or a size, so that a row of walls doesn't look all the
    /// same. The entries tell 0, 1 and 2 apart: in type 13, 0 makes the first of three front
    /// crystals yellow and the first of two back ones green, while 2 makes the third front one
    /// yellow and leaves both back ones Sky, as no j is 2 there. No entry checks the range; 3 in
    /// type 4 would give a rock of height 1.5 + .4 * 3 = 2.7. Each call builds a new array, unlike
    /// the other lists, which are made once and shared.
    /// </summary>
    public required Func<int, Part[]> Wall { get; init; }

    /// <summary>A step of the way, along z.</summary>
    public required Part[] Path { get; init; }

    /// <summary>What lies everywhere beside the way.</summary>
    public Part[] Litter { get; init; } = [];

    /// <summary>What lies at the foot of walls.</summary>
    public required Part[] Small { get; init; }
    /// <summary>
    /// Every type gives exactly one small part here, .25 to .4 in its first measure, and no
    /// position for it. Unlike the parts of Small, which are raised to stand on the ground, it is
    /// therefore centred on its own origin, and whoever places it has to lift it.
    /// </summary>
    public required Part[] Sign { get; init; }

    /// <summary>What can't be walked on, mostly water, and the bridge over it.</summary>
    public Part[] Pool { get; init; } = [];
    /// <summary>
    /// Set for type 12 alone, whose Pool is a dark bed with rails instead of water. It changes
    /// nothing about where one can walk: DungeonPlan leaves w out of its walkable marks for every
    /// type, so a dry pool blocks the way just as a wet one does, and still needs a = to be
    /// crossed.
    /// </summary>
    public bool IsDry { get; init; }
    /// <summary>
    /// Empty unless an entry sets it, and nothing checks it against the plan, so a type whose plan
    /// has a = must set it or the crossing has no solids. Types 4, 9, 12 and 15 have such marks and
    /// set it; type 13 has w but no =, and leaves it empty. It is modelled along z. Where the way
    /// crosses from west to east, as at both = of type 15, DungeonPlan.IsAcross is true: there are
    /// two places of the way beside each, and none above or below.
    /// </summary>
    public Part[] Bridge { get; init; } = [];

    /// <summary>The one thing that only this type has.</summary>
    public Part[] Large { get; init; } = [];

    /// <summary>How it is laid out for parts of the main story, by their numbers, where the way through it is the part.</summary>
    public Dictionary<int, DungeonPlan> Story { get; init; } = [];

    /// <summary>
    /// Shared by types 5, 14 and 15, so a change shows in all three; type 7 has a darker green of
    /// its own. Being a constant, it has its value before `All` is built. A static readonly field
    /// in its place would have to stay above `All`, since static fields are set in the order they
    /// are written.
    /// </summary>
    const uint Lawn = 0xB6E3AC;

    /// <summary>
    /// Makes one flat disc for each stone, all at the same height of .03. Mind the order: the tuple
    /// has x, z and then size, while Can takes the size first, so (-.6, -1.2, .8) becomes a disc of
    /// size .8 at x -.6 and z -1.2. The cell reaches from -2 to 2 and is repeated along the way, so
    /// the last stone has to fit the first of the next cell. In type 4 the stones lie at z -1.2, .2
    /// and 1.4, and the next one at 4 - 1.2 = 2.8, which gives even steps of 1.4, 1.2 and 1.4.
    /// </summary>
    static Part[] Slabs(uint colour, params (float X, float Z, float Size)[] stones) =>
        [.. stones.Select(stone => Can(colour, stone.Size, .05f, stone.X, .03f, stone.Z))];

    /// <summary>
    /// Everything about a leaf follows from its number, so the same number gives the same leaf each
    /// time. Number 5 is Red (5 % 3 is 2), turned by 385 degrees, which is 25, and lies at .06 + 1
    /// * .015 = .075. The four heights keep overlapping leaves with neighbouring numbers out of one
    /// plane. The plate is drawn upright in x and y, so it is laid flat first, then spun, then
    /// moved. Type 7 scatters its Litter with i * 7 % 11: as 7 and 11 share no factor, the eleven
    /// leaves get eleven different x, from -1.8 to 1.8.
    /// </summary>
    static Part Fallen(int number, float x, float z) =>
        Plate(
                (number % 3) switch
                {
                    0 => Orange,
                    1 => Yellow,
                    _ => Red,
                },
                .02f,
                (-.28f, 0),
                (-.05f, .15f),
                (.28f, 0),
                (-.05f, -.15f)
            )
            .Turn(x: 90)
            .Turn(y: number * 77)
            .At(x, .06f + number % 4 * .015f, z);

    /// <summary>
    /// Divides the 4 units of a cell evenly among the planks, so any count from 1 up fills it from
    /// edge to edge; 5 gives middles at z -1.6, -.8, 0, .8 and 1.6. Each is 1.8 / count deep
    /// against a step of 4 / count, which leaves gaps between them. Every second plank is darker,
    /// and an even count keeps that pattern going into a following bridge cell. The rails run the
    /// whole cell, from z -2 to 2 at x -1.7 and 1.7, so those of neighbouring cells meet, and three
    /// posts at z -1.8, 0 and 1.8 hold each one.
    /// </summary>
    static Part[] Planks(uint colour, int count) =>
        [
            .. Row(count, i =>
                Box(i % 2 == 0 ? colour : Deep(colour), 1.7f, .09f, 1.8f / count, 0, .1f, (i + .5f) * 4 / count - 2)
            ),
            .. Row(2, i => Rod(Dark, .1f, i * 3.4f - 1.7f, .9f, -2, i * 3.4f - 1.7f, .9f, 2)),
            .. Many(2, i => Row(3, j => Can(Dark, .12f, .5f, i * 3.4f - 1.7f, .45f, j * 1.8f - 1.8f))),
        ];

    /// <summary>
    /// The sheet measures 2.02, slightly more than half a cell, so that neighbouring cells of water
    /// overlap and show no seam. The two white ripples sit at .09, above the sheet at .04, or they
    /// would drown in it. They are at the same spot in every cell, as nothing here varies with the
    /// place. Types 4, 9 and 15 use this; types 12 and 13 build their own Pool but keep the 2.02
    /// for the same reason.
    /// </summary>
    static Part[] Water(uint colour) =>
        [
            Box(colour, 2.02f, .04f, 2.02f, 0, .04f, 0, 0),
            Egg(White, .5f, .02f, .12f, -.6f, .09f, .7f),
            Egg(White, .35f, .02f, .1f, .8f, .09f, -.5f),
        ];

    /// <summary>
    /// Sorted by Type, which is not the index: type 4 comes first, and 6, 10 and 11 don't occur, so
    /// look entries up by Type. In a plan, rows run from north to south and may differ in length,
    /// as what is missing reads as wall. DungeonPlan centres the drawing: type 5 is 9 wide and 13
    /// deep, so its S in row 12, column 4 lands at "0 0 -24". Adding a row or column thus moves all
    /// the others. After an edit, Lost should give nothing; it walks from S in four directions,
    /// never diagonally, and returns walkable places it didn't reach.
    /// </summary>
    public static readonly DungeonKind[] All =
    [
        new(
            4,
            "Beach",
            Daytime.Day,
            "MapEnvironmentDungeonSea",
            new(
                " t,Q,Rwww ",
                " ,,.,,wwww",
                " A,..,wwww",
                "  ,,.,e,ww",
                "  i,..,www",
                "  ,e,.=wt ",
                " ,,..,w=, ",
                " ,..,e,,i ",
                " P.,,  ,, ",
                " ,.,i     ",
                " b,..,e,  ",
                "  i,.,,   ",
                "  X,S,    "
            )
        )
        {
            // An entry may leave out Litter, Pool, Bridge, Large and Story, which are then empty;
            // here that is Litter and Story. Wall makes a palm on its mound for 2 and otherwise a
            // rock that grows with the number, 1.5 high for 0 and 1.9 for 1. The six palm leaves
            // are moved as one wheel to (.9, 3.8, .1), just over the end of the trunk at (.9, 3.7,
            // .1), so these two have to change together. In Large, Cut hollows only the red hull
            // it is called on, not the seat, mast and sail listed after it.
            Ground = Straw,
            Way = Cream,
            Light = Blue,
            Door = 0x1F74D6,
            Air = "Bubbles",
            Wall = i =>
                i == 2
                    ?
                    [
                        Egg(Pale(Leaf), 2.1f, .9f, 2.1f, 0, .2f),
                        Line(Dark, .3f, (0, .4f, 0), (.3f, 2, 0), (.9f, 3.7f, .1f)),
                        .. Wheel(6, j => Egg(Leaf, 1.1f, .12f, .34f, 1.1f).Turn(z: -18)).At(.9f, 3.8f, .1f),
                        Ball(Dark, .26f, .7f, 3.5f, -.3f),
                    ]
                    :
                    [
                        Egg(Grey, 2.1f, 1.5f + .4f * i, 1.9f, 0, .6f),
                        Egg(Pale(Grey), 1.1f, .9f, 1.1f, .9f, 1.6f, .5f),
                        Egg(White, .5f, .2f, .4f, .9f, 2.45f, .5f),
                    ],
            Path = Slabs(Cream, (-.6f, -1.2f, .8f), (.5f, .2f, .9f), (-.4f, 1.4f, .7f)),
            Small =
            [
                Star(Orange, .45f, .1f).Turn(x: 90).At(0, .1f, .2f),
                Egg(Pink, .3f, .2f, .25f, .7f, .15f, -.3f),
                Egg(White, .24f, .16f, .2f, -.6f, .12f, -.4f),
            ],
            Sign = [Ball(Blue, .35f)],
            Pool = Water(Sky),
            Bridge = Planks(Wood, 5),
            Large =
            [
                Egg(Red, 1, .7f, 1.9f, 0, .55f).Cut(Box(White, 1.4f, .5f, 2.2f, 0, 1.15f)),
                Box(Cream, .7f, .08f, .2f, 0, .6f, .3f),
                Rod(Dark, .09f, 0, .4f, -.3f, 0, 3.4f, -.3f),
                Plate(White, .04f, (0, 0), (1.3f, .1f), (0, 2)).At(.1f, 1.2f, -.3f),
            ],
        },
        new(
            5,
            "Grass",
            Daytime.Day,
            "MapEnvironmentDungeonPark",
            new(
                "  t,Q,R  ",
                "  ,,.,,  ",
                " ,,A., t ",
                " ,e...,, ",
                " ,. , ., ",
                " i. b .i ",
                " ,. , ., ",
                " ,...,.e ",
                "  P.  ., ",
                "  e.,i., ",
                "   .   . ",
                " i,..e..,",
                "  X,S,,i "
            )
        )
        {
            Ground = Lawn,
            Way = Cream,
            Light = Pink,
            Door = 0x58BF8A,
            Air = "Petals",
            Wall = i => [Box(Leaf, 2, 1.5f + .12f * i, 2, 0, 1.4f, 0, .5f), .. Many(2, side => Row(5, j => Ball(
                                (j + i) % 3 == 0 ? Yellow
                                    : j % 2 == 0 ? Pink
                                    : White,
                                .2f,
                                j * .8f - 1.6f,
                                .9f + .5f * ((j + i) % 3),
                                side * 3.92f - 1.96f
                            )))],
            Path =
            [
                Box(Cream, 1.5f, .04f, 2.01f, 0, .03f, 0, 0),
                .. Row(2, i => Box(White, .12f, .1f, 2.01f, i * 3.2f - 1.6f, .08f)),
            ],
            Small =
            [
                Ball(Leaf, .5f, 0, .35f),
                Ball(Pink, .16f, .2f, .8f, .2f),
                Ball(White, .16f, -.3f, .7f, .2f),
                Ball(Yellow, .14f, .05f, .6f, .45f),
            ],
            Sign = [Ball(Pink, .35f)],
            Large =
            [
                Can(Pale(Grey), 1.8f, .35f, 0, .35f),
                Can(Sky, 1.5f, .08f, 0, .68f),
                Can(White, .3f, .9f, 0, 1.4f),
                Can(Pale(Grey), .9f, .14f, 0, 2.2f),
                Can(Sky, .75f, .06f, 0, 2.34f),
                .. Wheel(6, j => Line(Sky, .07f, (.2f, 2.4f, 0), (.6f, 3, 0), (1.1f, 2.5f, 0), (1.3f, .8f, 0))),
            ],
        },
        new(
            7,
            "Grass",
            Daytime.Sunset,
            "MapEnvironmentDungeonPark",
            new(
                "  ,QR,t  ",
                "  ,..,   ",
                " A,.,    ",
                "  ,..,e, ",
                "  i,,..,,",
                "     e.,i",
                "  ,,...  ",
                " t,..,b  ",
                "  e.P,   ",
                "  ,.,    ",
                "   ..,e, ",
                "  i,.,,i ",
                "  X,S,   "
            )
        )
        {
            Story = new()
            {
                // Right on the way stands the baker's, which is wrong.
                [4] = new(
                    "       QAR       ",
                    "      ,,P,,      ",
                    "     oo,,,oo     ",
                    "   ooooooooooo   ",
                    "  ooooooooooooo  ",
                    " ooo,ooooooooooo ",
                    " oo,i,oooooooooo ",
                    " ooo,ooooooooooo ",
                    " ooooooooooooooo ",
                    " oooooo#B#oooooo ",
                    " oooooo,t,oooooo ",
                    " oooooo,,,oooooo ",
                    " ooooooooooooooo ",
                    " ooooooooooooooo ",
                    " ooooooooooo,ooo ",
                    "  ooooooooo,i,o  ",
                    "  oooooooooo,oo  ",
                    "   ooooooooooo   ",
                    "    ooooooooo    ",
                    "      ooooo      ",
                    "      i,,,       ",
                    "      X,Si       "
                ),
                // The swept way leads to the house, the others to treasures.
                [5] = new(
                    "       #H#       ",
                    "       ,P,       ",
                    "       ,.,       ",
                    "  t,   ,.,       ",
                    "  ,,   ,.,       ",
                    "  ,i   ,.,,,,    ",
                    "  ,,,,,,.....,   ",
                    "  ,,,,,,,,,,.,   ",
                    "           ,.,   ",
                    "       i,  ,.,   ",
                    "       ,,  ,.,   ",
                    "       ,,  ,.,   ",
                    "  ,,,,,,,,,,.,   ",
                    " ,...........,,, ",
                    " ,.,,,,,,,,,,,,R ",
                    " ,.,         QA  ",
                    " ,.,        t,   ",
                    " ,.,,,,,    ,,   ",
                    " ,.......,,,,,   ",
                    "  e,,,,,.,,,,i   ",
                    "       ,.,       ",
                    "   i,,,,.,       ",
                    "      X,S,       "
                ),
                // To the table on which the pieces become a box.
                [15] = new(
                    "      ,,T,,      ",
                    "     ,,,P,,,     ",
                    "     ,,,.,,,     ",
                    "      ,,.,,      ",
                    "       ,.,       ",
                    " ti,   ,.,   ,R  ",
                    " ,,,   ,.,  ,,QA ",
                    " ,,    ,.,  ,,   ",
                    " ,,,,,,,.,,,,,   ",
                    "  ,i,,,,.,,,,,   ",
                    "       ,.,       ",
                    "    ,,,,....,    ",
                    "    ,i,,,,,.,    ",
                    "          ,.,    ",
                    "   ,,,,,,,,.,,,, ",
                    "   ,,i,,,,,.,,,, ",
                    "   ,,     ,.,  t ",
                    "   e,     ,.,    ",
                    "         ,,.,    ",
                    "         X,S,    "
                ),
            },
            Ground = 0x86CC94,
            Way = Wood,
            Light = Green,
            Door = 0x168653,
            Air = "Fireflies",
            Wall = i =>
                [
                    Can(Dark, .5f, 1, 0, .9f),
                    Cone(Leaf, 2.1f, .9f, 1, 0, 2.2f),
                    Cone(Green, 1.7f, .1f, 1.3f + .25f * i, 0, 3.8f),
                    Egg(Deep(Leaf), 1.4f, .7f, 1.2f, .8f - .8f * i, .3f, -1),
                ],
            // Somebody has swept the leaves aside.
            Path =
            [
                Box(Straw, 1.3f, .03f, 2.01f, 0, .02f, 0, 0),
                .. Many(2, side => Row(9, i => Fallen(i, side * 3.3f - 1.65f + i % 3 * .16f - .16f, i * .44f - 1.8f))),
            ],
            Litter = Row(11, i => Fallen(i, i * 7 % 11 * .36f - 1.8f, i * .36f - 1.8f)),
            Small =
            [
                Can(White, .14f, .3f, 0, .3f),
                Cone(Red, .45f, .1f, .18f, 0, .7f),
                Ball(White, .08f, .2f, .8f, .15f),
                Can(White, .1f, .18f, .6f, .18f, .2f),
                Cone(Orange, .3f, .06f, .12f, .6f, .45f, .2f),
            ],
            Sign = [Cone(Leaf, .4f, .05f, .4f)],
            Large =
            [
                Can(Dark, 1.5f, 1.1f, 0, 1.1f),
                Can(Straw, 1.3f, .06f, 0, 2.2f),
                Box(Yellow, .45f, .7f, .1f, 0, .8f, 1.42f).Glowing(),
                Ball(Yellow, .3f, .8f, 1.6f, 1.15f).Glowing(),
                Cone(Red, 2, .2f, .7f, 0, 3),
                .. Wheel(5, j => Ball(White, .22f, 1.15f, 3.1f)),
            ],
        },
        new(
            8,
            "Path",
            Daytime.Day,
            "MapEnvironmentNormal",
            new(
                "  t,Q,   ",
                "  ,,.R,  ",
                "   ...   ",
                " A,.     ",
                " ,,.,e,  ",
                " i ...., ",
                "     e.,i",
                "  ,,...  ",
                " t,..  , ",
                "  e.P,,i ",
                "   .,b,  ",
                " i,.,,e  ",
                " X,S,,   "
            )
        )
        {
            Ground = Pale(Grey),
            Way = Dark,
            Light = Orange,
            Door = 0xDE8F0C,
            Air = "Motes",
            Wall = i =>
                [
                    Cone(Grey, 2.3f, 1.2f, 1.1f, 0, 1),
                    Cone(Pale(Grey), 1.35f, .55f, .9f, .2f, 2.6f),
                    Cone(White, .7f, .1f, .55f + .15f * i, .2f, 3.8f),
                ],
            // where a mine cart once went
            Path =
            [
                .. Row(4, i => Box(Dark, 1.2f, .07f, .2f, 0, .06f, i - 1.5f)),
                .. Row(2, i => Box(Grey, .09f, .09f, 2.01f, i * 1.5f - .75f, .17f)),
            ],
            Small =
            [
                Egg(Grey, .5f, .35f, .4f, 0, .2f),
                Egg(Pale(Grey), .3f, .22f, .3f, .6f, .12f, .2f),
                Cone(Orange, .2f, .02f, .3f, .2f, .5f).Glowing(.3f),
            ],
            Sign = [Cone(White, .4f, .05f, .35f)],
            Large =
            [
                Box(Red, 1, .6f, 1.4f, 0, 1.1f, 0, .12f),
                Box(Ink, .8f, .1f, 1.2f, 0, 1.66f),
                .. Row(5, i =>
                    Egg(i % 2 == 0 ? Gold : Sky, .35f, .3f, .35f, .4f * (i % 3) - .4f, 1.85f, .45f * i - .9f).Shiny()
                ),
                .. Many(2, i => Row(2, j => Disc(Ink, .38f, .1f).Turn(y: 90).At(i * 2 - 1, .4f, j * 1.6f - .8f))),
            ],
        },
        new(
            9,
            "Path",
            Daytime.Day,
            "MapEnvironmentRiver",
            new(
                "  t,Q,R  ",
                "  ,,.,,  ",
                " A,e.,,  ",
                "wwww=wwww",
                " i,,.,e, ",
                " ,,...,t ",
                "  , . ,  ",
                "wwww=wwww",
                "  P,.,i  ",
                " b,,.,,e ",
                "    ..,, ",
                " i,e.,,i ",
                "  X,S,   "
            )
        )
        {
            Ground = Pale(Grey),
            Way = White,
            Light = Blue,
            Door = 0x144F9B,
            Air = "Drops",
            Wall = i =>
                [
                    Box(Pale(Grey), 2, 1.7f, 2, 0, 1.6f, 0, .08f),
                    Box(Blue, 2.03f, .18f, 2.03f, 0, 2.4f + .1f * i),
                    .. Row(2, j => Rod(Ink, .2f, j * 1.8f - .9f, .3f, -2.05f, j * 1.8f - .9f, 2, -2.05f)),
                ],
            Path = [.. Row(2, i => Box(i == 0 ? White : Cream, 1.5f, .04f, .94f, 0, .03f, i * 2 - 1))],
            Small = [Can(Yellow, .4f, .5f, 0, .5f), Can(Ink, .42f, .08f, 0, .5f), Hoop(Grey, .4f, .06f, .7f, .1f, .2f)],
            Sign = [Box(Blue, .4f, .2f, .1f)],
            Pool = Water(Blue),
            Bridge = Planks(Grey, 4),
            Large =
            [
                Box(Grey, 1.4f, .5f, 1, 0, .5f),
                Rod(Ink, .14f, 0, .9f, 0, 0, 2.2f, .4f),
                Ring(Red, 1, .14f, 0, 2.3f, .5f),
                .. Row(3, i => Rod(Red, .09f, 0, 1.3f, .5f, 0, 3.3f, .5f).Turn(z: i * 60).At(0, 0)),
            ],
        },
        new(
            12,
            "Road",
            Daytime.Night,
            "MapEnvironmentNight",
            new(
                "  t,Q,R  ",
                "  ,,.,,  ",
                " A,,.,e, ",
                "wwww=wwww",
                " e,,.,,i ",
                " ,,..,,  ",
                " t,.P,e, ",
                "  ,.,,,, ",
                "wwww=ww=w",
                "  i,.,,, ",
                "  ,e.b,i ",
                " i,,.,   ",
                "  X,S,   "
            )
        )
        {
            Ground = Pale(Grey),
            Way = Yellow,
            Light = Yellow,
            Door = 0x28264A,
            Air = "Motes",
            Wall = i =>
                [
                    Box(Cream, 2, 1.8f, 2, 0, 1.7f, 0, .06f),
                    Box(Red, 2.03f, .15f, 2.03f, 0, 1),
                    Box(i == 1 ? Yellow : White, 1.1f, .5f, 2.05f, 0, 2.3f, 0, .04f).Glowing(.7f),
                    Box(i == 0 ? Blue : Green, .8f, .12f, 2.08f, 0, 2.3f, 0, .04f),
                ],
            Path =
            [
                Box(White, 1.5f, .04f, 2.01f, 0, .03f, 0, 0),
                .. Row(2, i => Box(Yellow, .2f, .05f, 2.01f, i * 2.8f - 1.4f, .06f)),
            ],
            Small =
            [
                Box(Blue, .9f, .12f, .35f, 0, .6f),
                .. Row(2, i => Box(Grey, .08f, .3f, .3f, i * 1.4f - .7f, .3f)),
            ],
            Sign = [Disc(Blue, .4f, .08f)],
            IsDry = true,
            Pool =
            [
                Box(Ink, 2.02f, .04f, 2.02f, 0, .02f, 0, 0),
                .. Row(3, i => Box(Dark, .22f, .06f, 1.5f, i * 1.33f - 1.33f, .08f)),
                .. Row(2, i => Box(Grey, 2.01f, .08f, .1f, 0, .18f, i * 1.6f - .8f)),
            ],
            Bridge = Planks(Yellow, 6),
            Large =
            [
                Box(Red, 1.4f, 1.9f, .8f, 0, 1.9f, 0, .1f),
                Box(White, 1.1f, .8f, .1f, 0, 2.6f, .8f).Glowing(),
                .. Row(4, i => Can(i % 2 == 0 ? Blue : Orange, .17f, .28f, i * .5f - .75f, 2.5f, .85f)),
                Box(Ink, .8f, .16f, .1f, 0, .9f, .8f),
            ],
        },
        new(
            13,
            "Path",
            Daytime.Night,
            "MapEnvironmentRiver",
            new(
                "  t,Q,   ",
                " ,,...R  ",
                " A,.,,   ",
                "  ...,e, ",
                " i.www.,,",
                " ,.wbw.i ",
                " e.www., ",
                "  ...,.. ",
                "  P,..e  ",
                "   , .,t ",
                "  i,..   ",
                "  ,e.,,i ",
                "  X,S,   "
            )
        )
        {
            Ground = 0x56628F,
            Way = Sky,
            Light = Sky,
            Door = 0x676383,
            Air = "Drops",
            Wall = i =>
                [
                    Egg(0x7C80A8, 2.3f, 2.4f + .3f * i, 2.3f, 0, .9f),
                    Egg(0x6A7099, 1.6f, 1.3f, 1.6f, 1 - i, .5f, -1.1f),
                    .. Row(3, j => Cone(j == i ? Yellow : Sky, .3f, .02f, .8f, j * .9f - 1, 1.3f, 1.5f).Glowing()),
                    .. Row(2, j => Cone(j == i ? Green : Sky, .26f, .02f, .6f, j * 1.2f - .4f, 1.1f, -1.8f).Glowing()),
                ],
            Path = Slabs(Pale(Blue), (-.5f, -1.2f, .75f), (.5f, .1f, .85f), (-.4f, 1.3f, .7f)),
            Small =
            [
                Cone(Sky, .25f, .02f, .55f, 0, .5f).Glowing(),
                Cone(Yellow, .16f, .02f, .35f, .45f, .3f, .2f).Glowing(),
                Cone(Green, .14f, .02f, .3f, -.4f, .3f, .1f).Glowing(),
            ],
            Sign = [Cone(Sky, .25f, .02f, .4f).Glowing()],
            Pool =
            [
                Box(Sky, 2.02f, .04f, 2.02f, 0, .04f, 0, 0).Glowing(.35f),
                Egg(White, .5f, .02f, .12f, -.5f, .09f, .6f),
            ],
            Large =
            [
                Egg(Deep(Grey), 1.8f, .6f, 1.8f, 0, .2f),
                Cone(Sky, .8f, .04f, 2.2f, 0, 2.3f).Glowing(),
                .. Wheel(5, i => Cone(i % 2 == 0 ? Yellow : Green, .4f, .02f, 1).Turn(z: -30).At(1, 1.2f).Glowing()),
            ],
        },
        new(
            14,
            "Grass",
            Daytime.Day,
            "MapEnvironmentDungeonPark",
            new(
                "  t,Q,R ",
                "  ,,.,, ",
                " e,...A ",
                " ,. ,., ",
                " i. b., ",
                " ,. ,.e ",
                " t,...,,",
                "  ,.P,i ",
                "  e.,   ",
                "  ,..,e ",
                " i,,.,, ",
                "  X,S,i "
            )
        )
        {
            Ground = Lawn,
            Way = Straw,
            Light = Orange,
            Door = 0x58BF8A,
            Air = "Bubbles",
            Wall = i =>
                [
                    Box(i == 1 ? Blue : Red, 1.9f, .95f, 1.9f, 0, .95f, 0, .15f),
                    Box(i == 2 ? Green : Yellow, 1.2f, .7f, 1.2f, .2f, 2.5f, 0, .15f),
                    Ball(i == 0 ? Blue : Orange, .5f, .2f, 3.6f),
                ],
            Path = [.. Row(3, i => Box(
                        i == 0 ? Pink
                            : i == 1 ? Yellow
                            : Sky,
                        1.4f,
                        .05f,
                        .6f,
                        0,
                        .04f,
                        i * 1.33f - 1.33f
                    ))],
            Small =
            [
                Ball(Red, .4f, 0, .4f),
                Hoop(White, .4f, .06f, 0, .4f),
                Box(Yellow, .25f, .25f, .25f, .8f, .25f, .1f),
            ],
            Sign = [Star(Yellow, .4f, .1f)],
            Large =
            [
                Box(Blue, .9f, 1.1f, .7f, 0, 1.1f, -.9f, .1f),
                Line(Yellow, .45f, (0, 2.3f, -.6f), (0, 1.2f, .7f), (0, .5f, 1.9f)),
                Cone(Red, 1.2f, .05f, .7f, 0, 3.6f, -.9f),
                .. Row(2, i => Rod(White, .09f, i * 1.4f - .7f, 2, -.9f, i * 1.4f - .7f, 3.2f, -.9f)),
            ],
        },
        new(
            15,
            "Grass",
            Daytime.Day,
            "MapEnvironmentRiver",
            new(
                "  t,Q,R  ",
                "  ,,.,,  ",
                " A,...e, ",
                " ,.www., ",
                " i.wbw.i ",
                " ,.www., ",
                " e.www.t ",
                " ,.=.=., ",
                " ,.www.P ",
                "  ,www., ",
                "  e,.,.e ",
                " i,,..,i ",
                "  X,S,   "
            )
        )
        {
            Ground = Lawn,
            Way = Straw,
            Light = Sky,
            Door = 0x2F86E0,
            Air = "Fireflies",
            Wall = i =>
                [
                    Egg(Leaf, 2, 1.1f, 2, 0, .5f),
                    .. Row(6, j =>
                        Rod(
                            Green,
                            .12f,
                            j * .66f - 1.6f,
                            0,
                            j % 3 - 1,
                            j * .7f - 1.7f,
                            2.3f + .35f * ((j + i) % 3),
                            j % 3 - 1
                        )
                    ),
                    .. Row(6, j => Egg(Dark, .2f, .5f, .2f, j * .7f - 1.7f, 2.4f + .35f * ((j + i) % 3), j % 3 - 1)),
                ],
            Path = Slabs(Straw, (-.5f, -1.3f, .75f), (.5f, 0, .85f), (-.4f, 1.3f, .7f)),
            Small =
            [
                Egg(Leaf, .5f, .05f, .45f, 0, .06f),
                Ball(Pink, .18f, 0, .2f),
                Egg(Grey, .3f, .2f, .3f, .8f, .12f, .2f),
            ],
            Sign = [Egg(Sky, .4f, .25f, .2f)],
            Pool = Water(Sky),
            Bridge = Planks(Red, 5),
            Large =
            [
                Egg(Leaf, 1.8f, .3f, 1.8f, 0, .1f),
                .. Row(4, i => Can(Red, .14f, 1, i % 2 * 2 - 1, 1.2f, i / 2 * 2 - 1)),
                Cone(Blue, 1.9f, .2f, .6f, 0, 2.7f),
                Ball(Gold, .25f, 0, 3.5f),
            ],
        },
    ];
}
