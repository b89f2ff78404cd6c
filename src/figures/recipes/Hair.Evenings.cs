/*
 * Builds six hairstyles for single evenings, each as a fresh array of parts in the colours handed
 * in. Every method starts with Mass, which gets the paint and a Fringe, and then adds its own
 * tails, knots or trinkets, placed on named bones. Nothing is kept between calls, so the methods
 * may be called in any order. Places are given in one space for the whole figure: x grows towards
 * its left, y upwards.
 */
namespace Figures;

// Other haircuts of those who have one for single evenings.
static partial class Hair
{
    /// <summary>One large tail, high on the left.</summary>
    public static Part[] SideTail(uint colour, uint tie)
    {
        var paint = new Paint(colour, .45f);
        // The tail is three capsules in a chain, and neighbours share both the end point and the
        // radius there: .040 grows to .092 at (.350, 1.300), shrinks to .076 at (.385, 1.130) and
        // ends at .010. A joint has to change in both capsules, or the tail gets a step.
        var end = Shape
            .Capsule(new(.350f, 1.300f, -.070f), new(.385f, 1.130f, -.060f), .092f, .076f)
            .Join(Shape.Capsule(new(.385f, 1.130f, -.060f), new(.350f, .985f, -.030f), .076f, .010f), .05f);
        // The first capsule goes on one bone and the rest on the next, before they are joined:
        // after Join there is one shape, and the two could no longer be told apart.
        var tail = Shape
            .Capsule(new(.190f, 1.405f, -.070f), new(.350f, 1.300f, -.070f), .040f, .092f)
            .On("bone_hair_l")
            .Join(end.On("bone_hair_end_l"), .05f);
        // The tie's ring is tilted to suit the tail, which falls .105 over .160, about 33 degrees;
        // a ring square to it stands at 57, near the 58 given here.
        return
        [
            .. Mass(
                paint,
                1.040f,
                -46,
                -54,
                Fringe(-20, 63, .3f, (-52, 0), (-34, 9), (-14, 12), (8, 14), (30, 12), (54, 0))
            ),
            new(tail, paint, Soft: .09f),
            Lathe.Ring(.046f, .024f, new(tie, .4f), "bone_hair_l", new(.206f, 1.398f, -.070f), z: 58),
            .. Bow(tie, new(.170f, 1.425f, .010f), 1.2f),
        ];
    }

    /// <summary>Open, down to the chin, with a slide over the left ear.</summary>
    public static Part[] Bob(uint colour, uint slide)
    {
        // No hair hangs below Mass here, so the only addition is the slide, a short capsule of
        // even radius that runs outwards, down and back.
        var paint = new Paint(colour, .55f);
        return
        [
            .. Mass(paint, .985f, -62, -72, Fringe(38, 60, .12f, (-54, -1), (-36, 7), (-14, 12), (6, 19), (54, 1))),
            new(
                Shape.Capsule(new(.205f, 1.268f, .118f), new(.232f, 1.232f, .078f), .013f, .013f).On("bone_acc"),
                new(slide, .7f)
            ),
        ];
    }

    /// <summary>Put up with what she had in her hand.</summary>
    public static Part[] Brush(uint colour, uint dab)
    {
        var paint = new Paint(colour, .45f);
        // Knot, handle and dab are all measured from this point, so moving it moves the three
        // together. The handle reaches .170 to one side and .150 to the other, past the knot's
        // half-width of .104, so both its ends stick out.
        Vector3 knot = new(.070f, 1.430f, -.110f);
        return
        [
            .. Mass(paint, 1.060f, -40, -50, Fringe(5, 58, .45f, (-52, -3), (-30, 10), (-6, 13), (20, 8), (46, -1))),
            new(Shape.Ellipsoid(.104f, .090f, .100f).At(knot).On("bone_acc"), paint, 1.4f) { IsOnTop = true },
            new(
                Shape
                    .Capsule(
                        knot + new Vector3(.170f, .100f, .030f),
                        knot + new Vector3(-.150f, -.055f, .030f),
                        .010f,
                        .013f
                    )
                    .On("bone_acc"),
                new(0xE9C08E, .3f)
            )
            {
                IsOnTop = true,
            },
            new(
                Shape
                    .Capsule(
                        knot + new Vector3(.178f, .104f, .030f),
                        knot + new Vector3(.232f, .129f, .030f),
                        .024f,
                        .006f
                    )
                    .On("bone_acc"),
                new(dab, .6f)
            )
            {
                IsOnTop = true,
            },
        ];
    }

