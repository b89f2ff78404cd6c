public class MapStateMainFacility
{
    public enum Event
    {
        Start = 0,
    }
}
