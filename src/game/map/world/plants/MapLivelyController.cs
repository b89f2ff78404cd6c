namespace Brevant;

/// <summary>Plants a few trees and flowers round the middle of each new piece of ground.</summary>
public class MapLivelyController : Component
{
    const float TREE_NEAR_DISTANCE = 5;
    const int FlowerCount = 7;

    int[] m_CreateTreeCounts = [];

    public void ApplyGroundResource(MapGroundData data) =>
        m_CreateTreeCounts = Array.ConvertAll(data.TreeDatas, band => band.TreeCount);

    /// <summary>Lengths are in units of the world.</summary>
    public void PlantLively(
        Vector3 centerPos,
        float distance,
        SceneObject parent,
        MapTreeCreator? treeCreator,
        MapFlowerCreator? flowerCreator,
        Vector3 mapScale
    )
    {
        if (treeCreator is null)
            return;
        var owner = parent.GetInChildren<MapLivelyOwner>() ?? new SceneObject("Lively", parent).Add<MapLivelyOwner>();
        var band = Array.FindIndex(treeCreator.PlantEachHeight, top => centerPos.Y < mapScale.Y * top);
        var count = band < 0 || band >= m_CreateTreeCounts.Length ? 0 : m_CreateTreeCounts[band];
        treeCreator.CreateLively(owner, centerPos, count, distance, mapScale);
        flowerCreator?.CreateLively(owner, centerPos, FlowerCount, distance, TREE_NEAR_DISTANCE);
    }
}

/// <summary>Keeps the plants of a tile, and returns them to their pool when the tile is removed.</summary>
public class MapLivelyOwner : Component
{
    Action<Transform>? m_OnDestroy;

    public MapObjectPoolOwner TreeOwner { get; private set; }
    public MapObjectPoolOwner FlowerOwner { get; private set; }

    protected override void OnCreated()
    {
        TreeOwner = Object.Add<MapObjectPoolOwner>();
        FlowerOwner = Object.Add<MapObjectPoolOwner>();
    }

    public void SetDestroyAction(Action<Transform> onDestroy) => m_OnDestroy = onDestroy;

    protected override void OnDestroyed() => m_OnDestroy?.Invoke(Transform);
}
