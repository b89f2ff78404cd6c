/*
 * Builds a bar of seven slices, a wide one in the middle and three thin ones on each side, and
 * moves them as a row. Slice gives the joint names and Place the x positions; Add and Parts both
 * use them, so joints and shapes stay lined up. The poses go through Each, which hands every slice
 * its index, and i - 3 then serves as the signed distance from the middle.
 */
using static Figures.Course;

namespace Figures;

/// <summary>クヨクヨウカン, a bar of bean jelly cut all over by worries: it creeps like a caterpillar and drifts apart into slices.</summary>
sealed class Kuyokuyoukan() : Kind(11)
{
    const int Slices = 7;
    static readonly Solid Middle = Shape.Box(.180f, .205f, .200f, .020f).At(0, -.245f, 0);

    /// <summary>
    /// Names count from one while indices count from zero: Slice(3), the middle, is "Slice4".
    /// </summary>
    static string Slice(int i) => $"Slice{i + 1}";

    /// <summary>
    /// The step between thin slices is .103, and the extra .135 clears the wide middle: index 4
    /// lies at .238, index 6 at .444, and the left side mirrors them.
    /// </summary>
    static float Place(int i) => i == 3 ? 0 : (i - 3) * .103f + (i < 3 ? -.135f : .135f);

    protected override void Add(Skeleton joints)
    {
        for (var i = 0; i < Slices; i++)
            joints.Add(Slice(i), "Body", Place(i), -.45f, 0);
        // The pick hangs from the slice it is stuck in, so it travels along when the bar drifts
        // apart.
        joints.Add("Pick", Slice(4), Place(4), -.08f, 0);
    }

    protected override Part[] Parts =>
        [
            Crate.On(Slice(3), Skin, new(.180f, .205f, .200f), new(0, -.245f, 0), bevel: .026f),
            .. Enumerable
                .Range(0, Slices)
                .Where(i => i != 3)
                .Select(i =>
                    Crate.On(Slice(i), Skin, new(.044f, .205f, .200f), new(Place(i), -.245f, 0), bevel: .020f)
                ),
            // chestnuts
            new(
                Shape
                    .Ellipsoid(.060f, .045f, .055f)
                    .At(.10f, -.040f, -.07f)
                    .Join(Shape.Ellipsoid(.050f, .040f, .055f).At(-.10f, -.042f, .05f))
                    .On(Slice(3)),
                new(0xE9C98B, .4f),
                .5f
            ),
            Crate.On("Body", new(Palette.Green, .25f), new(.53f, .016f, .235f), new(0, -.480f, 0)),
            new(
                Bar(Place(4), -.10f, 0, Place(4) + .10f, .30f, -.02f, .016f)
                    .Join(Shape.Ellipsoid(.040f, .055f, .020f).Turn(z: -14).At(Place(4) + .105f, .33f, -.02f), .03f)
                    .On("Pick"),
                new(0xC98F5A, .3f),
                .5f
            ),
        ];

    protected override Gaze Gaze =>
        new(Middle, Slice(3), .080f, -.190f, .056f, .066f) { Worry = .040f, Mouth = new(0, -.330f, .036f) };
    protected override (string, Vector3) Gift => (Slice(3), new(0, .09f, 0));
    protected override (float, float) Seconds => (3, 7);

    /// <summary>
    /// Whatever move returns is dropped, so a pose has to act on the captured puppet itself.
    /// </summary>
    static Puppet Each(Puppet it, Action<int, string> move)
    {
        for (var i = 0; i < Slices; i++)
            move(i, Slice(i));
        return it;
    }

    protected override void Rest(Puppet it, float t) =>
        Each(it, (i, slice) => it.Stretch(slice, .06f * Sway(t, 1, i * .12f))).Turn("Pick", z: 5 * Sway(t, 2));

    protected override void Fight(Puppet it, float t)
    {
        // the wave runs through the slices; then they lose one another for a while
        var apart = Hold(t, .50f, .86f, .12f);
        // As apart grows, the hop shrinks from .12 to .07 and the roll gives way to a slow twist.
        // Max cuts off the lower half of the sway, so slices hop up but don't sink. With apart at
        // 1, the end slices stand .48 further out.
        Each(it, (i, slice) =>
            it.Move(
                    slice,
                    .16f * (i - 3) * apart,
                    (.12f * (1 - apart) + .07f * apart) * MathF.Max(0, Sway(t, 6, i * .13f))
                )
                .Turn(slice, z: (1 - apart) * 7 * Sway(t, 6, i * .13f + .25f), y: 20 * apart * Sway(t, 2, i * .2f))
        );
        it.Move(Way, 1.3f * Sway(t), .35f * Sway(t, 2), 0).Turn("Pick", z: 12 * Sway(t, 6));
    }

    // eaten up, slice after slice
    protected override void Leave(Puppet it, float t) =>
        Each(it, (i, slice) =>
                it.Size(slice, 1 - Rise(t, .11f * i, .11f * i + .3f))
                    .Move(slice, y: .3f * Hump(t, .11f * i, .11f * i + .3f))
            )
            .Size("Body", 1 - Rise(t, .85f));

    protected override void Give(Puppet it, float hard) =>
        Each(it, (i, slice) => it.Turn(slice, z: -9 * hard * (i - 3)).Move(slice, .030f * (i - 3) * hard))
            .Turn("Body", x: -12 * hard)
            .Turn("Pick", z: -24 * hard);

    /// <summary>
    /// Sign gives both sides the same 14 degrees however far out a slice is, and leaves the middle
    /// upright.
    /// </summary>
    protected override void Loosen(Puppet it, float t) =>
        Each(it, (i, slice) => it.Turn(slice, z: -14 * t * MathF.Sign(i - 3)).Move(slice, .05f * (i - 3) * t))
            .Turn("Pick", z: -16 * t);
}
