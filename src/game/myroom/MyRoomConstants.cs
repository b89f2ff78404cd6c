using Brevant.Net;

namespace Brevant;

/// What the room's lists and its editor share.
public static class MyRoomConstants
{
    /// What the shop can be sorted by; the captions are in the same order.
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

    /// Where a piece that is being edited comes from: the room, the storage, or the shop, where it isn't bought yet.
    public enum ObjectSelect
    {
        Placement = 0,
        Storage = 1,
        Temporary = 2,
    }

    public static readonly string[] ShopConditionCaption = ["コイン", "サイズ", "テーマ"];
    public static readonly string[] StoreConditionCaption = ["所持数", "サイズ", "テーマ"];
    public static readonly string[] BuyFilterCaption = ["購入可", "購入不可"];

    /// The tab that has everything. Its name comes with the texts.
    public static readonly MyRoomShopItemCategoryInfo AllwaysCategory = new();
    public static readonly MyRoomTabItemInfo AllwaysTabInfo = new() { Data = AllwaysCategory };

    static readonly Color EnableColor = new(40 / 255f, 38 / 255f, 74 / 255f),
        DisableColor = new(176 / 255f, 42 / 255f, 31 / 255f);

    /// The colour of a tab that isn't chosen.
    public static readonly Color TabInk = EnableColor;

    /// The colour of a price, by whether the player can pay it.
    public static Color PriceColor(bool isEnough) => isEnough ? EnableColor : DisableColor;

    /// Coins for each sold piece.
    public const int SellPrice = 10;
    public const int BuyCount = 1;

    /// A finger that goes so far sideways over a list turns to the next tab.
    public const float ListSwipeThreshold = 80;

    /// Where the first piece of furniture stands that the player buys.
    public const int TutorialObjectPositionX = 7,
        TutorialObjectPositionZ = -6,
        TutorialObjectDirection = 1;
}
