public class MapStateStoryClear
{
    public enum Event
    {
        StartRankUp = 0,
        FinishRankUp = 1,
    }
}
