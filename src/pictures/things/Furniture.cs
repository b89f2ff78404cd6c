/*
 * Turns a furniture id into the solids that draw it, and holds building blocks such as Legs, Shelf
 * and Books for composing articles. Of takes out the player's robot first, reduces other ids to an
 * article number without its colour, and asks the themes in turn until one answers. No state is
 * kept, and each builder makes new parts on a call. Most blocks are modelled around the origin,
 * with lengths given as half sizes, so a caller scales them first and then moves them into place.
 */
using static Pictures.Kit;
using static Pictures.Things.Pieces;

namespace Pictures.Things;

/// <summary>What stands in rooms, by the ids of `furniture.csv`: pictures and models are made of the same solids. Each theme has a file in `furniture`.</summary>
static class Furniture
{
    /// <summary>The difference between the ids of an article's colours.</summary>
    public const int NextColour = 10_000;

    /// <summary>
    /// Actor lies in the same range of ids: its remainder would be 1, an ordinary article number,
    /// so Of must compare it before reducing.
    /// </summary>
    const int First = 1_000_000,
        Actor = 1_210_001;

    public static Part[]? Of(int id, uint colour = Red)
    {
        if (id == Actor)
            return Robot(White, Blue);
        // 1_020_015 leaves 20_015 and then article 15, whatever its colour; the shade comes from
        // the parameter instead. An id below First gives a negative number.
        var number = (id - First) % NextColour;
        // The first theme with an answer wins, so a number used by two themes shows the earlier
        // one. Null comes back when none knows it.
        return AtHome.Of(number, colour)
            ?? AtTheStation.Of(number, colour)
            ?? OnStage.Of(number, colour)
            ?? InTheGarden.Of(number, colour)
            ?? AtSea.Of(number, colour)
            ?? Sweets.Of(number, colour)
            ?? Tatami.Of(number, colour)
            ?? NightSky.Of(number, colour);
    }

    /// <summary>The catalogue of the room shop.</summary>
    public static Part[] Catalogue() =>
        [
            Box(Red, .7f, .9f, .12f),
            Box(White, .66f, .86f, .1f, .06f),
            .. Sofa(Green, .95f, Yellow).Sized(.42f).At(0, .1f, .25f),
            Box(Yellow, .5f, .07f, .14f, 0, -.6f),
        ];

    public static Part[] Sofa(uint cloth, float width, uint cushion) =>
        [
            Box(cloth, width, .25f, .5f, 0, -.35f, 0, .14f),
            Box(cloth, width, .5f, .2f, 0, 0, -.4f, .16f),
            Box(cloth, .17f, .4f, .52f, -width, -.2f, 0, .15f),
            Box(cloth, .17f, .4f, .52f, width, -.2f, 0, .15f),
            Box(cushion, .25f, .22f, .1f, -width * .45f, .1f, -.1f, .09f).Turn(x: -8),
            .. Legs(Wood, width, .35f, -.75f, -.5f, .07f),
        ];

    /// <summary>The upper half of an egg.</summary>
    public static Part Dome(uint colour, float width, float height) =>
        Form(colour, Shape.Ellipsoid(width, height, width).Cut(Shape.Box(2, 1, 2, .02f).At(0, -1, 0)));

    /// <summary>
    /// The remainder of i picks the side and the whole division picks front or back: (-x, -z), (x,
    /// -z), (-x, z), (x, z).
    /// </summary>
    public static Part[] Legs(uint colour, float x, float z, float low, float high, float radius) =>
        Row(4, i =>
            Rod(colour, radius, i % 2 * 2 * x - x, low, i / 2 * 2 * z - z, i % 2 * 2 * x - x, high, i / 2 * 2 * z - z)
        );

    /// <summary>
    /// Boards are .6 apart around the middle. Dividing by 2f keeps odd counts centred: three floors
    /// give -.9, -.3, .3 and .9, with the lowest then dropped by .02.
    /// </summary>
    public static Part[] Shelf(uint colour, int floors) =>
        [
            Box(colour, .06f, .32f * floors, .3f, -.75f),
            Box(colour, .06f, .32f * floors, .3f, .75f),
            Box(colour, .75f, .32f * floors, .03f, 0, 0, -.27f),
            .. Row(floors + 1, i => Box(colour, .8f, .045f, .32f, 0, (i - floors / 2f) * .6f + (i == 0 ? -.02f : 0))),
        ];

    /// <summary>
    /// Steps of five in six colours go back by one, so neighbours differ: at y = 0 the row starts
    /// White, Green, Yellow. Adding 10 keeps the index from going negative for shelves down to y =
    /// -1.
    /// </summary>
    public static Part[] Books(float y) =>
        Row(8, i =>
            Box(
                new[] { Red, Blue, Yellow, Green, White, Pink }[(i * 5 + (int)(y * 10) + 10) % 6],
                .07f,
                .17f + i % 3 * .025f,
                .2f,
                -.6f + .165f * i,
                y - .05f,
                .05f,
                .02f
            )
        );

    public static Part[] Tripod(uint colour) =>
        [.. Round(3, _ => Rod(colour, .045f, 0, .1f, 0, 0, -.95f, .45f)), Rod(colour, .05f, 0, 0, 0, 0, .5f, 0)];

    public static Part[] House(uint roof) =>
        [
            Box(Cream, .7f, .6f, .6f, 0, -.2f),
            Plate(roof, .75f, (-.95f, 0), (.95f, 0), (0, .75f)).At(0, .35f),
            Box(Wood, .15f, .27f, .03f, .25f, -.5f, .6f),
            Box(Sky, .15f, .15f, .03f, -.3f, -.2f, .6f),
        ];

    /// <summary>The player's robot, as a toy.</summary>
    public static Part[] Robot(uint shell, uint boots) =>
        [
            Box(shell, .48f, .36f, .4f, 0, .42f, 0, .25f),
            Box(Ink, .36f, .22f, .06f, 0, .42f, .36f, .12f),
            Egg(Sky, .07f, .11f, .03f, -.15f, .43f, .42f).Glowing(),
            Egg(Sky, .07f, .11f, .03f, .15f, .43f, .42f).Glowing(),
            Box(shell, .33f, .3f, .28f, 0, -.25f, 0, .2f),
            Box(boots, .15f, .18f, .22f, -.18f, -.72f, .04f, .1f),
            Box(boots, .15f, .18f, .22f, .18f, -.72f, .04f, .1f),
            Rod(shell, .1f, -.33f, -.15f, 0, -.52f, -.4f, .05f),
        ];
}
