/*
 * Builds the view of the player's home, and of somebody else's when he visits. `Top` gathers
 * rooms, prices, storage, lives and story into one answer, and on the way also does what is due on
 * coming home, such as letters and lessons. `StateOf` is the one rule for who may have which room,
 * and `FurnishingRules` asks it again when a room is bought.
 */
using Brevant.Net;
using LocalServers.Assets.Recipes;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>The player's rooms: what stands in them, their floors and walls, and visits to others.</summary>
static class HomeRules
{
    /// <summary>
    /// The price of one floor block. `Top` shows these values and `FurnishingRules.UpdateFloor`
    /// charges them, so both follow a change made here.
    /// </summary>
    public static readonly CommonItem OpenCost = ItemNames.Coins(200),
        CloseCost = ItemNames.Coins(50);

    public static void AddTo(Rules rules)
    {
        rules.Add<MyRoomTopRequest, MyRoomTopResponse>(Top);
        rules.Add<MyRoomEnterAnotherUserMyRoomRequest, MyRoomEnterAnotherUserMyRoomResponse>(Visit);
    }

    static void Top(Call call, MyRoomTopRequest request, MyRoomTopResponse answer)
    {
        answer.UserMyRoomInfo = Homes.Show(call, request.RoomNumber);
        // A room is unlocked when owned, and buyable when the one before it is owned and the rank
        // is high enough. Who owns rooms 1 and 2 can buy room 3 at its rank, but room 4 stays
        // locked at any rank until 3 is owned.
        answer.MyRoomList = [.. RoomShop.Rooms.Select(room => StateOf(call, room))];
        // Drawn from the list just filled, so the two can't disagree about which rooms are open.
        answer.EnableRoomNumbers =
        [
            .. answer
                .MyRoomList.Where(room => room.Status == MyRoomStatus.UnLocked)
                .Select(room => (ushort)room.Number),
        ];
        answer.MyRoomShopItemIds = [.. call.Master.Tables.MyRoomShopItemList.Select(item => item.MyRoomShopItemId)];
        answer.UnlockFloorCostItem = OpenCost;
        answer.LockFloorCostItem = CloseCost;
        answer.UserDataSet = new() { UserMyRoomStorageList = Homes.Storage(call) };
        Fans.Renew(call);
        Letters.WriteToday(call);
        Welcome.Home(call, answer);
        Lessons.TeachAtHome(call);
        answer.LiveList = LiveRules.Coming(call);
        // Uses the first live of the list above, so `LiveRules.Coming` has to return at least one.
        answer.LiveThumbnail = LiveRules.Thumbnail(answer.LiveList[0]);
        // Empty once the current part of the story is cleared, unless that part is cleared by
        // showing a signboard; otherwise it holds one picture.
        answer.MapThumbnailList = Waiting(call);
        FurnitureShop.MarkNew(call);
    }

    /// <summary>The part of the story that goes on in the town: where it plays, and who plays in it. While an errand leads into a live there is none.</summary>
    static HomeMapThumbnail[] Waiting(Call call) =>
        Story.Progress(call).Cleared && Story.Part(call).Episode.ClearConditionType != ClearConditionType.ShowSignboard
            ? []
            : [new() { ThumbnailAssetPathList = [StoryPictures.MeetingOf(Story.Part(call))] }];

    /// <summary>The next room can be bought as soon as the user's rank allows it.</summary>
    public static MyRoom StateOf(Call call, MyRoom room) =>
        new()
        {
            Number = room.Number,
            CostItem = room.CostItem,
            RequiredRank = room.RequiredRank,
            StartAt = room.StartAt,
            EndAt = room.EndAt,
            Status =
                Homes.IsOwned(call, room.Number) ? MyRoomStatus.UnLocked
                : Homes.IsOwned(call, room.Number - 1) && call.User.RankGauge.Level >= room.RequiredRank
                    ? MyRoomStatus.Buyable
                : MyRoomStatus.Locked,
        };

    static void Visit(
        Call call,
        MyRoomEnterAnotherUserMyRoomRequest request,
        MyRoomEnterAnotherUserMyRoomResponse answer
    )
    {
        // The store is asked directly, with the owner's id, because `call` looks up the records of
        // the visitor.
        var store = call.Server.Store;
        var owner = ProfileRules.FindPerson(call, request.TargetUserId);
        answer.UserProfile = ProfileRules.Profile(call, owner.Id);
        // An owner with a stored robot is shown with it and all his parts. For one without,
        // `Neighbour` supplies both robot and parts.
        answer.UserMyRoomInfo = Homes.Visit(call, owner);
        (answer.UserCharacter, answer.UserEquipmentSetList) = store.Find<UserCharacter>(owner.Id) is { } robot
            ? (robot, [.. store.All<UserEquipmentSet>(owner.Id)])
            : Neighbour.Robot(call.Master, owner);
    }
}
