/*
 * Shows one performer's fans in a scrolling list, adds further pages at its end, and turns a
 * sideways drag into a change of performer. Initialize stores the dispatcher and the callbacks,
 * then shows the first response through OnResponseRankingShowAPI. From then on OnScrollTerminal
 * requests the next page and appends its rows to m_ItemList. The drag handlers share m_Focus and
 * m_DragScrollRect. They don't load the neighbour themselves but name him to the swipe callback.
 */
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>The fans of one performer in this month. A swipe leads to the next performer.</summary>
public class UILivePointMonthlyRanking : Component, IScrollPaging
{
    const float ListSwipeThreshold = 80;
    const int MaxPage = 10,
        CellCount = 20;
    const string DateFormat = "M月d日（ddd）H:mm";

    UILivePointRankingItem m_RankingOriginalCell;
    ScrollView m_RankingScrollView;
    SceneObject m_EmptyRoot;
    Text m_EmptyText;
    RankingHeaderSet[] m_RankingHeaderSetList = [];
    Text m_RankingTerm;
    Image m_RankingTermBackGround;
    UILivePointRankingItem m_MyRankCell;
    FavoriteRankingUISetting m_Setting;
    Box m_DragScrollRect;
    UIPageFocus m_Focus;
    UIDragThreshold[] m_Drags = [];

    [NonSerialized]
    RankingShowResponse m_CachedRankingShowResponse;

    [NonSerialized]
    List<UILivePointRankingItem.Param> m_ItemList = [];

    [NonSerialized]
    ScrollPagingHelper m_ScrollPagingHelper;

    [NonSerialized]
    Pagination? m_Pagination;

    [NonSerialized]
    IDispatcher m_Dispatcher;
    Action<int, bool>? m_OnSwipeCastChange;

    public int PellomaId { get; private set; }
    public int CurrentPage => m_Pagination?.CurrentPage ?? 1;
    /// <summary>
    /// Caps the server's count at ten pages: 14 gives 10, 4 gives 4, and no pagination gives 10.
    /// </summary>
    public int LastPage => Math.Min(m_Pagination?.LastPage ?? MaxPage, MaxPage);
    public ScrollArea ScrollRect => m_RankingScrollView;

    public static IFuture<RankingShowResponse> RequestMonthlyRankingShow(string id, int page) =>
        LiveRankingRequest.Send(RankingType.Pelloma, id, page, false);

    protected override void OnCreated()
    {
        foreach (var header in m_RankingHeaderSetList)
            header.Initialize();
        m_ScrollPagingHelper = new ScrollPagingHelper(this);
    }

    /// <summary>`startPage`: from where it slides in; 0 stands still.</summary>
    public void Initialize(
        IDispatcher dispatcher,
        Pelloma[] pellomas,
        int pellomaId,
        RankingShowResponse response,
        Action<int> onButtonCastChange,
        Action<int, bool> onSwipeCastChange,
        int startPage
    )
    {
        PellomaId = pellomaId;
        // Must be set before OnResponseRankingShowAPI, which passes it to the rows and to the
        // player's own cell.
        m_Dispatcher = dispatcher;
        m_OnSwipeCastChange = onSwipeCastChange;
        RankingHeaderSet.Setup(m_RankingHeaderSetList, pellomas, pellomaId, m_Setting, onButtonCastChange);
        m_RankingTermBackGround.Color = m_Setting.GetTermBackGroundColor(pellomaId);
        m_Pagination = response.Pagination;
        OnResponseRankingShowAPI(response);
        foreach (var drag in m_Drags)
            drag.Setup(OnDragStart, OnDrag, OnDragEnd);
        m_Focus.Focus(startPage, 0);
    }

    void OnResponseRankingShowAPI(RankingShowResponse response)
    {
        m_CachedRankingShowResponse = response;
        m_RankingTerm.Value = SetupRankingTerm(response.Term);
        m_MyRankCell.SetMyRanking(response.MyRankingUser, response.IsCalculating, m_Dispatcher);
        m_ItemList = UILivePointRankingItem.Param.Create(response, m_Dispatcher);
        m_RankingScrollView.Build(m_ItemList, m_RankingOriginalCell.Object, CellCount, Vector2.UnitY);
        m_EmptyRoot.ActiveSelf = m_ItemList.Count == 0;
        m_EmptyText.Value = MessageDataManager.I.GetMessage(
            response.IsCalculating ? MessageId.CommonData.RankingIsCalculating : MessageId.CommonData.RankingIsEmpty
        );
    }

    /// <summary>
    /// Needs both ends of the term. If the term or either date is missing, the text is empty.
    /// </summary>
    public static string SetupRankingTerm(Term? term) =>
        term is { StartAt: { } start, EndAt: { } end }
            ? $"{LiveForUser.GetDate(start, DateFormat)} 〜 {LiveForUser.GetDate(end, DateFormat)}"
            : "";

    public IFuture OnScrollTerminal()
    {
        // Without pagination there is no next page to ask for, so a finished future is returned.
        if (m_Pagination is null)
            return FutureHelper.Successed;
        // The id comes from the first response, so further pages belong to the same ranking. Later
        // pages replace only the pagination, not the cached response.
        return RequestMonthlyRankingShow(m_CachedRankingShowResponse.RankingId, CurrentPage + 1)
            .ObserveSuccess(response =>
            {
                // The answer may arrive after the list has been destroyed.
                if (!m_RankingScrollView.Exists())
                    return;
                m_Pagination = response.Pagination;
                m_ItemList.AddRange(UILivePointRankingItem.Param.Create(response, m_Dispatcher));
                m_RankingScrollView.Build(m_ItemList, m_RankingOriginalCell.Object, CellCount);
            });
    }

    void OnDragStart(bool isHorizontal)
    {
        if (!isHorizontal)
            return;
        // Keeps the list from scrolling up and down during a sideways drag. OnDragEnd switches it
        // on again, also when the swipe is too short.
        m_RankingScrollView.Vertical = false;
        m_Focus.Clear();
    }

    void OnDrag(bool isHorizontal, float difference)
    {
        if (isHorizontal)
            m_DragScrollRect.Anchored += new Vector2(difference, 0);
    }

    void OnDragEnd(bool isHorizontal, float difference)
    {
        if (!isHorizontal)
            return;
        m_RankingScrollView.Vertical = true;
        // A drag of exactly 80 still springs back, 81 in either direction changes the performer.
        // While a further page is loading, no swipe counts.
        if (Math.Abs(difference) <= ListSwipeThreshold || m_ScrollPagingHelper.InvokingOnScrollTerminal)
        {
            m_Focus.Focus(0);
            return;
        }
        var isLeft = difference < 0;
        m_DragScrollRect.Anchored = m_DragScrollRect.Anchored with { X = 0 };
        m_Focus.Focus(isLeft ? -1 : 1);
        // A drag of -120 focuses -1 and takes header 1, a drag of 120 focuses 1 and takes header
        // 2. The header list therefore needs at least three entries, set up with the neighbours at
        // 1 and 2.
        m_OnSwipeCastChange!(m_RankingHeaderSetList[isLeft ? 1 : 2].PellomaId, isLeft);
        SoundManager.I.PlaySe(SoundId.SE.RankingPageSlide);
    }
}
