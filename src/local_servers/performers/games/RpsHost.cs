using Brevant.Live.Service;
using Brevant.Net;

namespace LocalServers.Performers;

/// Rock, paper, scissors. While the viewers think she hints at her hand; some performers can't lie.
sealed class RpsHost(GamePlan plan) : GameHost(plan)
{
    const int ChoiceBars = 11,
        ResultBars = 4;

    /// When the raised hand is up, in its move.
    const int HandUp = 1200;

    public override LiveGameType Type => LiveGameType.Rps;
    public override string Title => "じゃんけん大会";

    public override IReadOnlyList<object> RoundSettings =>
        [.. Rounds.Select(round => new LiveGameRpsRoundSetting { RoundSettingId = round })];

    LiveGameRpsHandType HandIn(int round) => (LiveGameRpsHandType)Plan.Lot(round).Next(1, 4);

    public override GameVerdict Judge(int round, string answer) =>
        int.TryParse(answer, out var mine)
            ? RpsService.Judge((LiveGameRpsHandType)mine, HandIn(round)) switch
            {
                LiveGameResultStatus.Win => GameVerdict.Win,
                LiveGameResultStatus.Draw => GameVerdict.Draw,
                LiveGameResultStatus.Lose => GameVerdict.Lose,
                _ => GameVerdict.None,
            }
            : GameVerdict.None;

    protected override void Write(GameScript script)
    {
        RpsServiceInfo Info(RpsStatus status, int round = 0, LiveGameRpsHandType? hand = null) =>
            new()
            {
                Status = status,
                Round = round,
                RoundInfo = new RpsRoundInfo { RoundSettingID = round },
                ResultInfo = hand is { } shown ? new RpsResultInfo { HandType = (int)shown } : null!,
            };

        script.Tell(() => Info(RpsStatus.Prepared));
        script.Say("Invite");
        script.Say("Rule");
        foreach (var round in Rounds)
        {
            var hand = HandIn(round);
            script.BeginRound();
            script.Mood("GameStart");
            script.Tell(() => Info(RpsStatus.UserChoice, round));
            script.Wait(ChoiceBars, $"Hint{hand}");
            script.Tell(() => Info(RpsStatus.HostChoice, round));
            script.PlayAll(1, "wide", "ready: じゃんけん……");
            script.Mood("GameWin GameLose");
            script.Tell(() => Info(RpsStatus.Result, round, hand), HandUp);
            script.Hold(0, $"Hand{hand}", HandUp, ResultBars * ShowTable.TalkBar);
            script.PlayAll(2, "wide", "hand: ぽん！");
            script.Say("After", "wide", ResultBars - 2);
            script.EndRound();
        }
        script.Tell(() => Info(RpsStatus.RankUp, Plan.Rounds));
        script.Say("Bye");
        script.Tell(() => Info(RpsStatus.End, Plan.Rounds));
        script.PlayAll(2, "wide", "applaud");
    }
}
