using Brevant;
using Quorix.SimpleEvent;

/// Plays talks that other scripts ask for, one after another, in the moments that the map's states leave for them.
public class MapTalkEventManager : Component
{
    public enum Event
    {
        PlayEvent = 0,
        EndAllEvent = 1,
    }

    public enum ReceiveEvent
    {
        Pause = 0,
        Resume = 1,
    }

    IDispatcher? m_Dispatcher;

    public void Init(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        m_Dispatcher.Bind(this);
    }

    protected override void OnDestroyed() => m_Dispatcher?.Unbind(this);
}
