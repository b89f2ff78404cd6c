/*
 * Builds the bow-tied mask and its poses. Flap turns the two loops as mirror images, and Dangle
 * swings the ribbon ends, each with a tip that hangs from it and lags behind. Rest, Fight and
 * Loosen nest the two, Dangle around Flap, and then move the whole figure or the knot. The ribbons
 * are bands that bend between the End and Tip joints by the weights from Soft.
 */
using static Figures.Course;

namespace Figures;

/// <summary>ムスビメン, a mask tied with a bow, far too tight: it flies with its loops like a butterfly, and swings.</summary>
sealed class Musubimen() : Kind(18)
{
    static readonly Solid Mask = Shape.Ellipsoid(.235f, .285f, .115f).At(0, .05f, .050f);

    protected override void Add(Skeleton joints) =>
        joints
            .AddPair("Loop", "Body", .13f, .06f, 0)
            .AddPair("End", "Body", .08f, -.12f, -.02f)
            .AddPair("Tip", "End", .22f, -.32f, -.02f)
            .Add("Knot", "Body", 0, .31f, .06f);

    /// <summary>
    /// The darker ellipsoid is wider than the mask but reaches only z .09 against the mask's .165,
    /// so it shows as a rim. The mirrored ribbon needs its own Follow, since End's names the left
    /// joints.
    /// </summary>
    protected override Part[] Parts =>
        [
            new(Mask, new(0xF4EEFF, .5f), .9f),
            new(Shape.Ellipsoid(.275f, .325f, .085f).At(0, .05f, .005f), Deep, .8f),
            .. Bow(.05f, .60f, .225f, "Loop", Skin, .22f, -.02f),
            End,
            End.Mirror() with
            {
                Follow = point => Soft(point, "_r"),
            },
            new(Shape.Box(.085f, .070f, .060f, .045f).At(0, .335f, .060f).On("Knot"), Red, .6f),
            .. Pair(Shape.Ellipsoid(.036f, .026f, .012f).Turn(y: 30).At(.145f, -.025f, .140f), new(0xF7A1B5, .3f), .4f),
        ];

    static Weights Soft(Vector3 point, string side)
    {
        // The bounds run downwards because the ribbon hangs: above -.24 a point follows End alone,
        // below -.40 Tip alone. The shares add up to 1, and the Tip joint at -.32 lies midway.
        // Only Y counts, so both sides can use it.
        var share = Rise(point.Y, -.24f, -.40f);
        return new([("End" + side, 1 - share), ("Tip" + side, share)]);
    }

    static Band End =>
        Band.Of(
            Skin,
            new(1, .55f, 0),
            .013f,
            (new(.07f, -.12f, -.03f), .050f),
            (new(.17f, -.27f, .02f), .085f),
            (new(.25f, -.38f, -.03f), .100f),
            (new(.34f, -.49f, .02f), .105f)
        ) with
        {
            Follow = point => Soft(point, "_l"),
        };

    protected override Gaze Gaze =>
        new(Mask, "Body", .092f, .085f, .056f, .064f)
        {
            Open = .6f,
            Worry = .015f,
            Mouth = new(0, -.105f, .036f),
        };
    protected override (string, Vector3) Gift => ("Knot", new(0, .345f, .15f));
    protected override (float, float) Seconds => (3, 6);

    static Puppet Flap(Puppet it, float angle) => it.Turn("Loop_l", y: -angle).Turn("Loop_r", y: angle);

    static Puppet Dangle(Puppet it, float t, float far, int rounds)
    {
        // The right side runs .15 behind the left, so the ribbons don't swing as one.
        foreach (var (side, late) in ((string, float)[])[("_l", 0), ("_r", .15f)])
            it.Turn("End" + side, 10 * far * Sway(t, rounds, late), 0, 9 * far * Sway(t, rounds, late + .2f))
                .Turn("Tip" + side, 14 * far * Sway(t, rounds, late + .2f), 0, 14 * far * Sway(t, rounds, late + .4f));
        return it;
    }

    protected override void Rest(Puppet it, float t) =>
        Dangle(Flap(it, 12 * Sway(t, 2)), t, .7f, 1).Turn("Body", y: 14 * Sway(t)).Turn("Knot", z: 8 * Sway(t, 2));

    protected override void Fight(Puppet it, float t)
    {
        // a pendulum, with a twirl at each end
        var swing = Sway(t, 2);
        // Squaring swing draws the pendulum's arc: height is -.3 in the middle and .6 at swing 1
        // or -1. The twirls are whole turns, so it faces the same way after each.
        Dangle(Flap(it, 48 * Sway(t, 14)), t, 1.4f, 4)
            .Move(Way, 1.8f * swing, .9f * swing * swing - .3f, 0)
            .Turn("Base", z: -22 * swing, y: 360 * (Rise(t, .08f, .18f) + Rise(t, .58f, .68f)));
    }

    protected override void Leave(Puppet it, float t)
    {
        // pulled at both ends, the bow comes undone
        foreach (var (side, sign) in ((string, float)[])[("_l", 1), ("_r", -1)])
            it.Size("Loop" + side, 1 - Rise(t, 0, .5f))
                .Move("End" + side, sign * .12f * t, -.1f * t)
                .Size("End" + side, 1 + .3f * Hump(t) - Rise(t, .6f));
        it.Turn("Base", y: 540 * Rise(t, .2f)).Size("Base", 1 - Rise(t, .5f)).Move("Knot", y: .2f * t);
    }

    /// <summary>
    /// The ends turn in opposite directions, so a positive hard throws them apart and a negative
    /// one reverses that.
    /// </summary>
    protected override void Give(Puppet it, float hard) =>
        Flap(it, 56 * hard)
            .Turn("Body", -18 * hard, 0, 8 * hard)
            .Turn("End_l", z: 24 * hard)
            .Turn("End_r", z: -24 * hard)
            .Turn("Knot", z: 30 * hard);

    protected override void Loosen(Puppet it, float t)
    {
        Dangle(Flap(it, 10 * Sway(t, 2)), t, .6f, 1).Turn("Knot", z: 40 * t).Move("Knot", y: .03f * t);
        // The z turn comes on top of the y turn Flap has given the same loops, with opposite signs
        // to keep the bow even.
        foreach (var loop in (string[])["Loop_l", "Loop_r"])
            it.Size(loop, 1 + .16f * t).Turn(loop, z: (loop == "Loop_l" ? -16 : 16) * t);
    }
}
