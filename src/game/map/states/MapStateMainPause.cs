public class MapStateMainPause
{
    public enum Event
    {
        Finish = 0,
    }
}
