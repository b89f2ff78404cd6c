/*
 * Sets up the tiled world and converts between LatLng, map units and world units. Init must run
 * before anything else, since it fills the fields that the other methods use. It makes one loader
 * for ground and plants and one for buildings, both below m_TilesRoot, and then starts the
 * ground's load and the LoadMap coroutine. From there events on the dispatcher drive the class,
 * with m_LastLoadPos, m_IsLoad and m_GroundData as shared state. Coordinate questions go to the
 * main loader, whose origin the other loader shares.
 */
using Brevant.Net;
using Country;
using Quorix.SimpleEvent;
using Rendering;

namespace Brevant;

/// <summary>The world that the robot walks on. It is loaded ahead of the robot, and its origin follows the robot, so that coordinates stay small.</summary>
public partial class GoogleMapManager
    : Component,
        IGoogleMapServiceCoord,
        IGoogleMapLoadListener,
        IGoogleMapTilesListener,
        IWaterResolver,
        IGoogleMapRoadLatticeListener
{
    /// <summary>Units of the world for each unit of the map.</summary>
    public const float MapScale_x = 0.21f;
    public const float MapScale_y = 0.315f;
    public const float MapScale_z = 0.21f;
    /// <summary>
    /// Map (100, 100, 100) is world (21, 31.5, 21), so heights are stretched by half against the
    /// plane.
    /// </summary>
    public static readonly Vector3 MapScale = new(MapScale_x, MapScale_y, MapScale_z);
    /// <summary>
    /// Multiply a world position by this to get map units: 21 along X becomes 100.
    /// </summary>
    public static readonly Vector3 MapScaleInverse = Vector3.One / MapScale;

    /// <summary>Units of the world for each metre of the real country.</summary>
    public static readonly Vector3 Metre = MapScale with { Y = MapScale_y * (float)Ground.Rise };

    const string HideDistanceKey = "ShootingHideDistance",
        LoadRadiusKey = "MapLoadRadius";
    const float EditorRadius = 500;

    IDispatcher m_Dispatcher;
    GoogleMapParam m_Param;
    SceneObject m_TilesRoot;
    MapTilesLoader m_MainTiles;
    MapTilesLoader m_SubTiles;
    MapTown m_Town;

    /// <summary>Who is on the way through the streets.</summary>
    public TownTraffic Traffic => m_Town.Traffic;
    WaterAreaResolver m_WaterAreaResolver;
    GCController m_GCController;
    GoogleMapLabelController m_LabelController;
    MapLivelyController m_LivelyController;
    MapFogController m_FogController;
    MapTerrainData m_MapTerrainData;
    MapObjectOptions m_Options;

    /// <summary>How far the ground and the houses reach, in map units.</summary>
    int m_DefaultMapLoadDistance = 1000;
    int m_BuildingMapLoadDistance = 400;
    float m_MapLoadRadius = 300;
    float m_HideObjectDistance = 25;
    /// <summary>
    /// In map units from the current origin, so it must be set anew whenever the origin moves.
    /// </summary>
    Vector3 m_LastLoadPos;
    /// <summary>
    /// A request for LoadMap. Handlers set it, and LoadMap clears it once it has been looked at.
    /// </summary>
    bool m_IsLoad;
    bool m_IsUpdateTreeAndSignal;
    /// <summary>
    /// The quality that m_Options was last made for, kept to notice a change after a pause.
    /// </summary>
    int m_QualityIndex;

    public enum Event
    {
        MapJump = 0,
        MoveFloatOrigin = 1,
        ApplyGround = 2,
        ChangeGroundID = 3,
        CreateInsideDungeonEff = 4,
    }

    public enum ReceiveEvent
    {
        RefreshFog = 0,
    }

    /// <summary>The names of the ground's assets contain these names.</summary>
    public enum PlaceType
    {
        Default = 0,
        NearCity = 1,
        City = 2,
    }

    public class ApplyGroundParam
    {
        public bool IsAutoApply;
        public MapGroundData Data;
    }

    /// <summary>True until the ground round the last place is there.</summary>
    public bool IsMainLoading => m_GroundData is null || m_IsLoad || m_MainTiles.IsLoading;

    public static string CacheFolder => Path.Combine(Device.CacheFolder, "Google.Maps");

    public static void RemoveCache()
    {
        if (Directory.Exists(CacheFolder))
            Directory.Delete(CacheFolder, recursive: true);
    }

    /// <summary>
    /// Fields count from 1, so 0 and -3 both become 1, while 4 stays 4.
    /// </summary>
    public static int GetFieldId(int id) => Math.Max(id, 1);

    /// <summary>
    /// Without a user, data or location the first field is taken.
    /// </summary>
    static int FieldHere => GetFieldId(UserManager.I?.UserDataSet?.UserLocation?.FieldId ?? 1);

    public void Init(GoogleMapParam param)
    {
        // Comes first, since the helpers called below read m_Param.
        m_Param = param;
        m_Dispatcher = param.Dispatcher;
        m_Dispatcher.Bind(this);
        // The distances must be known before MakeTiles copies them into the loaders.
        ReadMasterData();
        m_GCController = Object.Add<GCController>();
        m_LabelController = Object.Add<GoogleMapLabelController>();
        m_LabelController.m_IconListener = param.IconListener;
        m_FogController = Object.Add<MapFogController>();
        m_FogController.Init();
        m_LivelyController = Object.Add<MapLivelyController>();
        // Whatever is below this object inherits the scale, so tiles can be placed in map units.
        Transform.LocalScale = MapScale;
        m_FieldId = FieldHere;
        m_Dispatcher.Dispatch(Event.ChangeGroundID, m_FieldId);
        m_TilesRoot = new SceneObject("MapTilesRoot", Object);
        // the town isn't below the tiles, since its things have sizes of their own
        m_Town = new SceneObject("Town", Object.Parent).Add<MapTown>();
        m_Town.Init(param.PlayerListener, param.MainCamera);
        // Like the town and the controllers, it must exist before MakeTiles, which passes these
        // objects on when a loader is created.
        m_WaterAreaResolver = new SceneObject("WaterAreaResolver", Object).Add<WaterAreaResolver>();
        MakeOptions();
        m_MainTiles = MakeTiles("Main", isMain: true);
        m_SubTiles = MakeTiles("Sub", isMain: false);
        m_MainTiles.TreeCreator?.GrowIn(m_Town);
        MakeDistantView();
        m_PlaceType = param.CityListener?.GetPlaceType(default) ?? PlaceType.Default;
        LoadGround(m_FieldId, m_PlaceType);
        // The first request comes from here, so the world loads without waiting for an event.
        // LoadMap holds it until the ground data has arrived.
        m_IsLoad = true;
        Run(LoadMap());
    }

    void ReadMasterData()
    {
        // Without master data the defaults of the fields stay.
        if (MasterDataManager.I is not { } master)
            return;
        m_HideObjectDistance = master.GetTmpDataFromKey(HideDistanceKey);
        m_MapLoadRadius = master.GetTmpDataFromKey(LoadRadiusKey);
        if (master.ClientMapSetting is { } setting)
        {
            m_DefaultMapLoadDistance = setting.DefaultMapLoadRange;
            m_BuildingMapLoadDistance = setting.BuildingMapLoadRange;
        }
        // Comes after the settings so that the editor's values win. The ground's distance keeps
        // its setting.
        if (m_Param.IsCityEditor)
        {
            m_MapLoadRadius = EditorRadius;
            m_BuildingMapLoadDistance = (int)EditorRadius;
        }
    }

    /// <summary>Makes a loader. The main one makes ground, streets, water and plants; the other one only passes on the buildings.</summary>
    MapTilesLoader MakeTiles(string name, bool isMain) =>
        MapTilesLoader.Create(
            new()
            {
                Name = name,
                Parent = m_TilesRoot.Transform,
                MapScale = MapScale,
                LatLng = m_Param.LatLng,
                IsGround = isMain,
                HasPlants = isMain,
                Resource = m_Param.Resource,
                Template = BuiltIn.Load<SceneObject>($"Prefabs/{name}MapService")!,
                Camera = m_Param.MainCamera,
                MapLoadRadius = m_MapLoadRadius,
                HideObjectDistance = m_HideObjectDistance,
                LabelListener = m_LabelController,
                LivelyController = isMain ? m_LivelyController : null,
                WaterAreaResolver = isMain ? m_WaterAreaResolver : null,
                Dispatcher = m_Dispatcher,
                PlayerListener = m_Param.PlayerListener,
                CityListener = m_Param.CityListener,
                RoadLatticeListener = isMain ? this : null,
                CommonObjectListener = m_Param.CommonObjectListener,
                Coord = this,
                Town = isMain ? null : m_Town,
            }
        );

    /// <summary>Streets, water and parks are painted on the ground: their features have colliders, but can't be seen.</summary>
    void MakeOptions()
    {
        m_MapTerrainData = BuiltIn.Load<MapTerrainData>("MapViewData/Terrain")!;
        m_TerrainMaterial = BuiltIn.Load<Material>("Materials/Terrain")!;
        m_ShoreMaterial = BuiltIn.Load<Material>("Materials/Shore")!;
        // One style serves streets, regions and water. Its layer keeps their colliders out of map
        // raycasts.
        var met = new MapFeatureStyle(null, Layer: Layer.IgnoreMapRaycast);
        m_Options = new()
        {
            Segment = met,
            Region = met,
            AreaWater = met,
            TerrainMaterial = m_TerrainMaterial,
            ShoreMaterial = m_ShoreMaterial,
            View = m_Param.Resource.MvdMain!,
        };
        m_QualityIndex = Quality;
        // Metres per pixel become pixels per metre: 0.5 gives 2. The stored value must not be
        // zero.
        m_Options.AlphaMapResolution = 1 / ResolutionOf(m_QualityIndex);
    }

    /// <summary>How well the world is drawn, from 0, low, to 3, very high.</summary>
    static int Quality => 3 - GraphicsSettings.GetQualityIndex(Rendering.Settings.GetQuality());

    /// <summary>
    /// Qualities 2 and 3 share the last value.
    /// </summary>
    float ResolutionOf(int quality) =>
        quality switch
        {
            0 => m_MapTerrainData.AlphaMapResolutionMetersPerPixelLow,
            1 => m_MapTerrainData.AlphaMapResolutionMetersPerPixelMiddle,
            _ => m_MapTerrainData.AlphaMapResolutionMetersPerPixel,
        };

    [EventHandler(MapStateMainPause.Event.Finish)]
    void OnFinishPause()
    {
        if (m_QualityIndex == Quality)
            return;
        m_QualityIndex = Quality;
        // The loaders get m_Options with every LoadMap call, so the new resolution reaches them
        // with the next load.
        m_Options.AlphaMapResolution = 1 / ResolutionOf(m_QualityIndex);
    }

    /// <summary>
    /// With isMapScale the result is in world units, otherwise in map units: (100, 0, 50) becomes
    /// (21, 0, 10.5). FromVector3ToLatLng needs the same flag to lead back to the same place.
    /// </summary>
    public Vector3 FromLatLngToVector3(LatLng latLng, bool isMapScale)
    {
        var position = m_MainTiles.FromLatLngToVector3(latLng);
        return isMapScale ? position * MapScale : position;
    }

    public LatLng FromVector3ToLatLng(Vector3 pos, bool isMapScale) =>
        m_MainTiles.FromVector3ToLatLng(isMapScale ? pos * MapScaleInverse : pos);

    /// <summary>
    /// Expects world units.
    /// </summary>
    public bool DidPaintPos(Vector3 pos) => m_MainTiles.IsPaintedLatLng(FromVector3ToLatLng(pos, true));

    public List<MapFeature> GetAllAreaWater() => m_MainTiles.GetAllAreaWater();

    /// <summary>
    /// -1 means that there is no resolver. MoveHorizon treats this like a point at the shore.
    /// </summary>
    public float GetWaterDistance(Vector3 point) =>
        m_WaterAreaResolver.Exists() ? m_WaterAreaResolver.Distance(point) : -1;

    /// <summary>
    /// False also when there is no user manager, since null isn't true.
    /// </summary>
    public bool IsCreateSignal => UserManager.I?.IsEndDividedTutorial(DividedTutorialFlag.ClearEpisode4) == true;

    protected override void OnFrame()
    {
        // The flag starts as false, so plants and signals stand still until the main state reports
        // its Default sub transition.
        if (!m_IsUpdateTreeAndSignal || !m_MainTiles.Exists())
            return;
        m_MainTiles.TreeCreator?.OnUpdate();
        m_MainTiles.SignalCreator?.OnUpdate();
    }

    /// <summary>
    /// Handlers that may still be called find no data and do nothing with light, fog or horizon.
    /// </summary>
    protected override void OnDestroyed() => m_GroundData = null;
}
