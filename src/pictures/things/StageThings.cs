/*
 * Builds the props, seated guests and moving pieces of a stage out of simple coloured shapes.
 * Models maps a name to a function, and the shapes are put together when that function is called,
 * so loading the table builds none of them. The helpers below it serve the entries: Written rules
 * the pages of the books, Sock is hung eleven at a time, and Guest makes listeners who differ in
 * coat and hair. Things that stand rise from y 0, while hanging or held ones such as Strap and
 * ClapHand reach below it. A chest and its lid, or a clock and its hands, are separate entries
 * that a caller has to place together.
 */
using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>What shows put on the stage, in metres. Parts that move have a model each, whose origin is what they turn about.</summary>
static class StageThings
{
    /// <summary>
    /// The order matters to MixedSocks, which takes entry i * 3 % 7 for sock i: 0, 3, 6, 2, 5, 1, 4
    /// and then 0 again, so Red, Green, Violet, Sky, White, Yellow, Pink, Red. As 3 and 7 share no
    /// divisor, all seven colours are used before one returns. With six colours the same step would
    /// give just entries 0 and 3. Socks seven places apart share a colour but not a size, since i *
    /// 7 % 4 * .12f adds 0, .36, .24, .12 in turn: the red socks 0 and 7 are sized 1 and 1.12.
    /// </summary>
    static readonly uint[] Colours = [Red, Yellow, Sky, Green, Pink, White, Violet];

