/*
 * Builds a wobbling pudding and its motions. Soft spreads the mesh between the Body joint at the
 * foot and the Jelly joint at the top, so moving Jelly bends the pudding instead of shifting it.
 * Wobble drives that joint and the cherry on it, and each motion goes through it. Fight adds up
 * six hops, each with a wobble that dies away.
 */
using static Figures.Course;

namespace Figures;

/// <summary>カラブリン, a pudding that is never where you aim: it hops aside after each shot, and wobbles.</summary>
sealed class Karaburin() : Kind(9)
{
    /// <summary>
    /// The middle at -.215 less the half height of .285 puts the foot on the floor at -.5.
    /// </summary>
    static readonly Solid Jelly = Shape.Cone(.42f, .285f, .285f, .07f).At(0, -.215f, 0);

    protected override void Add(Skeleton joints) =>
        joints.Add("Jelly", "Body", 0, -.10f, 0).Add("Cherry", "Jelly", 0, .13f, 0);

    /// <summary>The higher, the more a point wobbles.</summary>
    static Weights Soft(Vector3 point)
    {
        // The share is 0 up to y -.48 and 1 from .10, with the middle at -.19; the two weights add
        // up to 1, so no point is pulled off its place.
        var share = Rise(point.Y, -.48f, .10f);
        return new([("Body", 1 - share), ("Jelly", share)]);
    }

    protected override Part[] Parts =>
        [
            new(Jelly, Skin, .9f) { Follow = Soft },
            new(
                Shape
                    .Cone(.318f, .275f, .055f, .045f)
                    .At(0, .055f, 0)
                    .Join(
                        Round(7, i =>
                            Shape.Capsule(new(0, .03f, .300f), new(0, -.05f - .045f * (i * 3 % 4), .325f), .040f, .036f)
                        ),
                        .05f
                    ),
                Deep,
                .8f
            )
            {
                // The same weights as the jelly's, or the sauce would come loose from it in a
                // wobble.
                Follow = Soft,
            },
            new(Round(9, _ => Shape.Ball(.085f).At(0, -.455f, .385f)), White, .5f),
            new(Shape.Ball(.095f).At(0, .185f, 0).On("Cherry"), Red, .7f),
            new(
                Shape.Tube(Line(.014f, (0, .26f, 0), (.03f, .36f, 0), (.10f, .43f, .01f))).On("Cherry"),
                new(Palette.Green, .3f),
                .45f
            ),
        ];

    /// <summary>
    /// The face hangs half on Body and half on Jelly, which fits what Soft gives at the height of
    /// the eyes, so it stays on the surface as that bends.
    /// </summary>
    protected override Gaze Gaze =>
        new(Jelly, "Body", .130f, -.185f, .078f, .086f)
        {
            Lean = ("Jelly", .5f),
            Worry = .014f,
            Mouth = new(0, -.315f, .046f),
        };
    protected override (string, Vector3) Gift => ("Jelly", new(.17f, .20f, .06f));
    protected override (float, float) Seconds => (2, 6);

    /// <summary>
    /// The top tilts the way it moves, and the cherry tips further: x .1 turns the jelly by -6
    /// degrees and the cherry by another -13.
    /// </summary>
    static Puppet Wobble(Puppet it, float x, float z = 0) =>
        it.Move("Jelly", x, 0, z).Turn("Jelly", 60 * z, 0, -60 * x).Turn("Cherry", z: -130 * x);

    protected override void Rest(Puppet it, float t) =>
        Wobble(it, .030f * Sway(t, 2), .018f * Sway(t, 2, .25f))
            .Stretch("Base", .03f * Sway(t, 4))
            .Mood("Left", Hold(t, .1f, .3f))
            .Mood("Right", Hold(t, .4f, .6f));

    protected override void Fight(Puppet it, float t)
    {
        // a quick hop every second, never twice the same way
        float[] spots = [0, 1.5f, .3f, -1.6f, -.5f, 1, 0];
        // Six hops need seven spots, as each reads the next one too. The first and last are both
        // 0, so the round closes.
        for (var hop = 0; hop < 6; hop++)
        {
            // Each hop starts .035 into its sixth of the round: hop 1 lasts from about .202 to
            // .257.
            float start = hop / 6f + .035f,
                end = start + .055f,
                way = spots[hop + 1] - spots[hop];
            // Only the difference between two spots is added, and past hops keep their full share:
            // 1.5, then 1.5 - 1.2 = .3. The second Hump squashes the pudding before it leaps.
            it.Move(Way, way * Rise(t, start, end), .7f * Hump(t, start, end))
                .Stretch("Base", .25f * Hump(t, start, end) - .2f * Hump(t, start - .03f, start + .01f));
            // Hops are about .167 apart, so the limit of .16 drops the old wobble before the next
            // hop starts. The minus makes the jelly lag behind the hop.
            if (t < start + .16f)
                Wobble(it, MathF.Sign(way) * -.12f * (Hump(t, start, end) + Ring(t, end, 22, 36)));
        }
    }

    protected override void Leave(Puppet it, float t) =>
        Wobble(it.Stretch("Base", -.80f * Rise(t, 0, .75f)), .10f * Sway(t, 4) * (1 - t))
            .Size("Base", 1 - Rise(t, .6f))
            .Move("Cherry", y: .3f * Hump(t));

    protected override void Give(Puppet it, float hard) =>
        Wobble(it, .05f * hard, -.15f * hard).Stretch("Base", -.24f * hard);

    /// <summary>
    /// The sway fades with `1 - t`, so the pudding is still when the pose is held at 1.
    /// </summary>
    protected override void Loosen(Puppet it, float t) =>
        Wobble(it.Stretch("Base", -.10f * t), .07f * Sway(t, 3) * (1 - t)).Move("Cherry", y: .05f * t);
}
