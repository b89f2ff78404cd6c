namespace Quorix.Pelloma;

/// Tells others how a live goes on. Its player calls these in every frame, and when it pauses or jumps.
public class EventObserver
{
    readonly List<MediaPlayerEventObserver> m_PlayerObserver = [];

    public void AddPlayerObserver(MediaPlayerEventObserver observer)
    {
        if (!observer.Disposed)
            m_PlayerObserver.Add(observer);
    }

    /// First in each frame.
    public void OnPreUpdate() => m_PlayerObserver.RemoveAll(observer => observer.Disposed);

    /// Milliseconds of the live.
    public void OnPostTimeUpdate(long tick)
    {
        for (var i = 0; i < m_PlayerObserver.Count; i++)
            m_PlayerObserver[i].UpdateTime(tick);
    }

    public void OnPause()
    {
        for (var i = 0; i < m_PlayerObserver.Count; i++)
            m_PlayerObserver[i].Pause();
    }

    public void OnResume()
    {
        for (var i = 0; i < m_PlayerObserver.Count; i++)
            m_PlayerObserver[i].Resume();
    }

    public void OnPreForceSync(long tick)
    {
        for (var i = 0; i < m_PlayerObserver.Count; i++)
            m_PlayerObserver[i].PreForceSync(tick);
    }

    /// It goes on from another place.
    public void OnForceSync(long tick)
    {
        for (var i = 0; i < m_PlayerObserver.Count; i++)
            m_PlayerObserver[i].ForceSync(tick);
    }
}

/// Hears of a live's player until it is disposed.
public abstract class MediaPlayerEventObserver : IDisposable
{
    public bool Disposed { get; private set; }

    public void UpdateTime(long tick)
    {
        if (!Disposed)
            OnUpdateTime(tick);
    }

    public void Pause()
    {
        if (!Disposed)
            OnPause();
    }

    public void Resume()
    {
        if (!Disposed)
            OnResume();
    }

    public void PreForceSync(long tick)
    {
        if (!Disposed)
            OnPreForceSync(tick);
    }

    public void ForceSync(long tick)
    {
        if (!Disposed)
            OnForceSync(tick);
    }

    public virtual void Dispose()
    {
        if (Disposed)
            return;
        Disposed = true;
        OnDispose();
    }

    protected virtual void OnUpdateTime(long tick) { }

    protected virtual void OnPause() { }

    protected virtual void OnResume() { }

    protected virtual void OnPreForceSync(long tick) { }

    protected virtual void OnForceSync(long tick) { }

    protected virtual void OnDispose() { }
}
