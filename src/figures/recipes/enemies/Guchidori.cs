/*
 * Builds a small bird and its motions, which are mostly chatter and wing beats. Talk moves the two
 * halves of the beak and Flap moves both wings; Rest and Fight call Talk and then Flap, and the
 * other motions use Flap alone. Flap returns the puppet, so a chain can go on from it. Trunk is
 * both the drawn body and the surface on which the eyes are laid.
 */
using static Figures.Course;

namespace Figures;

/// <summary>グチドリ, a small bird that never stops complaining: it flutters in quick loops, and its beak is faster still.</summary>
sealed class Guchidori() : Kind(5)
{
    /// <summary>
    /// A body with a head ball melted into it. The beak and belly are parts of their own, so they
    /// don't push the eyes forward when the gaze looks for this surface.
    /// </summary>
    static readonly Solid Trunk = Shape
        .Ellipsoid(.30f, .27f, .28f)
        .At(0, -.12f, 0)
        .Join(Shape.Ball(.235f).At(0, .14f, .03f), .12f);
    static readonly Paint Beak = new(0xF58A2C, .45f);

    /// <summary>
    /// Beak and Jaw turn at z .22, at the root of their cones, so the mouth opens like a hinge.
    /// Crest and feet name no joint and are put on Body by Kind.Build.
    /// </summary>
    protected override void Add(Skeleton joints) =>
        joints
            .Add("Beak", "Body", 0, .08f, .22f)
            .Add("Jaw", "Body", 0, .06f, .22f)
            .Add("Tail", "Body", 0, -.16f, -.24f)
            .AddPair("Wing", "Body", .25f, -.02f, 0);

    protected override Part[] Parts =>
        [
            new(Trunk, Skin, .8f),
            new(Shape.Ellipsoid(.20f, .18f, .12f).At(0, -.17f, .185f), Pale, .6f),
            new(Shape.Cone(.085f, .012f, .10f, .010f).Turn(x: 98).At(0, .105f, .330f).On("Beak"), Beak, .6f),
            new(Shape.Cone(.065f, .012f, .075f, .010f).Turn(x: 84).At(0, .030f, .300f).On("Jaw"), Beak, .6f),
            .. Pair(
                Shape
                    .Ellipsoid(.19f, .050f, .12f)
                    .Turn(z: -14)
                    .At(.40f, -.05f, -.02f)
                    .Join(Shape.Ellipsoid(.10f, .036f, .07f).Turn(z: -34).At(.50f, -.11f, -.05f), .04f)
                    .On("Wing_l"),
                Deep
            ),
            new(
                Shape
                    .Ellipsoid(.05f, .19f, .03f)
                    .Turn(x: -50)
                    .At(0, .0f, -.38f)
                    .Join(Shape.Ellipsoid(.045f, .16f, .03f).Turn(x: -50, z: 24).At(.07f, -.02f, -.36f))
                    .Join(Shape.Ellipsoid(.045f, .16f, .03f).Turn(x: -50, z: -24).At(-.07f, -.02f, -.36f))
                    .On("Tail"),
                Deep,
                .6f
            ),
            new(
                Bar(0, .34f, .02f, .02f, .52f, -.05f, .030f, .014f)
                    .Join(Bar(0, .34f, .02f, .12f, .47f, -.03f, .026f, .012f))
                    .Join(Bar(0, .34f, .02f, -.09f, .48f, -.03f, .026f, .012f)),
                Deep,
                .45f
            ),
            .. Pair(
                Bar(.09f, -.34f, .02f, .10f, -.475f, .02f, .020f)
                    .Join(Bar(.10f, -.475f, .02f, .10f, -.475f, .12f, .022f))
                    .Join(Bar(.10f, -.475f, .02f, .17f, -.475f, .08f, .018f)),
                Beak,
                .45f
            ),
        ];

    /// <summary>
    /// No Mouth is set, so its z stays 0 and Gaze draws none; the beak takes that place.
    /// </summary>
    protected override Gaze Gaze => new(Trunk, "Body", .105f, .185f, .066f, .072f) { Worry = .012f, Open = .85f };
    protected override (string, Vector3) Gift => ("Body", new(0, -.20f, .33f));
    /// <summary>
    /// The motions count beats in a round, not in a second: 20 wing beats in 5 seconds make 4 a
    /// second, and a longer round slows them.
    /// </summary>
    protected override (float, float) Seconds => (2, 5);

    /// <summary>
    /// The absolute value opens the beak on both halves of a wave, hence `words / 2`: 30 words are
    /// 15 waves. `loud` scales the angles, and 0 keeps the beak shut.
    /// </summary>
    static void Talk(Puppet it, float t, float words, float loud = 1) =>
        it.Turn("Jaw", x: 26 * loud * MathF.Abs(Sway(t, words / 2)))
            .Turn("Beak", x: -9 * loud * MathF.Abs(Sway(t, words / 2)));

    /// <summary>
    /// The signs are opposite because the wings mirror each other; one angle lifts or lowers both.
    /// </summary>
    static Puppet Flap(Puppet it, float angle) => it.Turn("Wing_l", z: angle).Turn("Wing_r", z: -angle);

    protected override void Rest(Puppet it, float t)
    {
        Talk(it, t, 10, Hold(t, .05f, .80f));
        // The angle stays between -20 and -10 degrees, so the wings only twitch while they hang.
        Flap(it, 10 * MathF.Abs(Sway(t, 2)) - 20)
            .Turn("Body", 5 * Sway(t, 2), 13 * Sway(t), 0)
            .Turn("Tail", x: 8 * Sway(t, 4));
    }

    protected override void Fight(Puppet it, float t)
    {
        // The chatter stops for a moment in the middle of the round, as if for breath.
        Talk(it, t, 30, 1 - Hold(t, .42f, .52f));
        // Height sways twice as often as x, which bends the way into loops; the added .3 keeps it
        // between -.4 and 1.
        Flap(it, 44 * Sway(t, 20))
            .Move(Way, 1.5f * Sway(t, 2), .7f * Sway(t, 4) + .3f, .5f * Sway(t, 1))
            .Turn("Base", 10, 0, -16 * Sway(t, 2, -.25f))
            .Turn("Tail", x: 14 * Sway(t, 10));
    }

    /// <summary>
    /// The squares make it start slowly: at half time it has risen .3 of its 1.2 m.
    /// </summary>
    protected override void Leave(Puppet it, float t) =>
        Flap(it, 50 * Sway(t, 6))
            .Move("Base", .5f * t * t, 1.2f * t * t, -.4f * t)
            .Size("Base", 1 - Rise(t, .45f))
            .Turn("Base", y: -60 * t);

    /// <summary>
    /// The jaw takes the absolute value, since a negative `hard` would otherwise press it up into
    /// the beak.
    /// </summary>
    protected override void Give(Puppet it, float hard) =>
        Flap(it, 46 * hard)
            .Turn("Body", x: -20 * hard)
            .Turn("Jaw", x: 24 * MathF.Abs(hard))
            .Stretch("Base", -.10f * hard);

    protected override void Loosen(Puppet it, float t) =>
        Flap(it, -34 * t).Turn("Body", x: 10 * t).Turn("Tail", x: 18 * t);
}
