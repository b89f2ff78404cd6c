/// <summary>
/// Declares two separate sets of numbered events, without state or behaviour.
/// </summary>
public class MapUserLocation
{
    public enum Event
    {
        OnHideUI = 3,
    }

    public enum ReceiveEvent
    {
        ImmediateEndUI = 0,
        Pause = 1,
        Resume = 2,
    }
}
