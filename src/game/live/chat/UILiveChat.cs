/*
 * Queues incoming comments and gift notices and turns them one by one into pooled lines under
 * m_ContentRoot. Handlers for tracks and for realtime commands wrap each item in an action for
 * m_Task; PlayApplyMessage runs these actions, and ApplyNewMessage or ApplyGiftNotice fills a cell
 * that UpdateList appends to m_ContentList. Initialize has to run to its end first, since it loads
 * the cells, fills the pools and only then binds the handlers. Whether a line is dropped is
 * decided when its turn comes, not when it arrives. The window's height follows from m_FixedHeight
 * and m_GiftBanners.
 */
using System.Collections;
using Brevant.Net;
using Brevant.Realtime;
using Brevant.UI;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The list of comments and gifts, the newest last. New lines appear one after another, faster when many are waiting.</summary>
public partial class UILiveChat : Component, IARObserver
{
    public const string AssetPath = "UI/UILiveChat",
        RealTimeGameAssetPath = "UI/UILiveChatInRealTimeGame";
    /// <summary>
    /// The list keeps at most this many lines, and both pools are initialized with the same number,
    /// since the lines may all be of one kind.
    /// </summary>
    const int MAX_LOG_COUNT = 30;
    /// <summary>
    /// Seconds shared among the waiting lines: with 4 left the next comes after 0.2 s, with 1 left
    /// after 0.8 s.
    /// </summary>
    const float APPLY_DURATION = 0.8f;

    /// <summary>Heights of the list of comments, by the number of gift banners above it.</summary>
    static readonly float[] ScrollHeights = [370, 240, 150],
        RealtimeScrollHeights = [240, 110, 20];

    /// <summary>`ApplyChat` tells of a new line: the comment, its format, and whether it is an old one.</summary>
    public enum Event
    {
        ApplyChat = 0,
    }

    public enum ReceiveEvent
    {
        Show = 0,
        Hide = 1,
        SetActiveChatInteractive = 2,
        ApplyHistory = 3,
        AddSkipGiftId = 4,
        SetOrderFront = 5,
        ChangeScrollViewHeight = 6,
        RevertScrollViewHeight = 7,
        Pause = 8,
        Resume = 9,

        /// <summary>Payload: the height to keep free below the comments, or 0.</summary>
        LeaveRoomBelow = 10,
    }

    CanvasGroup m_canvasGroup;
    SceneObject m_Root;
    Box m_ContentRoot;
    ScrollArea m_ScrollRect;
    Box m_ScrollRectTrans;

    readonly ObjectPool<UILiveChatContentBase> m_UIMessagePool = new(),
        m_UIGiftNoticePool = new();
    /// <summary>
    /// Oldest first, so that UpdateList can take the line to drop from the front.
    /// </summary>
    readonly Queue<UILiveChatContentBase> m_ContentList = [];
    readonly Queue<Action> m_Task = [];

    /// <summary>Comments of the history, each of which may come once more by itself.</summary>
    readonly HashSet<int> m_HistoryIds = [];
    RunningTask? m_PlayApplyMessage;

    [NonSerialized]
    ChatFormatList m_chatFormat;
    IDispatcher? m_Dispatcher;
    CanvasController m_canvasController;
    float[] m_ScrollHeights = ScrollHeights;
    float? m_FixedHeight;
    int m_GiftBanners;
    LiveStatus m_LiveStatus;
    int m_LiveId;
    bool m_IsPaused;

    public bool IsTouchable { get; private set; } = true;

    public virtual IEnumerator Initialize(IDispatcher dispatcher, int liveId, bool isRealtime)
    {
        m_Dispatcher = dispatcher;
        m_LiveId = liveId;
        m_canvasController = Object.Get<CanvasController>()!;
        // All three loads are requested before the first wait, so none has to finish before the
        // next begins.
        var message = ResourcesUtility.LoadAsync<UILiveChatMessage>(UILiveChatMessage.AssetPath);
        var gift = ResourcesUtility.LoadAsync<UILiveChatGiftNotice>(UILiveChatGiftNotice.AssetPath);
        var format = ResourceManager.I.Load<ChatFormatList>(ChatFormatList.AssetPath).AddOwner(this).ToFuture();
        yield return message.WaitForCompletion();
        yield return gift.WaitForCompletion();
        yield return format.WaitForCompletion();
        m_UIMessagePool.Initialize(message.Value, MAX_LOG_COUNT, m_ContentRoot);
        m_UIGiftNoticePool.Initialize(gift.Value, MAX_LOG_COUNT, m_ContentRoot);
        m_chatFormat = format.Value;
        ScrollToTop();
        m_ScrollHeights = isRealtime ? RealtimeScrollHeights : ScrollHeights;
        // Comments that come before this can't be shown.
        dispatcher.Bind(this);
        dispatcher.Dispatch(ARHandler.ReceivedEvent.Register, (IARObserver)this);
    }

    protected override void OnDestroyed() => Dispose();

    /// <summary>
    /// Runs from OnDestroyed and also from the owner; the null left in m_Dispatcher makes a second
    /// call do nothing.
    /// </summary>
    public void Dispose()
    {
        m_Dispatcher?.Dispatch(ARHandler.ReceivedEvent.Unregister, (IARObserver)this);
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
    }

    [EventHandler(ChatTrack.Event.ApplyChat)]
    void PushNewMessageTask(ChatData chat) => PushTask(() => ApplyNewMessage(chat, false));

