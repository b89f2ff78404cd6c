/*
 * Keeps one page for each gift a user has found, stored under the gift's id. Page works out level,
 * points and missions afresh from the percentage and the number sent, so these are never counted
 * up on their own. CountSent builds a new page that way and carries over what Page can't know,
 * while ToggleFavorite and Receive alter the stored page. Changes are written back with
 * call.Change.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// How far a user is with each yell: found, complete, given, raised.
static class YellBook
{
    const int MostLevel = 10,
        SendsForLevel = 3,
        PercentMoreForLevel = 10,
        ManyTimes = 10;

    public static UserGiftItemBook? PageOf(Call call, int gift) => call.Find<UserGiftItemBook>(gift.ToString());

    /// `percent` of its pieces have been found.
    public static UserGiftItemBook Page(GiftItem gift, float percent, int sent, DateTime now)
    {
        bool isComplete = percent >= UserGiftItemBook.FULL_PERCENT_VALUE;
        // Sending 0 to 2 times is level 1, 3 times level 2, and 27 times or more level 10. After 4
        // the gauge is at level 2 with Prev 3, Exp 4 and Next 6. Exp goes on growing at the
        // highest level, where Next stays 30.
        int level = Math.Min(1 + sent / SendsForLevel, MostLevel);
        return new UserGiftItemBook
        {
            GiftItemBookId = gift.Id,
            ProgressRate = percent,
            SendGiftItemCount = sent,
            HasTransmitEvenOnce = sent > 0,
            HasTransmitEvenOnceList = [],
            GiftItemLevelGauge = new ExpGauge
            {
                Level = level,
                Exp = sent,
                Prev = (level - 1) * SendsForLevel,
                Next = level * SendsForLevel,
            },
            TransmitMemorialPieceAmount = gift.Rarity,
            LivePoint = gift.LivePoint * (100 + PercentMoreForLevel * (level - 1)) / 100,
            RegisteredAt = isComplete ? now : null,
            MissionStatuses =
            [
                Status(GiftItemBookMissionType.FirstKill, percent > 0),
                Status(GiftItemBookMissionType.CompleteGiftItem, isComplete),
                Status(GiftItemBookMissionType.SendGiftItem, sent > 0),
                Status(GiftItemBookMissionType.SendGiftitemMultipleTimes, sent >= ManyTimes),
                Status(GiftItemBookMissionType.GiftItemLevelMax, level == MostLevel),
            ],
        };
    }

    /// One more has been given. Tells how its level has moved.
    public static LevelUp? CountSent(Call call, GiftItem gift)
    {
        // Without a page nothing is counted, and null tells the caller so.
        if (PageOf(call, gift.Id) is not { } before)
            return null;
        // The earlier RegisteredAt goes in as the time, so a complete page keeps its date instead
        // of getting a new one with each gift.
        var after = Page(gift, before.ProgressRate, before.SendGiftItemCount + 1, before.RegisteredAt ?? call.Now);
        after.Favorite = before.Favorite;
        after.KillEnemyCount = before.KillEnemyCount;
        // Statuses are matched by position, so the order in which Page lists the missions must
        // stay the same as in stored pages, or a reward taken for one mission would mark another.
        for (int i = 0; i < after.MissionStatuses.Length; i++)
            after.MissionStatuses[i].IsReceived = before.MissionStatuses[i].IsReceived;
        call.Change(after);
        return new LevelUp
        {
            Id = gift.Id,
            Before = before.GiftItemLevelGauge,
            After = after.GiftItemLevelGauge,
            InnerExps = [],
        };
    }

    /// Turns it on, or off again.
    public static UserGiftItemBook ToggleFavorite(Call call, int gift)
    {
        var page = PageOf(call, gift)
            ?? throw new Refusal(ErrorType.Notification, "このページは、まだ見つかっていません。");
        page.Favorite = !page.Favorite;
        call.Change(page);
        return page;
    }

    /// What the missions of a page have brought and nobody has taken; `mission` for one of them.
    public static CommonItem[] Receive(Call call, GiftItemBook book, GiftItemBookMissionType? mission)
    {
        if (PageOf(call, book.GiftItemBookId) is not { } page)
            return [];
        // Without a mission the comparison is true for each status, so all open ones are taken.
        var open = page
            .MissionStatuses.Where(status =>
                status is { IsCleared: true, IsReceived: false }
                && (mission ?? status.MissionType) == status.MissionType
            )
            .ToArray();
        foreach (var status in open)
            status.IsReceived = true;
        // The statuses in open are the page's own objects, so saving the page saves their marks.
        // That happens before anything is given, and a second call finds nothing open.
        if (open.Length > 0)
            call.Change(page);
        var rewards = open.Select(status =>
                book.Missions.First(known => known.MissionType == status.MissionType).RewardItem
            )
            .ToArray();
        foreach (var reward in rewards)
            call.Give(reward);
        return rewards;
    }

    static UserGiftItemBookMissionStatus Status(GiftItemBookMissionType type, bool isCleared) =>
        new() { MissionType = type, IsCleared = isCleared };
}
