/*
 * Collects observers through dispatcher events and asks them anew whenever a property is read, so
 * a changed answer counts at once. PellomaCommBase joins the result with that of its track
 * provider.
 */
using Quorix.SimpleEvent;

namespace Quorix.Pelloma;

/// <summary>Stage objects register here with the event `Register`, to forbid jumps that they can't follow in a recording.</summary>
public sealed class ArchiveSkipableHandler : IDisposable
{
    readonly IDispatcher? m_dispatcher;
    readonly List<ISkipableObserver> m_observers = [];

    public enum ReceivedEvent
    {
        Register = 0,
        Unregister = 1,
    }

    public ArchiveSkipableHandler(IDispatcher? dispatcher)
    {
        m_dispatcher = dispatcher;
        dispatcher?.Bind(this);
    }

    /// <summary>
    /// One observer's false is enough to forbid it; with none registered, or without a dispatcher,
    /// this is true.
    /// </summary>
    public bool IsSkipable => m_observers.TrueForAll(observer => observer.IsSkipable);
    public bool IsSeekable => m_observers.TrueForAll(observer => observer.IsSeekable);

    public void Dispose() => m_dispatcher?.Unbind(this);

    [EventHandler(ReceivedEvent.Register)]
    void Register(ISkipableObserver observer) => m_observers.Add(observer);

    /// <summary>
    /// Removes one entry, so an observer registered twice must be unregistered twice.
    /// </summary>
    [EventHandler(ReceivedEvent.Unregister)]
    void Unregister(ISkipableObserver observer) => m_observers.Remove(observer);
}

public interface ISkipableObserver
{
    bool IsSkipable { get; }
    bool IsSeekable { get; }
}
