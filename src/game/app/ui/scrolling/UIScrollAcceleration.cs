namespace Brevant;

/// <summary>Lets a strong swipe carry the list on its object further.</summary>
public class UIScrollAcceleration : Component, IDragEnd
{
    /// <summary>Units per second.</summary>
    float m_Threshold = 1000;
    float m_Acceleration = 1.2f;

    [NonSerialized]
    ScrollArea? m_ScrollRect;

    protected override void OnCreated() => m_ScrollRect = Object.Get<ScrollArea>();

    public void OnDragEnd(Pointer pointer)
    {
        if (m_ScrollRect.Exists() && m_ScrollRect.Velocity.LengthSquared() > m_Threshold * m_Threshold)
            m_ScrollRect.Velocity *= m_Acceleration;
    }
}
