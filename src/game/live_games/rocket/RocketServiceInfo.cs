/*
 * Holds the data of a rocket round: its status, the round number and the level, with the values
 * that the screen and the rocket read when play starts.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>Steering a rocket through the gaps of a shaft.</summary>
[LiveData(42500)]
public class RocketServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public RocketStatus Status;

    /// <summary>
    /// Index into the round settings, less one when there is no practice round.
    /// </summary>
    [Key(1002)]
    public int Round;

    [Key(1003)]
    public RocketLevelInfo LevelInfos;
}

[LiveData(42510)]
public enum RocketStatus
{
    None = 0,
    Prepared = 1,
    UserPlay = 2,
    Result = 3,
    RankUp = 4,
    End = 5,
}

[LiveData(42540)]
public class RocketLevelInfo
{
    [Key(1001)]
    public RocketStageInfo[] ResultStageInfos;

    [Key(1002)]
    public RocketScrollInfo ResultScrollInfos;

    [Key(1003)]
    public RocketPlayerInfo ResultPlayerInfos;

    [Key(1004)]
    public int RoundSettingID;

    [Key(1005)]
    public bool IsTutorial;

    /// <summary>
    /// Seconds of play, counted down once the rocket has started.
    /// </summary>
    [Key(1006)]
    public float RemainTime;

    [Key(1007)]
    public int StageCreateRandomSeed;
}

[LiveData(42550)]
public class RocketStageInfo
{
    /// <summary>
    /// Distance from the row before, not from the ground: 100 and then 150 put the rows at 100 and
    /// 250.
    /// </summary>
    [Key(1001)]
    public int ObstacleInterval;

    [Key(1002)]
    public int ObstaclePosx;

    [Key(1003)]
    public int ObstacleWidth;
}

[LiveData(42560)]
public class RocketScrollInfo
{
    [Key(1001)]
    public float ScrollMaxspeed;

    [Key(1002)]
    public float BackscrollDistance;

    [Key(1003)]
    public float ScrollAccelerationDuration;
}

[LiveData(42570)]
public class RocketPlayerInfo
{
    /// <summary>
    /// Limits the kept sideways speed in both directions.
    /// </summary>
    [Key(1001)]
    public float MaxSpeed;

    [Key(1002)]
    public float AccelerationDuration;

    [Key(1003)]
    public float DecelerationDuration;
}
