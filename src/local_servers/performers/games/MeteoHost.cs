/*
 * Sets up a solo game of catching meteorites and avoiding satellites. SoloHost, the base, takes
 * the score rows and the highest count, while this class supplies the waves of each round and the
 * record that announces it. Setting and record carry the same round number, which is how one is
 * matched to the other.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>Meteorites and satellites, in two waves. A usual player catches twenty-five.</summary>
sealed class MeteoHost(GamePlan plan)
    : SoloHost<MeteoStatus>(plan, [(0, 10), (8, 20), (14, 40), (20, 60), (26, 80), (31, 100)], highest: 36)
{
    const float WaveTime = 15;

    public override LiveGameType Type => LiveGameType.Meteo;
    public override string Title => "いん石キャッチ";

    /// <summary>
    /// The two waves hold 14 + 22 = 36 meteorites, the number given to the base as highest, so
    /// change them together. Speeds are cut to whole numbers: 380 gives meteorites 380 to 506 and
    /// satellites 316 to 434.
    /// </summary>
    public override IReadOnlyList<object> RoundSettings =>
        [
            .. AllRounds.Select(round => new LiveGameMeteoRoundSetting
            {
                RoundSettingId = round,
                Tutorial = round == Practice,
                DetailSettings =
                    round == Practice
                        ? [Wave(6, 2, PracticeTime, speed: 380)]
                        : [Wave(14, 5, WaveTime, speed: 420), Wave(22, 9, WaveTime, speed: 560)],
            }),
        ];

    protected override GameServiceTrackInfo Info(MeteoStatus status, int round) =>
        new MeteoServiceInfo
        {
            Status = status,
            Round = round,
            RoundInfo = new MeteoRoundInfo
            {
                RoundSettingID = round,
                IsTutorial = round == Practice,
                StageCreateRandomSeed = SeedOf(round),
            },
        };

    /// <summary>Satellites are a little slower, so that one can still avoid them.</summary>
    static LiveGameMeteoDetailSetting Wave(int meteorites, int satellites, float seconds, int speed) =>
        new()
        {
            AddItemCount = meteorites,
            SubItemCount = satellites,
            RemainTime = seconds,
            MinAddSpeed = speed,
            MaxAddSpeed = speed * 4 / 3,
            MinSubSpeed = speed * 5 / 6,
            MaxSubSpeed = speed * 8 / 7,
        };
}
