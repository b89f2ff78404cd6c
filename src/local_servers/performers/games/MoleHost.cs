/*
 * Sets up a solo game of hitting parcels and sparing bombs. It gives the base SoloHost the waves,
 * the score boards, the length of each round and the record that announces it. The times are
 * shared constants, so that the waves and the length of the round stay in step.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>Parcels and bombs from nine holes, in two waves. A usual player hits forty-eight.</summary>
sealed class MoleHost(GamePlan plan)
    : SoloHost<MoleStatus>(plan, [(0, 10), (10, 20), (22, 40), (34, 60), (46, 80), (58, 100)], highest: 60)
{
    const float WaveTime = 15,
        PracticeWaveTime = 8,
        BetweenWaves = 5,
        AfterWaves = 5;
    const int Divisions = 3;

    public override LiveGameType Type => LiveGameType.Mole;
    public override string Title => "小包ポン";

    /// <summary>
    /// The 20 + 40 parcels of the two waves make the 60 passed to the base as highest.
    /// </summary>
    public override IReadOnlyList<object> RoundSettings =>
        [
            .. AllRounds.Select(round => new LiveGameMoleRoundSetting
            {
                RoundSettingId = round,
                Tutorial = round == Practice,
                DetailSettings =
                    round == Practice
                        ? [Wave(1, 8, 1, PracticeWaveTime)]
                        : [Wave(1, 20, 4, WaveTime), Wave(2, 40, 8, WaveTime)],
            }),
        ];

    /// <summary>
    /// Practice has no boards.
    /// </summary>
    public override IReadOnlyList<object> ExtraRoundSettings =>
        [
            .. AllRounds.Select(round => new LiveGameMoleExtraRoundSetting
            {
                RoundSettingId = round,
                ScoreBoards = round == Practice ? [] : BoardsOf(round),
            }),
        ];

    /// <summary>
    /// Practice takes 5 + 8 = 13 seconds, another round 5 + 2 * 15 + 5 = 40. The 2 stands for the
    /// waves listed in RoundSettings, so another wave there must be counted here too.
    /// </summary>
    protected override float TimeOf(int round) =>
        AfterWaves + (round == Practice ? PracticeWaveTime : 2 * WaveTime + BetweenWaves);

    protected override GameServiceTrackInfo Info(MoleStatus status, int round) =>
        new MoleServiceInfo
        {
            Status = status,
            Round = round,
            RoundInfo = new MoleRoundInfo
            {
                RoundSettingID = round,
                IsTutorial = round == Practice,
                StageCreateRandomSeed = SeedOf(round),
            },
        };

    static LiveGameMoleDetailSetting Wave(int number, int parcels, int bombs, float seconds) =>
        new()
        {
            Wave = number,
            TotalCount = parcels,
            SubItemCount = bombs,
            RemainTime = seconds,
            DivisionCount = Divisions,
        };
}
