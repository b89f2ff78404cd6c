using Quorix;
using Quorix.SimpleEvent;

/// <summary>The robot is inside a facility.</summary>
public class MapStateMainFacility : MapSubState<MapStateMain>, IRequireParameter<MapFacilityBehavior.FacilityInfo?>
{
    public enum Event
    {
        /// <summary>With the `FacilityInfo`.</summary>
        Start = 0,
    }

    public MapFacilityBehavior.FacilityInfo? Parameter { get; set; }
    protected override bool IsOpenToNews => true;

    protected override void OnStart()
    {
        if (Parameter is not null)
            m_Dispatcher.Dispatch(Event.Start, Parameter);
        m_Dispatcher.Dispatch(MapTalkEventManager.ReceiveEvent.Resume);
        m_Dispatcher.Dispatch(MapMoveTalkEventManager.ReceiveEvent.Resume);
        m_Dispatcher.Dispatch(MapNoticeManager.ReceiveEvent.Resume);
    }

    protected override void OnFinish()
    {
        m_Dispatcher.Dispatch(MapTalkEventManager.ReceiveEvent.Pause);
        m_Dispatcher.Dispatch(MapMoveTalkEventManager.ReceiveEvent.Pause);
        m_Dispatcher.Dispatch(MapNoticeManager.ReceiveEvent.Pause);
    }

    [EventHandler(MapFacilityManager.Event.Finish)]
    void Leave() => m_Dispatcher.Dispatch(MapStateMain.ReceiveEvent.BackSubState);
}
