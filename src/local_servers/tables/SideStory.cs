using Brevant.Net;

namespace LocalServers.Tables;

/// <summary>A small story as its table tells it. Its text is `stories/Other/` with its id.</summary>
sealed class SideStory
{
    /// <summary>The same for everybody.</summary>
    public SideEpisode Episode { get; }

    /// <summary>The part of the main story that must be over.</summary>
    public int Part { get; }
    public CommonItem[] Reward { get; }

    public SideStory(CsvRow row, int part)
    {
        Episode = row.Read<SideEpisode>();
        Episode.Status = SideEpisodeStatus.New;
        Part = part;
        Reward = row.Items("reward");
    }
}
