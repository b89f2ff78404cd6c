/*
 * Models a fried pouch filled with rice, with ears, a tail and a pocket watch, and animates it.
 * Add places the joints, Parts binds shapes to them by name, and Gaze sets the face on the same
 * Pouch solid that Parts draws. The poses share Prick for the ears and otherwise drive the watch,
 * its hand and the tail directly. In Fight one value, late, switches from dawdling to haste, and
 * most of the motion is scaled by it.
 */
using static Figures.Course;

namespace Figures;

/// <summary>オソイナリ, a sushi pouch with the ears of a fox that has wrapped up time: it hardly moves, until it sees how late it is.</summary>
sealed class Osoinari() : Kind(13)
{
    /// <summary>
    /// The rounded box spans y -.50 to -.01. The ellipsoid cut from its top reaches down to about
    /// -.08 and leaves the hollow in which the rice lies.
    /// </summary>
    static readonly Solid Pouch = Shape
        .Box(.43f, .245f, .27f, .20f)
        .At(0, -.255f, 0)
        .Join(Shape.Ellipsoid(.40f, .10f, .26f).At(0, -.40f, 0), .05f)
        .Cut(Shape.Ellipsoid(.23f, .10f, .17f).At(0, .02f, 0), .05f);

    /// <summary>
    /// Hand sits at (0, .15, .028), the centre of the dial and the start of its bar, so a turn
    /// about z sweeps the hand around the dial.
    /// </summary>
    protected override void Add(Skeleton joints) =>
        joints
            .AddPair("Ear", "Body", .29f, -.05f, -.02f)
            .Add("Watch", "Body", 0, .04f, 0)
            .Add("Hand", "Watch", 0, .15f, .028f)
            .Add("Tail", "Body", .30f, -.36f, -.16f);

    /// <summary>
    /// Nine grains run from x -.17 to .17 on an arch: the sine is 0 at both ends and 1 at i = 4.
    /// The remainders by 2 and 3 shift them in height and depth so that they do not form a row.
    /// Grain 4 lies at (0, .045, 0), turned by 200 degrees. Aggregate joins them into a single
    /// solid, and so a single part.
    /// </summary>
    protected override Part[] Parts =>
        [
            new(Pouch, Skin, .9f),
            new(
                Enumerable
                    .Range(0, 9)
                    .Select(i =>
                        Shape
                            .Ellipsoid(.074f, .056f, .056f)
                            .Turn(z: i * 50)
                            .At(
                                -.17f + .0425f * i,
                                .005f + .040f * MathF.Sin(i * MathF.PI / 8) + .012f * (i % 2),
                                .060f * (i % 3 - 1)
                            )
                    )
                    .Aggregate((all, grain) => all.Join(grain, .01f)),
                White,
                .55f
            ),
            .. Pair(Shape.Cone(.120f, .020f, .170f, .018f).Turn(z: -16).At(.300f, .070f, -.02f).On("Ear_l"), Skin, 1),
            .. Pair(Shape.Cone(.072f, .012f, .110f, .010f).Turn(z: -16).At(.300f, .055f, .045f).On("Ear_l"), Pale, .8f),
            Lathe.Disc(.125f, .034f, Deep, "Watch", new(0, .15f, -.02f)),
            Lathe.Disc(.098f, .006f, White, "Watch", new(0, .15f, .016f)),
            new(Shape.Ball(.030f).At(0, .295f, -.02f).On("Watch"), Red, .5f),
            new(Bar(0, .15f, .028f, 0, .215f, .028f, .010f).On("Hand"), Dark, .4f),
            new(
                Shape
                    .Tube(
                        (new(.28f, -.38f, -.18f), .055f),
                        (new(.45f, -.32f, -.24f), .095f),
                        (new(.51f, -.16f, -.25f), .070f)
                    )
                    .On("Tail"),
                Skin,
                .5f
            ),
            new(Shape.Capsule(new(.515f, -.15f, -.25f), new(.50f, -.03f, -.25f), .068f, .018f).On("Tail"), White, .5f),
        ];

