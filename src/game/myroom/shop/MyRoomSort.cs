/*
 * Keeps the shop's and the storage's lists together with the saved choices for sorting and
 * filtering them. Changes to entries or sorting only mark a list as dirty; the sorting itself
 * waits for ShopListSort or StoreListSort, which must be called before the list is shown in order.
 * Filters are merely stored here, and the lists stay unfiltered. Both sorts share Compare, which
 * walks a row of keys until one differs.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>What the shop sells and the storage holds, as the player wants to see it. His choices are kept for the next time.</summary>
public class MyRoomSort
{
    public delegate int ValueDelegate(int order, IMyRoomSortElement left, IMyRoomSortElement right);

    /// <summary>
    /// Each key gets the order passed in, so descending also reverses the keys that break ties.
    /// </summary>
    static readonly ValueDelegate Amount = (order, a, b) => Comparison(order, a.AmountValue, b.AmountValue),
        Theme = (order, a, b) => Comparison(order, a.ThemeValue, b.ThemeValue),
        Area = (order, a, b) => Comparison(order, a.AreaValue, b.AreaValue),
        ID = (order, a, b) => Comparison(order, a.IDValue, b.IDValue);

    // The further keys decide where the first one is equal.
    static readonly ValueDelegate[] AmountSortCondition = [Amount, Theme, Area, ID],
        AreaSortCondition = [Area, Theme, Amount, ID],
        ThemeSortCondition = [Theme, Amount, Area, ID];
    /// <summary>
    /// The saved condition is the index here: 0 sorts by amount, 1 by area, 2 by theme. The values
    /// of ShopCondition and StoreCondition must keep to this order, and a value outside it throws.
    /// </summary>
    static readonly ValueDelegate[][] SortConditionList = [AmountSortCondition, AreaSortCondition, ThemeSortCondition];

    /// <summary>
    /// Set by the methods below, not by the lists themselves: whoever adds to ShopList or StoreList
    /// directly gets no new sorting from it.
    /// </summary>
    bool m_isShopDirty,
        m_isStoreDirty;

    /// <summary>Groups of the same article in several colours.</summary>
    public List<List<MyRoomShopItem>> ShopList { get; } = [];

    /// <summary>Holds also what is used up, with amount 0.</summary>
    public List<UserMyRoomStorage> StoreList { get; } = [];

    /// <summary>
    /// Fetched anew at each use, so the properties below show a change as soon as it is saved.
    /// </summary>
    static MyRoomSaveData Saved => SaveData.I.MyRoom;

    public List<int> ShopThemeFilter => Saved.ShopThemeFilter;
    public int ShopThemeColorFilter => Saved.ShopThemeColorFilter;

    /// <summary>1 means descending.</summary>
    public int ShopSortOrder => Saved.ShopSortOrder;
    public MyRoomConstants.ShopCondition ShopSortCondition => (MyRoomConstants.ShopCondition)Saved.ShopSortCondition;
    public bool ShopBuyFilter => Saved.ShopBuyFilter;
    public bool ShopNewFilter => Saved.ShopNewFilter;
    public List<int> StoreThemeFilter => Saved.StoreThemeFilter;
    public int StoreThemeColorFilter => Saved.StoreThemeColorFilter;
    public int StoreSortOrder => Saved.StoreSortOrder;
    public MyRoomConstants.StoreCondition StoreSortCondition =>
        (MyRoomConstants.StoreCondition)Saved.StoreSortCondition;

    /// <summary>
    /// The group must not be empty, since sorting compares groups by their first article.
    /// </summary>
    public void AddShopItem(List<MyRoomShopItem> group)
    {
        ShopList.Add(group);
        m_isShopDirty = true;
    }

    public void ChangeShopListSort(MyRoomConstants.ShopCondition condition)
    {
        Saved.SetShopSortCondition((int)condition);
        m_isShopDirty = true;
    }

    public void ChangeShopListOrder(int order)
    {
        Saved.SetShopSortOrder(order);
        m_isShopDirty = true;
    }

    /// <summary>Several themes, and one colour; 0 for any.</summary>
    public void ChangeShopThemeFilter(List<int> filter, int color)
    {
        // No dirty mark is needed, because a filter doesn't alter the order of the list.
        Saved.SetShopThemeFilter(filter);
        Saved.SetShopThemeColorFilter(color);
    }

    public void ChangeShopBuyFilter(bool isOn) => Saved.SetShopBuyFilter(isOn);

    public void ChangeShopNewFilter(bool isOn) => Saved.SetShopNewFilter(isOn);

    /// <summary>Sorts the shop's list, if anything changed since.</summary>
    public void ShopListSort()
    {
        if (m_isShopDirty)
            ShopList.Sort((a, b) => Compare((int)ShopSortCondition, ShopSortOrder, a[0], b[0]));
        m_isShopDirty = false;
    }

    /// <summary>Updates an entry from the server's answer.</summary>
    public void SetStoreItem(UserMyRoomStorage item)
    {
        // A known entry takes over just the amount and stays the same object, so references to it
        // remain valid. An unknown one is added as it is.
        if (FindStoreItem(item.UserMyRoomStorageId) is { } known)
            known.Amount = item.Amount;
        else
            StoreList.Add(item);
        m_isStoreDirty = true;
    }

    public UserMyRoomStorage? FindStoreItem(string storageId) =>
        StoreList.Find(item => item.UserMyRoomStorageId == storageId);

    /// <summary>
    /// Searches by article instead of by storage entry, and returns the first match or null.
    /// </summary>
    public UserMyRoomStorage? FindStoreItemFromType(MyRoomItemType type, uint id) =>
        StoreList.Find(item => item.Type == type && item.MyRoomItemId == id);

    public void AddStoreItem(UserMyRoomObject info) => Count(info, 1);

    public void SubStoreItem(UserMyRoomObject info) => Count(info, -1);

    void Count(UserMyRoomObject info, int change)
    {
        // Without a matching entry no amount changes. An entry that falls to 0 stays in the list.
        if (FindStoreItemFromType(MyRoomItemType.Object, info.MyRoomObjectId) is { } item)
            item.Amount += change;
        m_isStoreDirty = true;
    }

    public void ChangeStoreListSort(MyRoomConstants.StoreCondition condition)
    {
        Saved.SetStoreSortCondition((int)condition);
        m_isStoreDirty = true;
    }

    public void ChangeStoreListOrder(int order)
    {
        Saved.SetStoreSortOrder(order);
        m_isStoreDirty = true;
    }

    public void ChangeStoreThemeFilter(List<int> filter, int color)
    {
        Saved.SetStoreThemeFilter(filter);
        Saved.SetStoreThemeColorFilter(color);
    }

    public void StoreListSort()
    {
        if (m_isStoreDirty)
            StoreList.Sort((a, b) => Compare((int)StoreSortCondition, StoreSortOrder, a, b));
        m_isStoreDirty = false;
    }

    static int Compare(int condition, int order, IMyRoomSortElement a, IMyRoomSortElement b)
    {
        // With condition 1 and two articles of equal area, the theme decides, then the amount,
        // then the ID. List.Sort doesn't keep equal entries in place, so the ID at the end is what
        // gives them a definite order.
        foreach (var value in SortConditionList[condition])
            if (value(order, a, b) is not 0 and var result)
                return result;
        return 0;
    }

    /// <summary>
    /// Order 0 is ascending and any other value descending: for 3 and 5 the result is negative with
    /// 0 and positive with 1.
    /// </summary>
    static int Comparison(int order, int a, int b) => order == 0 ? a.CompareTo(b) : b.CompareTo(a);
}
