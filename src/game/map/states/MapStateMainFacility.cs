public class MapStateMainFacility : MapSubState<MapStateMain>
{
    public enum Event
    {
        Start = 0,
    }
}
