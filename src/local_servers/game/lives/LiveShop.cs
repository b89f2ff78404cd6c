using Brevant.Net;

namespace LocalServers.Game;

/// What can be bought in a live: the rarer gifts, and what its performers wear.
static class LiveShop
{
    const int Gifts = 3,
        Accessories = 5,
        Costumes = 6,
        RareGift = 3,
        GoldForRarity = 30,
        GoldForOrnament = 80;

    public static int[] Tabs(Call call) =>
        Array.ConvertAll(call.Master.LiveShopTabs, tab => tab.LiveShopItemCategoryId);

    /// What a new player can throw into his first lives, and put on their performer, for nothing.
    public static LiveDataSet Trial(Call call, int performer)
    {
        var shop = Of(call, [performer]);
        foreach (var article in shop.SelectMany(tab => tab.ShopItems))
            (article.Price, article.IsNew) = (0, false);
        return new LiveDataSet
        {
            LiveShopCategoryList = Array.ConvertAll(shop, tab => tab.Category),
            LiveShopDataList = shop,
        };
    }

    /// Over what a performer has on, not in her hands or on her head.
    static bool IsWorn(OrnamentItem item) =>
        item.Position is OrnamentPosition.Body or OrnamentPosition.Back or OrnamentPosition.Pelvis;

    public static LiveShopData[] Of(Call call, int[] performers)
    {
        var tables = call.Master.Tables;
        var articles = tables
            .GiftItemList.Where(gift => gift.Rarity >= RareGift)
            .Select(gift =>
                Article(call, Gifts, CommonItemType.GiftItem, gift.Id, gift.Name, GoldForRarity * gift.Rarity)
            )
            .Concat(
                tables
                    .OrnamentItemList.Where(item => item.PellomaId == 0 || performers.Contains(item.PellomaId))
                    .Select(item =>
                        Article(
                            call,
                            IsWorn(item) ? Costumes : Accessories,
                            CommonItemType.OrnamentItem,
                            item.OrnamentItemId,
                            item.Name,
                            GoldForOrnament
                        )
                    )
            );
        return
        [
            .. articles
                .GroupBy(article => article.Category)
                .Select(tab => new LiveShopData { Category = tab.Key, ShopItems = [.. tab] }),
        ];
    }

    public static ShopItem Find(Call call, LiveForUser live, int id) =>
        Of(call, live.PellomaIds).SelectMany(tab => tab.ShopItems).FirstOrDefault(article => article.ShopItemId == id)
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
