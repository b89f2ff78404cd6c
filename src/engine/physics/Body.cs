using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>A body that forces move. The colliders below it give it its shape and its centre of mass; it moves without any too. Colliders without a body stand still. Placing its transform moves it there at once and keeps its velocity; it touches and enters things from the next step on.</summary>
public sealed class Body : Component
{
    RigidBody? rigid;
    Vector3 velocity,
        angularVelocity;
    Vector3? givenCenter;
    Vector3 center;
    Vector3 force,
        torque;
    (Vector3 Position, Quaternion Rotation) last,
        now;
    int changesSeen;
    bool isShapeOld;

    public float Mass
    {
        get;
        set => Change(ref field, value);
    } = 1;
    public float Drag
    {
        get;
        set => Change(ref field, value);
    }
    public float AngularDrag
    {
        get;
        set => Change(ref field, value);
    } = 0.05f;
    public bool UsesGravity
    {
        get;
        set => Change(ref field, value);
    } = true;

    /// <summary>Moved only by code; pushes others. Becoming so stops it, and its velocity stays 0.</summary>
    public bool IsKinematic
    {
        get;
        set => Change(ref field, value);
    }
    public Vector3 Velocity
    {
        get =>
            IsKinematic ? default
            : rigid is null ? velocity
            : rigid.Velocity;
        set
        {
            velocity = value;
            if (rigid is not null && !IsKinematic)
                rigid.Velocity = value;
        }
    }

    /// <summary>Radians a second.</summary>
    public Vector3 AngularVelocity
    {
        get =>
            IsKinematic ? default
            : rigid is null ? angularVelocity
            : rigid.AngularVelocity;
        set
        {
            angularVelocity = value;
            if (rigid is not null && !IsKinematic)
                rigid.AngularVelocity = value;
        }
    }

    /// <summary>The centre of mass, seen from its object. Until it is set, its colliders give it.</summary>
    public Vector3 CenterOfMass
    {
        get
        {
            PhysicsWorld.Sync();
            return center;
        }
        set
        {
            givenCenter = value;
            Renew();
        }
    }
    public Axes FrozenPosition
    {
        get;
        set => Change(ref field, value);
    }
    public Axes FrozenRotation
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Continuous collision detection: the body never passes through thin things, but costs more.</summary>
    public bool ChecksWholeWay
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Interpolates the transform between the last two steps, so that it doesn't stutter. Physics itself knows only the steps.</summary>
    public bool MovesSmoothly { get; set; }

    /// <summary>Where it was placed or the last step left it; its transform may still be on the way there.</summary>
    public Vector3 Position
    {
        get
        {
            if (rigid is null)
                return Transform.Position;
            TakePlace();
            return now.Position;
        }
    }
    public bool IsAsleep => rigid is { IsActive: false };

    internal RigidBody? Rigid => rigid;

    /// <summary>The colliders that it carries.</summary>
    internal readonly List<Collider> Parts = [];

    public void Push(Vector3 force, PushKind kind = PushKind.Force)
    {
        if (rigid is null || IsKinematic)
            return;
        if (Lasts(kind))
            this.force += WithMass(force, kind);
        else
            rigid.Velocity += (JVector)(WithMass(force, kind) / Mass);
        Wake();
    }

    public void Twist(Vector3 torque, PushKind kind = PushKind.Force)
    {
        if (rigid is null || IsKinematic)
            return;
        if (kind is PushKind.Acceleration or PushKind.Speed)
        {
            // These two kinds don't depend on the mass: turn the acceleration into the torque that causes it.
            JSymmetricMatrix.Inverse(rigid.Data.InverseInertiaWorld, out var inertia);
            torque = JVector.Transform(torque, inertia);
        }
        if (Lasts(kind))
            this.torque += torque;
        else
            Turn(torque);
        Wake();
    }

    static bool Lasts(PushKind kind) => kind is PushKind.Force or PushKind.Acceleration;

    Vector3 WithMass(Vector3 force, PushKind kind) =>
        kind is PushKind.Acceleration or PushKind.Speed ? force * Mass : force;

