/*
 * Builds the models for a set of numbered furniture articles, many with a nautical theme, out of
 * simple coloured solids. A caller hands Of a number and a colour; a switch picks one arm, and
 * that arm assembles a new Part array with helpers imported statically from Kit and Furniture.
 * Row, Many, Round and Wheel yield runs of parts, which the spread operator flattens into the same
 * array as the single ones. The class has no fields, so nothing is kept here between calls. Its
 * case numbers don't overlap those of AtTheStation or InTheGarden, so a number answered here gets
 * null from both.
 */
using static Pictures.Kit;
using static Pictures.Things.Furniture;

namespace Pictures.Things;

/// <summary>For journeys that begin in bed. `c` is the colour of the article.</summary>
static class AtSea
{
    /// <summary>
    /// Gives null, not an empty array, for a number without an arm. Arms 14, 35, 58, 71, 72, 107
    /// and 109 ignore `c`. In 109, i * 3 % 4 runs 0, 3, 2, 1 and sets heights .9, 1.23, 1.12 and
    /// 1.01; Egg and Plate must share it, or bodies and tails separate. Its colour arrays hold four
    /// entries, so a larger count would throw. In 105 the Line points follow the Hoop's radius: .2²
    /// + .692² is about .72². In 106, squaring i - 3 drops the upper ends evenly from 1.5 in the
    /// middle to .735 at both sides.
    /// </summary>
    public static Part[]? Of(int number, uint c) =>
        number switch
        {
            10 =>
            [
                Form(c, Shape.Ellipsoid(1, .6f, .5f).Cut(Shape.Box(2, 1, 2, .01f).At(0, .95f, 0))),
                Box(Sky, .65f, .12f, .36f, .05f, -.02f),
                Box(White, .18f, .1f, .28f, -.45f, .12f),
                Rod(Wood, .05f, .15f, 0, -.2f, .15f, 1, -.2f),
                Plate(White, .03f, (.22f, .95f), (.22f, .25f), (.8f, .3f)).At(0, 0, -.2f),
                Plate(Yellow, .03f, (.1f, .95f), (.1f, .35f), (-.35f, .35f)).At(0, 0, -.2f),
            ],
            11 =>
            [
                Rod(Wood, .06f, -1, -.8f, 0, -.85f, .7f, 0),
                Rod(Wood, .06f, 1, -.8f, 0, .85f, .7f, 0),
                .. Row(5, i =>
                    Line(
                        i % 2 == 0 ? c : Cream,
                        .08f,
                        (-.85f, .55f, 0),
                        (-.5f, .05f, -.24f + .12f * i),
                        (0, -.12f, -.3f + .15f * i),
                        (.5f, .05f, -.24f + .12f * i),
                        (.85f, .55f, 0)
                    )
                ),
                Egg(Sky, .2f, .08f, .2f, -.45f, .18f),
            ],
            14 =>
            [
                Box(Straw, 1, .06f, .7f, 0, .2f),
                .. Legs(Wood, .85f, .55f, -.45f, .15f, .08f),
                Box(Sky, .94f, .015f, .64f, 0, .255f, 0, .01f),
                Egg(Green, .38f, .02f, .28f, -.35f, .268f, -.1f),
                Egg(Green, .25f, .02f, .26f, .48f, .268f, .15f),
                .. Row(5, i => Can(Red, .03f, .01f, -.4f + .2f * i, .28f, .2f - .08f * i)),
            ],
            35 =>
            [
                Ball(0xBFE3F5, .7f).Cut(Box(0, 1, .3f, 1, 0, .75f)).Shiny(),
                Hoop(White, .55f, .06f, 0, .45f),
                // the goldfish swims close to the glass, which can't be looked through
                Egg(Red, .19f, .12f, .06f).Turn(y: -17).At(-.2f, .03f, .665f),
                Plate(Red, .04f, (0, 0), (.2f, .14f), (.15f, 0), (.2f, -.14f)).At(-.06f, .03f, .69f),
                Ball(Ink, .028f, -.3f, .06f, .675f),
                Line(Leaf, .045f, (.36f, -.42f, .42f), (.3f, -.2f, .59f), (.38f, 0, .58f), (.31f, .2f, .59f)),
                Can(Straw, .4f, .06f, 0, -.66f),
            ],
            58 =>
            [
                Ball(Blue, .58f, 0, .15f).Shiny(),
                Egg(Green, .25f, .3f, .1f, -.2f, .3f, .5f),
                Egg(Green, .16f, .25f, .1f, .25f, 0, .5f),
                Ring(Gold, .68f, .05f, 0, .15f).Turn(z: 20, y: 20),
                Rod(Gold, .06f, 0, -.5f, 0, 0, -.75f, 0),
                Can(Wood, .38f, .07f, 0, -.8f),
            ],
            71 =>
            [
                Can(Sky, 1, .008f),
                Can(0xB9DDF8, .74f, .011f, .1f, 0, .05f),
                Can(Sky, .56f, .014f, .1f, 0, .05f),
                Can(White, .3f, .017f, .1f, 0, .05f),
                Can(Sky, .22f, .02f, .1f, 0, .05f),
            ],
            72 =>
            [
                Box(Wood, 1.1f, .72f, .05f),
                Box(Sky, 1, .62f, .06f),
                Egg(Green, .25f, .22f, .03f, -.6f, .2f, .05f),
                Egg(Green, .14f, .26f, .03f, -.42f, -.25f, .05f),
                Egg(Green, .4f, .2f, .03f, .35f, .25f, .05f),
                Egg(Green, .17f, .25f, .03f, .1f, -.15f, .05f),
                Egg(Green, .16f, .1f, .03f, .7f, -.3f, .05f),
                Ball(Red, .06f, .65f, .2f, .09f),
            ],
            75 =>
            [
                Disc(Sky, .78f, .04f),
                Ring(c, .85f, .13f),
                .. Wheel(8, _ => Ball(Gold, .05f, 0, .85f, .12f)),
                Egg(White, .28f, .12f, .04f, -.25f, .3f, .03f),
                Egg(Blue, .72f, .28f, .02f, 0, -.42f, .035f),
                Plate(White, .02f, (-.02f, 0), (-.02f, .36f), (-.24f, .04f)).At(.3f, -.22f, .06f),
                Plate(Red, .03f, (-.26f, -.02f), (.2f, -.02f), (.12f, -.13f), (-.18f, -.13f)).At(.3f, -.22f, .06f),
            ],
            104 =>
            [
                Box(c, .62f, .05f, .62f, 0, .52f, .35f).Turn(x: -8),
                Box(White, .2f, .055f, .625f, 0, .52f, .35f, .02f).Turn(x: -8),
                Box(c, .62f, .72f, .05f).Turn(x: -38).At(0, 1.05f, -.7f),
                Box(White, .2f, .725f, .055f, 0, 0, 0, .02f).Turn(x: -38).At(0, 1.05f, -.7f),
                .. Many(2, i =>
                    new[]
                    {
                        Rod(Wood, .05f, i * 1.34f - .67f, .05f, .75f, i * 1.34f - .67f, 1.62f, -1.15f),
                        Rod(Wood, .05f, i * 1.34f - .67f, .05f, -.7f, i * 1.34f - .67f, .68f, .95f),
                    }
                ),
                Box(White, .36f, .13f, .09f).Turn(x: -38).At(0, 1.5f, -.94f),
            ],
            105 =>
            [
                Hoop(c, .72f, .27f, 0, .27f),
                .. Round(4, _ =>
                    Line(
                        White,
                        .285f,
                        (-.2f, .27f, .692f),
                        (-.1f, .27f, .713f),
                        (0, .27f, .72f),
                        (.1f, .27f, .713f),
                        (.2f, .27f, .692f)
                    )
                ),
            ],
            106 =>
            [
                .. Row(7, i =>
                    Rod(
                        i % 2 == 0 ? c : Pale(c),
                        .18f,
                        .07f * (i - 3),
                        .35f,
                        -.25f,
                        .3f * (i - 3),
                        1.5f - .085f * (i - 3) * (i - 3),
                        -.48f
                    )
                ),
                Egg(Pale(c), .98f, .3f, .7f, 0, .32f, .1f),
                Egg(White, .8f, .16f, .52f, 0, .52f, .16f),
                Ball(White, .17f, .5f, .78f, .05f).Shiny(),
            ],
            107 =>
            [
                Can(Grey, .62f, .08f, 0, .08f),
                Cone(White, .5f, .44f, .25f, 0, .4f),
                Cone(Red, .44f, .39f, .25f, 0, .9f),
                Cone(White, .39f, .34f, .25f, 0, 1.4f),
                Cone(Red, .34f, .3f, .2f, 0, 1.85f),
                Can(Ink, .42f, .04f, 0, 2.08f),
                Can(Yellow, .22f, .2f, 0, 2.3f).Glowing(),
                Cone(Red, .33f, .04f, .16f, 0, 2.65f),
                Box(Wood, .13f, .2f, .04f, 0, .34f, .46f),
            ],
            108 =>
            [
                Egg(c, .42f, 1.5f, .075f, 0, 1.52f),
                Egg(White, .13f, 1.42f, .08f, 0, 1.52f),
                Box(Wood, .4f, .07f, .18f, 0, .07f),
            ],
            109 =>
            [
                Box(Wood, 1, .28f, .4f, 0, .3f),
                .. Row(2, i => Box(Straw, .44f, .2f, .02f, i * .96f - .48f, .3f, .4f)),
                .. Row(2, i => Ball(Gold, .035f, i * .2f - .1f, .3f, .43f)),
                Box(0x9FD6F2, .96f, .42f, .36f, 0, 1).Shiny(),
                Box(Straw, .965f, .07f, .365f, 0, .66f),
                Box(Ink, 1, .05f, .4f, 0, 1.45f),
                .. Many(4, i =>
                    new[]
                    {
                        Egg(
                            new[] { Red, Yellow, Orange, White }[i],
                            .1f,
                            .065f,
                            .03f,
                            -.6f + .4f * i,
                            .9f + i * 3 % 4 * .11f,
                            .365f
                        ),
                        Plate(new[] { Red, Yellow, Orange, White }[i], .015f, (0, 0), (-.09f, .07f), (-.09f, -.07f))
                            .At(-.67f + .4f * i, .9f + i * 3 % 4 * .11f, .37f),
                    }
                ),
                .. Row(3, i =>
                    Line(
                        Leaf,
                        .025f,
                        (-.8f + .78f * i, .72f, .36f),
                        (-.76f + .78f * i, .9f, .37f),
                        (-.82f + .78f * i, 1.08f, .36f)
                    )
                ),
            ],
            110 =>
            [
                Plate(c, .05f, (-.62f, 0), (.62f, 0), (.66f, .8f), (.5f, 1.7f), (0, 2.5f), (-.5f, 1.7f), (-.66f, .8f))
                    .At(0, 0, -.3f),
                .. Many(2, i =>
                    new[]
                    {
                        Line(
                            c,
                            .07f,
                            (i * 1.24f - .62f, .05f, .02f),
                            (i * 1.32f - .66f, .8f, .04f),
                            (i - .5f, 1.7f, 0),
                            (0, 2.5f, -.25f)
                        ),
                        Line(
                            c,
                            .07f,
                            (i * 1.24f - .62f, .05f, -.25f),
                            (i * 1.32f - .66f, .8f, -.25f),
                            (i - .5f, 1.7f, -.25f),
                            (0, 2.5f, -.25f)
                        ),
                    }
                ),
                Box(Wood, .64f, .05f, .28f, 0, .07f),
                Box(Wood, .62f, .04f, .26f, 0, .8f),
                Box(Wood, .5f, .04f, .24f, 0, 1.5f),
                .. Row(4, i =>
                    Box(new[] { Red, White, Yellow, Green }[i], .06f, .22f, .16f, -.42f + .14f * i, 1.06f, -.04f, .01f)
                ),
                Ball(White, .15f, .35f, .98f).Shiny(),
                Can(Yellow, .12f, .16f, -.3f, .28f),
                Ball(Sky, .17f, .25f, .29f),
                Star(Yellow, .17f, .04f, 0, 1.7f),
            ],
            111 =>
            [
                Egg(c, 1, .58f, .64f, 0, .6f),
                Egg(White, .88f, .42f, .58f, .08f, .45f, .02f),
                Rod(c, .16f, -.8f, .75f, 0, -1.12f, 1.05f, 0),
                Egg(c, .24f, .08f, .26f).Turn(z: -30, y: 30).At(-1.2f, 1.18f, .2f),
                Egg(c, .24f, .08f, .26f).Turn(z: -30, y: -30).At(-1.2f, 1.18f, -.2f),
                Ball(Ink, .06f, .72f, .72f, .4f),
                Ball(Ink, .06f, .72f, .72f, -.4f),
                Egg(c, .2f, .06f, .3f).Turn(x: 25).At(.2f, .38f, .68f),
                Rod(Sky, .045f, .15f, 1.1f, 0, .15f, 1.45f, 0),
                .. Row(2, i =>
                    Line(Sky, .045f, (.15f, 1.42f, 0), (.05f + i * .2f, 1.56f, 0), (-.07f + i * .44f, 1.46f, 0))
                ),
            ],
            _ => null,
        };
}