    /// <summary>Let down: two heavy curls in front of the shoulders.</summary>
    public static Part[] Curls(uint colour, uint pin)
    {
        const int steps = 22;
        var paint = new Paint(colour, .5f);
        var curl = Enumerable
            .Range(0, steps + 1)
            .Select(i =>
            {
                // From the top (0) to the tip (1) the curl turns 11 radians, about one and three
                // quarter rounds, drops by .330 and comes forward by .120. Its radius goes from
                // .046 to .020, mostly near the tip, because t is squared.
                var t = i / (float)steps;
                var (sin, cos) = MathF.SinCos(t * 11);
                return (
                    new Vector3(
                        .236f - .055f * t + cos * .026f * (1 - t * .4f),
                        1.150f - .330f * t,
                        .030f + .120f * t + sin * .026f
                    ),
                    .046f - .026f * t * t
                );
            })
            .ToArray();
        // Point 8 is in both slices, so the halves meet without a gap, at height 1.150 - .330 * 8
        // / 22 = 1.03.
        var fall = Shape.Tube(curl[..9]).On("bone_hair_l").Join(Shape.Tube(curl[8..]).On("bone_hair_end_l"), .01f);
        return
        [
            .. Mass(paint, 1.020f, -44, -60, Fringe(-30, 62, .1f, (-54, 2), (-22, 18), (2, 20), (28, 12), (54, 0))),
            new(fall, paint, 1.1f, .08f),
            new(fall.Mirror(), paint, 1.1f, .08f),
            new(Shape.Ball(.030f).At(.150f, 1.372f, .110f).On("bone_acc"), new(pin, .8f)),
        ];
    }

    /// <summary>Two buns, so that one needn't choose a side.</summary>
    public static Part[] Buns(uint colour, uint tie)
    {
        var paint = new Paint(colour, .45f);
        // Made for the left and mirrored for the right. The rings flip both x and tilt by side
        // instead: from ring to bun is (.028, .047), about 31 degrees off upright, which the 32
        // follows.
        var bun = Shape.Ellipsoid(.076f, .070f, .074f).At(.150f, 1.425f, -.050f).On("bone_acc");
        return
        [
            .. Mass(
                paint,
                1.055f,
                -40,
                -52,
                Fringe(0, 62, .35f, (-54, 0), (-36, 10), (-14, 13), (14, 13), (36, 10), (54, 0))
            ),
            new(bun, paint, 1.2f) { IsOnTop = true },
            new(bun.Mirror(), paint, 1.2f) { IsOnTop = true },
            .. new[] { 1, -1 }.Select(side =>
                Lathe.Ring(
                    .050f,
                    .014f,
                    new(tie, .4f),
                    "bone_acc",
                    new(side * .122f, 1.378f, -.046f),
                    z: side * -32
                ) with
                {
                    IsOnTop = true,
                }
            ),
        ];
    }

    /// <summary>Combed back in one wave, with the moustache of the one under the cap.</summary>
    public static Part[] Combed(uint colour)
    {
        var paint = new Paint(colour, .5f);
        var wave = Shape
            .Capsule(new(-.120f, 1.375f, .120f), new(.130f, 1.395f, .095f), .058f, .078f)
            .Join(Shape.Capsule(new(.130f, 1.395f, .095f), new(.200f, 1.330f, -.020f), .078f, .040f), .06f);
        // Of all that Peaked builds, only the last part is taken, so the moustache has to stay
        // last there. It gets the hair colour three times, whichever of them it uses.
        return
        [
            .. Mass(paint, 1.080f, -30, -44, Fringe(-50, 58, .2f, (-54, 6), (-34, 24), (-8, 30), (20, 26), (54, 6))),
            new(wave.On("bone_acc"), paint, 1.3f) { IsOnTop = true },
            Peaked(colour, colour, colour)[^1],
        ];
    }

    static Part[] Bow(uint colour, Vector3 at, float size) => Wardrobe.Bow(colour, at, size, "bone_acc");
}
