public class MapStateMainDefault : MapSubState<MapStateMain>
{
    public enum Event
    {
        Start = 0,
        Finish = 1,
        RequestRegionChangeSubTransition = 2,
        RequestRegionChangeTransition = 3,
    }

    public enum ReceiveEvent
    {
        RequestShowLocationUI = 0,
        RequestStartChangeRegion = 1,
    }
}
