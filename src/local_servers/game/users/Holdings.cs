/*
 * Answers how much more of a thing one user can take, and gives it to him. RoomFor subtracts what
 * Held finds in his records from the capacity in the tables, to which a worn backpack adds for
 * consumables. Add chooses by item type how a grant is recorded, changes the matching record or
 * makes a first one, and hands it to the call. It does not ask RoomFor, so a caller who wants the
 * limit kept has to do that before adding.
 */
using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>What a user holds of every kind of thing, and what else he can take.</summary>
sealed class Holdings(Call call)
{
    /// <summary>How many of them he could take now.</summary>
    public int RoomFor(CommonItem item) =>
        Capacity(item) is var capacity and > 0 ? Math.Max(0, capacity - Held(item)) : int.MaxValue;

    /// <summary>How many he can hold at most; 0 means no limit.</summary>
    int Capacity(CommonItem item) =>
        Capacity(call.Master, item) + (item.Type == CommonItemType.ConsumableItem ? Backpack() : 0);

    /// <summary>The same for a robot without a backpack.</summary>
    public static int Capacity(MasterData master, CommonItem item)
    {
        var tables = master.Tables;
        // An id that the tables don't have gives 0, which RoomFor reads as no limit. For room
        // pieces and robot parts the limit depends on the type alone, not on the id. The arm for
        // parts is a range, so it relies on the numeric order of the enum from Body to Color.
        return item.Type switch
        {
            CommonItemType.Item => Array.Find(master.Items, known => known.Id == item.Id)?.Capacity ?? 0,
            CommonItemType.GiftItem or CommonItemType.LimitedGiftItem => master.FindGift(item.Id)?.Capacity ?? 0,
            CommonItemType.OrnamentItem => Array
                .Find(tables.OrnamentItemList, known => known.OrnamentItemId == item.Id)
                ?.Capacity
                ?? 0,
            CommonItemType.OrnamentItemSet => Array
                .Find(tables.OrnamentItemSetList, known => known.OrnamentItemSetId == item.Id)
                ?.Capacity
                ?? 0,
            CommonItemType.MyRoomObject or CommonItemType.MyRoomDecoration => RoomShop.Setting.MaxStorageObjectCount,
            CommonItemType.ConsumableItem => master.Numbers.BackpackBaseCapacity,
            >= CommonItemType.Body and <= CommonItemType.Color => (int)
                RobotParts.Kinds.First(kind => kind.EquipmentType == PartType(item)).MaxPossessionNum,
            _ => 0,
        };
    }

    /// <summary>
    /// Room pieces are summed over the whole storage because they share one limit, and consumables
    /// are counted by record because each has its own. The last arm takes whatever is left for a
    /// robot part. That holds for RoomFor, which asks only when the capacity is above 0, and among
    /// the types without an arm here only parts have one.
    /// </summary>
    int Held(CommonItem item)
    {
        var id = item.Id.ToString();
        return item.Type switch
        {
            CommonItemType.Item => call.Find<UserItem>(id)?.Amount ?? 0,
            CommonItemType.GiftItem or CommonItemType.LimitedGiftItem => call.Find<UserGiftItem>(id)?.Amount ?? 0,
            CommonItemType.OrnamentItem => call.Find<UserOrnamentItem>(id)?.Amount ?? 0,
            CommonItemType.OrnamentItemSet => call.Find<UserOrnamentItemSet>(id)?.Amount ?? 0,
            CommonItemType.MyRoomObject or CommonItemType.MyRoomDecoration => call.All<UserMyRoomStorage>()
                .Sum(piece => piece.Amount),
            CommonItemType.ConsumableItem => ItemRules.Bag(call).Count(),
            _ => call.Find<UserEquipmentSet>(PartId(item))?.Amount ?? 0,
        };
    }

    /// <summary>
    /// The character names the worn record, the record names the part, and the part in the tables
    /// has the extra room. If any link is missing, the extra is 0 and the base capacity remains.
    /// </summary>
    int Backpack()
    {
        var worn = call.Find<UserCharacter>()?.UserBackpackId;
        var part = string.IsNullOrEmpty(worn) ? null : call.Find<UserEquipmentSet>(worn);
        return part is null
            ? 0
            : call.Master.FindPart(EquipmentType.Backpack, part.EquipmentId)?.AdditionalCapacity ?? 0;
    }

