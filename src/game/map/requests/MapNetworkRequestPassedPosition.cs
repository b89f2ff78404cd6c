using Brevant.Net;
using Quorix.SimpleEvent;

/// Tells the robot's owner which places the server knows by now.
public static class MapNetworkRequestPassedPosition
{
    public enum Event
    {
        RemovePassedPosition = 0,
    }

    public static void RemovePositionData(IDispatcher dispatcher, PositionData[] positions) =>
        dispatcher.Dispatch(Event.RemovePassedPosition, positions);
}
