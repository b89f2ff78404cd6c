namespace Quorix.Pelloma.Media;

/// <summary>Makes something to see or hear out of a track's samples. Each frame it uses those up to `Timeline.Tick`.</summary>
public abstract class TrackPlayer : IDisposable
{
    PellomaCommBase m_Comm;
    bool m_Disposed;

    /// <summary>When a player is updated: later ones find objects where earlier ones moved them.</summary>
    public enum PlayerUpdateType
    {
        Pre = 0,
        Normal = 1,
        Post = 2,
    }

    /// <summary>The track's id.</summary>
    public int Id { get; private set; }
    public MediaTimeline Timeline { get; private set; }
    public MediaWorld? World { get; set; }
    public virtual PlayerUpdateType UpdateType => PlayerUpdateType.Pre;
    protected bool IsRealtimeLive => m_Comm.IsRealtimeLive;
    protected bool CanAudioBuffering => m_Comm.CanAudioBuffering;

    public void Initialize(int id, PellomaCommBase comm, MediaTimeline timeline, MediaWorld? world)
    {
        Id = id;
        m_Comm = comm;
        Timeline = timeline;
        World = world;
        OnInitialize();
    }

    public void SwapWorld(MediaWorld? world)
    {
        OnSwapWorld(World, world);
        World = world;
    }

    public void Release() => Dispose();

    public void Dispose()
    {
        if (m_Disposed)
            return;
        m_Disposed = true;
        Timeline.RemoveTrackPlayer(this);
        OnDispose();
    }

    /// <summary>Creates the receivers of the player.</summary>
    protected virtual void OnInitialize() { }

    public virtual void Update() { }

    /// <summary>Called after a jump in the recording. The receivers are empty by then.</summary>
    public virtual void OnForceSync(long tick) { }

    public virtual void OnPause() { }

    public virtual void OnResume() { }

    protected virtual void OnSwapWorld(MediaWorld? from, MediaWorld? to) { }

    protected virtual void OnDispose() { }

    protected TrackDataReceiver<T> AddReceiver<T>()
        where T : MediaTrackData => Timeline.AddReceiver<T>(Id);

    protected TrackDataReceiver<T>? GetReceiver<T>()
        where T : MediaTrackData => Timeline.GetReceiver<T>(Id);
}
