using Brevant;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.Logging;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Quorix.Pelloma;

/// <summary>
/// The current live, with its clock and tracks. A `PellomaCommImpl` receives its data.
/// The application derives its own and registers its tracks in `OnInitialize`.
/// </summary>
public abstract partial class PellomaCommBase : Singleton<PellomaCommBase>, ITrackInfoProvider, IDisposable
{
    public static readonly LogContext Log = LibraryLogs.Context.CreateContext("pelloma", LogForwardMode.Mixed);

    TypeEventHandler m_MessageEventHandler = new();
    ArchiveSkipableHandler? m_SkipableHandler;
    PellomaCommImpl? m_Impl;

    protected PellomaCommBase() => Observer = new EventObserver(Timeline);

    public MediaTimeline Timeline { get; } = new();
    public EventObserver Observer { get; }

    // These three are there as soon as the transport is.
    public MediaPlayer? Player { get; private set; }
    public TrackManager? Tracks { get; private set; }
    public TrackObjectManager? Objects { get; private set; }

    public IDispatcher? Dispatcher { get; private set; }
    public int LiveID { get; private set; }

    /// <summary>True once the first sample of a track has arrived.</summary>
    public bool HasMediaData { get; private set; }

    /// <summary>Locked while the application waits for the tracks to load: then objects are created as fast as they can.</summary>
    public SimpleLocker BlockLoading { get; } = new();

    public bool Initialized => m_Impl?.IsInitialized == true;

    /// <summary>True when the live is broadcast right now; otherwise it is a recording, which can be paused and sent to another place.</summary>
    public virtual bool IsRealtimeLive => m_Impl?.IsRealtimeLive == true;
    public bool CanAudioBuffering => m_Impl?.CanAudioBuffering == true;
    public bool IsSeekable => Tracks?.Provider.IsArchiveSeekable == true && m_SkipableHandler?.IsSeekable == true;
    public bool IsSkipable => Tracks?.Provider.IsArchiveSkipable == true && m_SkipableHandler?.IsSkipable == true;

    /// <summary>Starts the live over the given transport, which defines the parameter. Completes when the live has started.</summary>
    public virtual IFuture<bool> DoInitialize(
        PellomaCommImpl impl,
        object? param,
        int liveId,
        IDispatcher? dispatcher,
        LiveGamePrepare[]? liveGamePrepares
    )
    {
        m_Impl = impl;
        LiveID = liveId;
        Dispatcher = dispatcher;
        dispatcher?.Bind(impl);
        m_SkipableHandler = new ArchiveSkipableHandler(dispatcher);
        impl.Comm = this;
        return impl.Initialize(this, param)
            .ObserveSuccess(_ => OnInitImpl(dispatcher, liveGamePrepares))
            .Concat(_ => StartImpl())
            .Expand();
    }

    /// <summary>Override this to register the components of the tracks with `Tracks.Provider.Register`.</summary>
    protected virtual void OnInitialize() { }

    public IFuture<bool> Stop() => m_Impl?.Stop() ?? FutureHelper.Successed;

    public void Dispose()
    {
        if (this.Exists())
            Object.Destroy();
    }

    public TrackInfo[] GetTrackInfos() => Tracks?.GetTrackInfos() ?? [];

    public void SendVoteSelection(VoteSelection selection) => m_Impl?.SendVoteSelection(selection);

    public void UpdateCdnResource(CdnResource resource) => m_Impl?.UpdateCdnResource(resource);

    /// <summary>Handles every message of the live.</summary>
    public void OnMessage(object? message)
    {
        if (!Disconnected)
            OnMessageImpl(message);
    }

    internal void OnMessageImpl(object? message)
    {
        m_UpdateMessageTimeout = true;
        if (message is MediaTrackData data)
        {
            Player?.Dispatch(data);
            HasMediaData = true;
        }
        else
            m_MessageEventHandler.Dispatch(message);
    }

    /// <summary>For messages that are neither samples nor tracks, such as a game's commands.</summary>
    public TypeEventHandler MessageEventHandler => m_MessageEventHandler;

    protected override void OnFrame()
    {
        Observer.OnPreUpdate();
        if (Player is not null)
        {
            Player.UpdateTime();
            Observer.OnPostTimeUpdate(Player.MainTimeline.Tick);
            Player.UpdateTrack();
        }
        Tracks?.Update();
        Objects?.Update();
        CheckNoneMessageTimeout();
        CheckNoneMessageIndicateTime();
    }

    protected override void OnRelease()
    {
        if (m_Impl is not null)
            Dispatcher?.Unbind(m_Impl);
        Observer.Clear();
        Player?.Release();
        Objects?.Release();
        Tracks?.Release();
        m_Impl?.OnRelease();
        m_SkipableHandler?.Dispose();
    }

    void OnInitImpl(IDispatcher? dispatcher, LiveGamePrepare[]? liveGamePrepares)
    {
        if (!this.Exists())
            return;
        Tracks = new TrackManager(this, dispatcher, liveGamePrepares);
        Objects = new TrackObjectManager(this, dispatcher);
        Player = new MediaPlayer(this, Timeline);
        m_MessageEventHandler = new TypeEventHandler();
        m_MessageEventHandler.Add<SyncTrackData>(Tracks.SyncSchedule);
        m_MessageEventHandler.Add<RemoveTrackData>(Tracks.RemoveSchedule);
        m_MessageEventHandler.Add<FinishLiveRequest>(OnRecvFinishLiveRequest);
        OnInitialize();
    }

    IFuture<bool> StartImpl()
    {
        if (this.Exists())
            return m_Impl!.Start();
        var gone = new Future<bool>();
        gone.Fail(new AlreadyDestroyedException("PellomaCommBase already destroyed"));
        return gone;
    }

    void OnRecvFinishLiveRequest(FinishLiveRequest request)
    {
        if (request.Succeeded)
            Stop();
        else
            Disconnection(new DorneDisconnectedException(Dorne.DisconnectReason.RuravazoAbend));
    }
}
