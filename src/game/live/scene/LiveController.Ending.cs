/*
 * Decides what happens when a live finishes, fails or loses its connection. OnEndView handles a
 * normal end, OnError a breakdown told by the server, and OnDisconnected a lost connection. For a
 * realtime live the last one first asks the server for the status, since the live may simply be
 * over, and only otherwise turns to AskToRejoin. The flags m_EndView and m_Disconnected keep
 * repeated reports from being handled twice; Initialize resets both.
 */
using Brevant.Net;
using Quorix.Pelloma;

namespace Brevant;

// How a live ends: by itself, in trouble, or because nothing arrives any more.
public partial class LiveController
{
    IDisposable? m_LockHandleNoneMessageIndicate;
    bool m_EndView,
        m_Disconnected;

    /// <summary>
    /// Repeated reports of a stall share one handle, so a single Dispose in HideIndicator is
    /// enough. If there was no indicator, the next report tries again.
    /// </summary>
    void OnCheckNoneMessageIndicateTime(bool isStalled)
    {
        if (!isStalled)
            HideIndicator();
        else
            m_LockHandleNoneMessageIndicate ??= UIManager.I.Indicator?.ShowConnecting(false);
    }

    void HideIndicator()
    {
        m_LockHandleNoneMessageIndicate?.Dispose();
        m_LockHandleNoneMessageIndicate = null;
    }

    void OnEndView()
    {
        // Returns before m_EndView is set and keeps the callback, so each further end is reported
        // too.
        if (m_LiveInfo.LiveType is LiveType.Gift or LiveType.News or LiveType.Opening)
        {
            // letters, news and the first lives may be watched once more
            m_OnEndViewEventCallback?.Invoke();
            return;
        }
        if (m_EndView)
            return;
        m_EndView = true;
        if (m_LiveInfo.LiveType == LiveType.Archive)
        {
            SaveSeekTime(m_LiveInfo.LiveData.GetLiveArchiveId());
            RequestLiveArchiveEnd();
        }
        Once(ref m_OnEndViewEventCallback);
        StopPolling();
        HideIndicator();
        if (m_Communication.Exists())
            Unsubscribe(m_Communication);
    }

    void OnDisconnected(Exception? error)
    {
        // After a normal end a broken connection no longer matters, and a second one must not open
        // another dialog.
        if (m_EndView || m_Disconnected)
            return;
        m_Disconnected = true;
        StopPolling();
        if (!m_LiveParam.IsRealtimeLive)
        {
            AskToRejoin(error);
            return;
        }
        var api = new LiveFailInfoApi
        {
            Param =
            {
                LiveId = m_LiveInfo.LiveData.GetLiveId(),
                LiveType = ToWire(m_LiveInfo.LiveType),
                ErrorCode = (error as ConnectionException)?.ErrorCode,
                PlayQuality = m_PlayQuality!.Dump(),
            },
        };
        NetworkManager.I.Request(
            api,
            response =>
            {
                // OnStatus returns true when it has already handled the end, and the viewer is
                // then not asked. On an error it also fails the start, if that is still pending.
                if (!OnStatus(response.Live.State, response.NotificationNotice))
                    AskToRejoin(error);
                else if (response.Live.State == LiveStatusState.Error)
                    m_Initialize?.Fail(error);
            },
            () => m_Scene.Dispatcher.Dispatch(LiveScene.ReceiveEvent.OnDisconnect)
        );
    }

    void AskToRejoin(Exception? error)
    {
        AppLog.Live.Error("{0}", error);
        var dispatcher = m_Scene.Dispatcher;
        var lost = error as ConnectionException;
        // An error that isn't a ConnectionException gets the unknown code twice. A BaseErrorCode
        // of 0 counts as unknown too, while ErrorCode is taken as it is.
        var code = (ErrorCode)(lost?.ErrorCode ?? (int)ErrorCode.LIVE_UNKNOWN_DISCONNECT);
        var baseCode = lost is { BaseErrorCode: > 0 and var known }
            ? (ErrorCode)known
            : ErrorCode.LIVE_UNKNOWN_DISCONNECT;
        if (lost is not { Rejoinable: true })
        {
            UIManager
                .I.OpenErrorDialog(code, baseCode)
                .Observe((_, _) => dispatcher.Dispatch(LiveScene.ReceiveEvent.OnDisconnect));
            return;
        }
        UIManager
            .I.OpenErrorConfirm(code, baseCode)
            .Observe(
                (isYes, _) =>
                {
                    // Cleared when the viewer rejoins, so that another loss is handled again.
                    m_Disconnected = !isYes;
                    if (isYes)
                        dispatcher.Dispatch(
                            LiveScene.ReceiveEvent.OnRejoin,
                            new LiveScene.RejoinParam { FallbackCDN = lost.FallbackCDN }
                        );
                    else
                        dispatcher.Dispatch(LiveScene.ReceiveEvent.OnDisconnect);
                }
            );
    }

    void OnError(NotificationNotice? notice)
    {
        if (notice is not null)
            UIManager.I.LiveNotice?.RequestShow(notice.Message);
        else
            UIManager.I.LiveNotice?.RequestHide();
        // The owner is told before Dispose takes down the communication.
        Once(ref m_OnErrorEventCallback);
        Dispose();
    }

    void StopPolling()
    {
        m_BeginHeartbeat?.Stop();
        m_BeginPolling?.Stop();
        m_ArchiveUpdateSeekTimePolling?.Stop();
    }

    static void Once(ref Action? callback)
    {
        var now = callback;
        // Emptied before the call, so a callback that leads back here can't run twice.
        callback = null;
        now?.Invoke();
    }
}
