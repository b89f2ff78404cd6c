/*
 * Hands the facility's info to the listeners on start and sends `BackSubState` to `MapStateMain`
 * once the facility manager reports the end.
 */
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
    protected override Telling Lets => Telling.Scenes | Telling.Chatter | Telling.Notices | Telling.News;

    protected override void OnStart()
    {
        // Without info the sub-state is entered all the same, but no `Start` goes out.
        if (Parameter is not null)
            m_Dispatcher.Dispatch(Event.Start, Parameter);
    }

    [EventHandler(MapFacilityManager.Event.Finish)]
    void Leave() => m_Dispatcher.Dispatch(MapStateMain.ReceiveEvent.BackSubState);
}
