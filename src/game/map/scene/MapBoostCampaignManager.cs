using System.Collections;
using Brevant;
using Brevant.Net;
using Map.Controller;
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
    IMapUIStacker m_UIStacker;

    [NonSerialized]
    IMapEpisodeListener m_EpisodeListener;

    [NonSerialized]
    UIMapBoostCampaignBanner? m_BoostCampaignBanner;

    /// <summary>The campaign on the banner, whose news a tap opens.</summary>
    [NonSerialized]
    BoostCampaign? m_Shown;

    /// <summary>The task that shows one banner after another.</summary>
    RunningTask? m_Announcement;

    /// <summary>True while the banner for a robot that stands still is shown.</summary>
    bool m_IsShowedShowBoostCampaignBanner;
    bool m_CanShowBoostCampaignBanner;

    /// <summary>True while rewards lie before the robot, and afterwards while the banner about them may still show.</summary>
    bool m_IsDropState;
    bool m_IsMove;

    static BoostCampaign[] Campaigns => MasterDataManager.I.MapDataSet?.BoostCampaignList ?? [];

    static BoostCampaign[] DropCampaigns =>
        Array.FindAll(Campaigns, campaign =>
            campaign.BoostType is BoostType.Exp or BoostType.Coin or BoostType.MemorialPiece or BoostType.Spark
        );

    /// <summary>True until the player has watched his first live: no campaign distracts him before that.</summary>
    static bool IsNewcomer => !UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.FirstWatchedLive);

    public void Init(MapManager map)
    {
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        m_UIStacker = map.UIManager;
        m_EpisodeListener = map.EpisodeManager;
        m_BoostCampaignBanner = map
            .UIManager.Create(UIMapBoostCampaignBanner.AssetPath)
            .Get<UIMapBoostCampaignBanner>()!;
        m_BoostCampaignBanner.Init();
    }

    public void Setup(BoostCampaign campaign) => m_BoostCampaignBanner?.Setup(campaign, null, null);

    public void Show() => m_BoostCampaignBanner?.Show(false);

    public void Hide() => m_BoostCampaignBanner?.Hide();

    public void SetActive(bool isActive) => m_BoostCampaignBanner?.SetActive(isActive);

    [EventHandler(MapStateMainDrop.Event.DropAppear)]
    void OnDropAppear()
    {
        if (DropCampaigns is [_, ..] campaigns)
            Announce(campaigns, false);
        // Sent without campaigns too: from now on the map's settings may be updated again.
        m_Dispatcher.Dispatch(Event.ShowBoostCampaignForDrop);
    }

    [EventHandler(MapRecoverySpot.Event.GetRecoverySpot)]
    void OnRecovery() => Announce(BoostType.RecoverySpotRecoveryAmount);

    [EventHandler(MapPlayerManager.Event.CollectMaterial)]
    void OnCollectMaterial()
    {
        if (m_EpisodeListener.CheckUnlockEpisode(MasterDataManager.I.GetTmpDataFromKey("MapMaterialStartEpisodeNum")))
            Announce(BoostType.MapItemNum);
    }

    void Announce(BoostType type)
    {
        if (Array.Find(Campaigns, campaign => campaign.BoostType == type) is { } found)
            Announce([found], true);
    }

    void Announce(BoostCampaign[] campaigns, bool isAutoHide)
    {
        m_BoostCampaignBanner!.KillSequence();
        StopAnnouncement();
        m_Announcement = Run(ShowBoostCampaignBanner(campaigns, isAutoHide));
    }

    void StopAnnouncement()
    {
        m_Announcement?.Stop();
        m_Announcement = null;
    }

    /// <summary>Shows one banner after the other. Of those that don't go by themselves the last one stays.</summary>
    IEnumerator ShowBoostCampaignBanner(BoostCampaign[] campaigns, bool isAutoHide)
    {
        foreach (var campaign in campaigns)
        {
            var isHidden = !isAutoHide;
            m_Shown = campaign;
            m_BoostCampaignBanner!.Setup(campaign, () => isHidden = true, null);
            m_BoostCampaignBanner.Show(isAutoHide);
            yield return WaitFor.Until(() => isHidden);
        }
        m_Announcement = null;
    }

    [EventHandler(CharacterMoveInput.InputEvent.Idle)]
    void OnIdle()
    {
        m_IsMove = false;
        if (!m_CanShowBoostCampaignBanner)
            return;
        if (m_Announcement is not null || m_IsDropState)
        {
            m_IsShowedShowBoostCampaignBanner = true;
            m_BoostCampaignBanner!.SetOnClickBanner(OpenNews);
            m_IsDropState = false;
            StopAnnouncement();
        }
        else if (Campaigns is [var first, ..] && !m_IsShowedShowBoostCampaignBanner && !IsNewcomer)
        {
            m_IsShowedShowBoostCampaignBanner = true;
            m_Shown = first;
            m_BoostCampaignBanner!.Setup(first, null, OpenNews);
            m_BoostCampaignBanner.Show(false);
        }
    }

    [EventHandler(CharacterMoveInput.InputEvent.Move)]
    void OnMove()
    {
        m_IsMove = true;
        HideStanding();
    }

    void HideStanding()
    {
        if (!m_IsShowedShowBoostCampaignBanner)
            return;
        m_IsShowedShowBoostCampaignBanner = false;
        Hide();
    }

    [EventHandler(ReceiveEvent.Show)]
    void Allow() => m_CanShowBoostCampaignBanner = !m_IsDropState;

    [EventHandler(ReceiveEvent.Hide)]
    void Forbid()
    {
        HideStanding();
        m_CanShowBoostCampaignBanner = false;
    }

    [EventHandler(MapStateMain.Event.ChangeSubTransition)]
    void OnChangeSubState(MapStateMain.SubTransition next)
    {
        if (MapStateMain.IsDrop(next))
        {
            m_CanShowBoostCampaignBanner = false;
            m_IsDropState = true;
            return;
        }
        if (!m_IsDropState)
            return;
        m_IsDropState = DropCampaigns.Length > 0;
        m_CanShowBoostCampaignBanner = true;
        if (!m_IsMove)
            return;
        Hide();
        m_IsDropState = false;
        StopAnnouncement();
    }

    [EventHandler(ReceiveEvent.Pause)]
    void Pause()
    {
        m_BoostCampaignBanner?.Pause();
        SetActive(false);
    }

    [EventHandler(ReceiveEvent.Resume)]
    void Resume()
    {
        m_BoostCampaignBanner?.Resume();
        SetActive(true);
    }

    [EventHandler(UIMapMain.Event.GoToHome)]
    void OnGoHome() => Hide();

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
        EnableWalk(false);
        m_Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        m_UIStacker.Push<UINewsListItemDetail>(
            UINewsListItemDetail.AssetPath,
            new UINewsListItemDetail.Param(new UINewsListItemInfo(news, m_Dispatcher), CloseNews)
        );
    }

    void CloseNews()
    {
        m_UIStacker.Pop(() =>
        {
            m_Dispatcher.Dispatch(Event.CloseNews);
            m_IsShowedShowBoostCampaignBanner = false;
        });
        EnableWalk(true);
    }

    void EnableWalk(bool isOn)
    {
        m_Dispatcher.Dispatch(isOn ? UIMapMain.ReceiveEvent.ShowMainUI : UIMapMain.ReceiveEvent.HideMainUI);
        m_Dispatcher.Dispatch(MapUI3DManager.ReceiveEvent.ShowUI, isOn);
    }
}
