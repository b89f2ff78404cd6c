/*
 * Makes the managers for the kinds of place on the map, feeds them from one server response and
 * shows or hides them together. Setup must come first: it binds the event handlers and makes the
 * cities and landmarks. Init makes the other managers and sends the first request. From then on
 * dispatcher events lead to Request, and the answer comes back later through OnResponse, which
 * deals it out. A jump takes two events: the first clears the places and stores the target, the
 * second requests what lies there.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The places around the robot: towns, stations, shops, landmarks. They are requested from the server as the robot moves on.</summary>
public class MapPoiManager : Component
{
    /// <summary>
    /// Null until Init. The handlers are bound from Setup on, so an event can come earlier; Request
    /// then does nothing.
    /// </summary>
    MapManager? m_Map;

    [NonSerialized]
    IDispatcher m_Dispatcher;
    MapCityManager m_CityManager;
    MapTransportationManager m_TransportationManager;
    MapDungeonManager m_DungeonManager;
    MapSignboardManager m_SignboardManager;
    MapPostBoxManager m_PostBoxManager;
    MapConvenienceManager m_ConvenienceManager;
    MapHeliportManager m_HeliportManager;
    MapPoiNameManager m_PoiNameManager;
    /// <summary>
    /// Stays null when the map's resources hold no ObjData, so calls to it need the null check even
    /// after Init.
    /// </summary>
    MapCommon3DObjectManager? m_CommonObjectManager;
    /// <summary>
    /// Carries the target from BeforeMapJump to MapJump.
    /// </summary>
    LatLng m_JumpLatLng;

    /// <summary>The balloons over shops, stations, towns and time-limited dungeons.</summary>
    public MapPlaceBalloons Balloons { get; private set; }
    /// <summary>
    /// Null until Init has made the manager, while the city listener is there from Setup on.
    /// Callers that run early must check.
    /// </summary>
    public IMapDungeonListener? DungeonListener => m_DungeonManager;
    public IMapCityListener? CityListener => m_CityManager;
    public IMapCommon3DObjectListener? CommonObjectListener => m_CommonObjectManager;

    /// <summary>True round a town's square and in a landmark, where nothing else is put.</summary>
    public bool IsTaken(Vector3 position) =>
        CityListener?.IsNearCity(position) == true || CommonObjectListener?.IsNearObject(position) == true;

    public IMapTransportationListener? TransportationListener => m_TransportationManager;

    /// <summary>Call it before the ground is made.</summary>
    public void Setup(MapManager map)
    {
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        m_CityManager = Make<MapCityManager>("Cities");
        m_CityManager.Setup(map);
        if (map.Resource.GoogleMap.ObjData is not null)
            m_CommonObjectManager = Make<MapCommon3DObjectManager>("Landmarks");
    }

    /// <summary>
    /// Gives the manager a child object of its own, which Show(bool) can switch off. Managers that
    /// are added to Object itself aren't reached by that switch.
    /// </summary>
    T Make<T>(string name)
        where T : Component => new SceneObject(name, Object).Add<T>();

    public void Init(MapManager map)
    {
        m_Map = map;
        Balloons = Object.Add<MapPlaceBalloons>();
        Balloons.Init(map);
        m_TransportationManager = Make<MapTransportationManager>("Transportation");
        m_TransportationManager.Init(map);
        // on this object, which stays active while the robot is in a dungeon
        m_DungeonManager = Object.Add<MapDungeonManager>();
        m_DungeonManager.Init(map);
        m_SignboardManager = Make<MapSignboardManager>("Signboards");
        m_SignboardManager.Init(map);
        m_PostBoxManager = Make<MapPostBoxManager>("PostBoxs");
        m_PostBoxManager.Init(map);
        m_ConvenienceManager = Make<MapConvenienceManager>("Convenience");
        m_ConvenienceManager.Init(map);
        m_HeliportManager = Make<MapHeliportManager>("Heliport");
        m_HeliportManager.Init(map);
        m_PoiNameManager = Object.Add<MapPoiNameManager>();
        m_PoiNameManager.Init(map);
        // Must come after the dungeon manager is made, which is passed in as DungeonListener.
        // ObjData can't be null here, because Setup makes this manager only when it is there.
        m_CommonObjectManager?.Init(
            new MapCommonObjectParam
            {
                Dispatcher = m_Dispatcher,
                Coord = map.GoogleMapManager,
                ObjData = map.Resource.GoogleMap.ObjData!,
                WorldCamera = map.MainCamera,
                DungeonListener = m_DungeonManager,
                EntityListener = map.EntityManager,
                PlayerListener = map.PlayerManager,
                IsNearEpisodeDestination = map.DestinationManager.IsNearEpisodeDestination,
            }
        );
        // Stands last because the answer is handed to the managers made above. The UI is blocked
        // until the first places are requested and answered.
        Request(map.LatLng, true);
    }

    /// <summary>Called when the robot comes to the entrance of a shop, in a town or beside a road, or leaves it.</summary>
    public void HitFacility(MapFacilityBehavior entrance, bool isEnter) => m_CityManager.HitFacility(entrance, isEnter);

    public void OnStartTransitionIn(bool isEvent) => m_CommonObjectManager?.OnStartTransitionIn(isEvent);

    /// <summary>
    /// Switches the child objects, not this one. Even Show(true) leaves them off while the player
    /// isn't on the terrain map, so a late event can't bring the town back inside a dungeon. Needs
    /// m_Map, so Init must have run.
    /// </summary>
    void Show(bool isShown)
    {
        foreach (var place in Object.Children)
            place.ActiveSelf = isShown && m_Map!.PlayerManager.IsTerrainMap;
    }

    /// <summary>
    /// Asks for the places around latLng, which may be far from the robot, as in a jump; speed and
    /// heading are still the robot's own.
    /// </summary>
    void Request(LatLng latLng, bool isBlockUI)
    {
        if (m_Map is null)
            return;
        MapNetworkPoi.Request(
            new MapNetworkPoiParam
            {
                LatLng = latLng,
                Velocity = m_Map.PlayerManager.PlayerSpeed,
                Azimuth = m_Map.PlayerManager.PlayerRot.Y,
                OnSuccess = OnResponse,
                IsBlockUI = isBlockUI,
            }
        );
    }

    void OnResponse(MapPoiResponse response)
    {
        // The answer comes later, when this component and its managers may already be gone.
        if (IsDestroyed)
            return;
        m_CityManager.OnResponse(response.Cities);
        // Both kinds of dungeon go in as one list, so the manager sees the full set in one call: 3
        // permanent and 2 time-limited ones give 5 entries. A missing time-limited list counts as
        // empty.
        m_DungeonManager.OnResponse(
            [.. response.NamedAreas, .. response.TimeLimitedNamedAreas ?? []],
            response.TimeLimitedNamedAreaEventInfo
        );
        m_PoiNameManager.OnResponse(response.PoiDataList);
        m_PostBoxManager.OnResponse(response.Posts);
        m_ConvenienceManager.OnResponse(response.ConvenienceStores);
        m_HeliportManager.OnResponse(response.Heliports);
        m_SignboardManager.OnResponse(response.Signboards);
        m_CommonObjectManager?.OnResponse(response.MapCommonObjects);
        m_Dispatcher.Dispatch(
            UIMapMain.ReceiveEvent.ReceiveLimitedNamedAreaInfo,
            response.TimeLimitedNamedAreaEventInfo
        );
    }

    [EventHandler(MapPlayerManager.Event.ApiRequest)]
    void ApiRequest(MapPlayerManager.MovePosParam param)
    {
        // The robot's world position is turned into coordinates first. The UI stays free, since
        // this happens while the player is moving.
        if (m_Map is not null)
            Request(m_Map.GoogleMapManager.FromVector3ToLatLng(param.Pos, true), false);
    }

    [EventHandler(MapDungeonManager.Event.UpdatePoi)]
    void ExitNamedArea(LatLng entrance) => Request(entrance, false);

    [EventHandler(MapJumpController.Event.MapJump)]
    void BeforeMapJump(MapJumpController.MapJumpParam param)
    {
        // The old places go before the map moves, and the target is kept for MapJump, which must
        // follow this event. Show() then brings back child objects that a battle or a menu had
        // switched off.
        m_CityManager.DestroyAll();
        m_DungeonManager.DestroyAll();
        m_SignboardManager.DestroyAll();
        m_PoiNameManager.DestroyAll();
        m_PostBoxManager.DestroyAll();
        m_ConvenienceManager.DestroyAll();
        m_HeliportManager.DestroyAll();
        m_CommonObjectManager?.DestroyAll();
        m_JumpLatLng = param.LatLng;
        Show();
    }

    [EventHandler(GoogleMapManager.Event.MapJump)]
    void MapJump()
    {
        // The request uses the coordinates that BeforeMapJump stored. It blocks the UI, because
        // the old places have been cleared and the new ones aren't there yet.
        m_SignboardManager.CreateEpisodeSignboard();
        Request(m_JumpLatLng, true);
    }

    [EventHandler(GoogleMapManager.Event.MoveFloatOrigin)]
    void MoveFloatOrigin()
    {
        // The event can arrive between Setup and Init, when the city manager exists but the
        // managers from Init don't; hence the null checks on the others.
        m_CityManager.MoveFloatOrigin();
        m_DungeonManager?.MoveFloatOrigin();
        m_SignboardManager?.MoveFloatOrigin();
        m_PostBoxManager?.MoveFloatOrigin();
        m_ConvenienceManager?.MoveFloatOrigin();
        m_HeliportManager?.MoveFloatOrigin();
        m_CommonObjectManager?.MoveFloatOrigin();
    }

    [EventHandler(MapState.BaseEvent.OnChanged)]
    void StateOnChanged(string state)
    {
        if (state == nameof(MapStateMain))
            Show();
    }

    /// <summary>Hides what could stand between the robot and its enemy.</summary>
    [EventHandler(MapEnemy.Event.Focus)]
    void OnShootingFocus()
    {
        // Switches off three managers' objects and leaves the other places visible. Show() on the
        // UnFocus event turns them on again with the rest.
        foreach (var places in (Component[])[m_TransportationManager, m_PostBoxManager, m_SignboardManager])
            places.Object.ActiveSelf = false;
    }

    // The robot would touch doors that stand in the town at its place in the dungeon, so they go before it comes there.
    [EventHandler(MapDungeonManager.Event.PreGoDungeon)]
    [EventHandler(MapFacilityManager.Event.Start)]
    [EventHandler(MapStateMainCustom.Event.CustomFocus)]
    [EventHandler(MapStateDestination.Event.StartMiniMap)]
    void Hide() => Show(false);

    /// <summary>
    /// Undoes both Hide and OnShootingFocus, since it sets all child objects and not just those
    /// that were hidden.
    /// </summary>
    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    [EventHandler(MapFacilityManager.Event.Finish)]
    [EventHandler(MapStateMainCustom.Event.CustomUnFocus)]
    [EventHandler(MapStateDestination.Event.EndMiniMap)]
    [EventHandler(MapState.BaseEvent.UnFocus)]
    void Show() => Show(true);
}
