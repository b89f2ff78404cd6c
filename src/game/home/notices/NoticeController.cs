using Quorix.SimpleEvent;

namespace Brevant;

/// What greets the player when he comes home, and what arrives while he is there: one after the other, and never over something that he is doing.
public partial class NoticeController : OutGameController
{
    public enum Type
    {
        UnauthorizedDialog = 0,
        ShowOpinionDialog = 1,
        LiveReward = 2,
        Gift = 3,
        LoginBonus = 4,
        ImportantNews = 5,
        News = 6,
        LiveRankingReward = 7,
        OnAir = 8,
        AccountSetting = 9,
        InAppReview = 10,
        CommonDialog = 11,
    }

    /// A notice of that kind opens, or has closed.
    public enum Event
    {
        Show = 0,
        Hide = 1,
    }

    public enum ReceiveEvent
    {
        /// With the rewards of a live, if there are any.
        FirstTime = 0,

        /// With a `Param`.
        Open = 1,
        Close = 2,

        /// Each is followed by a `Resume` of its own.
        Pause = 3,
        Resume = 4,

        /// With the `ExitLiveParam` of a live that led into the town.
        ExitLive = 5,
    }

    public record Param(Type Type, object? Parameter);

    /// What a live leaves for the home or the town when it ends.
    public class ExitLiveParam
    {
        public UIUnauthorizedLiveDialog.Param? UnauthorizedLiveParam;
        public OpinionDialogParam? OpinionDialogParam;

        public bool NeedUnauthorizedLive => UnauthorizedLiveParam is not null;
        public bool NeedOpinionDialog => OpinionDialogParam is not null;
    }

    readonly Queue<Param> m_NoticeParamQueue = [];
    bool m_IsShow;
    int m_PauseCount;

    /// True when a notice has opened since the player was last left in peace. What can wait for another visit then stays away.
    bool m_HasGreeted;

    /// When the next present is due, once the server has said so.
    DateTime? m_NextDay;

    /// True while a notice is open or waits.
    public bool IsShowingUI => m_IsShow || m_NoticeParamQueue.Count > 0;

    [EventHandler(ReceiveEvent.Open)]
    public void OnOpenUI(Param param)
    {
        m_NoticeParamQueue.Enqueue(param);
        OpenUI();
    }

    [EventHandler(ReceiveEvent.Close)]
    public void OnCloseUI()
    {
        m_IsShow = false;
        m_Dispatcher.Dispatch(Event.Hide);
        OpenUI();
    }

    [EventHandler(ReceiveEvent.Pause)]
    void OnPauseUI() => m_PauseCount++;

    [EventHandler(ReceiveEvent.Resume)]
    void OnResumeUI()
    {
        m_PauseCount = Math.Max(0, m_PauseCount - 1);
        OpenUI();
    }

    void OpenUI()
    {
        if (m_IsShow || m_PauseCount > 0)
            return;
        if (!m_NoticeParamQueue.TryDequeue(out var next))
        {
            m_HasGreeted = false;
            return;
        }
        m_IsShow = true;
        m_Dispatcher.Dispatch(Event.Show);
        Open(next);
    }
}
