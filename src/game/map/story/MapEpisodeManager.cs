using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The story, as far as it plays in the town: the part that runs, its script, and the place to which it leads.</summary>
public partial class MapEpisodeManager : Component, IMapEpisodeListener, IUserDataSetListener
{
    /// <summary>Metres.</summary>
    const float NearBy = 300;

    MapManager m_Map;
    IDispatcher? m_Dispatcher;
    GCController m_GCController;
    MapTalkEventManager m_TalkEventManager;
    MapMoveTalkEventManager m_MoveTalkEventManager;
    MapGeneralEventManager m_GeneralEventManager;

    /// <summary>Where the user stood when the map opened.</summary>
    LatLng m_InitLatLng;

    public MainEpisode? MainEpisode { get; private set; }
    public UserMainEpisode? UserMainEpisode { get; private set; }

    /// <summary>The furthest that the user has reached; it stays while an older one plays.</summary>
    public MainEpisode? LatestMainEpisode { get; private set; }
    public UserMainEpisode? LatestUserMainEpisode { get; private set; }
    public MainEpisode[] MainEpisodeList { get; private set; } = [];
    public UserMainEpisode[] UserMainEpisodeList { get; private set; } = [];

    /// <summary>The side stories on the map. The entries of the two lists belong together by their index.</summary>
    public SideEpisode[] SideEpisode { get; private set; } = [];
    public UserSideEpisode[] UserSideEpisode { get; private set; } = [];

    public NamedAreaCommon? DestinationNamedArea => UserMainEpisode?.DestinationNamedArea;

    public bool IsCleared => UserMainEpisode?.Cleared == true;

    /// <summary>True while somebody beside the way speaks to the player.</summary>
    public bool IsTalking => m_TalkEventManager is { IsPlaying: true };

    /// <summary>True while somebody speaks at the screen's edge.</summary>
    public bool IsChatting => m_MoveTalkEventManager.IsTalking;

    /// <summary>The part that plays, and whether the robot is near the place where it ends.</summary>
    public (int Part, bool IsNearEnd)? OnWay { get; private set; }

    public bool IsEnoughCollectItem =>
        MainEpisode is { } episode
        && (
            !episode.IsExistTargetItem
            || UserManager.IsValid()
                && episode.CollectGiftItemSetList.All(item =>
                    UserManager.I.GetGiftAmount((int)item.ItemId) >= item.Amount
                )
        );

    /// <summary>The user has come as far as this episode.</summary>
    public bool CheckUnlockEpisode(float episodeNum) => LatestMainEpisode?.EpisodeNum >= episodeNum;

    public IEnumerator Init(MapManager map)
    {
        m_Map = map;
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        m_GCController = Object.Add<GCController>();
        m_InitLatLng = map.LatLng;
        var state = map.InitialState;
        LatestMainEpisode = state.LatestMainEpisode;
        LatestUserMainEpisode = state.LatestUserMainEpisode;
        SetMainEpisode(state.Episode, state.UserMainEpisode);
        UpdateMileageBadge();
        MainEpisodeList = state.MainEpisodes ?? [];
        UserMainEpisodeList = state.UserMainEpisodes ?? [];
        SideEpisode = state.SideEpisodes ?? [];
        UserSideEpisode = state.UserSideEpisodes ?? [];
        m_TalkEventManager = Object.Add<MapTalkEventManager>();
        m_TalkEventManager.Init(m_Dispatcher);
        m_MoveTalkEventManager = Object.Add<MapMoveTalkEventManager>();
        yield return m_MoveTalkEventManager.Init(map, isPaused: true);
        m_GeneralEventManager = Object.Add<MapGeneralEventManager>();
        m_GeneralEventManager.Init(m_Dispatcher);
        Object.Add<MapWorldExplanationManager>().Init(m_Dispatcher);
        if (UserManager.IsValid())
            UserManager.I.RegisterUserDataSetListener(this);
        MapNetworkBattleEpisodeEnd.OnSuccess = end => OnPartOver(end.NextEpisode, end.TotalDropItems);
        MapNetworkEpisodeEnd.OnSuccess = end => OnPartOver(end.NextEpisode, end.TotalDropItems);
    }

