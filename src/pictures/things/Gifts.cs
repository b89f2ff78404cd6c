/*
 * Draws gifts as arrays of Part, picked by numeric id. Of is the way in: its arm for the id runs,
 * composes pieces from the imported static classes, and returns the finished array, or null for an
 * id without an arm. Within an arm the order of Turn and At matters, since a part moved out first
 * and turned afterwards swings round the centre, while one turned first spins in place. Some arms
 * borrow whole builders from Items, such as Bow, Steam and Curry, so a change there alters gifts
 * too. PortraitFrame and ScarfEnd hold pieces kept apart from the switch, and nothing here changes
 * between calls.
 */
using static Pictures.Kit;
using static Pictures.Things.Pieces;

namespace Pictures.Things;

/// <summary>What viewers give to performers, by the ids of `gifts.csv`.</summary>
static class Gifts
{
    /// <summary>
    /// The flower dome of 3000001 takes its colours from here by remainder, so the length and the
    /// divisor 3 belong together: a shorter array would fail with an index out of range, and a
    /// fourth colour would not be reached. The lower ring of six uses i % 3 and runs Red, Pink,
    /// Yellow twice. The ring of four above it uses (i + 1) % 3 and runs Pink, Yellow, Red, Pink,
    /// so the two rings start on different colours.
    /// </summary>
    static readonly uint[] Three = [Red, Pink, Yellow];

    /// <summary>A drawing in its frame, without the head.</summary>
    public static Part[] PortraitFrame =>
        [Box(Wood, .8f, .95f, .07f), Box(Sky, .65f, .8f, .09f), Egg(Yellow, .42f, .25f, .1f, 0, -.55f, .03f)];

