/*
 * Builds a moray in a pot and poses it as a chain of joints. Spine feeds both the joints and the
 * capsules that make the body, so the eel bends where its lengths meet. Wind and Duck each pose
 * the puppet they are given and hand it back, which lets the moods nest them and chain further
 * turns. No state is kept between poses.
 */
using static Figures.Course;

namespace Figures;

/// <summary>ユウウツボ, a moray in a pot: it winds out between its own pressure points, and back into the dark.</summary>
sealed class Yuutsubo() : Kind(16)
{
    static readonly Solid Head = Shape
        .Ellipsoid(.205f, .150f, .245f)
        .At(0, .375f, .10f)
        .Join(Shape.Ball(.125f).At(0, .36f, -.04f), .08f);
    /// <summary>
    /// Five places make four lengths: each place but the last begins a length and is its joint, and
    /// the last only ends the fourth. The loops that build and pose the body count to 4 by hand, so
    /// a new place means changing them as well.
    /// </summary>
    static readonly (Vector3 Place, float Radius)[] Spine =
    [
        (new(0, -.30f, 0), .110f),
        (new(.13f, -.12f, -.02f), .110f),
        (new(.12f, .06f, -.05f), .108f),
        (new(-.02f, .20f, -.06f), .108f),
        (new(0, .36f, 0), .108f),
    ];

    protected override void Add(Skeleton joints)
    {
        // Eel1 hangs from Body and each later joint from the one before, so a turn low down
        // carries everything above it. Parents have to be named in this order.
        for (var i = 0; i < 4; i++)
            joints.Add(
                $"Eel{i + 1}",
                i == 0 ? "Body" : $"Eel{i}",
                Spine[i].Place.X,
                Spine[i].Place.Y,
                Spine[i].Place.Z
            );
        joints.Add("Head", "Eel4", 0, .33f, -.02f).Add("Jaw", "Head", 0, .31f, .02f);
    }

    /// <summary>
    /// The four lengths are joined into one solid before they become a part, which gives one skin
    /// that blends over the bends. The teeth follow the curve of the jaw: x runs from -.12 to .12,
    /// and z drops from .300 in the middle to .2825 and then .23 at the ends.
    /// </summary>
    protected override Part[] Parts =>
        [
            new(
                Shape
                    .Ellipsoid(.335f, .215f, .335f)
                    .At(0, -.300f, 0)
                    .Join(Shape.Cylinder(.20f, .09f, .02f).At(0, -.135f, 0), .06f)
                    .Within(Shape.Above(-.49f), .02f),
                Deep,
                .8f
            ),
            Lathe.Ring(.205f, .036f, Pale, "Body", new(0, -.060f, 0), segments: 18),
            new(
                Enumerable
                    .Range(0, 4)
                    .Select(i =>
                        Shape
                            .Capsule(Spine[i].Place, Spine[i + 1].Place, Spine[i].Radius, Spine[i + 1].Radius)
                            .On($"Eel{i + 1}")
                    )
                    .Aggregate((all, next) => all.Join(next, .03f)),
                Skin,
                .7f,
                .14f
            ),
            new(Head.On("Head"), Skin, .8f),
            new(Shape.Ellipsoid(.180f, .060f, .225f).At(0, .225f, .105f).On("Jaw"), Pale, .8f),
            new(Shape.Ellipsoid(.165f, .045f, .205f).At(0, .262f, .100f).On("Jaw"), Dark, .6f),
            .. Enumerable
                .Range(0, 5)
                .Select(i =>
                    Lathe.Cone(
                        .020f,
                        0,
                        .050f,
                        White,
                        "Jaw",
                        new(-.120f + .06f * i, .255f, .300f - .035f * (i - 2) * (i - 2) * .5f),
                        segments: 6
                    )
                ),
            // a crest from the brow down the back
            new(
                Shape
                    .Tube((new(0, .51f, .12f), .022f), (new(0, .53f, -.02f), .045f), (new(0, .40f, -.17f), .050f))
                    .On("Head"),
                Deep,
                .45f
            ),
            new(Shape.Tube((new(.02f, .24f, -.19f), .046f), (new(.17f, .10f, -.16f), .046f)).On("Eel3"), Deep, .4f),
            // where it hurts
            Spot(.034f, .20f, -.02f, .050f, 0, "Eel2"),
            Spot(.034f, .04f, .15f, .055f, 0, "Eel3"),
            Spot(.052f, 0, -.28f, .335f, -40, "Body"),
            Spot(.052f, 0, -.34f, .335f, 36, "Body"),
            Spot(.052f, 0, -.28f, .335f, 150, "Body"),
        ];

