/*
 * Looks up what is worn by number and builds its shapes anew at each call. OfPerformer answers for
 * accessories, OfRobot for the robot's parts, and both give null for a number they don't know,
 * which a caller must tell from a plain part that has shapes. Swaying holds back the piece that
 * moves by itself, so an accessory is complete only with both answers. The private helpers are the
 * common bodies of several entries, such as heads, packs and cloths, to which an entry adds its
 * own details. Each piece is built round its own origin, and pairs are mirrored about x 0.
 */
using static Pictures.Kit;
using static Pictures.Things.Pieces;

namespace Pictures.Things;

/// <summary>What performers wear, by the ids of `ornaments.csv`, and the robot's parts, by their models' numbers.</summary>
static class Wear
{
    /// <summary>The parts of an accessory that sway, and where they are attached; null when there are none.</summary>
    public static (Part[] Parts, Vector3 Foot)? Swaying(int id) =>
        id == 16 ? ([Egg(White, .14f, .36f, .14f, 0, .86f, .62f)], new(0, .5f, .62f)) : null;

    /// <summary>
    /// Knows the ids 1 to 20. The hat of id 16 comes without its plume, which Swaying returns
    /// together with the point to swing it about: the plume's centre is at y .86 and it is .36 high
    /// to each side, so its foot is at .5. Adding the plume here as well would show it twice, once
    /// standing still. In id 7 a box takes away all below y .15 and a smaller ellipsoid hollows out
    /// the rest, which leaves a shell about .07 thick. In id 6 i % 2 sets the dots in two rows, at
    /// y -.4 and -.3.
    /// </summary>
    public static Part[]? OfPerformer(int id) =>
        id switch
        {
            1 => Items.Bow(Red, .85f),
            2 =>
            [
                Form(White, Shape.Torus(.75f, .16f).Turn(x: 90).Turn(y: 25)),
                Form(Red, Shape.Torus(.75f, .12f).Turn(x: 90).Turn(y: 25).At(0, 0, .09f)),
                Star(Gold, .3f, .08f, .4f, -.55f, .45f),
            ],
            3 =>
            [
                Ring(Ink, .38f, .06f, -.45f),
                Ring(Ink, .38f, .06f, .45f),
                Rod(Ink, .05f, -.08f, .05f, 0, .08f, .05f, 0),
                Rod(Ink, .05f, .83f, .1f, 0, .85f, .1f, -.8f),
                Rod(Ink, .05f, -.83f, .1f, 0, -.85f, .1f, -.8f),
                .. Row(3, i => Box(Blue, .05f, .1f + .06f * i, .02f, .3f + .14f * i, -.12f + .05f * i)),
            ],
            4 => Apron(
                Blue,
                Box(Cream, .2f, .26f, .05f, .12f, -.2f, .2f),
                Box(Red, .04f, .14f, .05f, .12f, .05f, .23f)
            ),
            5 =>
            [
                Egg(Green, .85f, .33f, .8f, .05f, .1f),
                Hoop(Blue, .62f, .1f, 0, -.12f),
                Rod(Green, .06f, 0, .4f, 0, .05f, .6f, 0),
                .. Round(6, i => Ball(new[] { Red, Yellow, Blue }[i % 3], .11f, 0, .3f, .55f)),
            ],
            6 =>
            [
                Cone(Sky, .95f, .45f, .55f, 0, -.1f),
                Can(Yellow, .47f, .09f, 0, .48f),
                Egg(Green, .25f, .2f, .06f, -.25f, -.2f, .8f),
                Egg(Green, .2f, .13f, .06f, .35f, .1f, .65f),
                .. Round(16, i => Ball(Red, .035f, 0, -.4f + i % 2 * .1f, .88f)),
            ],
            7 =>
            [
                Form(
                    Red,
                    Shape
                        .Ellipsoid(.95f, .75f, .95f)
                        .Cut(Shape.Box(2, 1, 2, .01f).At(0, -.85f, 0))
                        .Cut(Shape.Ellipsoid(.88f, .68f, .88f))
                ),
                .. Round(8, _ => Rod(White, .025f, 0, .72f, 0, 0, .2f, .92f)),
                Rod(Grey, .045f, 0, -.8f, 0, 0, .9f, 0),
                Line(Wood, .07f, (0, -.7f, 0), (0, -.95f, 0), (.15f, -1.05f, 0), (.27f, -.92f, 0)),
            ],
            8 => Coat(Green, White),
            9 =>
            [
                Line(Ink, .08f, (-.65f, 0, 0), (-.55f, .5f, 0), (0, .78f, 0), (.55f, .5f, 0), (.65f, 0, 0)),
                Can(Yellow, .33f, .15f).Turn(z: 90).At(-.65f, -.15f),
                Can(Yellow, .33f, .15f).Turn(z: 90).At(.65f, -.15f),
                Can(Ink, .28f, .1f).Turn(z: 90).At(-.5f, -.15f),
                Line(Ink, .04f, (-.75f, -.4f, .1f), (-.5f, -.65f, .4f), (-.2f, -.65f, .5f)),
                Ball(Red, .1f, -.2f, -.65f, .5f),
            ],
            10 =>
            [
                Cone(Red, .95f, .35f, .85f, 0, -.15f),
                .. Round(9, _ => Rod(0xC23A30, .07f, 0, .65f, .32f, 0, -.9f, .88f)),
                Hoop(White, .36f, .17f, 0, .7f),
                Ball(Gold, .13f, 0, .62f, .5f),
                Hoop(Gold, .93f, .06f, 0, -.95f),
            ],
            11 => Apron(
                Orange,
                Can(Grey, .1f, .16f, -.15f, .1f, .22f),
                Line(
                    Violet,
                    .045f,
                    (.1f, .15f, .22f),
                    (.2f, .25f, .22f),
                    (.27f, .13f, .22f),
                    (.17f, .02f, .22f),
                    (.17f, -.07f, .22f)
                ),
                Ball(Violet, .05f, .17f, -.18f, .22f)
            ),
            12 =>
            [
                Can(Gold, .35f, .25f).Turn(x: 90).Shiny(),
                Box(Gold, .4f, .13f, .2f, .5f, .2f).Shiny(),
                Box(Ink, .1f, .04f, .15f, .35f, .33f),
                Ball(Red, .1f, 0, 0, .22f),
                Ring(Grey, .1f, .03f, -.42f, .05f),
                Line(Blue, .05f, (-.5f, 0, 0), (-.8f, .5f, 0), (-.3f, .95f, 0), (.3f, .85f, 0)),
            ],
            13 =>
            [
                Form(
                    Sky,
                    Shape.Tube(
                        (new(0, -.2f, 0), .74f),
                        (new(-.12f, .28f, -.05f), .52f),
                        (new(-.46f, .62f, -.1f), .31f),
                        (new(-.86f, .58f, -.1f), .17f),
                        (new(-1.08f, .26f, -.08f), .08f)
                    )
                ),
                Hoop(White, .76f, .14f, 0, -.34f),
                Ball(White, .19f, -1.12f, .08f, -.08f),
                Star(Yellow, .2f, .03f).Turn(x: -38).At(.02f, .2f, .6f),
            ],
            14 =>
            [
                Cone(Blue, .8f, .95f, .22f, 0, -.12f),
                Egg(Blue, .95f, .16f, .95f, 0, .1f),
                Can(Yellow, .82f, .06f, 0, -.32f),
                Egg(Ink, .6f, .06f, .42f).Turn(x: 14).At(0, -.4f, .78f),
                Box(White, .17f, .12f, .04f).Turn(x: -8).At(0, -.08f, .88f),
                Ball(Red, .045f, 0, -.07f, .93f),
            ],
            15 =>
            [
                // all round the head, with a hole for the face
                Form(
                    Ink,
                    Shape
                        .Ellipsoid(1.06f, 1, .99f)
                        .At(0, -.91f, -.05f)
                        .Cut(Shape.Ellipsoid(.78f, .7f, 1).At(0, -1.32f, .94f), .08f)
                        .Cut(Shape.Box(2, .5f, 2, .01f).At(0, -2.22f, 0), .1f)
                ),
                .. Many(2, i =>
                    new[] { Ball(White, .19f), Ball(Ink, .11f, 0, .01f, .11f) }.At(i * .64f - .32f, -.2f, .64f)
                ),
                Form(Orange, Shape.Capsule(new(0, -.42f, .8f), new(0, -.46f, 1.18f), .17f, .05f)),
            ],
            16 =>
            [
                Cone(Red, .8f, .86f, .5f, 0, .08f),
                Can(Ink, .89f, .05f, 0, .58f),
                Can(Yellow, .83f, .07f, 0, -.36f),
                Egg(Ink, .5f, .05f, .36f).Turn(x: 12).At(0, -.42f, .74f),
                Star(Gold, .25f, .05f).Turn(x: 5).At(0, .12f, .85f),
                Line(Yellow, .035f, (-.8f, .1f, .2f), (-.44f, -.18f, .78f), (.44f, -.18f, .78f), (.8f, .1f, .2f)),
            ],
            17 =>
            [
                Hoop(White, .84f, .085f, 0, -.42f),
                .. Round(16, _ => Egg(Blue, .035f, .115f, .06f).Turn(z: 40).At(0, -.42f, .89f)),
                Egg(White, .2f, .1f, .08f).Turn(z: 35).At(.66f, -.26f, .62f),
                Egg(White, .2f, .1f, .08f).Turn(z: -50).At(.84f, -.42f, .42f),
                Ball(Blue, .1f, .74f, -.37f, .56f),
            ],
            18 =>
            [
                Egg(Red, .9f, .72f, .88f, 0, -.06f),
                .. Round(12, _ => Egg(White, .06f, .06f, .03f).Turn(x: -22).At(0, .12f, .85f)),
                Hoop(White, .76f, .16f, 0, -.35f),
                Ball(White, .25f, 0, .78f),
            ],
            19 =>
            [
                Can(Yellow, .81f, .16f, 0, -.22f),
                .. Round(8, i =>
                    Plate(Yellow, .04f, (-.31f, -.2f), (.31f, -.2f), (0, .34f)).Turn(x: 4).At(0, .1f, .79f)
                ),
                .. Round(8, i => Ball(i % 2 == 0 ? Red : Sky, .07f, 0, -.2f, .82f)),
            ],
            20 =>
            [
                Form(
                    Ink,
                    Shape
                        .Torus(.9f, .05f)
                        .Turn(x: 90)
                        .At(0, -.82f, -.04f)
                        .Cut(Shape.Box(2, .5f, 1, .01f).At(0, -1.5f, 0))
                ),
                .. Many(2, i =>
                    new[]
                    {
                        Items.Spring(Grey, .07f, 5, .55f).At(0, .3f),
                        Star(Yellow, .24f, .08f, 0, .78f).Glowing(.5f),
                    }
                        .Turn(z: 22 - i * 44)
                        .At(i * .8f - .4f, 0, -.04f)
                ),
            ],
            _ => null,
        };

