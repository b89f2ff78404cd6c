/*
 * Shows the monthly ranking of one performer's fans, with tabs for the rewards and the comment
 * levels. Month buttons, header taps and swipes all go through `Request`, whose answer goes to
 * `Show`; that replaces the cached response and redraws everything from it. `OnClickTab` builds
 * the rows of a tab from the cache without asking the server. `OnScrollTerminal` loads further
 * fans into the same cached response, and the identity of that object tells whether a late answer
 * still belongs to the ranking on show.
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

/// <summary>
/// The response, `PellomaId` and `IsLatest` must belong together, since the first ranking is shown
/// from them without a request.
/// </summary>
public class UIFavoriteRankingParam : UIStacker.DefaultParam
{
    public IDispatcher Dispatcher;
    public UIStacker Stacker;
    public Action OnButtonClose;

    /// <summary>The first page.</summary>
    public RankingShowResponse RankingShowResponse;
    public Pelloma[] Pellomas;
    public int PellomaId;
    public bool IsLatest;
    public string MyId;

    /// <summary>
    /// One value sets both the animation and the callback flag.
    /// </summary>
    public UIFavoriteRankingParam(bool canHide) => canHideAnimation = canHideCallback = canHide;
}

/// <summary>The fans of one performer, by what they gave her in this month or in the last one. A tap on a fan shows his profile, a swipe leads to the next performer.</summary>
public class UIFavoriteRanking : UIListAnimationCommon<UIFavoriteRankingParam>, IScrollPaging
{
    public const string AssetPath = "UI/UIFavoriteRanking";
    /// <summary>
    /// Ten full pages make 1000 fans, which is as far as `LastPage` lets the list go.
    /// </summary>
    const int RowsPerPage = 100,
        MaxPage = 10;
    /// <summary>
    /// A swipe must be longer than this; one of exactly 80 springs back.
    /// </summary>
    const float SwipeThreshold = 80;

    /// <summary>With the id of the performer who is shown now.</summary>
    public enum Event
    {
        ChangePelloma = 0,
    }

    FavoriteRankingUISetting m_Setting;

    /// <summary>The shown performer, the next one, and the one before.</summary>
    RankingHeaderSet[] m_RankingHeaderSetList = [];
    Text m_TermText;
    Button m_CurrentButton;
    Button m_LatestButton;

    /// <summary>Behind the month that is over.</summary>
    SceneObject m_LatestBackGround;

    /// <summary>Replaces the buttons for both months while none has ended yet.</summary>
    Button m_NoLatestRankingButton;

    /// <summary>One for each of `TabType`.</summary>
    Button[] m_TabButtons = [];
    UIFavoriteRankingRewardItem m_RewardTemplate;
    UIFavoriteRankingRewardPartDetail m_RewardDetail;
    UILivePointAchievementItem m_CommentLevelTemplate;
    ScrollArea m_List;
    Box m_Rows;
    UIDragThreshold m_Drag;
    UIPageFocus m_Page;
    UIFavoriteRankingItem m_ItemTemplate;
    UIFavoriteRankingItem m_MyRankCell;
    SceneObject m_EmptyRoot;
    Text m_EmptyText;

    /// <summary>The first page of the ranking, with what has come for further ones.</summary>
    [NonSerialized]
    RankingShowResponse m_CachedRankingShowResponse;

    [NonSerialized]
    ScrollPagingHelper m_ScrollPagingHelper;
    TabType m_Tab;

    /// <summary>The fans, what they get at the end of the month, and the colours of their comments.</summary>
    public enum TabType
    {
        Ranking = 0,
        Reward = 1,
        CommentLv = 2,
    }

    /// <summary>
    /// Changes in `Show`, when the answer has come, and not at the tap. Until then a further
    /// request still starts from the ranking on show.
    /// </summary>
    public int PellomaId { get; private set; }
    public bool IsLatest { get; private set; }
    public int CurrentPage => m_CachedRankingShowResponse.Pagination?.CurrentPage ?? 1;
    /// <summary>
    /// The server's count is capped: 25 pages become 10, while 3 stay 3. Without paging data it is
    /// 10.
    /// </summary>
    public int LastPage => Math.Min(m_CachedRankingShowResponse.Pagination?.LastPage ?? MaxPage, MaxPage);
    public ScrollArea ScrollRect => m_List;

    protected override IEnumerator OnOpen(UIFavoriteRankingParam? param)
    {
        // Done here and not in `Show`, which runs for each ranking and would add another click
        // handler every time.
        foreach (var header in m_RankingHeaderSetList)
            header.Initialize();
        m_ScrollPagingHelper = new ScrollPagingHelper(this);
        m_Drag.Setup(OnDragBegin, OnDrag, OnDragEnd);
        Show(m_Param.RankingShowResponse, m_Param.PellomaId, m_Param.IsLatest);
        yield return base.OnOpen(param);
    }

    public void OnClickCurrent() => Request(PellomaId, false);

    public void OnClickLatest() => Request(PellomaId, true);

    public void OnClickLatestHasNoRanking() => UIRankingInfo.OpenNoLatestRankingDialog(null);

    /// <summary>
    /// Keeps the month that is on show and changes only the performer.
    /// </summary>
    void OnButtonCastChange(int pellomaId) => Request(pellomaId, IsLatest);

    public void OnClickClose() => m_Param.OnButtonClose();

    protected override void OnBackKey() => OnClickClose();

    void OnDragBegin(bool isHorizontal)
    {
        // A sideways drag stops the list from scrolling up or down at the same time; `OnDragEnd`
        // allows it again.
        m_List.Vertical = !isHorizontal;
        m_Page.Clear();
    }

    void OnDrag(bool isHorizontal, float way)
    {
        if (isHorizontal)
            m_Page.Box.Anchored += new Vector2(way, 0);
    }

    void OnDragEnd(bool isHorizontal, float way)
    {
        // Comes before the checks, so that the list can scroll again however the drag ends.
        m_List.Vertical = true;
        // The page springs back after a vertical or too short drag, and also while further fans
        // are being loaded.
        if (!isHorizontal || Math.Abs(way) <= SwipeThreshold || m_ScrollPagingHelper.InvokingOnScrollTerminal)
        {
            m_Page.Focus(0);
            return;
        }
        SoundManager.I.PlaySe(SoundId.SE.RankingPageSlide);
        // With a way of -120 the side is 1: the old page leaves to the left, and the next
        // performer, header 1, comes in from the right. With 120 the side is -1 and header 2, the
        // one before, is asked for. This needs all three headers.
        var side = way < 0 ? 1 : -1;
        m_Page.Focus(-side);
        Request(m_RankingHeaderSetList[way < 0 ? 1 : 2].PellomaId, IsLatest, side);
    }

    /// <summary>The next fans join the list, if it still shows the same ranking.</summary>
    public IFuture OnScrollTerminal()
    {
        // Remembers which ranking the request is for. `Show` puts another object in the field,
        // even for the same performer.
        var shown = m_CachedRankingShowResponse;
        // Only the ranking has further pages; elsewhere the call counts as done at once.
        if (m_Tab != TabType.Ranking || shown.Pagination is null)
            return FutureHelper.Successed;
        return LiveRankingRequest
            .Send(RankingType.Pelloma, shown.RankingId, CurrentPage + 1, IsLatest)
            .ObserveSuccess(response =>
            {
                // The screen may be gone or show another ranking by now, and these fans must not
                // join that one.
                if (!this.Exists() || shown != m_CachedRankingShowResponse)
                    return;
                // Moves `CurrentPage` on, so the next call asks for the page after this one. With
                // the fans kept as well, a return to this tab rebuilds all that was loaded.
                shown.Pagination = response.Pagination;
                shown.RankingUsers = [.. shown.RankingUsers, .. response.RankingUsers];
                // If the player has changed tabs meanwhile, the fans are only stored; `OnClickTab`
                // adds their rows later.
                if (m_Tab == TabType.Ranking)
                    AddFans(response.RankingUsers);
            });
    }

    void AddFans(RankingUser[] fans)
    {
        // Adds rows below those already there, so it serves both the first page and later ones.
        // The player's own row is told apart by the id.
        foreach (var user in fans)
            m_ItemTemplate
                .Copy(m_Rows)
                .Setup(
                    user,
                    user.UserId == m_Param.MyId,
                    m_CachedRankingShowResponse.IsCalculating,
                    IsLatest,
                    OpenProfile
                );
    }

    /// <summary>The new page comes in from this side: 1 for the right, -1 for the left.</summary>
    void Request(int pellomaId, bool isLatest, int side = 0) =>
        UIRankingInfo.RequestRankingPelloma(
            pellomaId.ToString(CultureInfo.InvariantCulture),
            isLatest,
            1,
            RowsPerPage,
            response =>
            {
                if (!string.IsNullOrEmpty(response.MaintenanceMessage))
                    UIRankingInfo.ShowRankingMaintenanceDialog(response, OnClickClose);
                Show(response, pellomaId, isLatest);
                // The new page starts at the side it comes from and ends in the middle. Month
                // buttons and header taps pass 0, so nothing slides in.
                m_Page.Focus(side, 0);
                // Sent after `Show`, when `PellomaId` already has the new value. A change of month
                // sends it too, with the same id.
                m_Param.Dispatcher.Dispatch(Event.ChangePelloma, pellomaId);
            },
            () => m_Page.Focus(0)
        );

    void Show(RankingShowResponse response, int pellomaId, bool isLatest)
    {
        // Both are set before the rows are built, as the fans' rows read `IsLatest` and the
        // comment levels read `PellomaId`.
        PellomaId = pellomaId;
        IsLatest = isLatest;
        RankingHeaderSet.Setup(m_RankingHeaderSetList, m_Param.Pellomas, pellomaId, m_Setting, OnButtonCastChange);
        m_TermText.Value = UILivePointMonthlyRanking.SetupRankingTerm(response.Term);
        m_LatestBackGround.ActiveSelf = isLatest;
        // The button of the month on show is the one that can't be tapped.
        m_CurrentButton.Interactable = isLatest;
        m_LatestButton.Interactable = !isLatest;
        // While last month is on show it must exist; for the current month the response tells.
        var canChooseMonth = isLatest || response.HasLatestRanking;
        m_CurrentButton.Object.ActiveSelf = canChooseMonth;
        m_LatestButton.Object.ActiveSelf = canChooseMonth;
        m_NoLatestRankingButton.Object.ActiveSelf = !canChooseMonth;

        // Must come before `OnClickTab`, which draws from this field. It also makes pages still
        // under way for the old ranking count as outdated.
        m_CachedRankingShowResponse = response;
        // A new ranking opens on the list of fans, whichever tab was open before.
        OnClickTab(TabType.Ranking);
        m_EmptyText.Value = MessageDataManager.I.GetMessage(
            response.IsCalculating ? MessageId.CommonData.RankingIsCalculating : MessageId.CommonData.RankingIsEmpty
        );
        // Without an entry for the player the cell is hidden and keeps its old content.
        m_MyRankCell.Object.ActiveSelf = response.MyRankingUser is not null;
        if (response.MyRankingUser is not null)
            m_MyRankCell.Setup(response.MyRankingUser, true, response.IsCalculating, isLatest, OpenProfile);
    }

    public void OnClickTab(TabType type)
    {
        m_Tab = type;
        // The buttons must stand in the order of `TabType`, since their index is compared with its
        // value.
        for (var i = 0; i < m_TabButtons.Length; i++)
            m_TabButtons[i].Interactable = i != (int)type;
        // The children are copied to an array first, so that destroying them can't disturb the
        // loop.
        foreach (var row in m_Rows.Object.Children.ToArray())
            row.Destroy();
        var response = m_CachedRankingShowResponse;
        // A missing list counts as an empty one. The note belongs to the ranking alone, so the
        // other tabs stay blank when they have no data.
        m_EmptyRoot.ActiveSelf = type == TabType.Ranking && response.RankingUsers is not { Length: > 0 };
        switch (type)
        {
            case TabType.Ranking:
                AddFans(response.RankingUsers ?? []);
                break;
            case TabType.Reward:
                // A player without a rank is passed on as rank 0.
                foreach (var (i, reward) in (response.RankingRewardInfos ?? []).Index())
                    m_RewardTemplate
                        .Copy(m_Rows)
                        .Setup(reward, i, response.MyRankingUser?.Rank ?? 0, OpenReward, m_RewardDetail);
                break;
            case TabType.CommentLv:
                ShowCommentLevels(response.CommentLevelSettings ?? []);
                break;
        }
        m_List.Place = Vector2.UnitY;
    }

    void ShowCommentLevels(UserCommentLevelSetting[] levels)
    {
        // The title row is left out if no levels follow it.
        if (levels.Length > 0)
            m_CommentLevelTemplate
                .Copy(m_Rows)
                .UpdateData(
                    new UILivePointAchievementItem.Param
                    {
                        AchivementItemType = UILivePointAchievementItem.Param.ItemType.CommentTitle,
                    }
                );
        // All rows share this one object, and each finds its own level by `ItemIndex`.
        var setting = new LivePointSetting { CommentLevelSettings = levels };
        for (var i = 0; i < levels.Length; i++)
            m_CommentLevelTemplate
                .Copy(m_Rows)
                .UpdateData(
                    new UILivePointAchievementItem.Param
                    {
                        AchivementItemType = UILivePointAchievementItem.Param.ItemType.CommentLevel,
                        PellomaId = PellomaId,
                        PointSetting = setting,
                        ItemIndex = i,
                    }
                );
    }

    /// <summary>
    /// Opens on the stacker from the parameters, as the profile does.
    /// </summary>
    void OpenReward(RankingRewardInfo reward) =>
        UIManager.I.PushWithBlur<UIFavoriteRankingRewardItemDetail>(
            m_Param.Stacker,
            UIFavoriteRankingRewardItemDetail.AssetPath,
            new UIFavoriteRankingRewardItemDetail.Param { RewardInfo = reward }
        );

    /// <summary>Opens a profile from which no further ranking opens.</summary>
    void OpenProfile(string userId) =>
        ProfileController.Setup(
            new ProfileController.Param
            {
                UserId = userId,
                IsDisableRanking = true,
                Stacker = m_Param.Stacker,
            }
        );
}
