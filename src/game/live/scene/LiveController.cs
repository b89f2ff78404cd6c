/*
 * Builds the connection for a live, starts the loops that belong to its type, and takes everything
 * down again. Initialize resets the state and calls CreateCommunication, which subscribes to the
 * events, lets CreateCommImpl choose the source, and ends in OnStarted or OnDisconnected. The
 * future it returns is also kept in m_Initialize until the start has succeeded. Dispose saves the
 * place in a recording and releases the communication; the m_LiveInfo that all of this reads comes
 * from the LiveParam given to Initialize.
 */
using System.Collections;
using Brevant.Live;
using Quorix;
using Quorix.Pelloma;
using Quorix.Pelloma.CDN;

namespace Brevant;

/// <summary>Runs a live: it chooses the source, reports to the server, and handles the end.</summary>
public partial class LiveController : Component
{
    /// <summary>
    /// Compared by exact type in HasLoadedTracks, so a track of a derived class doesn't count.
    /// </summary>
    static readonly Type[] RequiredTracks =
    [
        typeof(AudioTrack),
        typeof(CameraTrack),
        typeof(LiveTrack),
        typeof(SceneTrack),
    ];

    Action? m_OnEndViewEventCallback,
        m_OnErrorEventCallback;
    LiveScene m_Scene;
    LiveScene.LiveParam m_LiveParam;
    PellomaCommunication? m_Communication;
    IArchiveController? m_ArchiveController;
    IHeartbeatContext? m_unloadAssetsHeartbeat;
    PlayQualityCollector? m_PlayQuality;
    Future<bool>? m_Initialize;

    public enum LiveType
    {
        Dorne = 0,
        Cdn = 1,
        Archive = 2,
        Gift = 3,
        News = 4,
        Opening = 5,
    }

    public enum Event
    {
        BindArchiveController = 0,
        HeartbeatSuccess = 1,
    }

    LiveInfo m_LiveInfo => m_LiveParam.LiveInfo;

    public static LiveController Create(SceneObject root) => root.Add<LiveController>();

    /// <summary>
    /// Only Cdn keeps its own value. Every other type, recordings included, becomes Dorne.
    /// </summary>
    internal static Net.LiveType ToWire(LiveType type) => type == LiveType.Cdn ? Net.LiveType.Cdn : Net.LiveType.Dorne;

    /// <summary>Succeeds once the live has loaded. `onError` is called for interruptions from which it may recover.</summary>
    public IFuture<bool> Initialize(LiveScene scene, LiveScene.LiveParam param, Action onEndView, Action onError)
    {
        m_Scene = scene;
        m_LiveParam = param;
        m_OnEndViewEventCallback = onEndView;
        m_OnErrorEventCallback = onError;
        // Heartbeats reads this without a null check, so lives of type Cdn and Dorne need a param
        // with IsRealtimeLive set.
        m_PlayQuality = param.IsRealtimeLive ? new PlayQualityCollector(param) : null;
        m_TimeSkipLogs.Clear();
        m_EndView = false;
        m_Disconnected = false;
        m_ArchiveEndApiRequested = false;
        m_Initialize = new Future<bool>();
        // A local copy, because OnStarted sets the field to null and may do so before
        // CreateCommunication returns.
        var initialized = m_Initialize;
        CreateCommunication();
        return initialized;
    }

    void CreateCommunication()
    {
        // The communication is reached through a static instance, so an earlier one is released
        // before the next is made.
        if (PellomaCommBase.IsValid())
            PellomaCommBase.Release();
        var communication = m_Communication = new SceneObject(
            "PellomaCommunication",
            Object
        ).Add<PellomaCommunication>();
        // Subscribed before DoInitialize, so that events during the start aren't missed.
        // Unsubscribe must name the same handlers.
        communication.OnDisconnection += OnDisconnected;
        communication.OnEndView += OnEndView;
        communication.OnCheckLiveStatus += OnCheckLiveStatus;
        communication.OnCheckNoneMessageIndicateTime += OnCheckNoneMessageIndicateTime;
        var (impl, param) = CreateCommImpl();
        communication
            .DoInitialize(impl, param, m_LiveInfo, m_Scene.Dispatcher)
            .Observe(
                (_, error) =>
                {
                    // A failed start takes the same path as a lost connection, so the viewer may
                    // be offered to rejoin.
                    if (error is not null)
                        OnDisconnected(error);
                    else
                        OnStarted(communication);
                }
            );
    }

