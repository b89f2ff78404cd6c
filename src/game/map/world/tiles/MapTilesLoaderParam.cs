using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>What a tile loader is made of.</summary>
public class MapTilesLoaderParam
{
    public string Name = "";
    public Transform Parent;

    /// <summary>World units per map unit, and the world's origin.</summary>
    public Vector3 MapScale;
    public LatLng LatLng;

    /// <summary>The loader makes ground, streets, water and parks. The other kind only hears of buildings.</summary>
    public bool IsGround;

    /// <summary>The loader also makes trees, flowers and signals.</summary>
    public bool HasPlants;
    public MapResourceGoogleMap Resource;

    /// <summary>With a `MapService`.</summary>
    public SceneObject Template;
    public Camera Camera;

    /// <summary>The radius in which tiles are loaded, in map units.</summary>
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
