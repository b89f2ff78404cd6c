/// <summary>The player reads the help. The camera stands still, and the map's own screens are hidden.</summary>
public class MapStateMainHelp : MapSubState<MapStateMain>
{
    protected override void OnStart()
    {
        m_Dispatcher.Dispatch(BaseEvent.PauseCamera, true);
        m_Dispatcher.Dispatch(MapUI3DManager.ReceiveEvent.ShowUI, false);
        m_Dispatcher.Dispatch(MapUIManager.ReceiveEvent.ShowRoot, false);
        FrameRates.Read();
    }

    protected override void OnFinish()
    {
        m_Dispatcher.Dispatch(BaseEvent.PauseCamera, false);
        m_Dispatcher.Dispatch(MapUI3DManager.ReceiveEvent.ShowUI, true);
        FrameRates.Walk();
    }
}
