/*
 * Carries the state of the high-or-low game: `Status` picks the step of `HalService`, and
 * `RoundInfo` holds what `HalUI` deals. Serialized data is matched by the `Key` numbers, so they
 * must stay as they are.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>Whether the second card is higher or lower.</summary>
[LiveData(42200)]
public class HalServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public HalStatus Status;

    [Key(1002)]
    public int Round;

    /// <summary>
    /// Needed in `UserChoice` and `Result`, whose steps read it without a check.
    /// </summary>
    [Key(1003)]
    public HalRoundInfo RoundInfo;
}

[LiveData(42210)]
public enum HalStatus
{
    None = 0,
    Prepared = 1,
    UserChoice = 2,
    Result = 3,
    RankUp = 4,
    End = 5,
}

[LiveData(42220)]
public class HalRoundInfo
{
    [Key(1001)]
    public int RoundSettingID;

    [Key(1002)]
    public bool IsTutorial;

    [Key(1003)]
    public float RemainTime;

    [Key(1004)]
    public int FirstNumber;

    [Key(1005)]
    public int FirstSuit;

    [Key(1006)]
    public int SecondNumber;

    [Key(1007)]
    public int SecondSuit;
}
