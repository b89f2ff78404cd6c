/*
 * Builds a kettle from solids and lathe pieces hung on named joints, and poses it through its
 * moods. Add makes the Lid and Steam joints, Parts fastens pieces to them, and the pose methods
 * move the same names, so a rename must reach all three. The poses keep no state: each works from
 * the t or hard it is handed.
 */
using static Figures.Course;

namespace Figures;

/// <summary>ヤカンムリ, a kettle with a crown: it boils until it whistles and jumps, then simmers down.</summary>
sealed class Yakanmuri() : Kind(2)
{
    static readonly Solid Pot = Shape.Ellipsoid(.40f, .31f, .38f).At(0, -.17f, 0).Within(Shape.Above(-.46f), .05f);

    protected override void Add(Skeleton joints) =>
        joints.Add("Lid", "Body", 0, .10f, 0).Add("Steam", "Body", .56f, .14f, 0);

    protected override Part[] Parts =>
        [
            new(
                Pot.Join(
                    Shape.Tube((new(.30f, -.22f, 0), .10f), (new(.44f, -.10f, 0), .065f), (new(.53f, .10f, 0), .045f)),
                    .05f
                ),
                Skin,
                .8f
            ),
            Lathe.Disc(.315f, .030f, Deep, "Body", new(0, -.468f, 0), 0, segments: 24),
            new(Shape.Torus(.165f, .034f).Turn(x: 90).At(-.385f, -.12f, 0), Deep, 1),
            new(Shape.Ellipsoid(.23f, .07f, .23f).At(0, .12f, 0).On("Lid"), Deep, .6f),
            Lathe.Cone(.150f, .178f, .10f, White, "Lid", new(0, .17f, 0), segments: 20),
            .. Crown(i => Lathe.Cone(.062f, 0, .13f, White, "Lid", i(.128f, .262f), segments: 8)),
            .. Crown(i => new Part(Shape.Ball(.026f).At(i(.128f, .396f)).On("Lid"), Red, .4f)),
            new(
                Shape.Ball(.06f).At(.57f, .18f, 0).Join(Shape.Ball(.045f).At(.62f, .25f, .02f), .03f).On("Steam"),
                White,
                .5f
            ),
        ];

    /// <summary>
    /// A piece is handed a placing function instead of a place, so it picks its own distance and
    /// height while the sixty-degree step stays here. Piece 0 stands at +z; for i = 1 and away =
    /// .128 the place is about (.111, y, .064). Cones and balls both use .128, which keeps each
    /// ball over its cone.
    /// </summary>
    static IEnumerable<Part> Crown(Func<Func<float, float, Vector3>, Part> piece) =>
        Enumerable
            .Range(0, 6)
            .Select(i =>
                piece((away, y) => new(away * MathF.Sin(i * MathF.Tau / 6), y, away * MathF.Cos(i * MathF.Tau / 6)))
            );

    protected override Gaze Gaze =>
        new(Pot, "Body", .145f, -.100f, .088f, .095f) { Worry = -.035f, Mouth = new(0, -.265f, .050f) };
    protected override (string, Vector3) Gift => ("Lid", new(0, .43f, 0));

    protected override void Rest(Puppet it, float t) =>
        it.Stretch("Base", .03f * Sway(t, 2))
            .Turn("Lid", z: 3 * Sway(t, 4))
            .Size("Steam", .5f + .3f * Sway(t))
            .Move("Steam", y: .03f * Sway(t));

    protected override void Fight(Puppet it, float t)
    {
        float heat = Rise(t, .1f, .6f) - Rise(t, .74f, .9f),
            jump = Hump(t, .6f, .82f);
        // The base squashes from .5 to .6 before the jump, stretches from .58 to .72 as it takes
        // off, and squashes from .80 to .90 on landing. Move the jump's .6 to .82 and these spans
        // must move too.
        it.Move(Way, 1.1f * Sway(t), 1.5f * jump, 0)
            .Turn("Body", z: 5 * heat * Sway(t, 24))
            .Stretch("Base", .22f * Hump(t, .58f, .72f) - .20f * Hump(t, .5f, .6f) - .2f * Hump(t, .80f, .90f));
        // The absolute value makes both halves of the swing lift the lid, where a plain swing
        // would press it into the pot.
        it.Move("Lid", y: .05f * heat * MathF.Abs(Sway(t, 18)) + .16f * jump)
            .Turn("Lid", z: 8 * heat * Sway(t, 15))
            .Size("Steam", .15f + 1.3f * heat + jump);
    }

    protected override void Leave(Puppet it, float t) =>
        it.Move("Base", y: 1.1f * t * t)
            .Stretch("Base", .5f * Hump(t))
            .Size("Base", 1 - Rise(t, .5f))
            .Size("Steam", 1 + 2 * Hump(t))
            .Turn("Body", y: 200 * t);

    protected override void Give(Puppet it, float hard) =>
        it.Turn("Body", -8 * hard, 0, -14 * hard).Move("Lid", y: .09f * MathF.Abs(hard)).Turn("Lid", z: 16 * hard);

    protected override void Loosen(Puppet it, float t) =>
        it.Stretch("Base", -.10f * t).Size("Steam", 1 - .5f * t).Turn("Lid", z: -10 * t);
}
