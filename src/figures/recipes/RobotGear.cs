/*
 * Builds the tables of robot parts: each row is one choice, an array of painted solids hung on
 * joints or left for the head and back. Sided shapes are modelled on the left, where x is
 * positive, and Pair gives both sides. Bare names not declared here, such as Pair, Visor, Shell
 * and BoxTrunk, come from Robot through the using line. The ground is y 0, the front is positive
 * z, and box sizes are halves: a foot .044 high placed at y .044 has its sole at 0. The tables are
 * filled once, in the order of the text.
 */
using static Figures.Robot;

namespace Figures;

/// <summary>All that a player can build his robot from, in the order of the tables: 6 trunks with 4 pairs of hands, legs, heads, eyes, mouths and packs.</summary>
static class RobotGear
{
    /// <summary>
    /// The tables below copy these paints into their parts while the class is being set up, so the
    /// paints have to stay above them; further down they would still be unset when read.
    /// </summary>
    static readonly Paint Wood = new(0xC98F5A, .25f),
        Straw = new(0xE9C98B, .25f),
        Leaf = new(0x3F9E5C, .25f),
        Glow = new(0xFFE9A0, .4f, .5f);

    /// <summary>
    /// One radius for both ends. The rounded ends reach past the two points by that radius: Neck
    /// runs from .66 to .76 with .070, so it fills .59 to .83 and starts well inside the trunk,
    /// which hides the joint when the neck bends.
    /// </summary>
    static Solid Bar(float x, float y, float z, float toX, float toY, float toZ, float radius) =>
        Shape.Capsule(new(x, y, z), new(toX, toY, toZ), radius, radius);

    /// <summary>
    /// Takes the left foot only, in the place where it stands on the ground, and ties it to the
    /// foot joint, so that it tilts with the heel and not with the shin. Thin shapes are given a
    /// lower value for fine, such as .5 for the strings of the snowshoes.
    /// </summary>
    static Part[] Feet(Solid solid, Paint paint, float fine = .8f) => Pair(solid.On("j_foot_l"), paint, fine);

    /// <summary>
    /// The shape comes in lying flat round the origin. It is stood up first, so that its axle runs
    /// along x, and only then moved to its place; the other way round the turn would swing it away
    /// from the leg. The height .114 is the ring of the tyre and its tube, .078 + .036, so the
    /// wheel just touches the ground. It hangs on the wheel joint and can therefore roll while the
    /// foot stays level.
    /// </summary>
    static Part[] Wheels(Solid solid, Paint paint) =>
        Pair(solid.Turn(z: 90).At(.122f, .114f, 0).On("j_wheel_l"), paint, .8f);

    /// <summary>Stripes across the tyre, by which one sees it turn.</summary>
    static Solid Stripes =>
        Shape
            .Torus(.078f, .0415f)
            .Within(
                Enumerable
                    .Range(0, 3)
                    .Select(i => Shape.Box(.124f, .050f, .011f, .002f).Turn(y: i * 60))
                    .Aggregate((all, bar) => all.Join(bar))
            );

    /// <summary>
    /// Seven points make one turn, since .898 is nearly a seventh of a full circle, 6.283 / 7;
    /// change one of the two and the other has to follow. Four turns give 4 * 7 + 1 = 29 points,
    /// the extra one closing the last turn at the upper end. The height grows evenly from low to
    /// high. With no turns the height would be 0 / 0, so there has to be at least one. The coil is
    /// tied to no joint here; the caller sets how it follows the leg.
    /// </summary>
    static Solid Coil(float x, float low, float high, int turns, float ring, float wire) =>
        Shape.Tube([
            .. Enumerable
                .Range(0, turns * 7 + 1)
                .Select(i =>
                    (
                        new Vector3(
                            x + ring * MathF.Cos(i * .898f),
                            low + (high - low) * i / (turns * 7),
                            ring * MathF.Sin(i * .898f)
                        ),
                        wire
                    )
                ),
        ]);

