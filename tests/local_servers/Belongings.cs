/*
 * Counts what a user owns into one sorted list of names and amounts, so that two states can be
 * compared as text. Of reads the stored records of a call once and sums them up; later changes to
 * the user don't show in it. Add puts in or takes out what a test expects, and ToString gives the
 * lines to compare.
 */
using Brevant.Net;
using LocalServers.Game;
using LocalServers.Tables;

namespace Tests.LocalServers;

/// <summary>All that a user has, by kind and id: gold, things, furniture wherever it stands, and what waits in his post.</summary>
sealed class Belongings
{
    readonly MasterData master;
    /// <summary>
    /// Sorted, so that equal belongings give equal text in whatever order they were added. No entry
    /// is ever zero.
    /// </summary>
    readonly SortedDictionary<string, int> amounts = [];

    Belongings(MasterData master) => this.master = master;

    public static Belongings Of(Call call)
    {
        var has = new Belongings(call.Master);
        has.Add(CommonItemType.Gold, 0, call.Find<UserCurrentGold>()?.Gold ?? 0);
        has.Add(CommonItemType.KizunaPoint, 0, call.Find<UserKizunaPoint>()?.Point ?? 0);
        foreach (var item in call.All<UserItem>())
            has.Add(CommonItemType.Item, item.ItemId, item.Amount);
        foreach (var gift in call.All<UserGiftItem>())
            has.Add(CommonItemType.GiftItem, gift.GiftItemId, gift.Amount);
        foreach (var pieces in call.All<UserGiftPiece>())
            has.Add(CommonItemType.GiftPiece, pieces.GiftItemId, pieces.Amount);
        foreach (var item in call.All<UserConsumableItem>())
            has.Add(CommonItemType.ConsumableItem, item.ConsumableItemId, 1);
        foreach (var one in call.All<UserOrnamentItem>())
            has.Add(CommonItemType.OrnamentItem, one.OrnamentItemId, one.Amount);
        foreach (var set in call.All<UserOrnamentItemSet>())
            has.Add(CommonItemType.OrnamentItemSet, set.OrnamentItemSetId, set.Amount);
        // The equipment types count from 1 and the item types for them follow on from Body, so
        // type 1 is Body itself and type 2 the one after it.
        foreach (var part in call.All<UserEquipmentSet>())
            has.Add(CommonItemType.Body + (int)part.EquipmentType - 1, part.EquipmentId, part.Amount);
        foreach (var piece in call.All<UserMyRoomObject>())
            has.Add(CommonItemType.MyRoomObject, (int)piece.MyRoomObjectId, 1);
        foreach (var paper in call.All<UserMyRoomDecoration>())
            has.Add(CommonItemType.MyRoomDecoration, (int)paper.MyRoomDecorationId, 1);
        // Stored furniture goes under the same names as furniture that stands in the room, so
        // moving a piece between the two changes nothing.
        foreach (var stored in call.All<UserMyRoomStorage>())
            has.Add(
                stored.Type == MyRoomItemType.Object ? CommonItemType.MyRoomObject : CommonItemType.MyRoomDecoration,
                (int)stored.MyRoomItemId,
                stored.Amount
            );
        foreach (var catalog in call.All<UserMyRoomCatalog>())
            has.Add(CommonItemType.MyRoomCatalog, (int)catalog.MyRoomCatalogId, 1);
        // Goods in the post count as owned already, so taking them out leaves the sums as they
        // are.
        foreach (var present in Presents.Waiting(call))
            has.Add(present.Item, 1);
        return has;
    }

    /// <summary>Adds an item so many times; with -1 it is taken away.</summary>
    public void Add(CommonItem item, int times) => Add(item.Type, item.Id, item.Amount * times);

    /// <summary>Enough pieces are a gift, so gifts count in pieces.</summary>
    void Add(CommonItemType type, int id, int amount)
    {
        if (type is CommonItemType.GiftItem or CommonItemType.LimitedGiftItem)
        {
            type = CommonItemType.GiftPiece;
            // If a gift needs 10 pieces, 2 gifts become 20 under the name of its pieces. The id
            // has to be in GiftItemList.
            amount = amount * Array.Find(master.Tables.GiftItemList, gift => gift.Id == id)!.RequirePieceAmount;
        }
        // Gold and KizunaPoint are single sums, so their id is left out and can't split them into
        // several lines.
        var name = type is CommonItemType.Gold or CommonItemType.KizunaPoint ? $"{type}" : $"{type} {id}";
        amounts[name] = amounts.GetValueOrDefault(name) + amount;
        // Something used up must look the same as something never owned, or equal states would
        // differ by a line with 0.
        if (amounts[name] == 0)
            amounts.Remove(name);
    }

    /// <summary>A thing a line, so that a difference is easily seen.</summary>
    public override string ToString() => string.Join('\n', amounts.Select(entry => $"{entry.Key}: {entry.Value}"));
}
