using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What can be bought in a live: the rarer gifts, and what its performers wear.</summary>
static class LiveShop
{
    const int Gifts = 3,
        Accessories = 5,
        Costumes = 6,
        ForAll = 0,
        RareGift = 3,
        GoldForRarity = 30;

    /// <summary>Nobody may open the small box before the story does, nor see it in a live.</summary>
    public const int SmallBox = 3000060;

    public static int[] Tabs(Call call) =>
        Array.ConvertAll(call.Master.LiveShopTabs, tab => tab.LiveShopItemCategoryId);

    /// <summary>What a new player can throw into his first lives, and put on their performer, for nothing.</summary>
    public static LiveDataSet Trial(Call call, int performer)
    {
        var shop = Of(call, [performer], []);
        foreach (var article in shop.SelectMany(tab => tab.ShopItems))
            article.Price = 0;
        return new LiveDataSet
        {
            LiveShopCategoryList = Array.ConvertAll(shop, tab => tab.Category),
            LiveShopDataList = shop,
        };
    }

    /// <summary>The shop leaves out what the performers wear on this evening anyway.</summary>
    public static LiveShopData[] Of(Call call, LiveForUser live) =>
        Of(call, live.PellomaIds, call.Server.Lives.PlaybillOf(live.Id).Costumes);

    static LiveShopData[] Of(Call call, int[] performers, int[] worn)
    {
        var visits = call.Find<ShopVisits>() ?? new ShopVisits();
        var known = visits.Performers.Length;
        ShopItem[] articles =
        [
            .. ((int[])[ForAll, .. performers]).SelectMany(owner => Shelf(call, owner, worn, visits)),
        ];
        // Who has no name yet throws things in his first lives: nobody keeps what he has seen.
        if (!call.IsVisitor && visits.Performers.Length > known)
            call.Save(visits);
        return
        [
            .. articles
                .GroupBy(article => article.Category)
                .Select(tab => new LiveShopData { Category = tab.Key, ShopItems = [.. tab] }),
        ];
    }

    /// <summary>The gifts, or what a performer can wear. New is what has joined it since the user's first visit, until he looks at it.</summary>
    static ShopItem[] Shelf(Call call, int owner, int[] worn, ShopVisits visits)
    {
        var tables = call.Master.Tables;
        ShopItem[] articles =
        [
            .. from gift in tables.GiftItemList
            where
                owner == ForAll
                && gift.Rarity >= RareGift
                && gift.Id != SmallBox
                // What is whole in his book he gives from there, for less and with more points.
                && (call.IsVisitor || YellBook.PageOf(call, gift.Id) is not { IsRegistered: true })
            select Article(Gifts, CommonItemType.GiftItem, gift.Id, gift.Name, GoldForRarity * gift.Rarity),
            .. from set in tables.OrnamentItemSetList
            where set.PellomaId == owner
            select ToWear(set.OrnamentType, CommonItemType.OrnamentItemSet, set.OrnamentItemSetId, set.Name),
            .. from item in tables.OrnamentItemList
            where item.PellomaId == owner && (Season(item.OrnamentItemId)?.Contains(MonthOf(call.Now)) ?? true)
            select ToWear(item.OrnamentType, CommonItemType.OrnamentItem, item.OrnamentItemId, item.Name),
        ];
        if (visits.Performers.Contains(owner))
            foreach (var article in articles)
                article.IsNew = !visits.Seen.Contains(article.ShopItemId);
        else
        {
            visits.Performers = [.. visits.Performers, owner];
            visits.Seen = [.. visits.Seen, .. articles.Select(article => article.ShopItemId)];
        }
        // What is worn tonight is known all the same: it isn't new on another evening.
        return Array.FindAll(articles, article =>
            article.ItemType != CommonItemType.OrnamentItem || !worn.Contains(article.ItemId)
        );

        int[]? Season(int ornament) => call.Master.OrnamentMonths.GetValueOrDefault(ornament);

        ShopItem ToWear(OrnamentType kind, CommonItemType type, int id, string name)
        {
            var article = Article(
                kind == OrnamentType.Accessory ? Accessories : Costumes,
                type,
                id,
                name,
                call.Master.OrnamentPrices[id]
            );
            if (Season(id) is { } months)
            {
                article.IsLimitedItem = true;
                article.EndAt = EndOf(months, call.Now);
            }
            return article;
        }
    }

    /// <summary>The month's number, as `MasterData.OrnamentMonths` counts.</summary>
    static int MonthOf(DateTime time) => time.Month % 12;

    /// <summary>The last minute of a season.</summary>
    static DateTime EndOf(int[] months, DateTime now)
    {
        var next = new DateTime(now.Year, now.Month, 1);
        while (months.Contains(MonthOf(next)))
            next = next.AddMonths(1);
        return next.AddMinutes(-1);
    }

    public static ShopItem Find(Call call, LiveForUser live, int id) =>
        Of(call, live).SelectMany(tab => tab.ShopItems).FirstOrDefault(article => article.ShopItemId == id)
        ?? throw new Refusal(ErrorType.Notification, "この品は、もうありません。");

    /// <summary>Marks these articles as seen by the user.</summary>
    public static void MarkSeen(Call call, int[] ids)
    {
        var visits = call.Find<ShopVisits>() ?? new ShopVisits();
        visits.Seen = [.. visits.Seen.Union(ids)];
        call.Save(visits);
    }

    static ShopItem Article(int category, CommonItemType type, int item, string name, int gold) =>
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
        };

    /// <summary>Whose shelves the user has been to, and what he knows there.</summary>
    [Serializable]
    class ShopVisits
    {
        public int[] Performers = [],
            Seen = [];
    }
}
