using System.Globalization;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// Quests on the map: the one to which the player walks, what opens and gets done on the way, and the screens that tell of it.
public partial class MapQuestManager : Component, IMapQuestListener, IUserDataSetListener
{
    const float CheckInterval = 1;

    MapManager m_Map;
    IDispatcher? m_Dispatcher;
    MapQuestSituationObserver m_SituationObserver;
    DestinationQuestParam? m_DestinationQuestParam;
    float m_CheckTimer;
    bool m_IsDungeon,
        m_IsFacility;

    /// The quest of the dungeon in which the robot is.
    Quest? m_DungeonInsideQuest;

    public int TutorialQuestId { get; private set; }
    public EpisodeQuestTutorialState EpQuestStep { get; private set; }
    public bool IsFirstQuestClear { get; private set; }
    public QuestLocation? OpenChildQuestLocation { get; private set; }

    public bool CanPlayDungeonQuest => m_DungeonInsideQuest?.CanPlay == true;

    public bool IsWaitNotice =>
        m_RequestGotoMinimap && m_CanShowChildQuestLocation || IsFirstQuestClear || m_IsPlayingTutorial;

    LatLng Here => m_Map.PlayerManager.PlayerPosToLatLng;

    public void Init(MapManager map)
    {
        m_Map = map;
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        Object.Add<MapQuestBalloon>().Init(map);
        TutorialQuestId = (int)MasterDataManager.I.GetTmpDataFromKey("QuestIdForTutorial");
        OnSetDestination(
            new MapDestinationManager.SetDestinationParam { Destination = map.DestinationManager.MapDestination }
        );
        m_SituationObserver = new MapQuestSituationObserver(OnUpdateMapObserver, m_Dispatcher, map.FishingManager);
        if (!UserManager.IsValid())
            return;
        UserManager.I.RegisterUserDataSetListener(this);
        if (!HasDone(DividedTutorialFlag.StartQuest) && IsQuestUnlocked)
            FindFirstQuest();
        RestoreFirstEnterTalk();
    }

    static bool HasDone(DividedTutorialFlag flag) => UserManager.I.IsEndDividedTutorial(flag);

    bool IsQuestUnlocked =>
        m_Map.EpisodeManager.CheckUnlockEpisode(MasterDataManager.I.GetTmpDataFromKey("QuestStartEpisodeNum"));

    protected override void OnDestroyed()
    {
        m_SituationObserver?.Dispose();
        if (UserManager.IsValid())
            UserManager.I.UnRegisterUserDataSetListener(this);
        KeepFirstEnterTalk();
    }

    public void OnUpdate()
    {
        CheckCanPlayDestinationQuest();
        CelebrateOnTheWalk();
        HoldPlayer();
    }

    public void OnLateUpdate() => m_SituationObserver.OnLateUpdate();

    /// A quest that only exists at some hours is no destination in the others.
    void CheckCanPlayDestinationQuest()
    {
        if (m_DestinationQuestParam == null || m_RequestShowTimeoutDialog)
            return;
        m_CheckTimer += Clock.Delta;
        if (m_CheckTimer < CheckInterval)
            return;
        m_CheckTimer = 0;
        if (m_DestinationQuestParam.Quest.CanPlay)
            return;
        m_RequestShowTimeoutDialog = true;
        m_Dispatcher!.Dispatch(Event.ResetDestination);
        Run(ShowTimeoutDialog());
    }

    [EventHandler(MapDestinationManager.Event.SetDestination)]
    void OnSetDestination(MapDestinationManager.SetDestinationParam param)
    {
        if (param.Destination is not { } destination)
            return;
        m_CheckTimer = 0;
        if (
            destination is not { IsQuest: true, Quest: { } quest }
            || quest is { IsMysteryQuest: false, IsOpened: false }
        )
        {
            OnResetDestination();
            return;
        }
        m_DestinationQuestParam = new DestinationQuestParam
        {
            QuestId = quest.QuestId,
            LatLng = destination.LatLng,
            Quest = quest,
        };
        var api = new QuestDetailApi { Param = { QuestId = quest.QuestId } };
        api.OnSuccess += response =>
        {
            if (m_DestinationQuestParam?.QuestId == response.Quest.QuestId)
                m_DestinationQuestParam.Quest = response.Quest;
        };
        NetworkManager.I.Request(api, isBlockUI: false);
    }

    [EventHandler(MapDestinationManager.Event.ResetDestination)]
    void OnResetDestination() => m_DestinationQuestParam = null;

    [EventHandler(MapFacilityManager.Event.Start)]
    void FacilityStart() => m_IsFacility = true;

    [EventHandler(MapFacilityManager.Event.Finish)]
    void FacilityFinish() => m_IsFacility = false;

    [EventHandler(MapEntityManager.Event.OnQuestNamedAreaEnter)]
    void OnQuestNamedAreaEnter(Quest? quest) => m_DungeonInsideQuest = quest;

    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    void GoDungeon() => m_IsDungeon = true;

    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    void OnEscapeDungeon()
    {
        m_IsDungeon = false;
        m_DungeonInsideQuest = null;
    }

    /// Kilometres with one digit after the point.
    public static string GetLatLngDistance(LatLng from, LatLng to) =>
        (Math.Sqrt(MapMathUtil.CalculateDistanceSqr(from, to)) / 1000).ToString("F1", CultureInfo.InvariantCulture);
}