    /// <summary>
    /// The first digit of a number groups the parts: 2 for feet and what replaces them, 3 for
    /// heads, 4 for eyes, 6 for what is carried on the back, 7 for cloths. Pairs use i * .9f -
    /// .45f, which gives -.45 and .45. Where there are four, % and / pick the corner: for the
    /// wheels of 2000007, i 0 to 3 give x -.4, .4, -.4, .4 and z -.4, -.4, .4, .4. The five stars
    /// and flowers of 7000004 and 7000005 read x and y from two lists side by side, so both lists
    /// need as many entries as the loop counts.
    /// </summary>
    public static Part[]? OfRobot(int model) =>
        model switch
        {
            2000001 => Feet(Blue, part => part),
            2000002 =>
            [
                .. Many(2, i =>
                    new[]
                    {
                        Items.Spring(Grey, .22f, 4, .9f).At(i * .9f - .45f, .1f),
                        Box(Red, .3f, .13f, .4f, i * .9f - .45f, -.5f, .08f, .1f),
                    }
                ),
            ],
            2000003 => [.. Boot(Yellow).At(-.4f, 0, -.1f), .. Boot(Yellow).At(.4f, 0, .1f)],
            2000004 =>
            [
                .. Many(2, i =>
                    (Part[])
                        [
                            Box(Dark, .25f, .42f, .27f, i * .9f - .45f, .05f, -.05f, .12f),
                            Box(Dark, .27f, .2f, .42f, i * .9f - .45f, -.3f, .1f, .12f),
                            Box(Ink, .29f, .08f, .45f, i * .9f - .45f, -.55f, .1f),
                            .. Row(3, n =>
                                Rod(
                                    Red,
                                    .035f,
                                    i * .9f - .57f,
                                    .25f - .17f * n,
                                    .25f + .03f * n,
                                    i * .9f - .33f,
                                    .18f - .17f * n,
                                    .25f + .03f * n
                                )
                            ),
                        ]
                ),
            ],
            2000005 =>
            [
                .. Many(2, i =>
                    new[]
                    {
                        Rod(Orange, .1f, i * .9f - .45f, .5f, 0, i * .9f - .45f, -.3f, 0),
                        Plate(
                                Orange,
                                .06f,
                                (0, -.2f),
                                (-.35f, .45f),
                                (-.15f, .35f),
                                (0, .55f),
                                (.15f, .35f),
                                (.35f, .45f)
                            )
                            .Turn(x: 80)
                            .At(i * .9f - .45f, -.42f, .15f),
                    }
                ),
            ],
            2000006 =>
            [
                .. Many(2, i =>
                    new[]
                    {
                        Can(Ink, .45f, .14f).Turn(z: 90).At(i * .9f - .45f, -.2f),
                        Can(Yellow, .25f, .16f).Turn(z: 90).At(i * .9f - .45f, -.2f),
                    }
                ),
                Rod(Grey, .08f, -.5f, -.2f, 0, .5f, -.2f, 0),
                Box(Blue, .25f, .2f, .25f, 0, .3f),
                Rod(Grey, .07f, 0, .3f, 0, 0, -.2f, 0),
            ],
            2000007 =>
            [
                .. Row(4, i => Disc(Red, .26f, .09f, i % 2 * .8f - .4f, -.25f, i / 2 * .8f - .4f)),
                Box(Ink, .75f, .12f, .3f, 0, 0),
                Rod(Grey, .05f, -1, -.55f, .4f, 1, -.55f, .4f),
                Rod(Grey, .05f, -1, -.55f, -.4f, 1, -.55f, -.4f),
                .. Row(5, i => Box(Wood, .09f, .05f, .6f, -.8f + .4f * i, -.65f)),
            ],
            2000008 =>
            [
                .. Many(2, i =>
                    new[]
                    {
                        Rod(0x9DBF5A, .07f, i * .8f - .4f, -1, 0, i * .8f - .4f, 1, 0),
                        Hoop(Leaf, .075f, .025f, i * .8f - .4f, -.6f),
                        Hoop(Leaf, .075f, .025f, i * .8f - .4f, .4f),
                        Box(Blue, .2f, .1f, .25f, i * .8f - .4f, -.1f, .15f),
                    }
                ),
            ],
            2000009 =>
            [
                .. Many(2, i =>
                    new[]
                    {
                        Can(Cream, .27f, .42f, i * .9f - .45f, .1f),
                        Hoop(White, .28f, .12f, i * .9f - .45f, .5f),
                        Egg(Cream, .3f, .22f, .42f, i * .9f - .45f, -.35f, .12f),
                        Ring(Wood, .42f, .05f).Turn(x: 90).At(i * .9f - .45f, -.58f, .12f),
                    }
                ),
            ],
            3000001 => Head([]),
            3000002 =>
            [
                Box(Red, .8f, .62f, .5f),
                Box(Ink, .62f, .45f, .05f, 0, 0, .48f, .15f),
                Egg(Sky, .09f, .15f, .03f, -.2f, 0, .54f).Glowing(),
                Egg(Sky, .09f, .15f, .03f, .2f, 0, .54f).Glowing(),
                Rod(Grey, .035f, 0, .6f, 0, -.35f, 1, 0),
                Rod(Grey, .035f, 0, .6f, 0, .35f, 1, 0),
            ],
            3000003 =>
            [
                Ball(0xFFE9A0, .65f, 0, .2f).Glowing(.4f),
                Can(Grey, .32f, .25f, 0, -.55f),
                .. Row(3, i => Hoop(0x8E8BA5, .32f, .05f, 0, -.42f - .13f * i)),
                Egg(Ink, .07f, .12f, .03f, -.2f, .15f, .63f),
                Egg(Ink, .07f, .12f, .03f, .2f, .15f, .63f),
            ],
            3000004 => Head([
                .. Row(3, i => Rod(Leaf, .05f, 0, .55f, 0, -.3f + .3f * i, 1, 0)),
                .. Flower(Red, .25f).At(0, 1.05f, .05f),
                Egg(Green, .2f, .1f, .05f, -.35f, 1),
                Egg(Green, .2f, .1f, .05f, .35f, 1),
                Cone(Orange, .45f, .6f, .12f, 0, .58f),
            ]),
            3000005 => Head([
                Can(Blue, .55f, .15f, 0, .62f),
                Egg(Blue, .6f, .12f, .6f, 0, .8f),
                Egg(Ink, .5f, .05f, .3f, 0, .5f, .45f),
                Ball(Yellow, .1f, 0, .65f, .55f),
            ]),
            3000006 => Head([
                Cone(Red, .35f, .72f, .24f, 0, .78f),
                Hoop(White, .7f, .05f, 0, .98f),
                Can(Straw, .62f, .05f, 0, .95f),
                .. Row(3, i =>
                    Line(
                        Cream,
                        .05f,
                        (-.4f, 1.03f, -.1f + .15f * i),
                        (0, 1.08f, .05f + .1f * i),
                        (.4f, 1.03f, .15f * i)
                    )
                ),
                Disc(White, .16f, .05f).Turn(x: -70).At(.2f, 1.1f, .2f),
            ]),
            4000001 => OnVisor(Egg(Sky, .17f, .27f, .03f).Glowing()),
            4000002 => OnVisor(
                Line(Sky, .05f, (-.2f, .06f, 0), (-.1f, -.03f, 0), (0, -.06f, 0), (.1f, -.03f, 0), (.2f, .06f, 0))
                    .Glowing()
            ),
            4000003 => Eyes(_ =>
                [
                    Can(Gold, .33f, .35f).Turn(x: 90),
                    Can(Ink, .25f, .2f).Turn(x: 90).At(0, 0, .35f),
                    Disc(Sky, .21f, .03f, 0, 0, .55f).Shiny(),
                ]
            ),
            4000004 =>
            [
                Ring(Wood, .42f, .08f, -.48f, .1f),
                Ring(Wood, .42f, .08f, .48f, .1f),
                Disc(Sky, .4f, .04f, -.48f, .1f).Shiny(),
                Disc(Sky, .4f, .04f, .48f, .1f).Shiny(),
                Ball(Ink, .2f, -.48f, .1f, .02f),
                Ball(Ink, .2f, .48f, .1f, .02f),
                Rod(Wood, .07f, .75f, -.25f, 0, 1, -.7f, 0),
            ],
            4000005 => OnVisor(Egg(Sky, .24f, .33f, .03f).Glowing(), Star(Yellow, .16f, .03f, 0, .02f, .06f)),
            5000001 =>
            [
                Line(
                    Ink,
                    .12f,
                    (-.8f, .25f, 0),
                    (-.5f, -.1f, .05f),
                    (0, -.27f, .08f),
                    (.5f, -.1f, .05f),
                    (.8f, .25f, 0)
                ),
                Ball(Pink, .15f, -.95f, .4f),
                Ball(Pink, .15f, .95f, .4f),
            ],
            5000002 => Items.Trumpet(Gold),
            5000003 =>
            [
                Line(
                    Ink,
                    .12f,
                    (-.7f, -.25f, 0),
                    (-.35f, .1f, .05f),
                    (0, .2f, .08f),
                    (.35f, .1f, .05f),
                    (.7f, -.25f, 0)
                ),
            ],
            5000004 =>
            [
                Box(Ink, .8f, .45f, .2f, 0, 0, 0, .18f),
                .. Row(5, i => Box(Grey, .6f, .03f, .03f, 0, -.24f + .12f * i, .2f, .01f)),
                Ball(Red, .07f, .65f, .3f, .19f).Glowing(),
            ],
            6000001 => Pack(Red, Yellow, .7f),
            6000002 =>
            [
                .. Pack(Leaf, Orange, 1),
                Can(Sky, .2f, .7f).Turn(z: 90).At(0, 1.05f),
                Box(Leaf, .14f, .35f, .2f, .85f, -.2f, 0, .1f),
            ],
            6000003 =>
            [
                Box(Dark, .8f, .55f, .25f, 0, -.25f),
                Box(Wood, .82f, .3f, .27f, 0, .05f, .03f),
                Box(White, .25f, .16f, .03f, 0, .05f, .3f),
                Box(Gold, .08f, .1f, .04f, 0, -.3f, .28f),
                Line(Dark, .06f, (-.75f, .2f, 0), (-.4f, .9f, 0), (.4f, .9f, 0), (.75f, .2f, 0)),
            ],
            6000004 =>
            [
                Box(Grey, .6f, .7f, .4f, 0, -.15f).Shiny(),
                .. Row(3, i => Box(0x8E8BA5, .55f, .02f, .41f, 0, -.45f + .3f * i, 0, .01f)),
                Line(Wood, .07f, (-.5f, .5f, 0), (-.5f, .85f, 0), (.5f, .85f, 0), (.5f, .5f, 0)),
                Disc(Red, .17f, .03f, 0, -.15f, .41f),
            ],
            6000005 =>
            [
                Box(Wood, .65f, .06f, .4f, 0, -.7f),
                Box(Wood, .65f, .06f, .4f, 0, .5f),
                .. Row(5, i => Rod(Straw, .03f, -.6f + .3f * i, -.7f, .36f, -.6f + .3f * i, .5f, .36f)),
                .. Row(4, i =>
                    Rod(
                        Straw,
                        .03f,
                        i % 2 * 1.2f - .6f,
                        -.7f,
                        -.36f + i / 2 * .3f,
                        i % 2 * 1.2f - .6f,
                        .5f,
                        -.36f + i / 2 * .3f
                    )
                ),
                Ring(Leaf, .2f, .05f, 0, .7f),
                Egg(Leaf, .2f, .12f, .12f, .1f, -.52f),
            ],
            6000006 =>
            [
                .. Pack(Sky, White, .6f).At(0, -.35f),
                .. Many(3, i =>
                    new[]
                    {
                        Ball(new[] { Red, Yellow, Blue }[i], .3f, -.45f + .45f * i, .85f + i % 2 * .2f).Shiny(),
                        Rod(Ink, .015f, -.45f + .45f * i, .6f, 0, 0, .1f, 0),
                    }
                ),
            ],
            7000001 => Patch(
                Sky,
                [.. Row(9, i => Disc(White, .16f, .03f, -.55f + i % 3 * .55f, -.55f + i / 3 * .55f, .07f))]
            ),
            7000002 => Patch(White, [.. Row(4, i => Box(Red, .1f, .85f, .03f, -.63f + .42f * i, 0, .07f))]),
            7000003 => Patch(
                Yellow,
                [
                    .. Row(3, i => Box(Orange, .1f, .85f, .03f, -.5f + .5f * i, 0, .06f)),
                    .. Row(3, i => Box(Red, .85f, .1f, .03f, 0, -.5f + .5f * i, .07f)),
                ]
            ),
            7000004 => Patch(
                Ink,
                [
                    .. Row(5, i =>
                        Star(
                            Yellow,
                            .25f,
                            .03f,
                            new[] { -.5f, .5f, 0, -.5f, .5f }[i],
                            new[] { .5f, .5f, 0, -.5f, -.5f }[i],
                            .07f
                        )
                    ),
                ]
            ),
            7000005 => Patch(
                Green,
                [
                    .. Many(5, i =>
                        Flower(i % 2 == 0 ? White : Pink, .24f)
                            .At(new[] { -.5f, .5f, 0, -.5f, .5f }[i], new[] { .5f, .5f, 0, -.5f, -.5f }[i], .08f)
                    ),
                ]
            ),
            7000006 => Patch(
                Cream,
                [
                    Box(Pink, .47f, .33f, .03f, -.37f, .5f, .06f),
                    Box(Yellow, .32f, .33f, .03f, .51f, .5f, .06f),
                    Box(Sky, .3f, .47f, .03f, -.54f, -.37f, .06f),
                    Box(Violet, .49f, .22f, .03f, .34f, -.12f, .06f),
                    Box(Green, .49f, .2f, .03f, .34f, -.62f, .06f),
                    // Stitches over the seams
                    .. Row(5, i => Box(White, .03f, .09f, .03f, -.68f + .34f * i, .13f, .08f)),
                    .. Row(3, i => Box(White, .09f, .03f, .03f, -.19f, -.1f - .28f * i, .08f)),
                ]
            ),
            7000007 => Patch(
                Red,
                [
                    Box(White, .55f, .1f, .03f, 0, .45f, .07f),
                    Box(White, .55f, .1f, .03f, 0, .12f, .07f),
                    Box(White, .1f, .4f, .03f, 0, -.28f, .07f),
                ]
            ),
            7000008 => Patch(White, []),
            _ => null,
        };

