/*
 * Turns the untyped calls of ITrack into typed hooks that a concrete track overrides. Initialize
 * stores the live, the information and the main timeline and then calls OnInitialize; Sync and
 * ForceSync replace the information before they call their hooks. Within the hooks a track adds
 * players and receivers and hands its resources to Manage. Dispose ends all this and lets go of
 * the live, so the helpers that need the live or its timeline belong between Initialize and
 * Dispose.
 */
using Quorix.Pelloma.Media;

namespace Quorix.Pelloma;

/// <summary>Base of the application's tracks. It keeps the latest information, and disposes the track's resources with it.</summary>
public abstract class TrackBase<T> : Component, ITrack, ITrack<T>
    where T : TrackInfo
{
    PellomaCommBase? m_Comm;
    T? m_Info;
    MediaTimeline m_Timeline;
    List<IDisposable?>? m_Disposables;

    public PellomaCommBase? Comm => m_Comm;
    public MediaWorld? World => m_Comm?.World;
    public MediaTimeline Timeline => m_Timeline;
    public virtual T Info => m_Info!;
    public virtual bool IsArchiveSeekable => true;
    public virtual bool IsArchiveSkipable => true;
    public virtual bool IsLoading { get; protected set; }
    public virtual bool IsService { get; set; }

    void ITrack.Initialize(PellomaCommBase comm, TrackInfo info)
    {
        m_Comm = comm;
        m_Info = info as T;
        // The player must exist by now. The fields are set before the hook, because AddPlayer and
        // PreRegisterDataReceiver use them.
        m_Timeline = comm.Player!.MainTimeline;
        // The cast throws for information of another class, so the hook never gets null in its
        // place.
        OnInitialize((T)info);
    }

    void ITrack.Sync(TrackInfo info)
    {
        m_Info = info as T;
        OnSync(m_Info!);
    }

    void ITrack.ForceSync(long tick, TrackInfo info)
    {
        m_Info = info as T;
        OnForceSync(tick, m_Info!);
    }

    void ITrack.PostForceSync(long tick) => OnPostForceSync(tick, m_Info!);

    void ITrack<T>.OnInitialize(T info) => OnInitialize(info);

    void ITrack<T>.OnSync(T info) => OnSync(info);

    void ITrack<T>.OnForceSync(long tick, T info) => OnForceSync(tick, info);

    void ITrack<T>.OnPostForceSync(long tick, T info) => OnPostForceSync(tick, info);

    public virtual void AutoDispose()
    {
        // Runs first, while the managed resources and the live are still there.
        OnAutoDispose();
        Dispose();
    }

    public virtual void Dispose()
    {
        foreach (var owned in m_Disposables ?? [])
            owned?.Dispose();
        // Emptied so that a second call doesn't dispose the same objects again.
        m_Disposables?.Clear();
        // The hook finds the managed objects already disposed, but Comm, World and Info still set.
        OnDispose();
        if (this.Exists())
            Object.Destroy();
        if (m_Comm.Exists() && m_Info is not null)
            m_Comm.Player?.OnRemoveTrack(m_Info.TrackID);
        // Comes last, since the hook and the player's notification above need it.
        m_Comm = null;
    }

    public virtual void OnPause() { }

    public virtual void OnResume() { }

    /// <summary>Called with the first information, before the live reaches it.</summary>
    protected abstract void OnInitialize(T info);

    protected abstract void OnSync(T info);

    /// <summary>
    /// A jump counts as an ordinary update unless the track overrides this.
    /// </summary>
    protected virtual void OnForceSync(long tick, T info) => OnSync(info);

    protected virtual void OnPostForceSync(long tick, T info) { }

    protected virtual void OnAutoDispose() { }

    protected virtual void OnDispose() { }

    /// <summary>Adds a player for this track's samples. `Manage` disposes it with the track.</summary>
    protected TPlayer AddPlayer<TPlayer>(TrackInfo info)
        where TPlayer : TrackPlayer, new() => m_Comm!.Player!.AddTrackPlayer<TPlayer>(info);

    /// <summary>
    /// Does nothing once the track is disposed, as the live is null then.
    /// </summary>
    protected void RemovePlayer(TrackPlayer player) => m_Comm?.Player?.RemoveTrackPlayer(player);

    /// <summary>Collects samples for a player that comes later.</summary>
    protected TrackDataReceiver<TData> PreRegisterDataReceiver<TData>()
        where TData : MediaTrackData => m_Timeline.AddReceiver<TData>(m_Info!.TrackID);

    /// <summary>Disposed with the track.</summary>
    protected TDisposable Manage<TDisposable>(TDisposable owned)
        where TDisposable : IDisposable
    {
        (m_Disposables ??= []).Add(owned);
        return owned;
    }

    /// <summary>
    /// Takes an object out of the track's care before the track ends. With `dispose` false it stays
    /// alive and the caller must dispose it; otherwise the returned object is already disposed.
    /// </summary>
    protected TDisposable? Unmanage<TDisposable>(TDisposable? owned, bool dispose = true)
        where TDisposable : class, IDisposable
    {
        if (owned is null)
            return null;
        if (dispose)
            owned.Dispose();
        m_Disposables?.Remove(owned);
        return owned;
    }
}
