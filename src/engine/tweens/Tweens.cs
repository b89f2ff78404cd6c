/*
 * Keeps the running tweens in one list and moves each on once a frame. The `Tween` constructor
 * adds to it, and `Advance` drops those that have ended or joined a chain, which moves its parts
 * itself. `Join` empties the list and hooks `Advance` into the frame.
 */
namespace Engine;

/// <summary>Moves all tweens on, in the order in which they were made.</summary>
internal static class Tweens
{
    static readonly List<Tween> Running = [];

    public static void Join()
    {
        Running.Clear();
        Frame.Join(FrameMoment.Tweens, static _ => Advance());
    }

    public static void Add(Tween tween) => Running.Add(tween);

    public static void KillAll(object target, bool complete)
    {
        // Callbacks of a killed tween may add new ones; these lie past `count` and are spared.
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            if (Running[i].IsFor(target) && !Running[i].IsInChain)
                Running[i].Kill(complete);
    }

    static void Advance()
    {
        int count = Running.Count,
            kept = 0;
        // Survivors slide forward in order. If b of a, b, c ends and d is added meanwhile, the
        // list reads a, c, c, d, and removing one at index 2 leaves a, c, d.
        for (var i = 0; i < count; i++)
            if (Advance(Running[i]))
                Running[kept++] = Running[i];
        Running.RemoveRange(kept, count - kept);
    }

    /// <summary>False when it doesn't run by itself any more.</summary>
    static bool Advance(Tween tween)
    {
        if (tween.HasEnded || tween.IsInChain)
            return false;
        try
        {
            tween.Advance();
        }
        catch (Exception error)
        {
            EngineLog.Write(LogKind.Exception, "a tween, which ends with that", error);
            tween.End();
        }
        return !tween.HasEnded;
    }
}
