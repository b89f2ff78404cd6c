public class MapStateMainRankUp
{
    public enum Event
    {
        Start = 0,
        Finish = 1,
        EscapeDungeon = 2,
    }
}
