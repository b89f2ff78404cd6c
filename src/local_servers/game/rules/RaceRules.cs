/*
 * Runs the racing game in three requests: top shows the settings and rankings, start takes the
 * coins and saves an open Run, and end closes that Run and books the score. Scores are kept as
 * BestRun records, one for each area, with area 0 for all towns. Ranking mixes the user's best
 * with made-up scores of the neighbours, and Reward pays for the marks that a new best passes.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The old racing machine: a coin, a run, and a place among the neighbours, in this town and in all of them.</summary>
static class RaceRules
{
    const int Shown = 10,
        World = 0;

    /// <summary>A first run beats some of the neighbours of a town; the best of all towns need practice.</summary>
    const int BestOfTown = 12000,
        BestOfWorld = 38000;

    /// <summary>Nobody drives faster than the car.</summary>
    const int MostScore = 9999999;

    /// <summary>
    /// Marks to reach and the coins paid for each. Reward compares them with the best of all towns,
    /// so a mark pays once, when that best first gets to it.
    /// </summary>
    static readonly (int Score, int Coins)[] Prizes = [(3000, 60), (8000, 150), (15000, 300), (30000, 800)];

    /// <summary>
    /// One object shared by all calls; the top request writes the current price into it.
    /// </summary>
    public static readonly GameCenterRaceSetting Setting = new()
    {
        StartSpeed = 8,
        AccelerateValue = .5f,
        AccelerateInterval = 90,
        SpeedMax = 24,
        CoinCountMin = 3,
        CoinCountMax = 6,
        CoinPutInterval = 22,
        CoinPopDistance = 420,
        CoinPoint = 100,
        EnemyPopDistance = 200,
        EnemyPopRateList = [4, 3, 2, 1],
    };

    public static void AddTo(Rules rules)
    {
        rules.Add<GameCenterRaceTopRequest, GameCenterRaceTopResponse>(
            (call, request, answer) =>
            {
                answer.RaceSetting = Setting;
                // The answer already holds this same object, so the price reaches the client
                // although it is set after the assignment.
                Setting.RequiredCoinForPlay = Price(call);
                answer.LocalRankingUsers = Ranking(call, request.NamedAreaId, BestOfTown);
                answer.WorldRankingUsers = Ranking(call, World, BestOfWorld);
            }
        );
        rules.Add<GameCenterRaceStartRequest, GameCenterRaceStartResponse>(
            (call, request, _) =>
            {
                call.PayItem(CommonItem.COIN_ITEM_ID, Price(call));
                call.Save(new Run { Area = request.NamedAreaId });
            }
        );
        rules.Add<GameCenterRaceEndRequest, GameCenterRaceEndResponse>(End);
    }

    static int Price(Call call) => call.Master.Numbers.MiniGameRacePrice;

    /// <summary>Each coin is good for one score.</summary>
    static void End(Call call, GameCenterRaceEndRequest request, GameCenterRaceEndResponse answer)
    {
        // Refuses an end without a start, a second end of the same run, and scores outside 0 to
        // 9999999.
        if (call.Find<Run>() is not { IsOver: false } run || request.Score is < 0 or > MostScore)
            throw new Refusal(ErrorType.Notification, "このレースは、もう終わっていました。");
        run.IsOver = true;
        call.Save(run);
        // Has to be read before Keep writes the new score. Otherwise no run would count as a
        // record and Reward would find no new marks.
        var best = Best(call, World);
        answer.IsNewRecord = request.Score > best;
        Keep(call, run.Area, request.Score);
        Keep(call, World, request.Score);
        answer.LocalRankingUsers = Ranking(call, run.Area, BestOfTown);
        answer.WorldRankingUsers = Ranking(call, World, BestOfWorld);
        answer.MissionSets = Reward(call, best, request.Score);
    }

    static CommonMissionSet[] Reward(Call call, int before, int score)
    {
        // The old best is excluded and the new score included: from 5000 to 16000 the marks 8000
        // and 15000 are reached, which gives 150 + 300 = 450 coins.
        var reached = Prizes.Where(prize => prize.Score > before && prize.Score <= score).ToArray();
        foreach (var (_, coins) in reached)
            call.Give(CommonItem.Of(CommonItemType.Item, CommonItem.COIN_ITEM_ID, coins));
        return reached.Length == 0
            ? []
            :
            [
                new()
                {
                    Missions =
                    [
                        .. reached.Select(prize => new CommonMission
                        {
                            Description = $"{prize.Score}点！ コイン{prize.Coins}枚",
                            Status = CommonMissionStatus.Received,
                        }),
                    ],
                },
            ];
    }

    static int Best(Call call, int area) => call.Find<BestRun>(area.ToString())?.Score ?? 0;

    static void Keep(Call call, int area, int score)
    {
        // A tie or a lower score changes nothing, and a first run of 0 leaves no record.
        if (score > Best(call, area))
            call.Save(new BestRun { Score = score }, area.ToString());
    }

    static RankingUser[] Ranking(Call call, int area, int best)
    {
        var user = call.User;
        // Neighbours score at least 400, so the filter drops just a user without a score. The sort
        // keeps the order of equal rows, so the user, appended last, stands behind neighbours with
        // the same score.
        return Fans.Placed(
            call.Master.Neighbours.Select((other, i) => Row(other, Score(best, area * 31 + i)))
                .Append(Row(user, Best(call, area)))
                .Where(row => row.Score > 0)
                .OrderByDescending(row => row.Score)
                .Take(Shown)
        );
    }

    static int Score(int best, int seed)
    {
        // The seed comes from the area and the neighbour's position, so a neighbour keeps his
        // score from one request to the next. Squaring pulls the scores down: a share of 0.5 with
        // a best of 12000 gives 3000 + 400 = 3400.
        var share = new Random(seed).NextDouble();
        return (int)(best * share * share) + 400;
    }

    static RankingUser Row(User user, int score) =>
        new()
        {
            UserId = user.Id,
            Name = user.Name,
            Score = score,
        };

    [Serializable]
    class Run
    {
        public int Area;
        public bool IsOver;
    }

    [Serializable]
    class BestRun
    {
        public int Score;
    }
}
