/*
 * Splits triangles into finer ones and gives their vertices the height of the terrain grid.
 * SplitAndCalcHeight appends to the caller's lists and asks CalcHeight for each new vertex, while
 * SplitPolygon takes the same path without ground and so leaves the shape flat between its
 * corners. CalcHeight also works alone, for meshes that are already built.
 */
namespace Brevant;

/// Lays meshes onto the ground, triangle by triangle as the ground itself is built.
public static class MapTerrainUtil
{
    /// The ground's height under a vertex, in the space of its mesh. `diff` is how far that mesh lies from the ground's corner, in units of the world.
    public static float CalcHeight(
        Vector3 mapScale,
        MapTerrainHeights data,
        Vector3 diff,
        float baseY,
        Vector3 v,
        float offset
    )
    {
        int last = data.Resolution - 1;
        // Places outside the grid take the height of its edge. With 5 points over a size of 100, a
        // place of 30 becomes 0.3 * 4 = 1.2, which is cell 1 and a share of 0.2.
        float u = Math.Clamp((diff.X + mapScale.X * v.X) / data.Size.X, 0, 1) * last,
            w = Math.Clamp((diff.Z + mapScale.Z * v.Z) / data.Size.Z, 0, 1) * last;
        int x = (int)u,
            z = (int)w;
        (u, w) = (u - x, w - z);
        // Each cell is two triangles that meet on the line from low to high, and u >= w picks the
        // one under the vertex. Heights of low 0, corner 2 and high 3 at u 0.5 and w 0.25 give 0 +
        // 1 + 0.25 = 1.25. On the shared line both formulas agree, so there is no step.
        float low = data.GetHeight(x, z),
            high = data.GetHeight(x + 1, z + 1),
            corner = u >= w ? data.GetHeight(x + 1, z) : data.GetHeight(x, z + 1),
            height = u >= w
                ? low + (corner - low) * u + (high - corner) * w
                : low + (corner - low) * w + (high - corner) * u;
        // The grid's height is divided by the vertical scale, but baseY and offset are added as
        // they are, so both must come in the mesh's own units. The vertex's own Y plays no part.
        return height / mapScale.Y + baseY + offset;
    }

    /// Cuts each triangle into `splitCount` times as many along each side, and lays them onto the ground when there is one.
    public static void SplitAndCalcHeight(
        List<Vector3> newVerts,
        List<int> newTriangles,
        List<Vector2> newUVs,
        IReadOnlyList<int> triangles,
        IReadOnlyList<Vector3> verts,
        IReadOnlyList<Vector2> uvs,
        int splitCount,
        Vector3 mapScale,
        Transform? terrainTrans,
        MapTerrainHeights? data,
        Vector3 diff,
        float offsetY,
        int triangleCount
    )
    {
        for (int i = 0; i + 2 < triangles.Count; i += 3)
        {
            // New indices count from here, so triangleCount must be the number of vertices already
            // in newVerts.
            int first = triangleCount;
            for (int j = 0; j <= splitCount; j++)
            for (int q = 0; q <= splitCount - j; q++, triangleCount++)
            {
                // splitCount must be at least 1, as it is the divisor. A split of 2 gives rows of
                // 3, 2 and 1 vertices, and 4 triangles.
                float down = (float)j / splitCount,
                    across = (float)q / splitCount;
                var vertex = Mix(verts[triangles[i]], verts[triangles[i + 1]], verts[triangles[i + 2]], across, down);
                if (terrainTrans != null && data != null)
                    vertex.Y = CalcHeight(mapScale, data, diff, terrainTrans.LocalPosition.Y, vertex, offsetY);
                newVerts.Add(vertex);
                newUVs.Add(Mix(uvs[triangles[i]], uvs[triangles[i + 1]], uvs[triangles[i + 2]], across, down));
            }
            // Row j has splitCount - j + 1 vertices, and row must advance before j does. With a
            // split of 2 and first at 0, the rows begin at 0, 3 and 5.
            for (int j = 0, row = first; j < splitCount; row += splitCount - j + 1, j++)
            {
                int next = row + splitCount - j + 1;
                for (int q = 0; q < splitCount - j; q++)
                {
                    newTriangles.AddRange([row + q, row + q + 1, next + q]);
                    // The gap between two upright triangles is filled by one that points the other
                    // way, with the same winding. The first of a row has no gap before it.
                    if (q > 0)
                        newTriangles.AddRange([row + q, next + q, next + q - 1]);
                }
            }
        }
    }

    public static void SplitPolygon(
        List<Vector3> newVerts,
        List<int> newTriangles,
        List<Vector2> newUVs,
        IReadOnlyList<int> triangles,
        IReadOnlyList<Vector3> verts,
        IReadOnlyList<Vector2> uvs,
        int splitCount,
        Vector3 mapScale,
        int triangleCount
    ) =>
        SplitAndCalcHeight(
            newVerts,
            newTriangles,
            newUVs,
            triangles,
            verts,
            uvs,
            splitCount,
            mapScale,
            null,
            null,
            default,
            0,
            triangleCount
        );

    static Vector3 Mix(Vector3 a, Vector3 b, Vector3 c, float across, float down) =>
        a + (b - a) * across + (c - a) * down;

    static Vector2 Mix(Vector2 a, Vector2 b, Vector2 c, float across, float down) =>
        a + (b - a) * across + (c - a) * down;
}
