/*
 * Builds the part lists of the outfits in the `shared` table, which pairs each with a glove
 * colour. `File` passes that colour to `Performer.BodyOf` where other outfits give the performer's
 * skin, so a list here has to cover the body up to the chin. Garments kept in locals serve as
 * cloth for their patches, and ranges such as `[1..^1]` leave out parts by their place in the
 * Wardrobe's order.
 */
using static Figures.Palette;
using static Figures.Wardrobe;

namespace Figures;

// Outfits in which nobody can tell who it is.
static partial class Costumes
{
    /// <summary>
    /// The jacket enters the list only through `Satchel`, which gets all its parts. The seal shares
    /// the letter's centre and needs its `Lift` to lie on it.
    /// </summary>
    static Part[] Postman()
    {
        var jacket = Jacket(Blue, Yellow);
        var trousers = Trousers(Ink, Yellow, .064f);
        return
        [
            .. Satchel(jacket, Red, Yellow),
            // a letter on the chest
            Patch.Box(jacket[0], Snow, new(-.052f, .800f, .1f), .022f, .015f),
            Patch.Round(jacket[0], Red, new(-.052f, .800f, .1f), .006f, .006f, 6) with
            {
                Lift = .0085f,
            },
            .. trousers,
            .. Stripes(trousers, Yellow),
            .. Shoes(Red, Snow),
        ];
    }

    /// <summary>
    /// The belly hangs on no single bone: `Follow` takes the jacket's weights, so it bends with the
    /// cloth around it. Set .030 forward, it reaches z = .124 in front but only -.064 behind.
    /// </summary>
    static Part[] Penguin()
    {
        var suit = Jacket(Ink, Ink);
        return
        [
            suit[0],
            new(Shape.Ellipsoid(.096f, .148f, .094f).At(0, .722f, .030f), new(Snow, .15f))
            {
                Follow = suit[0].WeightsAt,
            },
            .. Bow(Red, new(0, .893f, .088f), 1.1f),
            new(
                Shape.Capsule(new(0, .610f, -.085f), new(0, .585f, -.150f), .040f, .012f).On("bone_pelvis"),
                new(Ink, .2f)
            ),
            .. Trousers(Ink, Ink, .062f)[..^1],
            .. Boots(Orange, Orange, .10f)[..^2],
        ];
    }

    /// <summary>
    /// Pack, panel and lamps share one bone and so keep their places to each other. The lamps run
    /// from red at x = .026 over yellow at 0 to green at -.026.
    /// </summary>
    static Part[] Spacesuit()
    {
        var suit = Jacket(Snow, Orange);
        Paint steel = new(Grey, .6f);
        return
        [
            .. suit[..^1],
            // what he needs up there, and what it tells him
            new(Shape.Box(.078f, .098f, .036f, .020f).At(0, .800f, -.112f).On("bone_spine02"), steel, .7f),
            new(Shape.Box(.050f, .032f, .014f, .008f).At(0, .785f, .092f).On("bone_spine02"), steel, .6f),
            .. new[] { Red, Yellow, Green }.Select(
                (colour, i) =>
                    (Part)
                        Lathe.Disc(
                            .0095f,
                            .004f,
                            new(colour, .4f, .6f),
                            "bone_spine02",
                            new(.026f - .026f * i, .785f, .108f),
                            segments: 10
                        )
            ),
            .. Rings(.048f, .012f, Blue, "bone_arm", .200f, .895f, 90),
            .. Trousers(Snow, Orange, .066f),
            .. Ringed(Blue, .062f, .250f),
            .. Boots(Orange, Grey, .10f)[..^2],
        ];
    }

    /// <summary>
    /// An even number of dots lets the two colours alternate all the way round. The white disc
    /// shows as a rim .016 wide round the red one.
    /// </summary>
    static Part[] Festival()
    {
        var coat = Coat(Navy, Snow, Red, .490f, .152f, 2.6f);
        return
        [
            .. coat,
            .. Lapels(coat[0], Snow, .026f, .015f),
            // a sun on the back, as on everybody's
            Patch.Round(coat[0], Snow, new(0, .800f, -.1f), .046f, .046f, 14),
            Patch.Round(coat[0], Red, new(0, .800f, -.1f), .030f, .030f, 12) with
            {
                Lift = .0090f,
            },
            .. Round(12, .520f, (at, i) => Patch.Round(coat[^2], i % 2 == 0 ? Snow : Red, at, .013f, .013f, 8), 15),
            .. Trousers(Snow, Red, .058f)[1..^1],
            .. Shoes(Snow, Ink),
        ];
    }
}
