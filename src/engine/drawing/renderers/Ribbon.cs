/*
 * Turns a path into quads in two passes: the first measures the whole length, the second sets two
 * corners at each point, apart across both the path and the view, and joins each pair to the one
 * before. The result holds for one eye position only, so RibbonRenderer builds it anew for each
 * camera. Fewer than two points or no length give false.
 */
using System.Numerics;

namespace Engine;

/// <summary>Builds a band along points that always shows its broad side to the camera.</summary>
internal static class Ribbon
{
    /// <summary>`u` of the texture runs from 0 at the first point to 1 at the last.</summary>
    public static bool Build(
        QuadMesh into,
        ReadOnlySpan<Vector3> points,
        bool closed,
        Vector3 eye,
        Curve width,
        ColorGradient color
    )
    {
        into.Begin();
        float length = 0;
        for (var i = 1; i < points.Length; i++)
            length += Vector3.Distance(points[i - 1], points[i]);
        if (closed && points.Length > 2)
            length += Vector3.Distance(points[^1], points[0]);
        if (points.Length < 2 || length <= 0)
            return false;
        // A closed path visits its first point again, so that the texture reaches 1 there: 4
        // points make 5 pairs and 4 quads.
        var count = closed && points.Length > 2 ? points.Length + 1 : points.Length;
        float place = 0;
        for (var i = 0; i < count; i++)
        {
            var point = points[i % points.Length];
            // Where a closed path meets itself, both pairs take the last point and the second one
            // as neighbours, so their sides match.
            var before =
                i > 0 ? points[i - 1]
                : count > points.Length ? points[^1]
                : point;
            var after =
                i + 1 < count ? points[(i + 1) % points.Length]
                : count > points.Length ? points[1]
                : point;
            if (i > 0)
                place += Vector3.Distance(before, point) / length;
            var side = Vector3.Cross(after - before, point - eye).Unit() * (width.At(place) / 2);
            var tint = color.At(place);
            into.AddCorner(point + side, new Vector2(place, 0), tint);
            into.AddCorner(point - side, new Vector2(place, 1), tint);
            // Pair i has the corners i * 2 and i * 2 + 1; the first quad goes round 0, 1, 3, 2.
            if (i > 0)
                into.AddQuad(i * 2 - 2, i * 2 - 1, i * 2 + 1, i * 2);
        }
        return into.End();
    }
}
