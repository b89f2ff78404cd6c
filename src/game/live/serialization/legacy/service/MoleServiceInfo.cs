/*
 * Describes a mole game as nested data: the service info holds a round, the round holds an array
 * of waves, and each wave holds the items that pop up with their type, index and time.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(40500)]
public class MoleServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public MoleStatus Status;

    [Key(1002)]
    public int Round;

    [Key(1003)]
    public MoleRoundInfo RoundInfo;
}

[OldLiveData(40510)]
public enum MoleStatus
{
    None = 0,
    Prepared = 1,
    UserPlay = 2,
    Result = 3,
    RankUp = 4,
    End = 5,
}

[OldLiveData(40520)]
public class MoleRoundInfo
{
    [Key(1001)]
    public int RoundSettingID;

    [Key(1002)]
    public bool IsTutorial;

    /// <summary>
    /// Holds waves despite its name, one MoleWaveInfo per element.
    /// </summary>
    [Key(1003)]
    public MoleWaveInfo[] StageInfos;

    [Key(1004)]
    public int StageCreateRandomSeed;
}

[OldLiveData(40530)]
public class MoleWaveInfo
{
    [Key(1001)]
    public float RemainTime;

    [Key(1002)]
    public MolePopItemInfo[] MoleWave;
}

[OldLiveData(40540)]
public class MolePopItemInfo
{
    [Key(1001)]
    public MoleItemType ItemType;

    [Key(1002)]
    public int PopIndex;

    [Key(1003)]
    public float PopTime;
}

/// <summary>
/// None is 0, so an item with no type set is neither Add nor Sub.
/// </summary>
[OldLiveData(40550)]
public enum MoleItemType
{
    None = 0,
    Add = 1,
    Sub = 2,
}
