/*
 * Picks a starting place and a direction for one new particle; the caller multiplies the direction
 * by a speed. All draws come from the caller's Chance, so their number and order matter: one draw
 * more or less changes every later particle of the same seed.
 */
using System.Numerics;

namespace Engine;

/// <summary>Where particles start and which way they fly, in the space of their object.</summary>
internal static class ParticleSource
{
    public static (Vector3 Place, Vector3 Way) Choose(
        ParticleRecipe recipe,
        Renderer? surface,
        Transform own,
        ref Chance chance
    )
    {
        var size = recipe.FromSize;
        switch (recipe.From)
        {
            case EmitFrom.Cone:
                // The root spreads places evenly over the disc instead of crowding the middle. The
                // same reach sets the lean: a draw of .25 gives reach .5, which at an angle of 45
                // leans about 27 degrees.
                float turn = chance.Next() * MathF.Tau,
                    reach = MathF.Sqrt(chance.Next()),
                    open = MathF.Tan(recipe.Angle * MathF.PI / 180) * reach;
                var side = new Vector3(MathF.Cos(turn), 0, MathF.Sin(turn));
                return (side * size * (reach / 2), (side * open + Vector3.UnitY).Unit());
            case EmitFrom.Sphere:
                var way = chance.Direction();
                // The cube root does for the ball's volume what the square root does for the disc.
                return (way * size * (MathF.Cbrt(chance.Next()) / 2), way);
            case EmitFrom.Box:
                return (
                    (new Vector3(chance.Next(), chance.Next(), chance.Next()) - new Vector3(.5f)) * size,
                    Vector3.UnitY
                );
            case EmitFrom.Circle:
                var angle = chance.Next() * MathF.Tau;
                var outwards = new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0);
                return (outwards * size / 2, outwards);
            case EmitFrom.Edge:
                return (new Vector3((chance.Next() - .5f) * size.X, 0, 0), Vector3.UnitY);
            // Without a living surface this case doesn't match, and the particle starts like one
            // from a point.
            case EmitFrom.Surface when surface.Exists():
                return OnSurface(surface, own, ref chance);
            default:
                return (default, chance.Direction());
        }
    }

    /// <summary>A point of a triangle; of a mesh that can't be read any more, a point in its box.</summary>
    static (Vector3 Place, Vector3 Way) OnSurface(Renderer surface, Transform own, ref Chance chance)
    {
        Vector3 place,
            way;
        if (MeshBaker.TriangleOf(surface, chance.Next()) is var (a, b, c))
        {
            // A pair above 1 lies in the other half of the parallelogram and is mirrored back:
            // (.8, .6) becomes (.2, .4).
            float u = chance.Next(),
                v = chance.Next();
            (u, v) = u + v > 1 ? (1 - u, 1 - v) : (u, v);
            place = a + (b - a) * u + (c - a) * v;
            way = Vector3.Cross(b - a, c - a).Unit();
        }
        else
        {
            var bounds = surface.Bounds;
            place =
                bounds.Center
                + (new Vector3(chance.Next(), chance.Next(), chance.Next()) - new Vector3(.5f)) * bounds.Size;
            way = (place - bounds.Center).Unit();
        }
        // Both branches work in world space, while Choose answers in the space of the object.
        return (own.PointToLocal(place), own.DirectionToLocal(way));
    }
}
