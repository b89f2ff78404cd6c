/// <summary>The player reads the help. The camera stands still, and the map's own screens are hidden.</summary>
public class MapStateMainHelp : MapSubState<MapStateMain>
{
    protected override void OnStart()
    {
        m_Dispatcher.Dispatch(BaseEvent.PauseCamera, true);
        m_Dispatcher.Dispatch(MapUIManager.ReceiveEvent.ShowRoot, false);
    }

    protected override void OnFinish() => m_Dispatcher.Dispatch(BaseEvent.PauseCamera, false);
}
