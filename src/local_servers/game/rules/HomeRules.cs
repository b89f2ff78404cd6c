using Brevant;
using Brevant.Net;
using LocalServers.Assets.Recipes;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>The player's rooms: what stands in them, their floors and walls, and visits to others.</summary>
static class HomeRules
{
    /// <summary>The part of the story that ends with a whole bouquet.</summary>
    const int BouquetPart = 1;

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
        answer.MyRoomList = [.. RoomShop.Rooms.Select(room => StateOf(call, room))];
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
        Greet(call, answer);
        Explain(call);
        answer.HasUnreadGiftMessage = Letters.Unread(call) > 0;
        answer.LiveList = LiveRules.Coming(call);
        answer.LiveThumbnail = LiveRules.Thumbnail(answer.LiveList[0]);
        answer.MapThumbnailList = Waiting(call);
        FurnitureShop.MarkNew(call);
    }

    /// <summary>Few things at a time: a month's result comes before a letter, and that before the news. Whatever he hasn't seen greets him when he is next at home.</summary>
    static void Greet(Call call, MyRoomTopResponse answer)
    {
        var unseen = call.Find<Unseen>(UserReadCommonDialogRequest.Places) ?? new();
        answer.PellomaRankingResults = unseen.Places = [.. unseen.Places, .. MonthRewards.Settle(call)];
        call.Save(unseen, UserReadCommonDialogRequest.Places);
        answer.LiveRewards = LiveRewards.News(call);
        // Who comes home from his very first live sees what he has won there; a letter would be one window too many.
        var isFirstDay = call.User.CreatedAt.Date == call.Now.Date;
        var isBusy = unseen.Places.Length > 0 || isFirstDay && answer.LiveRewards.Length > 0;
        NewsRules.Begin(call);
        var news = NewsRules.New(call);
        if (Letters.News(call) is { } letter && (!isBusy || Letters.IsUrgent(call, letter)))
            answer.UserGiftMessage = letter;
        else if (!isBusy)
            answer.UnreadNewsList = news;
        answer.DialogList = MessageRules.Waiting(call);
    }

    /// <summary>The part of the story that goes on in the town: where it plays, and who plays in it. While an errand leads into a live there is none.</summary>
    static HomeMapThumbnail[] Waiting(Call call) =>
        Story.Progress(call).Cleared && Story.Part(call).Episode.ClearConditionType != ClearConditionType.ShowSignboard
            ? []
            : [new() { ThumbnailAssetPathList = [StoryPictures.MeetingOf(Story.Part(call))] }];

    /// <summary>Makes the client explain something new. The flag is saved only when the client reports the end, so a player who closes the game before sees it again.</summary>
    static void Teach(Call call, DividedTutorialFlag flag)
    {
        var user = call.User;
        user.DividedTutorialFlag |= 1L << (int)flag - 1;
        call.Tell(user);
    }

    /// <summary>Explains one thing at each visit: first the way to the lives, once there is a bouquet to give; then what follows when it has been given; then the furniture.</summary>
    static void Explain(Call call)
    {
        if (!Story.IsOver(call, BouquetPart))
            return;
        if (!Walk.HasDone(call, DividedTutorialFlag.OpenLive))
            Teach(call, DividedTutorialFlag.OpenLive);
        else if (
            !SpeakOfFirstLive(call)
            && Story.Part(call).Episode.EpisodeNum >= call.Master.Numbers.MyRoomStartEpisodeNum
        )
            Teach(call, DividedTutorialFlag.OpenMyRoom);
    }

    /// <summary>Lets him hear about his bouquet once it has been given, wherever he goes after that live. False when there is nothing to tell.</summary>
    public static bool SpeakOfFirstLive(Call call)
    {
        var isNews =
            Story.IsOver(call, BouquetPart)
            && Story.Progress(call).MainEpisodeId != BouquetPart
            && !Walk.HasDone(call, DividedTutorialFlag.FirstWatchedLive);
        if (isNews)
            Teach(call, DividedTutorialFlag.FirstWatchedLive);
        return isNews;
    }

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
        var store = call.Server.Store;
        var owner = ProfileRules.FindPerson(call, request.TargetUserId);
        answer.UserProfile = ProfileRules.Profile(call, owner.Id);
        answer.UserMyRoomInfo = Homes.Visit(call, owner);
        (answer.UserCharacter, answer.UserEquipmentSetList) = store.Find<UserCharacter>(owner.Id) is { } robot
            ? (robot, [.. store.All<UserEquipmentSet>(owner.Id)])
            : Neighbour.Robot(call.Master, owner);
    }

    /// <summary>The places of months, until his game says that he has seen them.</summary>
    [Serializable]
    internal class Unseen
    {
        public PellomaRankingResult[] Places = [];
    }
}
