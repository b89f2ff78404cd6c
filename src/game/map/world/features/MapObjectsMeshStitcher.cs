namespace Brevant;

/// <summary>
/// Joins what lies on a tile into few objects: its streets into one for each kind, its flat buildings into one, which it lays onto the ground.
/// For whoever draws streets and buildings from the map's data, and not as our towns do. `OnUpdate` is called in each frame.
/// </summary>
public sealed class MapObjectsMeshStitcher
{
    const string ExtrudedStructures = "ExtrudedStructures";

    /// <summary>Seconds from one look for the ground to the next.</summary>
    const float WaitTime = 3;

    readonly SceneObject rootNode;
    readonly bool m_IsAddCollider;

    /// <summary>How far buildings lie above the ground.</summary>
    readonly float m_OffsetY;
    readonly List<SceneObject> stitchingStructureList = [];
    readonly Dictionary<MapSegmentUsage, List<SceneObject>> segmentStitchingTable = [];
    Mesh? m_Structures;
    bool isBuilt;
    float m_WaitTime;

    public MapObjectsMeshStitcher(SceneObject parent, bool isAddCollider, float offsetY = .3f)
    {
        rootNode = new SceneObject("MeshStitcherRoot", parent);
        m_IsAddCollider = isAddCollider;
        m_OffsetY = offsetY;
    }

    public void AddSegment(SceneObject segment, MapSegmentUsage usage)
    {
        if (!segmentStitchingTable.TryGetValue(usage, out var segments))
            segmentStitchingTable[usage] = segments = [];
        segments.Add(segment);
    }

    public void AddExtrudedStructure(SceneObject building) => stitchingStructureList.Add(building);

    /// <summary>Joins all that was added. It happens once.</summary>
    public void Build()
    {
        if (isBuilt)
            return;
        isBuilt = true;
        foreach (var (usage, segments) in segmentStitchingTable)
            Merge(usage.ToString(), segments, Layer.IgnoreMapRaycast);
        if (stitchingStructureList.Count > 0)
            m_Structures = Merge(ExtrudedStructures, stitchingStructureList, Layer.ObjectOnMap);
        segmentStitchingTable.Clear();
        stitchingStructureList.Clear();
    }

    /// <summary>Lays the buildings onto the ground once it is there.</summary>
    public void OnUpdate()
    {
        m_WaitTime -= Clock.Delta;
        if (m_Structures is null || m_WaitTime > 0)
            return;
        m_WaitTime = WaitTime;
        if (!GoogleMapManager.IsHitTerrain(rootNode.Transform.Position))
            return;
        List<Vector3> points = [];
        m_Structures.ReadPositions(points);
        for (var i = 0; i < points.Count; i++)
        {
            var place = rootNode.Transform.PointToWorld(points[i]);
            points[i] = rootNode.Transform.PointToLocal(GoogleMapManager.GetObjectPosFromTerrain(place, m_OffsetY));
        }
        m_Structures.SetPositions([.. points]);
        m_Structures = null;
    }

    public void Destroy()
    {
        foreach (var child in rootNode.Children)
            child.Get<MeshRenderer>()?.Mesh?.Free();
        rootNode.Destroy();
    }

    /// <summary>The objects stay, switched off and without their meshes. Broken ones are left as they are.</summary>
    Mesh Merge(string name, List<SceneObject> objects, Layer layer)
    {
        List<Vector3> points = [],
            positions = [];
        List<Vector2> uvs = [],
            coordinates = [];
        List<int> indices = [];
        Material?[] materials = [.. objects[0].Get<MeshRenderer>()!.Materials];
        var parts = Array.ConvertAll(materials, _ => new List<int>());
        foreach (var joined in objects)
        {
            var renderer = joined.Get<MeshRenderer>()!;
            var mesh = renderer.Mesh!;
            mesh.ReadPositions(positions);
            if (positions.Exists(point => float.IsNaN(point.X + point.Y + point.Z)))
                continue;
            mesh.ReadUvs(coordinates);
            for (var part = 0; part < Math.Min(parts.Length, mesh.PartCount); part++)
            {
                mesh.ReadTriangles(part, indices);
                parts[part].AddRange(indices.Select(index => index + points.Count));
            }
            points.AddRange(
                positions.Select(point => rootNode.Transform.PointToLocal(joined.Transform.PointToWorld(point)))
            );
            uvs.AddRange(coordinates.Count > 0 ? coordinates : new Vector2[positions.Count]);
            joined.ActiveSelf = false;
            renderer.Mesh = null;
            mesh.Free();
        }
        var whole = new Mesh { AssetName = name, PartCount = parts.Length };
        whole.SetPositions([.. points]);
        whole.SetUvs(0, [.. uvs]);
        for (var part = 0; part < parts.Length; part++)
            whole.SetTriangles(part, [.. parts[part]]);
        whole.ComputeNormals();
        var made = new SceneObject(name, rootNode) { Layer = (int)layer };
        var shown = made.Add<MeshRenderer>();
        shown.Mesh = whole;
        shown.Materials = materials;
        shown.CastsShadow = false;
        if (m_IsAddCollider)
            made.Add<MeshCollider>().Mesh = whole;
        return whole;
    }
}
