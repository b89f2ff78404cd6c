/*
 * Builds small 3D models, mostly of the night sky and things seen or used in it, as flat arrays of
 * coloured parts. A caller hands a catalogue number and a colour to the one method, a switch picks
 * the recipe, and the helpers imported statically from the kit and the furniture class make the
 * primitives. Nothing is kept between calls, so the order of calls does not matter. A number
 * without a recipe gives null rather than an empty array, so the result must be tested before it
 * is used. The numbers here do not overlap those of OnStage, Sweets or Tatami.
 */
using static Pictures.Kit;
using static Pictures.Things.Furniture;

namespace Pictures.Things;

/// <summary>Clouds, moon and stars. `c` is the colour of the article.</summary>
static class NightSky
{
    /// <summary>
    /// Recipes 21, 25, 138, 139 and 141 use fixed colours and ignore c. Where a part is both turned
    /// and moved, Turn comes before At. In 25 a rod's end and its ball share one angle, i * 2.4
    /// radians, so change both together: for i = 2 the rod ends at height .36 and the ball sits at
    /// .51. In 140 the threads start lower towards the middle, .35, .30, .25, .30, .35, following
    /// the sagging line, and i == 2 swaps the star for a ball at x = 0. In 141 the position arrays
    /// hold four entries, so a larger Row count would throw.
    /// </summary>
    public static Part[]? Of(int number, uint c) =>
        number switch
        {
            8 =>
            [
                .. Row(6, i => Ball(White, .38f, -.75f + .3f * i, -.35f + i % 2 * .06f, .25f)),
                .. Row(5, i => Ball(White, .4f, -.65f + .32f * i, .1f + i % 2 * .12f, -.6f)),
                Box(c, .75f, .14f, .6f, .05f, .02f, 0, .13f),
                Box(White, .25f, .1f, .35f, -.55f, .2f, 0, .09f),
            ],
            21 =>
            [
                Form(
                        Yellow,
                        Shape
                            .Cylinder(.65f, .14f, .06f)
                            .Cut(Shape.Cylinder(.55f, .5f, .02f).At(.32f, 0, -.12f))
                            .Turn(x: 90)
                    )
                    .Glowing(.6f)
                    .At(0, .3f),
                Can(Wood, .4f, .07f, 0, -.7f),
                Rod(Wood, .05f, 0, -.7f, 0, -.1f, -.25f, 0),
            ],
            25 =>
            [
                Rod(Dark, .08f, 0, -1, 0, 0, .5f, 0),
                .. Many(7, i =>
                    new[]
                    {
                        Rod(
                            Dark,
                            .04f,
                            0,
                            -.2f + .13f * i,
                            0,
                            .6f * MathF.Cos(i * 2.4f),
                            .1f + .13f * i,
                            .5f * MathF.Sin(i * 2.4f)
                        ),
                        Ball(
                                i % 2 == 0 ? Yellow : 0xFFE9A0,
                                .15f,
                                .6f * MathF.Cos(i * 2.4f),
                                .25f + .13f * i,
                                .5f * MathF.Sin(i * 2.4f)
                            )
                            .Glowing(),
                    }
                ),
                Cone(Red, .3f, .4f, .15f, 0, -1),
            ],
            57 =>
            [
                Ball(c, .62f, 0, .4f),
                .. Row(6, i => Ring(i % 2 == 0 ? Yellow : White, .57f, .07f).Turn(y: 30 * i).At(0, .4f)),
                .. Round(4, _ => Rod(Dark, .02f, .22f, -.65f, 0, .35f, -.1f, 0)),
                Can(Wood, .25f, .16f, 0, -.8f),
                Rod(Grey, .02f, 0, 1, 0, 0, 1.3f, 0),
            ],
            133 =>
            [
                Can(White, .5f, .75f, 0, 1.15f),
                Cone(c, .5f, .1f, .42f, 0, 2.3f),
                Ball(c, .12f, 0, 2.72f),
                Hoop(c, .5f, .05f, 0, 1.88f),
                Hoop(c, .5f, .06f, 0, .42f),
                Disc(Sky, .2f, .05f, 0, 1.5f, .48f).Shiny(),
                Ring(Gold, .2f, .05f, 0, 1.5f, .51f),
                Box(Pale(c), .22f, .32f, .04f, 0, .84f, .47f),
                Ball(Gold, .04f, .14f, .84f, .53f),
                .. Round(4, _ => Plate(c, .05f, (.42f, .95f), (.42f, .35f), (.85f, .02f), (.85f, .4f)).Turn(y: 45)),
                Cone(Orange, .2f, .34f, .13f, 0, .28f),
            ],
            134 =>
            [
                Form(
                    c,
                    Shape.Cylinder(1, .42f, .1f).Cut(Shape.Cylinder(.92f, 1, .02f).At(.1f, 0, -.62f), .08f).Turn(x: 90)
                ),
                Box(Pale(c), .5f, .1f, .38f, -.08f, -.36f, .02f, .09f),
                Star(White, .2f, .07f, .42f, -.05f, .1f),
                .. Row(2, i => Rod(Wood, .06f, i * .9f - .45f, -.75f, .2f, i * .96f - .48f, -1.05f, .24f)),
                .. Row(2, i => Rod(Wood, .06f, i * .9f - .45f, -.75f, -.2f, i * .96f - .48f, -1.05f, -.24f)),
            ],
            135 => [Star(c, 1.05f, .24f).Turn(x: -90).At(0, .24f), Star(Pale(c), .62f, .26f).Turn(x: -90).At(0, .25f)],
            136 =>
            [
                .. Tripod(Wood).At(0, 1),
                Can(White, .2f, .62f).Turn(x: 58).At(0, 1.75f, .1f),
                Can(c, .25f, .12f).Turn(x: 58).At(0, 2.08f, .63f),
                Can(Sky, .19f, .13f).Turn(x: 58).At(0, 2.09f, .64f),
                Can(Ink, .12f, .16f).Turn(x: 58).At(0, 1.36f, -.53f),
                Can(c, .215f, .06f).Turn(x: 58).At(0, 1.66f, -.04f),
                Ball(Gold, .12f, 0, 1.52f),
            ],
            137 =>
            [
                Can(Ink, .42f, .06f, 0, .06f),
                Rod(Gold, .05f, 0, .1f, 0, 0, .6f, 0),
                Ball(c, .52f, 0, 1.05f).Glowing(.55f),
                Form(Pale(c), Shape.Torus(.8f, .07f).Turn(x: 12, z: 18).At(0, 1.05f, 0)).Glowing(.3f),
            ],
            138 =>
            [
                Can(Sky, .88f, .05f, 0, .92f).Shiny(),
                Hoop(White, .88f, .055f, 0, .92f),
                .. Round(6, i => Ball(White, .3f, 0, .3f + i % 2 * .06f, .45f)),
                Ball(White, .42f, 0, .5f),
                Can(White, .2f, .15f, 0, .8f),
            ],
            139 =>
            [
                Can(0x34396B, 1, .008f),
                Can(0x454B85, .8f, .011f),
                .. Row(9, i =>
                    Star(Yellow, i % 2 == 0 ? .12f : .08f, .014f)
                        .Turn(x: -90)
                        .At((.35f + .06f * i) * MathF.Sin(i * 2.4f), 0, (.35f + .06f * i) * MathF.Cos(i * 2.4f))
                ),
                Can(Yellow, .24f, .014f),
                Can(0x454B85, .2f, .0165f, .1f, 0, -.06f),
            ],
            140 =>
            [
                Line(White, .02f, (-1.2f, .45f, 0), (-.6f, .28f, 0), (0, .22f, 0), (.6f, .28f, 0), (1.2f, .45f, 0)),
                .. Many(5, i =>
                    new[]
                    {
                        Rod(
                            White,
                            .012f,
                            -1 + .5f * i,
                            .35f - .05f * (2 - Math.Abs(i - 2)),
                            0,
                            -1 + .5f * i,
                            .05f - i % 2 * .22f,
                            0
                        ),
                        i == 2
                            ? Ball(Yellow, .17f, 0, -.1f).Glowing(.5f)
                            : Star(i % 2 == 0 ? c : Yellow, .19f, .04f, -1 + .5f * i, -.1f - i % 2 * .22f).Glowing(.4f),
                    }
                ),
            ],
            141 =>
            [
                Box(White, .7f, .62f, .07f, 0, -.3f),
                Disc(White, .7f, .07f, 0, .3f),
                Box(0x34396B, .58f, .52f, .08f, 0, -.28f, 0, .02f),
                Disc(0x34396B, .58f, .08f, 0, .3f),
                Box(White, .035f, .85f, .09f, 0, 0, 0, .02f),
                Box(White, .6f, .035f, .09f, 0, .1f, 0, .02f),
                Ball(Yellow, .14f, .3f, .45f, .02f).Glowing(.5f),
                .. Row(4, i =>
                    Star(
                        Yellow,
                        .07f,
                        .02f,
                        new[] { -.35f, -.2f, .2f, .42f }[i],
                        new[] { .5f, -.3f, -.15f, -.55f }[i],
                        .08f
                    )
                ),
                Box(White, .82f, .06f, .15f, 0, -.95f, .06f),
            ],
            _ => null,
        };
}
