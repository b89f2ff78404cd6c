using static Pictures.Kit;

namespace Pictures.Things;

/// What games on a stage are played with. As models they are a metre or less, and stand on their foot.
static class Games
{
    /// Metres of a unit.
    const float HandSize = .19f;

    /// By the names under which lives put them on the stage.
    public static readonly IReadOnlyDictionary<string, Func<Part[]>> All = new Dictionary<string, Func<Part[]>>
    {
        ["HandRock"] = () => Held(Rock),
        ["HandPaper"] = () => Held(Paper),
        ["HandScissors"] = () => Held(Scissors),
    };

    /// What stands for each game, by the names that the game's screens ask for.
    public static readonly IReadOnlyDictionary<string, Func<Part[]>> Signs = new Dictionary<string, Func<Part[]>>
    {
        ["Icon_Janken"] = () => [.. Rock.Sized(.62f).At(-.62f, -.5f), .. Scissors.Sized(.62f).At(.1f, .45f), .. Paper.Sized(.62f).At(.75f, -.45f)],
    };

    /// A foam hand as large as a head, with the wrist below.
    static Part[] Held(Part[] hand) => new[] { hand, [Can(White, .4f, .16f, 0, -.7f)] }
        .SelectMany(parts => parts)
        .ToArray()
        .At(0, .8f)
        .Sized(HandSize);

    static Part[] Rock =>
        [
            Egg(Red, .72f, .62f, .42f),
            .. Row(4, i => Rod(Red, .2f, .36f * i - .54f, .42f, .16f, .36f * i - .54f, .1f, .3f)),
            Rod(Deep(Red), .19f, -.6f, -.2f, .34f, .2f, -.16f, .46f),
        ];

    static Part[] Paper =>
        [
            Box(Blue, .62f, .48f, .2f, 0, -.2f, 0, .19f),
            .. Row(
                4,
                i =>
                    Rod(
                        Blue,
                        .165f,
                        .33f * i - .5f,
                        .1f,
                        0,
                        .42f * i - .63f,
                        i switch
                        {
                            0 => .72f,
                            3 => .78f,
                            _ => 1f,
                        },
                        0
                    )
            ),
            Rod(Blue, .17f, .5f, -.35f, 0, 1f, .12f, .04f),
        ];

    static Part[] Scissors =>
        [
            Egg(Yellow, .62f, .52f, .4f, 0, -.16f),
            Rod(Yellow, .18f, -.2f, 0, 0, -.5f, 1.05f, 0),
            Rod(Yellow, .18f, .2f, 0, 0, .5f, 1.05f, 0),
            Rod(Gold, .18f, -.5f, -.28f, .32f, .16f, -.22f, .44f),
        ];
}
