/*
 * Runs the repeating exchanges with the server during a live. Heartbeats report realtime play and
 * bring back the time and CDN data; BeginPolling asks for the status until media arrives; two
 * further loops report a recording and save its position. Status answers go through OnStatus,
 * which passes a finished or broken live to OnEndView or OnError. Skips gather in m_TimeSkipLogs
 * until TakeLog hands them to the next archive request.
 */
using System.Collections;
using Brevant.Live;
using Brevant.Net;

namespace Brevant;

// What the server hears of a live while it plays, and says about it.
public partial class LiveController
{
    const float UpdateSeekTimeInterval = 10,
        PollingInterval = 3;

    readonly List<TimeSkipLog> m_TimeSkipLogs = [];
    RunningTask? m_BeginHeartbeat,
        m_BeginPolling,
        m_ArchiveUpdateSeekTimePolling;
    bool m_CheckLiveStatus,
        m_ArchiveEndApiRequested;
    float m_ArchivePollingInterval = 10;

    public void AddTimeSkipLog(TimeSkipLog log) => m_TimeSkipLogs.Add(log);

    /// <summary>Sends heartbeats to the server while the viewer watches.</summary>
    void BeginHeartbeat(int liveId)
    {
        HeartbeatManager.I.GeneralNotice.Stop();
        m_BeginHeartbeat = Run(Heartbeats(liveId));
    }

    IEnumerator Heartbeats(int liveId)
    {
        while (true)
        {
            var context = new LiveHeartbeatHeartbeatApi
            {
                Param = new LiveHeartbeatHeartbeatRequest
                {
                    LiveId = liveId,
                    LiveType = ToWire(m_LiveInfo.LiveType),
                    PlayQuality = m_PlayQuality!.Dump(),
                },
            }.ToApiContext();
            context.IsBlockUI = false;
            context.IgnoreTimeout = true;
            // Declared inside the loop, so a beat without an answer doesn't reuse the last one.
            LiveHeartbeatHeartbeatResponse? answer = null;
            bool isOver = false,
                isSentBack = false;
            // Each way a request can end must set isOver, or the wait below never finishes and the
            // heartbeats stop.
            context.OnSuccess += response => (answer, isOver) = (response, true);
            context.OnIgnoreTimeout += _ => isOver = true;
            context.OnNotification += () => isOver = true;
            context.HandleError = error =>
            {
                isOver = true;
                // This error ends the loop. After any other one the next beat follows as usual.
                isSentBack = error.Error.Type == (int)ErrorType.BackToLiveList;
                return false;
            };
            context.Send();
            yield return WaitFor.Until(() => isOver);
            if (isSentBack)
                yield break;
            if (answer is not null)
                OnHeartbeatSuccess(answer);
            // Without an answer the next beat comes after 3 seconds.
            yield return WaitFor.RealSeconds(answer?.NextHeartbeatIntervalSeconds ?? PollingInterval);
        }
    }

    void OnHeartbeatSuccess(LiveHeartbeatHeartbeatResponse answer)
    {
        if (DeviceSyncManager.IsValid())
            DeviceSyncManager.I.ApplyDeviceSyncInfo(answer.DeviceSyncInfo);
        m_Scene.Dispatcher.Dispatch(Event.HeartbeatSuccess, answer);
        if (m_Communication.Exists() && answer.CdnResource is not null)
            m_Communication.UpdateCdnResource(answer.CdnResource);
        // the server tells whole seconds: a clock that agrees with them is more exact
        var real = answer.CurrentRealUnixtime * 1000;
        // Differences under 1500 ms are left alone. If the server says 1000 s, that is 1000000 ms:
        // a local clock at 1001400 stays, one at 1001500 is set. Steps that every heartbeat needs
        // must stand above this return.
        if (!TimeManager.IsValid() || Math.Abs(TimeManager.I.RealUnixtimeMillisecond - real) < 1500)
            return;
        // The two clocks get separate values from the answer, though only the real one is
        // compared.
        TimeManager.I.SetServerTime(answer.CurrentUnixtime * 1000);
        TimeManager.I.SetRealServerUnixtime(real);
    }

    /// <summary>Polls the server until the live can be shown. It may have ended or broken down before.</summary>
    IEnumerator BeginPolling(PellomaCommunication communication, int liveId)
    {
        // Ends by itself when media data has arrived or the communication is gone.
        while (communication.Exists() && !communication.HasMediaData)
        {
            LiveBroadcastStatusResponse? answer = null;
            // If the request fails, the answer stays null and the server is asked again after 3
            // seconds.
            yield return NetworkManager.I.RequestWait(Status(liveId, response => answer = response), isBlockUI: false);
            if (answer is not null && OnStatus(answer.Live.State, answer.NotificationNotice))
                yield break;
            yield return WaitFor.RealSeconds(PollingInterval);
        }
    }

