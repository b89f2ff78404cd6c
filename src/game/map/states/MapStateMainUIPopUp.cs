/// <summary>A screen lies over the walk for a while.</summary>
public class MapStateMainUIPopUp : MapSubState<MapStateMain>
{
    public enum Event
    {
        Start = 0,
        Finish = 1,
    }

    protected override void OnStart()
    {
        m_Dispatcher.Dispatch(Event.Start);
        FrameRates.Read();
    }

    protected override void OnFinish()
    {
        m_Dispatcher.Dispatch(Event.Finish);
        FrameRates.Walk();
    }
}
