/*
 * Assembles models of kitchen pieces and of furniture shaped like food, each written as a literal
 * list of coloured primitives. The number selects one recipe, and the colour is passed straight on
 * or lightened through Pale, while details keep fixed colours. Layers are listed from coarse body
 * to fine detail, and a detail is made slightly larger or set slightly further out than the body
 * under it, so that it is not buried. Repeated pieces come from index formulas, whose counts and
 * steps must be changed together. The result depends on the two arguments alone, and a number
 * without a recipe returns null.
 */
using static Pictures.Kit;
using static Pictures.Things.Furniture;

namespace Pictures.Things;

/// <summary>A kitchen, and furniture to bite into. `c` is the colour of the article.</summary>
static class Sweets
{
    /// <summary>
    /// Recipes 50, 113, 120 and 122 ignore c. In 51, i % 4 is the column and i / 4 the row: i = 6
    /// is Green at x .11, y .22. In 112 the step .524 is about a twelfth of a full turn in radians,
    /// so it belongs to the count 12. In 114 knob 5 sits at x .4, y 1.22, level with box 2, because
    /// both use .22 plus .5 per level. In 120 the last spot, i = 8, reaches .77 + .14 = .91, just
    /// inside the .93 disc. In 122 the board's parts share Turn(x: -12) and At(0, 1.15), which
    /// keeps the writing on its face.
    /// </summary>
    public static Part[]? Of(int number, uint c) =>
        number switch
        {
            48 =>
            [
                Box(c, .6f, .66f, .5f, 0, -.34f, 0, .1f).Shiny(),
                Box(c, .6f, .32f, .5f, 0, .68f, 0, .1f).Shiny(),
                Box(White, .56f, .1f, .46f, 0, .34f),
                Rod(Grey, .04f, -.42f, .5f, .52f, -.42f, .75f, .52f),
                Rod(Grey, .04f, -.42f, -.25f, .52f, -.42f, .2f, .52f),
                Star(Red, .12f, .03f, .25f, .1f, .52f),
                Heart(Yellow, .1f, .03f, .1f, -.2f, .52f),
            ],
            49 =>
            [
                Can(c, .65f, .35f, 0, -.15f).Shiny(),
                Can(White, .68f, .06f, 0, .24f),
                Egg(c, .6f, .2f, .6f, 0, .3f),
                Ball(Ink, .1f, 0, .55f),
                Rod(Ink, .07f, .6f, 0, 0, .95f, 0, 0),
                Rod(Ink, .07f, -.6f, 0, 0, -.95f, 0, 0),
            ],
            50 =>
            [
                Box(Wood, .8f, .06f, .45f, 0, -.45f),
                Box(Wood, .8f, .06f, .45f, 0, .1f),
                .. Legs(Gold, .75f, .4f, -.75f, .3f, .05f),
                .. Round(4, _ => Ball(Ink, .12f, .55f, -.8f, .55f)),
                Can(Pink, .2f, .13f, -.4f, .28f),
                Ball(Red, .08f, -.4f, .45f),
                Cone(Yellow, .2f, .13f, .12f, .1f, .27f),
                Hoop(Wood, .13f, .08f, .55f, .24f),
                Ball(White, .2f, -.3f, -.25f),
                Can(Sky, .16f, .2f, .3f, -.2f),
            ],
            51 =>
            [
                Box(c, .62f, 1, .45f),
                Box(White, .5f, .42f, .03f, 0, .42f, .45f),
                .. Row(8, i =>
                    Can(
                        new[] { Orange, Yellow, Green, Blue }[i % 4],
                        .08f,
                        .14f,
                        -.33f + i % 4 * .22f,
                        .62f - i / 4 * .4f,
                        .5f
                    )
                ),
                Box(Ink, .42f, .13f, .03f, 0, -.65f, .45f),
                .. Row(4, i => Ball(Yellow, .04f, -.33f + .22f * i, -.15f, .46f).Glowing()),
            ],
            112 =>
            [
                Hoop(Straw, .62f, .34f, 0, .34f),
                Hoop(c, .62f, .31f, 0, .44f),
                Hoop(Straw, .62f, .34f, 0, .96f),
                Hoop(c, .62f, .315f, 0, 1.07f),
                Can(c, .42f, .1f, 0, 1.05f),
                .. Row(12, i =>
                    Rod(
                        new[] { White, Yellow, Sky }[i % 3],
                        .035f,
                        .62f * MathF.Sin(i * .524f),
                        1.385f,
                        .62f * MathF.Cos(i * .524f),
                        .62f * MathF.Sin(i * .524f) + .08f * MathF.Cos(i * 2),
                        1.385f,
                        .62f * MathF.Cos(i * .524f) + .08f * MathF.Sin(i * 2)
                    )
                ),
            ],
            113 =>
            [
                Can(Straw, 1, .07f, 0, .95f),
                Can(Wood, 1.02f, .03f, 0, .93f),
                .. Round(9, _ => Can(Wood, .045f, .071f, 0, .951f, .78f)),
                .. Round(4, _ => Can(Wood, .045f, .071f, 0, .951f, .35f)),
                Cone(White, .5f, .16f, .4f, 0, .46f),
                Can(Pink, .52f, .05f, 0, .06f),
            ],
            114 =>
            [
                .. Row(3, i => Box(i == 1 ? White : Straw, .9f, .2f, .62f, 0, .22f + .5f * i)),
                .. Row(3, i => Box(c, .915f, .055f, .635f, 0, .46f + .5f * i, 0, .04f)),
                .. Row(6, i => Ball(Gold, .05f, i % 2 * .8f - .4f, .22f + i / 2 * .5f, .64f)),
                .. Row(3, i => Box(Dark, .01f, .17f, .01f, 0, .22f + .5f * i, .625f, .004f)),
                .. Row(6, i => Ball(White, .17f, -.75f + .3f * i, 1.56f, .42f)),
                .. Row(6, i => Ball(White, .17f, -.75f + .3f * i, 1.56f, -.42f)),
                .. Row(3, i => Cone(Red, .17f, .05f, .17f, -.5f + .5f * i, 1.72f).Shiny()),
            ],
            115 =>
            [
                Can(Dark, .42f, .05f, 0, .05f),
                Cone(Straw, .14f, .42f, .44f, 0, .52f),
                Hoop(Wood, .4f, .06f, 0, .95f),
                Egg(c, .56f, .24f, .56f, 0, 1.12f).Glowing(.4f),
                Egg(c, .44f, .22f, .44f, 0, 1.38f).Glowing(.4f),
                Egg(c, .3f, .2f, .3f, 0, 1.62f).Glowing(.4f),
                Cone(c, .17f, .03f, .15f, .02f, 1.85f).Glowing(.4f),
            ],
            116 =>
            [
                Can(White, .4f, .07f, 0, .07f),
                Rod(White, .06f, 0, .1f, 0, 0, 1.9f, 0),
                Disc(c, .62f, .13f, 0, 2.1f),
                Ring(White, .44f, .055f, 0, 2.1f, .11f),
                Ring(White, .22f, .05f, 0, 2.1f, .11f),
                Ball(White, .07f, 0, 2.1f, .12f),
                Egg(Yellow, .2f, .1f, .05f, -.18f, 1.4f, .08f),
                Egg(Yellow, .2f, .1f, .05f, .18f, 1.4f, .08f),
                Ball(Yellow, .07f, 0, 1.4f, .1f),
            ],
            117 => [Egg(c, 1, .36f, 1, 0, .34f), Can(Pale(c), .86f, .13f, 0, .52f), Egg(c, 1, .36f, 1, 0, .72f)],
            118 =>
            [
                Box(c, 1, .4f, .36f, 0, .45f),
                Box(Dark, .97f, .05f, .3f, 0, .05f),
                Box(White, 1.02f, .045f, .39f, 0, .89f),
                .. Row(4, i => Box(Pale(c), .215f, .3f, .02f, -.73f + .486f * i, .45f, .36f)),
                .. Row(4, i => Ball(Gold, .03f, -.73f + .486f * i, .66f, .4f)),
                Box(Grey, .26f, .05f, .22f, -.62f, .895f, .04f),
                Box(0x8E8BA5, .22f, .052f, .18f, -.62f, .896f, .04f, .01f),
                Line(
                    Grey,
                    .035f,
                    (-.62f, .92f, -.26f),
                    (-.62f, 1.22f, -.26f),
                    (-.62f, 1.28f, -.15f),
                    (-.62f, 1.18f, -.04f)
                ),
                .. Row(2, i => Can(Ink, .14f, .02f, .42f + .34f * i, .945f, .02f)),
                .. Row(2, i => Can(Red, .05f, .025f, .42f + .34f * i, .945f, .02f)),
            ],
            119 =>
            [
                Can(White, 1, .05f, 0, .05f),
                Hoop(c, .94f, .045f, 0, .1f),
                Cone(c, .45f, .78f, .42f, 0, .56f),
                Hoop(White, .75f, .06f, 0, .98f),
                Egg(Cream, .7f, .16f, .7f, 0, .96f),
                Ring(c, .24f, .075f, .9f, .6f),
                Heart(White, .2f, .04f).Turn(x: -21).At(0, .6f, .64f),
            ],
            120 =>
            [
                Can(Wood, 1, .008f),
                Can(Straw, .93f, .011f),
                .. Row(9, i =>
                    Can(
                        Dark,
                        .1f + i % 3 * .02f,
                        .014f,
                        (.25f + .065f * i) * MathF.Sin(i * 2.4f),
                        0,
                        (.25f + .065f * i) * MathF.Cos(i * 2.4f)
                    )
                ),
            ],
            121 =>
            [
                Box(Straw, 1, .24f, 1.55f, 0, .3f, 0, .12f),
                Box(White, .94f, .16f, 1.48f, 0, .58f, 0, .13f),
                Box(c, .99f, .17f, .98f, 0, .62f, .56f, .15f),
                .. Row(5, i => Ball(White, .17f, -.76f + .38f * i, .74f, -.42f)),
                Disc(Straw, .98f, .2f, 0, .95f, -1.55f),
                Ring(c, .72f, .09f, 0, .95f, -1.36f),
                Ring(c, .38f, .09f, 0, .95f, -1.36f),
                Disc(White, .28f, .05f, 0, .95f, -1.36f),
                Egg(Red, .34f, .15f, .24f, 0, .85f, -.95f),
                Egg(Leaf, .2f, .06f, .12f, 0, .95f, -1.12f),
            ],
            122 =>
            [
                Box(Wood, .78f, 1, .05f).Turn(x: -12).At(0, 1.15f),
                Box(0x2F5D50, .66f, .88f, .06f).Turn(x: -12).At(0, 1.15f),
                .. Row(3, i =>
                    Box(i == 0 ? Yellow : White, .4f - .06f * i, .035f, .02f, 0, .45f - .26f * i, .06f, .01f)
                        .Turn(x: -12)
                        .At(0, 1.15f)
                ),
                Can(White, .16f, .02f).Turn(x: 78).At(-.12f, .8f, .13f),
                Ring(White, .09f, .025f).Turn(x: -12).At(.1f, .8f, .13f),
                .. Row(2, i => Rod(Wood, .05f, i * 1.3f - .65f, .05f, .25f, i * 1.3f - .65f, .5f, .16f)),
                Rod(Wood, .05f, 0, 1.8f, -.2f, 0, .05f, -.62f),
            ],
            _ => null,
        };
}
