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
    bool m_IsDungeon,
        m_IsFacility;

    /// <summary>The quest of the dungeon in which the robot is.</summary>
    Quest? m_DungeonInsideQuest;

    public int TutorialQuestId { get; private set; }
    public EpisodeQuestTutorialState EpQuestStep { get; private set; }
    public bool IsFirstQuestClear { get; private set; }
    public QuestLocation? OpenChildQuestLocation { get; private set; }

    public bool CanPlayDungeonQuest => m_DungeonInsideQuest?.CanPlay == true;

    public bool IsWaitNotice =>
        m_RequestGotoMinimap && m_CanShowChildQuestLocation || IsFirstQuestClear || m_IsPlayingTutorial;

    /// <summary>True while the robot is neither in a dungeon nor in a facility.</summary>
    internal bool IsOutside => !m_IsDungeon && !m_IsFacility;

    internal bool CanPlayQuestEvent => m_SituationObserver.CanPlayQuestEvent;

    LatLng Here => m_Map.PlayerManager.PlayerPosToLatLng;

    public void Init(MapManager map)
    {
        m_Map = map;
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        Object.Add<MapQuestBalloon>().Init(map);
        TutorialQuestId = (int)MasterDataManager.I.GetTmpDataFromKey("QuestIdForTutorial");
        m_Destination = new MapQuestDestination(this, map);
        m_Prefectures = new MapQuestPrefectures(this, m_Dispatcher);
        m_ResultPose = new MapQuestResultPose(map);
        m_SituationObserver = new MapQuestSituationObserver(OnUpdateMapObserver, m_Dispatcher, map.FishingManager);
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
        CelebrateOnTheWalk();
        m_ResultPose.Hold();
    }

    public void OnLateUpdate() => m_SituationObserver.OnLateUpdate();

    [EventHandler(MapFacilityManager.Event.Start)]
    void FacilityStart() => m_IsFacility = true;

    [EventHandler(MapFacilityManager.Event.Finish)]
    void FacilityFinish() => m_IsFacility = false;

    [EventHandler(MapEntityManager.Event.OnQuestNamedAreaEnter)]
    void OnQuestNamedAreaEnter(Quest? quest) => m_DungeonInsideQuest = quest;

    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    void GoDungeon() => m_IsDungeon = true;

    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    [EventHandler(MapJumpController.Event.MapJump)]
    void OnEscapeDungeon()
    {
        m_IsDungeon = false;
        m_DungeonInsideQuest = null;
    }

    /// <summary>The distance in kilometres, with one decimal.</summary>
    public static string GetLatLngDistance(LatLng from, LatLng to) =>
        (Math.Sqrt(MapMathUtil.CalculateDistanceSqr(from, to)) / 1000).ToString("F1", CultureInfo.InvariantCulture);
}
