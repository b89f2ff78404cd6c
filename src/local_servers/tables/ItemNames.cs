/*
 * Translates between items as the game hands them out and the names that players read. Gold and
 * Coins build amounts of money with their names filled in. Find goes from an item's type and id to
 * its texts by searching the table for that type, and Called goes the other way, from a name to a
 * single item.
 */
using Brevant.Net;

namespace LocalServers.Tables;

/// <summary>Tells players what a thing is called, whatever kind it is of.</summary>
static class ItemNames
{
    /// <summary>
    /// Shared by Gold and Find, so that a reward and its explanation use the same word.
    /// </summary>
    const string GoldName = "ゴールド";

    /// <summary>
    /// Gold is told by its type alone, so no id is set; coins are an ordinary item and need theirs.
    /// </summary>
    public static CommonItem Gold(int amount) =>
        new()
        {
            Type = CommonItemType.Gold,
            Name = GoldName,
            Amount = amount,
        };

    public static CommonItem Coins(int amount) =>
        new()
        {
            Type = CommonItemType.Item,
            Id = CommonItem.COIN_ITEM_ID,
            Name = "コイン",
            Amount = amount,
        };

    /// <summary>
    /// An unknown type or id gives a pair of nulls instead of an exception, so callers must be
    /// ready for that. Pieces of a gift go by the id and name of the whole gift. Furniture,
    /// decorations and catalogues take only their name from the table and share a fixed
    /// description. The arm for robot parts covers a range of enum values, so it depends on their
    /// numeric order: a type newly numbered between Body and Color would be looked up as a part.
    /// </summary>
    public static (string Name, string Description) Find(MasterData master, CommonItem item)
    {
        var id = item.Id;
        var tables = master.Tables;
        return item.Type switch
        {
            CommonItemType.Gold => (GoldName, "ライブや町で使える、とくべつなお金。"),
            CommonItemType.KizunaPoint => ("きずな", "いっしょにすごした時間のしるし。"),
            CommonItemType.Item => Row(master.Items, row => row.Id == id, row => (row.Name, row.Description)),
            CommonItemType.ConsumableItem => Row(
                master.ConsumableItems,
                row => row.ConsumableItemId == id,
                row => (row.Name, row.Description)
            ),
            CommonItemType.GiftItem
            or CommonItemType.GiftPiece
            or CommonItemType.LocalGiftPiece
            or CommonItemType.LimitedGiftItem => Row(
                tables.GiftItemList,
                row => row.Id == id,
                row => (row.Name, row.Description)
            ),
            CommonItemType.OrnamentItem => Row(
                tables.OrnamentItemList,
                row => row.OrnamentItemId == id,
                row => (row.Name, row.Description)
            ),
            CommonItemType.OrnamentItemSet => Row(
                tables.OrnamentItemSetList,
                row => row.OrnamentItemSetId == id,
                row => (row.Name, row.Description)
            ),
            CommonItemType.MyRoomObject => Row(
                tables.MyRoomObjectList,
                row => row.MyRoomObjectId == id,
                row => (row.Name, "部屋におけます。")
            ),
            CommonItemType.MyRoomDecoration => Row(
                tables.MyRoomDecorationList,
                row => row.MyRoomDecorationId == id,
                row => (row.Name, "部屋のもようがえに。")
            ),
            CommonItemType.MyRoomCatalog => Row(
                master.Furnishings.Catalogues,
                row => row.MyRoomCatalogId == id,
                row => (row.Name, "お店に、あたらしい家具がならびます。")
            ),
            >= CommonItemType.Body and <= CommonItemType.Color => master.FindPart(
                Equipment.ConvertCommonItemTypeToEquipmentType(item.Type),
                id
            )
                is { } part
                ? (part.Name, part.Description)
                : default,
            _ => default,
        };
    }

    /// <summary>Furniture or something to wear, by its name.</summary>
    public static CommonItem? Called(MasterData master, string name)
    {
        CommonItem Thing(CommonItemType type, int id) =>
            new()
            {
                Type = type,
                Id = id,
                Amount = 1,
                Name = name,
            };

        // Furniture is searched before ornaments, so it wins if both have the name. Colours of one
        // piece can share a name, and then the first in the list is given. A name in neither list
        // gives null.
        return Array.Find(master.Tables.MyRoomObjectList, piece => piece.Name == name) is { } piece
                ? Thing(CommonItemType.MyRoomObject, (int)piece.MyRoomObjectId)
            : Array.Find(master.Tables.OrnamentItemList, ornament => ornament.Name == name) is { } ornament
                ? Thing(CommonItemType.OrnamentItem, ornament.OrnamentItemId)
            : null;
    }

    /// <summary>
    /// The class constraint matters: Array.Find gives null for a miss only with reference types,
    /// while a struct's default would pass the test as a found row.
    /// </summary>
    static (string, string) Row<T>(T[] rows, Predicate<T> isIt, Func<T, (string, string)> name)
        where T : class => Array.Find(rows, isIt) is { } row ? name(row) : default;
}