    // Trunks reach from the hips (.33) to the neck (.70); shoulders are .24 apart from the middle.
    static readonly Part Neck = new(Bar(0, .66f, 0, 0, .76f, 0, .070f).On("j_spine03"), Tube, .5f);

    /// <summary>
    /// The rows written out here end with Neck, which sits on j_spine03 while the rest sits on
    /// j_spine02, so the neck can bend against the trunk. The bodies fill the space between hips
    /// and neck: the cylinder has half the height .180 round .505 and so reaches from .325 to .685.
    /// Trimmings stand a little out of the wall to be seen: the rings reach .198 + .016 = .214
    /// against a wall at .200, and the plate on the box ends at z .182 against .170.
    /// </summary>
    public static readonly Part[][] Trunks =
    [
        BoxTrunk,
        [
            new(Shape.Cylinder(.200f, .180f, .040f).At(0, .505f, 0).On("j_spine02"), Shell, .9f),
            Lathe.Ring(.198f, .016f, Trim, "j_spine02", new(0, .420f, 0), segments: 16),
            Lathe.Ring(.198f, .016f, Trim, "j_spine02", new(0, .590f, 0), segments: 16),
            new(Bar(.185f, .50f, .07f, .235f, .55f, .10f, .024f).On("j_spine02"), Knob),
            Neck,
        ],
        EggTrunk,
        [
            new(Shape.Box(.215f, .185f, .170f, .022f).At(0, .505f, 0).On("j_spine02"), Shell, .75f),
            new(Shape.Box(.130f, .100f, .010f, .009f).At(0, .500f, .172f).On("j_spine02"), Trim),
            .. Pair(Shape.Ball(.020f).At(.170f, .640f, .165f).On("j_spine02"), Knob, .6f),
            Neck,
        ],
        [
            new(
                Shape
                    .Cylinder(.185f, .160f, .020f)
                    .At(0, .490f, 0)
                    .Join(Shape.Ellipsoid(.195f, .070f, .195f).At(0, .640f, 0), .02f)
                    .On("j_spine02"),
                Shell,
                .75f
            ),
            new(Shape.Box(.095f, .014f, .030f, .010f).At(0, .585f, .172f).On("j_spine02"), Dark),
            new(Shape.Box(.060f, .045f, .020f, .012f).At(0, .480f, .178f).On("j_spine02"), Trim),
            Neck,
        ],
        [
            new(Shape.Ellipsoid(.232f, .165f, .200f).At(0, .470f, 0).On("j_spine02"), Shell, .75f),
            Lathe.Ring(.120f, .022f, Trim, "j_spine02", new(0, .615f, 0), segments: 16),
            new(Shape.Capsule(new(0, .47f, .17f), new(0, .60f, .29f), .046f, .026f).On("j_spine02"), Knob),
            new(Shape.Ellipsoid(.115f, .050f, .115f).At(0, .625f, 0).On("j_spine02"), Trim),
            Neck,
        ],
    ];

    /// <summary>
    /// Arms are modelled stretched out sideways at y .598, so x runs along the arm, and rings are
    /// turned by 90 to lie round it. The three rings stand at .338, .384 and .430; with a tube of
    /// .020 each, a gap of .006 is left between them. They follow the forearm, while the ball
    /// follows the hand and starts at .490 - .062 = .428, inside the last ring, so no hole opens
    /// when the wrist bends.
    /// </summary>
    public static readonly Part[][] Hands =
    [
        BallHands,
        [
            .. Sleeves,
            .. Pair(
                Enumerable
                    .Range(0, 3)
                    .Select(i => Shape.Torus(.044f, .020f).Turn(z: 90).At(.338f + .046f * i, .598f, 0))
                    .Aggregate((all, ring) => all.Join(ring))
                    .On("j_forearm_l"),
                Hand,
                .6f
            ),
            .. Pair(Shape.Ball(.062f).At(.490f, .598f, 0).On("j_hand_l"), Hand),
        ],
        Grips,
        [
            .. Sleeves,
            .. Pair(
                Shape
                    .Ellipsoid(.088f, .042f, .066f)
                    .At(.500f, .598f, 0)
                    .Join(Bar(.465f, .600f, .050f, .500f, .605f, .085f, .024f), .02f)
                    .On("j_hand_l"),
                Hand
            ),
        ],
    ];

