using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// The facilities of the map: their rooms, and goods that change from day to day and from region to region.
static class ShopRules
{
    /// Of its goods a shop shows so many on a day.
    const int Shelves = 7;

    public static void AddTo(Rules rules)
    {
        rules.Add<FacilityEnterRequest, FacilityEnterResponse>(
            (call, request, answer) =>
            {
                var shop = Find(call, request.FacilityId);
                var room = call.Master.Shops[shop.FacilityType];
                Deeds.Report(call, Deed.EnterShop, shop.FacilityType.ToString());
                if (Enum.TryParse<MapGeneralTalkType>($"FirstEnterFacility{shop.FacilityType}", out var talk))
                    Talks.Tell(call, talk);
                answer.FacilityDataSet = new()
                {
                    FacilityName = shop.Name,
                    UnlockStatusMap = [.. Tables.RoomShop.Setting.DefaultUnlockStatusMap],
                    ObjectList =
                    [
                        .. room.Objects.Select(
                            (piece, i) =>
                                new UserMyRoomObject
                                {
                                    RoomNumber = 1,
                                    UserMyRoomObjectId = $"{i + 1}",
                                    ParentId = "",
                                    MyRoomObjectId = piece.MyRoomObjectId,
                                    PositionX = piece.PositionX,
                                    PositionY = piece.PositionY,
                                    PositionZ = piece.PositionZ,
                                    Direction = piece.Direction,
                                }
                        ),
                    ],
                    DecorationSet = new()
                    {
                        Wallpaper = Homes.MakeDecoration(1, MyRoomDecorationType.Wallpaper, room.Wallpaper),
                        Floor = Homes.MakeDecoration(1, MyRoomDecorationType.Floor, room.Floor),
                    },
                };
            }
        );
        rules.Add<FacilityListShopItemsRequest, FacilityListShopItemsResponse>(
            (call, request, answer) => answer.MapShopItems = Goods(call, Find(call, request.FacilityId))
        );
        rules.Add<FacilityBuyShopItemRequest, FacilityBuyShopItemResponse>(Buy);
    }

    static Facility Find(Call call, int id) =>
        Array.Find(call.Master.Tables.Facilities, shop =>
            shop.FacilityId == id && call.Master.Shops.ContainsKey(shop.FacilityType)
        ) ?? throw new Refusal(ErrorType.Notification, "このお店は、いまお休みです。");

    static MapShopItem[] Goods(Call call, Facility shop)
    {
        var place = call.Find<UserLocation>()!;
        var seed = Chance.Bits(
            (int)(call.Now.Date.Ticks / TimeSpan.TicksPerDay),
            shop.FacilityId,
            place.PrefectureName.Sum(letter => letter)
        );
        return
        [
            .. call
                .Master.Goods[shop.FacilityType]
                .OrderBy(good => Chance.Bits(good.Id, (int)seed, 1))
                .Take(Shelves)
                .OrderBy(good => good.Id)
                .Select(good =>
                {
                    var (name, description) = Tables.ItemNames.Find(call.Master, good.Item);
                    return new MapShopItem
                    {
                        Id = (uint)good.Id,
                        Name = name,
                        Description = description,
                        ItemType = good.Item.Type,
                        ItemId = (uint)good.Item.Id,
                        Amount = (uint)good.Item.Amount,
                        RequiredCoin = (uint)good.Coins,
                    };
                }),
        ];
    }

    static void Buy(Call call, FacilityBuyShopItemRequest request, FacilityBuyShopItemResponse answer)
    {
        var good = call.Master.Goods.SelectMany(shop => shop).FirstOrDefault(good => good.Id == request.MapShopItemId);
        if (good.Item == null || request.Amount == 0)
            throw new Refusal(ErrorType.Notification, "その品は、売りきれました。");
        var bought = new CommonItem
        {
            Type = good.Item.Type,
            Id = good.Item.Id,
            Amount = good.Item.Amount * request.Amount,
        };
        if (!call.HasRoomFor(bought))
            throw new Refusal(ErrorType.Notification, "かばんがいっぱいで、持てません。");
        call.PayItem(CommonItem.COIN_ITEM_ID, good.Coins * request.Amount);
        call.Give(bought);
    }
}
