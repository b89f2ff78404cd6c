/*
 * Runs a quiz of yes and no. The constructor shuffles the table and fixes one question for each
 * round; the same array then feeds the round settings, the script, the records and Judge, so they
 * agree on the answer. Write takes each round through the question, a pause and the result with
 * its explanation.
 */
using Brevant.Live.Service;
using Brevant.Net;

namespace LocalServers.Performers;

/// <summary>Questions with yes and no. The performer reads them aloud, and says afterwards why it is so.</summary>
sealed class QuizHost : GameHost
{
    const int ChoiceBars = 11,
        ResultBars = 4;

    /// <summary>In one of so many lives everybody gets full marks in the end.</summary>
    const int LivesForFullMarks = 3;

    readonly LiveGameQuizRoundSetting[] questions;

    public QuizHost(GamePlan plan)
        : base(plan)
    {
        // The shuffle works on an array of its own, and round n takes its row n - 1, so the table
        // must have a row for each round.
        var all = plan.Texts.Table("quiz").Rows.ToArray();
        plan.Lot(0).Shuffle(all);
        questions =
        [
            .. Rounds.Select(round => new LiveGameQuizRoundSetting
            {
                RoundSettingId = round,
                Text = all[round - 1]["Text"],
                Answer = all[round - 1].Name<LiveGameQuizAnswerType>("Answer"),
                Description = all[round - 1]["Description"],
            }),
        ];
    }

    public override LiveGameType Type => LiveGameType.Quiz;
    public override string Title => "○×クイズ";
    public override IReadOnlyList<object> RoundSettings => questions;

    /// <summary>
    /// The given number is compared with the right answer first. Only then does the number of None
    /// count as no answer, and any other number, even one that stands for no choice, loses.
    /// </summary>
    public override GameVerdict Judge(int round, string answer) =>
        round < 1 || round > questions.Length || !int.TryParse(answer, out var given) ? GameVerdict.None
        : given == (int)questions[round - 1].Answer ? GameVerdict.Win
        : given == (int)LiveGameQuizAnswerType.None ? GameVerdict.None
        : GameVerdict.Lose;

    protected override void Write(GameScript script) => script.PlayRounds<QuizStatus>(Info, round =>
        {
            var question = questions[round - 1];
            // Decides her gesture and the word before the explanation.
            var isTrue = question.Answer == LiveGameQuizAnswerType.Yes;
            script.Tell(() => Info(QuizStatus.UserChoice, round));
            script.Ask(new GameLine("tell", question.Text), ChoiceBars, "Think");
            script.Tell(() => Info(QuizStatus.HostChoice, round));
            script.PlayAll(1, "wide", "ready: こたえは……");
            script.Mood("GameWin GameLose");
            script.Tell(() => Info(QuizStatus.Result, round));
            // So long each viewer reads whether he was right.
            script.PlayAll(1, "wide", "wait");
            script.Say(
                new GameLine(isTrue ? "yes" : "refuse", (isTrue ? "まる！ " : "ばつ！ ") + question.Description),
                "wide",
                ResultBars
            );
            // Only after the last question, and by the number of the live: 6 gives full marks, 7
            // does not.
            if (round == Plan.Rounds && Plan.LiveId % LivesForFullMarks == 0)
                GiveFullMarks(script);
        });

    /// <summary>
    /// Round 0 has no question, and its record goes out without round info.
    /// </summary>
    QuizServiceInfo Info(QuizStatus status, int round) =>
        new()
        {
            Status = status,
            Round = round,
            RoundInfo =
                round == 0
                    ? null!
                    : new QuizRoundInfo
                    {
                        RoundSettingID = round,
                        Question = questions[round - 1].Text,
                        Description = questions[round - 1].Description,
                    },
        };
}