    /// <summary>Chooses the source of the live.</summary>
    (PellomaCommImpl, object) CreateCommImpl()
    {
        switch (m_LiveInfo.LiveType)
        {
            case LiveType.Archive or LiveType.Gift or LiveType.News or LiveType.Opening:
                var archive = new PlayArchiveCdnImpl();
                m_ArchiveController = archive;
                // Sent before DoInitialize is called, so listeners have the controller before
                // playback begins.
                m_Scene.Dispatcher.Dispatch<IArchiveController>(Event.BindArchiveController, archive);
                HeartbeatManager.I.GeneralNotice.Stop();
                return (
                    archive,
                    new PlayArchiveCdnImpl.Param
                    {
                        ArchiveId = m_LiveInfo.LiveData.GetLiveArchiveId(),
                        CdnResource = m_LiveInfo.DataSet!.CdnResource,
                        StartTick = m_LiveInfo.StartTick,
                    }
                );
            case LiveType.Cdn:
                // Heartbeats start here, before the connection stands, and replace the general
                // ones.
                BeginHeartbeat(m_LiveInfo.LiveData.GetLiveId());
                // The clock is passed as a function and read at each use, so corrections made by
                // OnHeartbeatSuccess take effect during play.
                return (
                    new PlayCdnImpl(),
                    new PlayCdnImpl.Param
                    {
                        UnixtimeMillisecond = () => TimeManager.I.RealUnixtimeMillisecond,
                        CdnResource = RealtimeResource(),
                    }
                );
            case LiveType.Dorne:
                BeginHeartbeat(m_LiveInfo.LiveData.GetLiveId());
                return (
                    new PellomaCommConnectionImpl<DorneSyncConnection>(),
                    new DorneSyncConnection.Param([m_LiveParam.DorneAuthInfo!], RealtimeResource(), IsActor: false)
                );
            default:
                throw new InvalidOperationException("指定の内部実装が見つかりませんでした。");
        }
    }

    RealtimeCdnResource RealtimeResource() => new(m_LiveInfo.DataSet!.CdnResource, m_LiveInfo.DataSet.CdnCacheKey);

    void OnStarted(PellomaCommunication communication)
    {
        m_PlayQuality?.Start();
        // Runs only until the first media data arrives; the heartbeats go on.
        if (communication.IsRealtimeLive)
            m_BeginPolling = Run(BeginPolling(communication, m_LiveInfo.LiveData.GetLiveId()));
        if (m_LiveInfo.LiveType == LiveType.Archive)
        {
            // Uses the same field as the realtime polling, so StopPolling covers both.
            m_BeginPolling = Run(BeginArchivePolling(m_LiveInfo.LiveData.GetLiveArchiveId()));
            m_ArchiveUpdateSeekTimePolling = Run(BeginArchiveSeekTimePolling(m_LiveInfo.LiveData.GetLiveArchiveId()));
        }
        m_unloadAssetsHeartbeat = new UnloadAssetsHeartbeatInvoker();
        HeartbeatManager.I.Add(m_unloadAssetsHeartbeat);
        m_unloadAssetsHeartbeat.Start();
        m_Initialize?.Success(true);
        // Cleared so that a later disconnection can't fail a start that has already succeeded.
        m_Initialize = null;
    }

    /// <summary>Waits until stage, camera and sound have loaded, and no track is loading.</summary>
    public IEnumerator WaitTrackLoading()
    {
        // The lock is held until this iterator finishes or is disposed. Without a communication
        // there is no lock, and the wait ends at once.
        using var block = m_Communication?.BlockLoading.HandledLock();
        yield return WaitFor.While(() => m_Communication.Exists() && !HasLoadedTracks(m_Communication));
    }

    static bool HasLoadedTracks(PellomaCommunication communication)
    {
        // Before any track exists the list is empty: nothing is loading, but the required types
        // are missing, so the result is false and the wait goes on.
        var tracks = communication.Tracks?.Provider.GetTracks().ToList() ?? [];
        return !tracks.Exists(track => track.IsLoading)
            && RequiredTracks.All(type => tracks.Exists(track => track.GetType() == type));
    }

    protected override void OnLateFrame() => m_PlayQuality?.Update();

    public void OnAppPause() => m_PlayQuality?.OnAppPause();

    public void Dispose()
    {
        // Comes first, while the communication that plays the recording is still there to give its
        // position.
        KeepPlace();
        HideIndicator();
        m_BeginHeartbeat?.Stop();
        if (m_Communication.Exists())
        {
            // Unsubscribes before the release, so that taking the connection down isn't reported
            // as a disconnection. After OnEndView the handlers are already gone, and removing them
            // again does nothing.
            Unsubscribe(m_Communication);
            PellomaCommBase.Release();
            m_Communication.Object.Destroy();
        }
        // Lets WaitTrackLoading end, and makes a second Dispose skip the block above.
        m_Communication = null;
        // The heartbeat exists only after OnStarted, and the manager may already be gone. Cleanup
        // that must run in these cases too belongs above this return.
        if (m_unloadAssetsHeartbeat is null || !HeartbeatManager.IsValid())
            return;
        m_unloadAssetsHeartbeat.Stop();
        HeartbeatManager.I.Remove(m_unloadAssetsHeartbeat);
        m_unloadAssetsHeartbeat = null;
    }

    void Unsubscribe(PellomaCommunication communication)
    {
        communication.OnDisconnection -= OnDisconnected;
        communication.OnEndView -= OnEndView;
        communication.OnCheckLiveStatus -= OnCheckLiveStatus;
        communication.OnCheckNoneMessageIndicateTime -= OnCheckNoneMessageIndicateTime;
    }
}
