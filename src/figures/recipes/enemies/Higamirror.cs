/*
 * Builds a hand mirror whose disc tips on its handle, and the motions that turn it about. The disc
 * carries glass, curls, face and gift, while the handle stays on Body. Base does the whole turns
 * that show the back, and Disc the small tilts on top of them.
 */
using static Figures.Course;

namespace Figures;

/// <summary>ヒガミラー, a hand mirror that envies all it shows: it does what you do the other way round, and shows its back when looked at.</summary>
sealed class Higamirror() : Kind(7)
{
    /// <summary>
    /// Drawn as a part and also used as the ground of the face. Its front reaches z .09, past the
    /// frame's .075, so the glass shows within the rim.
    /// </summary>
    static readonly Solid Glass = Shape.Ellipsoid(.275f, .325f, .060f).At(0, .14f, .030f);
    static readonly Paint Shine = new(0xCFE6FA, .9f, .25f);

    /// <summary>
    /// The disc turns at -.20, near its lower edge, so it nods over the handle rather than round
    /// its middle.
    /// </summary>
    protected override void Add(Skeleton joints) =>
        joints.Add("Disc", "Body", 0, -.20f, 0).AddPair("Curl", "Disc", .30f, .30f, 0);

    protected override Part[] Parts =>
        [
            new(Shape.Ellipsoid(.365f, .415f, .075f).At(0, .14f, 0).On("Disc"), Skin, 1.8f),
            new(Glass.On("Disc"), Shine, 1.8f),
            new(
                Shape.Tube((new(0, -.27f, 0), .060f), (new(0, -.38f, 0), .042f), (new(0, -.45f, 0), .062f)).On("Body"),
                Deep,
                1.3f
            ),
            new(Shape.Ball(.070f).At(0, -.255f, 0).On("Disc"), Red, .6f),
            .. Pair(Shape.Torus(.068f, .027f).Turn(x: 90).At(.335f, .385f, 0).On("Curl_l"), Deep, .9f),
            new(Shape.Ellipsoid(.075f, .060f, .050f).At(0, .555f, 0).On("Disc"), Deep, .6f),
            new(Shape.Torus(.17f, .020f).Turn(x: 90).At(0, .14f, -.070f).On("Disc"), Deep, .6f),
        ];

    protected override Gaze Gaze =>
        new(Glass, "Disc", .110f, .175f, .070f, .085f)
        {
            Worry = .012f,
            Open = .55f,
            Mouth = new(.02f, -.005f, .045f),
        };
    protected override (string, Vector3) Gift => ("Disc", new(0, -.255f, .09f));
    protected override (float, float) Seconds => (3.2f, 7);

    /// <summary>
    /// The two glances must not overlap: their pupil shifts are opposite and would cancel out.
    /// </summary>
    protected override void Rest(Puppet it, float t) =>
        it.Turn("Body", y: 24 * Sway(t))
            .Turn("Disc", z: 6 * Sway(t, 1, .25f))
            .Mood("Left", Hold(t, .1f, .4f))
            .Mood("Right", Hold(t, .55f, .68f));

    /// <summary>
    /// Both holds of `back` fall within the stays of `side`, so it has its face to the front
    /// whenever it changes sides.
    /// </summary>
    protected override void Fight(Puppet it, float t)
    {
        // from side to side at once; in between you see its back
        float side = Path(t, (0, -1), (.10f, 1), (.46f, 1), (.54f, -1), (1, -1)),
            back = Hold(t, .20f, .42f, .05f) + Hold(t, .66f, .88f, .05f);
        // The pupils switch when `side` passes 0, and look back towards the middle from either
        // side.
        it.Move(Way, 1.5f * side, .5f * Sway(t, 2), 0)
            .Turn("Base", y: 180 * back, z: -9 * Sway(t, 2))
            .Turn("Disc", z: 7 * Sway(t, 4))
            .Mood(side > 0 ? "Right" : "Left", .8f);
    }

    /// <summary>
    /// The width closes first, down to .02, and the height follows: 1 - .3 - .7 leaves 0 at the
    /// end.
    /// </summary>
    protected override void Leave(Puppet it, float t) =>
        it.Turn("Base", y: 450 * t)
            .Size("Base", 1 - .98f * Rise(t, .5f), 1 - .3f * Rise(t, .5f) - .7f * Rise(t, .85f), 1);

    protected override void Give(Puppet it, float hard) =>
        it.Turn("Disc", -30 * hard, 0, 8 * hard)
            .Turn("Body", y: 34 * hard)
            .Turn("Curl_l", z: 20 * hard)
            .Turn("Curl_r", z: -20 * hard);

    /// <summary>
    /// A whole turn, so the face is at the front again when the pose is held.
    /// </summary>
    protected override void Loosen(Puppet it, float t) => it.Turn("Base", y: 360 * t).Turn("Disc", -6 * t, 0, 8 * t);
}
