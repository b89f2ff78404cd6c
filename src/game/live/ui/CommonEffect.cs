/*
 * Keeps each effect's short name as a field of its own and all of them together in `EffectNames`.
 */
namespace Brevant.Live;

/// <summary>Short names of the effects that every live has. `Assetpath` converts them to asset names.</summary>
public static class CommonEffect
{
    /// <summary>
    /// Made for `string.Format`: "addpt" gives "Common/ui_common_addpt".
    /// </summary>
    public const string Assetpath = "Common/ui_common_{0}";

    public static readonly string AddPoint = "addpt",
        Complete = "complete",
        Correct = "correct",
        Count = "count",
        End = "end",
        Failed = "failed",
        Result = "result",
        Round = "round",
        SpeedUp = "speedup",
        Start = "start",
        Start_Pracice = "start_practice",
        Success = "success",
        Timeup = "timeup",
        Wrong = "wrong",
        Practice_Text = "practice_text",
        Hit = "hit",
        Miss = "miss";

    /// <summary>
    /// Static fields are initialized in the order of the text, so this must stay below the names,
    /// or it would be filled with nulls. A new name has to be entered here too.
    /// </summary>
    public static readonly string[] EffectNames =
    [
        AddPoint,
        Complete,
        Correct,
        Count,
        End,
        Failed,
        Result,
        Round,
        SpeedUp,
        Start,
        Start_Pracice,
        Success,
        Timeup,
        Wrong,
        Practice_Text,
        Hit,
        Miss,
    ];
}
