namespace Brevant;

/// <summary>An object that fades while it hides what the player looks at, and comes back afterwards.</summary>
public class MapHitObjectController : Component
{
    const float AnimTime = 0.25f;

    float m_Share = 1;
    bool m_IsHidden;

    public void Hide() => m_IsHidden = true;

    public void Show() => m_IsHidden = false;

    protected override void OnFrame()
    {
        var wanted = m_IsHidden ? 0 : 1;
        if (m_Share == wanted)
            return;
        m_Share = Math.Clamp(m_Share + (m_IsHidden ? -1 : 1) * Clock.Delta / AnimTime, 0, 1);
        TransparentUtil.ApplyAlpha(Object, m_Share);
    }
}
