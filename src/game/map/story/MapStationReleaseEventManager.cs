using Brevant;
using Quorix.SimpleEvent;

/// <summary>Runs the script that tells of an opened station.</summary>
public class MapStationReleaseEventManager : EventManager
{
    public static MapStationReleaseEventManager Create(IDispatcher dispatcher)
    {
        var manager = new SceneObject("MapStationReleaseEventManager").Add<MapStationReleaseEventManager>();
        manager.Init(dispatcher, null);
        return manager;
    }
}