    void Turn(JVector impulse) => rigid!.AngularVelocity += JVector.Transform(impulse, rigid.Data.InverseInertiaWorld);

    public void Wake() => rigid?.SetActivationState(true);

    protected override void OnEnabled()
    {
        rigid = PhysicsWorld.World.CreateRigidBody();
        rigid.Tag = this;
        changesSeen = -1;
        PhysicsWorld.Add(this);
        Renew();
        TakePlace();
        if (IsKinematic)
            return;
        rigid.Velocity = velocity;
        rigid.AngularVelocity = angularVelocity;
    }

    protected override void OnDisabled()
    {
        (velocity, angularVelocity) = (Velocity, AngularVelocity);
        force = torque = default;
        PhysicsWorld.Remove(this);
        PhysicsWorld.World.Remove(rigid!);
        rigid = null;
    }

    void Change<T>(ref T field, T value)
    {
        field = value;
        Renew();
    }

    /// <summary>Call it when settings or shape have changed.</summary>
    internal void Renew()
    {
        isShapeOld = true;
        PhysicsWorld.Touch();
        if (rigid is null)
            return;
        rigid.AffectedByGravity = UsesGravity;
        rigid.EnableCcd = ChecksWholeWay;
        rigid.AllowedMotion =
            MotionAxes.All
            & ~(MotionAxes)(
                (int)FrozenPosition * (int)MotionAxes.LinearX | (int)FrozenRotation * (int)MotionAxes.AngularX
            );
        var type = IsKinematic ? MotionType.Kinematic : MotionType.Dynamic;
        if (rigid.MotionType == type)
            return;
        rigid.MotionType = type;
        rigid.Velocity = rigid.AngularVelocity = default;
        velocity = angularVelocity = default;
    }

    /// <summary>Moves to where its transform was placed.</summary>
    internal void TakePlace()
    {
        _ = Transform.LocalToWorld;
        if (changesSeen == Transform.Changes)
            return;
        changesSeen = Transform.Changes;
        last = now = (Transform.Position, Transform.Rotation);
        Place();
    }

    void Place()
    {
        rigid!.Position = now.Position + Vector3.Transform(center, now.Rotation);
        rigid.Orientation = now.Rotation;
    }

    /// <summary>Makes one shape of its colliders.</summary>
    internal void TakeShapes()
    {
        if (!isShapeOld)
            return;
        isShapeOld = false;
        rigid!.ClearShapes(MassInertiaUpdateMode.Preserve);
        center = givenCenter ?? BodyShapes.Balance(this);
        BodyShapes.Attach(this, center);
        Place();
    }

    internal void BeginStep(float seconds)
    {
        var body = rigid!;
        body.Damping = (Math.Clamp(Drag * seconds, 0, 1), Math.Clamp(AngularDrag * seconds, 0, 1));
        if (force != default)
            body.Velocity += (JVector)(force * (seconds / Mass));
        if (torque != default)
            Turn(torque * seconds);
        force = torque = default;
    }

    internal void EndStep()
    {
        var body = rigid!;
        last = now;
        if (IsKinematic || !body.IsActive)
            return;
        var rotation = Quaternion.Normalize(body.Orientation);
        now = (body.Position - Vector3.Transform(center, rotation), rotation);
        Show(now.Position, now.Rotation);
    }

    internal void ShowBetweenSteps(float part)
    {
        if (last != now)
            Show(Vector3.Lerp(last.Position, now.Position, part), Quaternion.Slerp(last.Rotation, now.Rotation, part));
    }

    void Show(Vector3 position, Quaternion rotation)
    {
        Transform.Place(position, rotation);
        _ = Transform.LocalToWorld;
        changesSeen = Transform.Changes;
    }
}

/// <summary>`Force` and `Acceleration` act during exactly the next step; `Impulse` and `Speed` change the velocity at once; only the first of each pair minds the mass.</summary>
public enum PushKind
{
    Force,
    Acceleration,
    Impulse,
    Speed,
}

[Flags]
public enum Axes
{
    None = 0,
    X = 1,
    Y = 2,
    Z = 4,
    All = 7,
}
