/*
 * Swings the object's scale in a sine wave while the base class reports talking, and puts the
 * first scale back at the first silent frame.
 */
namespace Brevant.Live;

/// <summary>Trembles while somebody talks.</summary>
public class VoiceChatAnimation : VoiceChatEventReceiver
{
    const float Strength = 0.2f,
        Vibrations = 10;

    Vector3 m_InitialScale;
    float m_Time;
    bool m_IsShaking;

    protected override void OnTalking()
    {
        if (!m_IsShaking)
        {
            m_IsShaking = true;
            // Taken once per stretch of talking; taken in each frame, the swings would build on
            // each other.
            m_InitialScale = Transform.LocalScale;
            m_Time = 0;
        }
        m_Time += Clock.Delta;
        // The factor runs between 0.9 and 1.1, five times a second.
        Transform.LocalScale = m_InitialScale * (1 + Strength * MathF.Sin(m_Time * Vibrations * MathF.PI) / 2);
    }

    protected override void OnStaySilent()
    {
        if (!m_IsShaking)
            return;
        m_IsShaking = false;
        Transform.LocalScale = m_InitialScale;
    }
}

/// <summary>Trembles on a screen while somebody talks.</summary>
public sealed class VoiceChatUIAnimation : VoiceChatAnimation;
