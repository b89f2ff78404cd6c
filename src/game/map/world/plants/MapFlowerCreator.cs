/*
 * Fills a pool with copies of the ground's flowers and plants them round the middle of a tile.
 * Initialize must come first, as the copies hang under `m_PoolRoot`. ApplyGroundResource loads the
 * templates and starts a task that waits for them and then fills the pool. CreateLively starts
 * another task on the owner, which takes flowers from the same pool and enters them in the owner's
 * `FlowerOwner`.
 */
using System.Collections;

namespace Brevant;

/// <summary>Scatters flowers on open ground.</summary>
public class MapFlowerCreator : Component
{
    public const int PoolSize = 85;

    const int PoolCreateOneFrameNum = 10;
    const int AnythingMask = GoogleMapManager.TerrainMask | GoogleMapManager.FeatureMask;

    readonly float RandScaleMin = 0;
    readonly float RandScaleMax = 0;
    readonly float RandScaleOffset = 0.4f;
    readonly MapPlantTemplates m_Templates = new();
    readonly MapObjectPoolController m_PoolCtrl = new();
    SceneObject m_PoolRoot;
    RunningTask? m_PoolCreator;

    public void Initialize() => m_PoolRoot = new SceneObject("FlowerPool", Object);

    public void ApplyGroundResource(MapGroundData data)
    {
        m_Templates.Load(data.FlowerPaths, m_PoolCtrl);
        m_PoolCtrl.ClearQueue();
        // An older task would go on adding flowers of the former ground.
        m_PoolCreator?.Stop();
        m_PoolCreator = Run(CreatePool(data.FlowerPaths.Length, data.Situation));
    }

    IEnumerator CreatePool(int count, Situation situation)
    {
        while (m_Templates.Count < count)
            yield return null;
        var templates = m_Templates.All.ToArray();
        if (templates.Length == 0)
            yield break;
        yield return m_PoolCtrl.Fill(PoolSize, PoolCreateOneFrameNum, situation, () =>
        {
            var (path, template) = templates[Dice.Range(0, templates.Length)];
            return (path, template.Copy(m_PoolRoot));
        });
    }

    /// <summary>Distances are in units of the world. The owner stands in the middle from now on, since the world's origin may move before anything is planted.</summary>
    public void CreateLively(MapLivelyOwner owner, Vector3 center, int count, float distance, float nearDistance)
    {
        owner.Transform.Position = center;
        owner.Run(Plant(owner, count, distance, nearDistance));
    }

    IEnumerator Plant(MapLivelyOwner owner, int count, float distance, float nearDistance)
    {
        yield return WaitFor.Seconds(0.5f);
        List<SceneObject> planted = [];
        for (var i = 0; i < count; i++)
        {
            var (sine, cosine) = MathF.SinCos(Dice.Range(0, 360) * MathF.PI / 180);
            // The distance is drawn evenly, not the area, so flowers stand denser near the middle.
            // An angle of 90 degrees points along Z.
            var place = owner.Transform.Position + new Vector3(cosine, 0, sine) * Dice.Range(0, (int)distance);
            // A refused place isn't replaced by another, so `count` is the most that can be
            // planted.
            if (planted.Exists(other => Vector3.Distance(other.Transform.Position, place) < nearDistance))
                continue;
            var hits = GoogleMapManager.RaycastAllTerrain(place, AnythingMask);
            // Open ground gives exactly one hit, on the terrain; a feature at the same place adds
            // another and rules it out. CreateFlower stands last, so that a refused place takes
            // nothing from the pool.
            if (
                hits is not [{ } only]
                || !only.Collider.Object.Name.StartsWith("Terrain", StringComparison.Ordinal)
                || CreateFlower() is not { } entry
            )
                continue;
            owner.FlowerOwner.Entry(entry, m_PoolCtrl);
            planted.Add(entry.Obj);
            entry.Obj.Name = $"LivelyFlower({owner.Object.Name})";
            entry.Obj.Transform.Position = place with { Y = only.Point.Y };
        }
    }

    MapObjectPoolController.PoolData? CreateFlower()
    {
        // When the pool has none to give, Plant goes on to its next try.
        if (m_PoolCtrl.UseObject() is not { } entry)
            return null;
        var place = entry.Obj.Transform;
        // With both limits at 0 the scale is 0 + 0.4 on each axis.
        place.LocalScale = new(Dice.Range(RandScaleMin, RandScaleMax) + RandScaleOffset);
        place.LocalAngles = place.LocalAngles with { Y = Dice.Range(0, 360) };
        return entry;
    }

    public void ResetPosition() => m_PoolRoot.Transform.LocalPosition = default;

    /// <summary>`offset` is in units of the world.</summary>
    public void MoveFloatOrigin(Vector3 offset) => m_PoolCtrl.MoveFloatOrigin(offset / m_PoolRoot.Transform.WorldScale);

    protected override void OnDestroyed() => m_PoolCtrl.Dispose();
}
