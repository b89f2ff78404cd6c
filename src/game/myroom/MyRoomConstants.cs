using Brevant.Net;

namespace Brevant;

/// <summary>What the room's lists and its editor share.</summary>
public static class MyRoomConstants
{
    /// <summary>What the shop can be sorted by; the captions are in the same order.</summary>
    public enum ShopCondition
    {
        Price = 0,
        Area = 1,
        Theme = 2,
    }

    public enum StoreCondition
    {
        Amount = 0,
        Area = 1,
        Theme = 2,
    }

    /// <summary>Where a piece that is being edited comes from: the room, the storage, or the shop, where it isn't bought yet.</summary>
    public enum ObjectSelect
    {
        Placement = 0,
        Storage = 1,
        Temporary = 2,
    }

    public static readonly string[] ShopConditionCaption = ["コイン", "サイズ", "テーマ"];
    public static readonly string[] StoreConditionCaption = ["所持数", "サイズ", "テーマ"];
    public static readonly string[] BuyFilterCaption = ["購入可", "購入不可"];

    /// <summary>The tab that has everything. Its name comes with the texts.</summary>
    public static readonly MyRoomShopItemCategoryInfo AllwaysCategory = new();
    public static readonly MyRoomTabItemInfo AllwaysTabInfo = new() { Data = AllwaysCategory };

    static readonly Color EnableColor = new(85 / 255f, 85 / 255f, 85 / 255f),
        DisableColor = new(1, 0, 0);

    /// <summary>The colour of a tab that isn't chosen.</summary>
    public static readonly Color TabInk = new(40 / 255f, 38 / 255f, 74 / 255f);

    /// <summary>The colour of a price, by whether the player can pay it.</summary>
    public static Color PriceColor(bool isEnough) => isEnough ? EnableColor : DisableColor;

    /// <summary>Coins for each sold piece.</summary>
    public const int SellPrice = 10;
    public const int BuyCount = 1;

    /// <summary>A finger that goes so far sideways over a list turns to the next tab.</summary>
    public const float ListSwipeThreshold = 80;
}