    /// <summary>How much higher stilts carry the robot than other legs.</summary>
    public const float Stilts = .17f;

    /// <summary>
    /// Soles have to end at y 0. Where a shape would go below, it is cut: the ellipsoid .072 high
    /// at .062 would reach -.010, so Above(0) takes off the rest. The stilts go below on purpose:
    /// the lower point lies at .022 - .17 = -.148, and the radius of .022 brings the tip to -.17,
    /// just what Stilts adds to the height of the robot. The coil follows Stretched and not one
    /// joint, or it would come off at the hip or the foot. The skates keep their wheels on the
    /// foot; only their side bar follows the wheel joint.
    /// </summary>
    public static readonly Part[][] Legs =
    [
        Boots,
        [
            .. Pair(Coil(.116f, .120f, .300f, 4, .046f, .013f), Tube, .5f)
                .Select(coil => coil with { Follow = Stretched }),
            .. Feet(Shape.Box(.088f, .044f, .125f, .036f).At(.123f, .044f, .025f), Boot),
        ],
        [
            .. Pair(Shape.Capsule(new(.116f, .25f, .003f), new(.120f, .13f, 0), .080f, .070f).On("j_shin_l"), Boot),
            .. Feet(Shape.Ellipsoid(.086f, .072f, .130f).At(.125f, .062f, .040f).Within(Shape.Above(0), .02f), Boot),
            .. Rings(.080f, .016f, .285f, Trim),
        ],
        [
            .. Pair(Shin, Tube, .5f),
            .. Feet(Shape.Box(.092f, .080f, .120f, .040f).At(.123f, .130f, .022f), Boot),
            .. Feet(Shape.Box(.108f, .030f, .148f, .014f).At(.123f, .030f, .030f), Dark),
            .. Feet(
                Bar(.085f, .175f, .125f, .160f, .160f, .130f, .010f)
                    .Join(Bar(.160f, .175f, .125f, .085f, .160f, .130f, .010f)),
                Trim,
                .6f
            ),
        ],
        [
            .. Pair(Bar(.112f, .320f, 0, .120f, .060f, 0, .030f).On("j_shin_l"), Tube, .5f),
            .. Feet(
                Shape
                    .Capsule(new(.120f, .037f, -.010f), new(.075f, .031f, .165f), .030f, .022f)
                    .Join(Shape.Capsule(new(.120f, .037f, -.010f), new(.130f, .031f, .185f), .030f, .022f), .03f)
                    .Join(Shape.Capsule(new(.120f, .037f, -.010f), new(.185f, .031f, .160f), .030f, .022f), .03f),
                Boot
            ),
        ],
        [
            .. Pair(Bar(.112f, .320f, 0, .120f, .115f, 0, .034f).On("j_shin_l"), Tube, .5f),
            .. Wheels(Shape.Torus(.078f, .036f), Dark),
            .. Wheels(Shape.Cylinder(.050f, .030f, .012f), Boot),
            .. Wheels(Stripes, Trim),
        ],
        [
            .. Pair(Shin, Tube, .5f),
            .. Feet(Shape.Box(.085f, .050f, .150f, .020f).At(.123f, .120f, .020f), Boot),
            .. Feet(Wheel(-.070f).Join(Wheel(.020f)).Join(Wheel(.110f)), Knob, .7f),
            .. Pair(Bar(.182f, .040f, -.07f, .182f, .040f, .11f, .010f).On("j_wheel_l"), Tube, .5f),
        ],
        [
            .. Pair(
                Bar(.117f, .320f, .007f, .124f, .022f - Stilts, .010f, .022f).On("j_foot_l"),
                new(0x9DBF5A, .3f),
                .6f
            ),
            .. Feet(Shape.Box(.066f, .020f, .095f, .016f).At(.123f, .120f, .032f), Boot),
            .. Rings(.022f, .009f, -.060f, Leaf),
            .. Rings(.022f, .009f, .060f, Leaf),
            .. Rings(.022f, .009f, .210f, Leaf),
        ],
        [
            .. Pair(Shin, Tube, .5f),
            .. Feet(Shape.Ellipsoid(.088f, .072f, .112f).At(.123f, .110f, .020f), Boot),
            .. Rings(.062f, .026f, .190f, new(Palette.White, .1f)),
            .. Feet(Shape.Torus(.098f, .014f).At(.128f, .014f, .025f), Wood, .5f),
            .. Feet(
                Bar(.03f, .014f, .025f, .225f, .014f, .025f, .009f)
                    .Join(Bar(.128f, .014f, -.07f, .128f, .014f, .12f, .009f)),
                Straw,
                .5f
            ),
        ],
    ];

