/*
 * Lets viewers guess whether a second card is higher or lower than the open one. `Write` scripts
 * the rounds, and `Info` and `Judge` deal the cards anew whenever they need them. No deal is
 * stored: the plan's generator is seeded by the round, so the cards shown and the cards judged are
 * the same.
 */
using Brevant.Live.Service;
using Brevant.Net;

namespace LocalServers.Performers;

/// <summary>High and low. The open card lies in the middle, so that one can guess well, but never be sure; the other one is never equal.</summary>
sealed class HalHost(GamePlan plan) : GameHost(plan)
{
    const int ChoiceBars = 7,
        Suits = 4,
        Highest = 13;
    const float RemainTime = 10;

    public override LiveGameType Type => LiveGameType.Hal;
    public override string Title => "大きい？ 小さい？";

    public override IReadOnlyList<object> RoundSettings =>
        [.. Rounds.Select(round => new LiveGameHalRoundSetting { RoundSettingId = round, RemainTime = RemainTime })];

    /// <summary>
    /// The answer is the choice's enum number as text. `None` earns nothing, while any other text
    /// that isn't the right number counts as lost.
    /// </summary>
    public override GameVerdict Judge(int round, string answer)
    {
        var cards = Deal(round);
        var right = cards.SecondNumber > cards.FirstNumber ? LiveGameHalChoiceType.High : LiveGameHalChoiceType.Low;
        return answer == $"{(int)right}" ? GameVerdict.Win
            : answer == $"{(int)LiveGameHalChoiceType.None}" ? GameVerdict.None
            : GameVerdict.Lose;
    }

    protected override void Write(GameScript script) => script.PlayRounds<HalStatus>(Info, round =>
        {
            script.Tell(() => Info(HalStatus.UserChoice, round));
            script.Wait(ChoiceBars, "Think");
            script.Mood("GameWin GameLose");
            script.Tell(() => Info(HalStatus.Result, round));
            script.Play(1, "wide", 0, "draw: えいっ！");
            script.Say("After", "wide");
        });

    /// <summary>
    /// Round 0 is the announcement before the first round, which has no cards yet.
    /// </summary>
    HalServiceInfo Info(HalStatus status, int round) =>
        new()
        {
            Status = status,
            Round = round,
            RoundInfo = round == 0 ? null! : Deal(round),
        };

    HalRoundInfo Deal(int round)
    {
        var lot = Plan.Lot(round);
        var first = lot.Next(4, 11);
        // Draws 1 to 12 and skips the open card: with 7 open, 6 stays 6, 7 becomes 8 and 12
        // becomes 13.
        var second = lot.Next(1, Highest);
        return new HalRoundInfo
        {
            RoundSettingID = round,
            RemainTime = RemainTime,
            FirstNumber = first,
            FirstSuit = lot.Next(Suits),
            SecondNumber = second < first ? second : second + 1,
            SecondSuit = lot.Next(Suits),
        };
    }
}
