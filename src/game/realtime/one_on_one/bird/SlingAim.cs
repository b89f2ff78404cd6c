namespace Brevant.Realtime.Bird;

/// <summary>Aims the slingshot, at the middle of the table by default, and from there with the lever.</summary>
struct SlingAim
{
    /// <summary>The rotation while the lever is at rest.</summary>
    Vector3 m_PreRotate;
    Transform? m_FirstTargetPos;
    Vector2 m_PrevInput;

    public void Begin(Transform turned, Transform firstTarget)
    {
        m_FirstTargetPos = firstTarget;
        Face(turned);
    }

    public void Rotate(Transform turned, Vector2 input)
    {
        m_PrevInput = input;
        turned.Rotation = Rotations.FromAngles(
            m_PreRotate + new Vector3(-input.Y * Stats.InputScale, input.X * Stats.InputScale, 0)
        );
    }

    public void Move(Transform turned, Vector3 place)
    {
        turned.Position = place;
        Face(turned);
        Rotate(turned, m_PrevInput);
    }

    void Face(Transform turned)
    {
        turned.LookAt(m_FirstTargetPos!.Position);
        m_PreRotate = turned.Angles with { Z = 0 };
    }
}
