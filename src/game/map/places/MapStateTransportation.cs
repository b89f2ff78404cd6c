/// <summary>
/// Is a map state whose event key marks its start.
/// </summary>
public class MapStateTransportation : MapState
{
    public enum Event
    {
        OnStart = 0,
    }
}
