/*
 * Serves the facilities of the map in three requests: enter builds the room, list shows the goods
 * of the day, and buy sells by the id of the good. Enter and list look up the facility with Find.
 * Goods picks the day's goods with a seed made of date, facility and prefecture, so nothing has to
 * be stored for it. Buy looks through the goods of all shops and settles amount, room and price
 * before it gives anything.
 */
using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>The facilities of the map: their rooms, and goods that change from day to day and from region to region.</summary>
static class ShopRules
{
    /// <summary>How many of its goods a shop shows on a day.</summary>
    const int Shelves = 9;

    public static void AddTo(Rules rules)
    {
        rules.Add<FacilityEnterRequest, FacilityEnterResponse>(
            (call, request, answer) =>
            {
                var shop = Find(call, request.FacilityId);
                // One whose room `rooms.csv` has lost looks like another shop.
                var shops = call.Master.Furnishings.Shops;
                var room = shops.GetValueOrDefault(shop.FacilityType) ?? shops.Values.First();
                Deeds.Report(call, Deed.EnterShop, shop.FacilityType.ToString());
                // The talk is found by its name, so a facility type without a matching
                // MapGeneralTalkType is entered in silence.
                if (Enum.TryParse<MapGeneralTalkType>($"FirstEnterFacility{shop.FacilityType}", out var talk))
                    Talks.Tell(call, talk);
                // The pieces are numbered from 1 in the order of the room's list. The unlock map
                // is spread into a new collection, so the answer doesn't share that of
                // RoomShop.Setting.
                answer.FacilityDataSet = new()
                {
                    FacilityName = shop.Name,
                    UnlockStatusMap = [.. Tables.RoomShop.Setting.DefaultUnlockStatusMap],
                    ObjectList = [.. room.Objects.Select((piece, i) => Homes.Place(piece, 1, $"{i + 1}"))],
                    DecorationSet = Homes.Decorate(call, 1, room.Wallpaper, room.Floor),
                };
            }
        );
        rules.Add<FacilityListShopItemsRequest, FacilityListShopItemsResponse>(
            (call, request, answer) => answer.MapShopItems = Goods(call, Find(call, request.FacilityId))
        );
        rules.Add<FacilityBuyShopItemRequest, FacilityBuyShopItemResponse>(Buy);
    }

    /// <summary>
    /// An unknown id and a heliport get the same refusal.
    /// </summary>
    static Facility Find(Call call, int id) =>
        Array.Find(call.Master.Tables.Facilities, shop =>
            shop.FacilityId == id && shop.FacilityType != FacilityType.Heliport
        ) ?? throw new Refusal(ErrorType.Notification, "このお店は、いまお休みです。");

    /// <summary>What he can buy stands first.</summary>
    static MapShopItem[] Goods(Call call, Facility shop)
    {
        // The user needs a saved location by now, as his prefecture is part of the seed.
        var place = call.Find<UserLocation>()!;
        // The first number counts whole days, so the goods change at midnight of call.Now. The
        // prefecture counts as the sum of its letters' codes: "AB" would give 65 + 66 = 131.
        var seed = Chance.Bits(
            (int)(call.Now.Date.Ticks / TimeSpan.TicksPerDay),
            shop.FacilityId,
            place.PrefectureName.Sum(letter => letter)
        );
        // Sorted twice: the first order decides what gets onto the nine shelves, by priority and
        // then by the seed, and the second how they stand, with locked goods last and the rest by
        // id.
        return
        [
            .. call
                .Master.Goods[shop.FacilityType]
                .OrderByDescending(good => good.Priority)
                .ThenBy(good => Chance.Bits((int)good.Id, (int)seed, 1))
                .Take(Shelves)
                .OrderBy(good => IsLocked(call, good))
                .ThenBy(good => good.Id)
                .Select(good => Named(call, good)),
        ];
    }

    /// <summary>
    /// The level itself is enough: a good for rank 5 is locked at level 4 and open at 5. Goods with
    /// another UnlockType count as open.
    /// </summary>
    static bool IsLocked(Call call, MapShopItem good) =>
        good.UnlockType == UnlockType.Rank && call.User.RankGauge.Level < good.UnlockValue;

    static CommonItem Pack(MapShopItem good) => CommonItem.Of(good.ItemType, (int)good.ItemId, (int)good.Amount);

    /// <summary>
    /// Writes name and description into the good of the master table itself, not into a copy.
    /// </summary>
    static MapShopItem Named(Call call, MapShopItem good)
    {
        (good.Name, good.Description) = Tables.ItemNames.Find(call.Master, Pack(good));
        return good;
    }

    /// <summary>Sells goods. If the last pack exceeds the limit, it is cut short and costs less in proportion.</summary>
    static void Buy(Call call, FacilityBuyShopItemRequest request, FacilityBuyShopItemResponse answer)
    {
        var good = call.Master.Goods.SelectMany(shop => shop).FirstOrDefault(good => good.Id == request.MapShopItemId);
        if (good is null || request.Amount == 0)
            throw new Refusal(ErrorType.Notification, "その品は、売りきれました。");
        if (IsLocked(call, good))
            throw new Refusal(ErrorType.Notification, $"ランク {good.UnlockValue} から、買えます。");
        var bought = Pack(good);
        bought.Amount *= request.Amount;
        // The limit is on what the user holds, not on one purchase: with a limit of 10 and 7 held,
        // a pack of 5 is cut to 3. Goods without a limit skip this.
        if (good.RestrictionAmount is { } most)
            bought.Amount = Math.Min(
                bought.Amount,
                (int)most - (call.Find<UserItem>(good.ItemId.ToString())?.Amount ?? 0)
            );
        // Asked before any payment, so that a refusal costs nothing.
        call.RequireRoomFor(bought);
        // A good can cost several currencies at once. Each price is for a whole pack and is scaled
        // to the amount left after the cut: 100 for a pack of 5 becomes 60 for 3.
        foreach (
            var (currency, price) in (ReadOnlySpan<(int, uint)>)
                [
                    (CommonItem.COIN_ITEM_ID, good.RequiredCoin),
                    (CommonItem.CASINO_SHIP_ITEM_ID, good.RequiredChip),
                    (CommonItem.REDSPARK_ITEM_ID, good.RequiredSpark),
                    (CommonItem.BLUESPARK_ITEM_ID, good.RequiredBlueSpark),
                    (CommonItem.GREENSPARK_ITEM_ID, good.RequiredGreenSpark),
                ]
        )
            call.PayItem(currency, MapShopOffer.PriceOf((int)price, (int)good.Amount, bought.Amount));
        call.Give(bought);
    }
}
