public class MapStateMainRankUp : MapSubState<MapStateMain>
{
    public enum Event
    {
        Start = 0,
        Finish = 1,
        EscapeDungeon = 2,
    }
}
