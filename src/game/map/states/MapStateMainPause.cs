public class MapStateMainPause : MapSubState<MapStateMain>
{
    public enum Event
    {
        Finish = 0,
    }
}
