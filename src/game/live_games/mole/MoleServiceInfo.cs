/*
 * Holds the state of the tapping game that MoleService reads, and the types for its waves. The
 * waves are no part of MoleServiceInfo: it brings only the seed, from which StageCreater builds
 * them.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>Tapping what pops up from nine holes, and no bombs.</summary>
[LiveData(40500)]
public class MoleServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public MoleStatus Status;

    [Key(1002)]
    public int Round;

    [Key(1003)]
    public MoleRoundInfo RoundInfo;
}

[LiveData(40510)]
public enum MoleStatus
{
    None = 0,
    Prepared = 1,
    UserPlay = 2,
    Result = 3,
    RankUp = 4,
    End = 5,
}

[LiveData(40520)]
public class MoleRoundInfo
{
    [Key(1001)]
    public int RoundSettingID;

    [Key(1002)]
    public bool IsTutorial;

    [Key(1004)]
    public int StageCreateRandomSeed;
}

/// <summary>The moles of one round.</summary>
[LiveData(40530)]
public class MoleWaveInfo
{
    [Key(1001)]
    public float RemainTime;

    [Key(1002)]
    public MolePopItemInfo[] MoleWave;
}

[LiveData(40540)]
public class MolePopItemInfo
{
    [Key(1001)]
    public MoleItemType ItemType;

    /// <summary>
    /// Counts from 0 to 8, and is used directly as an index into MoleUI's holes.
    /// </summary>
    [Key(1002)]
    public int PopIndex;

    /// <summary>
    /// Seconds since the start of the wave, not since the previous pop.
    /// </summary>
    [Key(1003)]
    public float PopTime;
}

[LiveData(40550)]
public enum MoleItemType
{
    None = 0,
    Add = 1,
    Sub = 2,
}
