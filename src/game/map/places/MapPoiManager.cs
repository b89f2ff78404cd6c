using Brevant;
using Quorix.SimpleEvent;

/// The places around the robot: towns, stations, dungeons, shops.
public class MapPoiManager : Component
{
    /// Before the ground is made.
    public void Setup(MapManager map) { }

    public void Init(MapManager map) { }

    public void OnUpdate() { }

    public void OnStartTransitionIn(bool isEvent) { }

    public IMapDungeonListener? DungeonListener => null;
    public IMapCityListener? CityListener => null;
    public IMapCommon3DObjectListener? CommonObjectListener => null;
}
