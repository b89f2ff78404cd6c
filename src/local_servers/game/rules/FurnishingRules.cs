/*
 * Handles everything the player rearranges at home: furniture, floor blocks, wallpaper, room
 * names, and buying or selling. Furniture exists either as a placed piece with its own id or as a
 * mere count per kind in storage, and `TakeFromStorage` and `Store` move it between the two.
 * Wallpapers and floors follow the same pattern through `SetDecoration`. Handlers refuse by
 * throwing, and prices, room states and shop articles are looked up on the server instead of being
 * taken from the request.
 */
using Brevant;
using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>What the player changes in his rooms, and the shop and storage for them.</summary>
static class FurnishingRules
{
    public static void AddTo(Rules rules)
    {
        rules.Add<MyRoomDeployObjectRequest, MyRoomDeployObjectResponse>(Deploy);
        // Puts pieces away without touching the floor; `UpdateFloor` uses the same method for
        // pieces on blocks that change.
        rules.Add<MyRoomStoreObjectsRequest, MyRoomStoreObjectsResponse>(
            (call, request, _) => StoreAll(call, request.RoomNumber, request.UserMyRoomObjectIds)
        );
        rules.Add<MyRoomUpdateFloorRequest, MyRoomUpdateFloorResponse>(UpdateFloor);
        rules.Add<MyRoomSetDecorationRequest, MyRoomSetDecorationResponse>(SetDecoration);
        rules.Add<MyRoomSetRoomNameRequest, MyRoomSetRoomNameResponse>(
            (call, request, _) =>
            {
                var room = Homes.Find(call, request.RoomNumber);
                // The room keeps what `Texts.Accept` returns, not the raw text of the request.
                room.RoomName = Texts.Accept(TextValidationType.UserIntroduction, request.Name);
                Homes.Save(call, room);
            }
        );
        rules.Add<MyRoomBuyRequest, MyRoomBuyResponse>(Buy);
        rules.Add<MyRoomBuyRoomRequest, MyRoomBuyRoomResponse>(BuyRoom);
        rules.Add<MyRoomSellForStorageItemsRequest, MyRoomSellForStorageItemsResponse>(Sell);
        rules.Add<MyRoomShowMyRoomStorageRequest, MyRoomShowMyRoomStorageResponse>(
            (call, request, _) =>
            {
                // Only a badge is at stake, so an unknown id ends the call quietly instead of
                // refusing it.
                if (call.Find<UserMyRoomStorage>(request.UserMyRoomStorageId) is not { } item)
                    return;
                item.IsNewBadge = false;
                call.Change(item);
            }
        );
        rules.Add<MyRoomShowShopItemRequest, MyRoomShowShopItemResponse>(
            (call, request, _) =>
                call.Change(new UserMyRoomShopItemGroup { MyRoomShopItemGroupId = request.MyRoomShopItemGroupId })
        );
    }

    /// <summary>Places pieces that were moved, and new ones out of the storage. They come first in the answer, where the client looks for them.</summary>
    static void Deploy(Call call, MyRoomDeployObjectRequest request, MyRoomDeployObjectResponse answer)
    {
        Homes.Find(call, request.RoomNumber);
        foreach (var text in request.DeployObjects)
        {
            var piece = Read(text);
            piece.RoomNumber = request.RoomNumber;
            piece.ParentId = request.ParentId ?? "";
            // An empty id marks a new piece, which must come out of storage and gets its id here.
            // A piece with an id must already exist and be of the same kind; otherwise a cheap
            // piece could be moved and come out as another one.
            if (piece.UserMyRoomObjectId == "")
            {
                TakeFromStorage(call, MyRoomItemType.Object, piece.MyRoomObjectId);
                piece.UserMyRoomObjectId = Homes.NewId();
                call.Save(new Welcome.HomeNews { HasNewFurniture = true });
            }
            else if (
                call.Find<UserMyRoomObject>(piece.UserMyRoomObjectId) is not { } known
                || known.MyRoomObjectId != piece.MyRoomObjectId
            )
                throw Missing();
            call.Change(piece);
            // The deed is reported by the name of the furniture, with an empty text where no name
            // is found.
            var thing = CommonItem.Of(CommonItemType.MyRoomObject, (int)piece.MyRoomObjectId);
            Deeds.Report(call, Deed.PlaceFurniture, ItemNames.Find(call.Master, thing).Name ?? "");
        }
        // Counted after the whole request is placed, so a piece that only moved counts once. A
        // room holding exactly the maximum is still accepted.
        if (Homes.Objects(call, request.RoomNumber).Count() > RoomShop.Setting.MaxDeployObjectCount)
            throw new Refusal(ErrorType.Notification, "このおへやは、もういっぱいです。");
    }

