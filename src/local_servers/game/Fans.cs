using Brevant.Net;

namespace LocalServers.Game;

/// What viewers have given to each performer: the points of a month, which make a ranking, and the deeds that win medals.
/// The neighbours' points are drawn by lot, always the same ones; the user's are kept.
static class Fans
{
    const int MostPoints = 9000;

    public static void AddPoints(UserStore store, string user, int performer, DateTime month, int points)
    {
        var own = store.Find<MonthPoints>(user, Key(performer, month)) ?? new MonthPoints();
        own.Points += points;
        store.Save(user, own, Key(performer, month));
    }

    /// All who gave anything, the first on top.
    public static RankingUser[] Ranking(Call call, int performer, DateTime month)
    {
        var rows = call
            .Master.Neighbours.Select((user, i) => Row(user, NeighbourPoints(i, performer, month)))
            .Append(Row(call.User, call.Find<MonthPoints>(Key(performer, month))?.Points ?? 0))
            .Where(row => row.IsAttended)
            .OrderByDescending(row => row.Score)
            .ToArray();
        for (int i = 0; i < rows.Length; i++)
            rows[i].Rank = i + 1;
        return rows;
    }

    public static RankingUser RowOf(Call call, User user, RankingUser[] ranking) =>
        ranking.FirstOrDefault(row => row.UserId == user.Id) ?? Row(user, 0);

    public static void CountDeed(UserStore store, string user, int medal, int times)
    {
        var deed = store.Find<Deed>(user, medal.ToString()) ?? new Deed();
        deed.Count += times;
        store.Save(user, deed, medal.ToString());
    }

    public static Deed DeedOf(UserStore store, string user, int medal) =>
        store.Find<Deed>(user, medal.ToString()) ?? new Deed();

    public static CommonMissionStatus StatusOf(Deed deed, int required) =>
        deed.IsReceived ? CommonMissionStatus.Received
        : deed.Count >= required ? CommonMissionStatus.NotReceive
        : CommonMissionStatus.NotClear;

    static RankingUser Row(User user, int points) =>
        new()
        {
            UserId = user.Id,
            Name = user.Name,
            ProfileImageUrl = user.ProfileImageUrl,
            Score = points,
            ScoreUnit = "pt",
            Rank = -1,
        };

    static int NeighbourPoints(int neighbour, int performer, DateTime month)
    {
        var lot = new Random(neighbour * 7919 + performer * 104729 + month.Year * 12 + month.Month);
        return lot.Next(4) == 0 ? 0 : lot.Next(1, MostPoints / 10) * 10;
    }

    static string Key(int performer, DateTime month) => $"{performer}/{month:yyyy-MM}";

    [Serializable]
    public class MonthPoints
    {
        public int Points;
    }

    /// What a user has done towards a medal.
    [Serializable]
    public class Deed
    {
        public int Count;
        public bool IsReceived;
    }
}
