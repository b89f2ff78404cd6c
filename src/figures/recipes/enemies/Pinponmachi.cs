/*
 * Models a desk bell with a face, a button and a hammer on each side, and animates it. Add places
 * the joints, and Parts and Gaze share the Dome solid, so face and bell keep the same surface.
 * Strike is the common step of Rest, Fight and Loosen: it swings one hammer and lets the dome ring
 * after it. Several strikes are laid on the same puppet one after another, which counts on turns
 * of one joint adding up instead of replacing each other.
 */
using static Figures.Course;

namespace Figures;

/// <summary>ピンポンマチ, a bell that waits to be answered: ping to the left, pong to the right, and then it listens.</summary>
sealed class Pinponmachi() : Kind(19)
{
    /// <summary>
    /// A ball cut off below y -.33. The Dome joint lies at that height too, so tilting and
    /// squashing start from the rim and not from the middle of the ball.
    /// </summary>
    static readonly Solid Dome = Shape.Ball(.385f).At(0, -.235f, 0).Within(Shape.Above(-.33f), .05f);

    protected override void Add(Skeleton joints) =>
        joints
            .Add("Dome", "Body", 0, -.33f, 0)
            .Add("Button", "Dome", 0, .15f, 0)
            .AddPair("Hammer", "Body", .42f, -.40f, 0);

    /// <summary>
    /// Pair is given the left shape alone; the poses address the other side with the ending _r.
    /// </summary>
    protected override Part[] Parts =>
        [
            new(Dome.On("Dome"), Skin, .9f),
            Lathe.Ring(.372f, .026f, Pale, "Dome", new(0, -.315f, 0), segments: 24),
            new(Shape.Cylinder(.455f, .045f, .035f).At(0, -.425f, 0), Deep, .8f),
            .. Pair(Shape.Ellipsoid(.095f, .032f, .12f).At(.20f, -.470f, .20f), Dark, .5f),
            new(Shape.Cylinder(.105f, .030f, .018f).At(0, .155f, 0).On("Dome"), Steel, .7f),
            new(Shape.Cylinder(.075f, .055f, .032f).At(0, .215f, 0).On("Button"), Red, .8f),
            .. Pair(
                Shape.Tube(Line(.026f, (.42f, -.41f, 0), (.55f, -.26f, 0), (.53f, -.02f, 0))).On("Hammer_l"),
                Steel,
                .45f
            ),
            .. Pair(Shape.Ball(.078f).At(.52f, .03f, 0).On("Hammer_l"), Deep, .6f),
        ];

    protected override Gaze Gaze =>
        new(Dome, "Dome", .130f, -.085f, .080f, .090f) { Worry = .035f, Mouth = new(0, -.225f, .042f) };
    protected override (string, Vector3) Gift => ("Body", new(0, -.40f, .47f));
    protected override (float, float) Seconds => (3, 6);

    /// <summary>The bell is struck from the left (1) or from the right (-1).</summary>
    static Puppet Strike(Puppet it, float t, float at, int side)
    {
        // The swing starts .10 before the blow and is over .06 after it, and the ringing starts at
        // the blow itself. A turn of 26 degrees brings the hammer's head from x .52 to about .32,
        // where its radius of .078 reaches the dome, which is about .28 wide at that height.
        float blow = Hump(t, at - .10f, at + .06f),
            ring = Ring(t, at, 24, 14);
        return it.Turn(side > 0 ? "Hammer_l" : "Hammer_r", z: side * 26 * blow)
            .Turn("Dome", z: side * 10 * ring)
            .Stretch("Dome", .10f * ring);
    }

    /// <summary>
    /// The swings take .04 to .20 and .24 to .40, so one hammer is back before the other moves. The
    /// dome then turns to each side in the same windows as the moods.
    /// </summary>
    protected override void Rest(Puppet it, float t) =>
        Strike(Strike(it, t, .14f, 1), t, .34f, -1)
            .Mood("Left", Hold(t, .50f, .66f))
            .Mood("Right", Hold(t, .78f, .95f))
            .Turn("Dome", y: 16 * (Hold(t, .50f, .66f) - Hold(t, .78f, .95f)));

    /// <summary>
    /// Points with equal x are stops, and the path ends at 0 where it began.
    /// </summary>
    protected override void Fight(Puppet it, float t)
    {
        // ping, pong; is anybody there?
        var x = Path(
            t,
            (0, 0),
            (.04f, 1.5f),
            (.16f, 1.5f),
            (.22f, -1.5f),
            (.44f, -1.5f),
            (.50f, 0),
            (.54f, -1.3f),
            (.66f, -1.3f),
            (.72f, 1.3f),
            (.94f, 1.3f),
            (1, 0)
        );
        // Each hop covers one stretch of travel with .01 to spare where there is room: the move
        // from .16 to .22 gets the hop from .15 to .23. Change the path and these windows have to
        // move too.
        var jump =
            Hump(t, 0, .05f) + Hump(t, .15f, .23f) + Hump(t, .43f, .55f) + Hump(t, .65f, .73f) + Hump(t, .93f, 1);
        // Each blow falls .03 after an arrival, such as .07 after the stop that begins at .04, and
        // its side matches the sign of x there.
        foreach (var (at, side) in ((float, int)[])[(.07f, 1), (.25f, -1), (.57f, -1), (.75f, 1)])
            Strike(it, t, at, side);
        // The looks to the side lie inside the two long stops, .22 to .44 and .72 to .94.
        it.Move(Way, x, .8f * jump)
            .Stretch("Base", .14f * jump)
            .Turn("Dome", y: 30 * (Hold(t, .31f, .40f) - Hold(t, .81f, .90f)))
            .Mood("Left", Hold(t, .30f, .41f))
            .Mood("Right", Hold(t, .80f, .91f));
    }

    // the lid comes down, and nobody is at home
    protected override void Leave(Puppet it, float t)
    {
        // Height shrinks to a tenth while width stays, so the dome sinks flat onto its stand.
        it.Move("Dome", y: .14f * Hump(t, 0, .4f))
            .Size("Dome", 1, 1 - .9f * Rise(t, .2f, .6f), 1)
            .Turn("Hammer_l", z: 60 * Rise(t, 0, .5f))
            .Turn("Hammer_r", z: -60 * Rise(t, 0, .5f));
        // The whole figure starts to shrink at .55, when the dome is nearly down.
        it.Size("Base", 1 - Rise(t, .55f)).Turn("Base", y: 220 * t);
    }

    /// <summary>
    /// Max lets the button go in but not rise above its place when hard is negative.
    /// </summary>
    protected override void Give(Puppet it, float hard) =>
        it.Stretch("Dome", -.26f * hard)
            .Turn("Dome", -12 * hard, 0, 10 * hard)
            .Move("Button", y: -.07f * MathF.Max(0, hard))
            .Turn("Hammer_l", z: -20 * hard)
            .Turn("Hammer_r", z: 20 * hard);

    /// <summary>
    /// Two last strikes, far enough apart that their swings do not overlap, while the dome lifts
    /// off.
    /// </summary>
    protected override void Loosen(Puppet it, float t) =>
        Strike(Strike(it, t, .25f, 1), t, .55f, -1).Move("Dome", y: .08f * t).Turn("Dome", z: -12 * t);
}
