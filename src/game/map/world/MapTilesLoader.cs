/*
 * Drives a MapService that loads the map round a position, and keeps plants, signals, road lattice
 * and town in step with it. Create copies a template and runs Setup, which must come before all
 * else because it sets the parameters and the service that the other methods use. LoadMap
 * describes a region and starts the service; MapLoaded or MapLoadError ends the load. When the
 * origin moves, the offset returned by MoveFloatOrigin has to go to ResetPosition, or the things
 * placed on the map no longer fit the ground.
 */
using Brevant;

/// <summary>Makes the features of the map data part of the world: chooses which are made and how they look, and tells others of them.</summary>
public partial class MapTilesLoader : Component
{
    public const float RegionTreeCreateSize = 300;
    public const float LivelyDistance = 0.4f;
    public const float LivelyNearCityDistance = 750;
    /// <summary>
    /// IsPaintedLatLng looks places up at this zoom, so the numbers in m_PaintedTiles must be of
    /// the same zoom.
    /// </summary>
    public const int TerrainZoomLevel = 16;

    /// <summary>Milliseconds of each frame for making objects while the first load is hidden by a cover.</summary>
    public static readonly long ObjectCreationFrameBudgetInit = 500;

    readonly List<(int X, int Y)> m_PaintedTiles = new(16);
    MapTilesLoaderParam m_Param;
    MapService m_Service;
    /// <summary>
    /// Null unless the parameters ask for ground; calls meant for the lattice then do nothing.
    /// </summary>
    MapRoadLatticeController? m_RoadLattice;
    DidCreateTerrainParam? m_TerrainParam;
    /// <summary>
    /// The service's budget from before Setup raised it; MapLoaded puts it back.
    /// </summary>
    long m_SavedBudget;
    /// <summary>
    /// Called by MapLoaded but not by MapLoadError, so who waits for it must also watch HasFailed.
    /// </summary>
    Action? m_OnLoadComplete;

    public enum Event
    {
        /// <summary>With the tile's number at zoom 16, as (int X, int Y).</summary>
        DidCreatePaint = 0,
        DidCreateTerrain = 1,
    }

    public class DidCreateTerrainParam
    {
        /// <summary>In map units.</summary>
        public Vector3 Size;
    }

    /// <summary>From `LoadMap` until all of it is there, or has failed.</summary>
    public bool IsLoading { get; private set; }

    /// <summary>The last load has failed, and nobody has tried again.</summary>
    public bool HasFailed { get; private set; }
    /// <summary>
    /// Factor from map units to world units.
    /// </summary>
    public Vector3 MapScale => m_Param.MapScale;
    public Camera Camera => m_Param.Camera;
    /// <summary>
    /// This and the two creators below stay null unless the parameters ask for plants.
    /// </summary>
    public MapTreeCreator? TreeCreator { get; private set; }
    public MapFlowerCreator? FlowerCreator { get; private set; }
    public MapSignalCreator? SignalCreator { get; private set; }

    public static MapTilesLoader Create(MapTilesLoaderParam param)
    {
        var made = param.Template.Copy(param.Parent.Object);
        made.Name = param.Name;
        var loader = made.Add<MapTilesLoader>();
        loader.Setup(param);
        return loader;
    }

    void Setup(MapTilesLoaderParam param)
    {
        m_Param = param;
        m_Service = Object.Get<MapService>()!;
        m_Service.InitFloatingOrigin(param.LatLng);
        m_Service.MakesTerrain = param.IsGround;
        m_Service.Drawer = param.Town;
        // Has to be read before the next line overwrites it.
        m_SavedBudget = m_Service.ObjectCreationFrameBudget;
        m_Service.ObjectCreationFrameBudget = ObjectCreationFrameBudgetInit;
        Listen();
        if (param.HasPlants)
        {
            TreeCreator = MapTreeCreator.Attach(
                Object,
                param.PlayerListener,
                param.CommonObjectListener,
                param.Coord,
                param.HideObjectDistance
            );
            FlowerCreator = Object.Add<MapFlowerCreator>();
            FlowerCreator.Initialize();
            SignalCreator = Object.Add<MapSignalCreator>();
            SignalCreator.Init(param.Resource.Signal, param.PlayerListener);
        }
        if (!param.IsGround)
            return;
        // Made after the plants, because Init takes the SignalCreator, which is null without them.
        m_RoadLattice = new SceneObject("LatticeRoot", Object).Add<MapRoadLatticeController>();
        m_RoadLattice.Init(MapScale.X, SignalCreator, this, param.RoadLatticeListener);
    }

    // Places are map units; `root` carries the map.

    public void LoadMap(
        MapObjectOptions options,
        Vector3 targetPos,
        Camera camera,
        float maxDistance,
        Transform root
    ) => Load(RegionOf(targetPos, camera, maxDistance, root), options);

    public void LoadMap(MapObjectOptions options, Vector3 targetPos, float maxDistance, Action? onComplete)
    {
        // Set before Load, so it is in place even if the service finishes within the call.
        m_OnLoadComplete = onComplete;
        Load(new MapRegion().AddBox(targetPos, maxDistance), options);
    }

    /// <summary>
    /// Builds the region just as LoadMap does, so with the same arguments it keeps what that load
    /// has asked for.
    /// </summary>
    public void UnloadMap(Vector3 pos, Camera camera, float maxDistance, Transform root) =>
        m_Service.UnloadOutside(RegionOf(pos, camera, maxDistance, root));

