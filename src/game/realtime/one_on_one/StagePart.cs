using Quorix.SimpleEvent;

namespace Brevant.Realtime.OneOnOne;

/// Base of the shared objects of a duel. It receives the events of the first dispatcher that it gets.
public abstract class StagePart<T> : SyncTrackHandlerBase<T>
    where T : class
{
    protected IDispatcher? m_Dispatcher;

    protected void Listen(IDispatcher dispatcher)
    {
        if (m_Dispatcher is not null)
            return;
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
    }

    public void Unbind()
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
    }

    /// Removes the object on all devices.
    public void Remove() => (Root.Exists() ? Root.Object : Object).Destroy();

    protected override void OnDestroyed()
    {
        Unbind();
        base.OnDestroyed();
    }
}
