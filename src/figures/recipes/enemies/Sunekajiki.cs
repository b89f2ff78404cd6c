/*
 * Models a marlin seen from the side, its head towards +x, above a wave, and animates it. Add
 * strings Fish, Hind and Fluke into a chain so that the body can bend, and Parts splits the trunk
 * between the first two. The wave hangs on Base instead of Body, so it does not follow what the
 * fish does. Rest, Fight, Leave and Loosen begin with Swim, which beats the tail, and then add the
 * path, the leap or the dive.
 */
using static Figures.Course;

namespace Figures;

/// <summary>スネカジキ, a sulking marlin on a wave of its own: it shows you its side, darts across, and leaps.</summary>
sealed class Sunekajiki() : Kind(15)
{
    static readonly Paint Water = new(0x9CCBF2, .8f, .15f);
    /// <summary>
    /// Used whole by Gaze for the eye and cut in two by Parts.
    /// </summary>
    static readonly Solid Trunk = Shape
        .Ellipsoid(.30f, .165f, .140f)
        .At(.07f, .02f, 0)
        .Join(Shape.Capsule(new(-.05f, .02f, 0), new(-.40f, .06f, 0), .125f, .040f), .08f);

    protected override void Add(Skeleton joints) =>
        joints
            .Add("Fish", "Body", 0, .02f, 0)
            .Add("Hind", "Fish", -.16f, .04f, 0)
            .Add("Fluke", "Hind", -.38f, .06f, 0)
            .Add("Fin", "Fish", .08f, -.06f, .12f)
            .Add("Wave", "Base", 0, -.42f, 0);

    /// <summary>
    /// A thin fin in the plane of x and y. It is turned about its own centre before it is moved;
    /// the other order would swing it around the origin.
    /// </summary>
    static Solid Sheet(float x, float y, float turn, float atX, float atY) =>
        Shape.Ellipsoid(x, y, .022f).Turn(z: turn).At(atX, atY, 0);

    /// <summary>
    /// The front half keeps the trunk from about x -.25 onwards and the hind half what lies behind
    /// -.22. The overlap of .03 leaves material on both joints at the seam, so it closes when Hind
    /// bends. The six lobes of the wave alternate between heights of .085 and .105, and an even
    /// count is needed for that to close around the ring.
    /// </summary>
    protected override Part[] Parts =>
        [
            new(
                Trunk
                    .Within(Shape.Ellipsoid(.34f, 1, 1).At(.09f, 0, 0))
                    .On("Fish")
                    .Join(Trunk.Cut(Shape.Box(.3f, 1, 1, .01f).At(.08f, 0, 0)).On("Hind")),
                Skin,
                .8f,
                .12f
            ),
            new(Shape.Ellipsoid(.27f, .085f, .125f).At(.08f, -.075f, 0).On("Fish"), White, .6f),
            new(Bar(.30f, .030f, 0, .60f, .060f, 0, .050f, .010f).On("Fish"), Deep, .6f),
            // the sail
            new(
                Sheet(.105f, .215f, 24, .10f, .23f)
                    .Join(Sheet(.13f, .17f, 34, -.03f, .18f), .03f)
                    .Join(Sheet(.12f, .10f, 40, -.15f, .14f), .03f)
                    .On("Fish"),
                Deep,
                .6f
            ),
            new(
                Sheet(.060f, .21f, 28, -.48f, .20f).Join(Sheet(.060f, .19f, -32, -.48f, -.06f), .03f).On("Fluke"),
                Deep,
                .6f
            ),
            new(Shape.Ellipsoid(.050f, .13f, .018f).Turn(x: 34, z: -26).At(.04f, -.14f, .155f).On("Fin"), Deep, .5f),
            new(
                Round(6, i => Shape.Ellipsoid(.135f, .085f + .02f * (i % 2), .10f).At(0, -.415f, .25f))
                    .Join(Shape.Ellipsoid(.28f, .05f, .28f).At(0, -.45f, 0), .05f)
                    .On("Wave"),
                Water,
                .5f
            ),
            new(Bar(0, -.44f, 0, .02f, -.10f, 0, .075f, .050f).On("Wave"), Water, .4f),
        ];

