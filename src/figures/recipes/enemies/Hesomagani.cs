/*
 * Builds a crab and its sideways motions. Scuttle moves the legs and Snap the arms with their
 * claws; both return the puppet, so they are nested and the chain goes on from there. Fight lets
 * them take turns: legs while it runs, claws while it stands. The eyes sit on stalks, so the gaze
 * is laid on a pair of balls and follows the stalk joints.
 */
using static Figures.Course;

namespace Figures;

/// <summary>ヘソマガニ, a crab with a crooked navel: it comes from the side alone, as straight as on a rail, and snaps at both ends.</summary>
sealed class Hesomagani() : Kind(10)
{
    /// <summary>
    /// Only the gaze uses this pair; the drawn balls are made in Parts with the same radius and
    /// place, so change both together or the eyes float or sink.
    /// </summary>
    static readonly Solid Balls = Shape.Ball(.098f).At(.135f, .255f, .10f).Both();

    /// <summary>
    /// The claws hang on the arms and follow them. Each side has two leg joints: Leg carries the
    /// outer two feet and Step the one between them.
    /// </summary>
    protected override void Add(Skeleton joints) =>
        joints
            .AddPair("Stalk", "Body", .12f, .02f, .08f)
            .AddPair("Arm", "Body", .31f, -.14f, .10f)
            .AddPair("Claw", "Arm", .44f, .04f, .16f)
            .AddPair("Leg", "Body", .28f, -.22f, .02f)
            .AddPair("Step", "Body", .28f, -.22f, -.06f);

    /// <summary>
    /// The leg spreads from hip to tip: z -.20 gives -.12, -.20 and -.24. `bend` lifts the knee,
    /// and the tip ends at -.475 with radius .022, just above the floor at -.5.
    /// </summary>
    static Solid Foot(float z, float bend) =>
        Shape.Tube(
            (new(.26f, -.22f, z * .6f), .050f),
            (new(.46f, -.22f + bend, z), .044f),
            (new(.57f, -.475f, z * 1.2f), .022f)
        );

    protected override Part[] Parts =>
        [
            new(
                Shape
                    .Ellipsoid(.365f, .205f, .255f)
                    .At(0, -.155f, 0)
                    .Join(Shape.Ellipsoid(.30f, .12f, .20f).At(0, -.03f, -.02f), .08f),
                Skin,
                .8f
            ),
            new(Shape.Ellipsoid(.27f, .13f, .10f).At(0, -.215f, .185f), Pale, .6f),
            // the navel, off its place
            new(
                Shape
                    .Torus(.038f, .012f)
                    .Turn(x: 76, y: 18)
                    .At(.085f, -.215f, .272f)
                    .Cut(Shape.Ball(.03f).At(.125f, -.20f, .27f)),
                Deep,
                1
            ),
            .. Pair(Bar(.11f, -.01f, .08f, .135f, .20f, .10f, .036f).On("Stalk_l"), Skin, .4f),
            .. Pair(Shape.Ball(.098f).At(.135f, .255f, .10f).On("Stalk_l"), Pale, .6f),
            .. Pair(
                Shape.Tube(Line(.046f, (.28f, -.15f, .10f), (.42f, -.10f, .16f), (.44f, .03f, .16f))).On("Arm_l"),
                Skin,
                .4f
            ),
            .. Pair(
                Shape
                    .Ellipsoid(.125f, .155f, .072f)
                    .At(.47f, .16f, .17f)
                    .Cut(Shape.Prism(.075f, .20f, .2f, .01f).Turn(x: 180, z: 10).At(.445f, .33f, .17f), .03f)
                    .On("Claw_l"),
                Deep,
                .7f
            ),
            .. Pair(Foot(.10f, .05f).Join(Foot(-.20f, .03f)).On("Leg_l"), Skin, .6f),
            .. Pair(Foot(-.05f, .06f).On("Step_l"), Skin, .6f),
        ];

