namespace Brevant;

/// <summary>Turns a head to where its animator's parameters say, on top of what the body does.</summary>
public class EventHead : Component
{
    public static readonly NameId LookAt = "LookAt",
        LookAtUpDown = "LookAt_Up-Down";

    /// <summary>Degrees from whoever watches, for a parameter of 1: both eyes can still be seen.</summary>
    const float SideAngle = 44,
        UpDownAngle = 12;

    Transform m_Head;
    Animator m_Animator;

    /// <summary>The head's rotation as the body's motion has it, and as it was turned last.</summary>
    Quaternion m_Moved,
        m_Turned;

    public void Setup(Transform head, Animator animator)
    {
        m_Head = head;
        m_Animator = animator;
        m_Moved = head.LocalRotation;
        m_Turned = head.LocalRotation;
    }

    protected override void OnLateFrame()
    {
        // If no motion has moved the head since the last frame, its rotation already includes the turn.
        if (m_Head.LocalRotation != m_Turned)
            m_Moved = m_Head.LocalRotation;
        m_Head.LocalRotation = m_Moved;
        // A body that stands half turned to the other has done that part of the way already.
        var look = m_Animator.GetFloat(LookAt);
        var ahead = m_Animator.Transform.Forward;
        var turned = float.RadiansToDegrees(MathF.Atan2(ahead.X, -ahead.Z));
        var side = MathF.Abs(look) * turned - look * SideAngle;
        var upDown = m_Animator.GetFloat(LookAtUpDown) * UpDownAngle;
        var turn =
            Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(side))
            * Quaternion.CreateFromAxisAngle(m_Animator.Transform.Right, float.DegreesToRadians(upDown));
        m_Head.Rotation = turn * m_Head.Rotation;
        m_Turned = m_Head.LocalRotation;
    }
}
