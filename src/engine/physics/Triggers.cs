namespace Engine;

// Implemented by components on the collider's object or on its body's.
// When one of the two is a trigger and at least one has a body, kinematic or not, both sides are told, each with the other's collider.
// Switching off or destroying one is not leaving; switched on again inside, it enters anew.
public interface ITriggerEnter
{
    void OnTriggerEnter(Collider other);
}

public interface ITriggerStay
{
    void OnTriggerStay(Collider other);
}

public interface ITriggerLeave
{
    void OnTriggerLeave(Collider other);
}

/// <summary>Knows who is inside what, by asking after each step.</summary>
internal static class Triggers
{
    static readonly Dictionary<(Collider, Collider), int> Inside = [];
    static readonly List<(Collider A, Collider B)> Entered = [],
        Staying = [],
        Left = [];
    static readonly List<ISolid> Near = Scratch.List<ISolid>();
    static int step;

    public static void Clear() => Inside.Clear();

    /// <summary>Removes a collider that is gone, which isn't leaving: nobody is told.</summary>
    public static void Forget(Collider collider)
    {
        foreach (var (a, b) in Inside.Keys)
            if (a == collider || b == collider)
                Inside.Remove((a, b));
    }

    public static void Tell()
    {
        if (PhysicsWorld.IsEmpty)
            return;
        PhysicsWorld.Sync();
        step++;
        Entered.Clear();
        Staying.Clear();
        Left.Clear();
        foreach (var collider in PhysicsWorld.AllColliders)
            if (collider.CurrentBody is not null && collider.Solid is { } solid)
                FindOverlaps(collider, solid);
        foreach (var (pair, seen) in Inside)
            if (seen != step)
                Left.Add(pair);
        foreach (var pair in Left)
            Inside.Remove(pair);
        Tell(Left, static (ITriggerLeave told, Collider other) => told.OnTriggerLeave(other));
        Tell(Entered, static (ITriggerEnter told, Collider other) => told.OnTriggerEnter(other));
        Tell(Staying, static (ITriggerStay told, Collider other) => told.OnTriggerStay(other));
    }

    static void FindOverlaps(Collider collider, ISolid solid)
    {
        Queries.FindIn(solid.Bounds, Near);
        foreach (var near in Near)
        {
            var other = near.Collider;
            if (
                (collider.IsTrigger || other.IsTrigger)
                && collider.Toucher != other.Toucher
                && !Physics.Ignores(collider, other)
                && Overlap(solid, near)
            )
                Note(collider, other);
        }
    }

    static bool Overlap(ISolid a, ISolid b) =>
        a is ColliderShape shape
            ? b.Overlaps(shape, shape.RigidBody.Orientation, shape.RigidBody.Position)
            : b is ColliderShape other && a.Overlaps(other, other.RigidBody.Orientation, other.RigidBody.Position);

    static void Note(Collider a, Collider b)
    {
        var pair = a.CreationOrder < b.CreationOrder ? (a, b) : (b, a);
        if (!Inside.TryGetValue(pair, out var seen))
            Entered.Add(pair);
        else if (seen != step)
            Staying.Add(pair);
        Inside[pair] = step;
    }

    static void Tell<T>(List<(Collider A, Collider B)> pairs, Action<T, Collider> call)
        where T : class
    {
        foreach (var (a, b) in pairs)
        {
            if (!a.IsRunning || !b.IsRunning)
                continue;
            Listeners<T>.Tell(a, call, b);
            Listeners<T>.Tell(b, call, a);
        }
    }
}
