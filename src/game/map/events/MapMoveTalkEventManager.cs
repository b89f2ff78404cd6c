using System.Collections;
using Brevant;
using Quorix.SimpleEvent;

/// Short lines in a corner while the robot walks on.
public class MapMoveTalkEventManager : Component
{
    public enum Event
    {
        TalkPlay = 0,
        TalkEnd = 1,
    }

    public enum ReceiveEvent
    {
        Pause = 0,
        Resume = 1,
        PauseTemp = 2,
        ResumeTemp = 3,
        Finish = 4,
    }

    IDispatcher? m_Dispatcher;

    public IEnumerator Init(IDispatcher dispatcher, IMapUICreator uiCreator, bool isPaused)
    {
        m_Dispatcher = dispatcher;
        m_Dispatcher.Bind(this);
        yield break;
    }

    protected override void OnDestroyed() => m_Dispatcher?.Unbind(this);
}
