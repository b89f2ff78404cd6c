using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>Treasure boxes in two pieces, so that they open: the lid lies behind its hinge's axis. And the board of stone that tells of old times.</summary>
static class Chests
{
    public static Part[] Body(uint colour, uint trim) =>
        [
            Box(colour, .9f, .42f, .6f, 0, .42f, 0, .08f),
            .. Row(2, i => Box(trim, .11f, .44f, .63f, i * 1.04f - .52f, .43f, 0, .03f)),
            Box(trim, .93f, .06f, .63f, 0, .06f, 0, .03f),
            // what shines when it stands open
            Box(Yellow, .8f, .03f, .5f, 0, .83f).Glowing(),
        ];

    public static Part[] Lid(uint colour, uint trim) =>
        [
            Half(colour, .62f, 1.84f, 0),
            .. Row(2, i => Half(trim, .65f, .22f, i * 1.04f - .52f)),
            Box(trim, .95f, .05f, .64f, 0, .02f, .6f, .03f),
            Box(trim, .17f, .2f, .05f, 0, -.04f, 1.25f, .04f).Shiny(),
            Disc(Ink, .05f, .05f, 0, -.04f, 1.28f),
        ];

    public static Part[] Board() =>
        [
            Box(Grey, .75f, 1, .16f, 0, 1, 0, .12f).Turn(z: 3),
            Box(Deep(Grey), .95f, .12f, .4f, 0, .12f, 0, .06f),
            .. Row(4, i => Box(Ink, .5f - i % 2 * .12f, .045f, .02f, i % 2 * -.1f, 1.5f - i * .28f, .16f)),
            Star(Yellow, .14f, .04f, .45f, .6f, .17f).Glowing(.4f),
        ];

    static Part Half(uint colour, float radius, float width, float x) =>
        Can(colour, radius, width / 2).Turn(z: 90).Cut(Box(colour, 2, 1, 2, 0, -1)).At(x, 0, .6f);
}
