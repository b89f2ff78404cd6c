/*
 * Gives the solo game a target time for each round and pays more the closer a viewer stops before
 * it. The base class gets no rows and a highest score of 0, because RowsOf and HighestOf work both
 * out from the round's target. A stop past the target is above the highest score, so it gets no
 * verdict.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>A watch is stopped at the target, each round at another one.</summary>
sealed class WatchHost(GamePlan plan) : SoloHost<WatchStatus>(plan, [], highest: 0)
{
    /// <summary>Hundredths of a second.</summary>
    static readonly int[] Targets = [300, 500, 777, 1000];

    public override LiveGameType Type => LiveGameType.Watch;
    public override string Title => "ぴったりストップ";

    protected override float TimeOf(int round) => round == Practice ? 12 : RemainTime;

    protected override int HighestOf(int round) => TargetOf(round);

    /// <summary>How far it may be from the target.</summary>
    protected override (int From, int Points)[] RowsOf(int round)
    {
        // Rows must rise, since judging takes the last one reached. With target 500, a stop at 487
        // passes 485 but not 495 and earns 60.
        var target = TargetOf(round);
        return [(0, 10), (target - 100, 20), (target - 40, 40), (target - 15, 60), (target - 5, 80), (target, 100)];
    }

    protected override string NameRow(int from, int to, bool isBest) =>
        isBest ? "ぴったり！" : $"{WatchService.Write(from)}から";

    protected override GameServiceTrackInfo Info(WatchStatus status, int round) =>
        new WatchServiceInfo
        {
            Status = status,
            Round = round,
            RoundInfo = new WatchRoundInfo
            {
                RoundSettingID = round,
                IsTutorial = round == Practice,
                RemainTime = TimeOf(round),
                TargetSec = TargetOf(round) / 100f,
                Target = TargetOf(round),
            },
        };

    /// <summary>
    /// Practice has 300, round 1 has 500, and rounds from 3 on share 1000.
    /// </summary>
    static int TargetOf(int round) => Targets[Math.Min(round, Targets.Length - 1)];
}
