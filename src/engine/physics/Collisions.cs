/*
 * Turns the solver's contacts into enter, stay and leave calls. Tell walks the arbiters of the
 * bodies, Note merges those of one pair into a Meeting kept in Touches, and the step number then
 * shows which pairs were met in this call and which have parted. Meetings outlast the call, so the
 * difference between two steps decides what is told. The lists and the one Collision are static
 * and reused, so a listener must copy what it wants to keep.
 */
using System.Numerics;
using Jitter2.Dynamics;

namespace Engine;

/// <summary>Counts the solver's contacts, of which there is one for each pair of shapes and each triangle, as one touch for each pair of bodies.</summary>
internal static class Collisions
{
    static readonly Dictionary<(Component, Component), Meeting> Touches = [];
    static readonly List<Meeting> Present = [],
        Left = [];
    static readonly Stack<Meeting> Spare = [];
    static readonly Collision Told = new();
    static int step;

    public static void Clear() => Touches.Clear();

    /// <summary>Removes a collider that is gone, which isn't leaving: nobody is told.</summary>
    public static void Forget(Collider collider)
    {
        // Dictionary.Remove leaves a running enumeration valid, so no copy of the pairs is needed.
        foreach (var (pair, touch) in Touches)
            if (touch.First == collider || touch.Second == collider)
                Touches.Remove(pair);
    }

    public static void Tell()
    {
        // With nobody to tell, the pairs are dropped. One that still touches when a listener
        // appears therefore counts as new and gets an enter.
        if (
            Running<ICollisionEnter>.All.Count + Running<ICollisionStay>.All.Count + Running<ICollisionLeave>.All.Count
            == 0
        )
        {
            Touches.Clear();
            return;
        }
        step++;
        Present.Clear();
        Left.Clear();
        // An arbiter between two bodies hangs on both, so it is taken only from its first. If the
        // first isn't a Body, it is taken from the second, or it would be missed.
        foreach (var body in PhysicsWorld.AllBodies)
        foreach (var arbiter in body.Rigid!.Contacts)
            if (arbiter.Body1 == body.Rigid || arbiter.Body1.Tag is not Body)
                Note(arbiter);
        foreach (var (pair, touch) in Touches)
            if (touch.Step != step)
            {
                Touches.Remove(pair);
                Left.Add(touch);
            }
        // The contacts are still those of the last step in which the two touched, as only Note
        // empties them. The Meeting goes to Spare after its calls, when nothing here reads it any
        // more.
        foreach (var touch in Left)
        {
            Tell(touch, static (ICollisionLeave told, Collision collision) => told.OnCollisionLeave(collision));
            Spare.Push(touch);
        }
        foreach (var touch in Present)
            if (touch.IsNew)
                Tell(touch, static (ICollisionEnter told, Collision collision) => told.OnCollisionEnter(collision));
            else
                Tell(touch, static (ICollisionStay told, Collision collision) => told.OnCollisionStay(collision));
    }

    static void Note(Arbiter arbiter)
    {
        ref var contacts = ref arbiter.Handle.Data;
        if ((contacts.UsageMask & ContactData.MaskContactAll) == 0)
            return;
        Collider first = ColliderOf(arbiter.Body1, contacts.Key),
            second = ColliderOf(arbiter.Body2, contacts.Key);
        var pair = (first.Toucher, second.Toucher);
        // The solver may name the two in either order. Putting the older one first gives both
        // orders the same key.
        var isTurned = first.Toucher.CreationOrder > second.Toucher.CreationOrder;
        if (isTurned)
            pair = (pair.Item2, pair.Item1);
        if (!Touches.TryGetValue(pair, out var touch))
        {
            Touches.Add(pair, touch = Spare.TryPop(out var spare) ? spare : new Meeting());
            touch.IsNew = true;
            // One step behind on purpose, so that the block below fills it just like a known pair
            // at its first arbiter in this step.
            touch.Step = step - 1;
        }
        else if (touch.Step != step)
            touch.IsNew = false;
        if (touch.Step != step)
        {
            touch.Step = step;
            (touch.First, touch.Second) = isTurned ? (second, first) : (first, second);
            touch.Contacts.Clear();
            Present.Add(touch);
        }
        Vector3 center = arbiter.Body1.Position;
        AddContact(touch, contacts, ContactData.MaskContact0, contacts.Contact0, center, isTurned);
        AddContact(touch, contacts, ContactData.MaskContact1, contacts.Contact1, center, isTurned);
        AddContact(touch, contacts, ContactData.MaskContact2, contacts.Contact2, center, isTurned);
        AddContact(touch, contacts, ContactData.MaskContact3, contacts.Contact3, center, isTurned);
    }

    /// <summary>The solver's normals point from its first body to its second.</summary>
    static void AddContact(
        Meeting touch,
        in ContactData all,
        uint mask,
        in ContactData.Contact contact,
        Vector3 center,
        bool isTurned
    )
    {
        if ((all.UsageMask & mask) == 0)
            return;
        // A Meeting's normals point from its second to its first, which is against the solver's
        // normal unless the two were swapped.
        Vector3 normal = isTurned ? contact.Normal : -(Vector3)contact.Normal;
        touch.Contacts.Add((center + contact.RelativePosition1, normal));
    }

    static Collider ColliderOf(RigidBody rigid, in ArbiterKey key)
    {
        if (rigid.Tag is Collider alone)
            return alone;
        // A body may have many shapes. The key holds the ids of both that touch, in either place,
        // so each part is compared with both.
        var parts = ((Body)rigid.Tag!).Parts;
        foreach (var part in parts)
            if (part.Solid is ColliderShape shape && (shape.ShapeId == key.Key1 || shape.ShapeId == key.Key2))
                return part;
        return parts[0];
    }

    static void Tell<T>(Meeting touch, Action<T, Collision> call)
        where T : class
    {
        if (!touch.First.IsRunning || !touch.Second.IsRunning)
            return;
        Told.Show(touch, toFirst: true);
        Listeners<T>.Tell(touch.First, call, Told);
        Told.Show(touch, toFirst: false);
        Listeners<T>.Tell(touch.Second, call, Told);
    }
}
