using Brevant;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

/// <summary>Plays short scenes that belong to no episode, one after another: tutorials, talks of quests, and chatter in the town.</summary>
public class MapCommonEventManager : Component
{
    public enum ReceiveEvent
    {
        /// <summary>With an `EventParam`.</summary>
        PlayEvent = 0,
    }

    public enum Event
    {
        MoveBlock = 0,
        MoveBlockCancel = 1,
        Play = 2,
        EndAllEvent = 3,
    }

    /// <summary>One scene to play, by its script.</summary>
    public class EventParam(
        string assetName,
        Action? onFinishEvent = null,
        Action? onLoadedEvent = null,
        bool isMoveBlock = false,
        int lifeTime = -1
    )
    {
        public string AssetName = assetName;
        public Action? OnFinishEvent = onFinishEvent,
            OnLoadedEvent = onLoadedEvent;

        /// <summary>True when the robot stands still during the scene.</summary>
        public bool IsMoveBlock = isMoveBlock;

        /// <summary>After this time the rest of the scene is skipped.</summary>
        public DateTime? ExpireAt = lifeTime < 0 ? null : TimeManager.I.CurrentTime.AddSeconds(lifeTime);
    }

    readonly Queue<EventParam> m_EventParamQueue = [];
    IDispatcher? m_Dispatcher;
    IMapEpisodeListener m_EpisodeListener;
    MapEventManager m_EventManager;
    AppUIStacker m_UIStacker;
    EventParam? m_Playing;
    bool m_IsDisposed;

    public void Init(MapManager map)
    {
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        m_EpisodeListener = map.EpisodeManager;
        m_UIStacker = new SceneObject("UIStacker", Object).Add<AppUIStacker>();
        m_EventManager = new SceneObject("EventManager", Object).Add<MapEventManager>();
        m_EventManager.Init(m_Dispatcher, false, m_EpisodeListener.MainEpisode, m_UIStacker);
    }

    /// <summary>True while a scene plays or waits. Chatter beside the walk doesn't count: it ends by itself.</summary>
    public bool IsTelling =>
        m_Playing is { ExpireAt: null } || m_EventParamQueue.Any(waiting => waiting.ExpireAt is null);

    /// <summary>True while a scene plays for which the robot stands still.</summary>
    public bool HoldsRobot => m_Playing is { IsMoveBlock: true };

    public bool IsShowEvent => m_EventManager.Exists() && m_EventManager.CheckEscapeKey();

    public void OnEscape() => m_EventManager.OnEscape();

    /// <summary>From here on no scene plays, and no callback of a waiting one is called.</summary>
    [EventHandler(UIMapMain.Event.GoToHome)]
    public void Dispose() => m_IsDisposed = true;

    [EventHandler(ReceiveEvent.PlayEvent)]
    void Play(EventParam param)
    {
        if (m_Playing is null && m_EventParamQueue.Count == 0)
        {
            PlayEvent(param);
            return;
        }
        m_EventParamQueue.Enqueue(param);
        if (param.ExpireAt is null)
            EndChatter();
    }

    /// <summary>Ends chatter that plays beside the walk. It would pause while the robot stands still, and the next scene would wait for ever.</summary>
    void EndChatter()
    {
        foreach (var waiting in m_EventParamQueue.ToArray())
        {
            m_EventParamQueue.Dequeue();
            if (waiting.ExpireAt is null)
                m_EventParamQueue.Enqueue(waiting);
            else
                waiting.OnFinishEvent?.Invoke();
        }
        if (m_Playing is not null && !IsShowEvent)
            m_Dispatcher!.Dispatch(MapMoveTalkEventManager.ReceiveEvent.Finish);
    }

    protected override void OnFrame()
    {
        if (m_Playing is null && m_EventParamQueue.TryDequeue(out var next))
            PlayEvent(next);
    }

    void PlayEvent(EventParam param)
    {
        if (m_IsDisposed)
            return;
        m_Playing = param;
        m_EventManager
            .Load(param.AssetName, isOperationUICamera: true)
            .Observe(
                (script, error) =>
                {
                    if (m_IsDisposed)
                        return;
                    // Whoever waits for a scene that can't be played goes on without it.
                    if (script is null)
                    {
                        AppLog.Event.Warning("{0}", error?.Message);
                        Finish(param);
                        return;
                    }
                    // A scene that came meanwhile found no chatter to end yet.
                    if (param.ExpireAt is not null && IsTelling)
                    {
                        Finish(param);
                        return;
                    }
                    if (param.ExpireAt is { } end)
                        script.SetCheckExpire(() => end < TimeManager.I.CurrentTime);
                    var run = m_EventManager.Run(script);
                    param.OnLoadedEvent?.Invoke();
                    run.ObserveComplete(() => Finish(param));
                }
            );
    }

    void Finish(EventParam param)
    {
        if (m_IsDisposed)
            return;
        param.OnFinishEvent?.Invoke();
        m_Playing = null;
        if (m_EventParamQueue.Count == 0)
            m_Dispatcher!.Dispatch(Event.EndAllEvent);
    }

    // These events update what running scripts can ask about the story and the place.

    [EventHandler(MapEpisodeManager.Event.SetMainEpisode)]
    void SetMainEpisode() => m_EventManager.SetEpisode(m_EpisodeListener.MainEpisode);

    [EventHandler(MapDungeonInside.Event.StoryArea)]
    void OnEventStoryArea() => m_EventManager.SetDungeonStoryArea(true);

    [EventHandler(MapDungeonManager.Event.EnterDungeon)]
    void OnEnterDungeon() => m_EventManager.SetDungeonInside(true);

    [EventHandler(MapDungeonManager.Event.EscapeComplete)]
    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    [EventHandler(MapJumpController.Event.MapJump)]
    void OnEscapeDungeon()
    {
        m_EventManager.SetDungeonStoryArea(false);
        m_EventManager.SetDungeonInside(false);
    }
}
