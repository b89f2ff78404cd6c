/*
 * Lists the storage entries that fit the open tab, the themes and the colour, and sends taps to
 * the owner through Param.Dispatcher. OnOpen keeps the param and sets captions and tabs before the
 * base opens. ShowItems reads StoreList afresh at each call, and the update methods take no list
 * of their own. Whoever wants another order must therefore sort StoreList before calling them.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>What the player has, but not in a room.</summary>
public class UIMyRoomStoreList : UIMyRoomItemList<UIMyRoomStoreList.Param>
{
    public const string AssetPath = "UI/UIMyRoomStoreList";

    public enum Event
    {
        /// <summary>With the cell.</summary>
        Select = 0,
        Filter = 1,
        Order = 2,
        Close = 3,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;

        /// <summary>The storage as it is sorted, also with what is used up.</summary>
        public List<UserMyRoomStorage> StoreList;
        public MyRoomShopItemCategoryInfo[] CategoryList = [];
        /// <summary>
        /// Must not be null; an empty collection lets all themes through.
        /// </summary>
        public IReadOnlyCollection<int> ThemeFilter;
        public int ThemeColorFilter;
        public int SortCondition,
            SortOrder;
    }

    /// <summary>The tab that was open last.</summary>
    static int m_categoryCache;

    Text m_emptyTitle;
    Text m_emptyText;

    [NonSerialized]
    Param m_param;

    protected override IEnumerator OnOpen(Param? param)
    {
        // Needed first, since the captions, the tabs and the filters read it.
        m_param = param!;
        ShowSorting();
        ShowOrder(m_param.SortOrder);
        SetupTabs(m_param.CategoryList, m_categoryCache);
        yield return base.OnOpen(param);
    }

    protected override IEnumerator OnClose()
    {
        // Kept in a static field, so the next list that opens starts with this tab.
        m_categoryCache = SelectCategory;
        return base.OnClose();
    }

    /// <summary>Another order alone leaves the player where he is in the list.</summary>
    public void UpdateSort(MyRoomSort sort, bool isChangeFilter)
    {
        m_param.ThemeFilter = sort.StoreThemeFilter;
        m_param.ThemeColorFilter = sort.StoreThemeColorFilter;
        m_param.SortCondition = (int)sort.StoreSortCondition;
        ShowSorting();
        // A changed filter may give quite other cells, so the list is built anew.
        if (isChangeFilter)
            ShowItems();
        else
            ShowItemsInPlace();
    }

    public void UpdateOrder(int order)
    {
        // The number serves only the caption; the cells follow the order that StoreList has by
        // now.
        ShowOrder(order);
        ShowItemsInPlace();
    }

    /// <summary>Amounts have changed.</summary>
    public void RebuildObjectList() => ShowItemsInPlace();

    void ShowSorting() =>
        ShowSorting(
            MyRoomConstants.StoreConditionCaption[m_param.SortCondition],
            m_param.ThemeFilter.Count > 0 || m_param.ThemeColorFilter != 0
        );

    /// <summary>
    /// The empty texts tell two cases apart by asking for the tab alone: if it has something, the
    /// filters hide it and the player should loosen them; if not, he is sent to the shop.
    /// </summary>
    protected override void ShowItems()
    {
        ShowCells([
            .. m_param
                .StoreList.Where(item => IsOfTab(item) && HasTheme(item))
                .Select(item => new UIMyRoomStoreItem.Param { Data = item, ListDispatcher = m_ListDispatcher }),
        ]);
        (m_emptyTitle.Value, m_emptyText.Value) = m_param.StoreList.Exists(IsOfTab)
            ? ("見つかりません", "えらぶ条件を、へらしてみましょう")
            : ("何もありません", "お店で、家具を見つけましょう");
    }

    /// <summary>
    /// Used-up entries stay in StoreList and are left out here, so a piece whose amount falls to 0
    /// vanishes with the next RebuildObjectList. Tab 0 takes all categories.
    /// </summary>
    bool IsOfTab(UserMyRoomStorage item) =>
        item.Amount > 0 && (SelectCategory == 0 || item.ContainsCategory(SelectCategory));

    /// <summary>
    /// One of the chosen themes is enough, but the colour must fit as well. With themes 3 and 5 and
    /// colour 9, an item with [5, 9] passes and one with [3, 5] doesn't.
    /// </summary>
    bool HasTheme(UserMyRoomStorage item) =>
        (m_param.ThemeFilter.Count == 0 || item.ThemeIDs.Any(m_param.ThemeFilter.Contains))
        && (m_param.ThemeColorFilter == 0 || item.ThemeIDs.Contains(m_param.ThemeColorFilter));

    /// <summary>
    /// Sends the cell rather than its data, so the listener can also call DisableNewBadge on it.
    /// </summary>
    public void OnClickObjectItem(UIMyRoomStoreItem cell) => m_param.Dispatcher.Dispatch(Event.Select, cell);

    public void OnClickCloseButton() => m_param.Dispatcher.Dispatch(Event.Close);

    public void OnClickFilter() => m_param.Dispatcher.Dispatch(Event.Filter);

    public void OnClickOrder() => m_param.Dispatcher.Dispatch(Event.Order);

    protected override void OnBackKey() => OnClickCloseButton();
}
