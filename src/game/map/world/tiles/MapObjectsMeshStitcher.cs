/*
 * Merges the meshes of a tile so that fewer objects are drawn. Setup must come first, since it
 * makes the root that holds the merged objects; the Add methods then collect, and Build merges
 * once what they have gathered. After that OnUpdate, which MapTile calls each frame, casts for
 * terrain and lifts the building mesh vertex by vertex when it finds some. Destroy frees the
 * merged meshes and removes the root.
 */
namespace Brevant;

/// Makes few objects out of the many of a tile.
public interface IMapObjectsMeshStitcher
{
    void Setup(Transform parent, bool isAddCollider, bool isBuildingTerrain, Vector3 mapScale, float offsetY);
    void Destroy();
    void AddSegment(MapFeatureArgs args, Material sharedMaterial);
    void AddExtrudedStructure(SceneObject building);
    void Build();
    void OnUpdate();
}

/// Roads by their kind, and all buildings in one, which settle on the ground as soon as there is some.
public class MapObjectsMeshStitcher : IMapObjectsMeshStitcher
{
    const float WaitTime = 3;

    readonly Dictionary<MapSegmentUsage, (Material Material, List<SceneObject> Objects)> segmentStitchingTable = [];
    readonly List<SceneObject> stitchingStructureList = [];
    SceneObject rootNode;
    SceneObject? m_Buildings;
    bool isBuilt;
    bool m_IsAddCollider;
    bool m_IsOnTerrain;
    float m_WaitTime;
    float m_OffsetY = 0.3f;
    Vector3 m_MapScale = new(0.21f);

    public void Setup(Transform parent, bool isAddCollider, bool isBuildingTerrain, Vector3 mapScale, float offsetY)
    {
        rootNode = new SceneObject("MeshStitcherRoot", parent.Object);
        (m_IsAddCollider, m_MapScale, m_OffsetY) = (isAddCollider, mapScale, offsetY);
        // Without terrain to wait for, the buildings count as settled from the start and OnUpdate
        // casts no rays.
        m_IsOnTerrain = !isBuildingTerrain;
    }

    public void AddSegment(MapFeatureArgs args, Material sharedMaterial)
    {
        var usage = (MapSegmentUsage)args.Usage;
        // The first material given for a usage serves the whole group; those that come with later
        // segments are not used.
        if (!segmentStitchingTable.TryGetValue(usage, out var group))
            segmentStitchingTable[usage] = group = (sharedMaterial, []);
        group.Objects.Add(args.Object!);
    }

    public void AddExtrudedStructure(SceneObject building) => stitchingStructureList.Add(building);

    public void Build()
    {
        // A second call does nothing, so whatever is to be merged must be added before the first.
        if (isBuilt)
            return;
        isBuilt = true;
        foreach (var (usage, (material, objects)) in segmentStitchingTable)
            Merge(usage.ToString(), objects, [material], Layer.IgnoreMapRaycast);
        segmentStitchingTable.Clear();
        // All buildings take the materials of the first one, which therefore must have a
        // MeshRenderer.
        if (stitchingStructureList is [var first, ..])
            m_Buildings = Merge(
                "ExtrudedStructures",
                stitchingStructureList,
                first.Get<MeshRenderer>()!.Materials,
                Layer.ObjectOnMap
            );
        stitchingStructureList.Clear();
    }

    SceneObject Merge(string name, List<SceneObject> objects, IReadOnlyList<Material?> materials, Layer layer)
    {
        List<(Mesh, int, Matrix4x4)> pieces = [];
        foreach (var piece in objects)
            if (piece.Get<MeshRenderer>() is { Mesh: { } mesh } renderer)
            {
                // Each part goes from its own space to the world and from there into the root's,
                // so pieces may hang under different parents.
                for (int part = 0; part < mesh.PartCount; part++)
                    pieces.Add((mesh, part, piece.Transform.LocalToWorld * rootNode.Transform.WorldToLocal));
                // The piece stays as an object but is no longer drawn, or it would show twice,
                // once alone and once in the merged mesh.
                renderer.Enabled = false;
            }
        var merged = new SceneObject(name, rootNode) { Layer = (int)layer };
        var whole = merged.Add<MeshRenderer>();
        whole.Mesh = Mesh.Combine(pieces);
        whole.Materials = materials;
        whole.CastsShadow = false;
        if (m_IsAddCollider)
            merged.Add<MeshCollider>().Mesh = whole.Mesh;
        return merged;
    }

    /// Looks for ground now and then, until the buildings stand on some.
    public void OnUpdate()
    {
        // The countdown stands last, so it runs just while there are buildings to settle. It
        // starts at 0, which lets the first try happen at once.
        if (!isBuilt || m_IsOnTerrain || !m_Buildings.Exists() || (m_WaitTime -= Clock.Delta) > 0)
            return;
        m_WaitTime = WaitTime;
        // The ray starts a little in from the root's corner, as one on the very edge could meet
        // the ground next door.
        var hits = GoogleMapManager.RaycastAllTerrain(
            rootNode.Transform.Position + new Vector3(0.1f, 0, 0.1f),
            GoogleMapManager.TerrainMask
        );
        // Just the first hit is looked at. If it is no MapTerrain, the next try comes after
        // WaitTime.
        if (hits is not [{ } hit, ..] || hit.Collider.Object.Get<MapTerrain>() is not { } terrain)
            return;
        var mesh = m_Buildings.Get<MeshRenderer>()!.Mesh!;
        List<Vector3> points = [];
        mesh.ReadPositions(points);
        var away = rootNode.Transform.Position - terrain.Transform.Position;
        // The ground's height is added to each point's own: a roof at 10 over ground at 2 ends at
        // 12 plus the offset.
        for (int i = 0; i < points.Count; i++)
            points[i] = points[i] with
            {
                Y =
                    points[i].Y
                    + MapTerrainUtil.CalcHeight(
                        m_MapScale,
                        terrain.Data,
                        away,
                        terrain.Transform.LocalPosition.Y,
                        points[i],
                        m_OffsetY
                    ),
            };
        mesh.SetPositions(points.ToArray());
        // The lift must happen once, because a second pass would add the ground's height again.
        m_IsOnTerrain = true;
    }

    public void Destroy()
    {
        // The meshes are reached through the renderers, so they must be freed before the root
        // goes.
        foreach (var merged in rootNode.Children)
            merged.Get<MeshRenderer>()?.Mesh?.Free();
        rootNode.Destroy();
    }
}
