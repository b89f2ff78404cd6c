/*
 * Builds one finished model, a dome in a rim, with its three clips. Both meshes hang on the single
 * joint Model, so a clip that sizes this joint scales them together.
 */
namespace Figures;

/// <summary>ツボ: a glowing dome in a dark rim that faces forward, .2 m in radius for enemies of all sizes. It beats, and bursts at once or after a last glow.</summary>
static class PressurePoint
{
    public static Model Build()
    {
        var skeleton = new Skeleton().Add("Model", null, 0, 0, 0);
        // Lathe outlines are pairs of radius and height around y. This quarter turn carries y to
        // z, so the top of the dome points forward. The solids beside the outlines are already
        // given in the turned position, with their depth along z; a new direction means changing
        // both.
        var ahead = Matrix4x4.CreateRotationX(MathF.PI / 2);
        Paint glow = new(0xFFE94A, .6f, .85f),
            dark = new(0x3B2D78, .5f);
        var dome = new Lathe(
            Shape.Ellipsoid(.15f, .15f, .10f),
            Lathe.Outline(glow, (0, .105f), (.070f, .094f), (.120f, .060f), (.150f, 0)),
            18
        )
        {
            Place = ahead,
        };
        var rim = new Lathe(
            Shape.Torus(.16f, .04f).Turn(x: 90),
            Lathe.Outline(
                dark,
                (.135f, .020f),
                (.160f, .040f),
                (.190f, .022f),
                (.200f, -.015f),
                (.160f, -.045f),
                (0, -.050f)
            ),
            18
        )
        {
            Place = ahead,
        };
        // Both bursts end at size 0: the long one grows by .25 and therefore has to take off 1.25,
        // the short one swells first and takes off 1.
        var clips = Puppet.Play(
            skeleton,
            [],
            ("Idle", 1, (it, t) => it.Size("Model", 1 + .05f * Course.Sway(t))),
            ("BreakShort", .25f, (it, t) => it.Size("Model", 1 + .5f * Course.Hump(t) - Course.Rise(t, .5f))),
            ("BreakLong", .9f, (it, t) =>
                it.Size("Model", 1 + .25f * t + .12f * Course.Sway(t, 6) - 1.25f * Course.Rise(t, .82f))
            )
        );
        return new Model("Map/Enemy/PressurePoint", skeleton) { MeshesOn = "Model", Clips = [.. clips] }
            .With("Collider", dome.Build())
            .With("Rim", rim.Build());
    }
}
