/*
 * Shows the shop's articles as one cell for each group and tells the owner of taps through
 * Param.Dispatcher. OnOpen keeps the param, sets captions and tabs, then lets the base open.
 * ShowItems asks FindShown which colour stands for each group, and hands the cells to ShowCells.
 * Nothing is sorted here: UpdateSort and UpdateOrder receive groups that are already in order, and
 * only the filters are applied while showing. The tab is kept in a static field between openings.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The shop for the room. A cell stands for an article in all its colours.</summary>
public class UIMyRoomShopList : UIMyRoomItemList<UIMyRoomShopList.Param>
{
    public const string AssetPath = "UI/UIMyRoomShopList";

    public enum Event
    {
        /// <summary>With a `Result`.</summary>
        Select = 0,
        Filter = 1,
        Order = 2,
        Close = 3,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;

        /// <summary>A story points at the first article: only what the player can buy is shown, whatever he looked for last.</summary>
        public bool IsLesson;

        /// <summary>Groups of the same article in several colours, as they are sorted.</summary>
        public List<List<UIMyRoomShopItem.Param>> ShopList;

        /// <summary>Themes from a catalogue that the player hasn't got.</summary>
        public int[] MissingThemes = [];
        public MyRoomShopItemCategoryInfo[] CategoryList = [];
        public bool BuyFilter,
            NewFilter;
        /// <summary>
        /// Has no default and must not be null: ShowSorting and ShowItems both read it.
        /// </summary>
        public IReadOnlyCollection<int> ThemeFilter;
        /// <summary>
        /// 0 stands for no colour.
        /// </summary>
        public int ThemeColorFilter;
        public int SortCondition,
            SortOrder;
    }

    /// <summary>The whole group, and which of it was tapped.</summary>
    public class Result
    {
        public required List<MyRoomShopItem> Data;
        public int Index;
    }

    /// <summary>The tab that was open last.</summary>
    static int m_categoryCache;

    Text m_emptyText;

    [NonSerialized]
    Param m_param;

    protected override IEnumerator OnOpen(Param? param)
    {
        // Comes first, since the captions, the tabs and FindShown read m_param.
        m_param = param!;
        ShowSorting();
        ShowOrder(m_param.SortOrder);
        // A lesson opens tab 0, which covers all categories, so that the remembered tab can't hide
        // the article the story points at.
        SetupTabs(m_param.CategoryList, m_param.IsLesson ? 0 : m_categoryCache);
        yield return base.OnOpen(param);
    }

    protected override IEnumerator OnClose()
    {
        m_categoryCache = SelectCategory;
        return base.OnClose();
    }

    /// <summary>Another order alone leaves the player where he is in the list.</summary>
    public void UpdateSort(MyRoomSort sort, List<List<UIMyRoomShopItem.Param>> shopList, bool isChangeFilter)
    {
        m_param.ShopList = shopList;
        m_param.BuyFilter = sort.ShopBuyFilter;
        m_param.NewFilter = sort.ShopNewFilter;
        m_param.ThemeFilter = sort.ShopThemeFilter;
        m_param.ThemeColorFilter = sort.ShopThemeColorFilter;
        m_param.SortCondition = (int)sort.ShopSortCondition;
        ShowSorting();
        // Other filters may change which cells there are, so the list is built anew instead of in
        // place.
        if (isChangeFilter)
            ShowItems();
        else
            ShowItemsInPlace();
    }

    public void UpdateOrder(int order, List<List<UIMyRoomShopItem.Param>> shopList)
    {
        m_param.ShopList = shopList;
        ShowOrder(order);
        ShowItemsInPlace();
    }

    /// <summary>Shows all that the shop has.</summary>
    public void EndLesson()
    {
        m_param.IsLesson = false;
        ShowItems();
    }

    /// <summary>
    /// SortCondition is the index into the captions. The second value is true as soon as one filter
    /// is on.
    /// </summary>
    void ShowSorting() =>
        ShowSorting(
            MyRoomConstants.ShopConditionCaption[m_param.SortCondition],
            m_param.BuyFilter || m_param.NewFilter || m_param.ThemeFilter.Count > 0 || m_param.ThemeColorFilter != 0
        );

    protected override void ShowItems()
    {
        // FindShown gives null for a group that fails, and OfType drops these nulls while the
        // order stays.
        UIMyRoomShopItem.Param[] shown = [.. m_param.ShopList.Select(FindShown).OfType<UIMyRoomShopItem.Param>()];
        // The first shown article that can be bought is marked for ChooseForPlayer. If there is
        // none, offered is null and each shown item loses its mark.
        var offered = Array.Find(shown, item => CanBuy(item.Data));
        foreach (var item in shown)
            item.IsOffered = item == offered;
        ShowCells(shown);
        // The first case that fits wins: a chosen theme from a missing catalogue goes before the
        // filter for new things. The text is set even when there are cells.
        m_emptyText.Value =
            m_param.ThemeFilter.Any(m_param.MissingThemes.Contains) ? "カタログをもらうと、ならびます"
            : m_param.NewFilter ? "「新しいものだけ」を切ると、ほかもならびます"
            : "えらぶ条件を、へらしてみましょう";
    }

    /// <summary>The first colour that passes the filters; none when the group doesn't.</summary>
    UIMyRoomShopItem.Param? FindShown(List<UIMyRoomShopItem.Param> group)
    {
        // The first colour speaks for the group in category, price and rank, so a group must never
        // be empty.
        var first = group[0].Data;
        // A lesson passes over the tab and the filters.
        if (m_param.IsLesson)
            return CanBuy(first) ? group[0] : null;
        // One new colour is enough to keep the whole group under NewFilter.
        if (
            SelectCategory != 0 && !first.ContainsCategory(SelectCategory)
            || m_param.BuyFilter && !CanBuy(first)
            || m_param.NewFilter && !group.Exists(item => item.IsNew)
        )
            return null;
        // Without theme and colour filters the first colour is shown. If only the second and third
        // carry a chosen theme and only the third the chosen colour, place goes from 0 to 1 to 2.
        var place = 0;
        if (m_param.ThemeFilter.Count > 0)
            place = group.FindIndex(item => item.Data.ThemeIDs.Any(m_param.ThemeFilter.Contains));
        // A failed theme search leaves -1, which must not be used as the start of the second
        // search, because FindIndex would throw.
        if (place >= 0 && m_param.ThemeColorFilter != 0)
            place = group.FindIndex(place, item => item.Data.ThemeIDs.Contains(m_param.ThemeColorFilter));
        return place < 0 ? null : group[place];
    }

    /// <summary>
    /// Needs both the required items and the rank; a rank equal to RequiredRank is enough.
    /// </summary>
    internal static bool CanBuy(MyRoomShopItem item) =>
        UserManager.I.IsEnoughItem(item.RequiredItemList)
        && UserManager.I.UserData.RankGauge.Level >= item.RequiredRank;

    public void OnClickShopItem(UIMyRoomShopItem cell)
    {
        // The listener gets all colours of the group, also those the filters passed over, so Index
        // counts in the whole group: a cell showing the third of four colours gives 2.
        var group = m_param.ShopList.First(group => group[0].Data.GroupId == cell.Data.GroupId);
        m_param.Dispatcher.Dispatch(
            Event.Select,
            new Result
            {
                Data = [.. group.Select(item => item.Data)],
                Index = group.FindIndex(item => item.Data == cell.Data),
            }
        );
        cell.DisableNewBadge();
    }

    public void ChooseForPlayer()
    {
        // Takes the same way as a tap. Without an offered cell nothing happens.
        if (Object.GetAllInChildren<UIMyRoomShopItem>().FirstOrDefault(cell => cell.IsOffered) is { } cell)
            OnClickShopItem(cell);
    }

    public void OnClickBackButton() => m_param.Dispatcher.Dispatch(Event.Close);

    public void OnClickFilter() => m_param.Dispatcher.Dispatch(Event.Filter);

    public void OnClickOrder() => m_param.Dispatcher.Dispatch(Event.Order);

    protected override void OnBackKey() => OnClickBackButton();
}
