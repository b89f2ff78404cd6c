using Brevant.Net;

namespace LocalServers.Tables;

/// A small story as its table tells it. Its text is `stories/Other/` with its id.
sealed class SideStory
{
    /// The same for everybody.
    public SideEpisode Episode { get; }

    /// The part of the main story that must be over.
    public int Part { get; }
    public CommonItem[] Reward { get; }

    public SideStory(CsvRow row)
    {
        Episode = row.Read<SideEpisode>();
        Episode.Status = SideEpisodeStatus.New;
        Part = row.Number("part");
        Reward = row.Items("reward");
    }
}