    /// <summary>Stretches a spring between the hip and the foot.</summary>
    static Weights Stretched(Vector3 point)
    {
        // 0 at the height .110 and below, 1 from .300 on, which is the upper end of the coil.
        // Halfway, at .205, it is .095 / .190 = .5. If the heights of the coil change, these two
        // numbers have to change as well.
        var up = Math.Clamp((point.Y - .110f) / .190f, 0, 1);
        // The sign of x is enough to tell the legs apart, as the coils keep clear of the middle:
        // .116 - .046 - .013 = .057.
        var side = point.X > 0 ? "_l" : "_r";
        // The two shares add up to 1, so a point moves between the joints and is never pulled out
        // of scale; the top goes with the leg, the bottom almost wholly with the foot.
        return new([("j_leg" + side, up), ("j_foot" + side, 1 - up)]);
    }

    /// <summary>
    /// Both sides are written out because Lathe.Ring gives a finished part on a named joint,
    /// whereas Pair starts from a solid. The height is measured from the ground and may be
    /// negative, as for the lowest ring of the stilts at -.060.
    /// </summary>
    static Part[] Rings(float ring, float tube, float height, Paint paint) =>
        [
            Lathe.Ring(ring, tube, paint, "j_shin_l", new(.117f, height, .002f), segments: 10),
            Lathe.Ring(ring, tube, paint, "j_shin_r", new(-.117f, height, .002f), segments: 10),
        ];

    // The visor lies at the same place in each head, since eyes and mouths stick to it.
    static Part[] Plain =>
        [
            new(Shape.Box(.282f, .174f, .207f, .115f).At(0, .905f, 0), Shell, .75f),
            new(Visor, Dark, .7f),
            .. Pair(Shape.Cylinder(.070f, .030f, .020f).Turn(z: 90).At(.285f, .905f, 0), Knob, .6f),
        ];