    public void UnloadMap(Vector3 pos, float maxDistance) =>
        m_Service.UnloadOutside(new MapRegion().AddBox(pos, maxDistance));

    void Load(MapRegion region, MapObjectOptions options)
    {
        // The flags are set before the service is called; set afterwards, they would overwrite the
        // result of a load that ends within the call.
        IsLoading = true;
        HasFailed = false;
        m_Service.Load(region, options);
    }

    /// <summary>
    /// The circle keeps the surroundings loaded on all sides, even behind the camera; the view adds
    /// what is seen farther off, up to the distance.
    /// </summary>
    MapRegion RegionOf(Vector3 position, Camera camera, float distance, Transform root) =>
        new MapRegion().AddCircle(position, m_Param.MapLoadRadius).AddView(camera, root, distance);

    void MapLoaded()
    {
        // The analyzer takes the tiles registered since its last cleaning as the middle of what to
        // keep, so this belongs at the end of a load.
        m_AreaTypes?.CleanAreaData();
        // Cleared before the callback, so that the callback sees the load as finished and can
        // start another whose flag then stays set.
        IsLoading = false;
        m_OnLoadComplete?.Invoke();
        // Only after the callback, so what is made during it still has the budget of the first
        // load. Later loads write the same value again.
        m_Service.ObjectCreationFrameBudget = m_SavedBudget;
    }

    /// <summary>Notes that a load has failed. The next one tries again.</summary>
    void MapLoadError(string message)
    {
        AppLog.GoogleMap.Error(message);
        IsLoading = false;
        HasFailed = true;
    }

    public Vector3 FromLatLngToVector3(LatLng latLng) => m_Service.FromLatLngToVector3(latLng);

    public LatLng FromVector3ToLatLng(Vector3 position) => m_Service.FromVector3ToLatLng(position);

    public Vector3 GetPositionFromTileCoord(MapTileCoord tile) => m_Service.GetPositionFromTileCoord(tile);

    public Bounds GetBoundsFromTileCoord(MapTileCoord tile) => m_Service.GetBoundsFromTileCoord(tile);

    /// <summary>
    /// Goes by whole tiles: every place on a tile has the same answer.
    /// </summary>
    public bool IsPaintedLatLng(LatLng latLng) =>
        m_PaintedTiles.Contains(MapMathUtil.LatLngToTile(latLng, TerrainZoomLevel));

    /// <summary>Moves the map's origin. Returns by how much the map has moved, in world units.</summary>
    public Vector3 MoveFloatOrigin(LatLng latLng) => m_Service.MoveFloatingOrigin(latLng) * MapScale;

    /// <summary>Moves plants and signals after `MoveFloatOrigin`.</summary>
    public void ResetPosition(Vector3 offset)
    {
        // The creators are all reset before any is shifted, while the lattice and the town are
        // only shifted. The offset is in world units.
        TreeCreator?.ResetPosition();
        FlowerCreator?.ResetPosition();
        SignalCreator?.ResetPosition();
        TreeCreator?.MoveFloatOrigin(offset);
        FlowerCreator?.MoveFloatOrigin(offset);
        SignalCreator?.MoveFloatOrigin(offset);
        m_RoadLattice?.MoveFloatOrigin(offset);
        m_Param.Town?.MoveFloatOrigin(offset);
    }

    public void DestroyTiles()
    {
        m_Service.UnloadAll();
        // Without this IsPaintedLatLng would still report ground that has been unloaded.
        m_PaintedTiles.Clear();
    }

    public void AllDestroyLattice() => m_RoadLattice?.DestroyAll();

    public void UnloadLattice(Vector3 pos, float distance) => m_RoadLattice?.DestroyBeyond(pos, distance);

    public void HideObjects(Camera camera, float distance)
    {
        TreeCreator?.HideObjects(camera, distance);
        m_RoadLattice?.HideObjects(camera, distance);
    }

    public void ShowObjects()
    {
        TreeCreator?.ShowObjects();
        m_RoadLattice?.ShowObjects();
    }

    public void HideChildren() => SetChildrenActive(false);

    public void ShowChildren() => SetChildrenActive(true);

    /// <summary>
    /// Switches the direct children and not the loader's own object. The town also needs that
    /// object to be active, so ShowChildren on an inactive loader leaves the town hidden.
    /// </summary>
    void SetChildrenActive(bool isActive)
    {
        foreach (var child in Object.Children)
            child.ActiveSelf = isActive;
        // The town isn't below the tiles, but is shown and hidden with them.
        if (m_Param.Town.Exists())
            m_Param.Town.Object.ActiveSelf = isActive && Object.Active;
    }

    public void CreateSignalItem(MapItemSignal item) => m_RoadLattice?.CreateSignalItem(item);

    public void CreateTreeItem(MapItemTree item) => TreeCreator?.CreateTreeItem(item);

    public void ApplyGroundResource(MapGroundData data) => m_RoadLattice?.ApplyGroundResource(data.Situation);

    /// <summary>
    /// Looks at direct children only, and builds a new list for each call.
    /// </summary>
    public List<MapFeature> GetAllAreaWater()
    {
        List<MapFeature> found = [];
        foreach (var child in Object.Children)
            if (child.Get<MapFeature>() is { Kind: MapFeatureKind.AreaWater } water)
                found.Add(water);
        return found;
    }
}
