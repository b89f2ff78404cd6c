/*
 * Carries the burger game's status and round as keyed live data, which BurgerService reads to
 * choose the setting and build the waves.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>Eating burgers in the order of their numbers.</summary>
[LiveData(44000)]
public class BurgerServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public BurgerStatus Status;

    [Key(1002)]
    public int Round;

    [Key(1003)]
    public BurgerRoundInfo RoundInfo;
}

[LiveData(44010)]
public enum BurgerStatus
{
    None = 0,
    Prepared = 1,
    UserPlay = 2,
    Result = 3,
    RankUp = 4,
    End = 5,
}

[LiveData(44020)]
public class BurgerRoundInfo
{
    [Key(1001)]
    public int RoundSettingID;

    [Key(1002)]
    public bool IsTutorial;

    /// <summary>
    /// Together with the setting's start count it determines the places and order of all waves.
    /// </summary>
    [Key(1004)]
    public int StageCreateRandomSeed;
}
