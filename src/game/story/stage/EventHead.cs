namespace Brevant;

/// <summary>Turns a head to where its animator's parameters say, on top of what the body does.</summary>
public class EventHead : Component
{
    public static readonly NameId LookAt = "LookAt",
        LookAtUpDown = "LookAt_Up-Down";

    /// <summary>Degrees for a parameter of 1.</summary>
    const float SideAngle = 34,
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
        var side = m_Animator.GetFloat(LookAt) * SideAngle;
        var upDown = m_Animator.GetFloat(LookAtUpDown) * UpDownAngle;
        var turn =
            Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(side))
            * Quaternion.CreateFromAxisAngle(m_Animator.Transform.Right, float.DegreesToRadians(upDown));
        m_Head.Rotation = turn * m_Head.Rotation;
        m_Turned = m_Head.LocalRotation;
    }
}
