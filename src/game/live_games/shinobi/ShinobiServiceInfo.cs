/*
 * Holds the data of a ninja round, which the screen keeps from the wait until the result.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>Tapping the ninja as soon as it jumps out.</summary>
[LiveData(41500)]
public class ShinobiServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public ShinobiStatus Status;

    [Key(1002)]
    public int Round;

    /// <summary>
    /// Longest time in seconds that still wins; a tap exactly on it is in time.
    /// </summary>
    [Key(1003)]
    public float Second;

    /// <summary>
    /// Seconds from the feint to the ninja.
    /// </summary>
    [Key(1004)]
    public float AppearInterval;

    /// <summary>
    /// Index of the ninja and of its animator trigger, from 0.
    /// </summary>
    [Key(1005)]
    public int AppearPlace;

    [Key(1006)]
    public bool IsTutorial;

    [Key(1007)]
    public int RoundSettingID;
}

[LiveData(41510)]
public enum ShinobiStatus
{
    None = 0,
    Prepared = 1,
    WaitHostInput = 2,
    ResultOnePlay = 3,
    RankUp = 4,
    End = 5,
}