    [EventHandler(GiftNoticeTrack.Event.GiftNotice)]
    void PushNewGiftNoitceTask(GiftNoticeTrack.NoticeParam param) => PushTask(() => ApplyGiftNotice(param.GiftNotice));

    void PushTask(Action task)
    {
        m_Task.Enqueue(task);
        // A second coroutine beside a running one would take from the same queue and spoil the
        // spacing.
        if (m_PlayApplyMessage is not { IsRunning: true })
            m_PlayApplyMessage = Run(PlayApplyMessage());
    }

    IEnumerator PlayApplyMessage()
    {
        // One frame's wait lets everything pushed in this frame gather, so the first pause is
        // already divided by the full number.
        yield return null;
        while (m_Task.TryDequeue(out var apply))
        {
            apply();
            if (m_Task.Count > 0)
                yield return WaitFor.Seconds(APPLY_DURATION / m_Task.Count);
        }
    }

    void ApplyNewMessage(ChatData chat, bool isHistory)
    {
        // A live comment that the history has already brought is swallowed once: Remove is true
        // the first time and takes the ID out, so a later one with the same ID appears.
        if (IsDropped(chat.UserID) || !isHistory && m_HistoryIds.Remove(chat.ID))
            return;
        var cell = (UILiveChatMessage)m_UIMessagePool.Get()!;
        cell.Setup(m_UIMessagePool, m_Dispatcher!, m_LiveId);
        var format = m_chatFormat.Get(chat.Level);
        cell.SetMessage(chat, format);
        UpdateList(cell);
        m_Dispatcher!.Dispatch(Event.ApplyChat, (chat, format, isHistory));
    }

    void ApplyGiftNotice(GiftNoticeData notice)
    {
        if (IsDropped(notice.UserID))
            return;
        var cell = (UILiveChatGiftNotice)m_UIGiftNoticePool.Get()!;
        cell.Setup(m_UIGiftNoticePool, m_Dispatcher!, m_LiveId);
        cell.SetGiftNotice(notice, m_chatFormat.Get(notice.Level));
        UpdateList(cell);
    }

    /// <summary>
    /// Asked when a line is due, so a pause loses lines rather than delaying them, and waiting
    /// lines of a user blocked meanwhile don't appear either.
    /// </summary>
    bool IsDropped(string userId) => m_IsPaused || SaveData.I.Live.IsUserBlocked(userId);

    protected virtual void UpdateList(UILiveChatContentBase cell)
    {
        m_ContentList.Enqueue(cell);
        // A pooled cell may still have the touch state of its earlier use, so it is set anew for
        // each line.
        cell.ChangeTouchAble(IsTouchable);
        cell.Object.Order = m_ContentRoot.Object.Children.Count - 1;
        if (m_ContentList.Count > MAX_LOG_COUNT)
            m_ContentList.Dequeue().Remove();
    }

    /// <summary>Replaces all comments by those of the history.</summary>
    [EventHandler(ReceiveEvent.ApplyHistory)]
    void ApplyHistory(ChatData[]? history)
    {
        // A null or empty history leaves the present lines alone.
        if (history is not { Length: > 0 })
            return;
        // Only shown lines go; tasks in m_Task stay and come after the history, where m_HistoryIds
        // keeps out those it contains.
        while (m_ContentList.TryDequeue(out var cell))
            cell.Remove();
        m_HistoryIds.Clear();
        foreach (var chat in history)
        {
            m_HistoryIds.Add(chat.ID);
            ApplyNewMessage(chat, true);
        }
    }

    [EventHandler(SyncLiveUserMessageReceiver.Event.ReceiveChat)]
    void ReceiveChatInRealtime(SyncLiveChatCommand command) =>
        PushNewMessageTask(
            new ChatData
            {
                ID = command.ID,
                UserID = command.UserID,
                Name = command.Name,
                Level = command.Level,
                Message = command.Message,
                RankingPlateType = command.RankingPlateType,
                RankingPlateID = command.RankingPlateID,
                RankingPlateRank = command.RankingPlateRank,
                RankingPlatePath = command.RankingPlatePath,
                RankingPlateColor = command.RankingPlateColor,
                RankingPlateIsVisibleRank = command.RankingPlateIsVisibleRank,
            }
        );

    [EventHandler(SyncLiveUserMessageReceiver.Event.ReceiveGiftNotice)]
    void ReceiveGiftNoticeInRealtime(SyncGiftCommand command) =>
        PushNewGiftNoitceTask(
            new GiftNoticeTrack.NoticeParam((UserNoticeType)command.CutInType, command.ToNotice(), false)
        );

    [EventHandler(UILiveBlockReportDialog.Event.OnBlockUser)]
    void OnBlockUser()
    {
        // Turns the queue round exactly once, which keeps the order: A, B, C with B blocked
        // becomes B C A, then C A, then A C.
        for (var left = m_ContentList.Count; left > 0; left--)
        {
            var cell = m_ContentList.Dequeue();
            if (SaveData.I.Live.IsUserBlocked(cell.UserId))
                cell.Remove();
            else
                m_ContentList.Enqueue(cell);
        }
    }

    [EventHandler(ReceiveEvent.Pause)]
    void OnPause() => m_IsPaused = true;

    [EventHandler(ReceiveEvent.Resume)]
    void OnResume() => m_IsPaused = false;
}
