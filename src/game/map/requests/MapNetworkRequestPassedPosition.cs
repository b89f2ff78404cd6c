using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Tells the player manager which reported positions have reached the server.</summary>
public static class MapNetworkRequestPassedPosition
{
    public enum Event
    {
        RemovePassedPosition = 0,
    }

    public static void RemovePositionData(IDispatcher dispatcher, PositionData[] positions) =>
        dispatcher.Dispatch(Event.RemovePassedPosition, positions);
}
