using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Shows the banners of boost campaigns: when one has increased a reward, and while the robot stands still. A tap on the banner opens the news about it.</summary>
public class MapBoostCampaignManager : Component, IMapBoostCampaignListener
{
    public enum Event
    {
        ShowBoostCampaignForDrop = 0,
        OpenNews = 1,
        CloseNews = 2,
    }

    public enum ReceiveEvent
    {
        Pause = 0,
        Resume = 1,
        Show = 2,
        Hide = 3,
    }

    IDispatcher m_Dispatcher;

    [NonSerialized]
    MapManager? m_Map;

    [NonSerialized]
    UIMapBoostCampaignBanner m_BoostCampaignBanner;

    /// <summary>The campaign on the banner, whose news a tap opens.</summary>
    [NonSerialized]
    BoostCampaign? m_Shown;

    /// <summary>True while the banner tells of what a campaign has just increased.</summary>
    bool m_IsTelling;

    /// <summary>True while the banner for a robot that stands still hangs there.</summary>
    bool m_IsShowedShowBoostCampaignBanner;
    bool m_CanShowBoostCampaignBanner => m_Map is { MainScreen.IsSeen: true, PlayerManager.IsCurrentDefault: true };
    bool m_IsMove => !m_Map!.PlayerManager.IsStanding;

    static BoostCampaign[] Campaigns => MasterDataManager.I.MapDataSet?.BoostCampaignList ?? [];

    /// <summary>True until the player has watched his first live: no campaign distracts him before that.</summary>
    static bool IsNewcomer => !UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.FirstWatchedLive);

    public void Init(MapManager map)
    {
        m_Map = map;
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        m_BoostCampaignBanner = map
            .UIManager.Create(UIMapBoostCampaignBanner.AssetPath)
            .Get<UIMapBoostCampaignBanner>()!;
        m_BoostCampaignBanner.Init();
        m_BoostCampaignBanner.Resume();
    }

    public void Setup(BoostCampaign campaign) => m_BoostCampaignBanner.Setup(campaign, null, null);

    public void Show() => m_BoostCampaignBanner.Show(false);

    public void Hide() => m_BoostCampaignBanner.Hide();

    public void SetActive(bool isActive) => m_BoostCampaignBanner.SetActive(isActive);

    [EventHandler(MapStateMainDrop.Event.DropAppear)]
    void OnDropAppear() =>
        Tell(isAutoHide: false, BoostType.Exp, BoostType.Coin, BoostType.MemorialPiece, BoostType.Spark);

    /// <summary>Who walks on before all is counted doesn't take the banner along.</summary>
    [EventHandler(MapStateMainDrop.Event.Finish)]
    void OnDropOver()
    {
        if (m_IsMove)
            Hide();
    }

    [EventHandler(MapRecoverySpot.Event.GetRecoverySpot)]
    void OnRecovery() => Tell(isAutoHide: true, BoostType.RecoverySpotRecoveryAmount);

    [EventHandler(MapPlayerManager.Event.CollectMaterial)]
    void OnCollectMaterial()
    {
        if (
            m_Map!.EpisodeManager.CheckUnlockEpisode(
                MasterDataManager.I.GetTmpDataFromKey("MapMaterialStartEpisodeNum")
            )
        )
            Tell(isAutoHide: true, BoostType.MapItemNum);
    }

    /// <summary>Shows the banner of a campaign that has just increased something. It goes by itself, or with the robot's next step.</summary>
    void Tell(bool isAutoHide, params BoostType[] types)
    {
        if (Array.FindLast(Campaigns, campaign => types.Contains(campaign.BoostType)) is not { } found)
            return;
        m_IsTelling = true;
        m_Shown = found;
        m_BoostCampaignBanner.Setup(found, () => m_IsTelling = false, null);
        m_BoostCampaignBanner.Show(isAutoHide);
    }

    /// <summary>While the robot stands and nothing else is open, a banner hangs there that the player can tap.</summary>
    protected override void OnFrame()
    {
        var isStanding = m_CanShowBoostCampaignBanner && !m_IsMove;
        if (isStanding == m_IsShowedShowBoostCampaignBanner)
            return;
        m_IsShowedShowBoostCampaignBanner = isStanding;
        if (!isStanding)
            Hide();
        else if (m_IsTelling)
            m_BoostCampaignBanner.SetOnClickBanner(OpenNews);
        else if (Campaigns is [var first, ..] && !IsNewcomer)
        {
            m_Shown = first;
            m_BoostCampaignBanner.Setup(first, null, OpenNews);
            Show();
        }
    }

    /// <summary>The banner comes again, for the new campaigns.</summary>
    [EventHandler(MapManager.Event.UpdateMapDataSet)]
    void OnNewCampaigns()
    {
        m_IsShowedShowBoostCampaignBanner = false;
        Hide();
    }

    void OpenNews()
    {
        if (m_Shown is null)
            return;
        var api = new NewsShowApi { Param = { Id = m_Shown.NewsId } };
        api.OnSuccess += response => ShowNews(response.News);
        NetworkManager.I.Request(api);
    }

    void ShowNews(News news)
    {
        m_Dispatcher.Dispatch(Event.OpenNews);
        m_Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        m_Map!.UIManager.Push<UINewsListItemDetail>(
            UINewsListItemDetail.AssetPath,
            new UINewsListItemDetail.Param(new UINewsListItemInfo(news, m_Dispatcher), CloseNews)
        );
    }

    void CloseNews() => m_Map!.UIManager.Pop(() => m_Dispatcher.Dispatch(Event.CloseNews));
}
