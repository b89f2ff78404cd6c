/*
 * Runs rounds in which a ninja appears at a place and moment drawn from the round's lot, and a
 * touch wins if it comes in time. Write tells the screens a round's data and waits until it has
 * played out; Judge uses the same time limit that Info sends. Info draws afresh at each call, so
 * its calls for one round have to agree.
 */
using System.Globalization;
using Brevant.Live.Service;
using Brevant.Net;

namespace LocalServers.Performers;

/// <summary>A ninja jumps out somewhere, at some moment. Each round leaves less time to touch it.</summary>
sealed class ShinobiHost(GamePlan plan) : GameHost(plan)
{
    const int Practice = 0,
        Places = 3;
    const float LeastWait = 1,
        MostWait = 4;

    /// <summary>The count-in, and how long the result shows.</summary>
    const float AroundSeconds = 7;
    static readonly float[] Seconds = [.8f, .6f, .5f, .42f];

    public override LiveGameType Type => LiveGameType.Shinobi;
    public override string Title => "にんじゃタッチ";

    /// <summary>
    /// Both limits are included: in round 1, 0 and .6 win, while .61 or a negative time loses.
    /// </summary>
    public override GameVerdict Judge(int round, string answer) =>
        round == Practice || !float.TryParse(answer, CultureInfo.InvariantCulture, out var time) ? GameVerdict.None
        : time >= 0 && time <= SecondOf(round) ? GameVerdict.Win
        : GameVerdict.Lose;

    protected override void Write(GameScript script) =>
        script.PlayRounds<ShinobiStatus>(
            Info,
            round =>
            {
                script.Tell(() => Info(ShinobiStatus.WaitHostInput, round));
                script.Say("Ready", "wide", leastBars: 2);
                script.Tell(() => Info(ShinobiStatus.ResultOnePlay, round));
                // The wait follows the drawn moment: one of 2.5 seconds makes 9.5 seconds to fill
                // with bars.
                script.Wait(
                    ShowTable.BarsFor(AroundSeconds + Info(ShinobiStatus.ResultOnePlay, round).AppearInterval),
                    "Quiet"
                );
                script.Mood("GameWin GameLose");
                script.Say("After", "wide");
            },
            first: Practice
        );

    static float SecondOf(int round) => Seconds[Math.Min(round, Seconds.Length - 1)];

    ShinobiServiceInfo Info(ShinobiStatus status, int round)
    {
        // Place is drawn before moment; swapping the two draws would change both.
        var lot = Plan.Lot(round);
        return new ShinobiServiceInfo
        {
            Status = status,
            Round = round,
            RoundSettingID = round,
            IsTutorial = round == Practice,
            Second = SecondOf(round),
            AppearPlace = lot.Next(Places),
            AppearInterval = LeastWait + lot.NextSingle() * (MostWait - LeastWait),
        };
    }
}
