/*
 * Keeps a solver joint between this object's Body and another one or the world. The joint is made
 * in the first fixed step in which the bodies are ready, and dropped when a setting other than
 * Spring changes or the component is disabled, so that a later step makes a new one. The spring is
 * no part of the joint but a torque added in each fixed step.
 */
using System.Numerics;
using Jitter2.Dynamics.Constraints;

namespace Engine;

/// <summary>Lets its body turn about one axis, seen from its object; degrees count from how it stands when it begins.</summary>
public sealed class Hinge : Component
{
    HingeJoint? joint;
    Body? body;

    /// <summary>The body at its other end; null attaches it to the world.</summary>
    public Body? ConnectedBody
    {
        get;
        set => Change(ref field, value);
    }
    public Vector3 Anchor
    {
        get;
        set => Change(ref field, value);
    }
    public Vector3 Axis
    {
        get;
        set => Change(ref field, value);
    } = Vector3.UnitX;
    public (float Minimum, float Maximum)? Limits
    {
        get;
        set => Change(ref field, value);
    }
    public (float Force, float Damper, float Target)? Spring { get; set; }

    protected override void OnFixedStep()
    {
        if (joint is null)
            Connect();
        if (joint is null || Spring is not { } spring)
            return;
        var axis = Transform.DirectionToWorld(Axis).Unit();
        var turned = (float)joint.HingeAngle.Angle * Vectors.Degrees;
        var speed = Vector3.Dot(body!.AngularVelocity - (ConnectedBody?.AngularVelocity ?? default), axis);
        // The difference is in degrees but Force counts per radian: with Force 10, Target 90 and a
        // turn of 30, the 60 left are about 1.05 radians, which gives 10.5 before damping.
        var torque = axis * (spring.Force * (spring.Target - turned) / Vectors.Degrees - spring.Damper * speed);
        body.Twist(torque);
        ConnectedBody?.Twist(-torque);
    }

    protected override void OnDisabled() => Renew();

    /// <summary>
    /// A new joint counts its angle from the pose in which it is made, so a change while the hinge
    /// is turned also moves the zero of Limits and Spring.
    /// </summary>
    void Change<T>(ref T field, T value)
    {
        field = value;
        Renew();
    }

    void Renew()
    {
        if (joint is not null && body!.Rigid is not null && (ConnectedBody is null || ConnectedBody.Rigid is not null))
            joint.Remove();
        joint = null;
    }

    void Connect()
    {
        body = Object.Get<Body>();
        if (body?.Rigid is not { } rigid || ConnectedBody is { Rigid: null })
            return;
        // The joint is fixed to where the bodies stand now, so what was just placed must reach the
        // solver first.
        PhysicsWorld.Sync();
        var other = ConnectedBody?.Rigid ?? PhysicsWorld.World.NullBody;
        var limit = Limits is { } between
            ? AngularLimit.FromDegree(between.Minimum, between.Maximum)
            : AngularLimit.Full;
        joint = new HingeJoint(
            PhysicsWorld.World,
            other,
            rigid,
            Transform.PointToWorld(Anchor),
            Transform.DirectionToWorld(Axis).Unit(),
            limit,
            JointDrive.None
        );
    }
}
