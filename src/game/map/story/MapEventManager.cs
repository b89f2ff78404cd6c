using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// Runs the story's scripts on the map, and knows for them how far the walk and its battles have come.
public class MapEventManager : EventManager
{
    MapEpisodeEnemyResult m_EnemyResult = new();

    public MainEpisode? Episode { get; private set; }

    /// The script is an episode's opening.
    public bool IsOpening { get; private set; }

    /// The user still walks towards the episode's place.
    public bool CanMoveEvent { get; private set; }
    public bool FinishMove { get; private set; }

    /// Metres to the episode's place, and to where the user began.
    public float ToTargetDistance { get; private set; }
    public float MoveLimitDistance { get; private set; }

    /// The dungeon that the user enters.
    public string? EntranceDungeonSceneName { get; private set; }
    public bool IsEntranceDungeonDestination { get; private set; }
    public bool IsDungeonStoryArea { get; private set; }
    public bool IsDungeonInside { get; private set; }

    // How the last battle ended.
    public bool IsFinishResultClear => m_EnemyResult.IsClear;
    public bool IsFinishResultRestore => m_EnemyResult.IsRestore;
    public int FinishResultKillCount => m_EnemyResult.KillCount;

    /// What the camera showed before the event.
    public Texture? CameraImage { get; set; }

    public void Init(
        IDispatcher? dispatcher,
        bool isOpening = false,
        MainEpisode? episode = null,
        AppUIStacker? uiStacker = null
    )
    {
        base.Init(dispatcher, uiStacker);
        Episode = episode;
        IsOpening = isOpening;
        m_EnemyResult.KillCount = episode?.KillCount() ?? 0;
    }

    public void SetTargetDistance(float distance) => ToTargetDistance = distance;

    public void SetMoveLimitDistance(float distance) => MoveLimitDistance = distance;

    public void EnableMoveEvent(bool isEnable) => CanMoveEvent = isEnable;

    public void SetFinishMove(bool isFinish) => FinishMove = isFinish;

    public void SetDungeonStoryArea(bool isInside) => IsDungeonStoryArea = isInside;

    public void SetDungeonInside(bool isInside) => IsDungeonInside = isInside;

    public void SetFinishResult(MapEpisodeEnemyResult result) => m_EnemyResult = result;

    public void SetEpisode(MainEpisode? episode) => Episode = episode;

    public void SetDungeonEntrance(string? sceneName, bool isDestination)
    {
        EntranceDungeonSceneName = sceneName;
        IsEntranceDungeonDestination = isDestination;
    }
}
