using Brevant.Net;

namespace LocalServers.Game;

/// <summary>
/// The one book of what viewers give to the performers: the points of each live and of each month, which make rankings.
/// The neighbours' points of a month are drawn by lot, always the same ones.
/// </summary>
static class Fans
{
    const int MostPointsInMonth = 9000;

    /// <summary>The plates of a ranking, by the last place that gets them.</summary>
    static readonly int[] Signs = [1, 2, 3, 10, 100];

    /// <summary>What a month's points must reach for each comment level.</summary>
    public static readonly int[] CommentLevels = [0, 100, 300, 1000, 2000, 4000, 7000, 12000, 20000, 35000];

    public static UserCommentLevelSetting[] LevelSettings =>
        [.. CommentLevels.Select((point, i) => new UserCommentLevelSetting { Level = i + 1, Point = point })];

    /// <summary>A gift, a costume or a game of this live: they count for it once, and for the month with each of its performers. The user's points in the live are returned.</summary>
    public static int Earn(Call call, LiveForUser live, int points)
    {
        foreach (var performer in live.PellomaIds)
        {
            AddPoints(call.Server.Store, call.UserId, performer, call.Now, points);
            Add(call.Server.Store, OfWeek(performer, call.Now), call.UserId, points);
            call.Change(CommentLevel(call, performer));
        }
        call.Server.Lives.Earn(live.Id, call.User, points);
        return Add(call.Server.Store, OfLive(live.Id), call.UserId, points);
    }

    public static void AddPoints(UserStore store, string user, int performer, DateTime month, int points) =>
        Add(store, OfMonth(performer, month), user, points);

    public static int PointsInLive(Call call, int live) => PointsOf(call.Server.Store, OfLive(live), call.UserId);

    /// <summary>The level follows from the points of the month, so it begins anew with each.</summary>
    public static UserCommentLevel CommentLevel(Call call, int performer) =>
        CommentLevel(call.Server.Store, call.UserId, performer, call.Now);

    /// <summary>A new month may have begun since the levels were kept.</summary>
    public static void Renew(Call call)
    {
        foreach (var level in call.All<UserCommentLevel>())
            call.Change(CommentLevel(call, level.PellomaId));
    }

    public static UserCommentLevel CommentLevel(UserStore store, string user, int performer, DateTime month)
    {
        var points = PointsOf(store, OfMonth(performer, month), user);
        return new UserCommentLevel
        {
            PellomaId = performer,
            Point = points,
            Level = CommentLevels.Count(needed => points >= needed),
        };
    }

    /// <summary>All who gave anything in the month, the first on top. The neighbours' points grow with its days.</summary>
    public static RankingUser[] Ranking(Call call, int performer, DateTime month)
    {
        var start = new DateTime(month.Year, month.Month, 1);
        var part = Math.Clamp((call.Now - start) / (start.AddMonths(1) - start), 0, 1);
        return Ranking(call, OfMonth(performer, month), (int)(MostPointsInMonth * part), SeedOf(performer, month));
    }

    /// <summary>The same since the last Monday. With the month's lot no neighbour has more in the week than in the month.</summary>
    public static RankingUser[] RankingOfWeek(Call call, int performer)
    {
        var part = (call.Now - MondayBefore(call.Now)).TotalDays / 31;
        return Ranking(call, OfWeek(performer, call.Now), (int)(MostPointsInMonth * part), SeedOf(performer, call.Now));
    }

    public static DateTime MondayBefore(DateTime day) => day.Date.AddDays(-((int)day.DayOfWeek + 6) % 7);

    static int SeedOf(int performer, DateTime month) => performer * 104729 + month.Year * 12 + month.Month;

    /// <summary>All who have given anything in the live, the neighbours too.</summary>
    public static RankingUser[] Ranking(Call call, LiveForUser live) =>
        Placed(
            from fan in call.Server.Lives.FansOf(live.Id)
            let user = new User
            {
                Id = fan.UserId,
                Name = fan.Name,
                ProfileImageUrl = fan.Picture,
            }
            select Row(user, fan.Points)
        );

