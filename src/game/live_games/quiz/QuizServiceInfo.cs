/*
 * Holds the quiz state that QuizService follows: Status picks the step, and RoundInfo brings the
 * question that is passed on to QuizUI. The right answer is not among the fields.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>A quiz.</summary>
[LiveData(40200)]
public class QuizServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public QuizStatus Status;

    [Key(1002)]
    public int Round;

    [Key(1010)]
    public QuizRoundInfo RoundInfo;
}

[LiveData(40210)]
public enum QuizStatus
{
    None = 0,
    Prepared = 1,
    UserChoice = 2,
    HostChoice = 3,
    Result = 4,
    RankUp = 5,
    End = 6,
}

[LiveData(40220)]
public class QuizRoundInfo
{
    [Key(1001)]
    public int RoundSettingID;

    [Key(1002)]
    public bool IsTutorial;

    /// <summary>
    /// May contain a backslash followed by n, which QuizUI turns into a line break.
    /// </summary>
    [Key(1003)]
    public string Question;

    [Key(1004)]
    public string Description;
}
