using Brevant.Net;

namespace LocalServers.Performers;

/// A game that each viewer plays alone, all for the same time: practice first, without points, then the rounds that count.
/// <param name="rows">The scores from which each row of the board begins, with its points.</param>
/// <param name="highest">More than anybody can reach is refused.</param>
abstract class SoloHost(GamePlan plan, (int From, int Points)[] rows, int highest) : GameHost(plan)
{
    protected const int Practice = 0;
    protected const float PracticeTime = 10,
        RemainTime = 30;

    /// The count-in and the end of the time have effects of their own.
    const float EffectSeconds = 6;

    protected LiveGameScoreBoard[] Boards { get; } =
    [
        .. rows.Select(
            (row, i) =>
                new LiveGameScoreBoard
                {
                    Title = i == rows.Length - 1 ? $"{row.From}コ以上" : $"{row.From}〜{rows[i + 1].From - 1}コ",
                    Point = row.Points,
                    FromScore = row.From,
                    ToScore = i == rows.Length - 1 ? highest : rows[i + 1].From - 1,
                }
        ),
    ];

    protected virtual float TimeOf(int round) => round == Practice ? PracticeTime : RemainTime;

    protected int SeedOf(int round) => Plan.Lot(round).Next();

    protected IEnumerable<int> AllRounds => Enumerable.Range(Practice, Plan.Rounds + 1);

    public override GameVerdict Judge(int round, string answer)
    {
        if (round == Practice || !int.TryParse(answer, out var score) || score < 0 || score > highest)
            return GameVerdict.None;
        var row = Boards.Last(row => row.FromScore <= score);
        return new GameVerdict(LiveGameResultStatus.Win, row.Point, Boards);
    }

    /// `tellPlay` and `tellResult` let the live say so.
    protected void Play(GameScript script, int round, Action tellPlay, Action tellResult)
    {
        tellPlay();
        script.Wait((int)((TimeOf(round) + EffectSeconds) * 1000 / ShowTable.TalkBar) + 1, "Cheer");
        script.Mood("GameWin GameLose");
        tellResult();
        script.Wait(round == Practice ? 2 : 5, "After");
    }
}
