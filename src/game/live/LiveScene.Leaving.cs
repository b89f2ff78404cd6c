/*
 * Takes the viewer out of a live and chooses the next scene, the menu that opens there and the
 * notices shown. The exit button, disconnects and network error codes end up in `ExitLive`, which
 * passes the one-time gate `Leave` and then splits into `LeaveOpening` and `LeaveLive`.
 * `LeaveLive` picks the map or the room by the previous scene, while `GetNotices` and
 * `GetMenuAfter` supply what opens there. A rejoin, or a broken broadcast that recovers, doesn't
 * pass the gate: it updates `Param` and reloads this scene with it. `OnErrorLive` starts the
 * polling that decides between such a reload and a final exit.
 */
using System.Collections;
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant;

// How a live ends or is left, and where that leads.
public partial class LiveScene
{
    const int Kicked = 1,
        EmergencyStop = 2,
        Gone = 1001;

    /// <summary>
    /// `m_ExitLive` is set by the first `Leave` and blocks later ones, including a second press of
    /// the exit button.
    /// </summary>
    bool m_ExitLive,
        m_IsConfirmExitLive;
    /// <summary>
    /// Kept so that another press of the exit button can cancel the dialog that is still open.
    /// </summary>
    ISystemDialogContext? m_ExitDialogCtx;
    /// <summary>
    /// Being non-null is what marks the error state, so whoever ends the polling must also clear
    /// this field.
    /// </summary>
    RunningTask? m_InErrorPolling;
    /// <summary>
    /// Starts from the data set at the end of `InitializeLive`, then follows the totals that
    /// `OnAddLivePoint` receives.
    /// </summary>
    int m_CurrentLivePoint;

    bool IsLiveErrorState => m_InErrorPolling is not null;

    /// <summary>Asks viewers who have taken part once for their opinion.</summary>
    bool IsShowOpinionDialog => Param!.LiveInfo.DataSet is { HasSentOpinion: false } && m_CurrentLivePoint > 0;

    /// <summary>
    /// With an empty parameter no notice or opinion dialog follows. Archive and news lives still
    /// open their lists through `GetMenuAfter`.
    /// </summary>
    [EventHandler(ReceiveEvent.Exit)]
    void ExitLive() => ExitLive(new LiveExitParam());

    [EventHandler(ReceiveEvent.OnKick)]
    void OnKick() => ExitLive(new LiveExitParam { IsKick = true, IsShowOpinionDialog = IsShowOpinionDialog });

    /// <summary>
    /// `IsDisconnect` matters in an opening live, which then returns to the title; `IsOpenLiveMenu`
    /// matters after a Dorne or Cdn live.
    /// </summary>
    [EventHandler(ReceiveEvent.OnDisconnect)]
    void OnDisconnect() => ExitLive(new LiveExitParam { IsOpenLiveMenu = true, IsDisconnect = true });

    [SceneEventHandler(ApiErrorEvent.BackToLiveList)]
    public bool OnErrorBackToLiveList()
    {
        ExitLive(new LiveExitParam { IsOpenLiveMenu = true });
        return true;
    }

    [EventHandler(ReceiveEvent.OnRejoin)]
    void OnRejoin(RejoinParam param)
    {
        // The fallback stays on once it has been needed: true in `Param` or in the request gives
        // true. Both this and the count must be set before the reload, because `RequestJoin` sends
        // them with the next join.
        Param!.SetFallbackCDN(Param.FallbackCDN || param.FallbackCDN);
        Param.IncrementRejoinCount();
        ReloadScene();
    }

    [EventHandler(ReceiveEvent.ExitToMyRoom)]
    void ExitToMyRoom() =>
        Leave(() => Change<MyRoomScene>(new MyRoomScene.SceneParam { ToState = MyRoomState.Transition.Edit }));

