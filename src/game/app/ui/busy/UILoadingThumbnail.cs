using Brevant.UI;

namespace Brevant;

/// <summary>A turning sign in the place of a picture that somebody else is still making.</summary>
public class UILoadingThumbnail : UIUserDataSetBase
{
    const float Delay = 0.1f;
    const float TicksPerSecond = 12;
    const float DegreesPerTick = 30;

    Transform m_Indicator;
    float m_Timer;

    protected override void OnFrame()
    {
        m_Timer += Clock.RealDelta;
        if (m_Timer >= Delay)
            m_Indicator.LocalAngles = new Vector3(
                0,
                0,
                -DegreesPerTick * ((int)(m_Timer * TicksPerSecond) % TicksPerSecond)
            );
    }
}
