/*
 * Builds the weeping kelp and its poses. The main stalk is one band spread over the chain Kelp1 to
 * Kelp4 by the weights from Soft, while the side strands each ride stiffly on an arm joint. Drift
 * sends a wave up the chain and Cry runs the tears; Rest and Fight use both, Leave and Loosen only
 * Drift, and those two set the tear sizes themselves. Face and tears hang on Kelp3, so they move
 * together.
 */
using static Figures.Course;

namespace Figures;

/// <summary>オモイコンブ, kelp that has cried too much: heavy with tears it sinks, and is carried up again by a slow wave.</summary>
sealed class Omoikombu() : Kind(14)
{
    static readonly Paint Tear = new(0x9CCBF2, .9f, .3f);
    /// <summary>
    /// This plate isn't drawn; it only gives Gaze a surface. It spans y -.05 to .29, where the
    /// stalk's points have z 0, so the face lies on a flat stretch.
    /// </summary>
    static readonly Solid Brow = Shape.Box(.20f, .17f, .016f, .012f).At(0, .12f, 0);
    static readonly (Vector3, float)[] Stalk =
    [
        (new(-.02f, -.49f, .05f), .10f),
        (new(.05f, -.34f, -.05f), .13f),
        (new(-.04f, -.18f, .05f), .17f),
        (new(0, -.02f, 0), .20f),
        (new(0, .12f, 0), .205f),
        (new(0, .26f, 0), .20f),
        (new(.05f, .40f, -.05f), .15f),
        (new(-.03f, .53f, .05f), .08f),
        (new(.05f, .60f, -.02f), .02f),
    ];

    /// <summary>
    /// The sign of x picks the side, and must match the Joint set in Parts: positive goes with
    /// Arm_l, negative with Arm_r. back pushes the whole strand behind the stalk.
    /// </summary>
    static Band Strand(float x, float high, float half, float back, Paint paint) =>
        Band.Of(
            paint,
            Vector3.UnitX,
            .013f,
            (new(x * .5f, -.49f, -back), half * .6f),
            (new(x * .9f, -.30f, .08f - back), half),
            (new(x * 1.1f, -.12f, -.03f - back), half * 1.1f),
            (new(x, .06f, .06f - back), half),
            (new(x * 1.35f, high, -.01f - back), half * .15f)
        );

    protected override void Add(Skeleton joints) =>
        joints
            .Add("Kelp1", "Body", 0, -.42f, 0)
            .Add("Kelp2", "Kelp1", 0, -.16f, 0)
            .Add("Kelp3", "Kelp2", 0, -.06f, 0)
            .Add("Kelp4", "Kelp3", 0, .32f, 0)
            .AddPair("Arm", "Kelp1", .16f, -.34f, 0)
            .AddPair("Tear", "Kelp3", .10f, .06f, .08f);

    /// <summary>The kelp is stiff where the face is.</summary>
    static Weights Soft(Vector3 point)
    {
        // Each range ends before the next begins, which keeps the differences below from going
        // negative. The four weights add up to 1. At y = .12 second and third are 1 and fourth is
        // 0, so the point follows Kelp3 alone and the face doesn't warp.
        float second = Rise(point.Y, -.42f, -.22f),
            third = Rise(point.Y, -.20f, -.06f),
            fourth = Rise(point.Y, .28f, .42f);
        return new([("Kelp1", 1 - second), ("Kelp2", second - third), ("Kelp3", third - fourth), ("Kelp4", fourth)]);
    }

    protected override Part[] Parts =>
        [
            Band.Of(Skin, Vector3.UnitX, .016f, Stalk) with
            {
                Follow = Soft,
            },
            Strand(.29f, .24f, .080f, .06f, Deep) with
            {
                Joint = "Arm_l",
            },
            Strand(-.27f, .32f, .085f, .06f, Deep) with
            {
                Joint = "Arm_r",
            },
            Strand(-.40f, .10f, .060f, .14f, Pale) with
            {
                Joint = "Arm_r",
            },
            Strand(.40f, .02f, .055f, .14f, Pale) with
            {
                Joint = "Arm_l",
            },
            // tied together
            new(Shape.Torus(.155f, .048f).Turn(z: 6).At(0, -.31f, 0).On("Kelp1"), Deep, .7f),
            .. Pair(
                Shape
                    .Cone(.036f, .004f, .055f, .003f)
                    .At(.105f, .05f, .045f)
                    .Join(Shape.Ball(.038f).At(.105f, 0, .045f), .02f)
                    .On("Tear_l"),
                Tear,
                .5f
            ),
            new(Shape.Ellipsoid(.44f, .026f, .26f).At(0, -.482f, .02f), Tear, .5f),
        ];

