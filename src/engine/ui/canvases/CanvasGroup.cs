/*
 * Holds settings that act on an object and what lies below it. Alpha is multiplied in when
 * DrawingOrder walks the sheet, so changes to it are reported through Sheet.OrderChanged. The two
 * pointer flags are read afresh on each question, by climbing the parents, and need no report.
 */
namespace Engine;

/// <summary>Fades and blocks everything below it.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // A sleeping group has no effect on the walk; WakeUp reports it later.
            if (IsRunning)
                Sheet.OrderChanged(Object);
        }
    } = 1;
    public bool Interactable { get; set; } = true;
    public bool BlocksPointers { get; set; } = true;
    public bool IgnoresParents
    {
        get;
        set
        {
            field = value;
            if (IsRunning)
                Sheet.OrderChanged(Object);
        }
    }

    internal override void WakeUp() => Sheet.OrderChanged(Object);

    internal override void FallAsleep() => Sheet.OrderChanged(Object);

    /// <summary>Whether all groups above an object let the finger use it. Nobody presses what is wholly transparent.</summary>
    internal static bool LetsUse(SceneObject thing)
    {
        for (var above = thing; above is not null; above = above.Parent)
        {
            if (above.Get<CanvasGroup>() is not { IsRunning: true } group)
                continue;
            // Tested before IgnoresParents, so a group's own ban holds even when it shuts out
            // those above. Each alpha is judged by itself, not as a product.
            if (!group.Interactable || group.Alpha <= 0)
                return false;
            if (group.IgnoresParents)
                return true;
        }
        return true;
    }

    /// <summary>Whether pointers find an object.</summary>
    internal static bool LetsFind(SceneObject thing)
    {
        for (var above = thing; above is not null; above = above.Parent)
        {
            if (above.Get<CanvasGroup>() is not { IsRunning: true } group)
                continue;
            // Alpha plays no part here: a transparent group can still be found.
            if (!group.BlocksPointers)
                return false;
            if (group.IgnoresParents)
                return true;
        }
        return true;
    }
}
