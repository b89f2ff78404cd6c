using Brevant.Net;

namespace LocalServers.Game;

/// What can be bought in a live: the rarer gifts, and what its performers wear.
static class LiveShop
{
    const int Gifts = 3,
        Accessories = 5,
        Costumes = 6,
        RareGift = 3,
        GoldForRarity = 30;

    /// Nobody may open it before the story does.
    const int SmallBox = 3000060;

    public static int[] Tabs(Call call) =>
        Array.ConvertAll(call.Master.LiveShopTabs, tab => tab.LiveShopItemCategoryId);

    /// What a new player can throw into his first lives, and put on their performer, for nothing.
    public static LiveDataSet Trial(Call call, int performer)
    {
        var shop = Of(call, [performer], []);
        foreach (var article in shop.SelectMany(tab => tab.ShopItems))
        {
            article.Price = 0;
            article.IsNew = false;
        }
        return new LiveDataSet
        {
            LiveShopCategoryList = Array.ConvertAll(shop, tab => tab.Category),
            LiveShopDataList = shop,
        };
    }

    /// Nobody pays for what she wears on this evening anyway.
    public static LiveShopData[] Of(Call call, LiveForUser live) =>
        Of(call, live.PellomaIds, call.Server.Lives.PlaybillOf(live.Id).Costumes);

    static LiveShopData[] Of(Call call, int[] performers, int[] worn)
    {
        var tables = call.Master.Tables;
        var articles = tables
            .GiftItemList.Where(gift => gift.Rarity >= RareGift && gift.Id != SmallBox)
            .Select(gift =>
                Article(call, Gifts, CommonItemType.GiftItem, gift.Id, gift.Name, GoldForRarity * gift.Rarity)
            )
            .Concat(
                from set in tables.OrnamentItemSetList
                where set.PellomaId == 0 || performers.Contains(set.PellomaId)
                select ToWear(set.OrnamentType, CommonItemType.OrnamentItemSet, set.OrnamentItemSetId, set.Name)
            )
            .Concat(
                from item in tables.OrnamentItemList
                where item.PellomaId == 0 || performers.Contains(item.PellomaId)
                where !worn.Contains(item.OrnamentItemId)
                select ToWear(item.OrnamentType, CommonItemType.OrnamentItem, item.OrnamentItemId, item.Name)
            );
        return
        [
            .. articles
                .GroupBy(article => article.Category)
                .Select(tab => new LiveShopData { Category = tab.Key, ShopItems = [.. tab] }),
        ];

        ShopItem ToWear(OrnamentType kind, CommonItemType type, int id, string name) =>
            Article(
                call,
                kind == OrnamentType.Accessory ? Accessories : Costumes,
                type,
                id,
                name,
                call.Master.OrnamentPrices[id]
            );
    }

    public static ShopItem Find(Call call, LiveForUser live, int id) =>
        Of(call, live).SelectMany(tab => tab.ShopItems).FirstOrDefault(article => article.ShopItemId == id)
        ?? throw new Refusal(ErrorType.Notification, "この品は、もうありません。");

    /// The user has looked at them.
    public static void MarkSeen(Call call, int[] ids)
    {
        foreach (int id in ids)
            call.Save(new Seen { ShopItemId = id }, id.ToString());
    }

    static ShopItem Article(Call call, int category, CommonItemType type, int item, string name, int gold) =>
        new()
        {
            ShopItemId = item,
            Name = name,
            ItemType = type,
            ItemId = item,
            Amount = 1,
            PaymentType = (int)ShopPaymentType.Gold,
            Price = gold,
            Category = category,
            IsNew = call.Find<Seen>(item.ToString()) == null,
        };

    [Serializable]
    class Seen
    {
        public int ShopItemId;
    }
}
