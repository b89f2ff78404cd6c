using Brevant;
using Quorix;
using Quorix.SimpleEvent;

/// <summary>One thing that the player can be doing on the map. While it is active it hears the events of the map's dispatcher.</summary>
public abstract class MapState : State<AppGameScene>
{
    public enum Transition
    {
        Main = 0,
        ShootingOpeningGyro = 1,
        ShootingOpeningGyroBoss = 2,
        ShootingOpeningGyroContinuous = 3,
        ShootingOpeningStory = 4,
        Shooting = 5,
        ShootingResult = 6,
        ShootingResultLimBoss = 7,
        ShootingRestore = 8,
        ShootingEventClear = 9,
        ShootingFinish = 10,
        Transportation = 11,
        Letter = 12,
        Destination = 13,
        RegionChange = 14,
        StorySelect = 15,
        StoryClear = 16,
        StoryResult = 17,
        StoryArrival = 18,
        SignboardArrival = 19,
        InformationSpotArrival = 20,
        GoBreakLegRescue = 21,
        MiniGameStart = 22,
        MiniGamePrepare = 23,
        MiniGameInGame = 24,
        MiniGameResult = 25,
        MiniGameEnd = 26,
    }

    public enum BaseEvent
    {
        /// <summary>The name of the state's class.</summary>
        OnChanged = 0,
        HideUI = 1,

        /// <summary>The enemy that is looked at no more.</summary>
        UnFocus = 2,
        ShowUI = 3,
        PauseCamera = 4,
    }

    protected IDispatcher m_Dispatcher { get; private set; }
    protected IMapUIStacker m_Stacker { get; private set; }

    /// <summary>True while the state handles the back key itself, in `OnEscape`.</summary>
    public virtual bool CheckEscape => false;

    public virtual void OnEscape() { }

    /// <summary>What may come by itself while the player is busy with something.</summary>
    [Flags]
    protected enum Telling
    {
        Nothing = 0,
        Scenes = 1,

        /// <summary>Lines at the screen's edge.</summary>
        Chatter = 2,

        /// <summary>Banners about the walk.</summary>
        Notices = 4,

        /// <summary>Windows that greet the player, such as letters.</summary>
        News = 8,
    }

    /// <summary>What may come while the state lasts. Asked once, when it begins.</summary>
    protected virtual Telling Lets => Telling.Nothing;

    Telling m_Lets;

    public void SetDispatcher(IDispatcher dispatcher) => m_Dispatcher = dispatcher;

    public void FetchStacker() => m_Stacker = ((MapScene)Owner).UIStacker!;

    protected sealed override void Start()
    {
        m_Dispatcher.Bind(this);
        Manager.OnChanged += OnChanged;
        FetchStacker();
        OnStart();
        m_Lets = Lets;
        Allow(true);
    }

    protected sealed override void Finish()
    {
        OnFinish();
        Allow(false);
        m_Dispatcher.Unbind(this);
    }

    void Allow(bool isAllowed)
    {
        Tell(Telling.Scenes, MapTalkEventManager.ReceiveEvent.Pause, MapTalkEventManager.ReceiveEvent.Resume);
        Tell(Telling.Chatter, MapMoveTalkEventManager.ReceiveEvent.Pause, MapMoveTalkEventManager.ReceiveEvent.Resume);
        Tell(Telling.Notices, MapNoticeManager.ReceiveEvent.Pause, MapNoticeManager.ReceiveEvent.Resume);
        Tell(Telling.News, NoticeController.ReceiveEvent.Pause, NoticeController.ReceiveEvent.Resume);

        void Tell<T>(Telling kind, T pause, T resume)
            where T : struct, Enum
        {
            if (m_Lets.HasFlag(kind))
                m_Dispatcher.Dispatch(isAllowed ? resume : pause);
        }
    }

    protected virtual void OnStart() { }

    protected virtual void OnFinish() { }

    /// <summary>Dispatches, once, the name of the state that has begun.</summary>
    protected virtual void OnChanged(TransitionEntry transition)
    {
        Manager.OnChanged -= OnChanged;
        var name = transition.To.GetType().Name;
        AppCrashlytics.SetCustomKey("MapState", name);
        m_Dispatcher.Dispatch(BaseEvent.OnChanged, name);
    }

    protected void UnFocus(MapEnemy? enemy) => m_Dispatcher.Dispatch(BaseEvent.UnFocus, enemy);

    /// <summary>Blurs the town behind a page.</summary>
    protected void Blur(bool isBlurred) => m_Dispatcher.Dispatch(BaseEvent.PauseCamera, isBlurred);
}
