/*
 * Builds a ball of wool with needles and a loose thread, and the motions that roll it. Needles,
 * strands, face and gift ride on the Ball joint and spin with it. The thread hangs on Base
 * instead, so it stays on the floor while the ball turns. Fight has two stages: a zigzag, then a
 * spell of cowering that `small` blends in and out.
 */
using static Figures.Course;

namespace Figures;

/// <summary>イジケイト, a tangled ball of wool: it rolls in zigzags and makes itself small in a corner.</summary>
sealed class Ijikeito() : Kind(4)
{
    /// <summary>
    /// The middle at -.13 is repeated by the Ball joint and by Strand; all three must agree, or the
    /// ball wobbles and the strands slip off it.
    /// </summary>
    static readonly Solid Ball = Shape.Ball(.355f).At(0, -.13f, 0);

    protected override void Add(Skeleton joints) =>
        joints
            .Add("Ball", "Body", 0, -.13f, 0)
            .Add("Thread", "Base", -.10f, -.46f, 0)
            .AddPair("Needle", "Ball", .05f, -.05f, 0);

    protected override Part[] Parts =>
        [
            new(Ball.On("Ball"), Skin, .7f),
            Strand(46, 0, Pale),
            Strand(56, 8, Pale),
            Strand(-48, 14, Deep),
            Strand(-58, 6, Deep),
            Strand(54, 34, Deep),
            Strand(62, 40, Skin),
            Strand(56, -36, Pale),
            Strand(90, 0, Deep),
            new(
                Shape
                    .Tube(
                        Line(
                            .026f,
                            (-.12f, -.47f, .05f),
                            (-.34f, -.472f, .16f),
                            (-.50f, -.472f, .06f),
                            (-.56f, -.472f, -.08f),
                            (-.47f, -.472f, -.15f),
                            (-.42f, -.46f, -.05f)
                        )
                    )
                    .On("Thread"),
                Deep,
                .7f
            ),
            .. Pair(Bar(-.16f, .02f, -.06f, .24f, .47f, -.12f, .018f).On("Needle_l"), Steel, .45f),
            .. Pair(Shape.Ball(.048f).At(.25f, .48f, -.12f).On("Needle_l"), Red, .8f),
        ];

    /// <summary>
    /// The ring's radius of .352 is just under the ball's .355, so the thread lies half sunk in the
    /// wool. `x` and `z` tilt it round the ball's middle.
    /// </summary>
    static Lathe Strand(float x, float z, Paint paint) =>
        Lathe.Ring(.352f, .026f, paint, "Ball", new(0, -.13f, 0), x, z, 16);

    protected override Gaze Gaze =>
        new(Ball, "Ball", .115f, -.105f, .080f, .088f) { Worry = .05f, Mouth = new(0, -.255f, .032f) };
    protected override (string, Vector3) Gift => ("Ball", new(0, .27f, .02f));

    protected override void Rest(Puppet it, float t) =>
        it.Stretch("Base", .04f * Sway(t))
            .Turn("Ball", 3 * Sway(t, 1, .3f), 12 * Sway(t), 0)
            .Turn("Thread", y: 8 * Sway(t, 2));

    protected override void Fight(Puppet it, float t)
    {
        // The way ends at 0, where it starts. It stays at -.2 from .62 to .92, which covers nearly
        // all of the time that it is small.
        float x = Path(t, (0, 0), (.14f, 1.4f), (.34f, -1.3f), (.50f, .9f), (.62f, -.2f), (.92f, -.2f), (1, 0)),
            small = Hold(t, .64f, .94f, .08f);
        // The spin follows x, not time, so it turns back when the way does and is 0 at the end.
        // Rolling 1 m without slipping takes about 161 degrees at this radius, close to the 170
        // here. `1 - small` ends the hops before it cowers.
        it.Move(Way, x, .5f * MathF.Abs(Sway(t, 3)) * (1 - small) - .5f * small, -.8f * small)
            .Turn("Ball", z: -170 * x)
            .Turn("Thread", y: 30 * Sway(t, 4));
        // Base stands on the floor, so the ball shrinks to .65 of its size without leaving the
        // ground; the tremble grows with `small`.
        it.Size("Base", 1 - .35f * small)
            .Turn("Ball", x: 26 * small + 3 * small * Sway(t, 30))
            .Mood("Blink", Hold(t, .70f, .86f));
    }

    /// <summary>
    /// The ball shrinks round its own middle, so it is also lowered, or it would hang in the air.
    /// </summary>
    protected override void Leave(Puppet it, float t) =>
        it.Turn("Ball", x: -500 * t)
            .Size("Ball", 1 - t)
            .Move("Ball", y: -.3f * t)
            .Size("Thread", 1 + .7f * Hump(t, 0, 1.2f) - Rise(t, .7f));

    /// <summary>
    /// `side` picks the needle and flips its angle, so the two spread or close as mirror images.
    /// </summary>
    protected override void Give(Puppet it, float hard)
    {
        it.Stretch("Base", -.20f * hard).Turn("Ball", -18 * hard, 10 * hard, 0);
        foreach (var side in (int[])[1, -1])
            it.Turn(side > 0 ? "Needle_l" : "Needle_r", z: side * -16 * hard);
    }

    /// <summary>
    /// The ball makes one whole turn and thus faces the front again at 1.
    /// </summary>
    protected override void Loosen(Puppet it, float t) =>
        it.Size("Ball", 1 + .14f * t)
            .Turn("Ball", y: 360 * t)
            .Turn("Needle_l", z: -28 * t)
            .Turn("Needle_r", z: 28 * t)
            .Size("Thread", 1 + .3f * t);
}