    /// <summary>
    /// Without notices the map opens the news list after a news live and no menu after others.
    /// </summary>
    [EventHandler(ReceiveEvent.ExitToMap)]
    void ExitToMap() => Leave(() => ChangeMapScene(null));

    void OnError(int code)
    {
        // Other client errors don't end the live. As an example, 1001 asks for the live list
        // without a kick or emergency notice, while 1 gives the kick notice without the list.
        if (code is not (Kicked or EmergencyStop or Gone))
            return;
        ExitLive(
            new LiveExitParam
            {
                IsOpenLiveMenu = code == Gone,
                IsKick = code == Kicked,
                IsEmergency = code == EmergencyStop,
                IsShowOpinionDialog = IsShowOpinionDialog,
            }
        );
    }

    /// <summary>Leaves the live. Later calls do nothing.</summary>
    void Leave(Action go)
    {
        if (m_ExitLive)
            return;
        // Set before `go` runs, so that an exit triggered from within the scene change finds the
        // gate closed.
        m_ExitLive = true;
        UIManager.I.LiveNotice?.RequestHide();
        go();
        SoundManager.I.StopBgm(BgmFade);
    }

    void ExitLive(LiveExitParam exit) =>
        Leave(() =>
        {
            if (IsOpening)
                LeaveOpening(exit);
            else
                LeaveLive(exit);
        });

    void LeaveOpening(LiveExitParam exit)
    {
        // A lost connection leaves the saved opening progress as it was, since the lines that
        // advance it are skipped.
        if (exit.IsDisconnect)
        {
            ReturnTitle();
            return;
        }
        SaveData.I.Live.EnableOpeningLive(false);
        SaveData.I.Tutorial.SetOpeningStep(TutorialSaveData.OpeningTutorialStep.BeforeShooting);
        // The disabled opening live and the new tutorial step are written before the map opening
        // is requested.
        SaveData.I.Save();
        UserStepToRegister.Request(UserStepToRegisterType.OpeningLive);
        Change<MapOpeningScene>();
    }

    void LeaveLive(LiveExitParam exit)
    {
        if (Param!.PrevSceneType == typeof(MapScene))
            ChangeMapScene(GetNotices(exit));
        else
            ChangeMyRoomScene(exit);
        // Tells the server that viewing has ended, unless the notification controller has already
        // done so. A missing controller counts as not done: the pattern fails on null, so the
        // request goes out.
        if (Param.IsRealtimeLive && m_LiveNotificationController is not { EndViewingApiRequested: true })
            NetworkManager.I.Request(new LiveEndViewingApi { Param = { LiveId = Param.RealtimeLiveId } }, false);
        else if (Param.LiveInfo.LiveType == LiveController.LiveType.Archive)
            m_LiveController?.RequestLiveArchiveEnd();
    }

    /// <summary>
    /// One transition event fits into the parameter, so notices win over the news list. A user
    /// without a main episode gets `int.MaxValue` as episode number.
    /// </summary>
    void ChangeMapScene(NoticeController.ExitLiveParam? notices) =>
        Change<MapScene>(
            new MapSceneParam
            {
                EpisodeNum = UserManager.I.MainEpisode?.EpisodeNum ?? int.MaxValue,
                TransitionEvent =
                    notices is not null ? MenuController.ReceiveEvent.ShowNoticeUI
                    : Param!.LiveInfo.LiveType == LiveController.LiveType.News
                        ? MenuController.ReceiveEvent.ShowNewsList
                    : MenuController.ReceiveEvent.None,
                TransitionParam = notices,
            }
        );