    /// <summary>
    /// The parts in `pocket` are moved together by (0, -.1, -.02) after the caller has placed them,
    /// so their numbers are not the final ones: the cream box of id 4, given at y -.2 and z .2,
    /// ends at y -.3 and z .18. That puts its back, .05 behind its centre, at z .13, exactly on the
    /// front of the white pocket, which is at .08 and also .05 deep. The white pocket itself isn't
    /// moved, so a change to its depth or to the shift must be matched by the other. With nothing
    /// passed, the pocket stays empty.
    /// </summary>
    static Part[] Apron(uint colour, params Part[] pocket) =>
        [
            Box(colour, .65f, .55f, .09f, 0, -.35f, 0, .08f),
            Box(colour, .35f, .35f, .08f, 0, .4f, 0, .07f),
            Ring(White, .25f, .04f, 0, .85f),
            Rod(White, .05f, -.65f, .08f, 0, -1, -.05f, 0),
            Rod(White, .05f, .65f, .08f, 0, 1, -.05f, 0),
            Box(White, .38f, .27f, .05f, .05f, -.35f, .08f),
            .. pocket.At(0, -.1f, -.02f),
        ];

    /// <summary>
    /// The cone reaches from y -.85 to .55, and the fur sits at its ends: the collar at .55, the
    /// hem at -.82. The cuffs are just past the sleeves' ends at x -.9 and .9, and cover them. The
    /// buttons go down and forwards together, at y .2, -.1, -.4 and z .5, .56, .62, because the
    /// cone widens downwards: its radius there is about .48, .53 and .58, so each button stands a
    /// little out of the cloth. With a single z the lower ones would sink in. Changing the cone's
    /// radii therefore means setting the buttons again.
    /// </summary>
    static Part[] Coat(uint colour, uint fur) =>
        [
            Cone(colour, .65f, .42f, .7f, 0, -.15f),
            Form(colour, Shape.Capsule(new(-.35f, .4f, 0), new(-.9f, -.3f, 0), .2f, .17f)),
            Form(colour, Shape.Capsule(new(.35f, .4f, 0), new(.9f, -.3f, 0), .2f, .17f)),
            Hoop(fur, .35f, .15f, 0, .55f),
            Hoop(fur, .62f, .1f, 0, -.82f),
            Ball(fur, .2f, -.92f, -.35f),
            Ball(fur, .2f, .92f, -.35f),
            .. Row(3, i => Ball(Yellow, .07f, 0, .2f - .3f * i, .5f + .06f * i)),
        ];

