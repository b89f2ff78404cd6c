namespace Brevant;

/// <summary>An object that sinks while it hides what the player looks at, and rises again.</summary>
public class MapHitObjectController : Component
{
    const float AnimTime = 0.25f;

    /// <summary>The share of its height that is left when it has sunk.</summary>
    public float Lowest { get; set; } = 0.04f;

    /// <summary>True when the object sinks until nothing of it can be seen.</summary>
    public bool Vanishes { get; set; }

    [NonSerialized]
    Renderer[] m_Renderers = [];
    float m_FullHeight;
    float m_Share = 1;
    bool m_IsHidden;

    protected override void OnCreated()
    {
        m_FullHeight = Transform.LocalScale.Y;
        m_Renderers = [.. Object.GetAllInChildren<Renderer>().Where(part => part.Enabled)];
    }

    public void Hide() => m_IsHidden = true;

    public void Show() => m_IsHidden = false;

    protected override void OnFrame()
    {
        var wanted = m_IsHidden ? Lowest : 1;
        if (m_Share == wanted)
            return;
        m_Share = Math.Clamp(m_Share + (m_IsHidden ? -1 : 1) * Clock.Delta / AnimTime, Lowest, 1);
        Transform.LocalScale = Transform.LocalScale with { Y = m_FullHeight * m_Share };
        foreach (var part in m_Renderers)
            part.Enabled = !Vanishes || m_Share > Lowest;
    }
}