    /// <summary>Reads a piece as the client writes it: id, kind, place, direction.</summary>
    static UserMyRoomObject Read(string text)
    {
        // There must be exactly six parts. "a1:205:3:0:7:5" is piece a1 of kind 205 at X 3, Y 0, Z
        // 7; a text that begins with ":" has an empty id and so means a new piece.
        var parts = text.Split(':');
        if (parts.Length != 6 || !uint.TryParse(parts[1], out var kind))
            throw Missing();
        // The four parts after the kind are the place and the direction. One that isn't a whole
        // number refuses the piece. The direction is cut to its lowest two bits, so 5 becomes 1
        // and the value stays within 0 to 3.
        int[] place = [.. parts[2..].Select(part => int.TryParse(part, out var number) ? number : throw Missing())];
        return new()
        {
            UserMyRoomObjectId = parts[0],
            MyRoomObjectId = kind,
            PositionX = place[0],
            PositionY = place[1],
            PositionZ = place[2],
            Direction = (MyRoomObjectDirection)(place[3] & 3),
        };
    }

    /// <summary>
    /// Only builds the refusal; the caller has to throw it.
    /// </summary>
    static Refusal Missing() => new(ErrorType.Notification, "この家具は、もうありません。");

    static void StoreAll(Call call, int room, string[] ids)
    {
        foreach (var id in ids ?? [])
        {
            // A piece must stand in the room that the request names, so an id from another room is
            // refused.
            if (call.Find<UserMyRoomObject>(id) is not { } piece || piece.RoomNumber != room)
                throw Missing();
            // The placed piece and its id are gone after this, and only its kind is counted in
            // storage. When it is put up again, `Deploy` gives it a new id.
            call.Server.Store.Remove<UserMyRoomObject>(call.UserId, id);
            Store(call, MyRoomItemType.Object, piece.MyRoomObjectId);
        }
    }

    static void UpdateFloor(Call call, MyRoomUpdateFloorRequest request, MyRoomUpdateFloorResponse answer)
    {
        var room = Homes.Find(call, request.RoomNumber);
        // Opening and closing are charged separately, each by the number of blocks: three opened
        // and two closed cost 3 × 200 + 2 × 50 = 700 coins.
        Pay(HomeRules.OpenCost, request.UnlockPositionIndexList);
        Pay(HomeRules.CloseCost, request.LockPositionIndexList);
        // The furniture named in the request goes into storage before any block is changed.
        StoreAll(call, request.RoomNumber, request.UserMyRoomObjectIds);
        // Opening comes before closing, so a block named in both lists ends up closed.
        foreach (var block in request.UnlockPositionIndexList ?? [])
            Set(block, 1);
        foreach (var block in request.LockPositionIndexList ?? [])
            Set(block, 0);
        Homes.Save(call, room);
        answer.UnlockStatusMap = room.UnlockStatusMap;
        if (request.UnlockPositionIndexList is { Length: > 0 })
            Deeds.Report(call, Deed.WidenRoom);

        // A missing list counts as no blocks and gives a price of 0.
        void Pay(CommonItem price, int[]? blocks) => call.PayItem(price.Id, price.Amount * (blocks?.Length ?? 0));

        // Changes one block of the map of `room`, which is saved after both loops. Blocks that the
        // default map already marks as open are fixed. Both maps are read at the same index, so
        // the default one must be at least as long as that of the room.
        void Set(int block, sbyte open)
        {
            if (
                block < 0
                || block >= room.UnlockStatusMap.Length
                || RoomShop.Setting.DefaultUnlockStatusMap[block] != 0
            )
                throw new Refusal(ErrorType.Notification, "そのゆかは、変えられません。");
            room.UnlockStatusMap[block] = open;
        }
    }

    /// <summary>Puts up a wallpaper or a floor. The old one goes into storage.</summary>
    static void SetDecoration(Call call, MyRoomSetDecorationRequest request, MyRoomSetDecorationResponse answer)
    {
        Homes.Find(call, request.RoomNumber);
        var kind = Array.Find(call.Master.Tables.MyRoomDecorationList, decoration =>
            decoration.MyRoomDecorationId == request.MyRoomDecorationId
        ) ?? throw Missing();
        // Taken out first, so that a decoration the player doesn't have is refused before the old
        // one is put away.
        TakeFromStorage(call, MyRoomItemType.Decoration, kind.MyRoomDecorationId);
        // The old decoration has to be read here, before the change below replaces it. When the
        // same one is put up again, the count in storage goes down and up by one and ends as it
        // was.
        Store(
            call,
            MyRoomItemType.Decoration,
            Homes.Decoration(call, request.RoomNumber, kind.Type).MyRoomDecorationId
        );
        call.Change(Homes.MakeDecoration(request.RoomNumber, kind.Type, kind.MyRoomDecorationId));
    }

