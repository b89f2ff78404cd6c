/*
 * Runs the town as one scene: loads what the map needs, creates the MapManager and the state
 * graph, and takes them down again. OnCreateSceneImpl works in a fixed order and stops early when
 * the manager reports an error; CreateStateMachineImpl then refuses to build states, and Escape
 * falls back to the base. One event dispatcher joins the menus, the manager and the states added
 * through AddState or AddSubState. The manager is null before creation and after
 * OnDestroySceneImpl, so code that can run outside that span checks for it.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;
using Rendering;
using ReceiveEvent = Brevant.MenuController.ReceiveEvent;

public class MapSceneParam
{
    /// <summary>The number of the episode in which the player is. By default he is past the first ones.</summary>
    public int EpisodeNum = int.MaxValue;

    /// <summary>Dispatched in the menu once the map is there, with its parameter.</summary>
    public ReceiveEvent TransitionEvent;
    /// <summary>
    /// Has to fit TransitionEvent. With ShowNoticeUI only a NoticeController.ExitLiveParam has an
    /// effect in this scene; another value is ignored.
    /// </summary>
    public object? TransitionParam;

    /// <summary>The caller has asked the server already.</summary>
    public MapInitResponse? MapInitResponse;
}

/// <summary>The town, where the robot walks.</summary>
public partial class MapScene : AppGameScene<MapSceneParam>
{
    public enum Event
    {
        ChangeStory = 0,
        OnErrorDialogEvent = 1,
    }

    const int FirstControllerEpisodeNum = 1;

    readonly EventDispatcher<EventHandlerAttribute> m_EventDispatcher = new();
    MapManager? m_Mgr;
    MapResource? m_Resource;

    /// <summary>The cover over the screen, while there is one.</summary>
    UISceneTransition? m_SceneTransition;

    /// <summary>None until the map is there.</summary>
    public IMapUIStacker? UIStacker => m_Mgr?.UIManager;

    /// <summary>
    /// Created on first use, because the list of downloads may be wanted before OnCreateSceneImpl
    /// runs.
    /// </summary>
    MapResource Resource => m_Resource ??= new MapResource(isOpening: false);

    protected override string GetRequiredSceneName() => "Map";

    public override FadeConfig GetFadeConfig() => FadeConfig.NONE;

    public override MultiTouchConfig GetMultiTouchInitConfig() => MultiTouchConfig.Enable;

    protected override IEnumerable<AtlasType> GetPreDownloadAtlas() => SceneConstants.MapRequiredAtlas;

    protected override IEnumerable<string> PreDownloadListImpl() => Resource.PreDownloadList();

    protected override MainMixer.Snapshot GetSnapshot() => MainMixer.Snapshot.Map;

    protected override AudioSettingMode GetAudioMode() => AudioSettingMode.OutGame;

    /// <summary>
    /// The callbacks read m_Mgr when they run, not when this config is built, so they do nothing
    /// while there is no manager. OnCreate and OnDestroy keep m_SceneTransition in step with the
    /// cover.
    /// </summary>
    public override SceneTransitionConfig? GetSceneTransitionConfig() =>
        new()
        {
            AssetPath = TransitionManager.Trainsition_Path + TransitionManager.Transition_Name_PellGateGreen,
            AssetName = TransitionManager.Transition_Name_PellGateGreen,
            Parent = UIManager.I.Transform,
            TipTransitionCategory = TipTransitionCategory.Map,
            OnStartIn = () => m_Mgr?.OnStartTransitionIn(),
            OnCompleteIn = () => m_Mgr?.OnCompleteTransitionIn(),
            OnCreate = transition => m_SceneTransition = transition,
            OnDestroy = () => m_SceneTransition = null,
        };

    protected override IEnumerator OnCreateSceneImpl()
    {
        // Undone by the Pop in OnCompleteDestroySceneImpl; the two must stay paired, or the map's
        // settings would outlive it.
        Rendering.Settings.Push(BuiltIn.Load<OverrideSettings>("Settings/MapOverride")!, true);
        OutGameUIManager.Create(this, m_EventDispatcher);
        var homeStart = (int)MasterDataManager.I.GetTmpDataFromKey("HomeStartEpisodeNum");
        // Without a Param, or with its default episode number, this is true. If
        // HomeStartEpisodeNum were 5, episode 4 would give false: no FirstTime notice, and an
        // error would lead to OnReturnTitle instead of MyRoomScene.
        var isPastStart = Param is null || Param.EpisodeNum >= homeStart;
        m_EventDispatcher.Dispatch(NoticeController.ReceiveEvent.Pause);
        yield return Resource.PreLoad();

        // These arrive while the device looks for the player.
        var models = Run(Resource.Load());
        _ = BuiltIn.LoadLater<SceneObject>(UIMapMain.AssetPath);

        m_Mgr = new SceneObject("MapManager").Add<MapManager>();
        // IsError and InitialState are read only after this step. A response that the caller
        // already has is handed on, otherwise null.
        yield return m_Mgr.PrePreInit(Resource, m_EventDispatcher, Param?.MapInitResponse);
        if (
            Param is
            { TransitionEvent: ReceiveEvent.ShowNoticeUI, TransitionParam: NoticeController.ExitLiveParam exit }
        )
            m_EventDispatcher.Dispatch(NoticeController.ReceiveEvent.ExitLive, exit);
        // Sent before the error check, so InitialState may still be null, and then the rewards are
        // null too.
        if (isPastStart)
            m_EventDispatcher.Dispatch(NoticeController.ReceiveEvent.FirstTime, m_Mgr.InitialState?.LiveRewards);
        // m_Mgr stays set with IsError true, which is how the later methods know that this map
        // can't be used.
        if (m_Mgr.IsError)
        {
            if (isPastStart)
                Change<MyRoomScene>();
            else
                OnReturnTitle();
            yield break;
        }
        // The load has run beside PrePreInit; PreInit must not start before it has ended.
        yield return models;
        yield return m_Mgr.PreInit(m_SceneTransition);
        yield return WaitFor.Until(() => m_Mgr.PlayerManager.IsInitialized);
        yield return m_Mgr.EntityManager.RequestWait(m_Mgr.LatLng, true);
        m_Mgr.Init();
        SetIgnoreLayerCollision(true);
        SetupCustomRendering();
        // ShowNoticeUI has had its turn above as ExitLive. For None and ShowReOpenUI nothing is
        // dispatched here.
        if (
            Param is
            { TransitionEvent: not (ReceiveEvent.None or ReceiveEvent.ShowReOpenUI or ReceiveEvent.ShowNoticeUI) } param
        )
            m_EventDispatcher.Dispatch(param.TransitionEvent, param.TransitionParam);
        // The story may begin with a talk that waits for the player, before the scene is complete.
        yield return FinishPreDownload();
        EndTransitionBlock();
        yield return m_Mgr.EpisodeManager.CreateEpisodeEvent(m_SceneTransition);
        yield return m_Mgr.ShowHour();
        SequenceManager.I.SetDispatcher(m_EventDispatcher);
    }

    protected override void OnCompleteCreateSceneImpl()
    {
        HeartbeatManager.I.GeneralNotice.Start();
        // Taken off again in OnCompleteDestroySceneImpl, or UIManager would go on calling a scene
        // that is gone.
        UIManager.I.OnErrorDialogEvent += OnErrorDialogEvent;
    }

    protected override bool CreateStateMachineImpl()
    {
        if (m_Mgr is not { IsError: false } map)
            return false;
        var (start, main) = MapStateGraph.Build(this);
        // Only episode 1 gives true; a missing Param compares as null and gives false.
        start.IsFirstController = Param?.EpisodeNum == FirstControllerEpisodeNum;
        start.EpisodeManager = map.EpisodeManager;
        start.DefaultCityWarpId = map.InitialState.DefaultCityIdOfWarp ?? 0;
        start.NearestCityWarpId = map.InitialState.NearestCityIdOfWarp ?? 0;
        start.IsEndComplete = map.IsEndComplete;
        main.MainCamera = map.MainCamera;
        main.LoadListener = map.GoogleMapManager;
        main.PlayerStamina = map.PlayerManager.PlayerStamina;
        main.Player = map.PlayerManager;
        main.Fishing = map.FishingManager;
        main.Quests = map.QuestManager;
        main.SendLocationData = map.PlayerManager.SendLocationData;
        return true;
    }

    public T AddState<T>()
        where T : MapState, new()
    {
        var state = StateManager!.Add<T>();
        state.SetDispatcher(m_EventDispatcher);
        return state;
    }

    /// <summary>
    /// Takes a state that the caller has made and hangs it under its parent, where AddState makes
    /// one and gives it to StateManager. The constraints let the compiler refuse a parent of the
    /// wrong type.
    /// </summary>
    public T AddSubState<T, TParent>(T state, TParent parent)
        where T : MapSubState<TParent>
        where TParent : MapState
    {
        parent.Add(state);
        state.SetParentState(parent);
        state.SetDispatcher(m_EventDispatcher);
        return state;
    }

    /// <summary>Switches off the collisions of the robot with things that only the map's own casts should hit.</summary>
    static void SetIgnoreLayerCollision(bool ignore)
    {
        Physics.Ignore((int)Layer.ObjectOnMap, (int)Layer.Player, ignore);
        Physics.Ignore((int)Layer.IgnoreMapRaycast, (int)Layer.Player, ignore);
    }

    /// <summary>
    /// Custom rendering is dropped during a pause and set up anew on resuming.
    /// </summary>
    protected override void OnStartPauseSceneImpl() => DisposeCustomRendering();

    protected override void OnCompleteResumeSceneImpl() => SetupCustomRendering();

    protected override void OnAppResume() => m_EventDispatcher.Dispatch(MessageController.ReceiveEvent.UpdateGift);

    /// <summary>
    /// Turns the event of UIManager into one on the scene's dispatcher, where handlers can bind to
    /// it.
    /// </summary>
    void OnErrorDialogEvent() => m_EventDispatcher.Dispatch(Event.OnErrorDialogEvent);

    [SceneEventHandler(Event.ChangeStory)]
    public bool ChangeStory() => true;

    public override IEnumerator TellRest()
    {
        if (m_Mgr is { IsError: false } map)
            yield return map.PlayerManager.Way.TellRest();
    }

    protected override IEnumerator OnDestroySceneImpl()
    {
        // A cut-scene that began as the player went home has covered the screen, and nobody uncovers it any more.
        if (AppGameSceneManager.Instance?.GetCurrentScene() is MyRoomScene)
            Fade.InAll(0);
        SequenceManager.I.SetDispatcher(null);
        if (m_Mgr is { } map)
        {
            map.OnDestroyScene();
            map.Object.Destroy();
            // Until the end of this frame it goes on, and needs its models.
            yield return null;
        }
        // Also reached when creation stopped at an error and nothing was set up, so it has to bear
        // that.
        DisposeCustomRendering();
        SetIgnoreLayerCollision(false);
        // Reads the field and not the property, which would create a resource only to dispose of
        // it.
        m_Resource?.Dispose();
        m_Resource = null;
        m_Mgr = null;
        m_EventDispatcher.Clear();
        yield break;
    }

    protected override void OnCompleteDestroySceneImpl()
    {
        if (OutGameUIManager.IsValid())
            OutGameUIManager.I.DestroyOutGameUIManager();
        if (UIManager.IsValid())
            UIManager.I.OnErrorDialogEvent -= OnErrorDialogEvent;
        Rendering.Settings.Pop();
        // The states of a scene that goes don't end, so none of them gives the rate back.
        FrameRates.Read();
    }

    /// <summary>Gives the back key to the topmost screen or scene that can be left.</summary>
    protected override bool Escape()
    {
        // The stackers are asked from left to right, and the first one with a screen ends the
        // search, so one key press leaves one screen. The IsValid check guards only the last
        // stacker.
        if (
            LeaveTop(SequenceManager.I.UIStacker)
            || LeaveTop(UIManager.I.UIGameStacker)
            || OutGameUIManager.IsValid() && LeaveTop(OutGameUIManager.I.UIStacker)
        )
            return true;
        if (m_Mgr is not { IsError: false } map)
            return base.Escape();
        // The order is the priority: if fishing wants the key while an episode event is shown,
        // only fishing gets it. The base is asked only in the last branch, when the map's own
        // stacker leaves nothing.
        if (map.FishingManager.CheckEscapeKey)
            map.FishingManager.OnEscape();
        else if (map.PlayerManager.Rest.Panel is { CheckEscapeKey: true } tent)
            tent.OnEscape();
        else if (map.EpisodeManager.IsShowEvent || map.EpisodeManager.IsShowAlbumEvent)
            map.EpisodeManager.OnEscape();
        else if (map.CommonEventManager.IsShowEvent)
            map.CommonEventManager.OnEscape();
        else if (StateManager?.ActiveChild is MapState { CheckEscape: true } state)
            state.OnEscape();
        else
            return map.UIManager.CheckEscapeKey && LeaveTop(map.UIManager.Stacker) || base.Escape();
        return true;
    }

    static bool LeaveTop(UIStacker stacker)
    {
        // False means an empty stacker, so that the caller tries the next one. The screen isn't
        // popped here; its own OnEscape does the leaving.
        if (stacker.Peek() is not { } screen)
            return false;
        screen.OnEscape(() => { });
        return true;
    }
}
