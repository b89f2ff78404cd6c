using Brevant;
using Brevant.Net;
using LocalServers.Game;
using Pictures.Things;

namespace LocalServers.Tables;

/// <summary>The things that players carry and those that performers wear.</summary>
public sealed partial class MasterData
{
    /// <summary>Fewer coins wouldn't pay for the dearest things.</summary>
    const int LeastPurse = 100_000;

    /// <summary>What lessons and the story give to a player, and for what: with another effect he couldn't go on.</summary>
    static readonly Dictionary<int, ItemEffectType> s_Given = new()
    {
        [ConsumableItem.MaxRecoverItemID] = ItemEffectType.StaminaRecovery,
        [FishingRules.FirstRod] = ItemEffectType.Fishing,
        [Towns.Ticket] = ItemEffectType.Teleport,
    };

    public Item[] Items { get; }

    /// <summary>What furniture is made of.</summary>
    public Item[] Materials => [.. Items.Where(IsMaterial)];
    public ConsumableItem[] ConsumableItems { get; }

    Item[] ReadItems() =>
        Table("items")
            .With(CommonItem.COIN_ITEM_ID, CommonItem.CASINO_SHIP_ITEM_ID, CommonItem.MEMORY_PIECE_ID)
            .With(CommonItem.REDSPARK_ITEM_ID, CommonItem.BLUESPARK_ITEM_ID, CommonItem.GREENSPARK_ITEM_ID)
            .With(PostedLetters.Postcard, Altars.Board)
            .Read<Item>(Check);

    static void Check(Item item, CsvRow row)
    {
        if (item.Id == CommonItem.COIN_ITEM_ID && item is not { Type: ItemType.Coin, Capacity: >= LeastPurse })
            throw row.Error($"is the money: it needs the Type Coin and a Capacity of {LeastPurse} or more");
        var isMaterial = IsMaterial(item);
        if (isMaterial != item.Id is > 1_000_000 and < 2_000_000)
            throw row.ErrorIn("Type", "where furniture's materials, and they alone, have an Id from 1000001 on");
        // What doesn't fit any more is lost.
        var least =
            isMaterial ? 100
            : item.Type is ItemType.Ball or ItemType.Casino or ItemType.MemorialPiece ? 1000
            : 0;
        if (item.Capacity < least)
            throw row.Error($"has the Capacity {item.Capacity}, but players get many: {least} or more belong");
    }

    static bool IsMaterial(Item item) => item.Type is ItemType.OrnamentItemMaterial or ItemType.OrnamentItemTool;

    ConsumableItem[] ReadConsumables() => Table("consumables").With(s_Given.Keys).Read<ConsumableItem>(Complete);

    static void Complete(ConsumableItem item, CsvRow row)
    {
        item.ConsumableItemType = ItemType.Map;
        var effect = row.Name<ItemEffectType>("effect");
        var (least, most) = effect switch
        {
            ItemEffectType.Teleport => (0, ConsumableItem.TicketToGoal),
            ItemEffectType.Fishing => (0, 0),
            ItemEffectType.StaminaRecovery => (20, 100),
            // Seconds.
            _ => (120, 3600),
        };
        if (item.Value < least || item.Value > most)
            throw row.Error($"has the Value {item.Value}, where {effect} needs {least} to {most}");
        if (s_Given.TryGetValue(item.ConsumableItemId, out var needed) && effect != needed)
            throw row.ErrorIn("effect", $"where {needed} belongs");
        var isToGoal = item.ConsumableItemId == Towns.Ticket || row["Description"].Contains("目的地");
        if (effect == ItemEffectType.Teleport && (item.Value == ConsumableItem.TicketToGoal) != isToGoal)
            throw row.Error(
                $"has the Value {item.Value}, but leads to the player's goal only with {ConsumableItem.TicketToGoal}, and else to the nearest town"
            );
        row.CheckCount(item.UsageNum, "Description");
        item.ItemEffectType = (int)effect;
        item.Capacity = 99;
    }

    OrnamentItem[] ReadOrnaments() => Table("ornaments").Read<OrnamentItem>(Complete);

    void Complete(OrnamentItem ornament, CsvRow row)
    {
        var figure = Path.Combine(content, $"figures/Character/Model/{ornament.OrnamentItemId}.glb");
        if (ornament.OrnamentType == OrnamentType.Costume && !File.Exists(figure))
            throw row.Error($"is a Costume, but Costumes.cs has no {ornament.OrnamentItemId}");
        if (ornament.OrnamentType == OrnamentType.Accessory && Wear.OfPerformer(ornament.OrnamentItemId) is null)
            row.Tell(
                "OrnamentItemId",
                $"nobody has drawn {ornament.OrnamentItemId}. Performers wear a parcel until somebody does."
            );
        CheckWearer(row, ornament.PellomaId, ornament.OrnamentItemId);
        (ornament.Capacity, ornament.LivePoint) = (99, GiftBook.PointsOf(ornament.Rarity));
    }

    OrnamentItemSet[] ReadOrnamentSets() => Table("ornament_sets").Read<OrnamentItemSet>(Complete);

    static void Complete(OrnamentItemSet set, CsvRow row)
    {
        if (set.OrnamentItemIds.Length == 0)
            throw row.Error("has nothing under OrnamentItemIds");
        var costumes = set.OrnamentItemIds.Where(IsCostume).ToArray();
        if (costumes.DistinctBy(id => ModelCombine.ConvertPartsId($"{id}")).Count() < costumes.Length)
            throw row.ErrorIn("OrnamentItemIds", "not all of which can be worn together");
        CheckWearer(row, set.PellomaId, set.OrnamentItemIds);
        (set.Capacity, set.LivePoint) = (99, GiftBook.PointsOf(set.Rarity));
    }

    /// <summary>True for clothes and haircuts, by their long numbers. Accessories have short ones.</summary>
    internal static bool IsCostume(int ornament) => ornament > 10_000;

    /// <summary>A costume has the skin or the hair of whom it was made for, which its number tells, unless it fits everybody.</summary>
    static void CheckWearer(CsvRow row, int wearer, params int[] ornaments)
    {
        foreach (var costume in ornaments.Where(IsCostume))
            if (ModelCombine.ConvertPellomaId($"{costume}") is > 0 and var owner && owner != wearer)
                throw row.ErrorIn("PellomaId", $"but {costume} was made for {owner}");
    }
}
