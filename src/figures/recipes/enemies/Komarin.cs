/*
 * Builds the spinning top and its poses. Parts and Gaze both use the solid Top, so reshaping it
 * affects the body and the face together. The pose methods turn a time t, or a strength hard, into
 * calls on the Puppet: "Body" carries the spin while "Base" carries the tilt, squash and
 * shrinking, so a spin and a wobble can overlap.
 */
using static Figures.Course;

namespace Figures;

/// <summary>コマリン, a worried top: it spins until it is giddy, then stands still to breathe.</summary>
sealed class Komarin() : Kind(1)
{
    static readonly Solid Top = Shape
        .Ellipsoid(.45f, .27f, .45f)
        .At(0, .10f, 0)
        .Join(Shape.Cone(.05f, .42f, .26f, .04f).At(0, -.18f, 0), .08f);

    protected override Part[] Parts =>
        [
            new(Top, Skin, .8f),
            Lathe.Ring(.445f, .036f, Deep, "Body", new(0, .055f, 0), segments: 24),
            new(Bar(0, -.40f, 0, 0, -.485f, 0, .036f, .014f), Steel, .6f),
            new(Bar(0, .33f, 0, 0, .46f, 0, .042f), Steel, .5f),
            new(Shape.Cylinder(.12f, .048f, .036f).At(0, .475f, 0), Red, .8f),
        ];

    protected override Gaze Gaze => new(Top, "Body", .155f, .167f, .094f, .086f) { Worry = .030f };
    protected override (string, Vector3) Gift => ("Body", new(0, -.14f, .33f));
    protected override (float, float) Seconds => (3, 6);

    protected override void Rest(Puppet it, float t) =>
        it.Turn("Base", 5 * Sway(t), 0, 5 * Sway(t, 1, .25f)).Turn("Body", y: 14 * Sway(t, 2));

    protected override void Fight(Puppet it, float t)
    {
        // As spin goes from 0 to 1, round makes two laps and the body nine whole turns, so both
        // end as they began.
        float spin = Rise(t, 0, .66f),
            round = 2 * spin * MathF.Tau,
            giddy = Hold(t, .64f, .98f);
        // The -.7 cancels the cosine at round 0, so the path starts and ends at the resting place.
        it.Turn("Body", y: 360 * 9 * spin)
            .Move(Way, 1.6f * MathF.Sin(round), .4f * Hump(t, 0, .66f), .7f * MathF.Cos(round) - .7f);
        it.Turn("Base", 9 * giddy * Sway(t, 6), 0, 12 * giddy * Sway(t, 6, .25f))
            .Stretch("Base", .10f * giddy * Sway(t, 9))
            .Mood("Hurt", Hold(t, .66f, .80f));
    }

    /// <summary>
    /// Height outlasts width: at t = .5 the width is .5 and the height .75.
    /// </summary>
    protected override void Leave(Puppet it, float t) =>
        it.Turn("Body", y: 360 * 5 * t * t).Move("Base", y: -.25f * t).Size("Base", 1 - t, 1 - t * t, 1 - t);

    protected override void Give(Puppet it, float hard) =>
        it.Turn("Base", -16 * hard, 0, 14 * hard).Turn("Body", y: 50 * hard);

    protected override void Loosen(Puppet it, float t) => it.Turn("Base", z: -24 * t).Turn("Body", y: 360 * t);
}
