using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>What shows put on the stage, in metres. Parts that move have a model each, whose origin is what they turn about.</summary>
static class StageThings
{
    public static readonly IReadOnlyDictionary<string, Func<Part[]>> Models = new Dictionary<string, Func<Part[]>>
    {
        // It is held by its handle.
        ["OpenUmbrella"] = () =>
            [
                Cone(Red, .34f, .02f, .07f, 0, .6f),
                Cone(White, .21f, .017f, .045f, 0, .635f),
                Rod(Wood, .012f, 0, -.1f, 0, 0, .72f, 0),
            ],
        ["ClockPost"] = () =>
            [
                Can(Ink, .16f, .03f, 0, .03f),
                Rod(Ink, .035f, 0, 0, 0, 0, 1.2f, 0),
                Disc(Ink, .34f, .07f, 0, 1.5f),
                Disc(White, .3f, .075f, 0, 1.5f),
                .. Wheel(12, i => Box(i % 3 == 0 ? Red : Ink, .012f, i % 3 == 0 ? .035f : .018f, .005f, 0, .25f, .078f))
                    .At(0, 1.5f),
            ],
        ["ClockHour"] = () => [Box(Ink, .018f, .075f, .006f, 0, .06f), Disc(Ink, .03f, .01f)],
        ["ClockMinute"] = () => [Box(Ink, .012f, .115f, .006f, 0, .1f), Disc(Red, .02f, .012f)],
        // Somebody else's: six rice balls, three pairs of chopsticks and one more lunch box.
        ["BigLunch"] = () =>
            [
                Can(Wood, .2f, .02f, 0, .4f),
                .. Many(3, i => [Rod(Wood, .018f, 0, .4f, .12f, 0, 0, .2f).Turn(y: 120 * i)]),
                Box(Red, .3f, .07f, .2f, 0, .49f),
                Box(Cream, .28f, .01f, .18f, 0, .555f),
                .. Many(6, i =>
                    [
                        Plate(White, .03f, (-.05f, 0), (.05f, 0), (0, .09f))
                            .At(i % 3 * .11f - .2f, .56f, i / 3 * .12f - .06f),
                        Box(Ink, .02f, .018f, .033f, i % 3 * .11f - .2f, .578f, i / 3 * .12f - .06f),
                    ]
                ),
                Box(Blue, .075f, .04f, .1f, .19f, .6f, .04f),
                Box(Sky, .08f, .012f, .105f, .19f, .645f, .04f),
                .. Many(3, i =>
                    [
                        Rod(Yellow, .006f, .13f, .57f, -.16f + .02f * i, .27f, .57f, -.16f + .02f * i),
                        Rod(Green, .006f, .13f, .575f, -.15f + .02f * i, .27f, .575f, -.15f + .02f * i),
                    ]
                ),
            ],
        // It turns about its back edge.
        ["BigLunchLid"] = () =>
            [Box(Red, .31f, .025f, .21f, 0, 0, .2f), Heart(White, .07f, .01f).Turn(x: -90).At(0, .03f, .2f)],
        // One half, from the middle outwards.
        ["CurtainHalf"] = () =>
            [
                .. Row(16, i => Can(i % 2 == 0 ? Red : Deep(Red), .055f, 1.3f, .05f + .1f * i, 1.35f)),
                Box(Gold, .8f, .04f, .065f, .8f, .09f),
            ],
        // The ball that hangs over a last day; its halves turn about the ring above them.
        ["BallStand"] = () =>
            [
                Can(Ink, .2f, .025f, 0, .025f),
                Line(Ink, .025f, (0, 0, 0), (0, 1.55f, 0), (-.08f, 1.65f, 0), (-.3f, 1.65f, 0)),
                Rod(Yellow, .008f, -.3f, 1.65f, 0, -.3f, 1.55f, 0),
            ],
        ["BallHalf"] = () => [Bowl(Gold, .25f, .02f).Turn(z: 90).At(0, -.27f).Shiny(), Ring(Red, .03f, .01f)],
    };
}
