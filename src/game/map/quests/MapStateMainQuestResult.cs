public class MapStateMainQuestResult
{
    public enum Event
    {
        Start = 0,
        Finish = 1,
    }
}
