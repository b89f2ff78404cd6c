using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Unless `Convex`, it stands still or only code moves it.</summary>
public sealed class MeshCollider : Collider
{
    /// <summary>The mesh is processed at once, so it may be finished right after.</summary>
    public Mesh? Mesh
    {
        get;
        set
        {
            field = value;
            if (value.Exists())
                MeshTree.Of(value);
            Renew();
        }
    }
    public bool Convex
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Processes a large mesh before a collider gets it, which takes long. Any thread may call.</summary>
    public static void LookThrough(Mesh mesh) => MeshTree.Of(mesh);

    private protected override bool IsCarried => Convex && base.IsCarried;

    internal override ColliderShape? MakeShape(in Matrix4x4 place)
    {
        if (!Mesh.Exists() || MeshTree.Of(Mesh) is not { Count: > 0 } tree)
            return null;
        return ColliderShape.Make(this, () => new PointCloudShape(tree.Points.Select(point => (JVector)point)), place);
    }

    private protected override ISolid? EnterGround(RigidBody ground, in Matrix4x4 place)
    {
        if (Convex)
            return base.EnterGround(ground, place);
        if (!Mesh.Exists() || MathF.Abs(Transform.LocalToWorld.GetDeterminant()) < 1e-12f)
            return null;
        var solid = new MeshSolid(this, MeshTree.Of(Mesh), ground, Transform.LocalToWorld);
        PhysicsWorld.World.DynamicTree.AddProxy(solid, active: false);
        return solid;
    }

    private protected override void LeaveGround()
    {
        if (Solid is MeshSolid solid)
            PhysicsWorld.World.DynamicTree.RemoveProxy(solid);
    }
}
