using System.Collections;
using Brevant;
using Brevant.Net;
using Map.Command;
using Quorix.SimpleEvent;

/// <summary>The walk itself: it makes everything that belongs to the map, gets it ready in its order, and lets each do its part of every frame.</summary>
public partial class MapManager : Component
{
    public enum Event
    {
        /// <summary>The cover over the change to the map is gone.</summary>
        TransitionComplete = 0,
        UpdateMapDataSet = 1,
    }

    const float DungeonBgmFadeIn = 1.5f,
        BgmFadeOut = 1.8f;
    const float DataSetCheckSeconds = 1;

    readonly List<MapCommand> m_CommandList = [];
    bool m_IsInit,
        m_IsStateStartFinish,
        m_IsAskingDataSet;
    float m_UpdateMapDataSetTimer;

    public IDispatcher Dispatcher { get; private set; }
    public MapResource Resource { get; private set; }

    /// <summary>The map can't begin: nobody knows where the player is, or the server refused.</summary>
    public bool IsError { get; private set; }

    /// <summary>The scene with which the map opens is over.</summary>
    public bool IsEndComplete { get; set; }

    /// <summary>Where the map begins.</summary>
    public LatLng LatLng { get; private set; }

    /// <summary>The server's answer when the map was opened.</summary>
    public MapInitResponse InitialState { get; private set; }
    public MapFieldData FieldData { get; private set; }
    public MapRouteData RouteData { get; private set; }
    public UIMapMain MainScreen { get; private set; }

    public LocationManager LocationManager { get; private set; }
    public GoogleMapManager GoogleMapManager { get; private set; }
    public MapPlayerManager PlayerManager { get; private set; }
    public MapCameraManager CameraManager { get; private set; }
    public MapDestinationManager DestinationManager { get; private set; }
    public MapUIManager UIManager { get; private set; }
    public MapUI3DManager UI3DManager { get; private set; }
    public MapToastManager ToastManager { get; private set; }
    public MapCollectManager CollectManager { get; private set; }
    public MapNoticeManager NoticeManager { get; private set; }
    public MapBoostCampaignManager BoostCampaignManager { get; private set; }
    public MapIconManager IconManager { get; private set; }
    public MapLightManager LightManager { get; private set; }
    public MapTimeZoneManager TimeZoneManager { get; private set; }
    public MapMaterialManager MaterialManager { get; private set; }
    public MapEnvironmentSoundManager EnvironmentSoundManager { get; private set; }
    public MapEntryWait EntryWait { get; private set; }
    public MapPoiManager PoiManager { get; private set; }
    public MapEntityManager EntityManager { get; private set; }
    public MapFacilityManager FacilityManager { get; private set; }
    public MapShootingManager ShootingManager { get; private set; }
    public MiniMapManager MiniMapManager { get; private set; }
    public MapPellomaManager PellomaManager { get; private set; }
    public MapEpisodeManager EpisodeManager { get; private set; }
    public MapQuestManager QuestManager { get; private set; }
    public MapCommonEventManager CommonEventManager { get; private set; }
    public MapFishingManager FishingManager { get; private set; }
    public MapMiniGameManager MiniGameManager { get; private set; }
    public MapRadioManager RadioManager { get; private set; }

    public Camera MainCamera => CameraManager.MainCamera;

    /// <summary>True while the robot waits before a door, or somebody speaks to the player or explains something. It stands still then, and no button can be pressed.</summary>
    internal bool IsHeld => EntryWait.IsWaiting || CommonEventManager.HoldsRobot || EpisodeManager.IsTalking;

    /// <summary>True while the player walks through the town and nothing else has his attention. What begins by itself waits for that: first whoever has lost his legs chooses new ones, then the radio is explained, then come quests, and the story last.</summary>
    public bool IsOnlyWalking => IsUndisturbed && PlayerManager.IsTerrainMap;

    /// <summary>The same, also in a dungeon.</summary>
    internal bool IsUndisturbed => PlayerManager.IsOnWalk && IsCalm;

    /// <summary>The same in a shop.</summary>
    internal bool IsOnlyShopping => PlayerManager.IsInShop && IsCalm;

    bool IsCalm => !PlayerManager.Legs.AreLost && !MiniMapManager.IsAsking && !IsTelling && !UIManager.Stacker.IsBusy;

    /// <summary>True while the player is told something that comes before all else. Chatter doesn't count, except in a dungeon, where it is about what he has done.</summary>
    internal bool IsTelling => CommonEventManager.IsTelling || PoiManager.DungeonListener is { IsTalking: true };

