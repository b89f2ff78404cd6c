namespace Brevant;

/// <summary>Plays a tick each time that a list or handle has moved a certain distance.</summary>
public class UISliderSE : Component
{
    /// <summary>The frame, and what moves in it.</summary>
    Box m_Root;
    Box m_Target;
    float m_Threshold = 100;

    /// <summary>Seconds between two ticks.</summary>
    float m_WaitTime = 0.01f;
    bool m_IsVertical = true;
    float m_Pos;
    float m_WaitTimer;

    float Position => m_IsVertical ? m_Target.Anchored.Y : m_Target.Anchored.X;

    /// <summary>True while the list is pulled beyond an end.</summary>
    bool IsOutRange => m_IsVertical && (Position < 0 || m_Target.Size.Y < Position + m_Root.Size.Y);

    /// <summary>Takes the place where the list was put as its new one, without a tick.</summary>
    internal void Rest() => m_Pos = Position;

    protected override void OnFrame()
    {
        m_WaitTimer -= Clock.Delta;
        if (m_WaitTimer > 0 || IsOutRange || Math.Abs(Position - m_Pos) < m_Threshold)
            return;
        SoundManager.I.PlaySe(SoundId.SE.Slider);
        m_Pos = Position;
        m_WaitTimer = m_WaitTime;
    }
}
