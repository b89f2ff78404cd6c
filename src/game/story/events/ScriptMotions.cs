/*
 * Collects the motion names that each character of a script needs. `Find` sends the operations
 * through `Look`, which reads the names from talks, talk lists and motion operations, then goes
 * down into operations that hold others. One dictionary is handed down through this recursion and
 * gathers the result.
 */
using Brevant.EventOperations;
using Quorix.VisualScripting;
using Operation = Quorix.VisualScripting.EventScriptOperationBase;

namespace Brevant;

/// <summary>The motions that a script uses, by character: only these are loaded.</summary>
static class ScriptMotions
{
    public const string Idle = "idle";

    public static Dictionary<string, List<string>> Find(Operation?[] operations)
    {
        Dictionary<string, List<string>> found = [];
        operations.CallAll(operation => Look(operation, found));
        // Idle is added after the search, so a character for whom no motion was named gets no
        // entry at all. Two talks of one character with "wave" give the list wave, idle.
        foreach (var motions in found.Values)
            Add(motions, Idle);
        return found;
    }

    /// <summary>Calls back for each that isn't empty.</summary>
    public static void CallAll(this IEnumerable<Operation?> operations, Action<Operation> callback)
    {
        foreach (var operation in operations)
            if (operation is not null)
                callback(operation);
    }

    static void Look(Operation operation, Dictionary<string, List<string>> found)
    {
        // Empty names are skipped before the lookup, so they leave no empty list behind.
        foreach (var (chara, motion) in Motions(operation))
            if (!string.IsNullOrEmpty(chara) && !string.IsNullOrEmpty(motion))
                Add(found.TryGetValue(chara, out var known) ? known : found[chara] = [], motion);
        (operation as ISubOperationTraversable)?.Traverse(inner => Look(inner, found));
    }

    static IEnumerable<(string Chara, string? Motion)> Motions(Operation operation) =>
        operation switch
        {
            Talk talk => [(talk.Chara, talk.MotionName)],
            TalkList list => list.TalkInfo.Select(info => (list.Chara, (string?)info.MotionName)),
            CharaMotion motion => [(motion.Chara, motion.MotionName)],
            _ => [],
        };

    static void Add(List<string> motions, string motion)
    {
        if (!motions.Contains(motion))
            motions.Add(motion);
    }
}
