using Quorix.SimpleEvent;

namespace Brevant;

/// What a tile loader is made of.
public class MapTilesLoaderParam
{
    public string Name = "";
    public Transform Parent;

    /// World units per map unit, and the world's origin.
    public Vector3 MapScale;
    public LatLng LatLng;

    /// The loader makes ground, streets, water and parks. The other kind only hears of buildings.
    public bool IsGround;

    /// The loader also makes trees, flowers and signals.
    public bool HasPlants;
    public MapResourceGoogleMap Resource;

    /// With a `MapService`.
    public SceneObject Template;
    public Camera Camera;

    /// The radius in which tiles are loaded, in map units.
    public float MapLoadRadius;
    public float HideObjectDistance;
    public IGoogleMapLabelListener? LabelListener;
    public MapLivelyController? LivelyController;
    public WaterAreaResolver? WaterAreaResolver;
    public IDispatcher? Dispatcher;
    public IMapPlayerListener? PlayerListener;
    public IMapCityListener? CityListener;
    public IGoogleMapRoadLatticeListener? RoadLatticeListener;
    public IMapCommon3DObjectListener? CommonObjectListener;
    public IGoogleMapServiceCoord? Coord;
    public MapTown? Town;
}
