public class MapStateMainAlterDirection : MapSubState<MapStateMain>
{
    public enum Event
    {
        Finish = 0,
        Close = 1,
        Start = 2,
    }
}
