using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>What the world needs to begin. A world without the game round it leaves the listeners out.</summary>
public class GoogleMapParam
{
    public IDispatcher Dispatcher;
    public MapResourceGoogleMap Resource;

    /// <summary>Where the robot stands.</summary>
    public LatLng LatLng;
    public Camera MainCamera;
    public Camera? DistantViewCamera;
    public IMapIconListener? IconListener;
    public IMapLightListener? LightListener;
    public IMapTimeZoneListener? TimeZoneListener;
    public IMapPlayerListener? PlayerListener;
    public IMapCityListener? CityListener;
    public IMapEpisodeListener? EpisodeListener;
    public IMapCommon3DObjectListener? CommonObjectListener;
    public bool IsCityEditor;
}
