namespace Brevant.Net;

/// <summary>Any thing that can be given, paid or shown: a kind and its id.</summary>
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

    public enum IconSizeType
    {
        Small = 0,
        Normal = 1,
        Large = 2,
    }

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

    /// <summary>The user can pay this.</summary>
    public bool IsEnoughCost() =>
        Type == CommonItemType.Gold ? UserManager.I.IsEnoughGold(Amount) : UserManager.I.IsEnoughItem(Id, Amount);

    public string GetName() => Type == CommonItemType.GiftPiece ? UserGiftPiece.SetPieceName(Name) : Name;

    public static string GetIconSizeName(IconSizeType size) =>
        size switch
        {
            IconSizeType.Small => "IconSmall",
            IconSizeType.Normal => "Icon",
            IconSizeType.Large => "IconLarge",
            _ => "",
        };

    /// <summary>The path of what lies on the ground when the item is dropped.</summary>
    public static string GetItemObjectExternalPath(CommonItemType itemType, int id) =>
        itemType == CommonItemType.QuestHint ? $"ItemObjects/MysteryHint/{id}" : $"ItemObjects/{id}";

    public static string GetTreasureGoldIconExternalPath() => "Textures/Map/Map/TreasureGoldIcon";

    public GiftItem? GetGiftItem() => MasterDataManager.I.FindGiftItem(Id);

    public static CommonItem Of(CommonItemType type, int id, int amount = 1) =>
        new()
        {
            Type = type,
            Id = id,
            Amount = amount,
        };

    public static CommonItem Gold(int amount) =>
        new()
        {
            Type = CommonItemType.Gold,
            Name = MessageDataManager.I.GetMessage(MessageId.CommonData.GoldName),
            Amount = amount,
        };

    /// <summary>True when the user can pay this; else a dialog says what is missing.</summary>
    public bool IsEnoughItemWithNotice(Action? onComplete)
    {
        if (IsEnoughCost())
            return true;
        UIManager.I.OpenOkDialog(
            "",
            string.Format(MessageDataManager.I.GetMessage(MessageId.CommonData.ShopNotEnoughFormat), Name),
            onComplete
        );
        return false;
    }

    /// <summary>What the client believes the user to have of it, for the server to compare.</summary>
    public int GetHeldAmount() =>
        Type switch
        {
            CommonItemType.Gold => UserManager.I.GetCurrentTotalGoldCount(),
            CommonItemType.Item => UserManager.I.GetItemAmount(Id),
            _ => -1,
        };

    /// <summary>The path of the icon's bundle. Ornaments lie in a folder for each performer; what fits all lies with the first.</summary>
    public string GetItemIconExternalPath() =>
        Type switch
        {
            CommonItemType.Gold => $"ItemIcon/{Type}",
            CommonItemType.LimitedGiftItem => AssetPathUtility.GetGiftPath(Id),
            CommonItemType.OrnamentItem =>
                $"OrnamentIcon/{Owner(MasterDataManager.I.FindOrnamentItem(Id)!.PellomaId)}/{Id:D8}",
            CommonItemType.OrnamentItemSet =>
                $"OrnamentIcon/{Owner(MasterDataManager.I.FindOrnamentItemSet(Id)!.PellomaId)}/{Id:D7}",
            _ => GetItemIconExternalPath(Type, Id, 0),
        };

    static int Owner(int pellomaId) => pellomaId == 0 ? 1 : pellomaId;

    public static string GetItemIconExternalPath(CommonItemType itemType, int id, int pellomaId) =>
        itemType switch
        {
            CommonItemType.Item => $"ItemIcon/{id}",
            CommonItemType.MyRoomObject => $"MyRoom/Object/Thumb/{id}",
            CommonItemType.MyRoomDecoration => $"MyRoom/Decoration/Thumb/{id}",
            CommonItemType.GiftItem or CommonItemType.GiftPiece => AssetPathUtility.GetGiftPath(id),
            CommonItemType.OrnamentItem or CommonItemType.OrnamentItemSet => $"OrnamentIcon/{pellomaId}/{id:D7}",
            CommonItemType.ConsumableItem => $"ConsumableItemIcon/{id}",
            CommonItemType.MyRoomCatalog => "MyRoom/CatalogIcon/Icon",
            CommonItemType.QuestHint => $"Map/MysteryHint/{id}",
            >= CommonItemType.Leg and <= CommonItemType.Pattern => Brevant.Net.Equipment.GetEquipmentIconPath(
                Brevant.Net.Equipment.ConvertCommonItemTypeToEquipmentType(itemType)
            )!,
            _ => "",
        };

    /// <summary>The icon's name in its bundle; empty, with an error in the log, when there is none.</summary>
    public static string GetItemIconName(CommonItemType itemType, int id, IconSizeType size)
    {
        switch (itemType)
        {
            case CommonItemType.Gold
            or CommonItemType.Item
            or CommonItemType.GiftItem
            or CommonItemType.ConsumableItem when size != IconSizeType.Large:
            case CommonItemType.OrnamentItem or CommonItemType.OrnamentItemSet when size != IconSizeType.Small:
                return GetIconSizeName(size);
            case CommonItemType.Gold
            or CommonItemType.Item
            or CommonItemType.GiftItem
            or CommonItemType.ConsumableItem
            or CommonItemType.OrnamentItem
            or CommonItemType.OrnamentItemSet:
                AppLog.Default.Error("CommonItemType[{0}] ID[{1}] の Size[{2}] はありません", itemType, id, size);
                return "";
            case CommonItemType.Leg:
                return (id + LEG_ICON_BASE_ID).ToString();
            case CommonItemType.Accessory:
                return PartName(EquipmentType.Accessory, "アクセサリー");
            case CommonItemType.Eye:
                return PartName(EquipmentType.Eye, "目");
            case CommonItemType.Mouth:
                return PartName(EquipmentType.Mouth, "口");
            case CommonItemType.Backpack:
                return PartName(EquipmentType.Backpack, "バックパック");
            case CommonItemType.Pattern:
                return PartName(EquipmentType.Pattern, "パターン");
            default:
                return id.ToString();
        }

        string PartName(EquipmentType type, string name)
        {
            if (MasterDataManager.I.FindEquipment(type, id) is { } part)
                return part.ModelId.ToString();
            AppLog.Default.Error("{0}の{1}がありません", id, name);
            return "";
        }
    }
}

public enum CommonItemType
{
    Gold = 1,
    Item = 3,
    MyRoomObject = 4,
    MyRoomDecoration = 5,
    GiftItem = 6,
    GiftPiece = 7,
    OrnamentItem = 8,
    OrnamentItemSet = 9,
    LocalGiftPiece = 10,
    Body = 11,
    Leg = 12,
    Accessory = 13,
    Eye = 14,
    Mouth = 15,
    Backpack = 16,
    Pattern = 17,
    Color = 18,
    LimitedGiftItem = 19,
    ConsumableItem = 20,
    KizunaPoint = 21,
    MyRoomCatalog = 22,
    QuestHint = 23,
}

/// <summary>Keys dictionaries by what an item is, whatever its amount.</summary>
public sealed class CommonItemComparer : IEqualityComparer<CommonItem>
{
    public bool Equals(CommonItem? a, CommonItem? b) => a?.Id == b?.Id;

    public int GetHashCode(CommonItem item) => item.Id;
}
