/*
 * Carries a viewer's answer: the question's type and number, and a list of ids with their counts.
 */
namespace Quorix.Pelloma;

/// <summary>How a viewer answers a question.</summary>
public readonly struct VoteSelection(int type, int questionNumber, IReadOnlyList<VoteSelection.Result> results)
{
    public readonly int Type = type,
        QuestionNumber = questionNumber;
    public readonly IReadOnlyList<Result> Results = results;

    /// <summary>
    /// Falls back to Id 0 and Count 0 when the list is empty, or null as in a default struct.
    /// </summary>
    public Result First => Results is { Count: > 0 } ? Results[0] : default;

    public override string ToString() =>
        $"type: {Type}, questionNumber: {QuestionNumber}, results:  ( {string.Concat(Results.Select(result => $"[id: {result.Id}, count: {result.Count}]"))} )";

    public readonly struct Result(int id, int count)
    {
        public readonly int Id = id,
            Count = count;
    }
}
