using Brevant;
using Quorix.SimpleEvent;

/// The walk itself: it makes everything that belongs to the map, gets it ready in its order, and lets each do its part of every frame.
public class MapManager : Component
{
    public enum Event
    {
        /// The cover over the change to the map is gone.
        TransitionComplete = 0,
        UpdateMapDataSet = 1,
    }

    public IDispatcher Dispatcher { get; private set; }
    public MapCameraManager CameraManager { get; private set; }
    public MapDestinationManager DestinationManager { get; private set; }
    public MapUIManager UIManager { get; private set; }
    public MapUI3DManager UI3DManager { get; private set; }
    public MapPoiManager PoiManager { get; private set; }
    public MapEntityManager EntityManager { get; private set; }
    public MapShootingManager ShootingManager { get; private set; }
    public MiniMapManager MiniMapManager { get; private set; }
    public MapEpisodeManager EpisodeManager { get; private set; }
    public MapFacilityManager FacilityManager { get; private set; }
    public MapFishingManager FishingManager { get; private set; }
    public MapQuestManager QuestManager { get; private set; }
    public MapCommonEventManager CommonEventManager { get; private set; }
    public MapRadioManager RadioManager { get; private set; }

    public Camera MainCamera => CameraManager.MainCamera;
}
