/*
 * Plants borrowed trees in coroutines that run on the owner of the ground they stand on.
 * `CreateRegion` and `CreateLively` store the map scale and start the tasks, which wait for
 * `s_Settled`, roll places with `Dice` and test the ground there with sphere casts. Places that
 * pass go to `Plant`, which makes the last checks, takes a tree from `m_PoolCtrl` and enters it
 * with a pool owner, so that it returns to the pool when that owner is destroyed. The tasks share
 * `m_TreeBehaviors`, which keeps trees apart, and pause now and then to spread the work over
 * frames.
 */
using System.Collections;

namespace Brevant;

// Where trees grow: on a grid in parks and woods, by chance round the middle of a tile, and now and then as a small square forest.
public partial class MapTreeCreator
{
    /// <summary>
    /// Compared with a roll from 0 up to 100. A roll of 15 still leaves a gap in the grid, 16
    /// plants.
    /// </summary>
    const int m_TreeDeleteProp = 15;
    const float RandDiff = 2;
    /// <summary>
    /// The square of 4 units, so that `IsTreeNear` needs no square root.
    /// </summary>
    const float TreeDiffSqr = 16;
    const int AnythingMask = GoogleMapManager.TerrainMask | GoogleMapManager.FeatureMask;

    static readonly IWait s_Settled = WaitFor.Seconds(0.5f);

    public void CreateRegion(SceneObject region, MeshCollider collider, MapTilesLoader loader, Vector3 mapScale)
    {
        m_MapScale = mapScale;
        var owner = region.GetOrAdd<MapObjectPoolOwner>();
        // An inactive region gets no task and so no trees.
        if (owner.Object.Active)
            owner.Run(CreateTreeRegion(owner, collider, loader));
    }

    IEnumerator CreateTreeRegion(MapObjectPoolOwner owner, MeshCollider collider, MapTilesLoader loader)
    {
        yield return s_Settled;
        while (loader.IsLoading)
            yield return null;
        var size = collider.Bounds.Size;
        // Rounded up, so that a last partial cell counts too. A width of 12 with a spacing of 5
        // gives 3 columns, at -2.5, 2.5 and 7.5 from the corner before the random shift of up to
        // 2.
        int countX = (int)MathF.Ceiling(size.X / m_RagionTreeRadius),
            countZ = (int)MathF.Ceiling(size.Z / m_RagionTreeRadius);
        for (int i = 0, planted = 0; i < countX; i++)
        for (var j = 0; j < countZ; j++)
        {
            if (Dice.Range(0, 100) <= m_TreeDeleteProp)
                continue;
            // The world's origin may move meanwhile.
            var corner = collider.Bounds.Minimum;
            var place = new Vector3(
                corner.X + m_RagionTreeRadius * (i - 0.5f) + Dice.Range(-RandDiff, RandDiff),
                0,
                corner.Z + m_RagionTreeRadius * (j - 0.5f) + Dice.Range(-RandDiff, RandDiff)
            );
            var hits = GoogleMapManager.SphereCastAllTerrain(place, 0.5f, GoogleMapManager.FeatureMask);
            // The cheap tests on the hits come first, and `Ground` sets the height just for places
            // that pass them. One of the hits must be a feature of the kind `Region`, since the
            // bounds are a box and may reach beyond the region's real outline.
            if (
                !IsFree(hits)
                || !hits.Exists(hit => hit.Collider.Object.Get<MapFeature>() is { Kind: MapFeatureKind.Region })
                || !Ground(ref place)
            )
                continue;
            if (Plant(owner, place, "RegionTree", owner.Object.Name) && ++planted % 2 == 0)
                yield return null;
        }
    }

    /// <summary>`distance` is in units of the world. The owner stands in the middle from now on, since the world's origin may move before all is planted.</summary>
    public void CreateLively(MapLivelyOwner owner, Vector3 center, int count, float distance, Vector3 mapScale)
    {
        m_MapScale = mapScale;
        owner.Transform.Position = center;
        owner.Run(CreateLivelyTrees(owner, count, distance));
        // A `CreateProp` of 0 gives no forest, since no roll lies below 0.
        if (m_ForestData is { } forest && forest.CreateProp > Dice.Range(0, 100))
            owner.Run(CreateForest(owner, forest));
    }

