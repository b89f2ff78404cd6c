using Brevant;
using Brevant.Net;

/// <summary>An article of a shop, and what the player can do with it: how many packs still fit, and whether he can pay.</summary>
public class MapShopOffer(MapShopItem item)
{
    const int AnyAmount = 9999;

    public MapShopItem Item => item;
    public CommonItemType Type => item.ItemType;
    int Id => (int)item.ItemId;
    public CommonItem Goods => CommonItem.Of(Type, Id);
    int PackSize => Math.Max(1, (int)item.Amount);

    /// <summary>Chips may be bought up to the limit exactly: the last pack holds fewer when necessary, and costs less.</summary>
    public bool IsChips => Type == CommonItemType.Item && Id == CommonItem.CASINO_SHIP_ITEM_ID;
    public bool IsEquipment => Type is >= CommonItemType.Leg and <= CommonItemType.Backpack;
    public Equipment? Equipment => IsEquipment ? MasterDataManager.I.FindEquipment(PartType, Id) : null;

    /// <summary>True for things that the player can own only once.</summary>
    public bool IsOnceItem => Type is >= CommonItemType.Accessory and <= CommonItemType.Backpack;
    public MyRoomObject? Furniture =>
        Type == CommonItemType.MyRoomObject ? MasterDataManager.I.FindMyRoomObject(item.ItemId) : null;
    public bool IsFurniture => Type is CommonItemType.MyRoomObject or CommonItemType.MyRoomDecoration;

    public bool IsRankLocked =>
        item.UnlockType == UnlockType.Rank && UserManager.I.UserData.RankGauge.Level < item.UnlockValue;

    public int Held =>
        Type switch
        {
            CommonItemType.GiftItem => UserManager.I.GetGiftAmount(Id),
            CommonItemType.ConsumableItem => UserManager.I.GetConsumableItemAmount(Id),
            _ when IsEquipment => UserManager
                .I.UserEquipmentSetList?.Find(part => part.EquipmentType == PartType && part.EquipmentId == Id)
                ?.Amount
                ?? 0,
            _ when IsFurniture => 0,
            _ => UserManager.I.GetItemAmount(Id),
        };

    /// <summary>The most that the player may hold; 0 is no limit.</summary>
    public int Limit =>
        (int)(item.RestrictionAmount ?? 0) is var asked and > 0
            ? asked
            : Type switch
            {
                CommonItemType.GiftItem => MasterDataManager.I.FindGiftItem(Id)?.Capacity ?? 0,
                CommonItemType.ConsumableItem => 0,
                _ when IsEquipment => (int)(MasterDataManager.I.FindEquipmentInfo(PartType)?.MaxPossessionNum ?? 0),
                _ when IsFurniture => 0,
                _ => MasterDataManager.I.FindItem(Id)?.Capacity ?? 0,
            };

    /// <summary>What the player holds, with the most that he may.</summary>
    public string HeldText => Limit > 0 ? $"{Held}/{Limit}" : $"{Held}";

    EquipmentType PartType => Brevant.Net.Equipment.ConvertCommonItemTypeToEquipmentType(Type);

    /// <summary>How many more the player can hold. All consumable items share the bag's room.</summary>
    int Room =>
        Type == CommonItemType.ConsumableItem
            ? UIMapItemList.BagCapacity - UserManager.I.CalcConsumeItemAmount(ConsumableItemType.Map)
        : Limit > 0 ? Limit - Held
        : AnyAmount;

    /// <summary>How many packs still fit.</summary>
    public int FittingPacks => Math.Max(0, IsChips ? (Room + PackSize - 1) / PackSize : Room / PackSize);

    public bool IsFull => FittingPacks == 0;

    /// <summary>One more pack would pass the shop's own limit.</summary>
    public bool IsRestricted => IsFull && item.RestrictionAmount > 0;

    /// <summary>How many pieces this number of packs holds. The last pack of chips is cut at the player's limit.</summary>
    public int Amount(int packs) => IsChips && Room > 0 ? Math.Min(Room, packs * PackSize) : packs * PackSize;

    /// <summary>The price of this number of packs, coins first, without the currencies that cost nothing.</summary>
    public IEnumerable<MapPrice> Prices(int packs)
    {
        (int Id, uint Amount)[] all =
        [
            (CommonItem.COIN_ITEM_ID, item.RequiredCoin),
            (CommonItem.CASINO_SHIP_ITEM_ID, item.RequiredChip),
            (CommonItem.REDSPARK_ITEM_ID, item.RequiredSpark),
            (CommonItem.GREENSPARK_ITEM_ID, item.RequiredGreenSpark),
            (CommonItem.BLUESPARK_ITEM_ID, item.RequiredBlueSpark),
        ];
        return all.Where(price => price.Amount > 0)
            .Select(price => new MapPrice(price.Id, PriceOf((int)price.Amount, packs)));
    }

    int PriceOf(int pack, int packs) => PriceOf(pack, PackSize, Amount(packs));

    /// <summary>A part of a pack costs its share of the price, rounded up. The server calculates it in the same way.</summary>
    public static int PriceOf(int pack, int packSize, int amount) => (pack * amount + packSize - 1) / packSize;

    public bool IsEnough(int packs) => Prices(packs).All(price => price.Held >= price.Amount);
}
