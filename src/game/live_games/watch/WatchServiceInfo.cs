/*
 * Holds the state that drives the watch game: a status, and the settings of the round, from which
 * `WatchService` takes the target and the time for play.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>Stopping a watch at the target time.</summary>
[LiveData(40300)]
public class WatchServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public WatchStatus Status;

    [Key(1002)]
    public int Round;

    [Key(1010)]
    public WatchRoundInfo RoundInfo;
}

[LiveData(40310)]
public enum WatchStatus
{
    None = 0,
    Prepared = 1,
    UserPlay = 2,
    Result = 3,
    RankUp = 4,
    End = 5,
}

[LiveData(40330)]
public class WatchRoundInfo
{
    [Key(1001)]
    public int RoundSettingID;

    [Key(1002)]
    public bool IsTutorial;

    [Key(1003)]
    public float TargetSec;

    [Key(1004)]
    public float RemainTime;

    /// <summary>
    /// In hundredths of a second, the unit in which stops are compared: 512 stands for 05.12.
    /// </summary>
    [Key(1005)]
    public int Target;
}
