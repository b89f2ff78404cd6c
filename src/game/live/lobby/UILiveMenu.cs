/*
 * Shows one live on top and the others as rows below, and keeps them up to date. The caller
 * fetches the lives with RequestLiveList, pushes the screen with the response and calls
 * Initialize. OnOpen fills the view from that response; later updates read MasterDataManager,
 * which each request refreshes. SetTopItem must run before SetScrollItem, because the rows leave
 * out the live on top. The buttons lead on to ranking, news and archives.
 */
using System.Collections;
using System.Globalization;
using Brevant.Live;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

public class UILiveMenuParam : UIStacker.DefaultParam
{
    public IDispatcher Dispatcher;
    public LiveListResponse LiveListResponse;

    /// <summary>Called when the screen has closed.</summary>
    public Action? OnBack;

    /// <summary>True when the caller manages the captured picture behind the list. Otherwise the picture is removed when the list closes.</summary>
    public bool IsNotCaptureClose;
}

/// <summary>The list of lives outside them: the one to see now, and those that follow.</summary>
public class UILiveMenu : UIListAnimationCommon<UILiveMenuParam>
{
    public const string AssetPath = "UI/UILiveMenu";

    UIHeader m_Header;
    UILiveMenuTopItem m_TopItem;
    SceneObject m_EmptyTopRoot;
    SceneObject m_EmptyTimeLineRoot;
    Button m_RankingButton;
    Button m_NewsButton;
    Button m_ImportantNewsButton;
    Button m_ArchiveButton;
    Button m_BackButton;
    ScrollView m_ScheduleScrollView;
    UILiveMenuListItem m_ListItemTemplate;
    /// <summary>
    /// Id of the live last shown on top. It stays when no live is found for a new id, and
    /// SetScrollItem leaves this live out of the rows.
    /// </summary>
    int m_TopBannerLiveID;
    float m_UpdateTimer = TimeManager.SecondsPerMinute;

    [NonSerialized]
    List<LiveForUser> m_LiveList = [];

    [NonSerialized]
    IDispatcher m_Dispatcher;
    Action? m_OnBack;

    /// <summary>
    /// MasterDataManager is updated before the future succeeds. Observers here and in
    /// UILiveDetailDialog ignore the response and read the new data there, so this order must stay.
    /// </summary>
    public static IFuture<LiveListResponse> RequestLiveList()
    {
        var list = new Future<LiveListResponse>();
        var api = new LiveListApi();
        api.OnSuccess += response =>
        {
            MasterDataManager.I.UpdateLive(response.LiveList, response.ListTopBannerLiveId);
            list.Success(response);
        };
        NetworkManager.I.Request(api, isBlockUI: false);
        return list;
    }

    /// <summary>Call it once the screen has been pushed.</summary>
    public void Initialize() => m_UpdateTimer = TimeManager.I.SecondsToNextMinute;

    protected override IEnumerator OnOpen(UILiveMenuParam? param)
    {
        m_Dispatcher = param!.Dispatcher;
        m_Dispatcher.Bind(this);
        // A list of its own, so that changes to the response's list don't reach the screen.
        m_LiveList = [.. param.LiveListResponse.LiveList];
        SetTopItem(param.LiveListResponse.ListTopBannerLiveId);
        SetScrollItem();
        m_Header.Initialize(new UIHeaderParam { Dispatcher = m_Dispatcher });
        m_OnBack = param.OnBack;
        m_RankingButton.Clicked += OnClickRanking;
        m_NewsButton.Clicked += OnClickNews;
        // Both fields may hold the same button. Adding the handler twice would then open the news
        // twice at one tap.
        if (m_ImportantNewsButton != m_NewsButton)
            m_ImportantNewsButton.Clicked += OnClickNews;
        m_ArchiveButton.Clicked += OnClickArchive;
        m_BackButton.Clicked += Close;
        yield return base.OnOpen(param);
    }

    protected override IEnumerator OnShow()
    {
        // Uses the data already in MasterDataManager and sends no request.
        UpdateTopItem();
        // The rows may stay as they are when the screen returns, so each bell has to look up its
        // setting again.
        foreach (var bell in m_ScheduleScrollView.Object.GetAllInChildren<UILiveMenuNotice>())
            bell.Show();
        yield return base.OnShow();
    }

    protected override void OnBackKey() => Close();

