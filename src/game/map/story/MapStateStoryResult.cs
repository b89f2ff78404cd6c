using Brevant.Net;

public class MapStateStoryResult : MapState
{
    public enum Event
    {
        ClearMainEpisode = 0,
        StoryReload = 1,
        RequestStart = 2,
    }

    /// The next part begins on the server while the last one's end is shown.
    public class Param
    {
        public MainEpisode MainEpisode;
        public Action? OnComplete;
    }
}
