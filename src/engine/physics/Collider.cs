using System.Numerics;
using Jitter2.Dynamics;

namespace Engine;

/// <summary>Takes its object's scale, an uneven one too, so below a canvas its sizes are in canvas units; with a scale of 0 it touches nothing.</summary>
public abstract class Collider : Component
{
    Body? body;

    /// <summary>Holds the shape in the solver when no body carries it.</summary>
    RigidBody? ground;

    /// <summary>The transform from its object's space into its body's, or without a body into the object's own without the scale.</summary>
    Matrix4x4 place;
    int changesSeen;
    bool isOld = true;

    /// <summary>A trigger tells what enters it, and lets it through.</summary>
    public bool IsTrigger
    {
        get;
        set => Change(ref field, value);
    }
    public Surface? Surface
    {
        get;
        set => Change(ref field, value);
    }

    public Body? Body
    {
        get
        {
            if (!IsRunning)
                return FindBody();
            PhysicsWorld.Sync();
            return body;
        }
    }

    /// <summary>Its body's object, or its own when it has no body: "who is it?"</summary>
    public SceneObject Owner => Body?.Object ?? Object;
    public Bounds Bounds => Synced?.Bounds ?? new Bounds(Transform.Position, default);

    /// <summary>The point itself when it lies inside.</summary>
    public Vector3 ClosestPoint(Vector3 point) => Synced?.ClosestPoint(point) ?? Transform.Position;

    /// <summary>Its shape in the solver's tree; null while it has no size.</summary>
    internal ISolid? Solid { get; private set; }

    /// <summary>The body as it was last found, without looking for news.</summary>
    internal Body? CurrentBody => body;

    /// <summary>The component that counts as touching: the body with all its colliders, or the collider alone.</summary>
    internal Component Toucher => (Component?)body ?? this;

    ISolid? Synced
    {
        get
        {
            PhysicsWorld.Sync();
            return IsRunning ? Solid : null;
        }
    }

    protected override void OnEnabled()
    {
        isOld = true;
        PhysicsWorld.Add(this);
    }

    protected override void OnDisabled()
    {
        PhysicsWorld.Remove(this);
        Leave();
    }

    private protected void Change<T>(ref T field, T value)
    {
        field = value;
        Renew();
    }

    /// <summary>Call it when it has another shape or another body.</summary>
    internal void Renew()
    {
        isOld = true;
        PhysicsWorld.Touch();
    }

    /// <summary>Moves to where its object was placed.</summary>
    internal void TakePlace()
    {
        _ = Transform.LocalToWorld;
        if (!isOld && changesSeen == Transform.Changes)
            return;
        changesSeen = Transform.Changes;
        var above = FindBody();
        if (isOld || above != body)
        {
            Leave();
            body = above;
            isOld = false;
            Enter();
        }
        else if (IsCarried)
            FollowBody();
        else
            FollowObject();
    }

    /// <summary>True when it is a part of its body's shape.</summary>
    private protected virtual bool IsCarried => body is not null;

    /// <summary>The shape, seen from the frame into which `place` leads; null without a size.</summary>
    internal abstract ColliderShape? MakeShape(in Matrix4x4 place);

    private protected virtual ISolid? EnterGround(RigidBody ground, in Matrix4x4 place)
    {
        var shape = MakeShape(place);
        if (shape is not null)
            ground.AddShape(shape, MassInertiaUpdateMode.Preserve);
        return shape;
    }

    private protected virtual void LeaveGround() { }

    void Enter()
    {
        if (IsCarried)
        {
            place = PlaceIn(body!.Transform);
            body.Parts.Add(this);
            body.Renew();
            return;
        }
        place = PlaceIn(Transform);
        ground = PhysicsWorld.World.CreateRigidBody();
        ground.Tag = this;
        ground.MotionType = MotionType.Static;
        (ground.Friction, ground.Restitution) = Engine.Surface.Between(this, this);
        PutGround();
        Solid = EnterGround(ground, place);
    }

    void Leave()
    {
        if (body?.Parts.Remove(this) == true)
            body.Renew();
        if (ground is not null)
        {
            LeaveGround();
            PhysicsWorld.World.Remove(ground);
        }
        ground = null;
        body = null;
        Solid = null;
    }

    void FollowBody()
    {
        var now = PlaceIn(body!.Transform);
        if (IsNear(now, place))
            return;
        place = now;
        body.Renew();
    }

    void FollowObject()
    {
        PutGround();
        var now = PlaceIn(Transform);
        if (Solid is ColliderShape && IsNear(now, place))
            return;
        place = now;
        LeaveGround();
        ground!.ClearShapes(MassInertiaUpdateMode.Preserve);
        Solid = EnterGround(ground, place);
    }

    void PutGround()
    {
        ground!.Position = Transform.Position;
        ground.Orientation = Transform.Rotation;
    }

    /// <summary>The shape for the body whose origin lies at its centre of mass.</summary>
    internal ColliderShape? JoinBody(Vector3 center)
    {
        var shifted = place;
        shifted.Translation -= center;
        var shape = MakeShape(shifted);
        Solid = shape;
        return shape;
    }

    Matrix4x4 PlaceIn(Transform frame)
    {
        var back = Quaternion.Conjugate(frame.Rotation);
        var seen = Transform.LocalToWorld;
        seen.Translation -= frame.Position;
        return seen * Matrix4x4.CreateFromQuaternion(back);
    }

    /// <summary>Equal but for rounding, since each new place is computed from the world's.</summary>
    static bool IsNear(in Matrix4x4 a, in Matrix4x4 b)
    {
        for (var row = 0; row < 4; row++)
        for (var column = 0; column < 3; column++)
            if (MathF.Abs(a[row, column] - b[row, column]) > 1e-4f * (1 + MathF.Abs(a[row, column])))
                return false;
        return true;
    }

    Body? FindBody()
    {
        for (var at = Object; at is not null; at = at.Parent)
            if (at.Get<Body>() is { IsRunning: true } found)
                return found;
        return null;
    }
}