    public static RankingUser RowOf(User user, RankingUser[] ranking) =>
        ranking.FirstOrDefault(row => row.UserId == user.Id) ?? Row(user, 0);

    /// <summary>Whoever was among the first in the last month wears a plate in this one, the best that he has with the performers of the live.</summary>
    public static UserRankingPlate? Plate(Call call, LiveForUser live) =>
        live
            .PellomaIds.Select(performer =>
                PlateFor(performer, RowOf(call.User, Ranking(call, performer, call.Now.AddMonths(-1))).Rank)
            )
            .OfType<UserRankingPlate>()
            .MinBy(plate => plate.Rank);

    /// <summary>Null for those who came after the last place with one, or weren't there.</summary>
    public static UserRankingPlate? PlateFor(int performer, int rank) =>
        rank >= 1 && rank <= Signs[^1] ? PlateOf(performer, rank) : null;

    public static UserRankingPlate PlateOf(int performer, int rank)
    {
        var place = Array.Find(Signs, place => rank <= place);
        return new UserRankingPlate
        {
            RankingPlateId = performer,
            AssetPath = $"{RankingType.Pelloma}{place}",
            Color = "FFC629",
            IsVisibleRank = true,
            RankingType = RankingType.Pelloma,
            PellomaId = performer,
            Name = place < 10 ? $"{place}位のしるし" : $"{place}位までのしるし",
            Description = "つぎの月のあいだ、名前のよこにつきます。",
            Rank = rank,
        };
    }

    static RankingUser[] Ranking(Call call, string ranking, int most, int seed)
    {
        var store = call.Server.Store;
        return Placed(
            call.Master.Neighbours.Select((user, i) => Row(user, NeighbourPoints(most, i * 7919 + seed)))
                .Concat(
                    from entry in store.All<Points>(ranking)
                    let user = store.Find<User>(entry.UserId)
                    where user is not null
                    select Row(user, entry.Total)
                )
                .Where(row => row.IsAttended)
                .OrderByDescending(row => row.Score)
        );
    }

    /// <summary>Gives these rows their places, the first on top.</summary>
    public static RankingUser[] Placed(IEnumerable<RankingUser> ordered)
    {
        var ranking = ordered.ToArray();
        for (var i = 0; i < ranking.Length; i++)
            ranking[i].Rank = i + 1;
        return ranking;
    }

    public static RankingUser Row(User user, int points) =>
        new()
        {
            UserId = user.Id,
            Name = user.Name,
            ProfileImageUrl = user.ProfileImageUrl,
            Score = points,
            ScoreUnit = "pt",
            Rank = -1,
        };

    static int NeighbourPoints(int most, int seed)
    {
        var lot = new Random(seed);
        return lot.Next(4) == 0 ? 0 : (int)(lot.NextDouble() * most / 10) * 10;
    }

    static string OfMonth(int performer, DateTime month) => $"fans/{performer}/{month:yyyy-MM}";

    static string OfWeek(int performer, DateTime day) => $"fans/{performer}/{MondayBefore(day):yyyy-MM-dd}";

    static string OfLive(int live) => $"live/{live}";

    static int PointsOf(UserStore store, string ranking, string user) => store.Find<Points>(ranking, user)?.Total ?? 0;

    static int Add(UserStore store, string ranking, string user, int points)
    {
        var own = store.Find<Points>(ranking, user) ?? new Points { UserId = user };
        own.Total += points;
        store.Save(ranking, own, user);
        return own.Total;
    }

    /// <summary>A user's points. They lie in the store under their ranking, so that it finds all its users.</summary>
    [Serializable]
    public class Points
    {
        public string UserId = null!;
        public int Total;
    }
}