    /// <summary>
    /// A type without a case changes nothing and raises no error, so a new kind of item needs its
    /// case here as well as in Capacity and Held.
    /// </summary>
    public void Add(CommonItem item, int amount)
    {
        var id = item.Id.ToString();
        switch (item.Type)
        {
            case CommonItemType.Gold:
                var gold = call.Find<UserCurrentGold>() ?? new UserCurrentGold();
                gold.Gold += amount;
                // What is granted here is free gold, which is part of the total, so both numbers
                // rise together.
                gold.FreeGold += amount;
                call.Change(gold);
                break;
            case CommonItemType.KizunaPoint:
                var bond = call.Find<UserKizunaPoint>() ?? new UserKizunaPoint();
                bond.Point += amount;
                call.Change(bond);
                break;
            case CommonItemType.Item:
                var thing = call.Find<UserItem>(id) ?? new UserItem { ItemId = item.Id };
                thing.Amount += amount;
                thing.IsNew = true;
                call.Change(thing);
                // Coins are also added to a running total of all that he was given, apart from the
                // amount that he holds.
                if (item.Id == CommonItem.COIN_ITEM_ID)
                    GameRecords.Count(call, record => record.TotalAcquireCoinAmount += amount);
                break;
            case CommonItemType.GiftItem or CommonItemType.LimitedGiftItem:
                AddGifts(item, amount);
                break;
            case CommonItemType.GiftPiece or CommonItemType.LocalGiftPiece:
                AddPieces(item.Id, amount);
                break;
            case CommonItemType.OrnamentItem:
                var ornament = call.Find<UserOrnamentItem>(id) ?? new UserOrnamentItem { OrnamentItemId = item.Id };
                ornament.Amount += amount;
                ornament.IsNew = true;
                ornament.LastGrantedAt = call.Now;
                call.Change(ornament);
                break;
            case CommonItemType.OrnamentItemSet:
                var set = call.Find<UserOrnamentItemSet>(id) ?? new UserOrnamentItemSet { OrnamentItemSetId = item.Id };
                set.Amount += amount;
                set.IsNew = true;
                set.LastGrantedAt = call.Now;
                call.Change(set);
                break;
            case CommonItemType.MyRoomObject or CommonItemType.MyRoomDecoration:
                Store(item, amount);
                break;
            case CommonItemType.MyRoomCatalog:
                // The amount plays no part: the record's id is the catalog's own, so a second
                // grant names the same record.
                call.Change(new UserMyRoomCatalog { UserMyRoomCatalogId = id, MyRoomCatalogId = (uint)item.Id });
                break;
            case CommonItemType.ConsumableItem:
                AddConsumables(item.Id, amount);
                break;
            case >= CommonItemType.Body and <= CommonItemType.Color:
                AddParts(item, amount);
                break;
            case CommonItemType.QuestHint:
                break; // is read, not kept
        }
    }

    void AddGifts(CommonItem item, int amount)
    {
        var gift = call.Find<UserGiftItem>(item.Id.ToString()) ?? new UserGiftItem { GiftItemId = item.Id };
        // One record holds all gifts of an id, so its limit applies to the whole stack. An
        // unlimited gift frees the stack, and limited ones that join a free stack become free too.
        // Only an empty or already limited stack takes on the new live: with 3 left from one live
        // and 2 granted for another, 2 remain; for the same live it would be 5.
        if (item.Type != CommonItemType.LimitedGiftItem)
            gift.LimitedType = GiftItemLimitedType.None;
        else if (gift.Amount == 0 || gift.LimitedType == GiftItemLimitedType.Live)
        {
            // A gift that another live has left is worth nothing any more.
            if (gift.LimitedParam != item.Params)
                gift.Amount = 0;
            gift.LimitedType = GiftItemLimitedType.Live;
            gift.LimitedParam = item.Params;
        }
        // Has to come after the reset above and before the addition, since it looks for an empty
        // stack. A mark that is already set stays.
        gift.IsNew |= gift.Amount == 0;
        gift.Amount += amount;
        gift.LastGrantedAt = call.Now;
        call.Change(gift);
    }

