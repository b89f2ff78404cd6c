/*
 * Keeps components sorted by `CreationOrder` in two parallel lists, `members` and `orders`, whose
 * indices must always match. While a walk runs, neither joining nor leaving shifts an index:
 * leaving sets a null gap and new components wait in `latecomers`. The outermost walk takes these
 * in at its end, and gaps are closed before a later walk or read of `Members`.
 */
namespace Engine;

/// <summary>
/// Running components of one kind, in the order of their creation. The list may change during a loop: components that leave are skipped,
/// new ones are called from the next loop on.
/// </summary>
internal abstract class Roll
{
    public abstract void Join(Component component);
    public abstract void Leave(Component component);

    /// <summary>Called for a new host.</summary>
    public abstract void Clear();
}

internal sealed class Roll<T> : Roll
    where T : class
{
    readonly List<T?> members = [];
    readonly List<long> orders = [];
    readonly List<Component> latecomers = [];
    /// <summary>
    /// Depth of nested walks, since a called hook may start another; the lists may shift only at 0.
    /// </summary>
    int walks;
    bool hasGaps;

    /// <summary>The members without gaps. Whoever adds or removes members mustn't walk this list.</summary>
    public List<T> Members
    {
        get
        {
            if (hasGaps && walks == 0)
                Close();
            return members!;
        }
    }

    public override void Join(Component component)
    {
        var index = orders.BinarySearch(component.CreationOrder);
        // Its number is still listed when it left and its gap isn't closed yet, so it takes its
        // old place back, even during a walk.
        if (index >= 0)
            members[index] = (T)(object)component;
        else if (walks > 0)
            latecomers.Add(component);
        else
            Insert(component);
    }

    public override void Leave(Component component)
    {
        var index = orders.BinarySearch(component.CreationOrder);
        if (index >= 0)
        {
            members[index] = null;
            hasGaps = true;
        }
        else
            latecomers.Remove(component);
    }

    public override void Clear()
    {
        members.Clear();
        orders.Clear();
        latecomers.Clear();
        hasGaps = false;
    }

    public void Walk(Action<T> call)
    {
        if (hasGaps && walks == 0)
            Close();
        walks++;
        try
        {
            var count = members.Count;
            for (var i = 0; i < count; i++)
                if (members[i] is { } member)
                    call(member);
        }
        finally
        {
            // In `finally`, so that a throwing call can't leave the count above 0 and keep
            // latecomers waiting forever.
            if (--walks == 0)
                TakeLatecomers();
        }
    }

    void TakeLatecomers()
    {
        foreach (var latecomer in latecomers)
            Insert(latecomer);
        latecomers.Clear();
    }

    void Insert(Component component)
    {
        // The newest component goes to the end without a search. Otherwise the complement of the
        // failed search is the place: 5 into 3, 7, 9 gives index 1.
        var index =
            orders.Count > 0 && component.CreationOrder < orders[^1]
                ? ~orders.BinarySearch(component.CreationOrder)
                : orders.Count;
        orders.Insert(index, component.CreationOrder);
        members.Insert(index, (T)(object)component);
    }

    void Close()
    {
        var kept = 0;
        for (var i = 0; i < members.Count; i++)
        {
            if (members[i] is null)
                continue;
            // Moves survivors forward in order: A, null, C becomes A, C, C with `kept` at 2, and
            // the last entry is cut off.
            members[kept] = members[i];
            orders[kept++] = orders[i];
        }
        members.RemoveRange(kept, members.Count - kept);
        orders.RemoveRange(kept, orders.Count - kept);
        hasGaps = false;
    }
}
