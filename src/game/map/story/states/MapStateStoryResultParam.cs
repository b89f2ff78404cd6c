using Brevant.Net;

/// <summary>What a battle, or an arrival, means for the story.</summary>
public class MapStateStoryResultParam
{
    public MapEnemy? Enemy;

    /// <summary>What the walk that follows needs to know.</summary>
    public MapStateMainParam MainParam = new();
    public IMapUIStacker UIStacker;
    public IMapUICreator UICreator;
    public bool IsSpeedClear;
    public CommonItem[] TotalItems = [];
    public string ActName = "",
        EpisodeName = "";
    public MapPelloma? Pelloma;
    public bool IsSideStory;
    public KizunaPointUp? KizunaPointUp;

    /// <summary>The part isn't over: more battles must follow, or the server has refused its end.</summary>
    public bool IsNotClearResult;

    /// <summary>The script has something to say.</summary>
    public bool IsPlayStory;
    public bool IsNextStory;
    public SceneObject? StoryBossClearRef;

    /// <summary>The player has fought in his own room.</summary>
    public bool IsAR;
}
