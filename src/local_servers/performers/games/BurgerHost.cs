/*
 * Describes the burger game to clients, round by round, while `SoloHost` supplies the list of
 * rounds, their times and their seeds.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>Burgers in their order. A usual player eats fifty.</summary>
sealed class BurgerHost(GamePlan plan)
    : SoloHost<BurgerStatus>(plan, [(0, 10), (12, 20), (22, 40), (34, 60), (46, 80), (62, 100)], highest: 150)
{
    const int StartCount = 3,
        Miss = 1;

    public override LiveGameType Type => LiveGameType.Burger;
    public override string Title => "じゅんばんバーガー";

    /// <summary>
    /// The round's number serves as the setting's id, and `Info` sends the same number as
    /// `RoundSettingID`; if one changes, the other must follow, or clients can't match a round to
    /// its settings.
    /// </summary>
    public override IReadOnlyList<object> RoundSettings =>
        [
            .. AllRounds.Select(round => new LiveGameBurgerRoundSetting
            {
                RoundSettingId = round,
                Tutorial = round == Practice,
                StartCount = StartCount,
                RemainTime = TimeOf(round),
                SubScoreNum = Miss,
            }),
        ];

    /// <summary>
    /// The practice round is marked here by the same comparison as in the settings, so both agree
    /// on it.
    /// </summary>
    protected override GameServiceTrackInfo Info(BurgerStatus status, int round) =>
        new BurgerServiceInfo
        {
            Status = status,
            Round = round,
            RoundInfo = new BurgerRoundInfo
            {
                RoundSettingID = round,
                IsTutorial = round == Practice,
                StageCreateRandomSeed = SeedOf(round),
            },
        };
}
