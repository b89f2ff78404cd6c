using System.Numerics;

namespace Engine;

/// <summary>
/// A lock of hair or a piece of cloth. It turns about its own place: its tip stays behind, swings through and comes to rest where the animators want it.
/// After late updates, alike at any frame rate. Joints that hang on others come after them.
/// </summary>
public sealed class SwingJoint : Component
{
    /// <summary>In metres: whoever goes further in one frame was put elsewhere, and nothing swings.</summary>
    const float Leap = 1;

    Vector3 tip,
        velocity;

    /// <summary>Where it hung in the last frame, and where its tip was wanted.</summary>
    Vector3 head,
        wanted;

    /// <summary>The rotation as the animators have it, and as it was turned last.</summary>
    Quaternion animated,
        turned;

    /// <summary>The world's upward direction in the joint's own space, as it was at rest.</summary>
    Vector3 up;
    bool isResting;

    /// <summary>Where it ends, in its own space.</summary>
    public Vector3 Tip { get; set; } = new(0, -.1f, 0);

    /// <summary>Swings in a second.</summary>
    public float Speed { get; set; } = 2;

    /// <summary>0: swings for ever, 1: comes to rest without swinging through.</summary>
    public float Damping { get; set; } = .3f;

    /// <summary>0: leans with what it hangs on, 1: hangs as it does at rest, however that leans.</summary>
    public float Hang { get; set; }

    /// <summary>The most degrees by which it leaves the direction that the animators want.</summary>
    public float Limit { get; set; } = 60;

    /// <summary>0: stays where the animators have it, 1: turns all the way to where it swings.</summary>
    public float Share { get; set; } = 1;

    /// <summary>How thick it is for its colliders.</summary>
    public float Radius { get; set; }

    /// <summary>What it doesn't swing into.</summary>
    public SwingCollider[] Colliders { get; set; } = [];

    /// <summary>In its model, it collides only with limbs whose names begin with this.</summary>
    internal string ClearOf { get; set; } = "";

    internal static void Join() =>
        Engine.Frame.Join(FrameMoment.LateUpdates, static _ =>
            Running<SwingJoint>.Walk(static joint => joint.Swing(Clock.Delta))
        );

    protected override void OnCreated() => up = Transform.DirectionToLocal(Vector3.UnitY);

    protected override void OnEnabled() => isResting = true;

    /// <summary>Goes back to the animated rotation, so that the next start doesn't take the swung one for it.</summary>
    protected override void OnDisabled()
    {
        if (!isResting && Transform.LocalRotation == turned)
            Transform.LocalRotation = animated;
    }

    void Swing(float seconds)
    {
        // A rotation that this joint didn't set itself is the animators' new one.
        if (isResting || Transform.LocalRotation != turned)
            animated = Transform.LocalRotation;
        Transform.LocalRotation = animated;
        Vector3 place = Transform.Position,
            bone = Transform.PointToWorld(Tip) - place;
        var length = bone.Length();
        if (length < 1e-5f)
            return;
        var upright = Rotations.FromTo(Transform.DirectionToWorld(up), Vector3.UnitY);
        var rest = Vector3.Transform(bone, Quaternion.Slerp(Quaternion.Identity, upright, Hang));
        if (isResting || Vector3.Distance(place, head) > Leap)
        {
            tip = place + rest;
            velocity = default;
            head = place;
            wanted = place + rest;
            isResting = false;
        }
        if (seconds > 0)
            Move(place, place + rest, length, seconds);
        var turn = Quaternion.Slerp(Quaternion.Identity, Rotations.FromTo(bone, tip - place), Share);
        Transform.Rotation = turn * Transform.Rotation;
        turned = Transform.LocalRotation;
    }

    void Move(Vector3 place, Vector3 target, float length, float seconds)
    {
        Vector3 follow = (target - wanted) / seconds,
            pull = (place - head) / seconds;
        Vector3 away = tip - wanted,
            drift = velocity - follow;
        // The exact formula of a damped swing, so that long frames do no harm.
        float damping = MathF.Min(Damping, .99f),
            beat = Speed * MathF.Tau,
            damp = beat * damping,
            swing = beat * MathF.Sqrt(1 - damping * damping);
        var left = MathF.Exp(-damp * seconds);
        var (sin, cos) = MathF.SinCos(swing * seconds);
        var free = target + left * (cos * away + sin / swing * (drift + damp * away));
        velocity = follow + left * (cos * drift - sin / swing * (damp * drift + beat * beat * away));

        tip = place + Hold(target - place, free - place, length);
        foreach (var collider in Colliders)
            if (collider.Active)
                tip = place + (collider.PushOut(place, tip, Radius) - place).Unit() * length;
        // what held it took the speed in that direction
        var held = (tip - free).Unit();
        velocity -= held * MathF.Min(0, Vector3.Dot(velocity - pull, held));
        head = place;
        wanted = target;
    }

    /// <summary>Keeps the joint as long as it is, and within its limit.</summary>
    Vector3 Hold(Vector3 rest, Vector3 way, float length)
    {
        var turn = Rotations.Toward(Quaternion.Identity, Rotations.FromTo(rest, way), Limit);
        return Vector3.Transform(rest, turn).Unit() * length;
    }
}
