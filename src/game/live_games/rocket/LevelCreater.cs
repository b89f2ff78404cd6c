using Brevant.Live.Service;
using Brevant.Net;

namespace Brevant.Share.Rocket;

/// <summary>The rows of obstacles in the shaft. The same seed gives all viewers the same.</summary>
public static class LevelCreater
{
    public static int ObstacleMaxCount = 30;

    /// <summary>`levels` follow one another; each says at which row the next one takes over.</summary>
    public static RocketStageInfo[] CreateStageInfo(int seed, LiveGameRocketDetailSetting[] levels)
    {
        // Seeded, it draws the same numbers on all machines.
        var random = new Random(seed);
        var rows = new RocketStageInfo[ObstacleMaxCount];
        var level = 0;
        for (var i = 0; i < rows.Length; i++)
        {
            if (i == levels[level].NextLevelCount && level < levels.Length - 1)
                level++;
            var setting = levels[level];
            rows[i] = new RocketStageInfo
            {
                ObstaclePosx = random.Next(-setting.ObstaclePosX, setting.ObstaclePosX),
                ObstacleInterval = setting.ObstacIeInterval,
                // The result is always `ObstacleWidth`, but the call takes a number from the seeded sequence, which has to stay the same for all viewers.
                ObstacleWidth = random.Next(setting.ObstacleWidth, setting.ObstacleWidth),
            };
        }
        return rows;
    }

    public static RocketLevelInfo CreateLevelInfo(LiveGameRocketRoundSetting round, int seed) =>
        new()
        {
            RoundSettingID = round.RoundSettingId,
            IsTutorial = round.Tutorial,
            RemainTime = round.RemainTime,
            StageCreateRandomSeed = seed,
            ResultPlayerInfos = new RocketPlayerInfo
            {
                MaxSpeed = round.MaxSpeed,
                AccelerationDuration = round.AccelerationDuration,
                DecelerationDuration = round.DecelerationDuration,
            },
            ResultScrollInfos = new RocketScrollInfo
            {
                ScrollMaxspeed = round.ScrollMaxSpeed,
                ScrollAccelerationDuration = round.ScrollaccelerationDuration,
                BackscrollDistance = round.BackScrollDistance,
            },
        };
}
