/*
 * Wraps each player event in a check of Disposed before it reaches the matching protected hook.
 * EventObserver calls Init when the observer is added, then the public methods; subclasses
 * override the hooks they need.
 */
namespace Quorix.Pelloma;

/// <summary>Receives the events of a live's player until it is disposed.</summary>
public abstract class MediaPlayerEventObserver : IDisposable
{
    EventObserver? m_Owner;

    public bool Disposed { get; private set; }

    public void Init(EventObserver owner) => m_Owner = owner;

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
        // Set before the rest because the owner removes the observer only at its next pre-update:
        // events that still come until then are dropped, and a Dispose called from OnDispose
        // returns at once.
        Disposed = true;
        // Null if the observer was never added.
        m_Owner?.RemovePlayerObserver(this);
        OnDispose();
    }

    protected virtual void OnUpdateTime(long tick) { }

    protected virtual void OnPause() { }

    protected virtual void OnResume() { }

    protected virtual void OnPreForceSync(long tick) { }

    protected virtual void OnForceSync(long tick) { }

    protected virtual void OnDispose() { }
}
