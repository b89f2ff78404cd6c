/*
 * Looks for a gap between two polygons by projecting both onto the normal of each side of this
 * one; the first axis on which the ranges are apart settles it.
 */
using static Quorix.MathfXZ.MathfXZ;

namespace Quorix.MathfXZ;

/// <summary>A convex polygon on the ground.</summary>
public readonly struct ConvexPolygonXZ(Vector2[] verts)
{
    public readonly Vector2[] verts = verts;

    public ConvexPolygonXZ(Vector3[] verts)
        : this(Array.ConvertAll(verts, To2D)) { }

    /// <summary>Whether two polygons overlap, by the separating axis theorem.</summary>
    public bool IsCollisionTo(Vector2[] other)
    {
        if (verts.Length < 2)
            throw new ArgumentException("頂点数が2つ未満です");
        var that = new ConvexPolygonXZ(other);
        for (var i = 0; i < verts.Length; i++)
        {
            // The remainder joins the last corner to the first, so the closing side is tested too.
            var side = verts[(i + 1) % verts.Length] - verts[i];
            var axis = new Vector2(-side.Y, side.X);
            var (mine, its) = (Projection(axis), that.Projection(axis));
            // The comparison is strict, so ranges that only touch don't count as a gap.
            if (its.Min > mine.Max || mine.Min > its.Max)
                return false;
        }
        return true;
    }

    /// <summary>The range of the polygon's projection on an axis.</summary>
    public (float Min, float Max) Projection(Vector2 axis)
    {
        var line = Direction(axis);
        // Starts inside out so that the first corner sets both ends; an `other` without corners
        // keeps this range and collides with nothing.
        var (min, max) = (float.MaxValue, float.MinValue);
        foreach (var vert in verts)
        {
            var at = Dot(line, vert);
            (min, max) = (MathF.Min(min, at), MathF.Max(max, at));
        }
        return (min, max);
    }
}
