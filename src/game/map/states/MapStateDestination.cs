/*
 * Opens the folding map under a cover, then waits until the player closes it, chooses a story or
 * jumps. The state talks to the map by events: it dispatches its own Event values and hears those
 * of MiniMapManager. Open runs as a coroutine on the scene and is held up by a future that the
 * handlers complete. A jump passes through a chain of callbacks, from take-off to landing, before
 * the main state begins. A visit to the story choice keeps the parameter, so the way back finds
 * the map still open.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

/// <summary>The folding map is open: the player looks for a way, or jumps.</summary>
public class MapStateDestination : MapState, IRequireParameter<MapStateDestinationParam?>
{
    public enum Event
    {
        /// <summary>With a `StartParam`.</summary>
        StartMiniMap = 0,
        EndMiniMap = 1,
        EpisodeStartOpening = 2,
        ChangeState = 3,

        /// <summary>With the action to run when the jet pack is on.</summary>
        StartRealJump = 4,

        /// <summary>With a `HeliportJumpStartParam`.</summary>
        StartHeliportJump = 5,

        /// <summary>With the action to run once the robot has taken off.</summary>
        PlayJetPack = 6,

        /// <summary>With the `MiniMapManager.GoStateJumpParam`.</summary>
        TeleportEnd = 7,
        ShowUI = 8,
    }

    /// <summary>
    /// Filled in Open from MapStateDestinationParam. The load listener and the dungeon and facility
    /// flags are not passed on, as they steer this state's own loading.
    /// </summary>
    public class StartParam
    {
        public MainEpisode? MainEpisode;
        public SideEpisode[]? SideEpisode;
        public TimeLimitedNamedAreaEventInfo? TimeLimitedNamedAreaEventInfo;
        public MiniMapManager.WarpParam? WarpParam;
        public Quest? FocusQuest;
        public QuestLocation[]? OpenQuestLocations;
        public QuestLocation? NearestQuestLocation;
        public MapQuestManager.ProgressQuestParam? ProgressQuestParam;
    }

    public class HeliportJumpStartParam
    {
        public Action OnComplete;
        public Transform? PlayerLocater;
    }

    const float SideStoryWait = 3;

    static readonly MapTransition.Param s_MiniMapTransition = MapTransition.Named("ui_transition_miniMap");

    /// <summary>What the folding map was opened with, kept while a story is chosen.</summary>
    MapStateDestinationParam? m_TempParam;

    /// <summary>Succeeds with true when the map has opened, with false if it closes before that.</summary>
    Future<bool> m_UIMimimapFuture = new();
    /// <summary>
    /// Set when a jump begins, read for the landing and for the main state's parameter, and cleared
    /// in OnFinish.
    /// </summary>
    bool m_IsHeliportJump;
    /// <summary>
    /// The talk about entering a prefecture that has arrived but not yet finished, else null.
    /// </summary>
    MapGeneralTalk? m_FirstEnterPrefectureTalk;

    public MapStateDestinationParam? Parameter { get; set; }

    protected override void OnStart()
    {
        m_FirstEnterPrefectureTalk = null;
        // Only a parameter that says it isn't a return drops the kept one. A null parameter
        // doesn't match this pattern and leaves it.
        if (Parameter is { IsBackStorySelect: false })
            m_TempParam = null;
        // The map is still open behind the story choice, so the first parameter is put back and
        // Open isn't run a second time.
        if (m_TempParam is not null)
        {
            Parameter = m_TempParam;
            m_TempParam = null;
            return;
        }
        Owner.Run(Open());
    }

    protected override void OnFinish() => m_IsHeliportJump = false;

    IEnumerator Open()
    {
        var param = Parameter ?? new MapStateDestinationParam();
        // Side episodes without a main episode, even an empty array, hold the map back for 3
        // seconds. With both there is no wait.
        if (param is { Episode: null, SideEpisode: not null })
            yield return WaitFor.Seconds(SideStoryWait);
        // Renewed before StartMiniMap goes out, since a future completed on an earlier visit would
        // end the wait below at once.
        m_UIMimimapFuture = new Future<bool>();
        var cover = MapTransition.CreateTransition(s_MiniMapTransition, null, null, null);
        yield return cover.RequestOut();
        param.LoadListener?.StopNextMapLoad();
        yield return Until(param.LoadListener, (listener, done) => listener.WaitMapLoad(done));
        m_Dispatcher.Dispatch(
            Event.StartMiniMap,
            new StartParam
            {
                MainEpisode = param.Episode,
                SideEpisode = param.SideEpisode,
                TimeLimitedNamedAreaEventInfo = param.TimeLimitedNamedAreaEventInfo,
                WarpParam = param.WarpParam,
                FocusQuest = param.FocusQuest,
                OpenQuestLocations = param.OpenQuestLocations,
                NearestQuestLocation = param.NearestQuestLocation,
                ProgressQuestParam = param.ProgressQuestParam,
            }
        );
        SoundManager.I.PlaySe(SoundId.SE.MapMiniMapTransition);
        // The cover stays until the map reports that it has opened, or until GoStateMain ends the
        // wait with false, in which case ShowUI is not sent.
        yield return m_UIMimimapFuture.WaitForCompletion();
        yield return cover.RequestIn();
        if (m_UIMimimapFuture.Value)
            m_Dispatcher.Dispatch(Event.ShowUI);
    }

    /// <summary>
    /// Null without a listener, so that Open has nothing to wait for.
    /// </summary>
    static IWait? Until(IGoogleMapLoadListener? listener, Action<IGoogleMapLoadListener, Action> ask) =>
        listener is null ? null : WaitFor.Callback(done => ask(listener, done));

    /// <summary>Brings the world behind the map back, then calls `onComplete`.</summary>
    void RestartWorld(Action onComplete)
    {
        // Loading starts again only outside dungeons and facilities. There, or without a parameter
        // or listener, `onComplete` runs at once.
        if (Parameter is { LoadListener: { } listener, IsDungen: false, IsFacility: false })
            listener.StartMapLoad(onComplete);
        else
            onComplete();
    }

    void CloseMiniMap()
    {
        m_Dispatcher.Dispatch(Event.ChangeState);
        m_Dispatcher.Dispatch(Event.EndMiniMap);
    }

    [EventHandler(MiniMapManager.Event.FinishOpenMinimap)]
    void OnMiniMapOpened() => m_UIMimimapFuture.Success(true);

    [EventHandler(MiniMapManager.Event.GoStateMain)]
    void GoStateMain() =>
        RestartWorld(() =>
        {
            CloseMiniMap();
            Manager.Dispatch(Transition.Main);
            m_UIMimimapFuture.Success(false);
        });

    [EventHandler(MiniMapManager.Event.GoStateMapJump)]
    void GoStateMapJump(MiniMapManager.GoStateJumpParam param) =>
        RestartWorld(() =>
        {
            CloseMiniMap();
            // Must be set before Jump runs, which picks the kind of landing by it.
            m_IsHeliportJump = param.JumpType == MiniMapManager.JumpType.Heliport;
            // Both kinds of jump meet here: their opening calls Fly, and Fly hands Jump on as the
            // action for after the take-off.
            void Fly() => m_Dispatcher.Dispatch(Event.PlayJetPack, (Action)(() => Jump(param)));
            if (m_IsHeliportJump)
                m_Dispatcher.Dispatch(
                    Event.StartHeliportJump,
                    new HeliportJumpStartParam { OnComplete = Fly, PlayerLocater = param.PlayerLocater }
                );
            else
                m_Dispatcher.Dispatch(Event.StartRealJump, (Action)Fly);
        });

    void Jump(MiniMapManager.GoStateJumpParam param) =>
        param.JumpController.Execute(
            param.UserLocation.LatLng,
            null,
            () =>
            {
                // The servers name the place while the robot lands.
                param.OnComplete?.Invoke();
                // The caller's own callback has just run, so the field can now carry the way back
                // to Main to whoever handles TeleportEnd.
                param.OnComplete = ReturnFromJump;
                m_Dispatcher.Dispatch(Event.TeleportEnd, param);
            },
            MapTransition.PellJump,
            m_IsHeliportJump
                ? MapJumpController.FadeInType.TerrainHitLandHeliport
                : MapJumpController.FadeInType.MapJump,
            null,
            null
        );

    void ReturnFromJump()
    {
        var main = new MapStateMainParam();
        // Read the jump flag before the dispatch below: leaving this state runs OnFinish, which
        // clears it. Without a pending talk the main state gets an empty parameter.
        if (m_FirstEnterPrefectureTalk is not null)
            main.FirstEnterPrefectureEventParam = new MapStateRegionChangeParam
            {
                Talk = m_FirstEnterPrefectureTalk,
                IsHeliportJump = m_IsHeliportJump,
            };
        Manager.Dispatch(Transition.Main, main);
    }

    [EventHandler(MapEpisodeManager.Event.GoStateStorySelect)]
    void GoToStorySelect()
    {
        // OnStart takes this up when the player comes back from the choice.
        m_TempParam = Parameter;
        Manager.Dispatch(Transition.StorySelect, new MapStateStorySelectParam { IsPrevMiniMap = true });
    }

    [EventHandler(MapGeneralEventManager.Event.ReceiveGeneralEvent)]
    void OnTalk(MapGeneralTalk talk)
    {
        if (IsAboutPrefecture(talk))
            m_FirstEnterPrefectureTalk = talk;
    }

    [EventHandler(MapGeneralEventManager.Event.FinishGeneralEvent)]
    void OnTalkEnd(MapGeneralTalk talk)
    {
        // A talk that ends before the landing is forgotten, so the main state isn't given it
        // again.
        if (IsAboutPrefecture(talk))
            m_FirstEnterPrefectureTalk = null;
    }

    static bool IsAboutPrefecture(MapGeneralTalk talk) =>
        talk.Type
            is MapGeneralTalkType.FirstEnterPrefecture
                or MapGeneralTalkType.WalkAfterFirstQuestClearAndFirstEnterPrefecture;
}