    /// <summary>
    /// The rows written out here hold the Visor, either by themselves or through Plain, and a new
    /// head needs it too, or the eyes and mouths would have nothing to lie on. Hats start below the
    /// top of the head, which for Plain is .905 + .174 = 1.079: the cap begins at 1.055 and the
    /// cone at .990, so no gap shows under them. Unlike trunks and legs, the shapes here name no
    /// joint with On.
    /// </summary>
    public static readonly Part[][] Heads =
    [
        BoxHead,
        [
            new(Shape.Box(.285f, .185f, .200f, .030f).At(0, .905f, 0), Shell),
            new(Visor, Dark, .7f),
            new(Bar(0, 1.08f, 0, -.11f, 1.23f, 0, .010f).Join(Bar(0, 1.08f, 0, .11f, 1.23f, 0, .010f)), Tube, .6f),
            .. Pair(Shape.Ball(.022f).At(.11f, 1.235f, 0), Knob, .6f),
            new(Shape.Ball(.022f).At(.245f, .84f, .195f).Join(Shape.Ball(.022f).At(.245f, .92f, .195f)), Trim, .6f),
        ],
        [
            new(
                Shape
                    .Ellipsoid(.265f, .245f, .205f)
                    .At(0, .955f, 0)
                    .Join(Shape.Box(.232f, .132f, .190f, .100f).At(0, .900f, 0), .04f),
                Glow
            ),
            new(Visor, Dark, .7f),
            new(Shape.Cylinder(.150f, .045f, .015f).At(0, .765f, 0), Tube),
            Lathe.Ring(.150f, .014f, Trim, "", new(0, .750f, 0), segments: 14),
            Lathe.Ring(.150f, .014f, Trim, "", new(0, .785f, 0), segments: 14),
        ],
        [
            .. Plain,
            new(Shape.Cone(.120f, .170f, .060f, .015f).At(0, 1.110f, 0), Knob),
            new(Bar(0, 1.16f, 0, 0, 1.28f, 0, .014f), Leaf, .5f),
            .. Pair(Shape.Ellipsoid(.070f, .022f, .035f).Turn(z: 25).At(.065f, 1.215f, 0), Leaf, .6f),
            new(Shape.Ball(.046f).At(0, 1.305f, 0), Trim),
        ],
        [
            .. Plain,
            new(
                Shape
                    .Cylinder(.195f, .040f, .015f)
                    .At(0, 1.095f, 0)
                    .Join(Shape.Ellipsoid(.225f, .045f, .215f).At(0, 1.140f, 0), .02f),
                Boot
            ),
            new(Shape.Ellipsoid(.150f, .016f, .090f).Turn(x: 10).At(0, 1.078f, .198f), Dark, .7f),
            new(Shape.Ball(.026f).At(0, 1.105f, .200f), Trim, .6f),
        ],
        [
            .. Plain,
            new(Shape.Cone(.110f, .215f, .065f, .012f).At(0, 1.120f, 0), Knob),
            new(Shape.Ellipsoid(.200f, .030f, .200f).At(0, 1.180f, 0), Straw, .8f),
            new(
                Shape.Cylinder(.050f, .010f, .008f).Turn(x: -70).At(.060f, 1.215f, .060f),
                new(Palette.White, .3f),
                .7f
            ),
            new(
                Bar(-.12f, 1.20f, .05f, -.02f, 1.34f, -.12f, .008f)
                    .Join(Bar(-.09f, 1.20f, .07f, .01f, 1.34f, -.10f, .008f)),
                Wood,
                .5f
            ),
        ],
    ];

    /// <summary>Eyes by their outlines on the visor, and by what is built round them.</summary>
    public static readonly (float Width, float Height, float Bend, Part[] Around)[] Eyes =
    [
        (.029f, .046f, 0, []),
        (.038f, .010f, .022f, []),
        (.030f, .030f, 0, Pair(Shape.Torus(.046f, .018f).Turn(x: 90).At(.089f, .905f, .240f), Trim, .7f)),
        (
            .036f,
            .040f,
            0,
            [
                .. Pair(Shape.Torus(.056f, .010f).Turn(x: 90).At(.089f, .905f, .236f), Wood, .7f),
                new(Bar(-.13f, .865f, .236f, -.175f, .800f, .236f, .012f), Wood, .5f),
            ]
        ),
        (.040f, .056f, 0, [.. Stars]),
    ];

    /// <summary>
    /// One star for each side, made by the sign of x, at the same .089 from the middle as the rings
    /// round the other eyes. The lift is set on a copy of the patch. The sequence is lazy, and the
    /// spread in Eyes runs it once.
    /// </summary>
    static IEnumerable<Part> Stars =>
        new[] { -1, 1 }.Select(side =>
            Patch.Star(new(Visor, Dark), Trim.Colour, new(side * .089f, .910f, .240f), .026f) with
            {
                Lift = .010f,
            }
        );