    /// <summary>From now on the map runs in each frame.</summary>
    public void Init() => m_IsInit = true;

    protected override void OnFrame()
    {
        if (!m_IsInit)
            return;
        PlayerManager.OnUpdate(m_CommandList);
        CameraManager.OnUpdate(m_CommandList);
        FishingManager.OnUpdate();
        QuestManager.OnUpdate();
    }

    protected override void OnLateFrame()
    {
        if (!m_IsInit)
            return;
        PlayerManager.OnLateUpdate(m_CommandList);
        for (var i = 0; i < m_CommandList.Count; i++)
            m_CommandList[i].Execute();
        m_CommandList.Clear();
        ShootingManager.OnUpdate();
        NoticeManager.OnUpdate();
        CheckUpdateMapDataSet();
    }

    /// <summary>Asks for the map's settings again when their time is over, since some hold only for hours. Nothing about an enemy may change while he is fought.</summary>
    void CheckUpdateMapDataSet()
    {
        if (!PlayerManager.IsFree || m_IsAskingDataSet || MasterDataManager.I?.MapDataSet?.NextUpdateAt is not { } end)
            return;
        m_UpdateMapDataSetTimer += Clock.Delta;
        if (m_UpdateMapDataSetTimer < DataSetCheckSeconds)
            return;
        m_UpdateMapDataSetTimer = 0;
        if (end >= TimeManager.I.CurrentTime)
            return;
        m_IsAskingDataSet = true;
        var api = new MapUpdateMapDataSetApi();
        api.OnSuccess += response =>
        {
            MasterDataManager.I.SetMapDataSet(response.MapDataSet);
            Dispatcher.Dispatch(Event.UpdateMapDataSet);
        };
        api.WhenOver(() => m_IsAskingDataSet = false);
        NetworkManager.I.Request(api, isBlockUI: false);
    }

    /// <summary>Brings the hour of the story, which is known once its script runs. Ends when the town shows it.</summary>
    public IEnumerator ShowHour()
    {
        yield return null;
        TimeZoneManager.Check();
        yield return GoogleMapManager.NextGround;
    }

    public void OnStartTransitionIn()
    {
        var isEvent = !m_IsStateStartFinish;
        PlayerManager.Gate.OnStartTransitionIn(isEvent);
        CameraManager.OnStartTransitionIn(isEvent);
        PoiManager.OnStartTransitionIn(isEvent);
    }

    public void OnCompleteTransitionIn() => Dispatcher.Dispatch(Event.TransitionComplete);

    public void OnDestroyScene()
    {
        if (PlayerManager.Exists())
            PlayerManager.Way.OnDestroyScene();
    }

    [EventHandler(MapStateStart.Event.Finish)]
    void OnStartFinish() => m_IsStateStartFinish = true;

    [EventHandler(FixedDispatch.DispatchEvent.EndComplete)]
    void OnEventEnd() => IsEndComplete = true;

    // The map hears every event before its managers do. So each of them that hears of a way in or out can ask the robot where it is now.

    [EventHandler(MapDungeonManager.Event.PreGoDungeon)]
    void OnDungeon() => PlayerManager.SetMapCondition(MapPlayerManager.Condition.DUNGEON);

    [EventHandler(MapFacilityManager.Event.Start)]
    void OnFacility() => PlayerManager.SetMapCondition(MapPlayerManager.Condition.FACILITY);

    [EventHandler(MapDungeonManager.Event.PreEscapeDungeon)]
    [EventHandler(MapFacilityManager.Event.StartFinish)]
    [EventHandler(MapJumpController.Event.MapJump)]
    void OnOutdoors() => PlayerManager.SetMapCondition(MapPlayerManager.Condition.MAP);

    [EventHandler(BackBgm.Event.BackBgm)]
    [EventHandler(MapQuestManager.Event.BackBgm)]
    [EventHandler(MapState.BaseEvent.UnFocus)]
    void PlayPlaceBgm()
    {
        if (PoiManager.DungeonListener?.InsideDungeon is { } dungeon)
            SoundManager.I.PlayBgm(dungeon.SoundId, fadeTime: DungeonBgmFadeIn);
        else
            StopBgm();
    }

    [EventHandler(FixedDispatch.DispatchEvent.StopShootingAfterBgm)]
    void StopBgm() => SoundManager.I.StopBgm(BgmFadeOut);

    [EventHandler(MapFirstControllerManager.Event.Entry)]
    void RemindOfWalking() => new SceneObject("FirstController", Object).Add<MapFirstControllerManager>().Init(this);
}
