/*
 * Answers box and ray questions from the solver's tree and measures the box around a turned shape.
 * Both searches empty the caller's list, then let `Sink` collect what the tree reports. They don't
 * call `PhysicsWorld.Sync`, so a caller that needs fresh places syncs first, as `Triggers.Tell`
 * does.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.DataStructures;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>How questions about the world find their way through the solver's tree.</summary>
internal static class Queries
{
    /// <summary>Empties the list and fills it with what has its box there.</summary>
    public static void FindIn(in Bounds box, List<ISolid> into)
    {
        into.Clear();
        var sink = new Sink(into);
        PhysicsWorld.World.DynamicTree.Query(ref sink, new JBoundingBox(box.Minimum, box.Maximum));
    }

    /// <summary>
    /// The tree compares boxes, so these are candidates along the ray, not hits on the shapes
    /// themselves.
    /// </summary>
    public static void FindAlong(Vector3 from, Vector3 direction, List<ISolid> into)
    {
        into.Clear();
        var sink = new Sink(into);
        PhysicsWorld.World.DynamicTree.Query(ref sink, from, direction);
    }

    /// <summary>
    /// Asks for the farthest point both ways along each axis: a sphere of radius 1 at x = 5 spans 4
    /// to 6.
    /// </summary>
    public static Bounds BoundsOf<T>(in T shape, JQuaternion rotation, JVector position)
        where T : ISupportMappable
    {
        Vector3 minimum = default,
            maximum = default;
        for (var axis = 0; axis < 3; axis++)
        {
            Vector3 direction = default;
            direction[axis] = 1;
            maximum[axis] = Reach(shape, rotation, direction)[axis];
            minimum[axis] = Reach(shape, rotation, -direction)[axis];
        }
        return Bounds.Between(minimum + position, maximum + position);
    }

    static Vector3 Reach<T>(in T shape, JQuaternion rotation, JVector direction)
        where T : ISupportMappable
    {
        // The shape answers in its own space, so the direction is turned back first and the point
        // turned forward after.
        shape.SupportMap(JVector.ConjugatedTransform(direction, rotation), out var farthest);
        return JVector.Transform(farthest, rotation);
    }

    readonly struct Sink(List<ISolid> found) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy proxy)
        {
            if (proxy is ISolid solid)
                found.Add(solid);
        }
    }
}
