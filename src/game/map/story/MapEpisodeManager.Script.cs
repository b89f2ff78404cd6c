using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

// The current part begins on the server, and its script runs beside the walk.
public partial class MapEpisodeManager
{
    const string ScriptFormat = "Tutorial/Scripts/{0:D8}_{1:D3}";
    const float NeedJumpWaitTime = 1;

    /// <summary>The saved marks of a story whose beginning the player has seen, and of one whose ending he has.</summary>
    const int OnTheWay = 1,
        EndingSeen = -1;

    /// <summary>Runs the script of the current part.</summary>
    MapEventManager? m_EventManager;
    EventContext? m_LoadEvent;
    IFuture<bool>? m_RunEvent;

    /// <summary>True while a story that was chosen in the menu begins: no second one can be chosen.</summary>
    bool m_IsPlay;

    /// <summary>The current part begins with its battle.</summary>
    bool m_ImmidiateBoss;

    /// <summary>The answer to a part that has begun on the server while the last one's end was shown.</summary>
    EpisodeStartResponse? m_Requested;

    /// <summary>What the map opens with: the ending that the player hasn't seen, and the current part.</summary>
    public IEnumerator CreateEpisodeEvent(UISceneTransition? transition)
    {
        if (HasMissedEnding)
            yield return PlayEnding(transition);
        if (MainEpisode is null || IsCleared)
        {
            transition?.SetLayer((int)Layer.UI);
            WalkWithoutStory();
            yield break;
        }
        if (MainEpisode.IsNewStatus)
        {
            var start = SendEpisodeStartRequest(MainEpisode);
            yield return start.WaitForCompletion();
            if (start.Value is null)
            {
                SetMainEpisode(MainEpisode, null);
                WalkWithoutStory();
                yield break;
            }
            Run(ShowAfterProgress(transition));
        }
        else if (SaveData.I.Map.StoryNum == 0 && MainEpisode.EpisodeNum > 1)
            // He has begun this part on another device, or knew the town before he first came here.
            SaveData.I.Map.SetStoryProgress(OnTheWay);
        CreateEvent(isOpening: true, isReload: false);
        // Nothing is drawn before the script shows the town, or covers it for its first scene: the gate stays closed until then.
        yield return WaitFor.Until(() => m_Map.IsEndComplete || Fade.IsOut());
    }

    void WalkWithoutStory()
    {
        m_Dispatcher!.Dispatch(Event.CreateEventComplete);
        EndWithoutScript();
    }

    /// <summary>Brings the cover back once the script has told how far it is.</summary>
    static IEnumerator ShowAfterProgress(UISceneTransition? transition)
    {
        var before = SaveData.I.Map.StoryProgress;
        yield return WaitFor.While(() => SaveData.I.Map.StoryProgress == before);
        if (transition.Exists())
            transition.SetLayer((int)Layer.UI);
    }

    void ShowScreens(bool isShow) => m_Dispatcher!.Dispatch(MapUIManager.ReceiveEvent.ShowStacker, isShow);

    /// <summary>Begins a part on the server, or the one that follows it if it is over; none when the server refuses.</summary>
    IFuture<EpisodeStartResponse?> SendEpisodeStartRequest(MainEpisode episode)
    {
        var started = new Future<EpisodeStartResponse?>();
        m_Dispatcher!.Dispatch(Event.SendEpisodeStart);
        var param = new MapNetworkEpisodeStartParam { EpisodeId = episode.MainEpisodeId };
        param.OnSuccess += response =>
        {
            LatestMainEpisode = response.LatestMainEpisode;
            LatestUserMainEpisode = response.LatestUserMainEpisode;
            SetMainEpisode(response.MainEpisode, response.UserDataSet?.UserMainEpisode ?? UserMainEpisode);
            UpdateMileageBadge();
            MainEpisodeList = response.MainEpisodes;
            UserMainEpisodeList = response.UserMainEpisodes;
            SaveData.I.Map.SetStoryProgress(0);
            m_Dispatcher.Dispatch(Event.OnStartMainEpisode);
            if (response.MainEpisode.NeedJumped)
                CharacterJump(() => Run(TurnAfterJump(() => started.Success(response))));
            else
                started.Success(response);
        };
        param.OnComplete += isAccepted =>
        {
            m_IsPlay = false;
            if (isAccepted)
                return;
            m_Dispatcher.Dispatch(Event.CreateEventComplete);
            started.Success(null);
        };
        MapNetworkEpisodeStart.Request(param);
        return started;
    }

    IEnumerator TurnAfterJump(Action onComplete)
    {
        yield return WaitFor.Seconds(NeedJumpWaitTime);
        m_Dispatcher!.Dispatch(Event.NeedJump);
        onComplete();
    }

    [EventHandler(UIMissionStoryMenu.Event.Story)]
    void OnMissionStoryMenuStory(MainEpisode episode)
    {
        if (m_IsPlay)
            return;
        m_IsPlay = true;
        if (episode.IsPlayingStatus)
            UIManager.I.OpenYesNoDialog(
                "",
                MessageId.MapData.EpisodeAgainMessage,
                () => PlayStory(episode),
                () => m_IsPlay = false
            );
        else
            PlayStory(episode);
    }

    void PlayStory(MainEpisode episode) => SendEpisodeStartRequest(episode).ObserveSuccess(Begin);

    /// <summary>Goes on after the end of a part. If the server refuses, the player walks until the next one can begin.</summary>
    [EventHandler(MapStateMain.Event.PlayStory)]
    void PlayNextStory(MainEpisode episode)
    {
        if (m_Requested is { } requested)
        {
            m_Requested = null;
            m_IsPlay = false;
            m_Dispatcher!.Dispatch(Event.GoStateStorySelect, requested.MainEpisode);
            BeginStory();
            return;
        }
        SendEpisodeStartRequest(episode)
            .ObserveSuccess(response =>
            {
                Begin(response);
                if (response is not null)
                    return;
                SetMainEpisode(episode, null);
                m_Dispatcher!.Dispatch(Event.GoStateStorySelect);
                EndWithoutScript();
            });
    }

