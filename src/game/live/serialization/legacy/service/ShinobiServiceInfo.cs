/*
 * Describes a shinobi game track by its status, round, timing and place of appearance.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(41500)]
public class ShinobiServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public ShinobiStatus Status;

    [Key(1002)]
    public int Round;

    [Key(1003)]
    public float Second;

    [Key(1004)]
    public float AppearInterval;

    [Key(1005)]
    public int AppearPlace;

    /// <summary>
    /// Kept directly on the service info, where the Rps and Mole tracks put it in a nested round
    /// record.
    /// </summary>
    [Key(1006)]
    public bool IsTutorial;

    [Key(1007)]
    public int RoundSettingID;
}

[OldLiveData(41510)]
public enum ShinobiStatus
{
    None = 0,
    Prepared = 1,
    WaitHostInput = 2,
    ResultOnePlay = 3,
    RankUp = 4,
    End = 5,
}
