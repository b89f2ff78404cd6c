/*
 * Sets up a solo game of flying a rocket through gaps. Setting describes a round, and both the
 * round settings and the level built for the record come from it, so the two agree. The seed
 * depends on the round through SeedOf.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Share.Rocket;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>A shaft with ever narrower gaps. A usual player flies through nineteen.</summary>
sealed class RocketHost(GamePlan plan)
    : SoloHost<RocketStatus>(
        plan,
        [(0, 10), (5, 20), (10, 40), (15, 60), (20, 80), (25, 100)],
        highest: LevelCreater.ObstacleMaxCount
    )
{
    public override LiveGameType Type => LiveGameType.Rocket;
    public override string Title => "すきまロケット";
    public override IReadOnlyList<object> RoundSettings => [.. AllRounds.Select(Setting)];

    protected override GameServiceTrackInfo Info(RocketStatus status, int round) =>
        new RocketServiceInfo
        {
            Status = status,
            Round = round,
            LevelInfos = LevelCreater.CreateLevelInfo(Setting(round), SeedOf(round)),
        };

    /// <summary>
    /// From level to level the obstacles follow closer (480, 450, 420), the gap strays further from
    /// the middle (180, 230, 260) and gets narrower (445, 420, 405). The levels' counts are running
    /// totals, a third, two thirds and all of ObstacleMaxCount, so a fourth level would need
    /// another divisor.
    /// </summary>
    LiveGameRocketRoundSetting Setting(int round) =>
        new()
        {
            RoundSettingId = round,
            Tutorial = round == Practice,
            RemainTime = TimeOf(round),
            MaxSpeed = 460,
            AccelerationDuration = 1500,
            ScrollMaxSpeed = 460,
            ScrollaccelerationDuration = 400,
            BackScrollDistance = 200,
            DetailSettings = [Level(1, 480, 180, 445), Level(2, 450, 230, 420), Level(3, 420, 260, 405)],
        };

    /// <param name="side">How far from the middle the gap may be.</param>
    /// <param name="width">From the gap's middle to that of an obstacle.</param>
    static LiveGameRocketDetailSetting Level(int number, int interval, int side, int width) =>
        new()
        {
            Level = number,
            NextLevelCount = number * LevelCreater.ObstacleMaxCount / 3,
            ObstacIeInterval = interval,
            ObstaclePosX = side,
            ObstacleWidth = width,
        };
}
