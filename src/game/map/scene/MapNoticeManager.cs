/*
 * Collects news in a queue and shows it as banners, one after another. News comes in through
 * Notify or the Push event; both end in Push, which drops what gets no banner and fills in a
 * missing parameter. The map calls OnUpdate in each late frame once it runs, and that either hides
 * or shows the present banner or starts the next. A banner reports its end through a future, which
 * clears m_CurrentNotice and so makes room. Init has to come before all of this, as it supplies
 * the roots and listeners.
 */
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

/// <summary>Tells news of the walk, one banner at a time, and never while the player is busy with something else.</summary>
public class MapNoticeManager : Component, IUserDataSetListener
{
    /// <summary>
    /// These come in from others, while the values of Event go out from here.
    /// </summary>
    public enum ReceiveEvent
    {
        /// <summary>With a `NoticeParam`.</summary>
        Push = 0,
        Pause = 1,
        Resume = 2,
    }

    public enum Event
    {
        /// <summary>With the `Quest`.</summary>
        ShowQuestProgress = 0,
        HideQuestProgress = 1,
    }

    /// <summary>The ends of the banners' template names.</summary>
    public enum NoticeUIType
    {
        Common = 0,
        LocalGift = 1,
        QuestProgress = 2,
    }

    public class NoticeParam
    {
        /// <summary>
        /// Has to be set, because Push reads its type before anything else.
        /// </summary>
        public InAppNotification Notify;

        /// <summary>The parameter with which the banner itself is set up.</summary>
        public object? UIParam;
    }

    const string NoticeUIPrefix = "UI/UIMapNotice";
    const string TownSpriteName = "map_infoIcon_city",
        StationSpriteName = "map_entrance_icon_Station";
    const string FirstEpisodeKey = "MapNoticeEpisodeNum";

    /// <summary>
    /// First in, first out. News waits here for as long as the player is busy.
    /// </summary>
    readonly Queue<NoticeParam> m_NoticeParamQueue = [];
    IDispatcher m_Dispatcher;
    MapEpisodeManager m_EpisodeListener;
    MapPoiManager m_Places;
    IMapQuestListener m_QuestListener;
    /// <summary>
    /// The pop root lies under the root, so switching the root off hides the banner inside it.
    /// </summary>
    SceneObject m_NoticeRoot,
        m_NoticePopRoot;

    /// <summary>
    /// Stays set while a banner is held unseen, which keeps the next one from starting.
    /// </summary>
    [NonSerialized]
    UIMapNoticeBase? m_CurrentNotice;

    /// <summary>True until the player walks, since a scene or the cover may hide the banners.</summary>
    bool m_IsPaused = true;
    bool m_IsInterrupt => m_EpisodeListener.IsChatting;

    /// <summary>A banner is on the screen.</summary>
    public bool IsShowing => m_CurrentNotice is not null && m_NoticeRoot.ActiveSelf;

    public bool IsDungeon => m_Places.DungeonListener?.InsideDungeon is not null;

    /// <summary>
    /// Chatter, a pause or a dungeon is each enough to hold banners back.
    /// </summary>
    bool IsFree => !m_IsInterrupt && !m_IsPaused && !IsDungeon;

    /// <summary>
    /// Asked when news is pushed, not when it is shown, so news that comes too early is lost and
    /// doesn't appear after the unlocking.
    /// </summary>
    bool IsLocked => !m_EpisodeListener.CheckUnlockEpisode(MasterDataManager.I.GetTmpDataFromKey(FirstEpisodeKey));

    /// <summary>
    /// Needs UIManager ready, since the canvas is created through it. The handlers are bound only
    /// when the roots are known.
    /// </summary>
    public void Init(MapManager map)
    {
        m_EpisodeListener = map.EpisodeManager;
        m_Places = map.PoiManager;
        m_QuestListener = map.QuestManager;
        var canvas = map.UIManager.Create(NoticeUIPrefix);
        m_NoticeRoot = canvas.Find("Root")!;
        m_NoticePopRoot = canvas.Find("Root/PopRoot")!;
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        UserManager.I.RegisterUserDataSetListener(this);
    }

    protected override void OnDestroyed()
    {
        // The user manager may be gone already when the scene is torn down.
        if (UserManager.IsValid())
            UserManager.I.UnRegisterUserDataSetListener(this);
    }

    /// <summary>
    /// Does nothing with a first data set. The map passes the news from its opening answer to
    /// Notify itself.
    /// </summary>
    public void InitializeNotify(UserDataSet? dataSet) { }

    /// <summary>Queues the news. A quest that has just been opened by another one comes first.</summary>
    public void Notify(UserDataSet dataSet)
    {
        if (dataSet.InAppNotificationList is not { Length: > 0 } news)
            return;
        // The data set's own opened quest goes before the one that the quest listener remembers.
        // With news A, B, C where C tells of the opened quest, the queue gets C, A, B.
        var opened = (dataSet.OpenChildQuestLocation ?? m_QuestListener.OpenChildQuestLocation)?.QuestId;
        var first = news.FirstOrDefault(notify => notify.Quest is not null && notify.Quest.QuestId == opened);
        if (first is not null)
            PushNotice(first);
        foreach (var notify in news)
            if (notify != first)
                PushNotice(notify);
    }

    void PushNotice(InAppNotification notify) => Push(new NoticeParam { Notify = notify });

    [EventHandler(ReceiveEvent.Push)]
    void Push(NoticeParam notice)
    {
        // A newly unlocked quest gets no banner, wherever the news comes from.
        if (notice.Notify.Type == InAppNotificationType.UnlockQuest || IsLocked)
            return;
        // A parameter that the sender has set is kept; only a missing one is derived from the
        // type.
        notice.UIParam ??= ParamOf(notice.Notify);
        m_NoticeParamQueue.Enqueue(notice);
    }

