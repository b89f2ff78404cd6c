/*
 * Connects the media recorder, the track synchronizer and the connection, which turn samples and
 * track announcements into messages for the viewers. `DoInitialize` creates all three and must
 * come first; `Begin` then opens the connection. In each frame the recorders take their samples,
 * then the synchronizer repeats what is due. What the connection has sent comes back through
 * `OnRecordStreamingData`, for example for writing it to a file.
 */
using Quorix.Pelloma.Media;

namespace Quorix.Pelloma;

/// <summary>Records what performers do on this machine, and sends it to the viewers.</summary>
public sealed class LiveRecorder : Component, ILiveRecorder, IDisposable
{
    RecorderConnection? m_Connection;
    MediaRecorder? m_MediaRecorder;
    TrackInfoSynchronizer? m_Tracks;

    public event Action<object>? OnRecordStreamingData;
    public event Action<Exception?>? OnDisconnection
    {
        // Handlers can be attached only after `DoInitialize`, which creates the connection they
        // are passed on to.
        add => m_Connection!.OnDisconnection += value;
        remove => m_Connection!.OnDisconnection -= value;
    }
    /// <summary>
    /// It changes only in `OnFrame`, so that callers within one frame see the same time. It is 0
    /// before the initialization.
    /// </summary>
    public long Tick => m_MediaRecorder?.Tick ?? 0;
    public Transform transform => Transform;

    /// <summary>Makes a recorder on an object of its own. `T` is the way to the viewers, `param` its parameter.</summary>
    public static IFuture<bool> Boot<T>(object? param)
        where T : Component, IConnection, new() =>
        new SceneObject($"LiveRecorder:{typeof(T).Name}").Add<LiveRecorder>().DoInitialize<T>(param);

    public IFuture<bool> DoInitialize<T>(object? param)
        where T : Component, IConnection, new()
    {
        ServiceLocator<ILiveRecorder>.Provide(this);
        m_Connection = new RecorderConnection();
        m_Connection.OnSent += sent => OnRecordStreamingData?.Invoke(sent);
        // Samples and announcements share this timer and the generator below, so their ticks lie
        // on one time scale and their numbers come from one sequence.
        var timer = new SystemMediaTimer();
        timer.Start();
        var sequenceGenerator = new SequenceGenerator();
        m_MediaRecorder = new MediaRecorder(sequenceGenerator);
        m_MediaRecorder.SetTimer(timer);
        m_MediaRecorder.OnSend += m_Connection.SendMediaData;
        m_Tracks = new TrackInfoSynchronizer(sequenceGenerator, timer, static () => Clock.RealTime);
        m_Tracks.OnSync += m_Connection.SendSyncTrack;
        m_Tracks.OnRemove += m_Connection.SendRemoveTrack;
        return m_Connection.DoInitialize<T>(Object, param);
    }

    public T AddRecorder<T>(int trackId)
        where T : TrackRecorder, new() => m_MediaRecorder!.AddTrack<T>(trackId);

    public void SyncTrack(TrackInfo info) => m_Tracks!.SyncTrack(info);

    public void RemoveTrack(TrackInfo info) => m_Tracks!.RemoveTrack(info);

    public TrackInfo[] GetTrackInfos() => m_Tracks?.GetTrackInfos() ?? [];

    public IFuture<bool> Begin()
    {
        if (m_Connection is not null)
            return m_Connection.Start();
        // A call before the initialization gives a failed future instead of an exception, so
        // callers handle it like a connection that doesn't open.
        var failed = new Future<bool>();
        failed.Fail(new InvalidOperationException("Connectionがnullです"));
        return failed;
    }

    public IFuture<bool> Stop(bool succeeded) => m_Connection?.Stop(succeeded) ?? Brevant.FutureHelper.Successed;

    public void Dispose()
    {
        // Only the object is destroyed here; recorders and connection are released in
        // `OnDestroyed`.
        if (this.Exists())
            Object.Destroy();
    }

    protected override void OnFrame()
    {
        m_MediaRecorder?.Update();
        m_Tracks?.Update();
    }

    protected override void OnDestroyed()
    {
        // The recorders go first, so they have left their sources before the connection is closed.
        m_MediaRecorder?.Release();
        m_Connection?.OnRelease();
    }
}