    /// <summary>Adds pieces of a gift. Enough of them become the gift itself.</summary>
    void AddPieces(int gift, int amount)
    {
        var needed = call.Master.FindGift(gift)?.RequirePieceAmount ?? 0;
        var pieces = call.Find<UserGiftPiece>(gift.ToString()) ?? new UserGiftPiece { GiftItemId = gift };
        pieces.Amount += amount;
        // With 10 needed, 8 held and 15 added, the 23 pieces become 2 gifts and 3 pieces stay. The
        // division must come before the remainder is stored. When the tables ask for no pieces, or
        // lack the gift, they just pile up.
        if (needed > 0 && pieces.Amount >= needed)
        {
            call.Give(CommonItem.Of(CommonItemType.GiftItem, gift, pieces.Amount / needed));
            pieces.Amount %= needed;
            FindLocalGift(gift);
        }
        call.Change(pieces);
    }

    /// <summary>A prefecture's own gift is whole now, in the book too.</summary>
    void FindLocalGift(int gift)
    {
        var page = Array.Find(call.Master.Tables.LocalGiftItemBookList, page => page.GiftItemId == gift);
        if (page?.LocalInfo is not { } local)
            return;
        // The gift is surely in the tables, because the number of pieces needed was read from it.
        YellBook.Complete(call, call.Master.FindGift(gift)!);
        call.Tell(
            new InAppNotification
            {
                Type = InAppNotificationType.CompleteLocalGiftItem,
                Title = page.Name,
                Message = "ご当地ギフトが、もとにもどった！",
                Params = [(int)local.AreaType],
            }
        );
    }

    void Store(CommonItem item, int amount)
    {
        var type = item.Type == CommonItemType.MyRoomObject ? MyRoomItemType.Object : MyRoomItemType.Decoration;
        var stored = Homes.Stored(call, type, (uint)item.Id);
        stored.Amount += amount;
        stored.IsNewBadge = true;
        call.Change(stored);
    }

    void AddConsumables(int kind, int amount)
    {
        for (var i = 0; i < amount; i++)
        {
            // Each one gets a record and an id of its own, as uses are counted for each; an amount
            // of 0 adds none.
            var item = Consumable(call.Master, kind);
            item.IsNew = true;
            call.Change(item);
        }
    }

    /// <summary>A new item of this kind. The priority sorts the bag in the order of the table.</summary>
    public static UserConsumableItem Consumable(MasterData master, int kind)
    {
        // A kind that isn't in the table gives -1: the item then has a single use, and -1 as its
        // priority puts it before the first row's 0.
        var place = Array.FindIndex(master.ConsumableItems, known => known.ConsumableItemId == kind);
        return new UserConsumableItem
        {
            UserConsumableItemId = Guid.NewGuid().ToString("N"),
            ConsumableItemId = kind,
            ConsumableItemType = ConsumableItemType.Map,
            UsageNum = place < 0 ? 1 : master.ConsumableItems[place].UsageNum,
            Priority = place,
        };
    }

    void AddParts(CommonItem item, int amount)
    {
        // Equal parts share one record, whose id is made from type and part id.
        var part = call.Find<UserEquipmentSet>(PartId(item))
            ?? new UserEquipmentSet
            {
                EquipmentType = PartType(item),
                EquipmentId = item.Id,
                UserEquipmentId = PartId(item),
                IsNew = true,
            };
        // His last pair may have broken.
        if (part.Amount == 0)
            part.Durability = call.Master.FindPart(part.EquipmentType, part.EquipmentId)?.Durability ?? 0;
        // Added only after the check for 0, so that a new or used-up part starts with full
        // durability while one that he still has keeps its wear.
        part.Amount += amount;
        call.Change(part);
    }

    static EquipmentType PartType(CommonItem item) => Equipment.ConvertCommonItemTypeToEquipmentType(item.Type);

    /// <summary>
    /// Held and AddParts must both build the id here, or parts that were added would not be
    /// counted.
    /// </summary>
    static string PartId(CommonItem item) => Newcomer.PartId(PartType(item), item.Id);
}
