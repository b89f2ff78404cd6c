/*
 * Answers rays, sweeps and overlaps against the colliders, and keeps gravity and the layers that
 * ignore each other. Each query empties the caller's list, has PhysicsWorld take over what was
 * moved, collects solids by their boxes in Near, filters them with Counts and leaves the exact
 * test to each ISolid. Near and Hits are static and refilled by each query that uses them, so
 * queries must not run inside or beside each other.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// Questions about the world. They see what was placed earlier in the same frame. `layers` has a bit for each layer.
/// A direction may have any length; zero meets nothing. A collider in which the query starts isn't hit, but the list forms of `Sphere` and `Box` give it at distance 0.
/// Normals face the asker and have a length of exactly 1.
/// The forms with a list empty it and fill it, nearest first, each collider once.
/// </summary>
public static class Physics
{
    /// <summary>
    /// -1 has all 32 bits set.
    /// </summary>
    public const int AllLayers = -1;

    static readonly Vector3 Earth = new(0, -9.81f, 0);
    /// <summary>
    /// One entry for each layer, with a bit for each layer that it ignores. Layers therefore go
    /// from 0 to 31.
    /// </summary>
    static readonly int[] Ignored = new int[32];
    static readonly List<ISolid> Near = Scratch.List<ISolid>();
    static readonly List<Hit> Hits = Scratch.List<Hit>();

    public static Vector3 Gravity { get; set; } = Earth;

    /// <summary>
    /// Finds and sorts all hits in the shared list and takes the first, so it costs as much as the
    /// form with a list.
    /// </summary>
    public static bool Ray(
        Vector3 from,
        Vector3 direction,
        out Hit hit,
        float distance = float.PositiveInfinity,
        int layers = AllLayers,
        bool triggersToo = true
    ) => First(Ray(from, direction, Hits, distance, layers, triggersToo), out hit);

    public static int Ray(
        Vector3 from,
        Vector3 direction,
        List<Hit> into,
        float distance = float.PositiveInfinity,
        int layers = AllLayers,
        bool triggersToo = true
    )
    {
        into.Clear();
        direction = direction.Unit();
        // A direction without length stays zero and ends here, with the list already emptied.
        if (direction == default || PhysicsWorld.IsEmpty)
            return 0;
        PhysicsWorld.Sync();
        Queries.FindAlong(from, direction, Near);
        foreach (var solid in Near)
            if (Counts(solid, layers, triggersToo) && solid.Ray(from, direction, distance) is { } hit)
                into.Add(hit);
        return Sort(into);
    }

    public static int Sphere(
        Vector3 from,
        float radius,
        Vector3 direction,
        List<Hit> into,
        float distance = float.PositiveInfinity,
        int layers = AllLayers,
        bool triggersToo = true
    ) =>
        Sweep(
            SupportPrimitives.CreateSphere(radius),
            Quaternion.Identity,
            from,
            direction,
            into,
            distance,
            layers,
            triggersToo
        );

    public static int Box(
        Vector3 from,
        Vector3 halfSize,
        Quaternion rotation,
        Vector3 direction,
        List<Hit> into,
        float distance = float.PositiveInfinity,
        int layers = AllLayers
    ) =>
        Sweep(
            SupportPrimitives.CreateBox(halfSize),
            rotation,
            from,
            direction,
            into,
            distance,
            layers,
            triggersToo: true
        );

    /// <summary>
    /// Triggers are included. The colliders come in the order in which the search finds them, as
    /// there is no distance to sort by.
    /// </summary>
    public static int InSphere(Vector3 center, float radius, List<Collider> into, int layers = AllLayers)
    {
        into.Clear();
        if (PhysicsWorld.IsEmpty)
            return 0;
        PhysicsWorld.Sync();
        var sphere = SupportPrimitives.CreateSphere(radius);
        Queries.FindIn(Queries.BoundsOf(sphere, Quaternion.Identity, center), Near);
        foreach (var solid in Near)
            if (Counts(solid, layers, triggersToo: true) && solid.Overlaps(sphere, Quaternion.Identity, center))
                into.Add(solid.Collider);
        return into.Count;
    }

    /// <summary>Sets whether two layers ignore each other.</summary>
    public static void Ignore(int layerA, int layerB, bool ignore = true)
    {
        // Written for both layers, so that Ignores needs to look at only one of them. For layers 2
        // and 5, entry 2 gets bit 5 and entry 5 gets bit 2.
        Set(ref Ignored[layerA], layerB);
        Set(ref Ignored[layerB], layerA);

        void Set(ref int layers, int layer) => layers = ignore ? layers | 1 << layer : layers & ~(1 << layer);
    }

    internal static bool Ignores(Collider a, Collider b) => (Ignored[a.Object.Layer] & 1 << b.Object.Layer) != 0;

    internal static void Reset()
    {
        Gravity = Earth;
        Array.Clear(Ignored);
    }

    static int Sweep<T>(
        in T shape,
        Quaternion rotation,
        Vector3 from,
        Vector3 direction,
        List<Hit> into,
        float distance,
        int layers,
        bool triggersToo
    )
        where T : ISupportMappable
    {
        into.Clear();
        direction = direction.Unit();
        if (direction == default || PhysicsWorld.IsEmpty)
            return 0;
        PhysicsWorld.Sync();
        var box = Queries.BoundsOf(shape, rotation, from);
        // The distance may be infinite, which would spoil the box, so it is cut to the world's
        // reach.
        var end = direction * MathF.Min(distance, PhysicsWorld.Reach);
        // One box around the start and the end. On a slanted way it also covers much that the
        // shape never comes near, which Passes then sorts out cheaply.
        Queries.FindIn(box.With(new Bounds(box.Center + end, box.Size)), Near);
        foreach (var solid in Near)
            if (
                Counts(solid, layers, triggersToo)
                && Passes(solid, box, direction)
                && solid.Sweep(shape, rotation, from, direction, distance) is { } hit
            )
                into.Add(hit);
        return Sort(into);
    }

    /// <summary>Whether the way of a box leads past it at all.</summary>
    static bool Passes(ISolid solid, in Bounds box, Vector3 direction)
    {
        var wide = solid.Bounds;
        // Growing the solid's box by the size of the moving one lets a ray from the center stand
        // for the whole box. With sizes 2 and 1, the grown box reaches 1.5 from its center, which
        // is where the two boxes begin to touch. The length of the way isn't looked at here.
        wide = wide with { Size = wide.Size + box.Size };
        return new JBoundingBox(wide.Minimum, wide.Maximum).RayIntersect(box.Center, direction);
    }

    /// <summary>
    /// The shift comes before the &amp;. With layers 5, which is bits 0 and 2, a collider on layer
    /// 2 counts and one on layer 1 doesn't.
    /// </summary>
    static bool Counts(ISolid solid, int layers, bool triggersToo) =>
        (layers & 1 << solid.Collider.Object.Layer) != 0 && (triggersToo || !solid.Collider.IsTrigger);

    static bool First(int count, out Hit hit)
    {
        hit = count > 0 ? Hits[0] : default;
        return count > 0;
    }

    static int Sort(List<Hit> hits)
    {
        // List.Sort isn't stable, so hits at the same distance come in no fixed order.
        hits.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        return hits.Count;
    }
}
