public class MapStateMainUIPopUp
{
    public enum Event
    {
        Start = 0,
        Finish = 1,
    }
}
