using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

public class MapStateTransportationParam
{
    public int CityId;

    /// <summary>The station where the trip begins.</summary>
    public Transportation Transportation;
}

/// <summary>The state in which the robot is at a station, until it has arrived at another one or the player has changed his mind.</summary>
public class MapStateTransportation : MapState, IRequireParameter<MapStateTransportationParam>
{
    public enum Event
    {
        OnStart = 0,
    }

    public MapStateTransportationParam Parameter { get; set; }

    protected override Telling Lets => Telling.Scenes;

    protected override void OnStart()
    {
        // Talk beside the walk would wait behind the station's board, and the board for its end.
        m_Dispatcher.Dispatch(MapMoveTalkEventManager.ReceiveEvent.Finish);
        m_Dispatcher.Dispatch(Event.OnStart, Parameter);
    }

    [EventHandler(MapTransportationManager.Event.GoStateMain)]
    void GoStateMapJump() => Manager.Dispatch(Transition.Main);
}