    IEnumerator CreateLivelyTrees(MapLivelyOwner owner, int count, float distance)
    {
        yield return s_Settled;
        for (var i = 0; i < count; i++)
        {
            var (sine, cosine) = MathF.SinCos(Dice.Range(0, 360) * MathF.PI / 180);
            var place = owner.Transform.Position + new Vector3(cosine, 0, sine) * Dice.Range(0, (int)distance);
            var hits = GoogleMapManager.SphereCastAllTerrain(place, 0.5f, AnythingMask);
            // The terrain must be the one and only hit. A road, house or water feature at the same
            // spot adds a second hit and rules the place out.
            if (hits is not [{ } only] || !only.Collider.Object.Name.StartsWith("Terrain", StringComparison.Ordinal))
                continue;
            Plant(owner.TreeOwner, place with { Y = only.Point.Y }, "LivelyTree", owner.Object.Name);
            if (i % 2 == 0)
                yield return null;
        }
    }

    IEnumerator CreateForest(MapLivelyOwner owner, MapForestData forest)
    {
        yield return s_Settled;
        // A grid size of 0 or less gives no trees instead of a division by zero. An edge of 20
        // with a grid of 5 gives a count of 4, and `i - count / 2` then runs from -2 to 1, for
        // offsets of -10, -5, 0 and 5.
        var count = forest.GridSize > 0 ? (int)MathF.Ceiling(forest.EdgeSize / forest.GridSize) : 0;
        for (int i = 0, planted = 0; i < count; i++)
        for (var j = 0; j < count; j++)
        {
            if (forest.DeleteProp >= Dice.Range(0, 100))
                continue;
            var center = owner.Transform.Position;
            var place = new Vector3(
                center.X + forest.GridSize * (i - count / 2) + Dice.Range(-0.5f, 0.5f),
                0,
                center.Z + forest.GridSize * (j - count / 2) + Dice.Range(-0.5f, 0.5f)
            );
            if (!IsFree(GoogleMapManager.SphereCastAllTerrain(place, 0.5f, AnythingMask)) || !Ground(ref place))
                continue;
            // `planted` grows after a success only, so the names count up without gaps, and the
            // pause comes after every second tree planted.
            if (Plant(owner.TreeOwner, place, "Forest" + planted, owner.Object.Name) && ++planted % 2 == 0)
                yield return null;
        }
    }

    /// <summary>
    /// No hit at all counts as not free, so nothing is planted where the cast finds no ground.
    /// </summary>
    static bool IsFree(List<Hit> hits) =>
        hits.Count > 0
        && !GoogleMapManager.ContainWater(hits)
        && !GoogleMapManager.ContainSegment(hits)
        && !GoogleMapManager.ContainExtrudedStructures(hits);

    static bool Ground(ref Vector3 place)
    {
        GoogleMapManager.GetRayCastPosition(GoogleMapManager.TerrainMask, place, out var ground);
        place.Y = ground.Y;
        return true;
    }

    /// <summary>
    /// Returns false when the place is taken or the pool has nothing to lend. The pool is asked
    /// last, so a refused place doesn't use up a tree.
    /// </summary>
    bool Plant(MapObjectPoolOwner owner, Vector3 place, string kind, string ownerName)
    {
        if (m_CommonObjectListener?.IsHitAnyObject(place) == true || IsTreeNear(place) || !IsFree(place))
            return false;
        if (CreateTree() is not { } entry)
            return false;
        // Without this entry the tree would stay lent out after its ground has gone.
        owner.Entry(entry, m_PoolCtrl);
        entry.Obj.Name = $"{kind}({ownerName})";
        entry.Obj.Transform.Position = place;
        entry.Obj.Get<MapTerrainRaycastHitController>()?.Reset();
        // Measures from the tree's position, so it must follow the placing.
        HideIfNear(entry.Obj);
        return true;
    }

    bool IsTreeNear(Vector3 place)
    {
        foreach (var tree in m_TreeBehaviors)
            if (tree.Exists() && tree.Object.Active)
            {
                // Height is left out: two trees on a slope are compared as seen from above.
                var off = tree.Transform.Position - place;
                if (off.X * off.X + off.Z * off.Z < TreeDiffSqr)
                    return true;
            }
        return false;
    }

    /// <summary>Takes a tree from the pool; none when all are planted.</summary>
    MapObjectPoolController.PoolData? CreateTree()
    {
        if (m_PoolCtrl.UseObject() is not { } entry)
            return null;
        var place = entry.Obj.Transform;
        place.LocalScale = GetTreeScale();
        place.LocalAngles = place.LocalAngles with { Y = Dice.Range(0f, 360f) };
        return entry;
    }

    Vector3 GetTreeScale()
    {
        // A scale that was never set would make the division below one by zero.
        if (m_MapScale == default)
            m_MapScale = new(0.21f, 0.35f, 0.21f);
        // Divides out the map's stretch on each axis. With the scale of 0.21, 0.35 and 0.21 the
        // result is 0.5, 0.3 and 0.5.
        return TreeScale * new Vector3(MapTreeScaleDefault) / m_MapScale;
    }
}
