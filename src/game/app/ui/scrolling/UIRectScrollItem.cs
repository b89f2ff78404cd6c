namespace Brevant;

/// <summary>Lets its object drift away and come in again on the other side.</summary>
public class UIRectScrollItem : Component
{
    const float StepsPerSecond = 30;

    bool m_IsHorizontal = true;

    /// <summary>Units for each step.</summary>
    float m_ScrollSpeed = 3;

    /// <summary>How far it moves beyond its own size.</summary>
    float m_Offset = 30;
    Vector2 m_Size;
    Vector2 m_Delta;

    public void SetOffset(float offset) => m_Offset = offset;

    protected override void OnFirstFrame() => Initialize();

    public void Initialize()
    {
        m_Size = Box.Size;
        m_Delta = m_IsHorizontal ? new Vector2(m_ScrollSpeed, 0) : new Vector2(0, m_ScrollSpeed);
    }

    protected override void OnFrame()
    {
        var place = Box.Anchored + m_Delta * Clock.Delta * StepsPerSecond;
        if (m_IsHorizontal)
            place.X = Wrap(place.X, m_Size.X + m_Offset);
        else
            place.Y = Wrap(place.Y, m_Size.Y + m_Offset);
        Box.Anchored = place;
    }

    static float Wrap(float place, float limit) =>
        place > limit ? -limit
        : place < -limit ? limit
        : place;
}