    /// <summary>
    /// Parts in `hat` are added as they are, without being moved, so a caller places them from the
    /// head's centre; the head's top is at y .55, where the hats and stalks of the callers begin or
    /// dip in. An empty list gives the bare head of 3000001. The visor is centred at z .55 and .07
    /// deep, so its front is at .62, and the eyes are centred on just that plane: half of their
    /// thickness shows, the other half is sunk. Heads 3000002 and 3000003 have another shape and
    /// bring eyes of their own instead of using this.
    /// </summary>
    static Part[] Head(Part[] hat) =>
        [
            Box(White, .75f, .55f, .6f, 0, 0, 0, .4f),
            Box(Ink, .57f, .33f, .07f, 0, 0, .55f, .2f),
            Egg(Sky, .1f, .16f, .03f, -.23f, 0, .62f).Glowing(),
            Egg(Sky, .1f, .16f, .03f, .23f, 0, .62f).Glowing(),
            .. hat,
        ];

    /// <summary>
    /// `change` is applied to the two shoes alone, once for each, and what it returns takes the
    /// shoe's place; legs and soles stay as they are. A caller that wants plain shoes passes part
    /// =&gt; part, since the function is called without a check for null. The pieces overlap on
    /// purpose: the shoe reaches from y -.6 to 0 and the leg begins at -.05, so no gap shows at the
    /// ankle. The sole is .01 larger than the shoe on each side and goes down to -.61, which keeps
    /// it visible as a white rim.
    /// </summary>
    static Part[] Feet(uint colour, Func<Part, Part> change) =>
        [
            .. Row(2, i => change(Box(colour, .32f, .3f, .45f, i * .9f - .45f, -.3f, .08f, .2f))),
            .. Row(2, i => Can(White, .17f, .35f, i * .9f - .45f, .3f)),
            .. Row(2, i => Box(White, .33f, .06f, .46f, i * .9f - .45f, -.55f, .08f)),
        ];

