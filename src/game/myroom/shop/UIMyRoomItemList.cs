/*
 * Keeps a row of tabs and a grid in step, whichever way the player changes tabs. A derived class
 * calls SetupTabs once, and implements ShowItems to pick the entries of SelectCategory and hand
 * them to ShowCells. Touches on tabs, arrows and swipes all lead to ChangeTab, which sets the
 * selection, has the grid filled and updates the arrows. A swipe also moves the grid sideways and
 * stops its vertical scrolling until the finger lifts.
 */
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>What shop and storage share: tabs over a grid, between which one also swipes, and buttons to sort and to filter.</summary>
public abstract class UIMyRoomItemList<TParam> : UIListAnimationCommon<TParam>
    where TParam : class
{
    const float ScrollSpeed = 500;
    const int TabCells = 10,
        ItemCells = 18;
    static readonly Color BlueColor = new(38 / 255f, 158 / 255f, 227 / 255f),
        GrayColor = new(148 / 255f, 148 / 255f, 148 / 255f);

    ScrollView m_tabScrollView;
    ScrollView m_itemScrollView;
    Box m_itemScrollRoot;
    Text m_conditionText;
    Image m_conditionIconImage;
    SceneObject m_conditionFrameImageFiltered;
    Transform m_orderArrowRoot;
    SceneObject m_arrowLeftRoot,
        m_arrowRightRoot;
    SceneObject m_emptyRoot;
    SceneObject m_tabCell;
    SceneObject m_itemCell;
    UIPageFocus m_focus;
    UIDragThreshold m_drag;

    readonly List<UIMyRoomTabItem.Param> m_tabList = [];
    /// <summary>
    /// The place in m_tabList, whereas SelectCategory is the category's ID. ChangeTab sets both,
    /// and they must agree.
    /// </summary>
    int m_selectIndex;

    /// <summary>The category of the chosen tab; 0 for everything.</summary>
    protected int SelectCategory { get; private set; }

    /// <summary>
    /// Adds to m_tabList without clearing it, so a second call would double the tabs. It also shows
    /// the first entries, so whatever ShowItems needs must be ready before.
    /// </summary>
    protected void SetupTabs(IEnumerable<MyRoomShopItemCategoryInfo> categories, int selected)
    {
        m_drag.Setup(OnSwipeStart, OnSwipe, OnSwipeEnd);
        MyRoomTabItemInfo[] tabs =
        [
            MyRoomConstants.AllwaysTabInfo,
            .. categories.Select(category => new MyRoomTabItemInfo { Data = category }),
        ];
        m_tabList.AddRange(
            tabs.Select(
                (info, i) =>
                    new UIMyRoomTabItem.Param
                    {
                        Info = info,
                        ListDispatcher = m_ListDispatcher,
                        Index = i + 1,
                    }
            )
        );
        m_tabScrollView.Build(m_tabList, m_tabCell, TabCells);
        ChangeTab(selected, isImmediate: true);
    }

    /// <summary>The entries of the chosen tab.</summary>
    protected abstract void ShowItems();

    /// <summary>The same entries, of which some have changed: the player stays where he is in the list.</summary>
    protected void ShowItemsInPlace()
    {
        // Read before ShowItems, which builds the grid anew, and put back afterwards.
        var place = m_itemScrollView.Place;
        ShowItems();
        m_itemScrollView.Place = place;
        // Needed again although ShowCells has done it, since putting the place back moves the list
        // once more.
        RestTicks();
    }

    protected void ShowCells<T>(IReadOnlyList<T> items)
    {
        m_itemScrollView.Build(items, m_itemCell, ItemCells, new Vector2(0, 1));
        RestTicks();
        m_emptyRoot.ActiveSelf = items.Count == 0;
    }

    /// <summary>Only a finger makes the list tick.</summary>
    void RestTicks() => m_itemScrollView.Object.Get<UISliderSE>()!.Rest();

    protected void ShowSorting(string caption, bool isFiltered)
    {
        m_conditionText.Value = caption;
        m_conditionText.Color = isFiltered ? Color.White : BlueColor;
        m_conditionIconImage.Color = isFiltered ? Color.White : GrayColor;
        m_conditionFrameImageFiltered.ActiveSelf = isFiltered;
    }

    /// <summary>
    /// Order 0, ascending in MyRoomSort, turns the arrow by half a circle.
    /// </summary>
    protected void ShowOrder(int order) => m_orderArrowRoot.LocalAngles = new Vector3(0, 0, order == 0 ? 180 : 0);

    void ChangeTab(int category, bool isImmediate)
    {
        // FindIndex gives -1 for a category without a tab, which Math.Max turns into 0, the tab
        // for everything.
        m_selectIndex = Math.Max(0, m_tabList.FindIndex(tab => tab.Info.Data.MyRoomShopItemCategoryInfoId == category));
        for (var i = 0; i < m_tabList.Count; i++)
        {
            m_tabList[i].Info.IsSelect = i == m_selectIndex;
            // Set on the tabs that didn't change too; the flag is added with OR, so other pending
            // flags survive.
            m_tabList[i].Info.NotifyFlag |= MyRoomTabItemInfo.FlagSelectUpdate;
        }
        // Must be set before ShowItems, which relies on it to choose the entries.
        SelectCategory = m_tabList[m_selectIndex].Info.Data.MyRoomShopItemCategoryInfoId;
        ShowItems();
        m_arrowLeftRoot.ActiveSelf = m_selectIndex > 0;
        m_arrowRightRoot.ActiveSelf = m_selectIndex < m_tabList.Count - 1;
        m_tabScrollView.ScrollTo(m_selectIndex, 0.5f, isImmediate ? 0 : ScrollSpeed);
    }

    public void OnClickTabItem(UIMyRoomTabItem tab)
    {
        // A touch on the tab already open scrolls its list back to the start instead, unless the
        // list is empty.
        if (tab.Info.Data.MyRoomShopItemCategoryInfoId != SelectCategory)
            ChangeTab(tab.Info.Data.MyRoomShopItemCategoryInfoId, isImmediate: false);
        else if (!m_emptyRoot.ActiveSelf)
            m_itemScrollView.ScrollTo(0, 0, ScrollSpeed);
    }

    public void OnClickLeft() => Turn(-1);

    public void OnClickRight() => Turn(1);

    /// <summary>
    /// There is no check of the range: the arrows are hidden at the ends, and OnSwipeEnd tests the
    /// step beforehand.
    /// </summary>
    void Turn(int step) =>
        ChangeTab(m_tabList[m_selectIndex + step].Info.Data.MyRoomShopItemCategoryInfoId, isImmediate: false);

    void OnSwipeStart(bool isHorizontal)
    {
        if (!isHorizontal)
            return;
        // Keeps the grid from scrolling up and down during a sideways swipe; OnSwipeEnd allows it
        // again.
        m_itemScrollView.Vertical = false;
        m_focus.Clear();
    }

    void OnSwipe(bool isHorizontal, float way)
    {
        if (isHorizontal)
            m_itemScrollRoot.Anchored += new Vector2(way, 0);
    }

    /// <summary>Opens the tab on the side to which the finger swiped, if there is one.</summary>
    void OnSwipeEnd(bool isHorizontal, float way)
    {
        if (!isHorizontal)
            return;
        m_itemScrollView.Vertical = true;
        // A swipe to the right brings the tab on the left. On the first tab, index 0, that would
        // give -1, so the test below sends the grid back to its place, as it does for a swipe that
        // is too short.
        var step = way > 0 ? -1 : 1;
        if (
            Math.Abs(way) <= MyRoomConstants.ListSwipeThreshold
            || m_selectIndex + step < 0
            || m_selectIndex + step >= m_tabList.Count
        )
        {
            m_focus.Focus(0);
            return;
        }
        // Takes the step while m_selectIndex still names the old tab; Turn then moves on from
        // there and fills the grid.
        m_focus.Focus(step, 0);
        Turn(step);
        SoundManager.I.PlaySe(SoundId.SE.NoticePopupSlide);
    }
}
