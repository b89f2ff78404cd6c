/*
 * Warns about things a player owns that the master tables can no longer name. Tell collects the
 * type and id of what the user's data set holds through Of, looks each pair up with
 * ItemNames.Find, and reports those without a name through Slips. The data set itself is only
 * read.
 */
using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>Tells who edits the tables what a player has and none of them knows any more: a row that is gone by mistake is missed by nobody else.</summary>
static class LostThings
{
    public static void Tell(MasterData master, UserDataSet own)
    {
        // Distinct is needed because one thing can come from two lists: a gift and its book page
        // both yield GiftItem with the same id, and would otherwise be reported twice.
        foreach (var (type, id) in Of(own).Distinct())
            if (ItemNames.Find(master, CommonItem.Of(type, id)).Name is null)
                Slips.Tell(
                    $"{type} {id}",
                    "is in no table, but players have it. They don't see it until it is there again."
                );
    }

    /// <summary>
    /// A list that is null counts as empty. Storage rows with amount 0 are left out, since the
    /// player holds none of them. Equipment types are turned into item types by name, so Enum.Parse
    /// throws if an equipment type has no namesake there.
    /// </summary>
    static (CommonItemType Type, int Id)[] Of(UserDataSet own) =>
        [
            .. from item in own.UserItems ?? [] select (CommonItemType.Item, item.ItemId),
            .. from item in own.UserConsumableItems ?? [] select (CommonItemType.ConsumableItem, item.ConsumableItemId),
            .. from gift in own.UserGiftItems ?? [] select (CommonItemType.GiftItem, gift.GiftItemId),
            .. from page in own.UserGiftItemBookList ?? [] select (CommonItemType.GiftItem, page.GiftItemBookId),
            .. from one in own.UserOrnamentItems ?? [] select (CommonItemType.OrnamentItem, one.OrnamentItemId),
            .. from set in own.UserOrnamentItemSetList ?? []
            select (CommonItemType.OrnamentItemSet, set.OrnamentItemSetId),
            .. from piece in own.UserMyRoomObjects ?? []
            select (CommonItemType.MyRoomObject, (int)piece.MyRoomObjectId),
            .. from wall in own.UserMyRoomDecoration ?? []
            select (CommonItemType.MyRoomDecoration, (int)wall.MyRoomDecorationId),
            .. from stored in own.UserMyRoomStorageList ?? []
            where stored.Amount > 0
            select (
                stored.Type == MyRoomItemType.Object ? CommonItemType.MyRoomObject : CommonItemType.MyRoomDecoration,
                (int)stored.MyRoomItemId
            ),
            .. from part in own.UserEquipmentSetList ?? []
            select (Enum.Parse<CommonItemType>($"{part.EquipmentType}"), part.EquipmentId),
        ];
}
