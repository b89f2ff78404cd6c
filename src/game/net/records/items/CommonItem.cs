namespace Brevant.Net;

/// Any thing that can be given, paid or shown: a kind and its id.
[Serializable]
public class CommonItem
{
    public CommonItemType Type;
    public int Id;
    public int Amount;
    public string Name;
    public string Description;
    public string Params;
    public int ReasonType;
    public string ReasonId;
    public bool TutorialFlag;

    public enum IconSizeType { Small = 0, Normal = 1, Large = 2 }

    public const int COIN_ITEM_ID = 2000004;
    public const int REDSPARK_ITEM_ID = 4000001;
    public const int GREENSPARK_ITEM_ID = 4000011;
    public const int BLUESPARK_ITEM_ID = 4000010;
    public const int FISHINGROD_ITEM_ID = 4000012;
    public const int CASINO_SHIP_ITEM_ID = 11000001;
    public const int MEMORY_PIECE_ID = 13000001;
    public const int LEG_ICON_BASE_ID = 2000000;

    const int FirstGiftItemId = 3000000;

    public bool IsCountable() => Type is not (CommonItemType.Pattern or CommonItemType.MyRoomCatalog);
    public bool IsGiftItem() => Id >= FirstGiftItemId;
    public bool IsCoin() => Id == COIN_ITEM_ID;
    public bool IsRedspark() => Id == REDSPARK_ITEM_ID;
    public bool IsGreenspark() => Id == GREENSPARK_ITEM_ID;
    public bool IsBluespark() => Id == BLUESPARK_ITEM_ID;
    public bool IsMemoryPiece() => Id == MEMORY_PIECE_ID;
    public bool IsGiftItemType() => Type is CommonItemType.GiftItem or CommonItemType.GiftPiece;
    public bool IsMyRoomType() => Type is CommonItemType.MyRoomObject or CommonItemType.MyRoomDecoration;
    public bool IsMyRoomCatalogType() => Type == CommonItemType.MyRoomCatalog;
    public bool IsEquipmentType() => Type is >= CommonItemType.Body and <= CommonItemType.Color;

    public bool IsLimitedTicket() => MasterDataManager.I.FindItem(Id)?.Type == ItemType.LimitedTicket;

    /// The user can pay this.
    public bool IsEnoughCost() => Type == CommonItemType.Gold ? UserManager.I.IsEnoughGold(Amount) : UserManager.I.IsEnoughItem(Id, Amount);

    public string GetName() => Type == CommonItemType.GiftPiece ? UserGiftPiece.SetPieceName(Name) : Name;

    public static string GetIconSizeName(IconSizeType size) => size switch
    {
        IconSizeType.Small => "IconSmall",
        IconSizeType.Normal => "Icon",
        IconSizeType.Large => "IconLarge",
        _ => "",
    };

    /// What lies on the ground when the item is dropped.
    public static string GetItemObjectExternalPath(CommonItemType itemType, int id) =>
        itemType == CommonItemType.QuestHint ? $"ItemObjects/MysteryHint/{id}" : $"ItemObjects/{id}";

    public static string GetTreasureGoldIconExternalPath() => "Textures/Map/Map/TreasureGoldIcon";
}

public enum CommonItemType
{
    Gold = 1, Item = 3, MyRoomObject = 4, MyRoomDecoration = 5, GiftItem = 6, GiftPiece = 7, OrnamentItem = 8, OrnamentItemSet = 9,
    LocalGiftPiece = 10, Body = 11, Leg = 12, Accessory = 13, Eye = 14, Mouth = 15, Backpack = 16, Pattern = 17, Color = 18,
    LimitedGiftItem = 19, ConsumableItem = 20, KizunaPoint = 21, MyRoomCatalog = 22, QuestHint = 23,
}

/// Keys dictionaries by what an item is, whatever its amount.
public sealed class CommonItemComparer : IEqualityComparer<CommonItem>
{
    public bool Equals(CommonItem? a, CommonItem? b) => a?.Id == b?.Id;
    public int GetHashCode(CommonItem item) => item.Id;
}
