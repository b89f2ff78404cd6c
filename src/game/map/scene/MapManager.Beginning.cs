/*
 * Brings the map from nothing to playable in two coroutines that have to run in order. PrePreInit
 * loads the field and route data, finds the player's place, gets the server's answer and makes the
 * managers; when it ends with IsError set, no managers exist and PreInit mustn't follow. PreInit
 * then hands the managers to one another, waits for screen, ground and first save, and passes on
 * the news that came with the answer. The frame handlers do nothing until Init is called, so the
 * managers can be filled in over many frames.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.FutureEx;

/// <summary>How the map gets ready.</summary>
public partial class MapManager
{
    public const string FieldDataPath = "Map/Field/MapFieldData",
        RouteDataPath = "Map/Field/MapRouteData";
    const string FirstLiveScript = "Tutorial/Scripts/Tutorial_FirstWatchedLive";

    /// <summary>
    /// Made in PrePreInit but awaited only at the end of PreInit, so that a save which ends in
    /// between is still noticed.
    /// </summary>
    MapLoadWait m_LoadWait;
    /// <summary>
    /// Says first whether the script is due, and then that it is still running. The script's end
    /// callback clears it, which releases the waits in PlayAfterFirstLive.
    /// </summary>
    bool m_IsPlayingFirstWatchedLiveEvent;

    /// <summary>Asks where the robot is, unless the caller knows already, and makes the managers.</summary>
    public IEnumerator PrePreInit(
        MapResource resource,
        Quorix.SimpleEvent.IDispatcher dispatcher,
        MapInitResponse? known
    )
    {
        Resource = resource;
        Dispatcher = dispatcher;
        // Bound before any manager is made, which puts the map ahead of them in hearing an event.
        // Its handlers for ways in and out rely on that order.
        Dispatcher.Bind(this);
        m_LoadWait = new MapLoadWait(dispatcher);
        // Both loads are started before either is awaited, so they can overlap.
        var field = ResourceManager.I.Load<MapFieldData>(FieldDataPath).AddOwner(this).ToFuture();
        var routes = ResourceManager.I.Load<MapRouteData>(RouteDataPath).AddOwner(this).ToFuture();
        yield return field.WaitForCompletion();
        yield return routes.WaitForCompletion();
        FieldData = field.Value;
        RouteData = routes.Value;

        LocationManager = Make<LocationManager>("Location");
        LocationManager.Init();
        yield return LocationManager.StartLocation();
        // Leaving here means that InitialState and the managers stay unset, so the caller has to
        // look at IsError first.
        IsError = LocationManager.IsError;
        if (IsError)
            yield break;
        LocationManager.StopLocation();
        // A place stored with the user's data wins over the device's reading, which serves only
        // when there is none.
        LatLng = StoredLocation ?? LocationManager.CurrentLatLng;

        // The callback fills the parameter itself. After a refusal it isn't called, so the value
        // stays null and the next check turns that into an error.
        if (known is null)
            yield return AskInitialState(LatLng, answer => known = answer, FieldData.IsInUnrecommendedArea(LatLng));
        if (known is null)
        {
            IsError = true;
            yield break;
        }
        InitialState = known;
        // The story's dungeon stands where its way ends for this player.
        if (known.UserMainEpisode is { DestinationNamedArea: { } area } episode)
            (area.Latitude, area.Longitude) = (episode.DestinationLatitude, episode.DestinationLongitude);
        // Looked up again because the stored place may have changed while the answer was awaited.
        // Without one, the place chosen above stays.
        LatLng = StoredLocation ?? LatLng;
        // AskInitialState stamps its answer with the flag as it stood before the request. A
        // difference means that the flag has changed since: false then and true now makes the
        // script play.
        m_IsPlayingFirstWatchedLiveEvent = known.IsPrevFirstWatchedLive != HasSeenFirstLive;
        TellNews();
        // Not awaited, so the managers may be made before the restoring is over.
        Run(MapDestination.Restore(InitialState));
        MakeManagers();
    }

    static bool HasSeenFirstLive => UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.FirstWatchedLive);

    /// <summary>
    /// Null without user data, and also for the place 0, 0, which counts as not set. A place such
    /// as 35, 139 is used.
    /// </summary>
    static LatLng? StoredLocation =>
        UserManager.I.UserDataSet?.UserLocation is { } place && (place.Latitude > 0 || place.Longitude > 0)
            ? place.LatLng
            : null;

    /// <summary>Asks the server for the town as this player has it. `onAnswer` isn't called when he is refused the town; by then he has read why.</summary>
    internal static IEnumerator AskInitialState(
        LatLng player,
        Action<MapInitResponse> onAnswer,
        bool isInUnrecommendedArea = false
    )
    {
        // Place and flag are read before the first wait, so both describe the moment of asking
        // even if they change meanwhile.
        var place = StoredLocation ?? player;
        var sawFirstLive = HasSeenFirstLive;
        MapInitResponse? answer = null;
        var isRefused = false;
        var param = new MapNetworkInitParam
        {
            Latitude = place.Lat,
            Longitude = place.Lng,
            IsInUnrecommendedArea = isInUnrecommendedArea,
            OnSuccess = response => answer = response,
            OnNotification = () => isRefused = true,
        };
        // The steps have to be in the parameter before the request is sent, so this is awaited
        // first.
        yield return MapHealthManager.TakeSteps(steps => param.Steps = steps);
        MapNetworkInit.Request(param);
        yield return WaitFor.Until(() => answer is not null || isRefused);
        // Tests the answer and not the refusal, so an answer counts even if a notification came as
        // well.
        if (answer is null)
            yield break;
        answer.IsPrevFirstWatchedLive = sawFirstLive;
        UserManager.I.ApplyUserStation(answer.UserDataSet?.UserStations);
        // An answer without map settings leaves the present ones in force.
        if (answer.MapDataSet is not null)
            MasterDataManager.I.SetMapDataSet(answer.MapDataSet);
        // Comes last, so that the receiver finds stations and map settings already up to date.
        onAnswer(answer);
    }

    /// <summary>
    /// Both values are sent as they are, so the badge is also told when nothing is unread.
    /// </summary>
    void TellNews()
    {
        Dispatcher.Dispatch(MessageController.ReceiveEvent.Notice, InitialState.UserGiftMessage);
        Dispatcher.Dispatch(UIAGiftMessageButton.ReceiveEvent.ActiveBadge, InitialState.HasUnreadGiftMessage);
    }

    T Make<T>(string name)
        where T : Component => new SceneObject(name, Object).Add<T>();

    /// <summary>
    /// Works on a copy, which leaves the loaded template as it was. The template has to exist,
    /// since the result of loading isn't checked.
    /// </summary>
    T MakeFrom<T>(string name, string template)
        where T : Component
    {
        var made = BuiltIn.Load<T>(template)!.Copy(Object);
        made.Object.Name = name;
        return made;
    }

    /// <summary>
    /// The order matters, because a property is null until its line has run. Whatever is passed as
    /// an argument has to be made further up, while a manager that is given the whole map can look
    /// up the others later, in its Init.
    /// </summary>
    void MakeManagers()
    {
        EpisodeManager = Make<MapEpisodeManager>("Episode");
        ToastManager = Make<MapToastManager>("Toast");
        CollectManager = Make<MapCollectManager>("Collect");
        GoogleMapManager = Make<GoogleMapManager>("GoogleMap");
        EntryWait = Make<MapEntryWait>("EntryWait");
        EntryWait.Init(this);
        PoiManager = Make<MapPoiManager>("POI");
        PoiManager.Setup(this);
        EntityManager = Make<MapEntityManager>("Entities");
        EntityManager.PreInit(Dispatcher);
        ShootingManager = Make<MapShootingManager>("Shooting");
        MiniMapManager = Make<MiniMapManager>("MiniMap");
        PellomaManager = Make<MapPellomaManager>("Pelloma");
        PlayerManager = Make<MapPlayerManager>("Player");
        CameraManager = MakeFrom<MapCameraManager>("Camera", "Prefabs/MapCamera");
        CameraManager.PreInit(Dispatcher, InitialState.UserMainEpisode, LatLng, PlayerManager);
        FacilityManager = Make<MapFacilityManager>("Facility");
        IconManager = Make<MapIconManager>("Icon");
        UI3DManager = Make<MapUI3DManager>("UI3D");
        DestinationManager = Make<MapDestinationManager>("Destination");
        DestinationManager.Setup(this);
        UIManager = Make<MapUIManager>("UI");
        LightManager = MakeFrom<MapLightManager>("Light", "Prefabs/MapLight");
        LightManager.Init(Dispatcher);
        MaterialManager = Object.Add<MapMaterialManager>();
        MaterialManager.Init();
        EnvironmentSoundManager = Make<MapEnvironmentSoundManager>("EnvironmentSound");
        // MainCamera is read through CameraManager, so the camera has to be made before this.
        EnvironmentSoundManager.Init(Dispatcher, PlayerManager, MainCamera);
        MiniGameManager = Make<MapMiniGameManager>("MiniGame");
        // Shares the scene object of the ground, so GoogleMapManager has to exist by now.
        TimeZoneManager = GoogleMapManager.Object.Add<MapTimeZoneManager>();
        // The function reads OnWay whenever it is called, so later changes of the way are seen.
        TimeZoneManager.Init(Resource.GoogleMap, Dispatcher, () => EpisodeManager.OnWay);
        NoticeManager = Make<MapNoticeManager>("Notice");
        FishingManager = Make<MapFishingManager>("Fishing");
        FishingManager.PreInit(Dispatcher);
        QuestManager = Make<MapQuestManager>("Quest");
        CommonEventManager = Make<MapCommonEventManager>("CommonEvent");
        RadioManager = Make<MapRadioManager>("Radio");
        BoostCampaignManager = Make<MapBoostCampaignManager>("BoostCampaignManager");
        IconManager.Setup(this);
        // Waits until all its listeners are made, since the parameter takes their present values
        // and would otherwise carry nulls.
        GoogleMapManager.Init(
            new GoogleMapParam
            {
                IconListener = IconManager,
                Dispatcher = Dispatcher,
                Resource = Resource.GoogleMap,
                LatLng = LatLng,
                MainCamera = MainCamera,
                DistantViewCamera = CameraManager.DistantViewCamera,
                LightListener = LightManager,
                TimeZoneListener = TimeZoneManager,
                PlayerListener = PlayerManager,
                CityListener = PoiManager.CityListener,
                EpisodeListener = EpisodeManager,
                CommonObjectListener = PoiManager.CommonObjectListener,
            }
        );
        Make<MapStoryParade>("StoryParade").Init(this);
    }

    /// <summary>Gives the managers what they need of one another, and waits until robot and ground are there.</summary>
    public IEnumerator PreInit(UISceneTransition? transition)
    {
        UI3DManager.Init(this);
        UIManager.Init(this);
        UIManager.Push<UIMapMain>(UIMapMain.AssetPath, new UIMapMainParam { Map = this }, screen =>
            MainScreen = screen!
        );
        // The screen arrives by callback, and the player's parameter below needs its buttons and
        // displays.
        yield return WaitFor.While(() => MainScreen is null);

        PlayerManager.Init(
            new MapPlayerParam
            {
                Dispatcher = Dispatcher,
                Camera = MainCamera,
                Coord = GoogleMapManager,
                MapScale = GoogleMapManager.Metre,
                LatLng = LatLng,
                Screen = MainScreen,
                MoveButton = MainScreen.MoveButton,
                Elevation = MainScreen.Elevation,
                ChargeButton = MainScreen.QuickCharge,
                Status = MainScreen.PlayerStatus,
                Stacker = UIManager,
                UICreator = UIManager,
                UI3DCreator = UI3DManager,
                Resources = Resource.Player,
                Effects = Resource.Effect,
                Destinations = DestinationManager,
                Enemies = EntityManager.EnemyManager,
                Fish = EntityManager,
                Fishing = FishingManager,
                Cities = PoiManager.CityListener,
            }
        );
        ToastManager.Init(this);
        CollectManager.Init(this);
        DestinationManager.Init(this);
        yield return EpisodeManager.Init(this);
        CommonEventManager.Init(this);
        PoiManager.Init(this);
        EntityManager.Init(this);
        // The camera gets the robot's transform, so the player has to have its Chara by now.
        CameraManager.Init(PlayerManager.Chara!.Transform);
        FacilityManager.Init(this);
        ShootingManager.Init(this);
        PellomaManager.Init(this);
        EpisodeManager.LoadSideEpisodes();
        QuestManager.Init(this);
        yield return MiniMapManager.Init(this);
        MiniGameManager.Init(this);
        MainScreen.Setup();
        NoticeManager.Init(this);
        FishingManager.Init(this);
        RadioManager.Init(this);
        yield return Make<MapUserLocation>("UserLocation").Init(this);
        Make<MapUIQuickChargeController>("QuickCharge").Init(this);
        BoostCampaignManager.Init(this);
        // The ground comes first, then the first save. The second wait gives up after about ten
        // seconds and the map opens all the same; if the save has ended already, it costs no time.
        yield return WaitFor.While(() => GoogleMapManager.IsMainLoading);
        yield return m_LoadWait.WaitMapObjects();
        if (m_IsPlayingFirstWatchedLiveEvent)
            yield return PlayAfterFirstLive(transition);
        if (InitialState.UserDataSet is not { } news)
            yield break;
        // Needs NoticeManager.Init to have run. The news is only queued here, since banners stay
        // paused until the Resume event.
        NoticeManager.Notify(news);
        foreach (var talk in news.MapGeneralTalkList ?? [])
            Dispatcher.Dispatch(MapGeneralEventManager.ReceiveEvent.ReceiveEvent, talk);
    }

    /// <summary>Plays the script for a player who comes from his first live, which tells him what the town has to do with it.</summary>
    IEnumerator PlayAfterFirstLive(UISceneTransition? transition)
    {
        Dispatcher.Dispatch(MapUIManager.ReceiveEvent.ShowStacker, false);
        Dispatcher.Dispatch(
            MapCommonEventManager.ReceiveEvent.PlayEvent,
            new MapCommonEventManager.EventParam(FirstLiveScript, () => m_IsPlayingFirstWatchedLiveEvent = false)
        );
        // The gate stays closed until the script covers the screen for its first scene.
        yield return WaitFor.Until(() => Fade.IsOut() || !m_IsPlayingFirstWatchedLiveEvent);
        // The wait above also ends when the script is over without a fade; otherwise such a script
        // would hold the map for good.
        transition?.SetLayer((int)Layer.Hide);
        yield return WaitFor.While(() => m_IsPlayingFirstWatchedLiveEvent);
        TutorialDividedFlagUp.Request(new() { Flag = DividedTutorialFlag.FirstWatchedLive });
        // Undoes the hiding above once the script is over.
        transition?.SetLayer((int)Layer.UI);
    }
}
