/*
 * Builds the part lists of the outfits that hang a skirt, gown or long coat on the figure; the
 * `outfits` table calls each builder once, while the static fields are set up. A builder makes
 * garments with the Wardrobe helpers, keeps in a local those that get decorated, and hands one of
 * their parts, often the first, to the patches that lie on it. Parts are picked and dropped by
 * index or range, so the lists depend on the order in which Wardrobe returns them. Where patches
 * overlap, the larger `Lift` lies on top.
 */
using static Figures.Palette;
using static Figures.Wardrobe;

namespace Figures;

// Outfits with a skirt.
static partial class Costumes
{
    /// <summary>
    /// The jacket is built ahead of the list because the braids need its first part as their cloth.
    /// They are .040 apart, from .862 down to .742.
    /// </summary>
    static Part[] March()
    {
        var jacket = Pullover(Red, Yellow);
        return
        [
            .. jacket,
            .. Braids(jacket[0], Yellow, .862f, .822f, .782f, .742f),
            .. Epaulettes(Yellow),
            .. Skirt(Snow, Red, Yellow, .450f, .175f),
            .. Shorts(Snow),
            .. Boots(Snow, Yellow, .24f),
        ];
    }

    /// <summary>
    /// The skirt is kept in a local because each leaflet is laid on its first part. Five leaflets
    /// stand 72 degrees apart; the 36 turns the ring by half a step.
    /// </summary>
    static Part[] Mandarin()
    {
        var skirt = Balloon(Orange, Leaf);
        return
        [
            .. Bodice(Snow, Leaf),
            .. skirt,
            .. Shorts(Orange),
            // the green star where the fruit hung
            .. Round(5, .655f, (at, _) => [Leaflet(at)], 36),
            .. Bow(Leaf, new(0, .882f, .096f), 1.1f),
            .. Boots(Snow, Orange, .20f),
        ];

        // One ray of the star, with corners in metres around `at`: .060 wide, .022 up and .056
        // down, the same left and right. The long tip points down.
        Part Leaflet(Vector3 at) =>
            new Patch(
                skirt[0],
                new(Leaf, .3f),
                at,
                [
                    new(-.030f, .010f),
                    new(-.024f, -.020f),
                    new(0, -.056f),
                    new(.024f, -.020f),
                    new(.030f, .010f),
                    new(0, .022f),
                ]
            )
            {
                Lift = .007f,
            };
    }

    /// <summary>
    /// The slip and its red bar lie on the vest, not on the pullover under it. Both have the same
    /// width; the bar is .012 higher and needs its `Lift` to show on the slip.
    /// </summary>
    static Part[] Library()
    {
        var top = Pullover(Snow, Navy);
        var vest = Vest(Navy);
        return
        [
            .. top,
            vest,
            .. Bow(Red, new(0, .893f, .092f), .9f),
            // a slip that tells which book was lent, and to whom
            Patch.Box(vest, Snow, new(.040f, .790f, .1f), .016f, .021f),
            Patch.Box(vest, Red, new(.040f, .802f, .1f), .016f, .004f) with
            {
                Lift = .007f,
            },
            .. Skirt(Navy, Navy, Snow, .300f, .170f, 1.6f),
            .. Boots(0x8A4B38, Snow, .16f),
        ];
    }

    /// <summary>
    /// Rows of ten, eight and six windows, each numbered within its row by `i`. Numbers 1, 4 and 7
    /// are dark in the two lower rows, 1 and 4 in the top one, which leaves 16 of 24 glowing.
    /// </summary>
    static Part[] Windows()
    {
        var gown = Skirt(Night, Night, Yellow, .150f, .205f, 1.5f);
        return
        [
            .. Bodice(Night, Yellow),
            .. gown,
            .. Round(10, .245f, Window),
            .. Round(8, .350f, Window, 22),
            .. Round(6, .450f, Window),
            Patch.Star(gown[0], Snow, new(.05f, .560f, .1f), .013f),
            Patch.Star(gown[0], Snow, new(-.07f, .520f, .1f), .009f),
            .. Shoes(Yellow, Snow),
        ];

        // behind every third one somebody sleeps
        Part Window(Vector3 at, int i) =>
            i % 3 == 1
                ? Patch.Box(gown[0], 0x56609B, at, .021f, .029f)
                : Patch.Box(gown[0], 0xFFD766, at, .021f, .029f).Lit(.6f);
    }

    static Part[] Smock()
    {
        // Colours repeat after five splashes and heights after three, so no two of the nine share
        // both. Number 0 is red at .516, 1 yellow at .550, 2 blue at .584, and 3 green at .516
        // again.
        uint[] colours = [Red, Yellow, Blue, Green, Rose];
        var top = Pullover(Snow, Blue, .052f);
        var skirt = Skirt(Snow, Snow, Blue, .455f, .185f)[0];
        return
        [
            .. top,
            skirt,
            .. Round(
                9,
                .550f,
                (at, i) => Splash(skirt, colours[i % 5], at with { Y = at.Y + .034f * (i % 3 - 1) }),
                14
            ),
            Splash(top[0], Yellow, new(.045f, .800f, .1f)),
            Splash(top[0], Green, new(-.035f, .750f, .1f), .020f),
            .. Bow(Red, new(0, .885f, .094f)),
            // the hips would show through the skirt
            .. Trousers(Blue, Snow, .064f)[1..^1],
            .. Shoes(Red, Snow),
        ];
    }

