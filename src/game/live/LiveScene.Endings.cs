/*
 * Decides what follows when a live has played to its end. OnEndView chooses by the live's type: an
 * opening exits, an archive offers the next one, a gift or news offers a replay, and all else ends
 * with a goodbye dialog. Each way finally leads to ExitLive, to another playback or to a reload of
 * the scene. m_ExitDialogCtx holds the goodbye dialog, so that a later end can cancel it.
 */
using Brevant.Live;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant;

// What comes after the last moment of a live, by its kind.
public partial class LiveScene
{
    void OnEndView()
    {
        // Nothing more is offered once the viewer is leaving or is being asked whether to leave.
        if (m_ExitLive || m_IsConfirmExitLive)
            return;
        m_ExitDialogCtx?.Cancel();
        m_ExitDialogCtx = null;
        switch (Param!.LiveInfo.LiveType)
        {
            case LiveController.LiveType.Opening:
                ExitLive();
                break;
            // An archive without a list has no next one, fails this condition and gets the default
            // ending.
            case LiveController.LiveType.Archive when FindNextArchive() is { } next:
                OnEndArchive(next);
                break;
            case LiveController.LiveType.Gift:
                OnEndGift();
                break;
            case LiveController.LiveType.News:
                OnEndNews();
                break;
            default:
                OnEndDefault();
                break;
        }
        // Sent for each type, after its own ending has been started.
        Dispatcher.Dispatch(LiveTrack.Event.ChangeState, LiveStatus.End);
    }

    /// <summary>Returns the next archive in the list; the first follows the last.</summary>
    LiveArchiveInfo? FindNextArchive()
    {
        if (Param!.LiveInfo.LiveArchiveInfoList is not { Count: > 0 } list)
            return null;
        var id = Param.LiveInfo.LiveData.GetLiveArchiveId();
        var current = list.FindLastIndex(archive => archive.LiveArchive.LiveArchiveId == id);
        // Of three archives, index 2 gives (2 + 1) % 3 = 0, the first. An id that isn't in the
        // list counts as index 0, and a list of one returns its only archive again.
        return list[(Math.Max(current, 0) + 1) % list.Count];
    }

    /// <summary>
    /// Playback is paused before the result opens. The list is passed on with the request, so that
    /// the next archive can find its own successor when it ends.
    /// </summary>
    void OnEndArchive(LiveArchiveInfo next)
    {
        PellomaCommBase.I.PlayerPause();
        Dispatcher.Dispatch(
            UILiveStacker.ReceiveEvent.OpenArchiveResult,
            new UILiveStacker.ArchiveResultParam
            {
                ArchiveInfo = next,
                OnNext = () =>
                    new ArchiveShowRequester().RequestArchiveShow(
                        next.LiveArchive,
                        -1,
                        Param!.LiveInfo.LiveArchiveInfoList,
                        ExitLive
                    ),
                OnBack = ExitLive,
            }
        );
    }

    /// <summary>A letter may be read again; as long as its present isn't taken, another one is drawn then.</summary>
    void OnEndGift()
    {
        // Needs the data set, so a gift live must have been entered with the server's answer.
        var isReceived = Param!.LiveInfo.DataSet!.IsGiftReceived;
        Dispatcher.Dispatch(
            UILiveStacker.ReceiveEvent.OpenGiftResult,
            new UILiveStacker.GiftResultParam
            {
                IsGiftReceived = isReceived,
                OnRetry = isReceived ? Replay : RerunLotteryPresent,
                OnBack = ExitLive,
            }
        );
    }

    /// <summary>
    /// Restarts playback from the archive controls, then sends the transition In, which also takes
    /// back the Out of OnEndNews.
    /// </summary>
    void Replay()
    {
        Dispatcher.Dispatch(UILiveArchiveController.ReceiveEvent.Restart);
        Dispatcher.Dispatch(LiveTransition.ReceivedEvent.In, new LiveTransition.TransitionParam());
    }

    /// <summary>
    /// Draws a new present and writes the answer into the data set that LiveInfo already holds, so
    /// the reloaded scene works with the new resource and present. If the request fails, the live
    /// is left.
    /// </summary>
    void RerunLotteryPresent()
    {
        var (info, data) = (Param!.LiveInfo, Param.LiveInfo.DataSet!);
        NetworkManager.I.Request(
            new GiftMessageRerunLotteryPresentApi
            {
                Param = { UserGiftMessageId = data.MessagePresentInfo.UserGiftMessageId },
            },
            response =>
            {
                data.CdnResource = response.CdnResource;
                data.MessagePresentInfo = MessagePresentInfo.Create(
                    response.UserGiftMessage,
                    response.Presents,
                    response.StartTick,
                    response.SkipTick
                );
                // LiveInfo keeps a start tick of its own, which would still be the old one after
                // the reload.
                info.SetStartTick(data.MessagePresentInfo.StartTick);
                ReloadScene();
            },
            ExitLive
        );
    }

    /// <summary>
    /// The transition covers the picture, and options and controls are put away before the question
    /// opens. Yes replays the news, no leaves.
    /// </summary>
    void OnEndNews()
    {
        Dispatcher.Dispatch(
            LiveTransition.ReceivedEvent.Out,
            // nothing is loaded behind the question
            new LiveTransition.TransitionParam { Type = LiveTransition.TransitionType.PellGate, IsHideTips = true }
        );
        Dispatcher.Dispatch(UILiveOption.ReceivedEvent.Close);
        Dispatcher.Dispatch(UILiveArchiveController.ReceiveEvent.Hide);
        UIManager.I.OpenYesNoDialog(
            MessageDataManager.I.GetMessage(MessageId.CommonData.NewsLabel),
            MessageId.CommonData.NewsEndMessage,
            Replay,
            ExitLive
        );
    }

    /// <summary>By then the screen is black already.</summary>
    [EventHandler(OpeningLiveController.Event.EndAnimation)]
    void OnEndOpening() => (m_FadeConfig, m_FadeArgument) = (new FadeConfig(0, .01f, 0, 0), FadeArgument.Black);

    /// <summary>Says goodbye after all that is announced.</summary>
    void OnEndDefault()
    {
        // The queue runs the goodbye at once if nothing is showing, otherwise after the
        // announcements before it. SayGoodbye never asks for the next entry, so it has to be the
        // last.
        if (m_LiveNotificationController is { } notices)
            notices.RegisterShowAnnoucementUIAction(SayGoodbye);
        else
            SayGoodbye();
    }

    void SayGoodbye()
    {
        m_ExitDialogCtx = UIManager.I.OpenSystemDialog("", MessageId.CommonData.LiveExit);
        m_ExitDialogCtx.ObserveSuccess(_ =>
        {
            // Checked only when the goodbye closes; the opinion dialog receives ExitLive as its
            // callback.
            if (IsShowOpinionDialog)
                UIManager.I.OpenOpinionDialog(Param!.RealtimeLiveId, Param.LiveInfo.LiveData.GetPellomaId(), ExitLive);
            else
                ExitLive();
        });
    }
}
