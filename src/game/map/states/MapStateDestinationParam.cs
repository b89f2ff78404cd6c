using Brevant;
using Brevant.Net;

/// <summary>What the folding map opens with.</summary>
public class MapStateDestinationParam
{
    public MainEpisode? Episode;
    public IGoogleMapLoadListener? LoadListener;

    /// <summary>The folding map is still open behind the choice of a story.</summary>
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
