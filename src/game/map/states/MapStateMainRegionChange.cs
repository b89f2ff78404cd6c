using Quorix;
using Quorix.SimpleEvent;

public class MapStateMainRegionChangeParam
{
    /// <summary>True for a new town, false for a new prefecture.</summary>
    public bool IsChangeCity;
}

/// <summary>The sign of a new region shows, while the robot walks on.</summary>
public class MapStateMainRegionChange : MapSubState<MapStateMain>, IRequireParameter<MapStateMainRegionChangeParam?>
{
    public enum Event
    {
        Start = 0,

        /// <summary>With `IsChangeCity`.</summary>
        ShowUI = 1,
        Finish = 2,
        Complete = 3,
    }

    public MapStateMainRegionChangeParam? Parameter { get; set; }

    protected override void OnStart()
    {
        m_Dispatcher.Dispatch(Event.Start);
        m_Dispatcher.Dispatch(Event.ShowUI, Parameter?.IsChangeCity == true);
    }

    protected override void OnFinish() => m_Dispatcher.Dispatch(Event.Finish);

    [EventHandler(MapUserLocation.Event.OnHideUI)]
    void OnHidden() => m_Dispatcher.Dispatch(Event.Complete);
}
