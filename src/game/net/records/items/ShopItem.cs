namespace Brevant.Net;

/// An article of the shop inside a live.
[Serializable]
public class ShopItem
{
    public int ShopItemId;
    public string Name;
    public string Description;
    public Item Item;
    public int GiftItemId;
    public CommonItemType ItemType;
    public int ItemId;
    public int Amount;
    public int PaymentType;
    public int Price;
    public bool IsLimitedItem;
    public bool IsNew;
    public int Category;
    public DateTime? StartAt;
    public DateTime? EndAt;

    public string PriceStr => Price.ToString();
}

/// A tab of the shop inside a live.
[Serializable]
public class LiveShopItemCategoryInfo
{
    public int LiveShopItemCategoryId;
    public string Name;
    public string IconPath;
    public LiveShopItemCategoryType Type;
    public bool Default;
    public int Priority;

    public bool IsAccessory => LiveShopItemCategoryId == 5;

    public bool IsCostume => LiveShopItemCategoryId == 6;
}

public enum LiveShopItemCategoryType { UserItem = 1, Book = 2, ShopItem = 3 }