    /// <summary>Called for each part that ends, whatever it waited for. What it brought is kept until the player has been told.</summary>
    void OnPartOver(MainEpisode? next, CommonItem[] reward)
    {
        UserManager.I.ApplyMainEpisode(next);
        SaveData.I.Map.SetStoryReward(reward);
        ResetDestination();
    }

    protected override void OnDestroyed()
    {
        MapNetworkBattleEpisodeEnd.OnSuccess = null;
        MapNetworkEpisodeEnd.OnSuccess = null;
        if (UserManager.IsValid())
            UserManager.I.UnRegisterUserDataSetListener(this);
    }

    void SetMainEpisode(MainEpisode? episode, UserMainEpisode? user)
    {
        MainEpisode = episode;
        UserMainEpisode = user;
        m_Dispatcher!.Dispatch(Event.SetMainEpisode);
    }

    public void InitializeNotify(UserDataSet? dataSet) { }

    public void Notify(UserDataSet dataSet)
    {
        if (dataSet.UserMainEpisode is not null)
            SetMainEpisode(MainEpisode, dataSet.UserMainEpisode);
        FollowSideStories();
    }

    /// <summary>Until the player is asked for his steps, the badge tells when the story has opened the step miles.</summary>
    void UpdateMileageBadge()
    {
        if (!UserManager.IsValid() || !MapHealthManager.IsValid() || !SaveData.I.Map.MileageHealthConfirmation)
            return;
        var start = (int)MasterDataManager.I.GetTmpDataFromKey("MileageStartEpisodeNum");
        UserManager.I.UpdateBadgeCount(BadgeType.MileagePoint, CheckUnlockEpisode(start) ? 1 : 0);
    }

    public bool IsShowEvent => m_EventManager.Exists() && m_EventManager.CheckEscapeKey();

    /// <summary>True while an older story plays, an ending or a side story, and the current one waits.</summary>
    internal bool IsPlayingAnother => m_EpisodeEventManager.Exists();

    public bool IsShowAlbumEvent => m_EpisodeEventManager.Exists() && m_EpisodeEventManager.CheckEscapeKey();

    public void OnEscape()
    {
        if (IsShowEvent)
            m_EventManager!.OnEscape();
        else if (IsShowAlbumEvent)
            m_EpisodeEventManager!.OnEscape();
    }

    protected override void OnFrame()
    {
        var before = OnWay;
        // What the end brings is shown at the hour of its scene, and so is the quest to which a sign leads.
        if (!m_EventManager.Exists() || m_Map.PlayerManager.IsCurrentDefault)
            OnWay = WaitsForQuest ? (MainEpisode!.MainEpisodeId, true) : null;
        if (!m_EventManager.Exists() || UserMainEpisode is not { } way)
            return;
        var here = m_Map.PlayerManager.PlayerPosToLatLng;
        var left = Distance(here, way.Destination);
        // Once the robot has come near the end, that counts until the part is over: the evening of its scene doesn't turn back into day.
        if (!way.Cleared)
            OnWay = (way.MainEpisodeId, left < NearBy && HasMetAll || before == (way.MainEpisodeId, true));
        m_EventManager.SetTargetDistance(left);
        m_EventManager.SetMoveLimitDistance(Distance(here, m_InitLatLng));
    }

    /// <summary>Those whom the last part asks to meet stand round its end, and can be met at any hour.</summary>
    bool HasMetAll =>
        MainEpisode is not { EpisodeNum: MainEpisode.NoDestinationEpisodeNum } last
        || SaveData.I.Map.MetPellomaIds.Count >= last.PellomaIds.Length;

    static float Distance(LatLng from, LatLng to) => (float)Math.Sqrt(MapMathUtil.CalculateDistanceSqr(from, to));
}
