/*
 * Compares a fresh count of what waits for the user with the set saved at the last telling, and
 * puts the marks that differ into the answer. Tell gets the new set from Count, compares it field
 * by field through reflection, and saves it as BadgesTold for the next request. Count only
 * gathers; what makes a mark is mostly decided by the classes it asks.
 */
using System.Reflection;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The marks on the game's buttons: what waits behind each, counted after every request. The client hears of those that have changed since it was told last.</summary>
static class Badges
{
    /// <summary>
    /// A public field added to the set is compared and sent without a change in Tell, but Count
    /// must fill it.
    /// </summary>
    static readonly FieldInfo[] Marks = typeof(BadgeDataSet).GetFields();

    public static void Tell(Call call, ResponseBase answer)
    {
        if (call.IsVisitor)
            return;
        // With `told` null every mark counts as changed: so it is for a UserTopResponse and for a
        // user with nothing saved yet.
        var (now, told) = (Count(call), answer is UserTopResponse ? null : call.Find<BadgesTold>()?.Marks);
        FieldInfo[] changed =
        [
            .. Marks.Where(mark => told is null || !Equals(mark.GetValue(now), mark.GetValue(told))),
        ];
        if (changed.Length == 0)
            return;
        answer.BadgeDataSet = new BadgeDataSet();
        foreach (var mark in changed)
            mark.SetValue(answer.BadgeDataSet, mark.GetValue(now));
        // The whole set is kept, not only what changed, since the next call compares all fields
        // with it.
        call.Save(new BadgesTold { Marks = now });
    }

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
