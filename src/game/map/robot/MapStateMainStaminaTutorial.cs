/// <summary>The player learns what to do when the robot is tired.</summary>
public class MapStateMainStaminaTutorial : MapSubState<MapStateMain>
{
    protected override void OnStart()
    {
        m_Dispatcher.Dispatch(MapTalkEventManager.ReceiveEvent.Resume);
        m_Dispatcher.Dispatch(MapNoticeManager.ReceiveEvent.Resume);
    }

    protected override void OnFinish()
    {
        m_Dispatcher.Dispatch(MapTalkEventManager.ReceiveEvent.Pause);
        m_Dispatcher.Dispatch(MapNoticeManager.ReceiveEvent.Pause);
    }
}