    protected override Gaze Gaze =>
        new(Pouch, "Body", .140f, -.205f, .068f, .076f)
        {
            Open = .55f,
            Worry = .03f,
            Mouth = new(0, -.325f, .032f),
        };
    protected override (string, Vector3) Gift => ("Body", new(-.26f, -.36f, .24f));
    protected override (float, float) Seconds => (5, 8);

    /// <summary>
    /// Opposite signs make the ears mirror each other; a negative value folds them the other way,
    /// as Give does.
    /// </summary>
    static Puppet Prick(Puppet it, float up) => it.Turn("Ear_l", z: 16 * up).Turn("Ear_r", z: -16 * up);

    /// <summary>
    /// The hand makes one full turn, so it stands where it began when the pose repeats.
    /// </summary>
    protected override void Rest(Puppet it, float t) =>
        Prick(it, .3f * Sway(t, 1))
            .Stretch("Base", .04f * Sway(t))
            .Turn("Tail", y: 16 * Sway(t))
            .Turn("Hand", z: -360 * t)
            .Mood("Blink", Hold(t, .30f, .46f));

    /// <summary>
    /// The path creeps from -.9 to -.5 in the first .56, then covers 2.4 in the next .10. Its last
    /// point equals its first, so the round closes.
    /// </summary>
    protected override void Fight(Puppet it, float t)
    {
        // dawdles for most of the time, looks at its watch, and is off
        float late = Rise(t, .56f, .60f) - Rise(t, .92f, .98f),
            x = Path(t, (0, -.9f), (.56f, -.5f), (.66f, 1.9f), (.76f, -1.9f), (.86f, 1.2f), (.95f, -.9f));
        // The absolute value turns each half swing into a hop, two for every round of the tilt.
        // The hand makes 1 + 6 = 7 whole turns by the end, which leaves it at its starting angle;
        // a fraction would make it jump. It begins to race at .50, before the pouch takes fright
        // at .56.
        Prick(it, late)
            .Move(Way, x, .12f * Sway(t, 2) + .3f * late * MathF.Abs(Sway(t, 12)))
            .Turn("Hand", z: -360 * (t + 6 * Rise(t, .50f, .95f)))
            .Turn("Tail", y: 22 * Sway(t, 2) + 24 * late * Sway(t, 20));
        // Stretching at 24 rounds against 12 for the tilt gives one squash for each hop.
        it.Turn("Base", z: 10 * late * Sway(t, 12))
            .Stretch("Base", .18f * late * Sway(t, 24))
            .Mood("Surprise", late)
            .Mood("Blink", Hold(t, .18f, .34f))
            .Move("Watch", y: .05f * late);
    }

    /// <summary>
    /// The steps overlap in order: the watch sinks by .4, the ears go between .2 and .6, and the
    /// body loses height from .3 but width only from .45, so it flattens before it is gone. The
    /// hand may stop at two and a half turns because this act ends with the figure gone.
    /// </summary>
    protected override void Leave(Puppet it, float t) =>
        it.Move("Watch", y: -.26f * Rise(t, 0, .4f))
            .Size("Ear_l", 1 - Rise(t, .2f, .6f))
            .Size("Ear_r", 1 - Rise(t, .2f, .6f))
            .Turn("Tail", y: 60 * t)
            .Size("Base", 1 - Rise(t, .45f), 1 - Rise(t, .3f), 1 - Rise(t, .45f))
            .Turn("Hand", z: -900 * t);

    /// <summary>
    /// At hard 1 the ears fold by about 26 degrees while the pouch is squashed.
    /// </summary>
    protected override void Give(Puppet it, float hard) =>
        Prick(it, -1.6f * hard).Stretch("Base", -.26f * hard).Turn("Watch", x: -18 * hard).Turn("Tail", z: 22 * hard);

    protected override void Loosen(Puppet it, float t) =>
        Prick(it, t)
            .Move("Watch", y: .06f * t)
            .Turn("Hand", z: -720 * t)
            .Turn("Tail", y: 22 * Sway(t, 3))
            .Stretch("Base", .06f * t);
}
