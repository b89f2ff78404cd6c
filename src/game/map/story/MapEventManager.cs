using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Runs the story's scripts on the map, and knows for them how far the walk and its battles have come.</summary>
public class MapEventManager : EventManager
{
    MapEpisodeEnemyResult m_EnemyResult = new();

    public MainEpisode? Episode { get; private set; }

    /// <summary>The script is an episode's opening.</summary>
    public bool IsOpening { get; private set; }

    /// <summary>The user still walks towards the episode's place.</summary>
    public bool CanMoveEvent { get; private set; }
    public bool FinishMove { get; private set; }

    /// <summary>Metres to the episode's place, and to where the user began.</summary>
    public float ToTargetDistance { get; private set; }
    public float MoveLimitDistance { get; private set; }

    /// <summary>The dungeon that the user enters.</summary>
    public string? EntranceDungeonSceneName { get; private set; }
    public bool IsEntranceDungeonDestination { get; private set; }
    public bool IsDungeonStoryArea { get; private set; }
    public bool IsDungeonInside { get; private set; }

    // How the last battle ended.
    public bool IsFinishResultClear => m_EnemyResult.IsClear;
    public bool IsFinishResultRestore => m_EnemyResult.IsRestore;
    public int FinishResultKillCount => m_EnemyResult.KillCount;

    /// <summary>What the camera showed before the event. It belongs to this manager.</summary>
    public Texture? CameraImage
    {
        get;
        set
        {
            field?.Free();
            field = value;
        }
    }

    protected override void OnDestroyed()
    {
        CameraImage = null;
        base.OnDestroyed();
    }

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
