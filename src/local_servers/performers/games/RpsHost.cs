using Brevant.Live.Service;
using Brevant.Net;

namespace LocalServers.Performers;

/// Rock, paper, scissors. While the viewers think she hints at her hand; some performers can't lie.
sealed class RpsHost(GamePlan plan) : GameHost(plan)
{
    const int ChoiceBars = 11,
        ShowBars = 2;

    /// Milliseconds into the move until the raised hand is up and everybody has seen it.
    const int HandSeen = 1800;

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

    protected override void Write(GameScript script) => script.PlayRounds<RpsStatus>(Info, round =>
        {
            script.Tell(() => Info(RpsStatus.UserChoice, round));
            script.Wait(ChoiceBars, $"Hint{HandIn(round)}");
            script.Tell(() => Info(RpsStatus.HostChoice, round));
            script.PlayAll(1, "wide", "ready: じゃんけん……");
            script.Mood("GameWin GameLose");
            script.Tell(() => Info(RpsStatus.Result, round), HandSeen);
            script.Hold(0, $"Hand{HandIn(round)}", 0, ShowBars * ShowTable.TalkBar);
            script.Play(ShowBars, "wide", 0, "hand: ぽん！");
            script.Say("After", "wide");
        });

    /// Her hand is told with the result only.
    RpsServiceInfo Info(RpsStatus status, int round) =>
        new()
        {
            Status = status,
            Round = round,
            RoundInfo = new RpsRoundInfo { RoundSettingID = round },
            ResultInfo = status == RpsStatus.Result ? new RpsResultInfo { HandType = (int)HandIn(round) } : null!,
        };
}