    /// <summary>
    /// A blot as a polygon: one corner every 30 degrees, each at its own share of `size` from the
    /// centre. With the usual .030 the corners lie between .021 and .033 out. The shares are fixed,
    /// so every blot has the same outline; the angle follows the length of `arms`.
    /// </summary>
    static Patch Splash(Part cloth, uint colour, Vector3 at, float size = .030f)
    {
        float[] arms = [1, .86f, 1.05f, .80f, .72f, .95f, 1.10f, .78f, .84f, .70f, .90f, 1.02f];
        return new Patch(
            cloth,
            new(colour, .5f),
            at,
            [
                .. arms.Select(
                    (far, i) =>
                        new Vector2(MathF.Cos(i * MathF.Tau / arms.Length), MathF.Sin(i * MathF.Tau / arms.Length))
                        * (far * size)
                ),
            ]
        );
    }

    /// <summary>
    /// Three eggs start at 0 degrees and three slices at 60, half of the 120 between eggs, so they
    /// take turns round the skirt. A smaller egg lies on the bodice.
    /// </summary>
    static Part[] Breakfast()
    {
        var skirt = Skirt(Sky, Snow, Yellow, .420f, .185f, 1.2f);
        var top = Bodice(Sky, Snow);
        return
        [
            .. top,
            .. skirt,
            .. Shorts(Sky),
            .. Round(3, .525f, (at, _) => Egg(skirt[0], at, 1), 0),
            .. Round(3, .525f, (at, _) => Slice(skirt[0], at), 60),
            .. Collar(top[0], Snow),
            .. Egg(top[0], new(0, .790f, .1f), .7f),
            .. Boots(Snow, Yellow, .18f),
        ];

        // The yolk's `Lift` is above that of the white. Its radius of .020 stays inside the white,
        // whose nearest corner is .70 * .046 = .032 out; both grow with `size`, so this holds for
        // any egg.
        static Part[] Egg(Part cloth, Vector3 at, float size) =>
            [
                Splash(cloth, Snow, at, .046f * size) with
                {
                    Lift = .007f,
                },
                Patch.Round(cloth, Yellow, at, .020f * size, .020f * size) with
                {
                    Lift = .0105f,
                },
            ];

        // The crust is the same loaf 1.35 times as large and lies lower, so it shows as a rim
        // round the crumb.
        static Part[] Slice(Part cloth, Vector3 at) =>
            [Loaf(cloth, Toast, at, 1.35f) with { Lift = .007f }, Loaf(cloth, 0xFFE2A8, at, 1) with { Lift = .0105f }];

        static Patch Loaf(Part cloth, uint colour, Vector3 at, float size)
        {
            // The right half from bottom to top. Its mirror image follows in reverse, so (.018,
            // .032) is joined to (-.018, .032) and the eight corners run once round without
            // crossing.
            Vector2[] half = [new(.024f, -.028f), new(.024f, .008f), new(.031f, .020f), new(.018f, .032f)];
            return new(
                cloth,
                new(colour, .1f),
                at,
                [
                    .. half.Concat(half.Reverse().Select(corner => corner with { X = -corner.X }))
                        .Select(corner => corner * size),
                ]
            );
        }
    }

    /// <summary>
    /// The small dots are turned by 18 degrees, half of the 36 between large ones, and so sit above
    /// the gaps. The bow's negative z puts it on the back.
    /// </summary>
    static Part[] Balcony()
    {
        var gown = Skirt(Snow, Yellow, Yellow, .120f, .220f, 1.7f);
        var top = Bodice(Snow, Yellow);
        return
        [
            .. top,
            .. gown,
            // seen from the third balcony, it is still a dress
            .. Round(10, .225f, (at, _) => Patch.Round(gown[0], Yellow, at, .020f, .020f, 12)),
            .. Round(10, .285f, (at, _) => Patch.Round(gown[0], Yellow, at, .011f, .011f, 8), 18),
            .. Bow(Red, new(0, .690f, -.090f), 2, "bone_spine01"),
            Patch.Round(top[0], Red, new(0, .845f, .1f), .015f, .019f) with
            {
                Lift = .008f,
            },
            .. Shoes(Yellow, Snow),
        ];
    }

    /// <summary>
    /// The lapels lie on the coat's first part, the stars on its last but one, which is the cloth
    /// at their height. The pompon is placed on the left shoe, and `Both` gives the right one its
    /// own.
    /// </summary>
    static Part[] DressingGown()
    {
        const uint silk = 0x2E9C9A;
        var gown = Coat(silk, Snow, Rose, .170f, .195f);
        return
        [
            .. gown,
            .. Lapels(gown[0], Snow, -.012f, .017f),
            .. Bow(Rose, new(.020f, .672f, .088f), .9f, "bone_spine01"),
            .. Round(7, .290f, (at, _) => Patch.Star(gown[^2], Yellow, at, .026f, 6)),
            .. Shoes(Rose, Snow),
            new(Shape.Ball(.024f).At(.060f, .086f, .098f).On("bone_foot_l").Both(), new(Snow, .05f)),
        ];
    }

    /// <summary>
    /// Seven white keys make an octave, with no black key after the third and the seventh: numbers
    /// 2 and 6 return an empty list. The 28 places are four octaves and get 20 black keys.
    /// </summary>
    static Part[] Keyboard()
    {
        const uint teal = 0x4BB7C4;
        var top = Pullover(Ink, teal);
        var skirt = Skirt(Ink, Snow, Ink, .450f, .182f);
        return
        [
            .. top,
            .. skirt,
            // black keys between the white ones, with the gaps of a real one
            .. Round(28, .482f, (at, i) => i % 7 is 2 or 6 ? [] : [Patch.Box(skirt[0], Ink, at, .0065f, .014f)]),
            .. Collar(top[0], Snow, 1.2f),
            .. Trousers(Snow, teal, .064f)[1..^1],
            .. Boots(teal, Yellow, .10f)[..^2],
        ];
    }
}
