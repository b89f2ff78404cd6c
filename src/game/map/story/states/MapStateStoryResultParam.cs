using Brevant.Net;

/// What a battle, or an arrival, means for the story.
public class MapStateStoryResultParam
{
    public MapEnemy? Enemy;

    /// What the walk that follows needs to know.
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

    /// The part isn't over: more battles must follow.
    public bool IsNotClearResult;

    /// The script has something to say.
    public bool IsPlayStory;
    public bool IsNextStory;
    public SceneObject? StoryBossClearRef;
}
