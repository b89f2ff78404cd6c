/*
 * Plays rock, paper, scissors with the viewers, round by round. Write scripts each round as a call
 * for choices, a hint, the count and then the hand with its result, while Judge scores an answer
 * against that same hand. The hand isn't stored: HandIn draws it from the round's lot wherever it
 * is needed, so hint, shown hand, told result and verdict agree only if each draw for a round
 * comes out the same.
 */
using Brevant.Live.Service;
using Brevant.Net;

namespace LocalServers.Performers;

/// <summary>Rock, paper, scissors. While the viewers think she hints at her hand; some performers can't lie.</summary>
sealed class RpsHost(GamePlan plan) : GameHost(plan)
{
    const int ChoiceBars = 11,
        EarlyBars = 4,
        ShowBars = 2;

    /// <summary>ミカン calls too early at first: that round counts for nothing.</summary>
    const int Eager = 1,
        Practice = 0;

    /// <summary>Milliseconds into the move until the raised hand is up and everybody has seen it.</summary>
    const int HandSeen = 1800;

    public override LiveGameType Type => LiveGameType.Rps;
    public override string Title => "じゃんけん大会";

    public override IReadOnlyList<object> RoundSettings =>
        [.. Rounds.Prepend(Practice).Select(round => new LiveGameRpsRoundSetting { RoundSettingId = round })];

    /// <summary>
    /// Only a cast led by performer 1 starts with round 0; the others start at 1, though
    /// RoundSettings lists round 0 for them too.
    /// </summary>
    int First => Cast[0] == Eager ? Practice : 1;

    /// <summary>
    /// Next leaves out its upper bound, so this gives 1, 2 or 3.
    /// </summary>
    LiveGameRpsHandType HandIn(int round) => (LiveGameRpsHandType)Plan.Lot(round).Next(1, 4);

    public override GameVerdict Judge(int round, string answer)
    {
        if (!int.TryParse(answer, out var mine))
            return GameVerdict.None;
        var status = RpsService.Judge((LiveGameRpsHandType)mine, HandIn(round));
        // Practice keeps its win, draw or loss, but with 0 points.
        return round == Practice
            ? new GameVerdict(status, 0)
            : status switch
            {
                LiveGameResultStatus.Win => GameVerdict.Win,
                LiveGameResultStatus.Draw => GameVerdict.Draw,
                LiveGameResultStatus.Lose => GameVerdict.Lose,
                _ => GameVerdict.None,
            };
    }

    protected override void Write(GameScript script) =>
        script.PlayRounds<RpsStatus>(
            Info,
            round =>
            {
                script.Tell(() => Info(RpsStatus.UserChoice, round));
                if (round == Practice)
                    script.PlayAll(EarlyBars, "wide", "ready");
                else
                    script.Wait(ChoiceBars, $"Hint{HandIn(round)}");
                script.Tell(() => Info(RpsStatus.HostChoice, round));
                script.PlayAll(1, "wide", round == Practice ? "ready: いくよ、せーの！" : "ready: じゃんけん……");
                script.Mood("GameWin GameLose");
                // The result is held back by HandSeen, since the hand only begins to rise here;
                // told at once, it would give the hand away.
                script.Tell(() => Info(RpsStatus.Result, round), HandSeen);
                script.Hold(0, $"Hand{HandIn(round)}", 0, ShowBars * ShowTable.TalkBar);
                script.Play(ShowBars, "wide", 0, "hand: ぽん！");
                script.Say(round == Practice ? "Early" : "After", "wide");
            },
            First
        );

    /// <summary>Her hand is told with the result only.</summary>
    RpsServiceInfo Info(RpsStatus status, int round) =>
        new()
        {
            Status = status,
            Round = round,
            RoundInfo = new RpsRoundInfo { RoundSettingID = round, IsTutorial = round == Practice },
            ResultInfo = status == RpsStatus.Result ? new RpsResultInfo { HandType = (int)HandIn(round) } : null!,
        };
}
