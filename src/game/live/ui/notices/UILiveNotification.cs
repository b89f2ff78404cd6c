/*
 * Queues achievement cards and plays them one at a time. OnSet turns a notification into the
 * parameters of its card, and Show holds these back for ThanksSeconds before Enqueue. Play hands
 * the next in the queue to the matching card, which calls OnCompletePlay at its end, and so Play
 * again. A film or a Pause event stops this chain between cards, without touching the one in view;
 * Resume starts it again.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Shows the player's achievements as cards, one after another. The performer's films and the results of games come first.</summary>
public class UILiveNotification : Component
{
    public const string AssetPath = "UI/Common/UILiveNotification";

    /// <summary>Seconds to wait before a card, in which the performer thanks the player.</summary>
    public const float ThanksSeconds = 9;

    public enum ReceiveEvent
    {
        Show = 0,
        Set = 1,
        Pause = 2,
        Resume = 3,
    }

    UILiveNotificationNextRewardItem m_NextRewardNotification;
    UILiveNotificationRewardItem m_RewardNotification;
    UILiveNotificationCommentLevelItem m_CommentLevelNotification;
    UILiveNotificationAchievementItem m_AchievementNotification;

    readonly Queue<UILiveNotificationItem.PlayParam> m_NotificationQueue = [];
    bool m_IsPause,
        m_IsPlaying;
    int m_PellomaId;

    public void Initialize(IDispatcher dispatcher, int pellomaId)
    {
        m_PellomaId = pellomaId;
        dispatcher.Bind(this);
    }

    protected override void OnDestroyed() => m_NotificationQueue.Clear();

    [EventHandler(ReceiveEvent.Set)]
    void OnSet(InLiveNotification notification)
    {
        // An icon type without a card gives null, and the notification is dropped.
        UILiveNotificationItem.PlayParam? param = notification.IconType switch
        {
            InLiveNotificationIconType.Achievement => new UILiveNotificationAchievementItem.Param(notification),
            InLiveNotificationIconType.CommentLevel => new UILiveNotificationCommentLevelItem.Param(notification),
            InLiveNotificationIconType.LiveGaugeReward => new UILiveNotificationRewardItem.Param(notification),
            InLiveNotificationIconType.NextReward => new UILiveNotificationNextRewardItem.Param(notification),
            _ => null,
        };
        if (param is not null)
            Show(param);
    }

    [EventHandler(ReceiveEvent.Show)]
    void Show(UILiveNotificationItem.PlayParam param)
    {
        param.PellomaId = m_PellomaId;
        // The delay runs from each card's own arrival, also during a pause. Two that arrive
        // together are queued after 9 seconds, and the second waits there until the first has
        // closed.
        Tween.Call(ThanksSeconds, () => Enqueue(param), this);
    }

    void Enqueue(UILiveNotificationItem.PlayParam param)
    {
        m_NotificationQueue.Enqueue(param);
        Play();
    }

    void Play()
    {
        // TryDequeue stands last, so that a card stays in the queue while another plays or a pause
        // is on.
        if (m_IsPlaying || m_IsPause || !m_NotificationQueue.TryDequeue(out var param))
            return;
        m_IsPlaying = true;
        UILiveNotificationItem card = param.NotificationType switch
        {
            UILiveNotificationItem.Type.NextReward => m_NextRewardNotification,
            UILiveNotificationItem.Type.Reward => m_RewardNotification,
            UILiveNotificationItem.Type.CommentLevel => m_CommentLevelNotification,
            _ => m_AchievementNotification,
        };
        card.Play(param, OnCompletePlay);
    }

    void OnCompletePlay()
    {
        // Must be cleared before Play, which would otherwise return at once and leave the queue
        // standing.
        m_IsPlaying = false;
        Play();
    }

    /// <summary>
    /// A flag and not a count: one Resume ends the pause, however many came before it.
    /// </summary>
    [EventHandler(ReceiveEvent.Pause)]
    void Pause() => m_IsPause = true;

    [EventHandler(ReceiveEvent.Resume)]
    void Resume()
    {
        m_IsPause = false;
        Play();
    }

    [EventHandler(MovieTrack.Event.Play)]
    void OnPlayMovie() => Pause();

    [EventHandler(MovieTrack.Event.Stop)]
    void OnStopMovie() => Resume();
}
