/*
 * Answers how much the user holds of each kind of thing, from the lists and records that the login
 * filled, and compares it with a price or a capacity. UseItem and GetItem are the methods here
 * that change an amount; both alter the held item first and then call Notify, so listeners see the
 * new number. Gold and mileage points come from UserDataSet, not from the item list.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>What the user holds, and whether it is enough. Nothing held counts as 0, and 0 is always enough.</summary>
public partial class UserManager
{
    public int GetItemAmount(int itemId) => UserItemList.GetUserItem(itemId)?.Amount ?? 0;

    public int GetCoinAmount() => GetItemAmount(CommonItem.COIN_ITEM_ID);

    public int GetRedSparkAmount() => GetItemAmount(CommonItem.REDSPARK_ITEM_ID);

    public int GetBlueSparkAmount() => GetItemAmount(CommonItem.BLUESPARK_ITEM_ID);

    public int GetGreenSparkAmount() => GetItemAmount(CommonItem.GREENSPARK_ITEM_ID);

    public bool IsEnoughItem(int itemId, int useAmount) => IsEnoughItem(UserItemList.GetUserItem(itemId), useAmount);

    public bool IsEnoughCoin(int useAmount) => IsEnoughItem(CommonItem.COIN_ITEM_ID, useAmount);

    /// <summary>
    /// The test for 0 has to come first: without a held item the amount is null, and comparing null
    /// with a number gives false, so something free would be refused.
    /// </summary>
    public bool IsEnoughItem(UserItem? userItem, int useAmount) => useAmount == 0 || userItem?.Amount >= useAmount;

    public bool IsEnoughItem(ItemSet item) => IsEnoughItem((int)item.ItemId, (int)item.Amount);

    /// <summary>
    /// True for an empty sequence. The sets are judged one by one, each against the whole amount
    /// held.
    /// </summary>
    public bool IsEnoughItem(IEnumerable<ItemSet> items) => items.All(IsEnoughItem);

    /// <summary>
    /// Returns the type itself, not a yes or no. An item missing from the master data is reported
    /// as Ball.
    /// </summary>
    public ItemType IsItemType(int itemId) => MasterDataManager.I.FindItem(itemId)?.Type ?? ItemType.Ball;

    /// <summary>Returns -1 for an unknown item.</summary>
    public int IsItemRarity(int itemId) => MasterDataManager.I.FindItem(itemId)?.Rarity ?? -1;

    /// <summary>Subtracts the item from the display before the server's answer. Returns false, and does nothing, when there isn't enough.</summary>
    public bool UseItem(int itemId, int useAmount)
    {
        var held = UserItemList.GetUserItem(itemId);
        if (!IsEnoughItem(held, useAmount))
            return false;
        // Reached without a held item only when useAmount is 0, so there is nothing to subtract
        // and nobody to notify.
        if (held is null)
            return true;
        // With 10 held and 3 used, listeners are told 7. An item that is used up stays in the list
        // with 0.
        held.Amount -= useAmount;
        Notify(held);
        return true;
    }

    /// <summary>Does nothing for an item that isn't held yet.</summary>
    public void GetItem(int itemId, int getAmount)
    {
        if (UserItemList.GetUserItem(itemId) is not { } held)
            return;
        // The capacity isn't looked at here; IsOverCapacity answers that question.
        held.Amount += getAmount;
        Notify(held);
    }

    public int GetCurrentTotalGoldCount() => UserDataSet?.CurrentGold?.Gold ?? 0;

    public bool IsEnoughGold(int useGold) => GetCurrentTotalGoldCount() >= useGold;

    public int GetMileagePointAmount() => UserDataSet?.UserMileage?.Point ?? 0;

    public bool IsEnoughMileagePoint(int usePoint) => GetMileagePointAmount() >= usePoint;

    // Each consumable that is held counts as one, however often it can be used.

    public int GetConsumableItemAmount(int consumableItemId) =>
        UserConsumeItemList?.Count(item => item.ConsumableItemId == consumableItemId) ?? 0;

    /// <summary>
    /// An entry whose ConsumableItem is missing matches no effect, since null never equals a
    /// number.
    /// </summary>
    public int GetConsumableItemAmount(ItemEffectType effectType) =>
        UserConsumeItemList?.Count(item => item.ConsumableItem?.ItemEffectType == (int)effectType) ?? 0;

    public int CalcConsumeItemAmount(ConsumableItemType type) =>
        UserConsumeItemList?.Count(item => item.ConsumableItemType == type) ?? 0;

    public UserConsumableItem? GetUserConsumableItem(int consumableItemId) =>
        UserConsumeItemList?.Find(item => item.ConsumableItemId == consumableItemId);

    /// <summary>
    /// With several matches the first in the list wins; SetLoginData sorts the list by ascending
    /// Priority.
    /// </summary>
    public UserConsumableItem? GetConsumableItem(ItemEffectType effectType) =>
        UserConsumeItemList?.Find(item => item.ConsumableItem?.ItemEffectType == (int)effectType);

    public int GetGiftAmount(int itemId) => UserGiftList.GetUserGift(itemId)?.Amount ?? 0;

    public UserGiftPiece? GetPiece(int itemId) => UserPieceList?.Find(piece => piece.GiftItemId == itemId);

    public int GetPieceAmount(int itemId) => GetPiece(itemId)?.Amount ?? 0;

    public int GetOrnamentAmount(int itemId) => UserOrnamentList.GetUserOrnament(itemId)?.Amount ?? 0;

    public int GetOrnamentSetAmount(int itemId) => UserOrnamentSetList.GetUserOrnamentSet(itemId)?.Amount ?? 0;

    /// <summary>
    /// Goes from the gift to its book in the master data, then to the user's copy. Null means
    /// either that the gift has no book or that the user doesn't hold it.
    /// </summary>
    public UserGiftItemBook? GetBookByGiftId(int giftId) =>
        MasterDataManager.I.FindBookItemByGiftId(giftId) is { } book
            ? UserBookList?.Find(held => held.GiftItemBookId == book.GiftItemBookId)
            : null;

    /// <summary>True when the user can't hold the item besides what he has. A capacity of 0 is no limit.</summary>
    public bool IsOverCapacity(CommonItem commonItem)
    {
        var master = MasterDataManager.I;
        var id = commonItem.Id;
        // Each kind pairs its own amount with the capacity from its own master table. For legs the
        // amount is that of one leg, but the limit is one number for the whole kind. An unknown id
        // or any other type leaves the capacity null.
        var (held, capacity) = commonItem.Type switch
        {
            CommonItemType.Item => (GetItemAmount(id), master.FindItem(id)?.Capacity),
            CommonItemType.GiftItem => (GetGiftAmount(id), master.FindGiftItem(id)?.Capacity),
            CommonItemType.OrnamentItem => (GetOrnamentAmount(id), master.FindOrnamentItem(id)?.Capacity),
            CommonItemType.OrnamentItemSet => (GetOrnamentSetAmount(id), master.FindOrnamentItemSet(id)?.Capacity),
            CommonItemType.ConsumableItem => (GetConsumableItemAmount(id), master.FindConsumableItem(id)?.Capacity),
            CommonItemType.Leg => (
                GetLegAmount(id),
                (int?)master.FindEquipmentInfo(EquipmentType.Leg)?.MaxPossessionNum
            ),
            _ => (0, null),
        };
        // A null capacity fails the first comparison and so means no limit. With 95 held and a
        // capacity of 99, 4 more still fit (99), but 5 more don't (100).
        return capacity >= 1 && held + commonItem.Amount > capacity;
    }
}
