/*
 * Describes the UFO game as the live tells it: the status selects the step in UFOService, and
 * Param holds the settings of one wave. UFOQuest parses its three strings, in which animals are
 * UfoInnerType numbers and places count from 0.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>Keeping an eye on the flying saucers that hide the animals.</summary>
[LiveData(41700)]
public class UfoServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public UfoStatus Status;

    [Key(1002)]
    public int Round;

    [Key(1003)]
    public UfoGameParam Param;
}

[LiveData(41710)]
public enum UfoStatus
{
    None = 0,
    Prepared = 1,
    WaitOnePlay = 2,
    UserPlay = 3,
    ResultOnePlay = 4,
    RankUp = 5,
    End = 6,
}

[LiveData(41720)]
public class UfoGameParam
{
    [Key(1001)]
    public float AnswerLimitSec;

    [Key(1002)]
    public float ShowSec;

    [Key(1003)]
    public float BaseMoveSec;

    /// <summary>
    /// Multiplies the speed after each swap, so values above 1 shorten the next one.
    /// </summary>
    [Key(1004)]
    public float Acceleration;

    [Key(1005)]
    public string Target;

    [Key(1006)]
    public string InitialPlacement;

    [Key(1007)]
    public string Shuffle;

    [Key(1008)]
    public int RoundSettingID;

    [Key(1009)]
    public bool IsTutorial;
}

/// <summary>
/// UFOQuest casts parsed numbers to these values and UFOAnimals uses them to find icons, so their
/// order must match the icons.
/// </summary>
[LiveData(41730)]
public enum UfoInnerType
{
    None = 0,
    Chicken = 1,
    Cow = 2,
    Pig = 3,
}
