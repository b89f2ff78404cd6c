using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The marks on the game's buttons: what waits behind each, counted after every request. The client hears of those that have changed since it was told last.</summary>
static class Badges
{
    public static void Tell(Call call, ResponseBase answer)
    {
        if (call.IsVisitor)
            return;
        var (now, told) = (Count(call), answer is UserTopResponse ? null : call.Find<BadgesTold>()?.Marks);
        var news = new BadgeDataSet
        {
            PresentCount = Changed(now.PresentCount, told?.PresentCount),
            UnreadImportantNewsCount = Changed(now.UnreadImportantNewsCount, told?.UnreadImportantNewsCount),
            UnreadGiftMessageCount = Changed(now.UnreadGiftMessageCount, told?.UnreadGiftMessageCount),
            UnreceivedGiftItemBookCount = Changed(now.UnreceivedGiftItemBookCount, told?.UnreceivedGiftItemBookCount),
            UnreceivedAchievementCount = Changed(now.UnreceivedAchievementCount, told?.UnreceivedAchievementCount),
            NotReceivedMileagePoint = Changed(now.NotReceivedMileagePoint, told?.NotReceivedMileagePoint),
            HasNotReceivedOrNotCheckedQuest = Changed(
                now.HasNotReceivedOrNotCheckedQuest,
                told?.HasNotReceivedOrNotCheckedQuest
            ),
            HasNewItem = Changed(now.HasNewItem, told?.HasNewItem),
            HasNewEquipment = Changed(now.HasNewEquipment, told?.HasNewEquipment),
            HasNewMyRoomStorage = Changed(now.HasNewMyRoomStorage, told?.HasNewMyRoomStorage),
            NewMyRoomShopItemGroupCount = Changed(now.NewMyRoomShopItemGroupCount, told?.NewMyRoomShopItemGroupCount),
            HomeMapBadgeType = now.HomeMapBadgeType == told?.HomeMapBadgeType ? default : now.HomeMapBadgeType,
        };
        if (Wire.Pack(news).AsSpan().SequenceEqual(Nothing))
            return;
        answer.BadgeDataSet = news;
        call.Save(new BadgesTold { Marks = now });
    }

    static readonly byte[] Nothing = Wire.Pack(new BadgeDataSet());

    static T? Changed<T>(T? now, T? told)
        where T : struct => now.Equals(told) ? null : now;

    static BadgeDataSet Count(Call call) =>
        new()
        {
            PresentCount = Presents.Waiting(call).Length,
            UnreadImportantNewsCount = NewsRules.Unread(call),
            UnreadGiftMessageCount = Letters.Unread(call),
            UnreceivedGiftItemBookCount = call.All<UserGiftItemBook>().Count(YellBook.HasReward),
            UnreceivedAchievementCount = Medals.Waiting(call),
            NotReceivedMileagePoint = MileageRules.Waiting(call),
            HasNotReceivedOrNotCheckedQuest = Quests.HasNews(call),
            HasNewItem = ItemRules.Bag(call).Any(item => item.IsNew),
            HasNewEquipment = call.All<UserEquipmentSet>().Exists(part => part is { IsNew: true, Amount: > 0 }),
            HasNewMyRoomStorage = call.All<UserMyRoomStorage>().Exists(item => item.IsNewBadge && item.Amount > 0),
            NewMyRoomShopItemGroupCount = call.All<UserMyRoomShopItemGroup>()
                .Count(group =>
                    group.IsNewBadge
                    // Nobody could look at what no shop sells any more.
                    && Array.Exists(call.Master.Tables.MyRoomShopItemList, article =>
                        article.GroupId == group.MyRoomShopItemGroupId
                    )
                ),
            HomeMapBadgeType = TownNews.Mark(call),
        };

    [Serializable]
    class BadgesTold
    {
        public BadgeDataSet Marks = new();
    }
}
