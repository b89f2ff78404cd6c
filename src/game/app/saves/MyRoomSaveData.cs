namespace Brevant;

/// <summary>How the player left the lists of the room's shop and storage.</summary>
[PrefsKey(PrefsKey.MyRoom)]
public class MyRoomSaveData : PrefsData
{
    List<int>? m_ShopThemeFilter;
    int m_ShopThemeColorFilter;
    List<int>? m_StoreThemeFilter;
    int m_StoreThemeColorFilter;
    int m_ShopSortOrder;
    int m_ShopSortCondition;
    bool m_ShopBuyFilter;
    bool m_ShopNewFilter;
    int m_StoreSortOrder;
    int m_StoreSortCondition;
    int m_RoomNumber;
    bool m_IsLessonLeft;

    public override void Init()
    {
        m_ShopThemeFilter = [];
        m_StoreThemeFilter = [];
    }

    public List<int> ShopThemeFilter => m_ShopThemeFilter ??= [];
    public int ShopThemeColorFilter => m_ShopThemeColorFilter;
    public List<int> StoreThemeFilter => m_StoreThemeFilter ??= [];
    public int StoreThemeColorFilter => m_StoreThemeColorFilter;
    public int ShopSortOrder => m_ShopSortOrder;
    public int ShopSortCondition => m_ShopSortCondition;
    public bool ShopBuyFilter => m_ShopBuyFilter;
    public bool ShopNewFilter => m_ShopNewFilter;
    public int StoreSortOrder => m_StoreSortOrder;
    public int StoreSortCondition => m_StoreSortCondition;

    /// <summary>0 before the player chose one: then the first opens.</summary>
    public int RoomNumber => m_RoomNumber;

    /// <summary>True if the player could buy nothing when he first came into his room: he is shown how one furnishes it as soon as he can.</summary>
    public bool IsLessonLeft => m_IsLessonLeft;

    public void SetShopThemeFilter(List<int> filter) => m_ShopThemeFilter = filter;

    public void SetShopThemeColorFilter(int filter) => m_ShopThemeColorFilter = filter;

    public void SetStoreThemeFilter(List<int> filter) => m_StoreThemeFilter = filter;

    public void SetStoreThemeColorFilter(int filter) => m_StoreThemeColorFilter = filter;

    public void SetShopSortOrder(int order) => m_ShopSortOrder = order;

    public void SetShopSortCondition(int condition) => m_ShopSortCondition = condition;

    public void SetShopBuyFilter(bool filter) => m_ShopBuyFilter = filter;

    public void SetShopNewFilter(bool filter) => m_ShopNewFilter = filter;

    public void SetStoreSortOrder(int order) => m_StoreSortOrder = order;

    public void SetStoreSortCondition(int condition) => m_StoreSortCondition = condition;

    public void SetRoomNumber(int number) => m_RoomNumber = number;

    public void SetLessonLeft(bool isLeft) => m_IsLessonLeft = isLeft;
}
