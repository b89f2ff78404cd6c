namespace Brevant;

/// A house that makes itself small and springs up again.
sealed class DuckingHouse(CrowdGroup group, int index, Vector3 at, float radius)
{
    const float Lowest = 0.06f,
        Stiffness = 170,
        Damping = 15;

    readonly float m_FullHeight = group.Places[index].M22;
    Vector3 m_At = at;
    float m_Share = 1,
        m_Speed;

    public Vector3 At => m_At;
    public float Radius => radius;

    /// It stands as it was built.
    public bool IsAtRest => m_Share == 1 && m_Speed == 0;

    public void Move(Vector3 offset) => m_At += offset;

    public void Step(bool ducks, float seconds)
    {
        float wanted = ducks ? Lowest : 1;
        // short steps, else a slow frame would throw it into the air
        for (; seconds > 0; seconds -= 0.01f)
        {
            float step = Math.Min(seconds, 0.01f);
            m_Speed += ((wanted - m_Share) * Stiffness - m_Speed * Damping) * step;
            m_Share = Math.Max(m_Share + m_Speed * step, 0.02f);
        }
        if (!ducks && Math.Abs(m_Share - 1) < 0.003f && Math.Abs(m_Speed) < 0.02f)
            (m_Share, m_Speed) = (1, 0);
        group.Places[index].M22 = m_FullHeight * m_Share;
    }
}
