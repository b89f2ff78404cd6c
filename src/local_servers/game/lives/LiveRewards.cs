using Brevant.Net;

namespace LocalServers.Game;

/// What the points of a live bring on their way up, and what the viewer is told of it.
static class LiveRewards
{
    static readonly (int Point, CommonItemType Type, int Id, int Amount, string Name)[] Steps =
    [
        (100, CommonItemType.Item, CommonItem.COIN_ITEM_ID, 100, "コイン"),
        (500, CommonItemType.Item, CommonItem.MEMORY_PIECE_ID, 10, "エール切手"),
        (1000, CommonItemType.GiftItem, 3000001, 1, "花束"),
        (2000, CommonItemType.Gold, 0, 20, "ゴールド"),
        (4000, CommonItemType.Item, CommonItem.COIN_ITEM_ID, 1000, "コイン"),
        (8000, CommonItemType.Gold, 0, 100, "ゴールド"),
    ];

    public static readonly LiveGaugeReward[] All =
    [
        .. Steps.Select(
            (step, i) =>
                new LiveGaugeReward
                {
                    Id = i + 1,
                    Type = LiveGaugeRewardType.Item,
                    Point = step.Point,
                    Param = "",
                    Enable = true,
                    RewardItem = new CommonItem
                    {
                        Type = step.Type,
                        Id = step.Id,
                        Amount = step.Amount,
                        Name = $"{step.Name}×{step.Amount}",
                    },
                }
        ),
    ];

    /// Points for a live and its performer. Returns the user's points in the live.
    public static int Earn(Call call, LiveForUser live, int points, ResponseBase answer)
    {
        int level = Fans.CommentLevel(call, live.PellomaId).Level,
            before = Fans.PointsInLive(call, live.Id),
            total = Fans.Earn(call, live, points);
        foreach (var reward in All.Where(reward => reward.Point > before && reward.Point <= total))
        {
            call.Hand(reward.RewardItem, "ライブの、ごほうびです。");
            Tell(
                answer,
                new InLiveNotification
                {
                    IconType = InLiveNotificationIconType.LiveGaugeReward,
                    Title = "ごほうびが届きました",
                    Description = reward.RewardItem.Name,
                    LiveGaugeReward = reward,
                }
            );
        }
        if (Fans.RowOf(call.User, Fans.Ranking(call, live.PellomaId, call.Now)).Rank is > 0 and <= 10)
            Letters.Write(call, live.PellomaId, Letters.FirstTen);
        int now = Fans.CommentLevel(call, live.PellomaId).Level;
        if (now > level)
            Tell(
                answer,
                new InLiveNotification
                {
                    IconType = InLiveNotificationIconType.CommentLevel,
                    Title = "コメントの色が変わりました",
                    Description = $"レベル{now}になりました",
                    CommentLevel = now,
                }
            );
        return total;
    }

    /// What a comment brings; the next heartbeat tells it.
    public static void EarnSilently(Call call, LiveForUser live, int points, ResponseBase answer)
    {
        Earn(call, live, points, answer);
        call.Save(new Untold { Points = points + (call.Find<Untold>($"{live.Id}")?.Points ?? 0) }, $"{live.Id}");
    }

    /// The user's points in the live, and how many of them are news to his game.
    public static (int Total, int New) Tell(Call call, LiveForUser live, ResponseBase answer)
    {
        int known = Fans.PointsInLive(call, live.Id) - (call.Find<Untold>($"{live.Id}")?.Points ?? 0);
        call.Save(new Untold(), $"{live.Id}");
        DuelResults.Settle(call, live, answer);
        int total = Fans.PointsInLive(call, live.Id);
        return (total, total - known);
    }

    /// A card slides in while he watches.
    public static void Tell(ResponseBase answer, InLiveNotification news)
    {
        var changes = answer.UserDataSet ??= new UserDataSet();
        changes.InLiveNotificationList = [.. changes.InLiveNotificationList ?? [], news];
    }

    [Serializable]
    class Untold
    {
        public int Points;
    }
}
