using Brevant.Net;
using LocalServers.Performers;

namespace LocalServers.Game;

/// <summary>What the points of a live bring on their way up, and what the viewer is told of it.</summary>
static class LiveRewards
{
    /// <summary>A gift that can be given only in the live in which it was earned, and the points that earn it.</summary>
    public const int Firework = 3000023;

    const int PointsForFirework = 300,
        PointsForRareBoss = 700;

    /// <summary>Steps from so many points on come once a day, though a live begins each quarter of an hour.</summary>
    const int PointsOfDay = 4000;

    /// <summary>Time after which the card that tells of a reward has surely been seen; the performer's thanks come before it.</summary>
    public static readonly TimeSpan UntilSeen = TimeSpan.FromSeconds(12);

    /// <summary>Time for which a card stays.</summary>
    static readonly TimeSpan CardTime = TimeSpan.FromSeconds(4);

    /// <summary>The rewards of a live by points. A secret talk and better bingo cards are among them if its acts have these.</summary>
    public static LiveGaugeReward[] Of(Call call, int live)
    {
        var games = call.Server.Lives.GamesOf(live);
        var isOver = call.Server.Programme.Find(live, call.Now) is { State: LiveStatusState.Finish };
        IEnumerable<LiveGaugeReward> secrets = games.Any(game => game.IsSecret)
                ? [Special(LiveGaugeRewardType.PrivateLiveFinalized, Intermezzo.PointsForSecret)]
                : [],
            cards = games.OfType<BingoHost>().FirstOrDefault() is { } bingo ? BingoCards(call, live, bingo) : [],
            guests = Festivals.AreKnown(call) && (Festivals.CameFrom(call) ?? live) == live
                ?
                [
                    Special(
                        LiveGaugeRewardType.SpecialBossForTimeLimitedNamedArea,
                        PointsForRareBoss,
                        "町に、とくべつなBOSS"
                    ),
                ]
                : [];
        return
        [
            .. call
                .Master.LiveRewards.Where(step => !WasBroughtToday(call, live, step))
                .Concat(isOver ? [] : [FireworkFor(live)])
                .Concat(secrets)
                .Concat(cards)
                .Concat(guests)
                .OrderBy(reward => reward.Point),
        ];
    }

    /// <summary>Whether another live has brought this step today.</summary>
    static bool WasBroughtToday(Call call, int live, LiveGaugeReward step) =>
        call.Find<RewardOfDay>($"{step.Point}") is { } last && last.At.Date == call.Now.Date && last.LiveId != live;

    /// <summary>Each card from the second rank on. Whoever has been dealt one gets no better one.</summary>
    static IEnumerable<LiveGaugeReward> BingoCards(Call call, int live, BingoHost bingo)
    {
        var held = (int?)LiveGameRules.HeldCard(call, live, bingo.SettingId)?.Rank;
        foreach (var (i, points) in BingoHost.PointsForCards.Index())
        {
            var rank = i + 2;
            var card = Special(LiveGaugeRewardType.BingoCardFinalized, points, $"{rank}");
            card.Enable = held is null || rank <= held;
            yield return card;
        }
    }

    static LiveGaugeReward FireworkFor(int live)
    {
        var reward = Special(LiveGaugeRewardType.LimitedYell, PointsForFirework);
        reward.RewardItem = new CommonItem
        {
            Type = CommonItemType.LimitedGiftItem,
            Id = Firework,
            Amount = 1,
            Name = "このライブだけの花火",
            Params = $"{live}",
        };
        return reward;
    }

    static LiveGaugeReward Special(LiveGaugeRewardType type, int points, string param = "") =>
        new()
        {
            Id = 100 * (int)type + points,
            Type = type,
            Point = points,
            Param = param,
            Enable = true,
        };

