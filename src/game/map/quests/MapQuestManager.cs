using System.Globalization;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Quests on the map: the player's destination, quests that are unlocked and cleared on the way, and the screens about them.</summary>
public partial class MapQuestManager : Component, IMapQuestListener, IUserDataSetListener
{
    MapManager m_Map;
    IDispatcher? m_Dispatcher;
    MapQuestSituationObserver m_SituationObserver;
    MapQuestDestination m_Destination;
    MapQuestPrefectures m_Prefectures;
    MapQuestResultPose m_ResultPose;

    /// <summary>The quest of the dungeon in which the robot is.</summary>
    Quest? m_DungeonInsideQuest;

    public int TutorialQuestId { get; private set; }
    public EpisodeQuestTutorialState EpQuestStep { get; private set; }
    public bool IsFirstQuestClear { get; private set; }
    public QuestLocation? OpenChildQuestLocation { get; private set; }

    public bool CanPlayDungeonQuest => m_DungeonInsideQuest?.CanPlay == true;

    /// <summary>True while something is about to be shown. A quest that another one has opened has its notice before.</summary>
    public bool IsWaitNotice => OpenChildQuestLocation is null && (IsBeforeMiniMap || IsFirstQuestClear);

    LatLng Here => m_Map.PlayerManager.PlayerPosToLatLng;

    public void Init(MapManager map)
    {
        m_Map = map;
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        Object.Add<MapQuestBalloon>().Init(map);
        TutorialQuestId = (int)MasterDataManager.I.GetTmpDataFromKey("QuestIdForTutorial");
        m_Destination = new MapQuestDestination(map);
        m_Prefectures = new MapQuestPrefectures(this, m_Dispatcher);
        m_ResultPose = new MapQuestResultPose(map);
        m_SituationObserver = new MapQuestSituationObserver(map);
        if (!UserManager.IsValid())
            return;
        UserManager.I.RegisterUserDataSetListener(this);
        if (!HasDone(DividedTutorialFlag.StartQuest) && IsQuestUnlocked)
            FindFirstQuest();
        m_Prefectures.RestoreFirstEnterTalk();
    }

    static bool HasDone(DividedTutorialFlag flag) => UserManager.I.IsEndDividedTutorial(flag);

    bool IsQuestUnlocked =>
        m_Map.EpisodeManager.CheckUnlockEpisode(MasterDataManager.I.GetTmpDataFromKey("QuestStartEpisodeNum"));

    protected override void OnDestroyed()
    {
        m_SituationObserver?.Dispose();
        if (UserManager.IsValid())
            UserManager.I.UnRegisterUserDataSetListener(this);
        m_Destination?.Dispose();
        m_Prefectures?.Dispose();
    }

    public void OnUpdate()
    {
        m_Destination.OnUpdate();
        if (m_SituationObserver.CanPlayQuestEvent)
            ShowNext();
        else if (HasResultHere && m_Map.IsOnlyShopping)
            m_Dispatcher!.Dispatch(Event.Complete);
        m_ResultPose.Hold();
    }

    /// <summary>Shows the first of all that waits until the player only walks. In a dungeon that is a result.</summary>
    void ShowNext()
    {
        if (HasResultHere)
            m_Dispatcher!.Dispatch(Event.Complete);
        if (!m_Map.IsOnlyWalking)
            return;
        if (m_Destination.IsTimeoutUntold)
            m_Destination.TellTimeout();
        else if (m_Prefectures.Next is { } talk)
        {
            m_Dispatcher!.Dispatch(MapPlayerManager.ReceiveEvent.RequestRecoverCollide);
            m_Dispatcher.Dispatch(MapStateMainDefault.ReceiveEvent.RequestStartChangeRegion, talk);
        }
        else if (OpenChildQuestLocation is null)
            ShowPlaces();
    }

    [EventHandler(MapEntityManager.Event.OnQuestNamedAreaEnter)]
    void OnQuestNamedAreaEnter(Quest? quest) => m_DungeonInsideQuest = quest;

    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    [EventHandler(MapJumpController.Event.MapJump)]
    void OnEscapeDungeon() => m_DungeonInsideQuest = null;

    /// <summary>The distance in kilometres, with one decimal.</summary>
    public static string GetLatLngDistance(LatLng from, LatLng to) =>
        (Math.Sqrt(MapMathUtil.CalculateDistanceSqr(from, to)) / 1000).ToString("F1", CultureInfo.InvariantCulture);
}
