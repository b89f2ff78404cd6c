/*
 * Builds the part lists of outfits worn with trousers, once each, for the `outfits` table. Jackets
 * and trousers are mostly kept in locals, because buttons, collars, stars and stripes need the
 * part they lie on. In those lists the first part is the body of a jacket or the hips of the
 * trousers, and parts 1 and 2 are the left and right leg. Left is positive x and the front
 * positive z, so a patch's place has to suit the part it is given.
 */
using static Figures.Palette;
using static Figures.Wardrobe;

namespace Figures;

// Outfits with trousers.
static partial class Costumes
{
    /// <summary>
    /// The hollow is cut before the hood is turned and moved, so it tilts along with it. Raised by
    /// .046, it breaks through the top and ends .004 below the middle, which leaves a closed
    /// bottom. The coat hides the hips, so the trousers come without them.
    /// </summary>
    static Part[] Raincoat()
    {
        var coat = Coat(Yellow, Snow, Leaf, .360f, .178f);
        return
        [
            .. coat,
            .. Buttons(coat[0], Leaf, 0, .860f, .805f, .750f),
            // the hood hangs on the back
            new(
                Shape
                    .Ellipsoid(.098f, .060f, .058f)
                    .Cut(Shape.Ellipsoid(.070f, .050f, .040f).At(0, .046f, .010f), .01f)
                    .Turn(x: 24)
                    .At(0, .905f, -.088f)
                    .On("bone_spine02"),
                new(Yellow, .35f),
                1.2f
            ),
            .. Trousers(Ink, Snow, .058f)[1..^1],
            .. Boots(Leaf, Snow, .10f)[..^2],
        ];
    }

    /// <summary>
    /// `Stripes` reads the trousers but returns only what it adds, so both are spread here.
    /// </summary>
    static Part[] Winter()
    {
        const uint green = 0x3FA877;
        var wool = Pullover(green, Snow, .050f);
        var trousers = Trousers(Ink, Snow, .060f);
        return
        [
            .. wool,
            .. Round(9, .735f, (at, i) => Patch.Star(wool[0], i % 2 == 0 ? Snow : Yellow, at, .017f, 4)),
            .. Scarf(Red, Snow),
            .. trousers,
            .. Stripes(trousers, Snow),
            .. Boots(Wood, Snow, .10f)[..^2],
        ];
    }

    /// <summary>
    /// The jacket's last part gives way to a collar and buttons of its own. Stars with z = -.1 land
    /// on the back. On the trousers, a star with positive x goes with part 1 and one with negative
    /// x with part 2.
    /// </summary>
    static Part[] Pyjamas()
    {
        const uint blue = 0x8FB6EE;
        var top = Jacket(blue, Snow);
        var trousers = Trousers(blue, Snow, .070f);
        return
        [
            .. top[..^1],
            .. Collar(top[0], Snow),
            .. Buttons(top[0], Snow, 0, .820f, .755f, .690f, .625f),
            Patch.Star(top[0], Yellow, new(.060f, .770f, .1f), .026f),
            Patch.Star(top[0], Yellow, new(-.065f, .690f, .1f), .022f),
            Patch.Star(top[0], Yellow, new(-.050f, .815f, .1f), .016f),
            Patch.Star(top[0], Yellow, new(.070f, .655f, .1f), .017f),
            Patch.Star(top[0], Yellow, new(.020f, .800f, -.1f), .029f),
            Patch.Star(top[0], Yellow, new(-.050f, .700f, -.1f), .023f),
            .. trousers,
            Patch.Star(trousers[1], Yellow, new(.070f, .430f, .1f), .022f),
            Patch.Star(trousers[2], Yellow, new(-.055f, .350f, .1f), .026f),
            Patch.Star(trousers[2], Yellow, new(-.075f, .480f, .1f), .017f),
            .. Shoes(Yellow, Snow),
            new(Shape.Ball(.022f).At(.060f, .086f, .098f).On("bone_foot_l").Both(), new(Snow, .05f)),
        ];
    }

    /// <summary>
    /// The vest is a single part over the pullover, and buttons and sign lie on it. `Lit` returns a
    /// copy of the sign with a glow in its paint.
    /// </summary>
    static Part[] OnAir()
    {
        var vest = Vest(Yellow);
        return
        [
            .. Pullover(Snow, Snow),
            vest,
            .. Buttons(vest, Ink, 0, .790f, .750f, .710f),
            .. Bow(Red, new(0, .893f, .092f), 1.15f),
            // tells that he is on the air
            Patch.Box(vest, Red, new(.048f, .800f, .1f), .019f, .010f).Lit(.5f),
            .. Trousers(Ink, Red, .066f),
            .. Shoes(Red, Snow),
        ];
    }

    /// <summary>
    /// The left trouser leg is cut off below .310 to show the long sock and its rings at .130 to
    /// .210. The right leg stays whole and ends in a shoe, so boots and rings are filtered to the
    /// left and shoes to the right.
    /// </summary>
    static Part[] OddSocks()
    {
        const uint teal = 0x4BB7C4;
        var top = Pullover(teal, Snow);
        var trousers = Trousers(Snow, Yellow, .062f);
        return
        [
            .. top,
            Patch.Box(top[0], Rose, new(.038f, .790f, .1f), .024f, .022f),
            Patch.Box(top[0], Yellow, new(-.040f, .740f, .1f), .018f, .018f),
            .. Bow(Rose, new(0, .888f, .094f), .9f),
            trousers[0],
            trousers[1] with
            {
                Solid = trousers[1].Solid.Within(Shape.Above(.310f), .014f),
            },
            .. trousers[2..],
            // the other one is always somewhere else
            .. Boots(Rose, Snow, .24f).Where(IsLeft),
            .. Ringed(Snow, .046f, .130f, .170f, .210f).Where(IsLeft),
            .. Shoes(Yellow, Snow).Where(part => !IsLeft(part)),
        ];

        // Twice the middle of the part's bounds, of which only the sign matters: from .03 to .09
        // gives .12, so left. A part centred on the body gives 0 and counts as not left.
        static bool IsLeft(Part part) => part.Solid.Bounds.Min.X + part.Solid.Bounds.Max.X > 0;
    }

    /// <summary>
    /// The buttons sit .030 to the left of the middle and replace the jacket's last part, which the
    /// range drops.
    /// </summary>
    static Part[] SummerUniform()
    {
        var coat = Jacket(Snow, Yellow);
        return
        [
            .. coat[..^1],
            .. Buttons(coat[0], Yellow, .030f, .830f, .770f, .710f, .650f),
            .. Epaulettes(Yellow),
            .. Trousers(Snow, Yellow, .066f),
            .. Shoes(Ink, Snow),
        ];
    }

    /// <summary>
    /// The wide collar takes the place of the jacket's last part. The two stars on the jacket
    /// differ in the sign of z: the small one is on the chest, the large one on the back.
    /// </summary>
    static Part[] LongAgo()
    {
        const uint blue = 0x3E8FD0;
        var jacket = Jacket(blue, Snow);
        var trousers = Trousers(blue, Snow, .078f);
        return
        [
            .. jacket[..^1],
            .. Collar(jacket[0], Snow, 1.35f),
            .. Bow(Red, new(0, .870f, .098f)),
            Patch.Star(jacket[0], Yellow, new(.060f, .780f, .1f), .020f),
            Patch.Star(jacket[0], Yellow, new(0, .790f, -.1f), .045f),
            .. trousers,
            .. Stripes(trousers, Yellow),
            .. Shoes(Snow, Red),
        ];
    }
}
