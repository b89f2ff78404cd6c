/// <summary>The robot rests in its tent. News is shown meanwhile, except during the first rest, which a tutorial explains.</summary>
public class MapStateMainTent : MapSubState<MapStateMain>
{
    protected override bool IsOpenToNews => !ParentState.IsTentTutorial;

    protected override void OnStart()
    {
        m_Dispatcher.Dispatch(MapTalkEventManager.ReceiveEvent.Resume);
        m_Dispatcher.Dispatch(MapMoveTalkEventManager.ReceiveEvent.Resume);
    }

    protected override void OnFinish()
    {
        m_Dispatcher.Dispatch(MapTalkEventManager.ReceiveEvent.Pause);
        m_Dispatcher.Dispatch(MapMoveTalkEventManager.ReceiveEvent.Pause);
    }
}
