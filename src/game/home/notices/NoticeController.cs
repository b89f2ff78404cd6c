using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>What greets the player when he comes home, and what arrives while he is there: one after the other, each as soon as he has nothing else open.</summary>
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

    /// <summary>A notice of that kind opens, or has closed.</summary>
    public enum Event
    {
        Show = 0,
        Hide = 1,
    }

    public enum ReceiveEvent
    {
        /// <summary>With the rewards of a live, if there are any.</summary>
        FirstTime = 0,

        /// <summary>With a `Param`.</summary>
        Open = 1,
        Close = 2,

        /// <summary>For what isn't a screen of the menus. Each is followed by a `Resume` of its own.</summary>
        Pause = 3,
        Resume = 4,

        /// <summary>With the `ExitLiveParam` of a live that led into the town.</summary>
        ExitLive = 5,
    }

    public record Param(Type Type, object? Parameter);

    /// <summary>What a live leaves for the home or the town when it ends.</summary>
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

    /// <summary>True when a notice has opened since the player was last left in peace. What can wait for another visit then stays away.</summary>
    bool m_HasGreeted;

    /// <summary>True while a picture of the room lies behind the day's present.</summary>
    bool m_IsRoomBlurred;

    /// <summary>When the next present is due, once the server has said so.</summary>
    DateTime? m_NextDay;

    /// <summary>True while a notice is open or waits.</summary>
    public bool IsShowingUI => m_IsShow || m_NoticeParamQueue.Count > 0;

    /// <summary>True while the player has nothing open, and nothing is on its way.</summary>
    bool IsFree =>
        !m_IsShow
        && m_PauseCount == 0
        && m_UIStacker is { IsEmpty: true, IsBusy: false }
        && UIManager.I.UIGameStacker.IsEmpty
        && !InputManager.I.UIBlocker.IsLocked
        && TransitionManager.I is not { IsTransitioning: true };

    [EventHandler(ReceiveEvent.Open)]
    public void OnOpenUI(Param param) => m_NoticeParamQueue.Enqueue(param);

    [EventHandler(ReceiveEvent.Close)]
    public void OnCloseUI()
    {
        m_IsShow = false;
        m_Dispatcher.Dispatch(Event.Hide);
    }

    [EventHandler(ReceiveEvent.Pause)]
    void OnPauseUI() => m_PauseCount++;

    [EventHandler(ReceiveEvent.Resume)]
    void OnResumeUI() => m_PauseCount = Math.Max(0, m_PauseCount - 1);

    /// <summary>Opens the next notice. While none waits, looks for what begins while the player is there: lives, and another day.</summary>
    public void OnUpdate()
    {
        if (!IsFree)
            return;
        if (m_NoticeParamQueue.Count == 0)
            CheckPopupLiveOnAir();
        if (m_NoticeParamQueue.TryDequeue(out var next))
        {
            m_IsShow = true;
            m_Dispatcher.Dispatch(Event.Show);
            Open(next);
            return;
        }
        m_HasGreeted = false;
        CheckNextDay();
    }
}