    protected override Gaze Gaze =>
        new(Brow, "Kelp3", .086f, .165f, .060f, .070f)
        {
            Open = .8f,
            Worry = .035f,
            Mouth = new(0, .015f, .036f),
            Pupil = .68f,
        };
    protected override (string, Vector3) Gift => ("Kelp1", new(0, -.30f, .25f));
    protected override (float, float) Seconds => (4, 8);

    static Puppet Drift(Puppet it, float t, float far, int rounds = 1)
    {
        // Each joint hangs from the one before, so the turns add up towards the top, and the
        // offset of .16 per joint makes the sway travel instead of tilting the stalk as a whole.
        for (var i = 1; i <= 4; i++)
            it.Turn($"Kelp{i}", 5 * far * Sway(t, rounds, i * .16f + .2f), 0, 9 * far * Sway(t, rounds, i * .16f));
        return it.Turn("Arm_l", z: 12 * far * Sway(t, rounds, .3f)).Turn("Arm_r", z: 12 * far * Sway(t, rounds, .5f));
    }

    /// <summary>Tears run down and begin anew.</summary>
    static Puppet Cry(Puppet it, float t, int drops)
    {
        foreach (var (joint, late) in ((string, float)[])[("Tear_l", 0), ("Tear_r", .5f)])
        {
            // The remainder restarts each drop, with the right tear half a fall behind. At t = .3
            // with 2 drops, the left is at .6 and the right at .1. A whole number of drops makes t
            // = 1 match t = 0.
            var fall = (t * drops + late) % 1;
            // Squaring fall speeds the tear up as it drops. It grows in the first fifth and
            // shrinks from .85 on, so the jump back to the top happens at a size of .001.
            it.Move(joint, y: -.34f * fall * fall).Size(joint, Rise(fall, 0, .2f) - Rise(fall, .85f) + .001f);
        }
        return it;
    }

    protected override void Rest(Puppet it, float t) => Cry(Drift(it, t, .6f), t, 2);

    protected override void Fight(Puppet it, float t)
    {
        // Height starts and ends at .9, so the loop closes. It rests at -1 from .30 to .46; the
        // squash below is timed around the landing and the stretch around the rise.
        var sink = Path(t, (0, .9f), (.30f, -1), (.46f, -1), (.60f, .2f), (.74f, .1f), (1, .9f));
        Cry(Drift(it, t, 1.3f, 2), t, 8)
            .Move(Way, .8f * Sway(t), sink)
            .Stretch("Base", -.22f * Hump(t, .24f, .42f) + .08f * Hump(t, .44f, .64f));
    }

    /// <summary>
    /// Hump scales the drift, so the sway swells and dies down within the exit. Height goes first,
    /// and the width holds until .7.
    /// </summary>
    protected override void Leave(Puppet it, float t) =>
        Drift(it, t, 2.5f * Hump(t), 2)
            .Size("Base", 1 - Rise(t, .7f), 1 - Rise(t, 0, .9f), 1 - Rise(t, .7f))
            .Size("Tear_l", .01f)
            .Size("Tear_r", .01f);

    protected override void Give(Puppet it, float hard)
    {
        // The same turn on all four nested joints bends the top by about 40 degrees when hard is
        // 1.
        for (var i = 1; i <= 4; i++)
            it.Turn($"Kelp{i}", -10 * hard, 0, 4 * hard);
        // Abs makes the tears swell whichever sign hard has, while the arms swing with the sign.
        it.Turn("Arm_l", z: -26 * hard)
            .Turn("Arm_r", z: 26 * hard)
            .Size("Tear_l", 1 + .5f * MathF.Abs(hard))
            .Size("Tear_r", 1 + .5f * MathF.Abs(hard));
    }

    /// <summary>
    /// Drift grows with t, so the pose starts from stillness. The 1.001 leaves the tears at .001
    /// when t is 1.
    /// </summary>
    protected override void Loosen(Puppet it, float t) =>
        Drift(it, t, .8f * t)
            .Stretch("Base", .08f * t)
            .Turn("Arm_l", z: -34 * t)
            .Turn("Arm_r", z: 34 * t)
            .Size("Tear_l", 1.001f - t)
            .Size("Tear_r", 1.001f - t);
}
