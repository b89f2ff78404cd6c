/*
 * Builds the clock turtle and its poses. Two helpers hold the shared motion: Tick sets the clock
 * hands for a moment t, and Hide draws the head and the four feet in by a given amount. Rest,
 * Fight and Leave start from Tick, while Fight, Leave and Give use Hide, and each then adds its
 * own turns to the puppet they return. The solid Head serves both the drawn head and the face.
 */
using static Figures.Course;

namespace Figures;

/// <summary>マダカメ, a turtle whose shell is an alarm clock: it takes its time, looks at the clock, and hides in it.</summary>
sealed class Madakame() : Kind(6)
{
    static readonly Solid Head = Shape.Ellipsoid(.175f, .150f, .16f).At(0, -.25f, .36f);

    /// <summary>
    /// The head's joint lies at z .16, behind the head's centre at .36, so a turn swings it from
    /// the neck. Both hands pivot at (0, .08), the middle of the dial.
    /// </summary>
    protected override void Add(Skeleton joints) =>
        joints
            .Add("Head", "Body", 0, -.28f, .16f)
            .Add("Hour", "Body", 0, .08f, .20f)
            .Add("Minute", "Body", 0, .08f, .20f)
            .AddPair("Bell", "Body", .17f, .38f, -.04f)
            .AddPair("Foot", "Body", .27f, -.36f, .12f)
            .AddPair("Hind", "Body", .25f, -.36f, -.20f);

    /// <summary>
    /// The dial is layered by z: face .204, marks .213, hour hand .220, minute hand .232, which
    /// keeps the hands in front and clear of each other.
    /// </summary>
    protected override Part[] Parts =>
        [
            new(Shape.Ellipsoid(.43f, .41f, .25f).At(0, .03f, -.05f), Skin, .8f),
            Lathe.Disc(.315f, .050f, Deep, "Body", new(0, .08f, .15f), segments: 28),
            Lathe.Disc(.262f, .008f, White, "Body", new(0, .08f, .204f), segments: 28),
            .. Enumerable
                .Range(0, 4)
                .Select(i =>
                    Crate.On(
                        "Body",
                        Deep,
                        new(.012f, .026f, .004f),
                        new(.215f * MathF.Sin(i * MathF.PI / 2), .08f + .215f * MathF.Cos(i * MathF.PI / 2), .213f),
                        z: 90 * i
                    )
                ),
            Crate.On("Hour", Dark, new(.017f, .070f, .006f), new(0, .140f, .220f)),
            Crate.On("Minute", Red, new(.012f, .100f, .006f), new(0, .170f, .232f)),
            new(Head.On("Head"), Pale, .7f),
            new(Bar(0, -.22f, .10f, 0, -.25f, .28f, .085f).On("Head"), Pale, .4f),
            .. Pair(Shape.Ellipsoid(.125f, .095f, .125f).Turn(z: -28).At(.19f, .44f, -.04f).On("Bell_l"), Deep),
            .. Pair(Shape.Ellipsoid(.105f, .095f, .130f).At(.30f, -.405f, .15f).On("Foot_l"), Pale, .5f),
            .. Pair(Shape.Ellipsoid(.095f, .090f, .110f).At(.27f, -.41f, -.20f).On("Hind_l"), Pale, .5f),
        ];

    protected override Gaze Gaze =>
        new(Head, "Head", .070f, -.215f, .050f, .056f)
        {
            Open = .5f,
            Worry = .02f,
            Mouth = new(0, -.315f, .034f),
            Pupil = .62f,
        };
    protected override (string, Vector3) Gift => ("Body", new(0, .53f, -.04f));
    protected override (float, float) Seconds => (4, 9);

    /// <summary>
    /// Here seconds is the number of jumps in one lap of the minute hand, and must not be zero.
    /// Whole numbers bring the hand round to its start at t = 1.
    /// </summary>
    static Puppet Tick(Puppet it, float t, float seconds)
    {
        // The hand waits for the first .6 of each step, then jumps. With 8 steps and t = .3, t *
        // seconds is 2.4, so step is 2, part is .4 and the hand stands at -90 degrees.
        float step = MathF.Floor(t * seconds),
            part = t * seconds - step;
        return it.Turn("Minute", z: -360 / seconds * (step + Rise(part, .6f))).Turn("Hour", z: -60);
    }

    /// <summary>
    /// This t is an amount, not a time: 0 is fully out, and 1 leaves head and feet at .15 of their
    /// size.
    /// </summary>
    static Puppet Hide(Puppet it, float t)
    {
        foreach (var foot in (string[])["Foot_l", "Foot_r", "Hind_l", "Hind_r"])
            it.Size(foot, 1 - .85f * t).Move(foot, y: .10f * t, z: -.06f * t);
        return it.Size("Head", 1 - .85f * t).Move("Head", z: -.14f * t, y: .06f * t);
    }

    protected override void Rest(Puppet it, float t) =>
        Tick(it, t, 8).Turn("Head", 4 * Sway(t, 2), 16 * Sway(t), 0).Stretch("Base", .02f * Sway(t, 2));

    protected override void Fight(Puppet it, float t)
    {
        // slow steps, then the alarm: it hides and rattles
        var ring = Hold(t, .60f, .90f, .05f);
        // ring fades the walking sway of "Base" out while it fades the rattle of "Body" in.
        Hide(Tick(it, t, 18), ring)
            .Move(Way, 1.3f * Sway(t), .25f * Sway(t, 2) - .35f * ring, 0)
            .Turn("Base", z: 6 * Sway(t, 9) * (1 - ring))
            .Turn("Body", z: 6 * ring * Sway(t, 60));
        // Feet move in diagonal pairs: Foot_l with Hind_r, and Foot_r with Hind_l the opposite
        // way.
        foreach (var foot in (string[])["Foot_l", "Hind_r"])
            it.Turn(foot, x: 22 * Sway(t, 9)).Turn(foot == "Foot_l" ? "Foot_r" : "Hind_l", x: -22 * Sway(t, 9));
        it.Turn("Bell_l", z: 12 * ring * Sway(t, 60, .2f)).Turn("Bell_r", z: 12 * ring * Sway(t, 60, .7f));
    }

    protected override void Leave(Puppet it, float t) =>
        Hide(Tick(it, t, 3), Rise(t, 0, .3f))
            .Turn("Body", y: 720 * Rise(t, .2f))
            .Size("Base", 1 - Rise(t, .4f))
            .Turn("Hour", z: 700 * t);

    /// <summary>
    /// Max keeps a negative hard from reaching Hide, where it would make the head and feet grow.
    /// </summary>
    protected override void Give(Puppet it, float hard) =>
        Hide(it, .7f * MathF.Max(0, hard))
            .Turn("Body", -10 * hard, 0, 12 * hard)
            .Turn("Bell_l", z: -14 * hard)
            .Turn("Bell_r", z: 14 * hard);

    protected override void Loosen(Puppet it, float t) =>
        it.Turn("Head", x: -16 * t)
            .Move("Head", z: .05f * t)
            .Turn("Minute", z: -360 * 4 * t)
            .Turn("Hour", z: -360 * t)
            .Turn("Body", x: -6 * t);
}
