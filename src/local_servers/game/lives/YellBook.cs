using Brevant.Net;

namespace LocalServers.Game;

/// <summary>How far a user is with each yell: found, complete, given, raised.</summary>
static class YellBook
{
    const int MostLevel = 10,
        SendsForLevel = 3,
        PercentMoreForLevel = 10,
        ManyTimes = 10;

    public static UserGiftItemBook? PageOf(Call call, int gift) => call.Find<UserGiftItemBook>(gift.ToString());

    /// <summary>`percent` of its pieces have been found.</summary>
    public static UserGiftItemBook Page(GiftItem gift, float percent, int sent, DateTime now)
    {
        var isComplete = percent >= UserGiftItemBook.FULL_PERCENT_VALUE;
        var level = Math.Min(1 + sent / SendsForLevel, MostLevel);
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

    /// <summary>Whether a mission of the page has brought something that nobody has taken. The book marks such pages, once it shows them.</summary>
    public static bool HasReward(UserGiftItemBook page) =>
        page.IsKnown && page.MissionStatuses.Any(mission => mission is { IsCleared: true, IsReceived: false });

    static void Keep(Call call, UserGiftItemBook page)
    {
        page.IsNew = HasReward(page);
        call.Change(page);
    }

    /// <summary>Adds their marks to pages that came into the book without one.</summary>
    public static void Mark(Call call)
    {
        foreach (var page in call.All<UserGiftItemBook>().Where(page => page.IsNew != HasReward(page)))
            Keep(call, page);
    }

    /// <summary>The page with so many percent, after so many gifts given. What else stands on it stays.</summary>
    static UserGiftItemBook Rewrite(Call call, UserGiftItemBook before, GiftItem gift, float percent, int sent)
    {
        var page = Page(gift, percent, sent, before.RegisteredAt ?? call.Now);
        page.Favorite = before.Favorite;
        page.KillEnemyCount = before.KillEnemyCount;
        foreach (var (status, old) in page.MissionStatuses.Zip(before.MissionStatuses))
            status.IsReceived = old.IsReceived;
        return page;
    }

    /// <summary>Completes gifts that only a BOSS holds. They came piece by piece once, so users who have beaten it may lack the rest.</summary>
    public static void CompleteBosses(Call call)
    {
        foreach (
            var page in call.All<UserGiftItemBook>().Where(page => page is { KillEnemyCount: > 0, IsRegistered: false })
        )
            if (call.Master.FindGift(page.GiftItemBookId) is { } gift && Opponents.IsOnlyBoss(call, gift))
                Keep(call, Rewrite(call, page, gift, UserGiftItemBook.FULL_PERCENT_VALUE, page.SendGiftItemCount));
    }

    /// <summary>An enemy that was this gift is free: so many percent of it are found. What is whole already doesn't grow.</summary>
    public static ProgressRateInfo CountDefeat(Call call, GiftItem gift, int percent, int bonus)
    {
        var before = PageOf(call, gift.Id) ?? Page(gift, 0, 0, call.Now);
        int previous = (int)before.ProgressRate,
            room = (int)UserGiftItemBook.FULL_PERCENT_VALUE - previous;
        percent = Math.Min(percent, room);
        bonus = Math.Min(bonus, room - percent);
        before.KillEnemyCount++;
        Fill(call, gift, before, previous + percent + bonus);
        return new ProgressRateInfo
        {
            GiftItemId = gift.Id,
            PreviousProgressRate = previous,
            AcquiredProgressRate = percent,
            AcquiredBonusProgressRate = bonus,
            CurrentProgressRate = previous + percent + bonus,
        };
    }

    /// <summary>Completes the page of a gift whose pieces were all found elsewhere.</summary>
    public static void Complete(Call call, GiftItem gift)
    {
        var before = PageOf(call, gift.Id) ?? Page(gift, 0, 0, call.Now);
        if (before.IsRegistered)
            return;
        Fill(call, gift, before, UserGiftItemBook.FULL_PERCENT_VALUE);
        Deeds.Report(call, Deed.CompleteGift, $"{gift.Id}");
    }

    static void Fill(Call call, GiftItem gift, UserGiftItemBook before, float percent)
    {
        var after = Rewrite(call, before, gift, percent, before.SendGiftItemCount);
        Keep(call, after);
        if (CountCleared(after) > CountCleared(before))
            call.Tell(
                new InAppNotification
                {
                    Type = InAppNotificationType.GiftItemBookMission,
                    Title = gift.Name,
                    Message = "図鑑に、ごほうびがあります",
                    Params = [gift.Id],
                }
            );
    }

    static int CountCleared(UserGiftItemBook page) => page.MissionStatuses.Count(status => status.IsCleared);

    /// <summary>Counts a gift that was given, also before its page is found. Tells how its level has moved.</summary>
    public static LevelUp CountSent(Call call, GiftItem gift)
    {
        var before = PageOf(call, gift.Id) ?? Page(gift, 0, 0, call.Now);
        var after = Rewrite(call, before, gift, before.ProgressRate, before.SendGiftItemCount + 1);
        Keep(call, after);
        return new LevelUp
        {
            Id = gift.Id,
            Before = before.GiftItemLevelGauge,
            After = after.GiftItemLevelGauge,
            InnerExps = [],
        };
    }

    /// <summary>Makes a gift one of the user's favourites, or takes it off them again.</summary>
    public static UserGiftItemBook ToggleFavorite(Call call, int gift)
    {
        var page = PageOf(call, gift)
            ?? throw new Refusal(ErrorType.Notification, "このページは、まだ見つかっていません。");
        page.Favorite = !page.Favorite;
        Keep(call, page);
        return page;
    }

    /// <summary>What the missions of a page have brought and nobody has taken; `mission` for one of them.</summary>
    public static CommonItem[] Receive(Call call, GiftItemBook book, GiftItemBookMissionType? mission)
    {
        if (PageOf(call, book.GiftItemBookId) is not { IsKnown: true } page)
            return [];
        var open = page
            .MissionStatuses.Where(status =>
                status is { IsCleared: true, IsReceived: false }
                && (mission ?? status.MissionType) == status.MissionType
            )
            .ToArray();
        foreach (var status in open)
            status.IsReceived = true;
        if (open.Length > 0)
            Keep(call, page);
        var rewards = open.Select(status =>
                book.Missions.First(known => known.MissionType == status.MissionType).RewardItem
            )
            .ToArray();
        foreach (var reward in rewards)
            call.Hand(reward, "図鑑の、ごほうびです。");
        return rewards;
    }

    static UserGiftItemBookMissionStatus Status(GiftItemBookMissionType type, bool isCleared) =>
        new() { MissionType = type, IsCleared = isCleared };
}
