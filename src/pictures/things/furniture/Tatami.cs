/*
 * Supplies models of low tables, bedding, screens, lanterns, bamboo and similar household pieces
 * as arrays of parts. The number chooses the recipe and the colour tints the main body where the
 * recipe takes one. One recipe borrows a finished lantern from Items and adds two discs in front
 * of it; the others are put together from the statically imported helpers. Flat decorations lie a
 * few hundredths in front of the surface they mark, so thickening a panel means moving its
 * decorations too. Calls share no state, and null means that this table has no model for the
 * number.
 */
using static Pictures.Kit;
using static Pictures.Things.Furniture;

namespace Pictures.Things;

/// <summary>Low and calm, as grandparents live. `c` is the colour of the article.</summary>
static class Tatami
{
    /// <summary>
    /// Recipes 15, 125, 127, 128, 130, 131 and 132 ignore c. In 124, i / 2 % 2 shifts the middle
    /// row by .1: i = 3 lands at x .55, z .53. In 126 the panels turn by -22 and 22 in turn; the
    /// Disc repeats by hand the 22 and x .805 of panel 3 (-.8 + 3 * .535), so it must follow if the
    /// folds change. In 129 a White body gets a Pink belly instead of Cream. In 131, i * 3 % 4 runs
    /// 0, 3, 2, 1, which gives uneven tops of 2.1, 2.58, 2.42 and 2.26 that stay the same on each
    /// call.
    /// </summary>
    public static Part[]? Of(int number, uint c) =>
        number switch
        {
            12 =>
            [
                Box(Wood, .78f, .05f, .78f, 0, .5f),
                Box(Dark, .62f, .03f, .62f, 0, .46f),
                Box(c, .8f, .2f, .8f, 0, .24f, 0, .16f),
                Box(c, 1.05f, .09f, 1.05f, 0, .09f, 0, .08f),
                .. Round(4, _ => Box(White, .5f, .03f, .045f, 0, .17f, .9f)),
                Ball(Orange, .1f, .42f, .64f, -.42f),
                Ball(Orange, .1f, .24f, .64f, -.5f),
                Ball(Orange, .1f, .45f, .64f, -.2f),
            ],
            15 =>
            [
                Can(Dark, .95f, .06f, 0, 0),
                .. Round(4, _ => Box(Dark, .09f, .18f, .09f, .45f, -.22f, .45f)),
                Can(White, .16f, .12f, .25f, .18f, .1f),
                Egg(Leaf, .12f, .03f, .12f, .25f, .3f, .1f),
                Ball(Red, .2f, -.3f, .22f),
                Line(Red, .04f, (-.45f, .25f, 0), (-.62f, .32f, 0)),
            ],
            24 => [.. Items.Lantern(c), Disc(White, .25f, .04f, 0, 0, .62f), Disc(Red, .14f, .05f, 0, 0, .63f)],
            123 => [Box(c, 1, .17f, 1, 0, .17f, 0, .16f), Ball(White, .08f, 0, .34f)],
            124 =>
            [
                Box(White, .97f, .1f, 1.62f, 0, .1f, 0, .09f),
                Box(c, 1.02f, .14f, 1.08f, 0, .26f, .56f, .13f),
                Box(White, 1.025f, .145f, .2f, 0, .265f, -.42f, .13f),
                .. Row(6, i =>
                    Can(Pale(c), .13f, .01f, i % 2 * .9f - .45f + i / 2 % 2 * .1f, .4f, .05f + i / 2 * .48f)
                ),
                Box(Straw, .5f, .11f, .22f, 0, .3f, -1.2f, .1f),
            ],
            125 =>
            [
                Box(Wood, 1, 1, .05f),
                .. Row(2, i => Box(White, .45f, .92f, .06f, i * .98f - .49f, 0, 0, .01f).Glowing(.25f)),
                .. Row(4, i => Box(Wood, .012f, .92f, .07f, i / 2 * .98f - .49f + i % 2 * .3f - .15f, 0, 0, .004f)),
                .. Row(4, i => Box(Wood, .95f, .012f, .07f, 0, -.55f + .37f * i, 0, .004f)),
                Disc(Dark, .05f, .02f, -.12f, -.1f, .06f),
                Disc(Dark, .05f, .02f, .12f, -.1f, .06f),
            ],
            126 =>
            [
                .. Many(4, i =>
                    new[] { Box(Ink, .29f, .82f, .03f), Box(c, .25f, .76f, .04f, 0, 0, 0, .01f) }
                        .Turn(y: i % 2 * 44 - 22)
                        .At(-.8f + .535f * i, .84f)
                ),
                .. Many(3, i =>
                    new[] { Egg(Leaf, .17f - .02f * i, .08f, .03f, 0, 0, .045f) }
                        .Turn(y: i % 2 * 44 - 22)
                        .At(-.8f + .535f * i, .75f + .2f * i)
                ),
                Disc(Red, .15f, .02f, 0, 0, .04f).Turn(y: 22).At(.805f, 1.28f),
            ],
            127 =>
            [
                Box(Leaf, .5f, 1, .025f),
                Box(White, .4f, .68f, .032f, 0, .02f, 0, .01f),
                Rod(Dark, .055f, -.58f, -1, .03f, .58f, -1, .03f),
                Rod(Dark, .04f, -.52f, 1, .03f, .52f, 1, .03f),
                Disc(Red, .14f, .02f, .1f, .42f, .035f),
                Plate(Blue, .02f, (-.36f, -.45f), (.36f, -.45f), (.09f, .12f), (-.09f, .12f)).At(0, 0, .035f),
                Plate(White, .025f, (-.16f, -.02f), (.16f, -.02f), (.09f, .13f), (-.09f, .13f)).At(0, 0, .04f),
            ],
            128 =>
            [
                Box(Dark, 1, .62f, .38f, 0, .66f),
                Box(0x6B4128, 1.04f, .05f, .41f, 0, 1.3f),
                .. Row(2, i => Box(Straw, .46f, .24f, .03f, i * .96f - .48f, .92f, .37f)),
                .. Row(3, i => Box(0xA56B42, .3f, .17f, .03f, -.64f + .64f * i, .38f, .37f)),
                .. Row(3, i => Ring(Gold, .05f, .015f, -.64f + .64f * i, .36f, .42f)),
                .. Row(2, i => Disc(Dark, .04f, .015f, i * .24f - .12f, .92f, .4f)),
                .. Legs(Dark, .88f, .28f, .04f, .1f, .06f),
            ],
            129 =>
            [
                Egg(c, .85f, .88f, .78f, 0, .84f),
                Egg(c == White ? Pink : Cream, .56f, .42f, .34f, 0, 1.06f, .5f),
                .. Row(2, i => Ball(Ink, .1f, i * .42f - .21f, 1.08f, .77f)),
                .. Row(2, i =>
                    Line(
                        Ink,
                        .05f,
                        (i * .84f - .42f, 1.24f, .68f),
                        (i * .5f - .25f, 1.34f, .72f),
                        (i * .2f - .1f, 1.26f, .78f)
                    )
                ),
                Rod(Red, .035f, -.08f, .88f, .82f, .08f, .88f, .82f),
                .. Row(3, i => Rod(Gold, .04f, -.3f + .3f * i, .62f, .76f, -.24f + .24f * i, .3f, .66f)),
            ],
            130 =>
            [
                Can(Grey, .62f, .1f, 0, .1f),
                Cone(Grey, .34f, .26f, .42f, 0, .62f),
                Can(Grey, .55f, .08f, 0, 1.1f),
                Box(Grey, .4f, .34f, .4f, 0, 1.5f),
                .. Round(4, _ => Box(Yellow, .24f, .2f, .02f, 0, 1.46f, .4f).Glowing(.7f)),
                Cone(0xA3A0B5, .8f, .2f, .17f, 0, 2),
                Ball(Grey, .16f, 0, 2.26f),
            ],
            131 =>
            [
                Box(Dark, .72f, .24f, .36f, 0, .25f),
                Box(0xA9B76A, .64f, .03f, .28f, 0, .49f),
                .. Many(4, i =>
                    new[]
                    {
                        Rod(
                            i % 2 == 0 ? Green : Leaf,
                            .065f,
                            -.42f + .28f * i,
                            .45f,
                            i % 2 * .16f - .08f,
                            -.42f + .28f * i,
                            2.1f + i * 3 % 4 * .16f,
                            i % 2 * .16f - .08f
                        ),
                        Hoop(Straw, .065f, .018f, -.42f + .28f * i, 1 + .2f * (i % 2), i % 2 * .16f - .08f),
                        Hoop(Straw, .065f, .018f, -.42f + .28f * i, 1.6f + .2f * (i % 2), i % 2 * .16f - .08f),
                    }
                ),
                .. Row(8, i =>
                    Egg(i % 2 == 0 ? Leaf : Green, .24f, .05f, .07f)
                        .Turn(z: i % 2 * 60 - 30, y: i * 50)
                        .At(-.5f + .15f * i, 1.5f + i * 3 % 5 * .18f, i % 3 * .12f - .1f)
                ),
            ],
            132 =>
            [
                .. Many(2, i =>
                    new[]
                    {
                        Box(0xC9D48C, .49f, .01f, 1, i - .5f),
                        Box(Leaf, .05f, .013f, 1, i - .95f, 0, 0, .002f),
                        Box(Leaf, .05f, .013f, 1, i - .05f, 0, 0, .002f),
                    }
                ),
            ],
            _ => null,
        };
}