    /// <summary>Points for a live and its performers. Returns the user's points in the live. Rewards that they bring together are told as one.</summary>
    public static int Earn(Call call, LiveForUser live, int points, ResponseBase answer)
    {
        int level = Fans.CommentLevel(call, live.PellomaId).Level,
            before = Fans.PointsInLive(call, live.Id),
            total = Fans.Earn(call, live, points);
        var rewards = Array.FindAll(Of(call, live.Id), reward => reward.Enable);
        var reached = Array.FindAll(rewards, reward => reward.Point > before && reward.Point <= total);
        var card = NextCard(call);
        foreach (var reward in reached)
            Bring(call, live, reward, card);
        // What card a viewer gets is told when he gets it.
        if (
            Array.FindAll(reached, reward => reward.Type != LiveGaugeRewardType.BingoCardFinalized)
            is [.., var best] told
        )
            Tell(
                answer,
                new InLiveNotification
                {
                    IconType = InLiveNotificationIconType.LiveGaugeReward,
                    Title = "ごほうびが届きました",
                    Description = told.Length > 1 ? $"{NameOf(best)}など" : NameOf(best),
                    LiveGaugeReward = best,
                }
            );
        if (reached.Length > 0 && Array.Find(rewards, reward => reward.Point > total) is { } next)
            Tell(
                answer,
                new InLiveNotification
                {
                    IconType = InLiveNotificationIconType.NextReward,
                    Title = $"あと{next.Point - total}ptで、つぎのごほうび",
                    Description = NameOf(next),
                    LiveGaugeReward = next,
                }
            );
        foreach (var performer in live.PellomaIds)
            if (Fans.RowOf(call.User, Fans.Ranking(call, performer, call.Now)).Rank is > 0 and <= 10)
                Letters.WriteToViewer(call, performer, Letters.FirstTen, answer);
        var now = Fans.CommentLevel(call, live.PellomaId).Level;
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

    static void Bring(Call call, LiveForUser live, LiveGaugeReward reward, DateTime card)
    {
        if (reward.RewardItem is not null)
            call.Hand(reward.RewardItem, "ライブの、ごほうびです。");
        if (reward is { Type: LiveGaugeRewardType.Item, Point: >= PointsOfDay })
            call.Save(new RewardOfDay { LiveId = live.Id, At = call.Now }, $"{reward.Point}");
        if (reward.Type == LiveGaugeRewardType.SpecialBossForTimeLimitedNamedArea)
            Festivals.BringRare(call, live.Id);
        if (reward.Type == LiveGaugeRewardType.BingoCardFinalized)
            return;
        call.Save(
            new UntoldReward
            {
                LiveId = live.Id,
                PellomaId = live.PellomaId,
                Reward = reward,
                At = card,
            },
            $"{live.Id}/{reward.Id}"
        );
    }

    static string NameOf(LiveGaugeReward reward) =>
        reward.Type switch
        {
            LiveGaugeRewardType.PrivateLiveFinalized => "さいごの、ないしょ話",
            LiveGaugeRewardType.BingoCardFinalized => "もっといい、ビンゴのカード",
            LiveGaugeRewardType.SpecialBossForTimeLimitedNamedArea => reward.Param,
            _ => reward.RewardItem.Name,
        };

    /// <summary>Adds the points of a comment, which the next heartbeat reports to the client.</summary>
    public static void EarnSilently(Call call, LiveForUser live, int points, ResponseBase answer)
    {
        Earn(call, live, points, answer);
        call.Save(new Untold { Points = points + (call.Find<Untold>($"{live.Id}")?.Points ?? 0) }, $"{live.Id}");
    }

    /// <summary>The user's points in the live, and how many of them are news to his game.</summary>
    public static (int Total, int New) Tell(Call call, LiveForUser live, ResponseBase answer)
    {
        var known = Fans.PointsInLive(call, live.Id) - (call.Find<Untold>($"{live.Id}")?.Points ?? 0);
        call.Save(new Untold(), $"{live.Id}");
        DuelResults.Settle(call, answer);
        var total = Fans.PointsInLive(call, live.Id);
        return (total, total - known);
    }

    /// <summary>What he has reached without hearing of it, for when he is at home or in the town, until his game says that he has seen it.</summary>
    public static LiveReward[] News(Call call)
    {
        PostedLetters.Settle(call);
        DuelResults.Settle(call, new ResponseBase());
        return [.. Medals.News(call), .. call.All<UntoldReward>().Select(Of)];

        static LiveReward Of(UntoldReward untold)
        {
            // The list at home writes the amount beside the name.
            if (untold.Reward.Type == LiveGaugeRewardType.Item)
                untold.Reward.RewardItem.Name = null!;
            return new LiveReward
            {
                Type = InLiveNotificationIconType.LiveGaugeReward,
                PellomaId = (short)untold.PellomaId,
                LiveGaugeReward = untold.Reward,
            };
        }
    }

    /// <summary>When the card comes that tells of this deed: after those that still wait.</summary>
    public static DateTime NextCard(Call call) =>
        call.NextCard ??= call.All<UntoldReward>()
            .Select(told => told.At)
            .Concat(Medals.Cards(call))
            .Select(at => at + CardTime)
            .Append(call.Now)
            .Max();

    /// <summary>He still watches, or leaves just now: what was told in time isn't news at home.</summary>
    public static void ForgetSeen(Call call) => Forget(call, at => call.Now - at > UntilSeen);

    /// <summary>Forgets what has been told, by when its card came; that is null where no card did.</summary>
    public static void Forget(Call call, Predicate<DateTime?> isTold)
    {
        Medals.Forget(call, isTold);
        foreach (var told in call.All<UntoldReward>().Where(told => isTold(told.At)))
            call.Server.Store.Remove<UntoldReward>(call.UserId, $"{told.LiveId}/{told.Reward.Id}");
    }

    /// <summary>The news slides in on a card while the viewer watches.</summary>
    public static void Tell(ResponseBase answer, InLiveNotification news)
    {
        var changes = answer.UserDataSet ??= new UserDataSet();
        changes.InLiveNotificationList = [.. changes.InLiveNotificationList ?? [], news];
    }

    /// <summary>All that one deed brings stands on one card, with the picture of the first reward. The next one isn't worth a line there: the gauge has it too.</summary>
    public static void Gather(ResponseBase answer)
    {
        if (answer.UserDataSet?.InLiveNotificationList is not { Length: > 1 } all)
            return;
        var news = Array.FindAll(all, one => one.IconType != InLiveNotificationIconType.NextReward);
        if (news.Length > 1)
            news = [Together(news)];
        answer.UserDataSet.InLiveNotificationList = news;
    }

    static InLiveNotification Together(InLiveNotification[] news)
    {
        var letters = Array.FindAll(news, one => one.LiveGaugeReward?.RewardItem?.Id == PostedLetters.Postcard);
        var rewards = news.Where(one => one.LiveGaugeReward is not null).Except(letters).ToArray();
        var medals = news.Count(one => one.AchievementData is not null);
        List<string> words = [.. rewards.Select(reward => reward.Description)];
        if (medals > 0)
            words.Add($"メダル{medals}つ");
        if (letters.Length > 0)
            words.Add($"おたより{letters.Length}通");
        if (Array.Exists(news, one => one.IconType == InLiveNotificationIconType.CommentLevel))
            words.Add("コメントの色");
        var card = rewards.Length > 0 ? rewards[0] : news[0];
        if (rewards.Length == 0)
            card.Title = "いろいろ、届きました";
        // Beside a reward's name the card has no room for a list.
        card.Description =
            rewards.Length > 0 && words.Count > 1 ? $"{NameOf(card.LiveGaugeReward!)}など" : string.Join("、", words);
        return card;
    }

    /// <summary>A reward that a card may not have told yet.</summary>
    [Serializable]
    class UntoldReward
    {
        public int LiveId,
            PellomaId;
        public LiveGaugeReward Reward = null!;
        public DateTime At;
    }

    /// <summary>The live that has brought a step of which there is one a day.</summary>
    [Serializable]
    class RewardOfDay
    {
        public int LiveId;
        public DateTime At;
    }

    [Serializable]
    class Untold
    {
        public int Points;
    }
}
