using Brevant.Net;

public class MapStateStorySelectParam
{
    public MainEpisode? Episode;

    /// The folding map is open behind it.
    public bool IsPrevMiniMap;
}
