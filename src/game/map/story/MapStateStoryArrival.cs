public class MapStateStoryArrival
{
    public enum Event
    {
        SideStoryClear = 0,
    }
}