    /// <summary>
    /// A single eye, because the figure shows its side.
    /// </summary>
    protected override Gaze Gaze =>
        new(Trunk, "Fish", .215f, .055f, .062f, .066f)
        {
            IsOne = true,
            Open = .55f,
            Worry = .035f,
            Mouth = new(.275f, -.045f, .034f),
        };
    protected override (string, Vector3) Gift => ("Fish", new(-.04f, -.01f, .17f));
    protected override (float, float) Seconds => (3, 6);

    /// <summary>
    /// Hind, Fluke and Fin follow the same beat with offsets of 0, .2 and .4, so the bend runs
    /// along the body instead of swinging it stiffly. far scales these three; the wave turns once
    /// per act whatever rounds is.
    /// </summary>
    static Puppet Swim(Puppet it, float t, float rounds, float far) =>
        it.Turn("Hind", y: 16 * far * Sway(t, rounds))
            .Turn("Fluke", y: 26 * far * Sway(t, rounds, .2f))
            .Turn("Fin", x: 18 * far * Sway(t, rounds, .4f))
            .Turn("Wave", y: 60 * Sway(t));

    protected override void Rest(Puppet it, float t) =>
        Swim(it, t, 3, .7f)
            .Turn("Fish", z: 6 * Sway(t, 2))
            .Move("Fish", y: .03f * Sway(t, 2, .2f))
            .Mood("Left", Hold(t, .1f, .5f));

    /// <summary>
    /// It crosses by .24, rests until .50, leaps back by .76 and rests again at its starting point.
    /// Both turns lie inside the rests, so the head points the way it travels. The window of leap
    /// is that of the return.
    /// </summary>
    protected override void Fight(Puppet it, float t)
    {
        // across, round, and back in a leap
        float x = Path(t, (0, -2.2f), (.24f, 2.2f), (.50f, 2.2f), (.76f, -2.2f)),
            turned = Rise(t, .34f, .46f) - Rise(t, .86f, .97f),
            leap = Hump(t, .50f, .76f),
            wait = Hold(t, .26f, .5f) + Hold(t, .78f, 1);
        // The cosine runs from 1 at .50 through 0 at .63 to -1 at .76, so the nose points up on
        // the rise and down on the fall. Its .50 and .26 are the start and length of the leap and
        // must change with it. The sink of .3 and the small rocking belong to the rests.
        Swim(it, t, 14, 1)
            .Move(Way, x, 1.5f * leap - .3f * wait, 0)
            .Turn("Base", y: 180 * turned)
            .Turn("Fish", z: 34 * leap * MathF.Cos((t - .50f) / .26f * MathF.PI) + 5 * wait * Sway(t, 6));
    }

    /// <summary>
    /// The fish jumps, tips over and dives to .5 below its place. It is gone by .85, while the
    /// wave, sized through Base, begins to shrink only at .8 and so outlasts it.
    /// </summary>
    protected override void Leave(Puppet it, float t) =>
        Swim(it, t, 4, 1)
            .Move("Fish", .25f * t, .35f * Hump(t, 0, .5f) - .5f * Rise(t, .3f, .8f))
            .Turn("Fish", z: 50 * Hump(t, 0, .3f) - 80 * Rise(t, .2f, .6f))
            .Size("Fish", 1 - Rise(t, .6f, .85f))
            .Size("Base", 1 - Rise(t, .8f));

    /// <summary>
    /// The turns of Hind and Fluke add up along the chain, so the tail curls.
    /// </summary>
    protected override void Give(Puppet it, float hard) =>
        it.Turn("Fish", -16 * hard, 0, 18 * hard)
            .Turn("Hind", y: -34 * hard)
            .Turn("Fluke", y: -30 * hard)
            .Stretch("Wave", -.30f * hard);

    /// <summary>
    /// Three rounds of swimming while the fish rises by .16 and lifts its nose by 20 degrees.
    /// </summary>
    protected override void Loosen(Puppet it, float t) =>
        Swim(it, t, 3, 1).Move("Fish", y: .16f * t).Turn("Fish", z: 20 * t);
}
