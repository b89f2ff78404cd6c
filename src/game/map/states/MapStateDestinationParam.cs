using Brevant;
using Brevant.Net;

/// What the folding map opens with.
public class MapStateDestinationParam
{
    public MainEpisode? Episode;
    public IGoogleMapLoadListener? LoadListener;

    /// The folding map is still open behind the choice of a story.
    public bool IsBackStorySelect;
    public SideEpisode[]? SideEpisode;
    public TimeLimitedNamedAreaEventInfo? TimeLimitedNamedAreaEventInfo;
    public Quest? FocusQuest;
    public MiniMapManager.WarpParam? WarpParam;
    public bool IsDungen,
        IsFacility;
    public QuestLocation[]? OpenQuestLocations;
    public QuestLocation? NearestQuestLocation;
    public MapQuestManager.ProgressQuestParam? ProgressQuestParam;
    public bool IsBlockUI;
}