    void ChangeMyRoomScene(LiveExitParam exit)
    {
        var room = new MyRoomScene.SceneParam();
        if (Param!.IsPrevSceneMyRoomEdit)
        {
            // Reuses the parameter with which the room was left, so the player returns to the same
            // editing; a new one serves if none was kept. The event and its parameter are
            // overwritten below, so old ones don't fire again.
            room = Param.PrevRoom ?? room;
            room.ToState = MyRoomState.Transition.Edit;
        }
        (room.TransitionEvent, room.TransitionParam) = (GetMenuAfter(exit), null);
        if (GetNotices(exit) is { } notices)
        {
            // Replaces the menu chosen just before. A viewer kicked from an archive thus sees the
            // notice, not the archive list.
            room.TransitionEvent = MenuController.ReceiveEvent.ShowNoticeUI;
            room.TransitionParam = notices;
        }
        Change<MyRoomScene>(room);
    }

    /// <summary>The message that the home or the town shows after the live.</summary>
    NoticeController.ExitLiveParam? GetNotices(LiveExitParam exit)
    {
        var live = Param!.LiveInfo.LiveData;
        // Null means that there is nothing to tell, and the callers then fall back to a menu. If
        // an exit is both a kick and an emergency, the emergency type wins.
        if (!exit.IsKick && !exit.IsEmergency && !exit.IsShowOpinionDialog)
            return null;
        return new NoticeController.ExitLiveParam
        {
            UnauthorizedLiveParam =
                exit.IsKick || exit.IsEmergency
                    ? new UIUnauthorizedLiveDialog.Param
                    {
                        Type = exit.IsEmergency
                            ? UIUnauthorizedLiveDialog.Type.Emargency
                            : UIUnauthorizedLiveDialog.Type.Private,
                        PellomaIds = live.GetPellomaIds(),
                    }
                    : null,
            OpinionDialogParam = exit.IsShowOpinionDialog
                ? OpinionDialogParam.CreateOpinionParam(Param.RealtimeLiveId, live.GetPellomaId(), null, true)
                : null,
        };
    }

    /// <summary>
    /// Archive and news reopen their lists however the live ended, whereas Dorne and Cdn need
    /// `IsOpenLiveMenu`. For a gift, a first-priority message opens the live list unless
    /// `IsPopUpLive` holds; another message opens the message list unless it came from the notice
    /// panel. A gift without `MessageLive` matches neither pattern and opens nothing.
    /// </summary>
    MenuController.ReceiveEvent GetMenuAfter(LiveExitParam exit) =>
        Param!.LiveInfo.LiveType switch
        {
            LiveController.LiveType.Archive => MenuController.ReceiveEvent.ShowArchiveList,
            LiveController.LiveType.News => MenuController.ReceiveEvent.ShowNewsList,
            LiveController.LiveType.Gift => Param.MessageLive switch
            {
                { IsFirstPriority: true } when !MasterDataManager.I.IsPopUpLive() => MenuController
                    .ReceiveEvent
                    .ShowLiveList,
                { IsFirstPriority: false, FromNoticeUI: false } => MenuController.ReceiveEvent.ShowMessageList,
                _ => MenuController.ReceiveEvent.None,
            },
            LiveController.LiveType.Dorne or LiveController.LiveType.Cdn when exit.IsOpenLiveMenu => MenuController
                .ReceiveEvent
                .ShowLiveList,
            _ => MenuController.ReceiveEvent.None,
        };

    /// <summary>Handles the exit button. Only an archive closes without a question.</summary>
    [EventHandler(UILiveHeader.Event.Exit)]
    void OnExitLive()
    {
        if (m_ExitLive)
            return;
        if (Param!.LiveInfo.LiveType == LiveController.LiveType.Archive)
        {
            ExitLive();
            return;
        }
        // Cancels an earlier dialog first, so that repeated presses don't stack questions.
        m_ExitDialogCtx?.Cancel();
        m_IsConfirmExitLive = false;
        var message = Param.IsRealtimeLive
            ? MessageId.CommonData.LiveExitAsk
            : MessageId.CommonData.QuitWatchingConfirmMessage;
        m_ExitDialogCtx = UIManager.I.OpenSystemConfirmWithClickAction(
            "",
            MessageDataManager.I.GetMessage(message),
            // At once: it may end while the dialog still closes.
            onClickYes: () => m_IsConfirmExitLive = !Param.IsRealtimeLive
        );
        // Leaves when the dialog reports its result. The opinion dialog is requested for realtime
        // lives alone, and then under the same conditions as for a kick.
        m_ExitDialogCtx.Observe(
            (isYes, _) =>
            {
                if (isYes)
                    ExitLive(new LiveExitParam { IsShowOpinionDialog = Param.IsRealtimeLive && IsShowOpinionDialog });
            }
        );
    }