    static void Buy(Call call, MyRoomBuyRequest request, MyRoomBuyResponse answer)
    {
        var article = Array.Find(call.Master.Tables.MyRoomShopItemList, item =>
            item.MyRoomShopItemId == request.MyRoomShopItemId
        ) ?? throw Missing();
        // The article has to be in the shop that is open to this player, not just in the table. An
        // amount below 1 would make the price zero or negative.
        if (!FurnitureShop.Open(call).Contains(article) || request.Amount < 1)
            throw new Refusal(ErrorType.Notification, "この品は、まだ買えません。");
        foreach (var price in article.RequiredItemList)
            call.PayItem((int)price.ItemId, (int)price.Amount * request.Amount);
        var isObject = article.ItemType == MyRoomShopItemType.Object;
        // Both the price and the goods are multiplied by the amount asked for: an article of 2
        // pieces bought 3 times gives 6.
        var bought = CommonItem.Of(
            isObject ? CommonItemType.MyRoomObject : CommonItemType.MyRoomDecoration,
            (int)article.ItemId,
            (int)article.Amount * request.Amount
        );
        // Has to come before `Give`, so that goods for which there is no room aren't handed over.
        call.RequireRoomFor(bought);
        call.Give(bought);
        // Only furniture goes into this record; wallpapers and floors don't count.
        if (isObject)
            GameRecords.Count(call, record => record.TotalCraftMyRoomObjectAmount += bought.Amount);
    }

    static void BuyRoom(Call call, MyRoomBuyRoomRequest request, MyRoomBuyRoomResponse answer)
    {
        var room = Array.Find(RoomShop.Rooms, room => room.Number == request.RoomNumber);
        // `HomeRules.StateOf` also decides what the client is shown, so a room can be bought here
        // exactly when it is listed as buyable. A room already owned is refused too.
        if (room is null || HomeRules.StateOf(call, room).Status != MyRoomStatus.Buyable)
            throw new Refusal(ErrorType.Notification, "このおへやは、まだ買えません。");
        call.PayItem(room.CostItem.Id, room.CostItem.Amount);
        Homes.Own(call, room.Number);
        answer.RoomNumber = request.RoomNumber;
    }

    static void Sell(Call call, MyRoomSellForStorageItemsRequest request, MyRoomSellForStorageItemsResponse answer)
    {
        var tables = call.Master.Tables;
        foreach (var sale in request.SellItems ?? [])
        {
            // Whether something may be sold stands in the table of its type. An id that isn't in
            // that table counts as not for sale.
            var canSell =
                sale.Type == MyRoomItemType.Object
                    ? Array.Exists(tables.MyRoomObjectList, piece => piece.MyRoomObjectId == sale.Id && piece.CanSell)
                    : Array.Exists(tables.MyRoomDecorationList, one =>
                        one.MyRoomDecorationId == sale.Id && one.CanSell
                    );
            if (!canSell)
                throw new Refusal(ErrorType.Notification, "これは、売れません。");
            // Refuses amounts below 1 and amounts above what is stored, so the coins below are
            // paid only for what really left the storage.
            TakeFromStorage(call, sale.Type, sale.Id, sale.Amount);
            call.Give(
                CommonItem.Of(CommonItemType.Item, CommonItem.COIN_ITEM_ID, MyRoomConstants.SellPrice * sale.Amount)
            );
        }
    }

    static void TakeFromStorage(Call call, MyRoomItemType type, uint id, int amount = 1)
    {
        // Relies on `Homes.Stored` giving a record even for a kind of which nothing is stored;
        // `Store` counts up from it in the same way.
        var held = Homes.Stored(call, type, id);
        if (amount < 1 || held.Amount < amount)
            throw Missing();
        held.Amount -= amount;
        // What is put away again later is no news.
        held.IsNewBadge = false;
        call.Change(held);
    }

    static void Store(Call call, MyRoomItemType type, uint id)
    {
        var held = Homes.Stored(call, type, id);
        held.Amount++;
        call.Change(held);
    }
}
