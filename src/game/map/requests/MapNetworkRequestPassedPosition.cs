using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Tells the robot's owner which places the server knows by now.</summary>
public static class MapNetworkRequestPassedPosition
{
    public enum Event
    {
        RemovePassedPosition = 0,
    }

    public static void RemovePositionData(IDispatcher dispatcher, PositionData[] positions) =>
        dispatcher.Dispatch(Event.RemovePassedPosition, positions);
}
