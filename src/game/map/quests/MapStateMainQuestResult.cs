/// <summary>A quest is done: the walk waits until the player has what it brought.</summary>
public class MapStateMainQuestResult : MapSubState<MapStateMain>
{
    public enum Event
    {
        Start = 0,
        Finish = 1,
    }

    protected override void OnStart()
    {
        m_Dispatcher.Dispatch(Event.Start);
        m_Dispatcher.Dispatch(MapTalkEventManager.ReceiveEvent.Resume);
        FrameRates.Walk();
    }

    protected override void OnFinish()
    {
        m_Dispatcher.Dispatch(Event.Finish);
        m_Dispatcher.Dispatch(MapTalkEventManager.ReceiveEvent.Pause);
        FrameRates.Read();
    }
}
