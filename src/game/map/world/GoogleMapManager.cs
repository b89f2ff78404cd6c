using System.Collections;

namespace Brevant;

/// The world that the robot walks on.
public partial class GoogleMapManager
    : Component,
        IGoogleMapServiceCoord,
        IGoogleMapLoadListener,
        IGoogleMapTilesListener,
        IWaterResolver,
        IGoogleMapRoadLatticeListener
{
    /// Units of the world for each unit of the map.
    public const float MapScale_x = 0.21f;
    public const float MapScale_y = 0.315f;
    public const float MapScale_z = 0.21f;
    public static readonly Vector3 MapScale = new(MapScale_x, MapScale_y, MapScale_z);
    public static readonly Vector3 MapScaleInverse = Vector3.One / MapScale;

    MapGroundData? m_GroundData;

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

    /// Its names are part of those of the ground's assets.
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

    public bool IsMainLoading => false;
    public string LensFlarePath => m_GroundData?.LensFlarePath ?? "";

    static string CacheFolder => Path.Combine(Device.CacheFolder, "Google.Maps");

    public static void RemoveCache()
    {
        if (Directory.Exists(CacheFolder))
            Directory.Delete(CacheFolder, recursive: true);
    }

    public static int GetFieldId(int id) => Math.Max(id, 1);

    public Vector3 FromLatLngToVector3(LatLng latLng, bool isMapScale) => default;

    public LatLng FromVector3ToLatLng(Vector3 pos, bool isMapScale) => default;

    public bool DidPaintPos(Vector3 pos) => false;

    public void WaitMapLoad(Action? onComplete) => Run(Wait(onComplete));

    public void StartMapLoad(Action? onComplete) => Run(Wait(onComplete));

    public void StopNextMapLoad() { }

    IEnumerator Wait(Action? onComplete)
    {
        yield return null;
        onComplete?.Invoke();
    }

    public List<MapFeature> GetAllAreaWater() => [];

    public float GetWaterDistance(Vector3 point) => -1;

    public bool IsCreateSignal => false;
}