    /// <summary>Eyes as they light up on the robot's face.</summary>
    static Part[] OnVisor(params Part[] eye) =>
        [Box(Ink, .95f, .5f, .05f, 0, 0, -.08f, .15f), .. Many(2, i => eye.At(i * .8f - .4f, 0))];

    /// <summary>
    /// Calls `eye` once for each side, with 0 for the one at x -.48 and 1 for the one at .48, so
    /// the two could differ; a caller who wants them alike ignores the number. OnVisor, by
    /// contrast, is handed finished parts, uses the same ones on both sides at -.4 and .4, and puts
    /// a dark panel behind them. In both cases the eye has to be built round x 0, because the place
    /// is added here, and a drawing that isn't symmetrical is repeated, not mirrored.
    /// </summary>
    static Part[] Eyes(Func<int, Part[]> eye) => Many(2, i => eye(i).At(i * .96f - .48f, 0));

    /// <summary>
    /// The pieces are gathered in one array so that Sized shrinks them together and they stay
    /// joined; the numbers hold for size 1. What a caller adds is not sized with them, which is why
    /// 6000002, with its roll and side bag, uses 1 and can measure from the same numbers. 6000006
    /// sizes first and moves afterwards, so its shift of -.35 counts in full: the flap's top, .45 +
    /// .28 = .73, becomes about .44 at .6 and then .09, just under the lower ends of the balloons'
    /// strings at .1.
    /// </summary>
    static Part[] Pack(uint colour, uint flap, float size) =>
        [
            .. new[]
            {
                Box(colour, .65f, .7f, .35f, 0, 0, 0, .22f),
                Box(flap, .66f, .28f, .37f, 0, .45f, .02f, .2f),
                Box(colour, .4f, .25f, .14f, 0, -.32f, .33f, .1f),
                Box(Ink, .08f, .13f, .04f, 0, .2f, .4f),
                Ring(colour, .16f, .05f, 0, .8f),
            }.Sized(size),
        ];

    /// <summary>
    /// The cloth's front is at z .08, and the motif is added without being moved, so each of its
    /// parts must reach further than that or it stays hidden inside. A part .03 deep at z .07 ends
    /// at .10 and stands out by .02. Depth also decides what lies on top: in 7000003 the orange
    /// bars are at .06 and the red ones at .07, so red covers orange where they cross and the two
    /// don't share a surface. In 7000006 the stitches at .08 lie over the patches at .06. An empty
    /// motif gives plain cloth, as for 7000008, which is not the same as null.
    /// </summary>
    static Part[] Patch(uint cloth, Part[] motif) => [Box(cloth, .9f, .9f, .08f, 0, 0, 0, .06f), .. motif];
}
