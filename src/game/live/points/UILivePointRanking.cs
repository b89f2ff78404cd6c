/*
 * Holds the rows of a live's ranking and shows them when its tab opens. Initialize must come
 * first, because requests need the live's id and rows need the dispatcher. Setup takes a response
 * and only stores its rows, Open puts them into the scroll view, and OnScrollTerminal appends
 * further pages to the same list.
 */
using System.Globalization;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>The ranking of this live by points. It loads more rows at the end of the list.</summary>
public class UILivePointRanking : Component, IUILivePointTab, IScrollPaging
{
    const int MaxPage = 3,
        CellCount = 20;

    /// <summary>Payload: the player's rank.</summary>
    public enum Event
    {
        UpdateRank = 0,
    }

    ScrollView m_ScrollView;
    UILivePointRankingItem m_ItemPrefab;
    SceneObject m_EmptyRoot;

    [NonSerialized]
    SceneObject m_Parent;

    [NonSerialized]
    List<UILivePointRankingItem.Param> m_ItemList = [];

    [NonSerialized]
    Pagination? m_Pagination;

    [NonSerialized]
    IDispatcher m_Dispatcher;
    int m_LiveId;

    public int CurrentPage => m_Pagination?.CurrentPage ?? 1;
    /// <summary>
    /// At most three pages are offered, even if the server has more: 5 gives 3, 2 gives 2.
    /// </summary>
    public int LastPage => Math.Min(m_Pagination?.LastPage ?? MaxPage, MaxPage);
    public ScrollArea ScrollRect => m_ScrollView;

    public void Initialize(int liveId, IDispatcher dispatcher, SceneObject parent)
    {
        m_LiveId = liveId;
        m_Dispatcher = dispatcher;
        m_Parent = parent;
        _ = new ScrollPagingHelper(this);
    }

    public IFuture<RankingShowResponse> RequestCurrentRankingShow(int page) =>
        LiveRankingRequest.Send(RankingType.Live, m_LiveId.ToString(CultureInfo.InvariantCulture), page, null);

    public void Setup(RankingShowResponse response)
    {
        m_Pagination = response.Pagination;
        m_ItemList = UILivePointRankingItem.Param.Create(response, m_Dispatcher);
        m_EmptyRoot.ActiveSelf = m_ItemList.Count == 0;
        // A rank of 0 is sent when the response has no entry for the player.
        m_Dispatcher.Dispatch(Event.UpdateRank, response.MyRankingUser?.Rank ?? 0);
    }

    public void Open()
    {
        // While the parent is inactive, nothing is built and this page stays as it was.
        if (!m_Parent.Active)
            return;
        Object.ActiveSelf = true;
        // Cells are built at the first opening only. Setup replaces the list object, so later
        // openings must hand over the current one.
        if (m_ScrollView.IsInitialized)
            m_ScrollView.Rebuild(m_ItemList);
        else
            m_ScrollView.Build(m_ItemList, m_ItemPrefab.Object, CellCount);
    }

    public void Close() => Object.ActiveSelf = false;

    public IFuture OnScrollTerminal()
    {
        if (m_Pagination is null)
            return FutureHelper.Successed;
        return RequestCurrentRankingShow(CurrentPage + 1)
            .ObserveSuccess(response =>
            {
                // Moves CurrentPage forward, so that the next call asks for the page after this
                // one.
                m_Pagination = response.Pagination;
                m_ItemList.AddRange(UILivePointRankingItem.Param.Create(response, m_Dispatcher));
                m_ScrollView.Build(m_ItemList, m_ItemPrefab.Object, CellCount);
            });
    }
}
