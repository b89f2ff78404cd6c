/*
 * Describes one question with its options and the state of the vote.
 */
namespace Quorix.Pelloma.Media;

/// <summary>A question that the viewers vote on.</summary>
[LiveData(223)]
public class VoteQuestionTrackInfo : TrackInfo
{
    [Key(100)]
    public int LiveID;

    [Key(101)]
    public int QuestionType;

    [Key(102)]
    public int QuestionNumber;

    [Key(103)]
    public string Question;

    [Key(104)]
    public VoteQuestionOption[] Options;

    [Key(105)]
    public VoteStatus Status;

    [Key(106)]
    public int Time;

    /// <summary>
    /// A float, unlike the long Tick of TrackInfo, so whole numbers above 16,777,216 may be
    /// rounded.
    /// </summary>
    [Key(107)]
    public float StartTick;
}

[LiveData(221)]
public class VoteQuestionOption
{
    [Key(0)]
    public int ID;

    [Key(1)]
    public string Option;

    [Key(2)]
    public int Result;
}

/// <summary>
/// The values leave gaps: they can be compared in order, but adding 1 does not give the next state.
/// </summary>
[LiveData(225)]
public enum VoteStatus
{
    Voting = 0,
    CutOff = 5,
    End = 10,
}
