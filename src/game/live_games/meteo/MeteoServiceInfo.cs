/*
 * Describes the state of the meteorite game as the service reads it from Info: the status, the
 * round and the round's settings. The wave and item types also hold the list that StageCreater
 * builds from the seed.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>Catching meteorites, and no satellites.</summary>
[LiveData(42400)]
public class MeteoServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public MeteoStatus Status;

    [Key(1002)]
    public int Round;

    [Key(1003)]
    public MeteoRoundInfo RoundInfo;
}

[LiveData(42410)]
public enum MeteoStatus
{
    None = 0,
    Prepared = 1,
    UserPlay = 2,
    Result = 3,
    RankUp = 4,
    End = 5,
}

[LiveData(42420)]
public class MeteoRoundInfo
{
    [Key(1001)]
    public int RoundSettingID;

    [Key(1002)]
    public bool IsTutorial;

    [Key(1003)]
    public MeteoWaveInfo[] StageInfo;

    [Key(1004)]
    public int StageCreateRandomSeed;
}

[LiveData(42430)]
public class MeteoWaveInfo
{
    [Key(1001)]
    public float RemainTime;

    [Key(1002)]
    public MeteoItemInfo[] MeteoWave;
}

[LiveData(42440)]
public class MeteoItemInfo
{
    [Key(1001)]
    public MeteoItem ItemType;

    /// <summary>
    /// One lane from 0 to 4 for each object. PlayStageItem reads Speed at the same index, so the
    /// two arrays must match in length.
    /// </summary>
    [Key(1002)]
    public int[] PopIndex;

    /// <summary>
    /// Seconds before each object: 20 usable seconds for 8 objects give 2.5.
    /// </summary>
    [Key(1003)]
    public float PopInterval;

    [Key(1004)]
    public float[] PopDeley;

    [Key(1005)]
    public int[] Speed;
}

[LiveData(42450)]
public enum MeteoItem
{
    None = 0,
    Add = 1,
    Sub = 2,
}