    /// <summary>Reloads the scene with the same live.</summary>
    void ReloadScene() =>
        Manager.Dispatch(
            AbstractEvent.ChangeScene,
            new ChangeSceneParam
            {
                Change = typeof(LiveScene),
                Param = Param,
                ReloadEngineSceneIfSameType = true,
            }
        );

    /// <summary>Called when the broadcast has broken down. It may come back.</summary>
    void OnErrorLive()
    {
        // When creation comes straight here, `InitializeLive` hasn't bound this scene yet, and the
        // exit button in the error header would reach no handler.
        Dispatcher.Bind(this);
        // The regular panels can show the trouble once booting is complete. Before that, a header
        // and a trouble panel of their own are put below the root.
        if (m_CompleteBootLive)
            UIController!.CreateTrouble(Param!.LiveInfo, true);
        else
        {
            HeartbeatManager.I.GeneralNotice.Stop();
            UILiveHeader.CreateErrorState(
                RootObject!.Transform,
                Dispatcher,
                Param!.LiveInfo.LiveData.GetLiveId(),
                Param.IsRealtimeLive
            );
            UILiveTrouble.Create(
                RootObject!.Transform,
                Dispatcher,
                Param!.LiveInfo.LiveData.GetPellomaId(),
                needTransition: false
            );
        }
        Dispatcher.Dispatch(UILiveChat.ReceiveEvent.SetOrderFront, false);
        // From here `IsLiveErrorState` is true, which makes an `InitializeLive` still under way
        // stop before `StartLive`.
        m_InErrorPolling = Run(InErrorPolling());
    }

    IEnumerator InErrorPolling()
    {
        while (true)
        {
            // Declared inside the loop, so each round starts with null and a failed request isn't
            // mistaken for the previous answer.
            LiveBroadcastStatusResponse? answer = null;
            var api = new LiveBroadcastStatusApi { Param = { LiveId = Param!.RealtimeLiveId } };
            api.OnSuccess += response => answer = response;
            yield return NetworkManager.I.RequestWait(api, false);
            if (answer?.NotificationNotice is { } notice)
                UIManager.I.LiveNotice?.RequestShow(notice.Message);
            else
                UIManager.I.LiveNotice?.RequestHide();
            if (answer?.Live.IsOnAired == true)
            {
                UIManager.I.LiveNotice?.RequestHide();
                // The fresh live data goes into `Param` first, because the reload hands that same
                // object to the new scene.
                Param.SetLiveInfo(new LiveInfo(answer.Live));
                ReloadScene();
                yield break;
            }
            if (answer?.Live.State == LiveStatusState.Discontinued)
                break;
            // The server sets the pace; without an answer the next try follows after 3 seconds.
            yield return WaitFor.RealSeconds(answer?.NextHeartbeatIntervalSeconds ?? 3);
        }
        // Reached when the live is discontinued for good. The viewer leaves once the dialog
        // reports back.
        UIManager
            .I.OpenNetworkErrorDialog(
                MessageDataManager.I.GetMessage(MessageId.LiveData.LiveSatusMain_Discontinued),
                MessageDataManager.I.GetMessage(MessageId.LiveData.LiveSatusSub_Discontinued),
                pellomaId: Param!.LiveInfo.LiveData.GetPellomaId()
            )
            .Observe((_, _) => ExitLive());
        m_InErrorPolling = null;
    }
}
