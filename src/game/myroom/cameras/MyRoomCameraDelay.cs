/*
 * Moves the camera a share of the remaining way to the follow target on each OnUpdate, either
 * straight or around the origin. Setup only stores the targets; ResetTransform is what jumps.
 */
namespace Brevant;

/// <summary>Lets the camera on the same object follow its target softly.</summary>
public class MyRoomCameraDelay : Component
{
    public enum InterpolateType
    {
        ShiftMove = 0,

        /// <summary>Moves on a sphere around the world's origin, and looks at the aim target.</summary>
        RotateAround = 1,
    }

    /// <summary>
    /// The aim target counts only for RotateAround; ShiftMove takes its rotation from the follow
    /// target.
    /// </summary>
    Transform? m_FollowTarget,
        m_AimTarget;

    /// <summary>Seconds.</summary>
    public float Damping { get; set; }
    public InterpolateType Interpolate { get; set; }

    public void Setup(Transform followTarget, Transform? aimTarget)
    {
        m_FollowTarget = followTarget;
        m_AimTarget = aimTarget;
    }

    /// <summary>Moves the camera to its target at once.</summary>
    public void ResetTransform()
    {
        if (m_FollowTarget.Exists())
            Transform.Place(m_FollowTarget.Position, m_FollowTarget.Rotation);
    }

    public void OnUpdate()
    {
        if (!m_FollowTarget.Exists())
            return;
        // With a damping of 0.12 and a frame of 0.03 seconds, a quarter of the remaining way. A
        // frame longer than the damping, or no damping, gives 1 and arrives at once.
        var share = Damping > 0 ? Math.Clamp(Clock.Delta / Damping, 0, 1) : 1;
        if (Interpolate == InterpolateType.ShiftMove)
            Transform.Place(
                Vector3.Lerp(Transform.Position, m_FollowTarget.Position, share),
                Quaternion.Lerp(Transform.Rotation, m_FollowTarget.Rotation, share)
            );
        else
        {
            Transform.Position = Around(Transform.Position, m_FollowTarget.Position, share);
            if (m_AimTarget.Exists())
                Transform.LookAt(m_AimTarget.Position);
        }
    }

    static Vector3 Around(Vector3 from, Vector3 to, float share)
    {
        float length = from.Length(),
            toLength = to.Length();
        // Near the origin a vector has no usable direction to turn, so this moves straight.
        if (length < 1e-4f || toLength < 1e-4f)
            return Vector3.Lerp(from, to, share);
        // Direction and distance change apart: halfway from length 10 to 20 the turned vector is
        // scaled by 15 / 10.
        var turn = Quaternion.Slerp(Quaternion.Identity, Rotations.FromTo(from, to), share);
        return Vector3.Transform(from, turn) * (float.Lerp(length, toLength, share) / length);
    }
}
