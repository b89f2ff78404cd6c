/*
 * Describes a game track by its status, round number and a nested round record with a setting ID
 * and a tutorial flag.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(40100)]
public class RpsServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public RpsStatus Status;

    [Key(1002)]
    public int Round;

    /// <summary>
    /// Stays null until assigned, unlike the Round number, which defaults to 0.
    /// </summary>
    [Key(1003)]
    public RpsRoundInfo RoundInfo;
}

[OldLiveData(40110)]
public enum RpsStatus
{
    None = 0,
    Prepared = 1,
    UserChoice = 2,
    HostChoice = 3,
    Result = 4,
    RankUp = 5,
    End = 6,
}

[OldLiveData(40120)]
public class RpsRoundInfo
{
    [Key(1001)]
    public int RoundSettingID;

    [Key(1002)]
    public bool IsTutorial;
}