    /// <summary>
    /// The joint ends in `_l`, so Gaze swaps it for `_r` on the other eye, and Kind ties the
    /// EyeLocator to Body instead of one stalk.
    /// </summary>
    protected override Gaze Gaze =>
        new(Balls, "Stalk_l", .135f, .260f, .066f, .070f)
        {
            HasBrows = false,
            Worry = .010f,
            Open = .78f,
        };
    protected override (string, Vector3) Gift => ("Body", new(0, .13f, -.04f));
    protected override (float, float) Seconds => (2.4f, 6);

    /// <summary>
    /// Claws turn against their arms: at `open` 1 the left arm turns 14 and its claw -38, which
    /// leaves the claw at -24 to the body.
    /// </summary>
    static Puppet Snap(Puppet it, float open) =>
        it.Turn("Claw_l", z: -38 * open)
            .Turn("Claw_r", z: 38 * open)
            .Turn("Arm_l", z: 14 * open)
            .Turn("Arm_r", z: -14 * open);

    static Puppet Scuttle(Puppet it, float swing)
    {
        // The signs make two groups of three feet, Leg_l with Step_r against Step_l with Leg_r, so
        // three stand while three step. Max lifts only the group swinging forward; without it the
        // other would sink into the floor.
        foreach (var (joint, sign) in ((string, float)[])[("Leg_l", 1), ("Step_l", -1), ("Leg_r", -1), ("Step_r", 1)])
            it.Turn(joint, z: 13 * swing * sign).Move(joint, y: .04f * MathF.Max(0, swing * sign));
        return it;
    }

    protected override void Rest(Puppet it, float t) =>
        Snap(Scuttle(it, .35f * Sway(t, 4)), .35f * MathF.Abs(Sway(t, 2)))
            .Move("Base", x: .06f * Sway(t))
            .Turn("Stalk_l", z: 6 * Sway(t, 2))
            .Turn("Stalk_r", z: 6 * Sway(t, 2, .1f));

    protected override void Fight(Puppet it, float t)
    {
        // It runs until .40, stands until .50, runs back until .90 and stands again. The last hold
        // reaches to 1.02 so that it doesn't fade before the round ends.
        float x = Path(t, (0, -2), (.40f, 2), (.50f, 2), (.90f, -2), (1, -2)),
            still = Hold(t, .40f, .50f, .02f) + Hold(t, .90f, 1.02f, .02f);
        // `1 - still` stops the legs and the glance in the stands, while `still` sets the claws
        // snapping; the added .1 keeps them a little open on the run. The pupils point where it
        // runs, and the stalks lean by its place, 16 degrees at x 2.
        Snap(Scuttle(it, (1 - still) * Sway(t, 22)), still * MathF.Abs(Sway(t, 10)) + .1f)
            .Move(Way, x)
            .Turn("Stalk_l", z: x * -8)
            .Turn("Stalk_r", z: x * -8)
            .Mood(t is > .4f and < .9f ? "Right" : "Left", 1 - still);
    }

    protected override void Leave(Puppet it, float t) =>
        Snap(Scuttle(it, Sway(t, 7)), .4f).Move("Base", 1.6f * t * t).Size("Base", 1 - Rise(t, .4f));

    protected override void Give(Puppet it, float hard) =>
        Snap(it, hard)
            .Stretch("Base", -.24f * hard)
            .Turn("Stalk_l", -40 * hard, 0, -16 * hard)
            .Turn("Stalk_r", -40 * hard, 0, 16 * hard);

    /// <summary>
    /// The factor `1 - t` brings the legs to rest, because Kind holds this pose at 1 for the
    /// remainder of the Death clip.
    /// </summary>
    protected override void Loosen(Puppet it, float t) =>
        Snap(Scuttle(it, Sway(t, 3) * (1 - t)), .8f * t)
            .Move("Base", z: .30f * t)
            .Turn("Stalk_l", z: -10 * t)
            .Turn("Stalk_r", z: 10 * t);
}