    /// <summary>
    /// Used by the back key and the back button. Scrolling is switched off before the pop, so the
    /// list can't be moved on its way out, and the caller's callback comes last.
    /// </summary>
    public override void Close()
    {
        base.Close();
        m_ScheduleScrollView.Enabled = false;
        Stacker.Pop();
        m_OnBack?.Invoke();
    }

    protected override void OnFrame()
    {
        m_UpdateTimer -= Clock.RealDelta;
        if (m_UpdateTimer >= 0)
            return;
        // Set before the request, so that the frames until the answer don't send more.
        m_UpdateTimer = TimeManager.I.SecondsToNextMinute;
        RequestLiveList()
            .ObserveSuccess(_ =>
            {
                // The screen may have been closed while the request was on its way.
                if (!IsDestroyed)
                    UpdateTopItem();
            });
    }

    /// <summary>Updates the list with the latest data of the lives.</summary>
    void UpdateTopItem()
    {
        // Kept for two uses: as the id to look for when MasterDataManager names no top live, and
        // to see whether the top has changed.
        var before = m_TopBannerLiveID;
        m_LiveList = [.. MasterDataManager.I.Lives ?? []];
        SetTopItem(MasterDataManager.I.TopLiveId ?? before);
        // The rows are built anew only when another live takes the top. If 15 replaces 12, row 15
        // goes and 12 comes back among the rows, provided it is visible on the timeline.
        if (m_TopBannerLiveID != before)
            SetScrollItem();
    }

    void SetTopItem(int? id)
    {
        // A null id matches no live. The placeholder then takes the place of the top item, and the
        // method ends without touching m_TopBannerLiveID.
        var live = m_LiveList.Find(live => live.Id == id);
        m_EmptyTopRoot.ActiveSelf = live is null;
        m_TopItem.Object.ActiveSelf = live is not null;
        if (live is null)
            return;
        m_TopBannerLiveID = live.Id;
        m_TopItem.Initialize(new LiveMenuItemParam(live, UILiveMenuItemBase.TitleType.AutoScroll), m_Dispatcher, false);
    }

    /// <summary>Keeps the scroll position of the list.</summary>
    void SetScrollItem()
    {
        // Filtered before numbering, so Index has no gaps: of the visible lives 7, 8 and 9 with 7
        // on top, 8 gets 1 and 9 gets 2.
        var rows = m_LiveList
            .Where(live => live.VisibleOnTimeline && live.Id != m_TopBannerLiveID)
            .Select(
                (live, i) =>
                    new UILiveMenuListItem.Param
                    {
                        Live = live,
                        Dispatcher = m_Dispatcher,
                        ListDispatcher = m_ListDispatcher,
                        Index = i + 1,
                    }
            )
            .ToList();
        // With no rows the placeholder replaces the whole scroll view, which is then not built.
        m_EmptyTimeLineRoot.ActiveSelf = rows.Count == 0;
        m_ScheduleScrollView.Object.ActiveSelf = rows.Count > 0;
        if (rows.Count == 0)
            return;
        m_ScheduleScrollView.Build(rows, m_ListItemTemplate.Object);
    }

    void OnClickRanking() =>
        UIRankingInfo.RequestRankingInfo(
            m_Dispatcher,
            OutGameUIManager.I.UIStacker,
            SaveData.I.Live.RankingPellomaId.ToString(CultureInfo.InvariantCulture),
            false,
            null
        );

    void OnClickNews()
    {
        // The news open on the stacker of OutGameUIManager, so going back has to pop that one and
        // not this screen's Stacker.
        var stacker = OutGameUIManager.I.UIStacker;
        stacker.Push<UINewsList>(
            UINewsList.AssetPath,
            new UINewsList.Param { Dispatcher = m_Dispatcher, OnBack = () => stacker.Pop() }
        );
    }

    /// <summary>
    /// The archive screen needs its data when it opens, so it is pushed only after the response has
    /// come.
    /// </summary>
    void OnClickArchive() =>
        UILiveArchiveMenu
            .RequestLiveArchiveList()
            .ObserveSuccess(response =>
                Stacker.Push<UILiveArchiveMenu>(
                    UILiveArchiveMenu.AssetPath,
                    new UILiveArchiveMenuParam { Dispatcher = m_Dispatcher, LiveArchiveListResponse = response }
                )
            );
}
