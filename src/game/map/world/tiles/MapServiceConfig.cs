/*
 * Carries the settings of a tile loader from the constructor into public fields. MapTile reads
 * some of them in its Setup, so changing those later affects just the tiles set up afterwards.
 */
namespace Brevant;

/// What one tile loader shows, and how.
public class MapServiceConfig(
    Vector3 mapScale,
    LatLng latLng,
    bool showTerrain,
    bool showSegment,
    bool showExtrudedStructureLabel,
    bool showRegion,
    bool showWater,
    bool showServiceObject,
    bool addCollider,
    bool isLocalRoadDisable,
    bool isDisableRoadMask,
    int pixelError,
    bool checkTerrain,
    bool isGenerateRim,
    bool disableCulling,
    bool isCityEditor
)
{
    /// <summary>
    /// Stands in when master data or its map setting is missing as the config is made; a size of 0
    /// there is kept.
    /// </summary>
    const float DefaultMinSize = 700;

    public Vector3 MapScale = mapScale;

    /// Where the world begins.
    public LatLng LatLng = latLng;
    public bool ShowTerrain = showTerrain;
    public bool ShowSegment = showSegment;
    public bool ShowExtrudedStructureLabel = showExtrudedStructureLabel;
    public bool ShowRegion = showRegion;
    public bool ShowWater = showWater;

    /// Trees, flowers and signals.
    public bool ShowServiceObject = showServiceObject;
    public bool AddCollider = addCollider;
    public bool IsLocalRoadDisable = isLocalRoadDisable;
    public bool IsDisableRoadMask = isDisableRoadMask;
    public int PixelError = pixelError;
    /// <summary>
    /// When false, a tile's merged buildings stay at their own height and no ground is looked for.
    /// </summary>
    public bool CheckTerrain = checkTerrain;
    public bool IsGenerateRim = isGenerateRim;
    /// <summary>
    /// When true, a tile gets no visibility group, so it neither hides nor starts the check that
    /// removes it.
    /// </summary>
    public bool DisableCulling = disableCulling;
    public bool IsCityEditor = isCityEditor;

    /// Nobody is told of buildings that cover less.
    public float StructureMinSize = MasterDataManager.I?.ClientMapSetting?.MinumumDisplayBuildingSize ?? DefaultMinSize;
}
