using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Net;
using LocalServers.Game;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>A game that each viewer plays alone, all for the same time: practice first, without points, then the rounds that count.</summary>
/// <param name="rows">The scores from which each row of the board begins, with its points: each row has points of its own.</param>
/// <param name="highest">More than anybody can reach is refused.</param>
abstract class SoloHost<TStatus>(GamePlan plan, (int From, int Points)[] rows, int highest) : GameHost(plan)
    where TStatus : struct, Enum
{
    const int Shown = 5;

    /// <summary>Bars from the end of the last round until the board comes: the players' games send their results first.</summary>
    const int Counting = 3;
    protected const int Practice = 0;
    protected const float PracticeTime = 10,
        RemainTime = 30;

    /// <summary>The count-in and the end of the time have effects of their own.</summary>
    const float EffectSeconds = 6;

    protected virtual int HighestOf(int round) => highest;

    protected virtual float TimeOf(int round) => round == Practice ? PracticeTime : RemainTime;

    protected int SeedOf(int round) => Plan.Lot(round).Next();

    protected IEnumerable<int> AllRounds => Enumerable.Range(Practice, Plan.Rounds + 1);

    /// <summary>What the live tells of the game.</summary>
    protected abstract GameServiceTrackInfo Info(TStatus status, int round);

    /// <summary>The name of a row of results; both numbers belong to it.</summary>
    protected virtual string NameRow(int from, int to, bool isBest) => isBest ? $"{from}コ以上" : $"{from}〜{to}コ";

    protected LiveGameScoreBoard[] BoardsOf(int round)
    {
        var rows = RowsOf(round);
        return
        [
            .. rows.Select(
                    (row, i) =>
                        (row.From, row.Points, To: i == rows.Length - 1 ? HighestOf(round) : rows[i + 1].From - 1)
                )
                .Select(row => new LiveGameScoreBoard
                {
                    Title = NameRow(row.From, row.To, row.To == HighestOf(round)),
                    Point = row.Points,
                    FromScore = row.From,
                    ToScore = row.To,
                }),
        ];
    }

    protected virtual (int From, int Points)[] RowsOf(int round) => rows;

    public override GameVerdict Judge(int round, string answer)
    {
        if (round == Practice || !int.TryParse(answer, out var score) || score < 0 || score > HighestOf(round))
            return GameVerdict.None;
        var boards = BoardsOf(round);
        return new GameVerdict(LiveGameResultStatus.Win, boards.Last(row => row.FromScore <= score).Point, boards);
    }

    /// <summary>Shows the best on a board beside her, and what the first has reached, until the game is over.</summary>
    void ShowBest(GameScript script)
    {
        script.Place("GameRankingBoard", default);
        script.Stay(() =>
        {
            var best = Best().Take(Shown).ToArray();
            return new GameRankingTrackInfo
            {
                TrackID = TrackIds.OfThing(1),
                TargetTrackID = TrackIds.OfThing(0),
                Title = $"きょうの名人 {RankingDefine.Format(best[0].Points, LiveGameRankingType.TotalScore)}",
                CellList =
                [
                    .. best.Select(one => new GameRankingCellData { UserName = one.Name, UserIconURL = one.Icon }),
                ],
                IsOverLimit = true,
            };
        });
    }

    /// <summary>The neighbours' results: most of them play well.</summary>
    IEnumerable<(string Name, string Icon, int Points)> Neighbours()
    {
        var lot = Plan.Lot(-1);
        int Points(int round)
        {
            var rows = RowsOf(round);
            return rows[lot.Next(1, rows.Length)].Points;
        }
        return Plan
            .Texts.Table("neighbours")
            .Rows.Select((row, i) => (row["Name"], Neighbour.IconPath(i), Rounds.Sum(Points)));
    }

    /// <summary>The best results. With equal points, viewers come before neighbours.</summary>
    IEnumerable<(string Name, string Icon, int Points)> Best() =>
        Plan.Guests()
            .ResultsOf(SettingId)
            .Select(one => (one.Name, Icon: one.Picture ?? "", one.Points))
            .Concat(Neighbours())
            .OrderByDescending(one => one.Points);

    protected sealed override void Write(GameScript script)
    {
        void Tell(SoloGameStatus status, int round) => script.Tell(() => Info(Enum.Parse<TStatus>($"{status}"), round));
        script.PlayRounds<TStatus>(
            Info,
            round =>
            {
                Tell(SoloGameStatus.UserPlay, round);
                script.Wait(ShowTable.BarsFor(TimeOf(round) + EffectSeconds), "Cheer");
                script.Mood("GameWin GameLose");
                Tell(SoloGameStatus.Result, round);
                if (round == Plan.Rounds)
                {
                    script.Wait(Counting, "After");
                    ShowBest(script);
                    script.Say("Best", "wide");
                }
                script.Wait(
                    round == Practice ? 2
                        : round == Plan.Rounds ? 4
                        : 5,
                    "After"
                );
            },
            first: Practice
        );
    }
}