    /// <summary>
    /// Turns the type into a parameter whose class later decides the banner in Show. For local
    /// gifts the first entry of Params is an area, for book missions a book, so those need at least
    /// one entry. An unknown area gives an empty name, and a type not listed gets the common banner
    /// without a picture.
    /// </summary>
    UIMapNoticeBase.BaseParam ParamOf(InAppNotification notify) =>
        notify.Type switch
        {
            InAppNotificationType.ProgressQuest => new UIMapNoticeQuestProgress.Param { Notify = notify },
            InAppNotificationType.CompleteLocalGiftItem => new UIMapNoticeLocalGift.Param
            {
                Notify = notify,
                AreaName = MasterDataManager.I.FindPrefecture((AreaType)notify.Params[0])?.AreaName ?? "",
            },
            InAppNotificationType.GiftItemBookMission => new UIMapNoticeCommon.Param
            {
                Notify = notify,
                GiftItemBook = MasterDataManager.I.FindBookItemByBookId(notify.Params[0]),
            },
            InAppNotificationType.VisitToCity => new UIMapNoticeCommon.Param
            {
                Notify = notify,
                AtlasType = AtlasType.MapNotice,
                SpriteName = TownSpriteName,
            },
            InAppNotificationType.UnlockStation => new UIMapNoticeCommon.Param
            {
                Notify = notify,
                AtlasType = AtlasType.MapBattle,
                SpriteName = StationSpriteName,
            },
            _ => new UIMapNoticeCommon.Param { Notify = notify },
        };

    public void OnUpdate()
    {
        // Goes through the event like real news, so the sample is dropped too while banners are
        // locked.
        if (GameProgram.IsTested && Input.Pressed(Key.Z))
            m_Dispatcher.Dispatch(ReceiveEvent.Push, Sample);
        // IsWaitNotice keeps back only a new banner, not one already begun. TryDequeue stands
        // last, so nothing leaves the queue unless it can be shown at once.
        if (m_CurrentNotice is not null)
            Hold(m_CurrentNotice, !IsFree);
        else if (IsFree && !m_QuestListener.IsWaitNotice && m_NoticeParamQueue.TryDequeue(out var notice))
            Show(notice);
    }

    /// <summary>What testers see who press Z.</summary>
    static NoticeParam Sample
    {
        get
        {
            var notify = new InAppNotification { Title = "title", Message = "description" };
            // The parameter is given here, so Push doesn't replace it.
            return new()
            {
                Notify = notify,
                UIParam = new UIMapNoticeCommon.Param
                {
                    Notify = notify,
                    AtlasType = AtlasType.MapNotice,
                    SpriteName = "Icon_ZR5_5000pt",
                },
            };
        }
    }

    /// <summary>A banner that has begun waits unseen while something else is more important.</summary>
    void Hold(UIMapNoticeBase notice, bool isHeld)
    {
        // This runs in each frame, so it acts only on a change. If the banner is to be held and
        // the root is off already, both sides are false and the sequence isn't paused twice.
        if (m_NoticeRoot.ActiveSelf == !isHeld)
            return;
        m_NoticeRoot.ActiveSelf = !isHeld;
        if (isHeld)
            notice.PauseSequence();
        else
            notice.ResumeSequence();
    }

    void Show(NoticeParam notice)
    {
        var hidden = new Future<bool>();
        // The class of the parameter chooses the template. Whatever isn't a quest or local gift
        // parameter has to be the common one, or the cast throws.
        m_CurrentNotice = notice.UIParam switch
        {
            UIMapNoticeQuestProgress.Param param => ShowQuestProgress(param, hidden),
            UIMapNoticeLocalGift.Param param => UIMapNoticeLocalGift.Initialize(
                Make(NoticeUIType.LocalGift),
                param,
                hidden
            ),
            _ => UIMapNoticeCommon.Initialize(
                Make(NoticeUIType.Common),
                (UIMapNoticeCommon.Param)notice.UIParam!,
                hidden
            ),
        };
        SoundManager.I.PlaySe(SoundId.SE.MapCityMedal);
        // Observed after the assignment, so that a banner which has ended already is cleared and
        // doesn't block the queue.
        hidden.ObserveSuccess(_ => m_CurrentNotice = null);
    }

    UIMapNoticeQuestProgress ShowQuestProgress(UIMapNoticeQuestProgress.Param param, Future<bool> hidden)
    {
        // Listeners hear of the quest before its banner is made.
        m_Dispatcher.Dispatch(Event.ShowQuestProgress, param.Notify.Quest);
        return UIMapNoticeQuestProgress.Initialize(Make(NoticeUIType.QuestProgress), param, hidden);
    }

    /// <summary>
    /// The enum member's name becomes part of the path: Common gives "UI/UIMapNoticeCommon".
    /// Renaming a member therefore needs a template of the new name.
    /// </summary>
    SceneObject Make(NoticeUIType type) => BuiltIn.Load<SceneObject>(NoticeUIPrefix + type)!.Copy(m_NoticePopRoot);

    /// <summary>
    /// Sets a flag that the next OnUpdate acts on. Pauses aren't counted, so one Resume ends
    /// several.
    /// </summary>
    [EventHandler(ReceiveEvent.Pause)]
    void Pause() => m_IsPaused = true;

    [EventHandler(ReceiveEvent.Resume)]
    void Resume() => m_IsPaused = false;
}
