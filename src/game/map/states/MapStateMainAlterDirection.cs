public class MapStateMainAlterDirection
{
    public enum Event
    {
        Finish = 0,
        Close = 1,
        Start = 2,
    }
}
