using Quorix.SimpleEvent;

/// <summary>An altar plays its effect; the buttons are hidden meanwhile.</summary>
public class MapStateMainAlterDirection : MapSubState<MapStateMain>
{
    public enum Event
    {
        Start = 0,
        Finish = 1,
        Close = 2,
    }

    protected override void OnStart() => m_Dispatcher.Dispatch(Event.Start);

    protected override void OnFinish() => m_Dispatcher.Dispatch(Event.Finish);

    [EventHandler(MapDungeonInside.Event.FinishAlterDirection)]
    void Close() => m_Dispatcher.Dispatch(Event.Close);
}
