/*
 * Makes plants, garden furniture and outdoor toys from coloured solids, one numbered article per
 * call. Of selects a switch arm, and the arm joins single parts and spread runs into one new Part
 * array. Some arms borrow a finished group, such as Flower or Items.Sunflower, and then turn or
 * move it as a whole. Wherever a part is both turned and moved, Turn comes before At, and that
 * order matters because a turn made after the move would generally leave the part somewhere else.
 * Positions are plain numbers repeated between neighbouring parts, so resizing one part usually
 * means adjusting those that touch it.
 */
using static Pictures.Kit;
using static Pictures.Things.Furniture;
using static Pictures.Things.Pieces;

namespace Pictures.Things;

/// <summary>What grows, and what one plays with outside. `c` is the colour of the article.</summary>
static class InTheGarden
{
    /// <summary>
    /// Gives null for a number without an arm. In 69 the remainders scatter the spots: i * 5 % 3
    /// runs 0, 2, 1, 0, 2, so the last coordinate is -.3, .3, 0, -.3, .3. The three green sizes
    /// .01, .0101 and .0102 differ slightly so that overlapping tops don't coincide. In 43, i == 3
    /// must be tested first, or the top box would be Wood. In 98 the upper disc turns Sky when `c`
    /// is White, to stay visible. In 99, steps of 2.4 radians, about 137.5 degrees, wind the
    /// oranges round at radius .6 while they climb from 1.72 to 2.42.
    /// </summary>
    public static Part[]? Of(int number, uint c) =>
        number switch
        {
            4 =>
            [
                Can(Cream, .3f, .4f, 0, -.5f),
                Dome(c, .75f, .5f),
                .. Round(6, _ => Ball(White, .12f, 0, .22f, .6f)),
                Ball(White, .14f, 0, .42f),
            ],
            6 =>
            [
                Can(Wood, .28f, .95f).Turn(z: 90),
                Can(Straw, .22f, .96f).Turn(z: 90),
                Box(Straw, .85f, .04f, .2f, 0, .26f),
                Can(Dark, .17f, .22f).Turn(x: 90).At(-.55f, -.35f),
                Can(Dark, .17f, .22f).Turn(x: 90).At(.55f, -.35f),
            ],
            22 =>
            [
                Can(Cream, .2f, .4f, 0, -.4f).Glowing(.4f),
                Dome(c, .7f, .55f).Glowing(.4f),
                .. Round(5, _ => Ball(Cream, .11f, 0, .26f, .58f).Glowing()),
                Can(Leaf, .5f, .06f, 0, -.82f),
            ],
            36 =>
            [
                Cone(c, .28f, .42f, .34f, 0, -.7f),
                Can(Dark, .36f, .03f, 0, -.37f),
                Rod(Dark, .05f, 0, -.5f, 0, 0, .1f, 0),
                .. Round(7, i =>
                    Egg(i % 2 == 0 ? Leaf : Green, .17f, .55f, .06f, 0, .4f).Turn(x: 22 + i % 2 * 20).At(0, 0, .08f)
                ),
                Egg(Green, .16f, .6f, .07f, 0, .55f),
            ],
            37 =>
            [
                Cone(c, .32f, .45f, .25f, 0, -.6f),
                Ball(Green, .5f, 0, .05f),
                .. Round(8, _ => Rod(Leaf, .04f, 0, -.25f, .42f, 0, .35f, .42f)),
                .. Flower(Red, .22f).Turn(x: -50).At(0, .55f, .1f),
            ],
            38 =>
            [
                Cone(Red, .3f, .42f, .25f, 0, -.8f),
                Rod(Leaf, .05f, 0, -.6f, 0, 0, .3f, 0),
                .. Items.Sunflower(.55f).At(0, .45f, .1f),
                Egg(Green, .28f, .1f, .05f, .25f, -.25f),
                Egg(Green, .28f, .1f, .05f, -.25f, -.1f),
            ],
            39 =>
            [
                .. Many(3, i =>
                    new[]
                    {
                        Box(Blue, .4f, .09f, .3f, -.2f + .2f * i, -.85f + .62f * i),
                        Line(
                            Dark,
                            .05f,
                            (-.2f + .2f * i, -.75f + .62f * i, 0),
                            (-.1f + .2f * i, -.55f + .62f * i, 0),
                            (-.25f + .2f * i, -.45f + .62f * i, 0)
                        ),
                        Egg(Leaf, .32f, .14f, .25f, -.25f + .2f * i, -.4f + .62f * i),
                    }
                ),
                Rod(Wood, .05f, .65f, -1, -.2f, .65f, .9f, -.2f),
                .. Row(3, i => Box(Wood, .5f, .04f, .3f, .15f, -.97f + .62f * i, -.05f)),
            ],
            40 =>
            [
                Can(Grey, .95f, .12f, 0, -.7f),
                Can(Sky, .82f, .14f, 0, -.7f).Shiny(),
                Can(Grey, .15f, .4f, 0, -.35f),
                Cone(Grey, .2f, .5f, .09f, 0, .05f),
                Can(Sky, .42f, .1f, 0, .06f).Shiny(),
                .. Round(7, _ => Line(Sky, .05f, (0, .2f, 0), (0, .65f, .12f), (0, .5f, .35f), (0, .1f, .5f))),
            ],
            41 =>
            [
                Line(c, .1f, (.7f, -.85f, .3f), (.35f, -.7f, .3f), (-.45f, .4f, .3f)),
                Line(c, .1f, (.7f, -.85f, -.3f), (.35f, -.7f, -.3f), (-.45f, .4f, -.3f)),
                Form(c, Shape.Box(.72f, .04f, .28f, .03f).Turn(z: -54).At(-.02f, -.18f, 0)),
                Box(Red, .25f, .05f, .35f, -.65f, .38f),
                .. Legs(Blue, .2f, .3f, -.95f, .4f, .05f).At(-.7f, 0),
                .. Row(4, i => Rod(Blue, .04f, -.9f, -.7f + .3f * i, -.3f, -.9f, -.7f + .3f * i, .3f)),
            ],
            42 =>
            [
                Line(c, .07f, (-1, -.9f, .4f), (-.85f, .8f, 0), (-1, -.9f, -.4f)),
                Line(c, .07f, (1, -.9f, .4f), (.85f, .8f, 0), (1, -.9f, -.4f)),
                Rod(c, .07f, -.85f, .8f, 0, .85f, .8f, 0),
                .. Many(2, i =>
                    new[]
                    {
                        Rod(Grey, .025f, -.65f + .85f * i, .8f, 0, -.65f + .85f * i, -.4f, .05f),
                        Rod(Grey, .025f, -.2f + .85f * i, .8f, 0, -.2f + .85f * i, -.4f, .05f),
                        Box(i == 0 ? Yellow : Blue, .27f, .05f, .15f, -.42f + .85f * i, -.42f, .05f),
                    }
                ),
            ],
            43 => [.. Row(4, i => Box(
                        i == 3 ? White
                            : i % 2 == 0 ? Straw
                            : Wood,
                        .85f - .12f * i,
                        .19f,
                        .5f - .06f * i,
                        0,
                        -.7f + .4f * i
                    )), .. Row(3, i => Box(Dark, .18f, .05f, .02f, 0, -.7f + .4f * i, .5f - .06f * i))],
            44 =>
            [
                Hoop(c, .85f, .12f, 0, 0),
                Can(Ink, .82f, .04f, 0, 0),
                Star(Yellow, .35f, .03f).Turn(x: -90).At(0, .05f),
                .. Round(6, _ => Rod(Grey, .05f, 0, 0, .85f, 0, -.5f, .85f)),
            ],
            45 =>
            [
                Box(Wood, 1, .14f, 1, 0, -.5f),
                Box(Straw, .88f, .16f, .88f, 0, -.48f),
                Cone(Straw, .42f, .2f, .22f, -.3f, -.12f, -.2f),
                Cone(Red, .24f, .32f, .2f, .4f, -.12f, .15f),
                Line(Yellow, .03f, (.1f, .05f, .15f), (.4f, .38f, .15f), (.7f, .05f, .15f)),
                Rod(Blue, .05f, -.3f, -.3f, .6f, .1f, -.1f, .7f),
                Egg(Blue, .15f, .05f, .12f, -.4f, -.3f, .6f),
            ],
            69 =>
            [
                Can(Green, .72f, .01f, -.45f),
                Can(Green, .72f, .0101f, .45f, 0, .06f),
                Can(Green, .6f, .0102f, 0, 0, -.25f),
                .. Row(5, i => Can(0x7ACB74, .17f + i % 2 * .06f, .013f, -.8f + .4f * i, 0, i * 5 % 3 * .3f - .3f)),
                .. Row(7, i =>
                    Can(i % 2 == 0 ? White : Yellow, .055f, .016f, -.9f + .3f * i, 0, (i * 4 + 1) % 3 * .3f - .3f)
                ),
            ],
            97 =>
            [
                Can(Grey, .3f, .06f, 0, .06f),
                Rod(White, .045f, 0, .1f, 0, 0, 2.5f, 0),
                Can(White, .72f, .04f, 0, .82f),
                Cone(c, 1, .62f, .12f, 0, 2.2f),
                Cone(White, .6f, .28f, .1f, 0, 2.42f),
                Cone(c, .27f, .06f, .09f, 0, 2.61f),
                Ball(c, .07f, 0, 2.73f),
                Can(Yellow, .07f, .1f, .45f, .95f, .2f),
                Can(Red, .07f, .1f, -.1f, .95f, .5f),
            ],
            98 =>
            [
                Can(c, .62f, .06f, 0, .9f),
                Can(c == White ? Sky : White, .5f, .06f, 0, .97f),
                Line(
                    c,
                    .06f,
                    (-.52f, .9f, -.25f),
                    (-.58f, 1.6f, -.48f),
                    (-.36f, 2, -.55f),
                    (0, 2.12f, -.57f),
                    (.36f, 2, -.55f),
                    (.58f, 1.6f, -.48f),
                    (.52f, .9f, -.25f)
                ),
                Heart(c, .26f, .05f, 0, 1.62f, -.52f),
                Rod(c, .04f, -.56f, 1.5f, -.46f, .56f, 1.5f, -.46f),
                .. Legs(c, .4f, .4f, .05f, .85f, .06f),
            ],
            99 =>
            [
                Box(White, .48f, .34f, .48f, 0, .36f, 0, .08f),
                Box(Dark, .4f, .03f, .4f, 0, .7f),
                Rod(Dark, .09f, 0, .7f, 0, 0, 1.5f, 0),
                Ball(Green, .62f, 0, 2.05f),
                Ball(Leaf, .42f, -.42f, 1.75f, .1f),
                Ball(Green, .42f, .42f, 1.8f, -.1f),
                .. Row(8, i =>
                    Ball(Orange, .11f, .6f * MathF.Sin(i * 2.4f), 1.72f + .1f * i, .6f * MathF.Cos(i * 2.4f))
                ),
            ],
            100 =>
            [
                .. Row(8, i =>
                    Plate(White, .035f, (-.09f, 0), (.09f, 0), (.09f, .62f), (0, .75f), (-.09f, .62f))
                        .At(-.98f + .28f * i, 0)
                ),
                .. Row(2, i => Box(White, 1.08f, .045f, .03f, 0, .2f + .3f * i, -.05f)),
            ],
            101 =>
            [
                Cone(c, .42f, .36f, .36f, 0, .36f),
                Rod(c, .06f, .3f, .25f, 0, .85f, .78f, 0),
                Cone(c, .07f, .17f, .07f).Turn(z: -45).At(.9f, .82f),
                Line(c, .05f, (-.36f, .62f, 0), (-.72f, .6f, 0), (-.66f, .25f, 0), (-.4f, .15f, 0)),
                Hoop(White, .38f, .035f, 0, .7f),
            ],
            102 =>
            [
                Box(Wood, 1, .17f, .32f, 0, .17f),
                Box(Dark, .93f, .03f, .26f, 0, .34f),
                .. Many(5, i =>
                    new[]
                    {
                        Rod(
                            Leaf,
                            .03f,
                            -.76f + .38f * i,
                            .3f,
                            i % 2 * .16f - .08f,
                            -.76f + .38f * i,
                            .72f + i % 2 * .14f,
                            i % 2 * .16f - .08f
                        ),
                        Egg(Green, .13f, .05f, .07f, -.66f + .38f * i, .5f, .05f),
                        Egg(
                            i % 2 == 0 ? c : White,
                            .17f,
                            .13f,
                            .17f,
                            -.76f + .38f * i,
                            .78f + i % 2 * .14f,
                            i % 2 * .16f - .08f
                        ),
                        Ball(Yellow, .07f, -.76f + .38f * i, .89f + i % 2 * .14f, i % 2 * .16f - .06f),
                    }
                ),
            ],
            103 =>
            [
                Plate(c, .95f, (-1, 0), (1, 0), (0, 1.35f)),
                Plate(Ink, .02f, (-.5f, .02f), (.5f, .02f), (0, 1.02f)).At(0, 0, .95f),
                Plate(White, .03f, (-.62f, .02f), (-.3f, .02f), (0, 1.15f)).At(0, 0, .97f),
                Plate(White, .03f, (.62f, .02f), (.3f, .02f), (0, 1.15f)).At(0, 0, .97f),
                Rod(Wood, .04f, 0, 1.3f, 1, 0, 1.3f, -1),
                Plate(Red, .015f, (0, 1.4f), (0, 1.75f), (.36f, 1.58f)).At(0, 0, .9f),
                Rod(Wood, .025f, 0, 1.3f, .9f, 0, 1.78f, .9f),
            ],
            _ => null,
        };
}