    /// <summary>
    /// Callers must expect null for an unknown id. Many arms place parts by integer arithmetic,
    /// where i / 2 drops the remainder before the float factor applies: in 3000011, i = 3 gives the
    /// sign +1 and step 1, so x is .4 + .12 = .52, and i * .06f would not do the same. Arrays
    /// indexed by plain i, as in 3000051 and 3000052, need as many entries as the Row has parts. In
    /// 3000037 the last three parts get 1320, 1440 and 1560 degrees, which come to 240, 0 and 120.
    /// </summary>
    public static Part[]? Of(int id) =>
        id switch
        {
            3000001 =>
            [
                // A dome of flowers that look all ways, so that it can be turned.
                .. Many(6, i => Flower(Three[i % 3], .27f).At(0, 0, .42f).Turn(x: -22).Turn(y: 60 * i).At(0, .3f)),
                .. Many(4, i =>
                    Flower(Three[(i + 1) % 3], .25f).At(0, 0, .38f).Turn(x: -58).Turn(y: 45 + 90 * i).At(0, .42f)
                ),
                .. Many(6, i =>
                    new[] { Egg(Leaf, .16f, .05f, .3f).At(0, 0, .5f).Turn(x: -8).Turn(y: 30 + 60 * i).At(0, .16f) }
                ),
                Cone(Sky, .12f, .6f, .5f, 0, -.35f),
                .. Flower(Pink, .2f).Turn(x: -90).At(0, .76f),
                Hoop(Red, .345f, .03f, 0, -.38f),
                .. Items.Bow(Red, .34f).Turn(x: 26).At(0, -.38f, .37f),
            ],
            3000002 =>
            [
                Cone(Orange, .45f, .62f, .35f, 0, -.4f),
                .. Round(10, _ => Box(Straw, .03f, .33f, .03f).Turn(x: 14).At(0, -.4f, .53f)),
                Egg(Pink, .7f, .28f, .7f, 0, .05f),
                Egg(Pink, .5f, .25f, .5f, 0, .3f),
                Ball(Red, .18f, 0, .62f).Shiny(),
                Rod(Leaf, .025f, 0, .75f, 0, .15f, .95f, 0),
            ],
            3000003 =>
            [
                Hoop(Red, .5f, .25f, 0, .4f),
                .. Row(3, i => Hoop(White, .24f, .035f).Turn(z: 90).At(0, 0, .5f).Turn(y: -50 + 50 * i).At(0, .4f)),
                .. ScarfEnd(.62f).Turn(z: 7).At(.3f, -.35f, .55f),
                .. ScarfEnd(.48f).Turn(z: -9).At(-.25f, -.22f, .62f),
            ],
            3000004 =>
            [
                .. PortraitFrame,
                Ball(0xFFDCC2, .35f, 0, .05f, .02f),
                Egg(Dark, .4f, .25f, .2f, 0, .3f, .02f),
                Ball(Ink, .05f, -.13f, .05f, .36f),
                Ball(Ink, .05f, .13f, .05f, .36f),
                Line(Red, .025f, (-.12f, -.1f, .35f), (0, -.16f, .35f), (.12f, -.1f, .35f)),
            ],
            3000005 =>
            [
                Box(Cream, 1, .72f, .04f),
                Box(Gold, .9f, .62f, .05f),
                Box(Cream, .85f, .57f, .055f),
                .. Row(3, i => Box(Grey, .5f - .12f * i, .03f, .06f, 0, .25f - .2f * i)),
                Star(Red, .2f, .08f, .55f, -.32f),
                Rod(Red, .05f, .5f, -.45f, .03f, .45f, -.65f, .03f),
                Rod(Red, .05f, .6f, -.45f, .03f, .65f, -.65f, .03f),
            ],
            3000006 =>
            [
                Box(Wood, .75f, .3f, .55f, 0, -.4f),
                Box(Red, .68f, .05f, .48f, 0, -.1f),
                Box(Wood, .75f, .08f, .55f, 0, .25f, -.65f).Turn(x: -60).At(0, .25f, -.2f),
                Can(Gold, .14f, .4f).Turn(z: 90).At(-.15f, .02f),
                Ball(White, .14f, .45f, .25f),
                Cone(Pink, .3f, .05f, .18f, .45f, .08f),
                Line(Gold, .05f, (.75f, -.4f, 0), (1, -.4f, 0), (1, -.2f, 0)),
            ],
            3000007 =>
            [
                Plate(White, .03f, (-1, .1f), (1, 0), (-.8f, -.45f)).Turn(x: -70),
                Plate(Sky, .03f, (-.85f, 0), (1, 0), (-.7f, -.5f)).At(0, -.02f, .05f).Turn(y: 4),
            ],
            3000008 => Items.Bow(Red, 1),
            3000009 =>
            [
                Ball(White, .42f, 0, .4f),
                Cone(White, .7f, .15f, .5f, 0, -.4f),
                Hoop(Yellow, .2f, .07f, 0, .02f),
                Ball(Ink, .05f, -.14f, .42f, .4f),
                Ball(Ink, .05f, .14f, .42f, .4f),
                Line(Ink, .02f, (-.1f, .28f, .4f), (0, .23f, .42f), (.1f, .28f, .4f)),
                Line(Grey, .02f, (0, .8f, 0), (0, 1.1f, 0)),
            ],
            3000010 =>
            [
                Box(Red, .95f, .2f, .65f, 0, -.1f),
                Box(White, .46f, .2f, .56f, -.42f, 0),
                Ball(Red, .11f, -.42f, .2f),
                Box(Yellow, .2f, .16f, .22f, .25f, .08f, -.28f),
                Box(Yellow, .2f, .16f, .22f, .65f, .08f, -.28f),
                Ball(Green, .17f, .3f, .1f, .15f),
                Egg(Orange, .2f, .12f, .12f, .65f, .12f, .12f),
                Ball(Red, .12f, .45f, .1f, .42f),
            ],
            3000011 =>
            [
                Box(Yellow, 1, .55f, .04f).Cut(Disc(0, .16f, .3f, -1)).Cut(Disc(0, .16f, .3f, 1)),
                Box(Cream, .78f, .44f, .05f),
                Egg(Blue, .4f, .22f, .06f, 0, -.22f, .04f),
                Egg(Dark, .16f, .18f, .08f, 0, .12f, .06f),
                .. Row(2, i => Ball(0xFFC9A6, .11f, i * .66f - .33f, .03f, .09f)),
                .. Row(4, i =>
                    Rod(
                        Red,
                        .025f,
                        (i % 2 * 2 - 1) * (.4f + i / 2 * .12f),
                        .22f - i / 2 * .02f,
                        .07f,
                        (i % 2 * 2 - 1) * (.46f + i / 2 * .12f),
                        .32f - i / 2 * .04f,
                        .07f
                    )
                ),
            ],
            3000012 => Bear(Wood, Straw),
            3000013 =>
            [
                Form(Sky, Shape.Ellipsoid(.85f, .7f, .85f).Cut(Shape.Box(2, 1, 2, .01f).At(0, -1.3f, 0))).Shiny(),
                Ball(Red, .2f, -.3f, .3f, .52f).Shiny(),
                Ball(Yellow, .2f, .3f, .05f, .68f).Shiny(),
                Ball(Leaf, .18f, .15f, .58f, .25f).Shiny(),
                Can(White, .95f, .05f, 0, -.35f),
            ],
            3000014 =>
            [
                Can(0x9FE0D0, .35f, .5f, 0, -.45f).Shiny(),
                Ball(0x9FE0D0, .33f, 0, .1f).Shiny(),
                // The marble lies in the neck, between two pieces of glass.
                Ball(Blue, .17f, 0, .5f).Shiny(),
                Can(0x9FE0D0, .18f, .12f, 0, .7f).Shiny(),
                Can(Blue, .22f, .1f, 0, .86f),
                Can(White, .36f, .2f, 0, -.5f),
            ],
            3000015 => [.. Boot(Red).At(-.35f, 0, -.2f), .. Boot(Red).At(.35f, 0, .2f)],
            3000016 =>
            [
                Can(Sky, .42f, .6f, 0, -.2f).Shiny(),
                Can(Wood, .25f, .14f, 0, .52f),
                Can(Straw, .425f, .3f, 0, -.5f),
                .. Round(6, i => Star(i % 2 == 0 ? Yellow : White, .13f, .03f, 0, -.4f + i % 3 * .3f, .42f)),
            ],
            3000017 =>
            [
                // Its halves hang from the cord and have just sprung open.
                Rod(Red, .03f, 0, .8f, 0, 0, 1.05f, 0),
                .. Many(2, i =>
                    new[] { Bowl(Gold, .58f, .05f).Shiny(), Bowl(Red, .53f, .04f) }
                        .Turn(z: 90)
                        .At(0, -.58f)
                        .Turn(z: -32)
                        .Turn(y: 180 * i)
                        .At(0, .8f)
                ),
                Box(White, .12f, .68f, .02f, 0, .05f),
                Box(Red, .12f, .06f, .025f, 0, -.6f),
                .. Row(12, i =>
                    Box(new[] { Red, Yellow, Blue, Pink }[i % 4], .09f, .09f, .015f, round: .01f)
                        .Turn(40 * i, 65 * i, 25 * i)
                        .At(0, 0, .2f + .11f * (i % 4))
                        .Turn(y: 137.5f * i)
                        .At(0, -.2f - .06f * i)
                ),
            ],
            3000018 =>
            [
                .. Wheel(4, i => Plate(new[] { Red, Yellow, Blue, Green }[i], .05f, (0, 0), (0, .75f), (.5f, .45f)))
                    .At(0, .25f, .1f),
                Ball(White, .1f, 0, .25f, .2f),
                Rod(Wood, .05f, 0, .25f, 0, 0, -1.05f, 0),
            ],
            3000019 =>
            [
                .. Row(4, i => Box(i % 2 == 0 ? White : Cream, .85f, .07f, .55f, 0, -.3f + .16f * i).Turn(y: i * 4)),
                Box(Red, .07f, .36f, .58f, 0, -.05f),
                Box(Red, .88f, .36f, .06f, 0, -.05f),
                .. Items.Bow(Red, .25f).Turn(x: -70).At(0, .35f),
            ],
            3000020 =>
            [
                Cone(Sky, .2f, .55f, .55f, 0, -.15f).Shiny(),
                Can(Sky, .35f, .05f, 0, -.95f),
                Can(Sky, .08f, .15f, 0, -.8f),
                Can(Pink, .46f, .12f, 0, .1f),
                Ball(White, .36f, -.15f, .5f),
                Ball(Pink, .3f, .25f, .5f, .1f),
                Strawberry(.22f).At(0, .9f, .05f),
                Rod(Wood, .05f, .3f, .5f, -.1f, .65f, 1.1f, -.2f),
            ],
            3000021 =>
            [
                Egg(Violet, .95f, .36f, .36f).Turn(z: 15),
                Egg(Yellow, .4f, .3f, .3f, .6f, .2f, .12f),
                Box(Cream, .5f, .4f, .4f, -.5f, -.15f, 0, .2f).Turn(z: 15),
                .. Items.Steam(.5f),
            ],
            3000022 =>
            [
                Box(Sky, .8f, 1, .04f, 0, 0, -.1f),
                .. Row(5, i =>
                    Rod(
                        new[] { Red, Yellow, Blue, Green, Orange }[i],
                        .06f,
                        -.55f + .27f * i,
                        -.7f,
                        0,
                        -.55f + .27f * i,
                        .55f,
                        0
                    )
                ),
                .. Row(5, i => Star(Yellow, .13f, .03f, -.55f + .27f * i, .7f, .03f)),
                Box(White, .8f, .12f, .12f, 0, -.2f),
            ],
            3000023 =>
            [
                .. Wheel(12, i => Rod(i % 2 == 0 ? Red : Yellow, .05f, 0, .3f, 0, 0, .85f, 0).Glowing()),
                .. Wheel(12, i => Ball(i % 2 == 0 ? Yellow : Pink, .09f, 0, 1, 0).Glowing()),
                Ball(White, .16f).Glowing(),
            ],
            3000024 =>
            [
                Disc(Blue, .6f, .13f).Turn(y: 20).At(.42f, -.2f, -.25f),
                Egg(Blue, .46f, .46f, .2f).Turn(y: 20).At(.42f, -.2f, -.25f),
                Disc(Red, .6f, .13f).Turn(y: 20).At(-.34f, -.2f, .25f),
                Egg(Red, .46f, .46f, .2f).Turn(y: 20).At(-.34f, -.2f, .25f),
                Line(
                    Yellow,
                    .05f,
                    (-.2f, .3f, .2f),
                    (-.1f, .62f, .1f),
                    (.1f, .75f, 0),
                    (.3f, .6f, -.1f),
                    (.3f, .3f, -.2f)
                ),
            ],
            3000025 =>
            [
                Can(Gold, .48f, .42f, 0, -.2f).Shiny(),
                Line(Gold, .08f, (.4f, -.4f, 0), (.75f, 0, 0), (.95f, .45f, 0)),
                Cone(Gold, .06f, .22f, .1f, 1, .55f).Turn(z: 0),
                Ring(Gold, .35f, .06f, -.55f, -.05f),
                Hoop(Yellow, .48f, .05f, 0, .2f),
            ],
            3000026 =>
            [
                Star(Yellow, .5f, .12f, .45f, .4f).Glowing(.4f),
                .. Row(3, i =>
                    Rod(
                        new[] { Orange, Pink, Sky }[i],
                        .08f,
                        .2f - .1f * i,
                        .3f - .15f * i + .2f * (1 - i),
                        -.1f,
                        -.75f - .08f * i,
                        -.3f - .22f * i + .2f * (1 - i),
                        -.1f
                    )
                ),
            ],
            3000027 =>
            [
                .. Row(16, i =>
                    Box(new[] { Red, Yellow, Blue, Green, Pink }[i % 5], .11f, .11f, .015f)
                        .Turn(x: i * 47, y: i * 31, z: i * 23)
                        .At(-.75f + i % 4 * .5f + i / 4 % 2 * .2f, -.75f + i / 4 * .5f, i % 3 * .2f)
                ),
            ],
            3000028 =>
            [
                Cone(Yellow, .95f, .65f, .6f),
                Cone(Dark, .7f, .6f, .08f, 0, .6f).Shiny(),
                Ball(White, .25f, 0, .78f),
                Ball(Red, .13f, 0, 1).Shiny(),
                Can(White, 1.1f, .05f, 0, -.62f),
            ],
            3000029 =>
            [
                Ball(White, .6f, 0, -.4f),
                Ball(White, .42f, 0, .4f),
                Cone(Red, .3f, .2f, .2f, 0, .85f),
                Hoop(Blue, .36f, .1f, 0, .08f),
                Ball(Ink, .05f, -.14f, .5f, .38f),
                Ball(Ink, .05f, .14f, .5f, .38f),
                Cone(Orange, .08f, .02f, .15f).Turn(x: 90).At(0, .38f, .52f),
                Rod(Dark, .04f, .5f, -.2f, 0, .95f, .15f, 0),
                Rod(Dark, .04f, -.5f, -.2f, 0, -.95f, .15f, 0),
                Ball(Ink, .05f, 0, -.25f, .58f),
                Ball(Ink, .05f, 0, -.5f, .6f),
            ],
            3000030 =>
            [
                Heart(Red, .65f, .3f, 0, .4f).Shiny(),
                Line(White, .02f, (0, -.25f, 0), (.1f, -.6f, 0), (-.05f, -1, 0)),
            ],
            3000031 =>
            [
                Egg(Wood, .45f, .6f, .45f, 0, -.1f),
                Egg(Dark, .52f, .3f, .52f, 0, .35f),
                Rod(Dark, .05f, 0, .6f, 0, .08f, .85f, 0),
                Box(Straw, .15f, .1f, .3f, 0, -.1f, .5f),
                Ball(Ink, .08f, 0, -.35f, .38f),
            ],
            3000032 =>
            [
                .. Bear(Dark, Wood),
                Rod(Ink, .05f, .35f, -.1f, .55f, .2f, .15f, .6f),
                Ball(Ink, .1f, .18f, .2f, .62f),
            ],
            3000033 =>
            [
                Ball(Red, .6f, 0, .3f).Shiny(),
                Rod(Straw, .05f, 0, -.2f, 0, 0, -1.05f, 0),
                Egg(0xC23A30, .5f, .2f, .5f, 0, -.12f).Shiny(),
                Rod(Dark, .03f, 0, .85f, 0, .08f, 1.05f, 0),
            ],
            3000034 =>
            [
                Can(Red, .22f, .55f, 0, -.5f),
                Hoop(Yellow, .22f, .05f, 0, -.2f),
                Hoop(Yellow, .22f, .05f, 0, -.75f),
                Ball(Cream, .4f, 0, .35f),
                Egg(Ink, .41f, .25f, .41f, 0, .55f),
                Ball(Ink, .04f, -.14f, .33f, .38f),
                Ball(Ink, .04f, .14f, .33f, .38f),
                Ball(Red, .05f, 0, .2f, .38f),
            ],
            3000035 =>
            [
                Disc(Red, .7f, .3f),
                Disc(Cream, .62f, .32f),
                .. Wheel(3, _ => Egg(Ink, .13f, .2f, .03f, 0, .22f, .32f)),
                .. Wheel(12, _ => Ball(Gold, .06f, 0, .67f, .24f)),
                Box(Wood, .6f, .1f, .3f, 0, -.85f),
            ],
            3000036 =>
            [
                Cone(Sky, .95f, .3f, .5f),
                Cone(White, .55f, .28f, .23f, 0, .3f),
                .. Round(7, i => Ball(White, .13f, 0, .08f - i % 2 * .1f, .55f)),
                Can(White, 1.1f, .06f, 0, -.52f),
                .. Round(6, _ => Strawberry(.13f).At(0, -.35f, .95f)),
            ],
            3000037 => [.. Row(14, i => Takoyaki(
                        i < 6 ? i * 60
                            : i < 11 ? 30 + (i - 6) * 72
                            : i * 120,
                        i < 6 ? .5f
                            : i < 11 ? .38f
                            : .18f,
                        i < 6 ? -.6f
                            : i < 11 ? -.15f
                            : .28f
                    )), .. Row(1, _ => Ball(Wood, .26f, 0, .65f)), Egg(Dark, .2f, .1f, .2f, 0, .85f), .. Round(15, i => Egg(i % 5 == 0 ? Red : Leaf, .075f, .05f, .05f, 0, -.4f + i % 3 * .43f, .73f - i % 3 * .17f)), Rod(Straw, .03f, 0, .8f, 0, .25f, 1.25f, 0), Box(Red, .8f, .06f, .8f, 0, -.85f)],
            3000038 =>
            [
                Plate(
                    Orange,
                    .05f,
                    (0, .95f),
                    (.2f, .45f),
                    (.6f, .65f),
                    (.45f, .25f),
                    (.95f, .1f),
                    (.5f, -.15f),
                    (.6f, -.5f),
                    (.1f, -.35f),
                    (0, -.45f),
                    (-.1f, -.35f),
                    (-.6f, -.5f),
                    (-.5f, -.15f),
                    (-.95f, .1f),
                    (-.45f, .25f),
                    (-.6f, .65f),
                    (-.2f, .45f)
                ),
                Rod(Red, .035f, 0, .7f, .05f, 0, -.95f, .02f),
                Rod(Red, .025f, 0, -.1f, .05f, .6f, .1f, .05f),
                Rod(Red, .025f, 0, -.1f, .05f, -.6f, .1f, .05f),
            ],
            3000039 =>
            [
                Rod(Wood, .07f, -1, .8f, 0, 1, .8f, 0),
                .. Row(10, i =>
                    Line(
                        Cream,
                        .07f,
                        (-.85f + .19f * i, .8f, 0),
                        (-.8f + .19f * i, .2f, .06f),
                        (-.9f + .19f * i, -.3f, 0),
                        (-.83f + .19f * i, -.85f, .05f)
                    )
                ),
                Ball(Pink, .13f, .3f, -.1f, .15f),
                Ball(Green, .1f, -.4f, .2f, .15f),
            ],
            3000040 =>
            [
                Box(Blue, .6f, .65f, .12f, 0, -.05f),
                Box(Blue, .35f, .25f, .1f, -.75f, .3f),
                Box(Blue, .35f, .25f, .1f, .75f, .3f),
                Box(White, .06f, .65f, .14f, -.1f, -.05f),
                Box(White, .06f, .65f, .14f, .1f, -.05f),
                Egg(Red, .2f, .11f, .05f, .37f, -.2f, .13f),
                Plate(Red, .03f, (-.12f, 0), (-.3f, .12f), (-.3f, -.12f)).At(.37f, -.2f, .13f),
                Box(Yellow, .58f, .07f, .13f, 0, -.6f),
            ],
            // A golden puff in the shape of a volcano, and what comes out of it is cream.
            3000041 =>
            [
                .. Round(8, i => Egg(Pastry, .42f, .34f, .42f, 0, -.45f, .55f)),
                .. Round(6, i => Egg(Pastry, .34f, .32f, .34f, 0, -.02f, .36f)),
                Cone(Pastry, .85f, .45f, .45f, 0, -.15f),
                Hoop(White, .3f, .16f, 0, .32f),
                .. Round(5, i => Rod(White, .13f, 0, .28f, .4f, 0, i % 2 * .2f - .22f, .84f - i % 2 * .12f)),
                Ball(White, .27f, 0, .45f),
                Ball(White, .17f, .04f, .74f),
                Ball(White, .1f, -.3f, .92f),
                Ball(White, .08f, .3f, 1.04f),
            ],
            3000042 =>
            [
                Ball(Orange, .55f, 0, .1f),
                .. Wheel(9, _ => Ball(Yellow, .22f, 0, .6f, -.05f)).At(0, .1f),
                Ball(White, .13f, -.2f, .28f, .45f),
                Ball(White, .13f, .2f, .28f, .45f),
                Ball(Ink, .06f, -.2f, .28f, .56f),
                Ball(Ink, .06f, .2f, .28f, .56f),
                Egg(Red, .3f, .14f, .1f, 0, -.12f, .5f),
                .. Row(4, i => Box(White, .04f, .05f, .03f, -.18f + .12f * i, -.04f, .6f)),
                Box(Blue, .85f, .2f, .5f, 0, -.75f, 0, .18f),
            ],
            3000043 => Shell(Pink),
            3000044 =>
            [
                .. Row(3, i =>
                    Egg(
                        i == 1 ? 0xE7B98E : White,
                        .45f,
                        .32f,
                        .42f,
                        -.42f + .42f * i,
                        i == 1 ? .2f : -.1f,
                        i == 1 ? -.2f : .15f
                    )
                ),
                Can(Wood, .95f, .15f, 0, -.45f),
                Hoop(Dark, .95f, .05f, 0, -.3f),
                .. Items.Steam(.6f),
            ],
            3000045 =>
            [
                Ball(0xC9E88A, .5f, 0, -.25f).Shiny(),
                Form(0xC9E88A, Shape.Capsule(new(0, -.1f, 0), new(0, .45f, 0), .45f, .22f)).Shiny(),
                Rod(Dark, .035f, 0, .6f, 0, .06f, .9f, 0),
                Egg(Leaf, .2f, .08f, .04f, .25f, .85f).Turn(z: 5),
                Egg(White, .07f, .16f, .03f, -.25f, -.05f, .42f),
            ],
            3000046 =>
            [
                .. Items.Bell(Yellow, Violet).Sized(.7f).At(.25f, -.3f),
                Box(Red, .35f, .45f, .06f, -.4f, .2f),
                Box(Gold, .22f, .06f, .08f, -.4f, .3f),
                Line(White, .03f, (-.4f, .65f, 0), (-.1f, .9f, 0), (.25f, .4f, 0)),
            ],
            3000047 =>
            [
                .. Row(5, i =>
                    Box(new[] { Red, Orange, Yellow, Green, Blue }[i], .85f, .17f, .05f, 0, .68f - .34f * i, 0, .02f)
                        .Turn(z: 10)
                ),
            ],
            3000048 =>
            [
                Box(White, .6f, .85f, .06f),
                Box(Red, .6f, .2f, .07f, 0, .6f),
                .. Items.Bow(Gold, .28f).At(0, .35f, .1f),
                Ring(Gold, .18f, .07f, 0, -.3f, .06f),
            ],
            3000049 =>
            [
                Ball(Leaf, .55f, 0, 0),
                .. Round(9, _ => Rod(0x2E7D46, .05f, 0, -.35f, .45f, 0, .35f, .45f)),
                .. Flower(Pink, .3f).Turn(x: -35).At(0, .6f, .15f),
                Cone(Orange, .4f, .55f, .25f, 0, -.65f),
            ],
            3000050 =>
            [
                Ball(Violet, .38f, .35f, .55f).Shiny(),
                Cone(Grey, .12f, .28f, .65f).Turn(z: -32).At(-.15f, -.25f),
                Hoop(Gold, .3f, .07f).Turn(z: -32).At(.2f, .32f),
                Star(Yellow, .2f, .05f, -.5f, .6f),
                Star(Yellow, .14f, .05f, .75f, -.1f),
            ],
            3000051 =>
            [
                .. Row(5, i =>
                    Ball(
                            i % 2 == 0 ? Sky : 0xD9C7F2,
                            .42f - .07f * i,
                            new[] { -.3f, .45f, .2f, -.6f, .75f }[i],
                            new[] { .2f, .45f, -.35f, -.4f, -.05f }[i],
                            i * .05f
                        )
                        .Shiny()
                ),
                Rod(Pink, .05f, -.1f, -1, .2f, .1f, -.6f, .2f),
            ],
            3000052 =>
            [
                .. Row(8, i =>
                    Ball(
                        i == 7 ? Yellow : White,
                        .27f,
                        new[] { -.5f, 0, .5f, -.25f, .25f, -.25f, .25f, 0 }[i],
                        new[] { -.3f, -.3f, -.3f, -.3f, -.3f, .12f, .12f, .53f }[i],
                        new[] { .25f, .25f, .25f, -.2f, -.2f, .05f, .05f, .05f }[i]
                    )
                ),
                Box(Wood, .85f, .08f, .6f, 0, -.63f),
                Box(Wood, .45f, .15f, .35f, 0, -.82f),
            ],
            3000053 =>
            [
                Disc(Red, .65f, .2f),
                Disc(White, .52f, .22f),
                Rod(Ink, .04f, 0, 0, .25f, 0, .35f, .25f),
                Rod(Ink, .04f, 0, 0, .25f, .22f, .05f, .25f),
                Ball(Gold, .24f, -.42f, .68f),
                Ball(Gold, .24f, .42f, .68f),
                Rod(Red, .07f, -.35f, -.55f, 0, -.5f, -.8f, 0),
                Rod(Red, .07f, .35f, -.55f, 0, .5f, -.8f, 0),
            ],
            3000054 =>
            [
                .. Items.Sunflower(.6f).At(0, .4f, .1f),
                Rod(Leaf, .06f, 0, .2f, 0, .05f, -1.1f, 0),
                Egg(Green, .3f, .13f, .05f, .32f, -.5f),
                Egg(Green, .3f, .13f, .05f, -.28f, -.7f),
            ],
            3000055 =>
            [
                .. Many(4, i =>
                    Crane(new[] { Red, Blue, Yellow, Green }[i]).Sized(.75f).At(i % 2 * .3f - .15f, .7f - .48f * i)
                ),
                Rod(White, .015f, 0, 1.2f, -.05f, 0, -1, -.05f),
            ],
            3000056 =>
            [
                .. Items.Curry(0xB5651D),
                .. Items.Curry(0xB5651D).At(0, -.2f),
                Rod(Grey, .05f, .9f, -.1f, .5f, .4f, .35f, .55f),
            ],
            3000057 => Train(),
            3000058 =>
            [
                Plate(
                    Straw,
                    .04f,
                    (-.95f, .65f),
                    (-.3f, .7f),
                    (.3f, .62f),
                    (.95f, .7f),
                    (.9f, 0),
                    (.97f, -.65f),
                    (.2f, -.6f),
                    (-.4f, -.7f),
                    (-.92f, -.62f),
                    (-.97f, 0)
                ),
                .. Row(5, i => Ball(Dark, .05f, -.6f + .2f * i, -.3f + MathF.Sin(i * 1.1f) * .2f, .05f)),
                Rod(Red, .05f, .4f, .05f, .06f, .65f, .35f, .06f),
                Rod(Red, .05f, .4f, .35f, .06f, .65f, .05f, .06f),
                Egg(Green, .2f, .15f, .05f, -.5f, .3f),
            ],
            3000059 =>
            [
                Ball(Yellow, .55f).Glowing(.5f),
                .. Wheel(10, i =>
                    Cone(Orange, .14f, .04f, i % 2 == 0 ? .17f : .11f, 0, i % 2 == 0 ? .7f : .64f).Glowing(.3f)
                ),
                Ball(Ink, .06f, -.17f, .08f, .53f),
                Ball(Ink, .06f, .17f, .08f, .53f),
                Line(Red, .03f, (-.12f, -.12f, .55f), (0, -.18f, .55f), (.12f, -.12f, .55f)),
            ],
            3000060 => OldMail.SmallBox(),
            _ => null,
        };

    /// <summary>
    /// The cloth is centred on the origin and reaches length above and below it, so the fringe
    /// starts at -length and hangs .15 further. With .62 the stripes lie at -.47 and -.25, measured
    /// up from the lower edge, and the fringe ends at -.77. The stripes are slightly wider and
    /// deeper than the cloth (.235 and .1 against .23 and .09) so that they show on its surface. A
    /// length below about .2 would push the upper stripe past the top edge. The caller tilts and
    /// places the result.
    /// </summary>
    static Part[] ScarfEnd(float length) =>
        [
            Box(Red, .23f, length, .09f),
            .. Row(2, i => Box(White, .235f, .06f, .1f, 0, -length + .15f + .22f * i)),
            .. Row(4, i => Rod(White, .035f, -.17f + .113f * i, -length, 0, -.17f + .113f * i, -length - .15f, 0)),
        ];
}
