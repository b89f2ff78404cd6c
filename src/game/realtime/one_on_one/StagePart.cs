using Quorix.SimpleEvent;

namespace Brevant.Realtime.OneOnOne;

/// <summary>Base of the shared objects of a duel. It receives the events of the first dispatcher that it gets.</summary>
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

    /// <summary>Removes the object on all devices.</summary>
    public void Remove() => (Root.Exists() ? Root.Object : Object).Destroy();

    protected override void OnDestroyed()
    {
        Unbind();
        base.OnDestroyed();
    }
}
