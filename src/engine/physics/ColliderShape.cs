/*
 * Wraps a convex shape of the solver in a collider's place and scale, and turns the solver's
 * answers to rays, sweeps and overlaps into the engine's own types. Make builds it; Bounds and
 * Overlaps read RigidBody, so the shape must have been added to a body first.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>A convex collider: a simple shape, placed and stretched.</summary>
internal sealed class ColliderShape : TransformedShape, ISolid
{
    ColliderShape(Collider collider, RigidBodyShape inner, in Matrix4x4 place)
        : base(inner, place.Translation, Stretch(place)) => Collider = collider;

    /// <summary>Null where the place leaves it no size.</summary>
    public static ColliderShape? Make(Collider collider, Func<RigidBodyShape> inner, in Matrix4x4 place)
    {
        // The determinant is the factor by which the place scales volume: a scale of (1, 1, 0)
        // gives 0 and so no shape, while a mirrored one is negative and needs the Abs.
        var volume = MathF.Abs(Stretch(place).Determinant());
        return volume > 1e-12f ? new ColliderShape(collider, inner(), place) : null;
    }

    /// <summary>
    /// Numerics multiplies row vectors, so each row holds where an axis goes; the solver wants
    /// these as columns.
    /// </summary>
    static JMatrix Stretch(in Matrix4x4 place) =>
        JMatrix.FromColumns(
            new JVector(place.M11, place.M12, place.M13),
            new JVector(place.M21, place.M22, place.M23),
            new JVector(place.M31, place.M32, place.M33)
        );

    public Collider Collider { get; }

    public Bounds Bounds
    {
        get
        {
            CalculateBoundingBox(RigidBody.Orientation, RigidBody.Position, out var box);
            return Engine.Bounds.Between(box.Min, box.Max);
        }
    }

    public Vector3 ClosestPoint(Vector3 point) =>
        Distance(SupportPrimitives.CreatePoint(), JQuaternion.Identity, point, out _, out var nearest, out _, out _)
            ? nearest
            : point;

    public Hit? Ray(Vector3 from, Vector3 direction, float distance)
    {
        // The distance found counts in lengths of the direction, so it compares with the limit
        // only for a unit direction. An answer without a normal is no hit here, unlike in Sweep.
        if (!RayCast(from, direction, out var normal, out var found) || found > distance || normal == JVector.Zero)
            return null;
        return new Hit(Collider, from + direction * found, ((Vector3)normal).Unit(), found, -1);
    }

    public Hit? Sweep<T>(in T shape, JQuaternion rotation, JVector from, JVector direction, float distance)
        where T : ISupportMappable
    {
        if (
            !Sweep(shape, rotation, from, direction, out _, out var point, out var normal, out var found)
            || found > distance
        )
            return null;
        // Shapes that touch from the start leave no usable normal, so the hit lies at the start
        // with distance 0 and faces against the direction.
        return found <= 0 || normal == JVector.Zero
            ? new Hit(Collider, from, -(Vector3)direction, 0, -1)
            : new Hit(Collider, point, -((Vector3)normal).Unit(), found, -1);
    }

    public bool Overlaps<T>(in T shape, JQuaternion rotation, JVector position)
        where T : ISupportMappable =>
        NarrowPhase.Overlap(this, shape, RigidBody.Orientation, rotation, RigidBody.Position, position);
}
