using Quorix.SimpleEvent;

namespace Brevant;

/// What a tile loader is made of. The minimap leaves most of it out.
public class MapTilesLoaderParam
{
    public string Name = "";
    public Transform Parent;
    public MapServiceConfig Config;
    public MapResourceGoogleMap Resource;
    public MapViewData Mvd;

    /// With a `MapService`.
    public SceneObject Template;
    public MapFeatureStyle RailStyle;
    public MapFeatureStyle ArterialStyle;
    public MapFeatureStyle HighwayStyle;
    public Camera Camera;

    /// In map units.
    public float DestroyDistance;
    public float MapLoadRadius;
    public float HideObjectDistance;
    public IGoogleMapLabelListener? LabelListener;
    public MapLivelyController? LivelyController;
    public WaterAreaResolver? WaterAreaResolver;
    public MapTilesLoader.EventSet? EventSet;
    public IDispatcher? Dispatcher;
    public IMapPlayerListener? PlayerListener;
    public IMapCityListener? CityListener;
    public IGoogleMapRoadLatticeListener? RoadLatticeListener;
    public IMapCommon3DObjectListener? CommonObjectListener;
    public IGoogleMapServiceCoord? Coord;
    public MapTown? Town;
}
