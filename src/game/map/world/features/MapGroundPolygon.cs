/*
 * Shows a flat mesh that is fitted to the terrain in two steps. `Setup` stores the settings and
 * makes the object's own mesh; `SetHeight` later splits that mesh finer, lifts its points to the
 * ground and gives the renderer its material. The mesh belongs to this component and is freed with
 * it.
 */
namespace Brevant;

/// A flat mesh of the map data, such as a railway, that settles on the ground as soon as that has been painted.
public class MapGroundPolygon : Component
{
    Material? m_Material;
    Vector3 m_MapScale;
    int m_SplitCount = 4;
    float m_OffsetY = 0.3f;
    bool m_IsSetHeight;
    Mesh? m_Mesh;

    public MapTileCoord TileCoord { get; private set; }

    public void Setup(
        MapTileCoord tileCoord,
        Material? material,
        Vector3 mapScale,
        int splitCount,
        float offsetY,
        Mesh source
    )
    {
        (TileCoord, m_Material, m_MapScale, m_SplitCount, m_OffsetY) = (
            tileCoord,
            material,
            mapScale,
            splitCount,
            offsetY
        );
        // Later changes and the freeing go to this mesh, not to `source`.
        Object.GetOrAdd<MeshRenderer>().Mesh = m_Mesh = new Mesh(source);
    }

    /// Once; a new picture of the same ground changes nothing.
    public void SetHeight(MapTerrain terrain)
    {
        // A call before `Setup` leaves the flag unset, so a later one can still do the work.
        if (m_IsSetHeight || m_Mesh == null)
            return;
        m_IsSetHeight = true;
        Object.Get<MeshRenderer>()!.Material = m_Material;
        Object.Layer = (int)Layer.ObjectOnMap;
        // Where this object lies as seen from the terrain, as the points are counted from the
        // object.
        var away = Transform.Position - terrain.Transform.Position;
        List<Vector3> points = [],
            newPoints = [];
        List<Vector2> uvs = [],
            newUvs = [];
        List<int> corners = [],
            newCorners = [];
        m_Mesh.ReadPositions(points);
        m_Mesh.ReadUvs(0, uvs);
        m_Mesh.ReadTriangles(0, corners);
        // Fills up missing texture coordinates with zeros, so that each point has one.
        while (uvs.Count < points.Count)
            uvs.Add(default);
        MapTerrainUtil.SplitAndCalcHeight(
            newPoints,
            newCorners,
            newUvs,
            corners,
            points,
            uvs,
            Math.Max(m_SplitCount, 1),
            m_MapScale,
            terrain.Transform,
            terrain.Data,
            away,
            m_OffsetY,
            0
        );
        m_Mesh.SetPositions(newPoints.ToArray());
        m_Mesh.SetUvs(0, newUvs.ToArray());
        m_Mesh.SetTriangles(0, newCorners.ToArray());
        // The old normals belong to the flat mesh, so they are computed anew from the new points
        // and triangles.
        m_Mesh.ComputeNormals();
    }

    protected override void OnDestroyed() => m_Mesh?.Free();
}
