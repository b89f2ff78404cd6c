/*
 * Models a balloon with a face, a string with a tag and a puff of breath, and animates it. The
 * string is a chain of joints below the balloon, so a swing of the upper part carries the lower
 * ones and the tag along. Trail swings that chain and Sigh blows out the puff; Rest, Fight and
 * Loosen lay one over the other and then size and move the balloon. Leave and Give drive the
 * joints directly.
 */
using static Figures.Course;

namespace Figures;

/// <summary>タメイキモノ, a balloon full of sighs: it swells and rises, sighs, and is blown about by it.</summary>
sealed class Tameikimono() : Kind(17)
{
    /// <summary>
    /// A ball and a lower ellipsoid, blended widely by .14 so that the balloon narrows towards its
    /// neck without a crease.
    /// </summary>
    static readonly Solid Balloon = Shape
        .Ball(.335f)
        .At(0, .21f, 0)
        .Join(Shape.Ellipsoid(.20f, .27f, .20f).At(0, .05f, 0), .14f);

    /// <summary>
    /// The Balloon joint lies at y -.22, the bottom of the balloon, so it swells upwards from its
    /// neck. Sigh lies near the mouth, in front of which the puffs are drawn, so they grow out of
    /// it and shrink back into it.
    /// </summary>
    protected override void Add(Skeleton joints) =>
        joints
            .Add("Balloon", "Body", 0, -.22f, 0)
            .Add("Sigh", "Balloon", 0, .07f, .33f)
            .Add("String1", "Balloon", 0, -.24f, 0)
            .Add("String2", "String1", .04f, -.34f, 0)
            .Add("Tag", "String2", .0f, -.42f, 0);

    /// <summary>
    /// The two pieces of string share the point (.035, -.34, 0), close to the joint String2, so
    /// they stay together when it bends; the second piece ends exactly at the joint Tag.
    /// </summary>
    protected override Part[] Parts =>
        [
            new(Balloon.On("Balloon"), Skin, .9f),
            new(Shape.Cone(.062f, .026f, .030f, .008f).At(0, -.235f, 0).On("Balloon"), Deep, .6f),
            new(
                Shape
                    .Tube(Line(.011f, (0, -.25f, 0), (.045f, -.29f, 0), (.035f, -.34f, 0)))
                    .On("String1")
                    .Join(Shape.Tube(Line(.011f, (.035f, -.34f, 0), (-.035f, -.38f, 0), (0, -.42f, 0))).On("String2")),
                White,
                .5f
            ),
            // its label, for a name that nobody wrote
            new(Shape.Box(.115f, .050f, .012f, .010f).Turn(z: -8).At(.02f, -.450f, 0).On("Tag"), White, .6f),
            new(Shape.Box(.060f, .008f, .004f, .003f).Turn(z: -8).At(.03f, -.450f, .013f).On("Tag"), Deep, .4f),
            new(
                Shape
                    .Ball(.070f)
                    .At(0, .06f, .40f)
                    .Join(Shape.Ball(.055f).At(.07f, .08f, .46f), .03f)
                    .Join(Shape.Ball(.045f).At(-.06f, .09f, .47f), .03f)
                    .On("Sigh"),
                White,
                .6f
            ),
            .. Pair(Shape.Ellipsoid(.055f, .036f, .020f).Turn(y: 38).At(.215f, .125f, .255f).On("Balloon"), Pale, .9f),
        ];

    protected override Gaze Gaze =>
        new(Balloon, "Balloon", .120f, .235f, .068f, .074f)
        {
            Open = .5f,
            Worry = .045f,
            Mouth = new(0, .090f, .038f),
        };
    protected override (string, Vector3) Gift => ("Tag", new(.02f, -.45f, .07f));
    protected override (float, float) Seconds => (4, 7);

    /// <summary>
    /// The growing offsets of .2, .4 and .5 let each link lag behind the one above it. rounds is an
    /// integer, so the swing closes when an act repeats.
    /// </summary>
    static Puppet Trail(Puppet it, float t, float far, int rounds) =>
        it.Turn("String1", z: 16 * far * Sway(t, rounds, .2f))
            .Turn("String2", z: 24 * far * Sway(t, rounds, .4f))
            .Turn("Tag", y: 50 * far * Sway(t, rounds, .5f));

    /// <summary>
    /// t is the strength of the sigh, not time; callers pass a Hump. The puffs are modelled at full
    /// size, so each pose in this class sets their size, down to .01 at rest. The mood is full at a
    /// strength of .2, before the puff has grown.
    /// </summary>
    static Puppet Sigh(Puppet it, float t) =>
        it.Size("Sigh", .01f + 1.5f * t).Move("Sigh", z: .25f * t).Mood("Surprise", .7f * Rise(t, 0, .2f));

    protected override void Rest(Puppet it, float t)
    {
        // The breath swells until .7, and the sigh starts at .45, while the balloon is already
        // going down.
        var breath = Hump(t, 0, .7f);
        Sigh(Trail(it, t, .7f, 1), Hump(t, .45f, .80f))
            .Move("Base", y: .05f * Sway(t))
            .Size("Balloon", 1 + .08f * breath)
            .Turn("Balloon", z: 4 * Sway(t));
    }

    protected override void Fight(Puppet it, float t)
    {
        // Fills until .48, empties from .50 to .84 and stays empty to the end, which matches the
        // start of the next round.
        float full = Rise(t, 0, .48f) - Rise(t, .50f, .84f),
            blow = Hold(t, .50f, .82f);
        // Size runs from .82 when empty to 1.20 when full, and the height below uses the same
        // value, from -.7 to 1.2, so a full balloon is also a high one.
        Sigh(Trail(it, t, 1, 4), Hump(t, .50f, .66f))
            .Size("Balloon", .82f + .38f * full)
            .Turn("Body", z: 34 * blow * Sway(t, 9));
        // The wide swings of 1.6 and the shaking of Body are scaled by blow, so they occur only
        // while the air escapes; outside it a drift of .3 remains.
        it.Move(Way, .3f * Sway(t) + 1.6f * blow * Sway(t, 6), -.7f + 1.9f * full, -.8f * Hump(t, .5f, .9f));
    }

    /// <summary>
    /// The sway has two and a half rounds, but Hump fades it out at both ends. The balloon itself
    /// shrinks to a fifth before Base takes the rest away from .7.
    /// </summary>
    protected override void Leave(Puppet it, float t) =>
        it.Size("Balloon", 1 - .8f * t)
            .Move("Base", .35f * Sway(t, 2.5f) * Hump(t), 1.1f * t)
            .Turn("Body", z: 70 * Sway(t, 3) * Hump(t))
            .Size("Base", 1 - Rise(t, .7f))
            .Size("Sigh", .01f + Hump(t, 0, .5f));

    /// <summary>
    /// Max keeps the size of the puff at .01 or more when hard is negative.
    /// </summary>
    protected override void Give(Puppet it, float hard) =>
        it.Stretch("Balloon", -.26f * hard)
            .Turn("Balloon", x: -16 * hard)
            .Turn("String1", x: 30 * hard)
            .Size("Sigh", .01f + MathF.Max(0, hard));

    /// <summary>
    /// Swells by up to .12, then ends a little slack at 1 - .06 = .94.
    /// </summary>
    protected override void Loosen(Puppet it, float t) =>
        Sigh(Trail(it, t, .6f, 1), Hump(t))
            .Size("Balloon", 1 + .12f * Hump(t, 0, .8f) - .06f * t)
            .Move("Base", y: .10f * t);
}