    void OnCheckLiveStatus()
    {
        // Allows one status request at a time. WhenOver opens the way for the next.
        if (m_CheckLiveStatus || !m_Communication.Exists())
            return;
        m_CheckLiveStatus = true;
        var api = Status(m_Communication.LiveID, response =>
            OnStatus(response.Live.State, response.NotificationNotice)
        );
        api.WhenOver(() => m_CheckLiveStatus = false);
        NetworkManager.I.Request(api, isBlockUI: false);
    }

    static LiveBroadcastStatusApi Status(int liveId, Action<LiveBroadcastStatusResponse> onSuccess) =>
        new()
        {
            IgnoreError = true,
            Param = { LiveId = liveId },
            OnSuccess = onSuccess,
        };

    /// <summary>True when the live doesn't go on.</summary>
    bool OnStatus(LiveStatusState state, NotificationNotice? notice)
    {
        // Has side effects besides its result: an error disposes of the live and a finish ends the
        // view. Other states change nothing and return false.
        if (state == LiveStatusState.Error)
            OnError(notice);
        else if (state == LiveStatusState.Finish)
            OnEndView();
        else
            return false;
        return true;
    }

    IEnumerator BeginArchivePolling(int archiveId)
    {
        while (true)
        {
            // Waits before the first report, at first for 10 seconds. Send isn't awaited, so an
            // interval that arrives during a wait counts from the following one.
            yield return WaitFor.Seconds(m_ArchivePollingInterval);
            if (m_ArchiveController is not { IsEnd: false })
                yield break;
            var context = new LiveArchiveHeartbeatApi
            {
                Param = { LiveArchiveId = archiveId, Log = TakeLog(0) },
            }.ToApiContext();
            context.IsBlockUI = false;
            context.IgnoreTimeout = true;
            // A recording that is gone leads back to the list; other refusals don't disturb the viewer.
            context.HandleError = error =>
            {
                if (error.Error.Type == (int)ErrorType.BackToLiveList)
                    return false;
                AppLog.Live.Error("{0}", error.Error.Message);
                error.DequeueRequest();
                return true;
            };
            context.OnSuccess += response =>
            {
                m_ArchivePollingInterval = response.NextHeartbeatIntervalSeconds;
                if (m_Communication.Exists() && response.CdnResource is not null)
                    m_Communication.UpdateCdnResource(response.CdnResource);
            };
            context.Send();
        }
    }

    /// <summary>Notes the playback position again and again: who closes the game in a recording continues there later.</summary>
    IEnumerator BeginArchiveSeekTimePolling(int archiveId)
    {
        while (true)
        {
            yield return WaitFor.Seconds(UpdateSeekTimeInterval);
            // Also stops when there is no controller, since the pattern doesn't match null.
            if (m_ArchiveController is not { IsEnd: false })
                yield break;
            SaveSeekTime(archiveId);
        }
    }

    /// <summary>
    /// Needs m_ArchiveController to be set; callers check it or run only for recordings.
    /// </summary>
    void SaveSeekTime(int archiveId) =>
        SaveData.I.LiveArchive.UpdateSeekTime(archiveId, m_ArchiveController!.CurrentTick);

    /// <summary>Saves the playback position, so that the recording continues from there.</summary>
    void KeepPlace()
    {
        // At tick 0 or after the end nothing is written, so an earlier saved position stays.
        if (m_LiveInfo.LiveType != LiveType.Archive || m_ArchiveController is not { IsEnd: false, CurrentTick: > 0 })
            return;
        // The position is kept twice: in the LiveInfo, whose StartTick CreateCommImpl reads for a
        // new start, and in the save data for a later session.
        m_LiveInfo.SetStartTick(m_ArchiveController.CurrentTick);
        SaveSeekTime(m_LiveInfo.LiveData.GetLiveArchiveId());
    }

    /// <summary>Tells the server only once.</summary>
    public void RequestLiveArchiveEnd()
    {
        if (m_ArchiveEndApiRequested || m_ArchiveController is null)
            return;
        // Set before the request goes out, so a call made meanwhile does nothing. Initialize
        // clears it.
        m_ArchiveEndApiRequested = true;
        NetworkManager.I.Request(
            new LiveArchiveEndApi
            {
                Param =
                {
                    LiveArchiveId = m_LiveInfo.LiveData.GetLiveArchiveId(),
                    Log = TakeLog((int)m_ArchiveController.CurrentTick),
                },
            },
            false
        );
    }

    /// <summary>
    /// Copies the skips before clearing the list, so that each is handed over once. Heartbeats pass
    /// 0 as the end time; only the final request passes the current tick.
    /// </summary>
    LiveArchiveShowLog TakeLog(int endTime)
    {
        var log = new LiveArchiveShowLog { SkipLogs = [.. m_TimeSkipLogs], EndTime = endTime };
        m_TimeSkipLogs.Clear();
        return log;
    }
}
