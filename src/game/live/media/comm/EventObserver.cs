using Quorix.Pelloma.Media;

namespace Quorix.Pelloma;

/// <summary>Callbacks for the live's update loop. `AddNextPreUpdateEvent` and `AddTimeObserver` can be called from any thread; all callbacks run on the main thread.</summary>
public sealed class EventObserver(MediaTimeline timeline)
{
    readonly List<IPreUpdateObserver> m_PreUpdate = [];
    readonly List<IPostUpdateObserver> m_PostUpdate = [];
    readonly Queue<ObserverContext> m_NextPreUpdateObserver = [];
    readonly TimelineObserver m_TimelineObserver = new(timeline);
    readonly List<MediaPlayerEventObserver> m_PlayerObserver = [];

    /// <summary>Runs the action once, before the next frame's other work.</summary>
    public IObserverContext AddNextPreUpdateEvent(Action action)
    {
        var context = new ObserverContext(action);
        lock (m_NextPreUpdateObserver)
            m_NextPreUpdateObserver.Enqueue(context);
        return context;
    }

    public void AddPreUpdate(IPreUpdateObserver observer) => m_PreUpdate.Add(observer);

    public void RemovePreUpdate(IPreUpdateObserver observer) => m_PreUpdate.Remove(observer);

    /// <summary>These observers run when the time has moved on, before the players.</summary>
    public void AddPostUpdate(IPostUpdateObserver observer) => m_PostUpdate.Add(observer);

    public void RemovePostUpdate(IPostUpdateObserver observer) => m_PostUpdate.Remove(observer);

    /// <summary>Runs the action in the first frame in which the live is past that millisecond.</summary>
    public IObserverContext AddTimeObserver(long tick, Action action)
    {
        var context = new ObserverContext(action);
        m_TimelineObserver.Add(context, tick);
        return context;
    }

    /// <summary>Adds an observer, unless it is already disposed.</summary>
    public void AddPlayerObserver(MediaPlayerEventObserver observer)
    {
        if (observer.Disposed)
            return;
        observer.Init(this);
        m_PlayerObserver.Add(observer);
    }

    public void RemovePlayerObserver(MediaPlayerEventObserver observer) =>
        AddNextPreUpdateEvent(() => m_PlayerObserver.Remove(observer));

    /// <summary>Called first in each frame.</summary>
    public void OnPreUpdate()
    {
        while (true)
        {
            ObserverContext? next;
            lock (m_NextPreUpdateObserver)
                if (!m_NextPreUpdateObserver.TryDequeue(out next))
                    break;
            next.Invoke();
        }
        for (var i = 0; i < m_PreUpdate.Count; i++)
            m_PreUpdate[i].PreUpdate();
    }

    /// <summary>Milliseconds of the live.</summary>
    public void OnPostTimeUpdate(long tick)
    {
        m_TimelineObserver.Update();
        for (var i = 0; i < m_PlayerObserver.Count; i++)
            m_PlayerObserver[i].UpdateTime(tick);
        for (var i = 0; i < m_PostUpdate.Count; i++)
            m_PostUpdate[i].PostUpdate();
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

    /// <summary>Lets the players go on from another place.</summary>
    public void OnForceSync(long tick)
    {
        for (var i = 0; i < m_PlayerObserver.Count; i++)
            m_PlayerObserver[i].ForceSync(tick);
    }

    public void Clear()
    {
        lock (m_NextPreUpdateObserver)
            m_NextPreUpdateObserver.Clear();
        m_PreUpdate.Clear();
        m_PostUpdate.Clear();
        m_PlayerObserver.Clear();
    }
}

public interface IPreUpdateObserver
{
    void PreUpdate();
}

public interface IPostUpdateObserver
{
    void PostUpdate();
}
