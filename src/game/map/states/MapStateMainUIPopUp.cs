public class MapStateMainUIPopUp : MapSubState<MapStateMain>
{
    public enum Event
    {
        Start = 0,
        Finish = 1,
    }
}
