/// <summary>The line from the rod's tip to the float. It sags, but never below the lower end, which may lie on the water, and is taut while something pulls.</summary>
public class FishingLine : Component
{
    const int Parts = 12;
    const float Slack = 1.6f;

    LineRenderer m_Line;
    Transform? m_Tip;
    Transform? m_Float;

    public bool IsTaut { private get; set; }

    public void Tie(Transform? tip, Transform? floating)
    {
        m_Tip = tip;
        m_Float = floating;
    }

    protected override void OnLateFrame()
    {
        m_Line.Points.Clear();
        if (!m_Tip.Exists() || !m_Float.Exists() || !m_Float.Object.Active || !m_Tip.Object.Active)
            return;
        var (from, to) = (m_Tip.Position, m_Float.Position);
        var sag = IsTaut ? 0 : MathF.Min(Slack, MathF.Abs(from.Y - to.Y) / 4);
        for (var i = 0; i <= Parts; i++)
        {
            var share = (float)i / Parts;
            m_Line.Points.Add(Vector3.Lerp(from, to, share) - Vector3.UnitY * (4 * sag * share * (1 - share)));
        }
    }
}
