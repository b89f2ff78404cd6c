/*
 * Describes the state of the vote as the service reads it: Status selects the step, and RoundInfo
 * brings the question, its answers and the votes.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>A vote that the smallest groups win.</summary>
[LiveData(41800)]
public class MinorityServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public MinorityStatus Status;

    [Key(1002)]
    public int Round;

    [Key(1010)]
    public MinorityRoundInfo RoundInfo;
}

[LiveData(41810)]
public enum MinorityStatus
{
    None = 0,
    Prepared = 1,
    UserChoice = 2,
    Totalization = 3,
    Result = 4,
    RankUp = 5,
    End = 6,
}

[LiveData(41830)]
public class MinorityRoundInfo
{
    [Key(1001)]
    public int RoundSettingID;

    [Key(1002)]
    public bool IsTutorial;

    [Key(1003)]
    public string Question;

    /// <summary>
    /// Answer texts joined by commas; their order gives the button indexes.
    /// </summary>
    [Key(1004)]
    public string Choice;

    /// <summary>
    /// Comma-separated triples that GetResultInfo parses, or null when there is no chart.
    /// </summary>
    [Key(1005)]
    public string Answer;
}
