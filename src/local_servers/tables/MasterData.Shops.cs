using Brevant.Net;

namespace LocalServers.Tables;

/// <summary>What the shops of the town and of the lives sell, and for how much.</summary>
public sealed partial class MasterData
{
    public LiveShopItemCategoryInfo[] LiveShopTabs { get; }

    /// <summary>Prices in gold of ornaments and sets by their ids: no set has the id of an ornament.</summary>
    public Dictionary<int, int> OrnamentPrices { get; }

    /// <summary>The months in which ornaments with a season are sold: January is 1, December is 0.</summary>
    public Dictionary<int, int[]> OrnamentMonths { get; }

    /// <summary>What the facilities of the map sell; names fill in by themselves.</summary>
    public ILookup<FacilityType, MapShopItem> Goods { get; }

    /// <summary>What the robot's steps buy, and how often a week.</summary>
    public (CommonItem Item, int Points, int Limit)[] MileageGoods { get; }

    /// <summary>The story waits for a gift, which one gives from the first two.</summary>
    LiveShopItemCategoryInfo[] ReadLiveShopTabs() =>
        Table("shop_tabs")
            .With((int)LiveShopItemCategoryType.UserItem, (int)LiveShopItemCategoryType.Book)
            .Read<LiveShopItemCategoryInfo>(
                (tab, _) =>
                    tab.Type = (LiveShopItemCategoryType)
                        Math.Min(tab.LiveShopItemCategoryId, (int)LiveShopItemCategoryType.ShopItem)
            );

    Dictionary<int, int> ReadOrnamentPrices()
    {
        var prices = Table("ornaments")
            .Rows.ToDictionary(row => row.Number("OrnamentItemId"), row => row.Number("gold"));
        foreach (var set in Table("ornament_sets").Rows)
            if (!prices.TryAdd(set.Number("OrnamentItemSetId"), set.Number("gold")))
                throw set.Error($"has the OrnamentItemId of an ornament: {set["OrnamentItemSetId"]}");
        return prices;
    }

    Dictionary<int, int[]> ReadOrnamentMonths() =>
        Table("ornaments")
            .Rows.Where(row => row["months"] != "")
            .Select(row => (Id: row.Number("OrnamentItemId"), Months: row.Round("months", 12)))
            // A season of twelve months never ends: it is none.
            .Where(season => season.Months.Length < 12)
            .ToDictionary(season => season.Id, season => season.Months);

    ILookup<FacilityType, MapShopItem> ReadGoods() =>
        Table("goods")
            .Rows.Select((row, i) => (Row: row, Id: i + 1))
            .ToLookup(good => good.Row.Name<FacilityType>("shop"), good => Good(good.Row, (uint)good.Id));

    /// <summary>An article of a shop. Those with `always` stand on the shelf each day.</summary>
    static MapShopItem Good(CsvRow row, uint id)
    {
        var item = row.Thing("Item");
        uint Number(string column) => (uint)row.Number(column);
        return new MapShopItem
        {
            Id = id,
            ItemType = item.Type,
            ItemId = (uint)item.Id,
            Amount = (uint)item.Amount,
            RequiredCoin = Number("coins"),
            RequiredChip = Number("chips"),
            RequiredSpark = Number("red"),
            RequiredBlueSpark = Number("blue"),
            RequiredGreenSpark = Number("green"),
            RestrictionAmount = Number("most") is var most and > 0 ? most : null,
            UnlockType = Number("rank") > 0 ? UnlockType.Rank : UnlockType.None,
            UnlockValue = Number("rank"),
            // Chips are sold at a counter of their own.
            GroupNo = item.Id == CommonItem.CASINO_SHIP_ITEM_ID ? 0u : 1,
            Priority = Number("always"),
        };
    }

    /// <summary>The card of a new rank tells which of the robot's parts the garages have from then on.</summary>
    void UnlockParts()
    {
        foreach (var good in Goods[FacilityType.Garage].Where(good => good.UnlockType == UnlockType.Rank))
        {
            var type = Equipment.ConvertCommonItemTypeToEquipmentType(good.ItemType);
            if (FindPart(type, (int)good.ItemId) is { } part)
            {
                part.UnlockType = (int)good.UnlockType;
                part.UnlockValue = (int)good.UnlockValue;
            }
        }
    }
}