    /// <summary>
    /// The order matters: the ring is stood up, moved out, and only then swung round the upright
    /// axis. So the three spots on Body, all at z .335, spread round the pot at -40, 36 and 150
    /// instead of turning in place.
    /// </summary>
    static Part Spot(float radius, float x, float y, float z, float turn, string on) =>
        new(Shape.Torus(radius, radius * .36f).Turn(x: 86).At(x, y, z).Turn(y: turn).On(on), Pale, .75f);

    protected override Gaze Gaze => new(Head, "Head", .098f, .405f, .062f, .062f) { Open = .6f, Worry = .030f };
    protected override (string, Vector3) Gift => ("Body", new(0, -.29f, .37f));
    protected override (float, float) Seconds => (3.6f, 8);

    static Puppet Wind(Puppet it, float t, float far, int rounds = 1)
    {
        // The .2 per joint sends the bend along the body as a wave, and the extra .25 keeps the x
        // turn from peaking together with the z turn.
        for (var i = 1; i <= 4; i++)
            it.Turn($"Eel{i}", 7 * far * Sway(t, rounds, i * .2f + .25f), 0, 13 * far * Sway(t, rounds, i * .2f));
        return it.Turn("Head", y: 14 * far * Sway(t, rounds, .5f));
    }

    /// <summary>The moray ducks down into the pot.</summary>
    static Puppet Duck(Puppet it, float t) =>
        it.Move("Eel1", y: -.10f * t).Size("Eel1", 1 - .9f * t).Turn("Eel2", z: 40 * t * (1 - t));

    protected override void Rest(Puppet it, float t) => Wind(it, t, .7f).Turn("Jaw", x: 12 + 10 * Sway(t, 2));

    protected override void Fight(Puppet it, float t)
    {
        // The two holds do not overlap, so their sum can serve as one amount of ducking. It also
        // takes the winding away, so the eel stops swaying while it is down.
        float round = t * MathF.Tau,
            down = Hold(t, .40f, .54f, .05f) + Hold(t, .90f, .99f, .04f);
        // The path closes on itself: it is at (0, 0, 0) for t = 0 and 1, at (1.4, 0, -.5) for t =
        // .25 and at (0, 0, -1) for t = .5. The doubled angle in y draws a lying eight.
        Duck(Wind(it, t, 1.7f * (1 - down), 4), down)
            .Move(Way, 1.4f * MathF.Sin(round), .8f * MathF.Sin(2 * round), -.5f + .5f * MathF.Cos(round))
            .Turn("Base", z: -14 * MathF.Cos(round))
            .Turn("Jaw", x: 22 * MathF.Abs(Sway(t, 6)));
    }

    protected override void Leave(Puppet it, float t) =>
        Duck(it, Rise(t, 0, .5f))
            .Turn("Base", y: 500 * Rise(t, .3f))
            .Size("Base", 1 - Rise(t, .5f))
            .Turn("Body", z: 12 * Sway(t, 5) * Hump(t));

    protected override void Give(Puppet it, float hard)
    {
        // Odd and even joints turn opposite ways about z, so the body buckles into a zigzag; with
        // hard = 1 the four turns of 15 and -15 cancel out at the head.
        for (var i = 1; i <= 4; i++)
            it.Turn($"Eel{i}", -11 * hard, 0, (i % 2 == 0 ? -15 : 15) * hard);
        it.Turn("Jaw", x: 30 * MathF.Abs(hard)).Stretch("Body", -.06f * hard);
    }

    protected override void Loosen(Puppet it, float t) =>
        Wind(it, t, .5f)
            .Turn("Eel2", z: 10 * t)
            .Turn("Eel3", z: -22 * t)
            .Turn("Head", 14 * t, 0, 12 * t)
            .Turn("Jaw", x: 20 * t);
}
