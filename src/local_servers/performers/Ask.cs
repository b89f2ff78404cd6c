using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>
/// Somebody on the stage asks all viewers (`questions.csv`), and has an opinion on what most of them answer. The people of the town vote too.
/// It takes two acts: what she says in the second is only written when nobody can vote any more.
/// </summary>
/// <param name="songs">The titles of those that follow, when the question is which of them comes first.</param>
sealed class Ask(GamePlan plan, Func<string, string> read, string[]? songs = null)
{
    /// <summary>Names of the two acts in `lives.csv`. The question has another name when it is about the songs that follow.</summary>
    public const string Name = "ask",
        SongName = "choose",
        AnswerName = "answer";

    const int AskBars = 14,
        AnswerBars = 8,
        VotingSeconds = 20;

    /// <summary>Milliseconds from the act's beginning until voting opens, and how much later a viewer can still be told of it; after that he waits for the result.</summary>
    const int Opens = 4000,
        Late = 1500;

    readonly Matter matter = songs is null ? Matter.Of(plan) : Matter.About(songs, plan);
    readonly int[] cast = plan.Cast[..ShowTable.MarksFor(plan.Cast.Length).Length];
    int[]? votes;

    /// <summary>Counted once, so that all see the same result.</summary>
    int[] Votes
    {
        get
        {
            if (votes is not null)
                return votes;
            var all = MinorityHost.Vote(matter.Likes, plan.Lot(0));
            foreach (var (option, count) in plan.Guests().VotesOf(plan.SettingId))
                if (option >= 1 && option <= all.Length)
                    all[option - 1] += count;
            return votes = all;
        }
    }

    public Act Question =>
        Talk(
            "みんなに質問",
            AskBars,
            (1, new GameLine("tell", matter.Text)),
            (4, new GameLine("listen")),
            (6, plan.Texts.Choose(nameof(Ask), "Think", cast[0], plan.Lot(1))),
            (9, new GameLine("far")),
            (12, plan.Texts.Choose(nameof(Ask), "Count", cast[0], plan.Lot(2)))
        ) with
        {
            Bond = this,
            Cues = tick =>
                [
                    new Cue(Opens, () => Info(VoteStatus.Voting, tick)),
                    new Cue(Opens + VotingSeconds * 1000, () => Info(VoteStatus.CutOff, tick)),
                ],
        };

    public Act Answer =>
        (
            Talk("", AnswerBars) with
            {
                Cues = tick =>
                    [
                        new Cue(0, () => Info(VoteStatus.End, tick)),
                        new Cue(AnswerBars * ShowTable.TalkBar - 500, () => Info(VoteStatus.End, tick), Ends: true),
                    ],
            }
        ).Later(() => Talk("", AnswerBars, (5, new GameLine("tell", matter.Replies[Winner])))) with
        {
            Bond = this,
            Arrange = songs is null ? null : rest => rest.OrderBy(act => !IsChosen(act)),
        };

    bool IsChosen(Act act) => act.Bond == this && act.Song?.Title == songs![Winner];

    int Winner => Array.IndexOf(Votes, Votes.Max());

    VoteQuestionTrackInfo Info(VoteStatus status, int tick) =>
        new()
        {
            TrackID = TrackIds.Question,
            LiveID = plan.LiveId,
            QuestionType = 1,
            QuestionNumber = plan.SettingId,
            Question = ShowTable.Shown(matter.Text),
            Options =
            [
                .. matter.Choices.Select(
                    (choice, i) =>
                        new VoteQuestionOption
                        {
                            ID = i + 1,
                            Option = choice,
                            Result = status == VoteStatus.End ? Votes[i] : 0,
                        }
                ),
            ],
            Status = status,
            Time = VotingSeconds,
            StartTick = tick + Opens + Late,
        };

    /// <summary>An act in wide shots only, since the answers cover the lower half of the screen.</summary>
    Act Talk(string title, int bars, params (int Bar, GameLine Line)[] lines)
    {
        string[] Row(int bar, string part) =>
            [$"talk {bar}", "wide", "warm", part, .. cast.Skip(1).Select(_ => "look 1")];
        string[][] rows = [.. lines.Select(line => Row(line.Bar, line.Line.Part))];
        if (rows.Length == 0 || lines[0].Bar > 1)
            rows = [Row(1, "listen"), .. rows];
        return new ShowTable(
            "",
            [
                ["marks", "", "", .. ShowTable.MarksFor(cast.Length)],
                .. rows,
            ]
        ).Talk(title, cast, bars * ShowTable.TalkBar, read);
    }

    /// <param name="Likes">How the town answers.</param>
    sealed record Matter(string Text, string[] Choices, string Likes, string[] Replies)
    {
        public static Matter Of(GamePlan plan)
        {
            var row = plan.Texts.Table("questions").Rows.FirstOrDefault(row => row["PellomaId"] == $"{plan.Cast[0]}")
                ?? throw new FormatException($"questions.csv has none for performer {plan.Cast[0]}");
            return new(row["Text"], row["Choices"].Split('|'), row["votes"], row["replies"].Split('|'));
        }

        public static Matter About(string[] songs, GamePlan plan)
        {
            string Say(string occasion) => plan.Texts.Choose(nameof(Ask), occasion, plan.Cast[0], plan.Lot(3)).Text;
            return new(
                Say("Songs"),
                songs,
                string.Join('|', songs.Select(_ => 1)),
                [.. songs.Select(_ => Say("Chosen"))]
            );
        }
    }
}
