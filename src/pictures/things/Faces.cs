using static Pictures.Kit;

namespace Pictures.Things;

/// Performers of whom there is no portrait, from the shoulders up, by the ids of `performers.csv`. Hair and hat tell them apart.
static class Faces
{
    public static Part[]? Of(int id) => id switch
    {
        5 => Face(0xFFDCC2, 0x8A93A6, 0x4A5068, Red,
            [Line(Ink, .065f, (-.76f, .1f, 0), (-.68f, .55f, 0), (-.4f, .87f, 0), (0, .97f, 0), (.4f, .87f, 0), (.68f, .55f, 0), (.76f, .1f, 0)), Can(Red, .23f, .1f).Turn(z: 90).At(-.78f, .02f), Can(Red, .23f, .1f).Turn(z: 90).At(.78f, .02f)]),
        6 => Face(0xFFE3D0, Gold, Violet, Yellow,
            [.. Row(10, i => Ball(Gold, .25f - i / 2 * .02f, i % 2 * 1.6f - .8f, .3f - .27f * (i / 2))), .. Row(5, i => Cone(Yellow, .1f, .02f, .16f, -.3f + .15f * i, .92f - .03f * MathF.Abs(i - 2), .15f)), Box(Yellow, .38f, .07f, .06f, 0, .76f, .17f)]),
        7 => Face(0xD99A6C, 0xE8F1F2, 0x4BB7C4, White,
            [Ball(0xE8F1F2, .3f, -.62f, .5f, -.1f), Ball(0xE8F1F2, .3f, .62f, .5f, -.1f), Ring(Gold, .22f, .035f, -.25f, -.04f, .6f), Ring(Gold, .22f, .035f, .25f, -.04f, .6f), Rod(Gold, .03f, -.04f, .02f, .62f, .04f, .02f, .62f)]),
        8 => Face(0xF3C39F, 0x6B4A33, 0x2E4A8C, Gold,
            [Can(0x2E4A8C, .62f, .13f, 0, .6f), Egg(0x2E4A8C, .74f, .16f, .7f, 0, .8f), Egg(Ink, .5f, .05f, .32f, 0, .47f, .5f), Ball(Gold, .1f, 0, .66f, .6f), Line(0x6B4A33, .06f, (-.24f, -.24f, .54f), (-.1f, -.16f, .6f), (0, -.19f, .6f), (.1f, -.16f, .6f), (.24f, -.24f, .54f))]),
        _ => null,
    };

    /// They look almost at the viewer.
    static Part[] Face(uint skin, uint hair, uint clothes, uint bow, Part[] more) => new[]
    {
        [Egg(skin, .66f, .6f, .6f), Can(skin, .13f, .15f, 0, -.65f), Form(hair, Shape.Ellipsoid(.75f, .71f, .69f).At(0, .08f, -.05f).Cut(Shape.Ellipsoid(.6f, .72f, .7f).At(0, -.28f, .62f), .05f).Cut(Shape.Box(1, .5f, 1, .02f).At(0, -.85f, 0), .05f))],
        Row(6, i => Form(hair, Shape.Capsule(new(-.1f + .03f * i, .62f, .3f), new(-.52f + .21f * i, .3f + i % 2 * .06f, .5f - .05f * MathF.Abs(i - 2.5f)), .17f, .05f))),
        Many(2, i => Eye(i * .5f - .25f)),
        [Egg(0xB02A1F, .1f, .07f, .04f, 0, -.3f, .54f), Egg(0xFFFFFF, .07f, .02f, .03f, 0, -.255f, .565f)],
        [Cone(clothes, .36f, .24f, .35f, 0, -1.05f), Ball(clothes, .2f, -.33f, -.9f), Ball(clothes, .2f, .33f, -.9f), Rod(clothes, .13f, -.38f, -.95f, 0, -.6f, -1.35f, 0), Rod(clothes, .13f, .38f, -.95f, 0, .6f, -1.35f, 0)],
        Items.Bow(bow, .2f).At(0, -.8f, .3f),
        more,
    }.SelectMany(parts => parts).ToArray().Turn(y: -22);

    static Part[] Eye(float x) =>
    [
        Egg(Ink, .115f, .17f, .05f, x, -.03f, .535f), Egg(0x4B8FE0, .08f, .075f, .04f, x, -.1f, .565f).Glowing(.3f), Ball(White, .045f, x + .035f, .05f, .575f).Glowing(), Ball(White, .022f, x - .04f, -.11f, .6f).Glowing(),
        Egg(0xFF9C8C, .1f, .06f, .04f, x * 1.65f, -.23f, .45f),
    ];
}
