/*
 * Handles the events that open gift results, announcements, the present screen and the world
 * setting lesson, all on the main stack. Opening a gift result first sends out the transition and
 * clears the option panel and archive controls. The lesson is different: it runs as a coroutine
 * that waits for a free screen and gives up after a time limit. Handlers use the dispatcher and
 * live info from Setup, so Setup must come first.
 */
using System.Collections;
using Brevant.Net;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

// Letters and announcements, and what a viewer hasn't been told yet.
public partial class UILiveStacker
{
    /// <summary>In seconds.</summary>
    const float PatienceForLesson = 25;

    /// <summary>The letter that has just ended.</summary>
    public class GiftResultParam
    {
        public bool IsGiftReceived;
        public Action? OnRetry;
        public Action? OnBack;
    }

    [EventHandler(ReceiveEvent.OpenGiftResult)]
    void OpenGiftMessage(GiftResultParam result)
    {
        // Sent before the result is pushed, as are the two events that put the option panel and
        // the archive controls away.
        m_Dispatcher!.Dispatch(
            LiveTransition.ReceivedEvent.Out,
            new LiveTransition.TransitionParam { Type = LiveTransition.TransitionType.PellGate, IsHideTips = true }
        );
        m_Dispatcher.Dispatch(UILiveOption.ReceivedEvent.Close);
        m_Dispatcher.Dispatch(UILiveArchiveController.ReceiveEvent.Hide);
        // The branch for a received gift needs no live info. The other reads the present from it,
        // so there both the live info and its data set must exist.
        if (result.IsGiftReceived)
            m_Stacker.Push<UIAGiftMessageResult>(
                UIAGiftMessageResult.AssetPath,
                new UIAGiftMessageResult.Param(
                    () =>
                    {
                        // On a retry the skip control is told first, and only then does the
                        // caller's own retry run.
                        m_Dispatcher.Dispatch(UILiveAGiftSkip.ReceiveEvent.SetActive);
                        result.OnRetry?.Invoke();
                    },
                    result.OnBack
                )
            );
        else
            m_Stacker.Push<UIAGiftMessageResultTutorial>(
                UIAGiftMessageResultTutorial.AssetPath,
                new UIAGiftMessageResultTutorial.Param(
                    m_LiveInfo!.DataSet!.MessagePresentInfo,
                    result.OnRetry,
                    result.OnBack
                )
            );
    }

    [EventHandler(ReceiveEvent.OpenAnnouncement)]
    void OpenAnnouncement(UILiveAnnouncementParam param) =>
        m_Stacker.Push<UILiveAnnouncement>(UILiveAnnouncement.UILiveAnnouncementAssetPath, param);

    [EventHandler(ReceiveEvent.OpenWorldSettingTutorial)]
    void OpenWorldSettingTutorial()
    {
        // Asked here so that no coroutine starts for a lesson that isn't open, and again after the
        // wait, when that may have changed.
        if (LiveTutorials.IsOpen(DividedTutorialFlag.DisplayWorldView))
            Run(TeachAfterThanks());
    }

    /// <summary>
    /// Waits until the player has seen his gift and her thanks, and has answered open questions. Other notifications wait for the end of the lesson.
    /// When that takes long he has forgotten the gift: the next one teaches him then.
    /// </summary>
    IEnumerator TeachAfterThanks()
    {
        // The limit counts from the start and includes the fixed wait below: begun at 100, the
        // patience ends at 125.
        var end = Clock.Time + PatienceForLesson;
        // Shortened by the lesson's own show delay, so that the two together last as long as the
        // thanks.
        yield return WaitFor.Seconds(UILiveNotification.ThanksSeconds - UILiveTutorialWorldSetting.ShowDelay);
        yield return WaitFor.Until(() => IsFree() || Clock.Time > end);
        // The wait can also end by the time limit, so being free is tested again; if the player is
        // still busy, nothing opens. The dispatcher is null when the stacker was disposed
        // meanwhile.
        if (IsFree() && m_Dispatcher is not null && LiveTutorials.IsOpen(DividedTutorialFlag.DisplayWorldView))
            m_Stacker.Push<UILiveTutorialWorldSetting>(
                UILiveTutorialWorldSetting.AssetPath,
                new UILiveTutorialWorldSetting.Param(m_Dispatcher)
            );

        // An empty stack isn't enough: it may still be busy, and the viewer may be occupied by
        // something outside it.
        bool IsFree() => m_Stacker.IsEmpty && !m_Stacker.IsBusy && LiveTutorialController.IsViewerFree;
    }

    [EventHandler(LiveUITrack.Event.Open)]
    void OpenLiveUI(LiveUIType type)
    {
        // Only the present screen is opened from here, and only when the live has presents.
        // Without live info, as in a realtime game, the event is ignored.
        if (type != LiveUIType.TutorialPresent || m_LiveInfo?.DataSet is not { IsExistPresents: true } data)
            return;
        m_Stacker.Push<UIAGiftMessagePresent>(
            UIAGiftMessagePresent.AssetPath,
            new UIAGiftMessagePresent.Param(m_Dispatcher!, data.MessagePresentInfo)
        );
        m_Dispatcher!.Dispatch(UILiveOption.ReceivedEvent.Close);
    }

    [EventHandler(LiveUITrack.Event.Close)]
    void CloseLiveUI()
    {
        // The top screen is popped only if it is an ILiveUI, so a close event doesn't remove
        // another screen that lies on top or came in its place.
        if (m_Stacker.Peek() is ILiveUI)
            m_Stacker.Pop();
    }
}
