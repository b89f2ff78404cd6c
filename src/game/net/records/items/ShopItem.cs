namespace Brevant.Net;

/// <summary>An article of the shop inside a live.</summary>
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

    /// <summary>The user can pay it; false while nobody is logged in.</summary>
    public bool isEnoughPayment() =>
        UserManager.IsValid()
        && (ShopPaymentType)PaymentType switch
        {
            ShopPaymentType.Gold => UserManager.I.IsEnoughGold(Price),
            ShopPaymentType.Coin => UserManager.I.IsEnoughCoin(Price),
            _ => false,
        };
}

/// <summary>A tab of the shop inside a live.</summary>
[Serializable]
[InTable("shop_tabs", "LiveShopItemCategoryId Default Priority")]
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

public enum LiveShopItemCategoryType
{
    UserItem = 1,
    Book = 2,
    ShopItem = 3,
}

public static class ShopItemExtension
{
    public static ShopItem? FindById(this ShopItem[]? articles, int shopItemId) =>
        articles?.FirstOrDefault(article => article.ShopItemId == shopItemId);

    public static ShopItem? FindByItemId(this ShopItem[]? articles, int itemId) =>
        articles?.FirstOrDefault(article => article.ItemId == itemId);

    public static ShopItem? FindByType_ItemId(this ShopItem[]? articles, CommonItemType type, int itemId) =>
        articles?.FirstOrDefault(article => article.ItemType == type && article.ItemId == itemId);

    /// <summary>Returns false for an article that isn't worn.</summary>
    public static bool GetOrnamentType(this ShopItem? article, out OrnamentType type)
    {
        var found = !MasterDataManager.IsValid()
            ? null
            : article?.ItemType switch
            {
                CommonItemType.OrnamentItem => MasterDataManager.I.FindOrnamentItem(article.ItemId)?.OrnamentType,
                CommonItemType.OrnamentItemSet => MasterDataManager.I.FindOrnamentItemSet(article.ItemId)?.OrnamentType,
                _ => null,
            };
        type = found ?? default;
        return found is not null;
    }
}
