using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>What the fans of a performer get by their place when a month is over: a plate that they wear in the next one, and gold.</summary>
static class MonthRewards
{
    static readonly (int From, int To, int Gold, int Stamps)[] Steps =
    [
        (1, 1, 200, 100),
        (2, 2, 150, 80),
        (3, 3, 120, 60),
        (4, 10, 60, 40),
        (11, 100, 20, 20),
    ];

    /// <summary>The first ones get something for her to wear too.</summary>
    const int LastWithOutfit = 3;

    /// <summary>Places that are told at once, each in a window of its own.</summary>
    const int MostTold = 2;

    /// <summary>A month that was kept by the clock of another time zone began so much earlier at most.</summary>
    static readonly TimeSpan BetweenTimeZones = TimeSpan.FromHours(26);

    public static RankingRewardInfo[] Of(MasterData master, int performer) =>
        Array.ConvertAll(Steps, step => new RankingRewardInfo
        {
            From = step.From,
            To = step.To,
            RankingReward =
            [
                new RankingRewardItem
                {
                    Type = RankingRewardItemType.RankingPlate,
                    IsSpecialReward = true,
                    RankingPlate = Fans.PlateOf(performer, step.To),
                },
                .. master
                    .Tables.OrnamentItemSetList.Where(set => set.PellomaId == performer && step.To <= LastWithOutfit)
                    .Take(1)
                    .Select(set => Thing(CommonItem.Of(CommonItemType.OrnamentItemSet, set.OrnamentItemSetId))),
                Thing(CommonItem.Of(CommonItemType.Gold, 0, step.Gold)),
                Thing(CommonItem.Of(CommonItemType.Item, CommonItem.MEMORY_PIECE_ID, step.Stamps)),
            ],
        });

    static RankingRewardItem Thing(CommonItem item) =>
        new()
        {
            Type = RankingRewardItemType.CommonItem,
            IsVisibleAmount = true,
            CommonItem = item,
        };

    /// <summary>The user's best places in all months that have ended since he was told last. Each place is paid once: what those that aren't told bring waits among his presents.</summary>
    public static PellomaRankingResult[] Settle(Call call)
    {
        var last = MonthOf(call.Now).AddMonths(-1);
        List<PellomaRankingResult> results = [];
        for (var month = FirstOpen(call, last); month <= last; month = month.AddMonths(1))
        {
            call.Save(new Settled { Month = month, At = call.Now }, $"{month:yyyy-MM}");
            results.AddRange(Settle(call, month));
        }
        var told = results.OrderBy(result => result.Rank).Take(MostTold).ToArray();
        foreach (var result in results)
            Pay(call, result, isTold: told.Contains(result));
        return told;
    }

    static void Pay(Call call, PellomaRankingResult result, bool isTold)
    {
        var things = result
            .RewardItems.Where(reward => reward.Type == RankingRewardItemType.CommonItem)
            .Select(reward => reward.CommonItem);
        foreach (var thing in things)
            if (isTold)
                call.Hand(thing, $"{result.StartAt.Month}月のランキングの、ごほうびです。");
            else
                call.Send(thing, $"{result.StartAt.Month}月の{result.Title}で、{result.Rank}位でした。");
    }

    /// <summary>What was settled while the clock was wrong, before the month had ended, doesn't count.</summary>
    static DateTime FirstOpen(Call call, DateTime last)
    {
        var settled = call.All<Settled>().ToLookup(IsTrue, one => MonthOf(one.Month + BetweenTimeZones));
        foreach (var wrong in settled[false])
            call.Server.Store.Remove<Settled>(call.UserId, $"{wrong:yyyy-MM}");
        return settled[true].Select(month => month.AddMonths(1)).DefaultIfEmpty(last).Max();

        bool IsTrue(Settled one) =>
            MonthOf(one.Month + BetweenTimeZones) <= last && one.At <= call.Now + BetweenTimeZones;
    }

    static DateTime MonthOf(DateTime time) => new(time.Year, time.Month, 1);

    static IEnumerable<PellomaRankingResult> Settle(Call call, DateTime month)
    {
        foreach (var performer in call.Master.Performers)
        {
            var rank = Fans.RowOf(call.User, Fans.Ranking(call, performer.PellomaId, month)).Rank;
            if (
                Array.Find(Of(call.Master, performer.PellomaId), step => rank >= step.From && rank <= step.To)
                is not { } step
            )
                continue;
            Medals.Count(call, performer.PellomaId, Medals.Deed.Place, rank);
            yield return new PellomaRankingResult
            {
                PellomaId = performer.PellomaId,
                Title = $"{performer.Name}のランキング",
                StartAt = month,
                EndAt = month.AddMonths(1).AddMinutes(-1),
                Rank = rank,
                RewardItems = step.RankingReward,
            };
        }
    }

    /// <summary>One record for each settled month. Older data has a single one, for the last month.</summary>
    [Serializable]
    class Settled
    {
        public DateTime Month;
        public DateTime At;
    }
}
