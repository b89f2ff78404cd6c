public class MapStateTransportation
{
    public enum Event
    {
        OnStart = 0,
    }
}
