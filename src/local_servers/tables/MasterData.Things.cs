/*
 * Reads items, consumables, ornaments and sets of ornaments, and fills in what their tables leave
 * out, such as capacities and points. Items and ConsumableItems are kept as properties, while the
 * ornaments go straight into the lists that ReadTables builds.
 */
using Brevant.Net;
using LocalServers.Game;

namespace LocalServers.Tables;

/// <summary>The things that players carry and those that performers wear.</summary>
public sealed partial class MasterData
{
    public Item[] Items { get; }

    /// <summary>What furniture is made of.</summary>
    public Item[] Materials =>
        Array.FindAll(Items, item => item.Type is ItemType.OrnamentItemMaterial or ItemType.OrnamentItemTool);
    public ConsumableItem[] ConsumableItems { get; }

    /// <summary>
    /// With names the ids that other code refers to by constants, so their rows must stay in the
    /// table.
    /// </summary>
    Item[] ReadItems() =>
        Table("items")
            .With(CommonItem.COIN_ITEM_ID, CommonItem.CASINO_SHIP_ITEM_ID, CommonItem.MEMORY_PIECE_ID)
            .With(CommonItem.REDSPARK_ITEM_ID, CommonItem.BLUESPARK_ITEM_ID, CommonItem.GREENSPARK_ITEM_ID)
            .With(PostedLetters.Postcard, Altars.Board)
            .Read<Item>();

    ConsumableItem[] ReadConsumables() =>
        Table("consumables")
            .With(ConsumableItem.MaxRecoverItemID, FishingRules.FirstRod, Towns.Ticket)
            .Read<ConsumableItem>(
                (item, row) =>
                {
                    item.ConsumableItemType = ItemType.Map;
                    // The column holds the name of an effect, but the item keeps its number.
                    item.ItemEffectType = (int)row.Name<ItemEffectType>("effect");
                    item.Capacity = 99;
                }
            );

    OrnamentItem[] ReadOrnaments() =>
        Table("ornaments")
            .Read<OrnamentItem>(
                (ornament, row) =>
                {
                    // The model is found by id, so ornament 12 needs 12.glb. Only a Costume must
                    // have one; other types pass without the file.
                    var figure = Path.Combine(content, $"figures/Character/Model/{ornament.OrnamentItemId}.glb");
                    if (ornament.OrnamentType == OrnamentType.Costume && !File.Exists(figure))
                        throw row.Error($"is a Costume, but Costumes.cs has no {ornament.OrnamentItemId}");
                    (ornament.Capacity, ornament.LivePoint) = (99, GiftBook.PointsOf(ornament.Rarity));
                }
            );

    /// <summary>
    /// Sets get their capacity and their points by rarity just as single ornaments do, so change
    /// both together.
    /// </summary>
    OrnamentItemSet[] ReadOrnamentSets() =>
        Table("ornament_sets")
            .Read<OrnamentItemSet>((set, _) => (set.Capacity, set.LivePoint) = (99, GiftBook.PointsOf(set.Rarity)));
}