    /// <summary>
    /// Names are matched exactly, capitals included. An entry written this way sets its key, so a
    /// second one of the same name would quietly replace the first instead of failing. In the loops
    /// % and / work on whole numbers before a fraction comes in: in BigLunch i % 3 * .11f - .2f
    /// gives x -.2, -.09 and .02, and i / 3 * .12f - .06f gives z -.06 or .06, a grid of three by
    /// two. In MapOfDots 47 shares no divisor with 60, nor 31 with 58, so no two of the 21 dots
    /// have the same x or the same y; dot 1 lies at .17, .02.
    /// </summary>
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
        // It turns about its back edge, and is high enough for all that nobody may see yet.
        ["BigLunchLid"] = () =>
            [Box(Red, .31f, .055f, .21f, 0, .035f, .2f), Heart(White, .07f, .01f).Turn(x: -90).At(0, .095f, .2f)],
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
        ["QuestionMark"] = () =>
            [
                Line(
                    Yellow,
                    .045f,
                    (-.12f, .3f, 0),
                    (-.09f, .4f, 0),
                    (0, .45f, 0),
                    (.1f, .4f, 0),
                    (.12f, .3f, 0),
                    (.06f, .2f, 0),
                    (0, .14f, 0),
                    (0, .03f, 0)
                ),
                Ball(Yellow, .055f, 0, -.1f),
            ],
        // The toast of a week, and what was burnt into it each day.
        ["Toast"] = () =>
            [
                Box(Dark, .36f, .33f, .04f, 0, 1.02f, 0, .1f),
                Box(Straw, .32f, .29f, .05f, 0, 1.02f, 0, .08f),
                Rod(Ink, .02f, -.2f, 0, .08f, -.2f, .72f, 0),
                Rod(Ink, .02f, .2f, 0, .08f, .2f, .72f, 0),
                Box(Ink, .3f, .02f, .07f, 0, .69f, .02f),
            ],
        ["ToastCat"] = () =>
            [
                Egg(Dark, .13f, .15f, .02f, -.03f, -.08f),
                Egg(Dark, .1f, .09f, .02f, -.03f, .12f),
                Plate(Dark, .015f, (-.13f, .15f), (-.07f, .2f), (-.12f, .27f)),
                Plate(Dark, .015f, (.01f, .2f), (.07f, .15f), (.06f, .27f)),
                Line(Dark, .022f, (.08f, -.16f, 0), (.18f, -.12f, 0), (.2f, 0, 0), (.15f, .06f, 0)),
            ],
        ["ToastCatAsleep"] = () =>
            [
                Egg(Dark, .19f, .1f, .02f, .02f, -.1f),
                Egg(Dark, .09f, .075f, .02f, -.14f, -.07f),
                Plate(Dark, .015f, (-.2f, -.03f), (-.15f, .01f), (-.2f, .06f)),
                Plate(Dark, .015f, (-.12f, .01f), (-.07f, -.03f), (-.07f, .06f)),
            ],
        ["ToastTail"] = () => [Line(Dark, .026f, (.3f, -.16f, 0), (.18f, -.14f, 0), (.14f, -.02f, 0), (.2f, .08f, 0))],
        ["ToastNight"] = () => [Box(Ink, .31f, .28f, .012f, 0, 0, 0, .06f)],
        ["ToastEyes"] = () =>
            Many(2, i =>
                [
                    Egg(Yellow, .045f, .03f, .012f, .12f * i - .06f, .03f).Glowing(),
                    Egg(Ink, .01f, .026f, .016f, .12f * i - .06f, .03f),
                ]
            ),
        ["BlackboardFrame"] = () =>
            [
                Box(Wood, .5f, .34f, .02f, 0, 1.2f),
                Box(0x2E6B57, .46f, .3f, .025f, 0, 1.2f),
                Box(Wood, .46f, .015f, .05f, 0, .86f, .03f),
                Box(White, .04f, .012f, .012f, .2f, .885f, .05f),
                Rod(Wood, .02f, -.4f, 0, .06f, -.36f, 1.5f, -.02f),
                Rod(Wood, .02f, .4f, 0, .06f, .36f, 1.5f, -.02f),
            ],
        ["BenchSeat"] = () =>
            [
                Box(Wood, 1.15f, .025f, .17f, 0, .36f),
                Box(Wood, 1.15f, .06f, .02f, 0, .58f, -.16f),
                .. Many(3, i =>
                    [
                        Rod(Ink, .025f, i - 1, 0, .1f, i - 1, .36f, .1f),
                        Rod(Ink, .025f, i - 1, 0, -.16f, i - 1, .62f, -.16f),
                    ]
                ),
            ],
        ["Guest1"] = () => Guest(Blue, Grey),
        ["Guest2"] = () => Guest(Red, Dark),
        ["Guest3"] = () => Guest(Green, Ink),
        // Somebody has put a leaf among the umbrellas.
        ["UmbrellaStand"] = () =>
            [
                Cone(Blue, .13f, .15f, .2f, 0, .2f),
                Rod(Ink, .02f, -.05f, .3f, 0, -.1f, .75f, 0),
                Line(Wood, .012f, (-.1f, .75f, 0), (-.11f, .82f, 0), (-.16f, .82f, 0)),
            ],
        ["Leaf"] = () => [Rod(Leaf, .014f, 0, 0, 0, .05f, .5f, 0), Egg(Green, .17f, .24f, .012f, .08f, .62f)],
        ["RainTree"] = () =>
            [
                Cone(Wood, .09f, .055f, .65f, 0, .65f),
                Ball(Leaf, .42f, -.28f, 1.55f),
                Ball(Green, .48f, .2f, 1.7f, -.1f),
                Ball(Green, .36f, .5f, 1.5f, .1f),
                Ball(Leaf, .34f, .05f, 2.05f),
            ],
        ["SockLine"] = () =>
            [
                Rod(Wood, .025f, -1.3f, 0, 0, -1.3f, 1.75f, 0),
                Rod(Wood, .025f, 1.3f, 0, 0, 1.3f, 1.75f, 0),
                Rod(White, .008f, -1.3f, 1.7f, 0, 1.3f, 1.7f, 0),
            ],
        ["NavySocks"] = () => Many(11, i => [.. Sock(Blue).At(.22f * i - 1.1f, 1.68f)]),
        ["MixedSocks"] = () =>
            Many(11, i =>
                [.. Sock(Colours[i * 3 % Colours.Length]).Sized(1 + i * 7 % 4 * .12f).At(.22f * i - 1.1f, 1.68f)]
            ),
        ["TaiYakiTable"] = () =>
            [
                Can(Wood, .28f, .02f, 0, .62f),
                Rod(Wood, .04f, 0, 0, 0, 0, .6f, 0),
                Can(Wood, .16f, .02f, 0, .02f),
                Can(White, .25f, .012f, 0, .65f),
            ],
        ["TaiYakiHead"] = () => [Egg(Orange, .13f, .12f, .06f, .02f), Ball(Ink, .016f, .07f, .04f, .055f)],
        ["TaiYakiBody"] = () =>
            [
                Box(Orange, .07f, .115f, .055f, 0, 0, 0, .04f),
                .. Many(2, i => [Ring(Wood, .035f, .006f, .07f * i - .035f, 0, .055f)]),
            ],
        ["TaiYakiTail"] = () =>
            [Egg(Orange, .08f, .08f, .045f), Plate(Orange, .025f, (-.03f, 0), (-.17f, .1f), (-.13f, 0), (-.17f, -.1f))],
        ["Easel"] = () =>
            [
                Rod(Wood, .02f, -.3f, 0, .1f, 0, 1.6f, -.08f),
                Rod(Wood, .02f, .3f, 0, .1f, 0, 1.6f, -.08f),
                Rod(Wood, .02f, 0, 0, -.4f, 0, 1.5f, -.1f),
                Box(Wood, .34f, .02f, .05f, 0, .68f, .06f),
            ],
        // Red all over is ミカン; who smiles in the corner says that she didn't.
        ["HeldStill"] = () =>
            [
                Box(White, .34f, .34f, .015f),
                Egg(Red, .3f, .25f, .01f, -.01f, .05f, .012f),
                Box(Red, .22f, .12f, .01f, -.08f, .18f, .012f),
                Egg(0x3B3866, .08f, .085f, .012f, .2f, -.19f, .016f),
                Egg(0xFFDCC2, .06f, .06f, .012f, .2f, -.205f, .022f),
                Ball(Ink, .008f, .18f, -.2f, .034f),
                Ball(Ink, .008f, .22f, -.2f, .034f),
                Line(Red, .005f, (.175f, -.225f, .034f), (.2f, -.24f, .034f), (.225f, -.225f, .034f)),
            ],
        // One of the 21 is the baker's.
        ["MapOfDots"] = () =>
            [
                Box(Cream, .34f, .34f, .015f),
                Line(Green, .014f, (-.3f, -.22f, .014f), (-.05f, -.1f, .014f), (.1f, .12f, .014f), (.3f, .2f, .014f)),
                Egg(Orange, .05f, .04f, .01f, -.2f, .2f, .014f),
                .. Many(21, i =>
                    [
                        Disc(
                            Blue,
                            .018f + i % 3 * .005f,
                            .006f,
                            i * 47 % 60 * .01f - .3f,
                            i * 31 % 58 * .01f - .29f,
                            .018f
                        ),
                    ]
                ),
            ],
        ["FourLegs"] = () =>
            [
                Box(White, .34f, .34f, .015f),
                Egg(Wood, .07f, .07f, .012f, 0, .2f, .014f),
                Egg(Dark, .075f, .05f, .012f, 0, .245f, .016f),
                Egg(Green, .07f, .1f, .012f, 0, .04f, .014f),
                .. Many(4, i =>
                    [Rod(i % 2 == 0 ? Blue : Sky, .022f, .03f * i - .045f, -.04f, .016f, .15f * i - .22f, -.26f, .016f)]
                ),
                Rod(Green, .02f, -.06f, .1f, .016f, -.22f, .2f, .016f),
                Rod(Green, .02f, .06f, .1f, .016f, .22f, .16f, .016f),
            ],
        // Three shadows that stand too close for one to be told from another.
        ["SixLegs"] = () =>
            [
                Box(White, .34f, .34f, .015f),
                Egg(Shadow, .2f, .1f, .01f, 0, -.02f, .014f),
                .. Many(3, i => [Egg(Shadow, .075f, .07f, .01f, .12f * i - .12f, .1f + i % 2 * .05f, .014f)]),
                .. Many(6, i =>
                    [Rod(Shadow, .018f, .06f * i - .15f, -.08f, .014f, .08f * i - .2f, -.25f - i % 2 * .02f, .014f)]
                ),
                Heart(Pink, .035f, .008f, .22f, .24f, .014f),
            ],
        // What a teacher draws beside a good answer.
        ["FlowerMark"] = () =>
            [
                Line(Red, .008f, [.. Enumerable.Range(0, 17).Select(i => Around(.008f + .0028f * i, 45 * i))]),
                .. Wheel(8, _ => Ring(Red, .02f, .007f, 0, .072f)),
            ],
        // A window over the street, in which it has snowed.
        ["StreetWindow"] = () =>
            [
                Box(Blue, .56f, .38f, .01f, 0, 1.12f, -.12f),
                .. Many(5, i =>
                    [
                        Box(Violet, .09f, .12f + i % 2 * .05f, .02f, .22f * i - .44f, .95f, -.09f),
                        Box(Yellow, .025f, .03f, .008f, .22f * i - .44f, 1f, -.067f).Glowing(),
                    ]
                ),
                .. Many(2, i =>
                    [
                        Box(White, .62f, .035f, .06f, 0, .74f + .76f * i),
                        Box(White, .035f, .38f, .06f, 1.18f * i - .59f, 1.12f),
                        Rod(White, .025f, 1.1f * i - .55f, 0, 0, 1.1f * i - .55f, .74f, 0),
                    ]
                ),
                Box(White, .68f, .02f, .1f, 0, .7f, .04f),
            ],
        ["StreetSnow"] = () =>
            [
                Box(White, .55f, .035f, .08f, 0, .8f, -.02f),
                .. Many(7, i => [Egg(White, .1f, .05f + i * 3 % 4 * .012f, .07f, .16f * i - .48f, .83f, -.02f)]),
            ],
        // A railway over the heads, from one end to the other.
        ["RailLine"] = () =>
            [
                Rod(Wood, .03f, -1.35f, 0, 0, -1.35f, 1.72f, 0),
                Rod(Wood, .03f, 1.35f, 0, 0, 1.35f, 1.72f, 0),
                Box(Ink, 1.35f, .015f, .05f, 0, 1.6f),
                .. Many(2, i => [Box(Red, .03f, .08f, .07f, 2.6f * i - 1.3f, 1.7f)]),
            ],
        // Its front is its back.
        ["ToyTrain"] = () =>
            [
                Box(Green, .3f, .075f, .075f, 0, .12f, 0, .03f),
                Box(Cream, .302f, .018f, .077f, 0, .1f),
                .. Row(5, i => Box(Sky, .035f, .028f, .077f, .11f * i - .22f, .155f)),
                .. Many(2, i => [Ball(Yellow, .02f, .6f * i - .3f, .1f).Glowing()]),
                .. Many(4, i => [Disc(Ink, .03f, .08f, .14f * i - .21f, .03f)]),
            ],
        ["ToyDriver"] = () =>
            [
                Egg(Ink, .035f, .04f, .035f, 0, .03f),
                Ball(0xF6D5B5, .042f, 0, .095f),
                Can(Ink, .044f, .014f, 0, .125f),
                Ball(Ink, .006f, -.014f, .095f, .041f),
                Ball(Ink, .006f, .014f, .095f, .041f),
            ],
        // An open book on a stand, and one of its pages, which turns about the middle.
        ["OpenBook"] = () =>
            [
                Rod(Wood, .025f, 0, 0, -.05f, 0, .85f, -.05f),
                Can(Wood, .2f, .02f, 0, .02f, -.05f),
                Box(Blue, .38f, .26f, .015f, 0, 1.1f, -.02f),
                Box(Wood, .3f, .02f, .05f, 0, .83f, .01f),
                .. Many(2, i =>
                    [Box(Cream, .17f, .235f, .015f, .36f * i - .18f, 1.1f), .. Written(.36f * i - .18f, 1.1f, .016f)]
                ),
            ],
        ["BookPage"] = () =>
            [Box(White, .17f, .235f, .003f, .18f), .. Written(.18f, 0, .003f), .. Written(.18f, 0, -.003f)],
        ["Petal"] = () => [Heart(Pink, .045f, .006f)],
        // All that one might need, should it come to that.
        ["HugeBag"] = () =>
            [
                Box(Dark, .42f, .5f, .22f, 0, .55f, 0, .16f),
                Box(Straw, .3f, .16f, .05f, 0, .4f, .2f),
                .. Many(2, i => [Box(Wood, .035f, .51f, .235f, .44f * i - .22f, .55f)]),
                Line(Wood, .025f, (-.14f, 1.03f, 0), (-.1f, 1.16f, 0), (.1f, 1.16f, 0), (.14f, 1.03f, 0)),
                Rod(Wood, .018f, .3f, .95f, .05f, .42f, 1.35f, .05f),
                Line(Wood, .018f, (.42f, 1.35f, .05f), (.45f, 1.43f, .05f), (.52f, 1.4f, .05f)),
                Egg(Red, .07f, .1f, .04f, -.3f, 1.1f, .04f),
                Egg(Red, .03f, .05f, .035f, -.22f, 1.07f, .05f),
                Can(White, .04f, .16f, -.12f, 1.1f, -.08f),
            ],
        // A heart that can be heard, on its stand.
        ["HeartPole"] = () => [Can(Ink, .16f, .02f, 0, .02f), Rod(Ink, .02f, 0, 0, 0, 0, 1.1f, 0)],
        ["BigHeart"] = () => [Heart(Red, .26f, .06f).Glowing(.4f)],
        // Toys leap out of it on springs. The lid turns about the back edge.
        ["ToyChest"] = () =>
            [
                Box(Red, .8f, .25f, .28f, 0, .27f, 0, .04f),
                Box(Ink, .73f, .01f, .21f, 0, .522f),
                .. Many(2, i => [Box(Yellow, .82f, .03f, .3f, 0, .03f + i * .46f)]),
                .. Many(5, i => [Star(i % 2 == 0 ? White : Yellow, .1f, .015f, .3f * i - .6f, .27f, .29f)]),
            ],
        ["ToyChestLid"] = () =>
            [Box(Red, .82f, .05f, .3f, 0, .05f, .3f, .04f), Star(Yellow, .16f, .015f).Turn(x: -90).At(0, .11f, .3f)],
        ["ToySpring"] = () =>
            Row(12, i => Hoop(i % 2 == 0 ? White : Sky, .055f, .012f).Turn(z: 9).At(0, .04f + .08f * i)),
        ["ToyBear"] = () =>
            [
                Ball(Wood, .2f, 0, .18f).Glowing(.25f),
                .. Many(2, i =>
                    [Ball(Wood, .075f, .28f * i - .14f, .35f), Ball(Cream, .045f, .28f * i - .14f, .35f, .045f)]
                ),
                Egg(Cream, .09f, .07f, .05f, 0, .13f, .175f),
                Ball(Ink, .028f, 0, .165f, .222f),
                .. Many(2, i => [Ball(Ink, .022f, .15f * i - .075f, .225f, .185f)]),
            ],
        ["ToyDuck"] = () =>
            [
                Ball(Yellow, .18f, 0, .17f).Glowing(.35f),
                Egg(Orange, .08f, .025f, .08f, 0, .13f, .19f),
                Egg(Yellow, .03f, .07f, .03f, .02f, .37f),
                .. Many(2, i => [Ball(Ink, .024f, .16f * i - .08f, .215f, .15f)]),
            ],
        ["ToyClown"] = () =>
            [
                Ball(White, .17f, 0, .16f).Glowing(.35f),
                Cone(Blue, .13f, .01f, .14f, 0, .42f),
                Ball(Yellow, .045f, 0, .57f),
                Ball(Red, .04f, 0, .16f, .175f),
                .. Many(2, i =>
                    [Ball(Red, .075f, .32f * i - .16f, .2f), Ball(Ink, .02f, .13f * i - .065f, .22f, .15f)]
                ),
                Line(Red, .012f, (-.07f, .09f, .155f), (0, .065f, .165f), (.07f, .09f, .155f)),
            ],
        // Stars over a town that nobody has lit yet, and one that is.
        ["StarLine"] = () =>
            [
                Line(
                    Ink,
                    .01f,
                    [.. Enumerable.Range(0, 9).Select(i => (.34f * i - 1.36f, .011f * (i - 4) * (i - 4), 0f))]
                ),
                .. Many(5, i => [Star(Grey, .15f, .025f, .6f * i - 1.2f, -.14f + .06f * MathF.Abs(i - 2))]),
            ],
        ["LitStar"] = () => [Star(Yellow, .17f, .03f).Glowing(1)],
        // Who stops before it dances on the spot.
        ["Signal"] = () =>
            [
                Rod(Grey, .03f, -.55f, -1.95f, 0, -.55f, .1f, 0),
                Rod(Grey, .025f, -.55f, 0, 0, -.3f, 0, 0),
                Box(Ink, .42f, .15f, .06f, 0, 0, 0, .05f),
                .. Many(3, i => [Disc(Deep(Grey), .1f, .012f, .26f * i - .26f, 0, .06f)]),
            ],
        ["SignalRed"] = () => [Disc(Red, .115f, .02f).Glowing(1)],
        ["SignalGreen"] = () => [Disc(0x35D6A0, .115f, .02f).Glowing(1)],
        // What passengers hold on to, each strap a thing of its own, which hangs from its upper end.
        ["StrapRail"] = () =>
            [
                .. Many(2, i => [Rod(Grey, .025f, 2.7f * i - 1.35f, 0, 0, 2.7f * i - 1.35f, 2.1f, 0)]),
                Rod(Grey, .022f, -1.35f, 2.1f, 0, 1.35f, 2.1f, 0),
            ],
        ["Strap"] = () => [Rod(Cream, .018f, 0, 0, 0, 0, -.17f, 0), Ring(White, .075f, .016f, 0, -.25f).Glowing(.35f)],
        // The sun of a breakfast.
        ["EggSun"] = () => [.. Many(7, i =>
                {
                    // SinCos gives the sine first, hence y before x; the other way round, the
                    // first lobe would lie at the top and the rest would follow clockwise. A full
                    // turn is split by 7, the same number that Many counts to, so the lobes close
                    // the circle without a gap or a double: lobe 0 lies at the right, at x 1 and y
                    // 0, and each next one is about 51.4 degrees further on. Whoever changes one 7
                    // must change the other.
                    var (y, x) = MathF.SinCos(i * MathF.Tau / 7);
                    // The two remainders make the rim uneven without chance, so the egg looks the
                    // same whenever it is built. Widths run .34, .38, .42 and start over, while
                    // heights switch between .3 and .35, so six lobes differ and lobe 6 repeats
                    // the size of lobe 0. Lobe 1, for example, is .38 by .35. Their centres are
                    // .36 from the middle, well within the .62 by .6 of the large white that
                    // follows, which therefore joins them into one shape. The yolk comes forward
                    // by .03 and is thicker, so it stands out of the white.
                    return [Egg(White, .34f + i % 3 * .04f, .3f + i % 2 * .05f, .02f, .36f * x, .36f * y).Glowing(.5f)];
                }), Egg(White, .62f, .6f, .03f).Glowing(.5f), Egg(Yellow, .3f, .3f, .11f, 0, 0, .03f).Shiny().Glowing(.35f)],
        // It has been sat on for three years.
        ["LunchStone"] = () => [Egg(Grey, .62f, .75f, .34f, 0, .42f), Egg(Leaf, .2f, .06f, .2f, -.3f, 1.02f, .05f)],
        // Half of an applause: a glove that looks to the other one, on its stick.
        ["ClapHand"] = () =>
            [
                Egg(White, .06f, .15f, .13f, 0, .32f).Glowing(.35f),
                .. Many(4, i =>
                    [
                        Rod(
                                White,
                                .034f,
                                0,
                                .38f,
                                .068f * i - .102f,
                                0,
                                .56f - .03f * MathF.Abs(i - 1.5f),
                                .08f * i - .12f
                            )
                            .Glowing(.35f),
                    ]
                ),
                Rod(White, .036f, 0, .3f, .08f, .05f, .42f, .2f).Glowing(.35f),
                Can(Red, .085f, .03f, 0, .17f),
                Rod(Gold, .02f, 0, -.5f, 0, 0, .15f, 0),
            ],
    };

    /// <summary>
    /// SixLegs gives this one colour to its body, heads and legs, and that is what lets them run
    /// into one another; a second colour for any of them would tell the figures apart. The places
    /// help: the three heads are at x -.12, 0 and .12 and .075 to each side, so neighbours overlap,
    /// and the middle one is .05 higher. The six legs spread from .06 apart at the top to .08 apart
    /// at the feet, and every second foot is .02 lower.
    /// </summary>
    const uint Shadow = 0x5A5678;

    /// <summary>
    /// Turns a distance and an angle into a point for Line, flat at z 0, counted from the right and
    /// going up first. FlowerMark makes its spiral with it: for i from 0 to 16 the angle grows by
    /// 45 degrees and the radius by .0028, so the line goes round exactly twice, from .008 to
    /// .0528. There it meets the petals, rings of radius .02 whose centres are .072 out and which
    /// so begin at about .052. Changing the number of points or the step moves that end away from
    /// them.
    /// </summary>
    static (float, float, float) Around(float radius, float degrees)
    {
        // The angle is turned into radians, which MathF expects, and the sine comes out first, so
        // it is taken as y. Angles need not stay below 360: the spiral's go up to 720, and the
        // second round simply passes the same directions again with a larger radius.
        var (y, x) = MathF.SinCos(degrees * MathF.PI / 180);
        // Point 1 of the spiral has the radius .0108 at 45 degrees, which gives about (.0076,
        // .0076, 0); point 16, after two rounds, is back on the right at about (.0528, 0, 0). A
        // radius of 0 gives the middle, whatever the angle.
        return (radius * x, radius * y, 0);
    }

    /// <summary>Lines of a page that can't be read from a seat.</summary>
    static Part[] Written(float x, float y, float z) =>
        Row(6, i => Box(Grey, i == 5 ? .07f : .13f, .008f, .002f, x, y + .15f - .06f * i, z));

    /// <summary>It hangs from its upper edge.</summary>
    public static Part[] Sock(uint colour) =>
        [
            Box(colour, .045f, .09f, .025f, 0, -.1f, 0, .02f),
            Box(White, .048f, .018f, .028f, 0, -.02f),
            Egg(colour, .085f, .042f, .03f, .045f, -.19f),
            Box(Wood, .008f, .025f, .03f, 0, .005f),
        ];

    /// <summary>Somebody who sits on a bench and listens.</summary>
    static Part[] Guest(uint coat, uint hair) =>
        [
            Egg(coat, .13f, .2f, .12f, 0, .2f),
            Rod(coat, .05f, -.06f, .06f, .05f, -.06f, .04f, .2f),
            Rod(coat, .05f, .06f, .06f, .05f, .06f, .04f, .2f),
            Ball(0xF6D5B5, .11f, 0, .46f),
            Egg(hair, .12f, .09f, .12f, 0, .51f, -.02f),
            Ball(Ink, .012f, -.035f, .45f, .105f),
            Ball(Ink, .012f, .035f, .45f, .105f),
        ];
}