    void Begin(EpisodeStartResponse? response)
    {
        if (response is null)
            return;
        m_Dispatcher!.Dispatch(Event.GoStateStorySelect, response.MainEpisode);
        m_ImmidiateBoss = !response.MainEpisode.HasMovePart;
        BeginStory();
    }

    void BeginStory()
    {
        MoveDungeon();
        m_Dispatcher!.Dispatch(Event.Unload);
        CreateEvent(isOpening: true, isReload: false);
    }

    [EventHandler(MapStateStoryResult.Event.RequestStart)]
    void ResultRequestStart(MapStateStoryResult.Param param)
    {
        ClearMainEpisode();
        SendEpisodeStartRequest(param.MainEpisode)
            .ObserveSuccess(response =>
            {
                m_Requested = response;
                m_ImmidiateBoss = response is { MainEpisode.HasMovePart: false };
                param.OnComplete?.Invoke();
            });
    }

    [EventHandler(MapStateStoryResult.Event.ClearMainEpisode)]
    void ClearMainEpisode()
    {
        SetMainEpisode(null, null);
        MainEpisodeList = [];
        UserMainEpisodeList = [];
        m_GCController.UnloadAssets();
    }

    /// <summary>Loads and runs the script of the current part. If it can't be read, the map goes on without it.</summary>
    void CreateEvent(bool isOpening, bool isReload)
    {
        EndEvent();
        if (MainEpisode is not { } episode)
            return;
        var manager = m_EventManager = new SceneObject("MapEventManager", Object).Add<MapEventManager>();
        manager.EnableMoveEvent(true);
        manager.Init(m_Dispatcher, isOpening, episode);
        manager
            .Load(string.Format(ScriptFormat, episode.EpisodeNum, episode.Order), isOperationUICamera: true)
            .Observe(
                (script, error) =>
                {
                    m_Dispatcher!.Dispatch(Event.CreateEventComplete);
                    if (script is null)
                    {
                        AppLog.Event.Warning("{0}", error?.Message);
                        EndWithoutScript();
                        return;
                    }
                    m_LoadEvent = script;
                    m_RunEvent = manager.Run(script, isReload ? script.GetReloadStart() : 0);
                }
            );
        if (!isReload)
            SaveData.I.Map.SetStory(episode);
        AppCrashlytics.SetCustomKey("Episode", $"{episode.EpisodeNum}-{episode.Order}");
        m_Dispatcher!.Dispatch(Event.CreateEvent, isReload);
    }

    /// <summary>Starts the map, as the script would have done.</summary>
    void EndWithoutScript()
    {
        m_Dispatcher!.Dispatch(FixedDispatch.DispatchEvent.MapCameraEnable, true);
        m_Dispatcher.Dispatch(FixedDispatch.DispatchEvent.EndComplete, true);
    }

    void EndEvent()
    {
        if (!m_EventManager.Exists())
            return;
        ForceEndScript();
        m_EventManager.Object.Destroy();
        m_EventManager = null;
        m_GCController.UnloadAssets();
    }

    void ForceEndScript()
    {
        (m_RunEvent as Future<bool>)?.Dispose();
        m_RunEvent = null;
        m_LoadEvent?.ForceEnd();
        m_LoadEvent?.Dispose();
        m_LoadEvent = null;
    }

    /// <summary>Loads the script again after a battle that was lost, left, or only one of several. It goes on at its next mark for such a battle.</summary>
    [EventHandler(MapStateStoryResult.Event.StoryReload)]
    [EventHandler(MapStateShootingStory.StoryEvent.Cancel)]
    [EventHandler(MapStateShootingResultBase.StoryEvent.Escape)]
    void EventReload()
    {
        ForceEndScript();
        // He has heard the end, and the server has refused it.
        if (SaveData.I.Map.StoryProgress == EndingSeen)
            SaveData.I.Map.SetStoryProgress(OnTheWay);
        CreateEvent(isOpening: false, isReload: true);
    }

    /// <summary>Tells the script that the way is over: the robot has met whom it looked for, or fought.</summary>
    void EndMove()
    {
        if (!m_EventManager.Exists())
            return;
        m_EventManager.EnableMoveEvent(false);
        m_EventManager.SetFinishMove(true);
    }

    [EventHandler(MapPelloma.Event.Arrival)]
    void Arrival(MapStateShootingOpeningStoryParam param)
    {
        if (param.Pelloma.Exists())
            KeepStreet(param.Pelloma.Object);
        Arrival();
    }

    [EventHandler(MapTalkEventManager.Event.PlayEvent)]
    void OnTalkOnWay() => KeepStreet();

    /// <summary>A talk may have the street behind it in which it begins.</summary>
    void KeepStreet(SceneObject? met = null)
    {
        if (m_EventManager.Exists())
            m_EventManager.CameraImage = m_Map.CameraManager.TakePicture(met);
    }

    void Arrival()
    {
        EndMove();
        m_Dispatcher!.Dispatch(MapMoveTalkEventManager.ReceiveEvent.Finish);
    }

    [EventHandler(MapStateShootingResultBase.ResultEvent.SetFinishResult)]
    void SetFinishResult(MapEpisodeEnemyResult result)
    {
        EndMove();
        m_EventManager?.SetFinishResult(result);
    }

    [EventHandler(MapDungeonInside.Event.StoryArea)]
    void OnEventStoryArea() => m_EventManager?.SetDungeonStoryArea(true);
}
