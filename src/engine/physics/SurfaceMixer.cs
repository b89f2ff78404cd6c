using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Gives each contact what its two surfaces make together, before the contact first counts. The solver itself would take the rougher and the livelier one.</summary>
internal sealed class SurfaceMixer : INarrowPhaseFilter
{
    public bool Filter(
        RigidBodyShape shapeA,
        RigidBodyShape shapeB,
        ref JVector pointA,
        ref JVector pointB,
        ref JVector normal,
        ref float penetration
    )
    {
        Mix(
            shapeA.ShapeId,
            shapeB.ShapeId,
            shapeA.RigidBody,
            shapeB.RigidBody,
            ((ColliderShape)shapeA).Collider,
            ((ColliderShape)shapeB).Collider
        );
        return true;
    }

    public static Arbiter Mix(ulong idA, ulong idB, RigidBody bodyA, RigidBody bodyB, Collider a, Collider b)
    {
        PhysicsWorld.World.GetOrCreateArbiter(idA, idB, bodyA, bodyB, out var arbiter);
        ref var contact = ref arbiter.Handle.Data;
        (contact.Friction, contact.Restitution) = Surface.Between(a, b);
        return arbiter;
    }
}
