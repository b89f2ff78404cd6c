/*
 * Makes small figures out of balls, eggs, rods and plates, each from the colours, size or angle it
 * is given. The methods keep no state and don't call one another, and those that give several
 * parts make a new array at each call. They build around the origin, so the caller moves and turns
 * the result, as Props does with the flower.
 */
using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>Bigger pieces that several things are made of.</summary>
static class Pieces
{
    /// <summary>
    /// The centre turns orange only for petals of exactly Yellow, where it would not stand out. All
    /// measures grow with size: at .5 a petal is .21 by .25 by .11 and sits .275 out.
    /// </summary>
    public static Part[] Flower(uint colour, float size) =>
        [
            .. Wheel(5, _ => Egg(colour, .42f * size, .5f * size, .22f * size, 0, .55f * size)),
            Ball(colour == Yellow ? Orange : Yellow, .34f * size, 0, 0, .12f * size),
        ];

    /// <summary>
    /// Both ends and both thicknesses are multiplied by size, so the shape keeps its proportions.
    /// </summary>
    public static Part Strawberry(float size) =>
        Form(Red, Shape.Capsule(new(0, .2f * size, 0), new(0, -.6f * size, 0), .75f * size, .35f * size)).Shiny();

    /// <summary>
    /// Left and right differ only in the sign of x, so change both. Light and ink parts lie further
    /// to +z, or the fur would cover them: the nose is at .5, before a head of radius .45.
    /// </summary>
    public static Part[] Bear(uint fur, uint light) =>
        [
            Ball(fur, .45f, 0, .4f),
            Egg(fur, .5f, .5f, .42f, 0, -.4f),
            Ball(fur, .18f, -.35f, .78f),
            Ball(fur, .18f, .35f, .78f),
            Ball(light, .1f, -.35f, .78f, .12f),
            Ball(light, .1f, .35f, .78f, .12f),
            Egg(light, .2f, .15f, .15f, 0, .28f, .36f),
            Ball(Ink, .06f, 0, .34f, .5f),
            Ball(Ink, .055f, -.17f, .48f, .4f),
            Ball(Ink, .055f, .17f, .48f, .4f),
            Egg(light, .28f, .3f, .1f, 0, -.4f, .36f),
            Rod(fur, .15f, -.42f, -.15f, .1f, -.65f, -.4f, .25f),
            Rod(fur, .15f, .42f, -.15f, .1f, .65f, -.4f, .25f),
            Ball(fur, .2f, -.3f, -.8f, .3f),
            Ball(fur, .2f, .3f, -.8f, .3f),
        ];

    /// <summary>
    /// The white hoop at .58 hides the edge of the shaft, which ends at .1 + .5 = .6.
    /// </summary>
    public static Part[] Boot(uint colour) =>
        [
            Can(colour, .24f, .5f, 0, .1f).Shiny(),
            Egg(colour, .26f, .22f, .42f, 0, -.42f, .15f).Shiny(),
            Egg(White, .29f, .08f, .45f, 0, -.57f, .15f),
            Hoop(White, .24f, .05f, 0, .58f),
        ];

    /// <summary>
    /// Turn is in degrees: 0 puts the ball at z = out1, 90 at x = out1. A y of exactly 0 takes the
    /// second colour.
    /// </summary>
    public static Part Takoyaki(float turn, float out1, float y) =>
        Ball(
            y > 0 ? Wood : 0xB87838,
            .27f,
            out1 * MathF.Sin(turn * MathF.PI / 180),
            y,
            out1 * MathF.Cos(turn * MathF.PI / 180)
        );

    /// <summary>
    /// The ribs fan out from one point. With i - 3 from -3 to 3 the middle one reaches .55 and the
    /// outer ones -.08, so another count needs another middle.
    /// </summary>
    public static Part[] Shell(uint colour) =>
        [
            .. Row(7, i =>
                Form(
                    colour,
                    Shape.Capsule(new(0, -.6f, 0), new(.24f * (i - 3), .55f - .07f * (i - 3) * (i - 3), .1f), .1f, .2f)
                )
            ),
            Ball(White, .15f, 0, -.65f, .05f),
        ];

    /// <summary>Folded from paper: neck with head, tail, and two wings that reach up to both sides.</summary>
    public static Part[] Crane(uint colour) =>
        [
            Plate(colour, .05f, (.1f, -.25f), (-.12f, -.25f), (-.75f, .3f)),
            Plate(colour, .05f, (.12f, -.25f), (-.1f, -.25f), (.62f, .32f)),
            Plate(colour, .05f, (.5f, .3f), (.82f, .12f), (.62f, .34f)),
            .. Row(2, i => Plate(colour, .05f, (-.28f, 0), (.28f, 0), (0, .8f)).Turn(x: i == 0 ? 62 : -62).At(0, -.2f)),
        ];

    /// <summary>
    /// Wheels come in pairs: i / 2 picks the axle and i % 2 the side, so i = 3 stands at x .1, z
    /// .35. The array has three axles, so a seventh wheel would throw.
    /// </summary>
    public static Part[] Train() =>
        [
            Can(Red, .32f, .5f).Turn(z: 90).At(.2f, 0),
            Box(Blue, .32f, .45f, .36f, -.6f, .12f),
            Box(Yellow, .4f, .07f, .42f, -.6f, .6f),
            Box(Sky, .17f, .15f, .37f, -.6f, .25f),
            Cone(Ink, .1f, .16f, .18f, .5f, .45f),
            Can(Gold, .1f, .1f, .1f, .35f),
            Box(Ink, .9f, .08f, .3f, -.05f, -.35f),
            .. Row(6, i =>
                Disc(
                    Yellow,
                    i / 2 == 0 ? .24f : .18f,
                    .06f,
                    new[] { -.6f, .1f, .55f }[i / 2],
                    -.45f,
                    i % 2 * .7f - .35f
                )
            ),
            Ball(White, .16f, .6f, .85f),
            Ball(White, .22f, .35f, 1.05f),
        ];
}
