/*
 * Runs rounds of a vote in which the least chosen answer wins. The constructor draws the questions
 * and the neighbours' votes once, and Write scripts each round as question, count and result.
 * Count adds the viewers' votes from the plan to the stored ones, and both Judge and the result
 * text go through it, so verdict and screen follow the same rule.
 */
using System.Globalization;
using Brevant.Live.Service;
using Brevant.Net;

namespace LocalServers.Performers;

/// <summary>Votes that the smallest group wins. A hundred neighbours vote along, each by what the town likes; the players' votes come on top.</summary>
sealed class MinorityHost : GameHost
{
    const int ChoiceBars = 11,
        Neighbours = 100;

    readonly (string Text, string[] Choices, int[] Votes)[] questions;

    public MinorityHost(GamePlan plan)
        : base(plan)
    {
        // The table needs at least as many rows as there are rounds, since round n takes row n - 1
        // after the shuffle.
        var all = plan.Texts.Table("minority").Rows.ToArray();
        plan.Lot(0).Shuffle(all);
        questions =
        [
            .. Rounds.Select(round =>
            {
                var row = all[round - 1];
                return (row["Text"], row["Choices"].Split('|'), Vote(row["votes"], plan.Lot(round)));
            }),
        ];
    }

    public override LiveGameType Type => LiveGameType.Minority;
    public override string Title => "少数派が勝ち";

    public override GameVerdict Judge(int round, string answer)
    {
        if (round < 1 || round > questions.Length || !int.TryParse(answer, out var number))
            return GameVerdict.None;
        var votes = Count(round);
        // A tie for the smallest lets each of the tied answers win: with 40, 30 and 30 votes, both
        // 2 and 3 do.
        return number < 1 || number > votes.Length ? GameVerdict.None
            : votes[number - 1] == votes.Min() ? GameVerdict.Win
            : GameVerdict.Lose;
    }

    protected override void Write(GameScript script) => script.PlayRounds<MinorityStatus>(Info, round =>
        {
            script.Tell(() => Info(MinorityStatus.UserChoice, round));
            script.Ask(new GameLine("tell", questions[round - 1].Text), ChoiceBars, "Think");
            script.Tell(() => Info(MinorityStatus.Totalization, round));
            script.Say("Count", "wide", 2);
            script.Mood("GameWin GameLose");
            // Info is handed over as a function, so the votes are counted when it is called, not
            // when this line runs.
            script.Tell(() => Info(MinorityStatus.Result, round));
            // Each answer is shown for two seconds, then whether one has won.
            var seconds = 2 * questions[round - 1].Choices.Length + 6;
            // The division drops a started bar, and the added one makes up for it. Four choices
            // need 2 * 4 + 6 = 14 seconds.
            script.Wait(seconds * 1000 / ShowTable.TalkBar + 1, "After");
        });

    MinorityServiceInfo Info(MinorityStatus status, int round) =>
        new()
        {
            Status = status,
            Round = round,
            RoundInfo =
                round == 0
                    ? null!
                    : new MinorityRoundInfo
                    {
                        RoundSettingID = round,
                        Question = questions[round - 1].Text,
                        Choice = string.Join(',', questions[round - 1].Choices),
                        Answer = status == MinorityStatus.Result ? ResultOf(Count(round)) : null!,
                    },
        };

    int[] Count(int round)
    {
        // Works on a copy, because adding to the stored array would count the viewers again at
        // each call.
        int[] votes = [.. questions[round - 1].Votes];
        foreach (var (option, count) in Plan.Votes(round))
            if (option >= 1 && option <= votes.Length)
                votes[option - 1] += count;
        return votes;
    }

    /// <summary>The largest first; and for each answer its share, and whether it was the smallest.</summary>
    static string ResultOf(int[] votes)
    {
        // Holds answer indexes by rank, not the rank of each answer. Votes of 50, 20 and 30 give
        // 0, 2, 1, so the second group of the text starts with 2 but goes on with the share of the
        // second answer, 20.0.
        int[] order = [.. Enumerable.Range(0, votes.Length).OrderByDescending(i => votes[i])];
        return string.Join(
            ',',
            votes.Select(
                (own, i) =>
                    string.Create(
                        CultureInfo.InvariantCulture,
                        $"{order[i]},{100.0 * own / votes.Sum():0.0},{(int)(own == votes.Min() ? LiveGameMinorityStatusType.Abnomal : LiveGameMinorityStatusType.Nomal)}"
                    )
            )
        );
    }

    /// <summary>How the neighbours answer, by what the town likes.</summary>
    public static int[] Vote(string likes, Random lot)
    {
        var weights = Array.ConvertAll(likes.Split('|'), int.Parse);
        var votes = new int[weights.Length];
        for (var i = 0; i < Neighbours; i++)
        {
            // Draws by weight: with 5|3|2 a draw of 6 passes the first answer, leaves 1 and stops
            // at the second. The draw is below the sum, so the walk ends inside the array.
            var (choice, rest) = (0, lot.Next(weights.Sum()));
            while (rest >= weights[choice])
                rest -= weights[choice++];
            votes[choice]++;
        }
        return votes;
    }
}