    /// <summary>
    /// Lines lie around y .838, below the eyes at .905, and rows without parts are drawn on the
    /// visor only. The first and the third differ in the sign of the last number, which bends the
    /// line the other way. The cone is turned by -90 to point along z and stands at z .270, in
    /// front of the face, at the same height as its small line; the two have to be moved together.
    /// </summary>
    public static readonly (Outline Line, Part[] Around)[] Mouths =
    [
        (new(0, .838f, .034f, .004f, .004f, -.012f), []),
        (
            new(0, .838f, .010f, .006f, .006f),
            [new(Shape.Cone(.052f, .016f, .040f, .005f).Turn(x: -90).At(0, .838f, .270f), Trim)]
        ),
        (new(0, .836f, .034f, .004f, .004f, .012f), []),
        (new(0, .838f, .044f, .010f, .010f), []),
    ];

    // On the back, below the key.
    public static readonly Part[][] Packs =
    [
        [
            new(Shape.Box(.120f, .105f, .055f, .040f).At(0, .470f, -.215f), Boot),
            new(Shape.Box(.122f, .045f, .058f, .030f).At(0, .535f, -.217f), Trim, .8f),
        ],
        [
            new(Shape.Box(.175f, .150f, .080f, .050f).At(0, .480f, -.240f), Leaf),
            new(Shape.Box(.178f, .050f, .084f, .035f).At(0, .590f, -.242f), Trim, .8f),
            new(Bar(-.17f, .675f, -.25f, .17f, .675f, -.25f, .046f), Boot),
        ],
        [
            new(Shape.Box(.165f, .100f, .045f, .020f).At(.030f, .440f, -.210f), Wood),
            new(Shape.Box(.168f, .050f, .050f, .020f).At(.030f, .495f, -.212f), Straw, .8f),
            new(Shape.Box(.022f, .026f, .010f, .006f).At(.030f, .450f, -.264f), Trim, .6f),
        ],
        [
            new(Shape.Box(.135f, .160f, .085f, .012f).At(0, .470f, -.255f), Tube),
            new(Shape.Torus(.060f, .012f).Turn(x: 90).At(0, .640f, -.255f), Wood, .7f),
            new(Shape.Cylinder(.045f, .006f, .005f).Turn(x: 90).At(0, .470f, -.342f), Knob, .8f),
        ],
        [
            new(
                Shape
                    .Box(.120f, .012f, .080f, .008f)
                    .At(0, .345f, -.250f)
                    .Join(Shape.Box(.120f, .012f, .080f, .008f).At(0, .590f, -.250f)),
                Wood
            ),
            new(
                Enumerable
                    .Range(0, 5)
                    .Select(i => Bar(-.10f + .05f * i, .35f, -.322f, -.10f + .05f * i, .59f, -.322f, .006f))
                    .Aggregate((all, bar) => all.Join(bar)),
                Straw,
                .7f
            ),
            .. Pair(Bar(.105f, .35f, -.18f, .105f, .59f, -.18f, .007f), Straw, .5f),
            new(Shape.Ellipsoid(.034f, .022f, .022f).At(.02f, .375f, -.25f), Leaf, .6f),
        ],
        [
            new(Shape.Box(.100f, .080f, .045f, .030f).At(0, .460f, -.205f), Boot),
            .. Balloon(-.13f, 1.08f, Knob),
            .. Balloon(0, 1.18f, Trim),
            .. Balloon(.13f, 1.08f, Boot),
        ],
    ];

    /// <summary>
    /// The strings of all balloons start at one point, y .53 and z -.22, which lies inside the bag
    /// of that row, whose top is at .54. Each ends .09 below the middle of its balloon, and since
    /// the balloon is .095 high from the middle down, the end is hidden .005 inside it. At z -.36
    /// with a depth of .080 the balloons come no nearer than -.28, so they stay clear of the back
    /// of the Plain head at -.207.
    /// </summary>
    static Part[] Balloon(float x, float y, Paint paint) =>
        [
            new(Shape.Ellipsoid(.080f, .095f, .080f).At(x, y, -.36f), paint, .7f),
            new(Bar(0, .53f, -.22f, x, y - .09f, -.36f, .005f), Tube, .4f),
        ];
}
