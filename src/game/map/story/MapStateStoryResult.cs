public class MapStateStoryResult : MapState
{
    public enum Event
    {
        ClearMainEpisode = 0,
        StoryReload = 1,
        RequestStart = 2,
    }
}
