/*
 * Holds one tile's objects and decides when they are hidden and removed. Setup must run before
 * anything else: it places the tile, makes the stitcher and, unless culling is off, a visibility
 * group with one sphere round the tile. When the group reports the tile unseen, Show hides it and
 * starts a check on the loader, which destroys the tile once it is also too far away. OnDestroyed
 * stops that check and clears up what belongs to the tile.
 */
using System.Collections;

namespace Brevant;

/// The features of one tile, for loaders without terrain. Out of sight and far away it goes, unless its loader keeps all.
public class MapTile : Component
{
    public const float DestroyCheckInterval = 2;

    MapTilesLoader m_Loader;
    VisibilityGroup? m_CullingGroup;
    RunningTask? m_Check;

    public event Action<MapTile>? OnDestroyTile;

    public MapTileCoord TileCoord { get; private set; }
    public SceneObject OtherRoot { get; private set; }
    public SceneObject? ArrangedObjectsRoot { get; set; }
    internal IMapObjectsMeshStitcher MeshStitcher { get; private set; }

    // In units of the world.
    public Vector3 CenterPosition { get; private set; }
    public float BoundingRadius { get; private set; }
    public float BorderLength { get; private set; }
    public Vector3 MapScale => m_Loader.MapScale;
    /// <summary>
    /// This is the state of the whole loader, so a tile that is finished still reads false while
    /// others load.
    /// </summary>
    public bool IsLoaded => !m_Loader.IsLoading;

    public void Setup(MapTilesLoader loader, MapTileCoord tileCoord)
    {
        (m_Loader, TileCoord) = (loader, tileCoord);
        Transform.LocalPosition = loader.GetPositionFromTileCoord(tileCoord);
        OtherRoot = new SceneObject("Other", Object);
        MeshStitcher = new MapObjectsMeshStitcher();
        MeshStitcher.Setup(
            Transform,
            loader.Config.AddCollider,
            loader.Config.CheckTerrain,
            MapScale,
            loader.Mvd.ExtrudedStructure.PolygonOffsetY
        );
        Measure();
        if (loader.Config.DisableCulling)
            return;
        m_CullingGroup = new()
        {
            Camera = loader.Camera,
            DistanceFrom = loader.Camera.Transform,
            Bands = [BoundingRadius * 5],
        };
        m_CullingGroup.Spheres.Add((CenterPosition, BoundingRadius));
        m_CullingGroup.Changed += (_, isSeen, _) => Show(isSeen);
    }

    void Measure()
    {
        var bounds = m_Loader.GetBoundsFromTileCoord(TileCoord);
        // The X scale serves for every axis here, which fits a map scaled alike in X and Z.
        CenterPosition = bounds.Center * MapScale.X;
        BorderLength = bounds.Size.X * MapScale.X;
        // Half the side times the root of 2 reaches the corners: a side of 100 gives about 70.7.
        BoundingRadius = BorderLength * 0.5f * 1.414213f;
    }

    public void AddChild(SceneObject child) => child.SetParent(Object, keepWorldPlace: true);

    /// After the loader's origin has moved. `offset` is in units of the world.
    public void ResetPosition(Vector3 offset)
    {
        // The local place is in map units, so a shift of 21 at a scale of 0.21 moves it by 100.
        Transform.LocalPosition += offset / MapScale;
        Measure();
        // The centre comes from the loader's bounds and not from the transform, so the sphere has
        // to be renewed by hand.
        if (m_CullingGroup != null)
            m_CullingGroup.Spheres[0] = (CenterPosition, m_CullingGroup.Spheres[0].Radius);
    }

    /// <summary>
    /// Without a visibility group the distance alone decides.
    /// </summary>
    public bool IsOutOfKeepAliveRange() =>
        m_CullingGroup?.IsSeen(0) != true && m_Loader.IsOutOfKeepAliveRange(CenterPosition, m_Loader.DestroyDistance);

    void Show(bool isSeen)
    {
        if (isSeen)
            Object.ActiveSelf = true;
        else
        {
            Object.ActiveSelf = false;
            // the tile itself is asleep, its loader isn't
            m_Check ??= m_Loader.Run(CheckWhileHidden());
        }
    }

    IEnumerator CheckWhileHidden()
    {
        var pause = WaitFor.Seconds(DestroyCheckInterval);
        do
        {
            yield return pause;
            // The tile may have been destroyed during the pause, and its object must not be
            // touched then.
            if (IsDestroyed)
                yield break;
            if (IsOutOfKeepAliveRange())
                Object.Destroy();
        } while (!IsDestroyed && !Object.ActiveSelf);
        // Cleared when the tile is shown again, so that the next hiding can start a new check.
        m_Check = null;
    }

    protected override void OnFrame() => MeshStitcher.OnUpdate();

    protected override void OnDestroyed()
    {
        // The check runs on the loader and would outlive the tile.
        m_Check?.Stop();
        MeshStitcher.Destroy();
        // Nothing here makes this root a child of the tile, so it is destroyed separately.
        if (ArrangedObjectsRoot.Exists())
            ArrangedObjectsRoot.Destroy();
        OnDestroyTile?.Invoke(this);
        m_CullingGroup?.Dispose();
    }
}
