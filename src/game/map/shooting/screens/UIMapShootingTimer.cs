/// <summary>The time that is left of a battle, in digits and as a bar. Its first part is the one in which a victory is quick.</summary>
public class UIMapShootingTimer : Component
{
    /// <summary>Seconds: from here on it beats with each of them.</summary>
    const float FewSeconds = 10;

    static readonly NameId FewState = "Few",
        SpeedEndState = "SpeedEnd",
        NormalEndState = "NormalEnd",
        FewEndState = "FewEnd";

    Text m_Seconds,
        m_Hundredths;
    Image m_NormalGauge,
        m_SpeedGauge;
    Animator m_Animator;
    float m_MaxTime,
        m_SpeedClearTime;
    int m_LastSecond;

    public void Initialize(float maxTime, float speedClearTime)
    {
        m_MaxTime = maxTime;
        m_SpeedClearTime = Math.Clamp(speedClearTime, 0, maxTime);
        m_LastSecond = int.MaxValue;
        // both bars lie in one groove, as long as their times
        var width = m_NormalGauge.Box.Size.X + m_SpeedGauge.Box.Size.X;
        var speed = width * m_SpeedClearTime / maxTime;
        m_NormalGauge.Box.Size = m_NormalGauge.Box.Size with { X = width - speed };
        m_SpeedGauge.Box.Size = m_SpeedGauge.Box.Size with { X = speed };
        SetTime(maxTime);
    }

    public void SetTime(float time)
    {
        time = Math.Max(time, 0);
        var second = (int)time;
        m_Seconds.Value = $"{second:000}";
        m_Hundredths.Value = $".{(int)((time - second) * 100):00}";
        var normal = m_MaxTime - m_SpeedClearTime;
        m_SpeedGauge.FillAmount = m_SpeedClearTime > 0 ? Math.Clamp((time - normal) / m_SpeedClearTime, 0, 1) : 0;
        m_NormalGauge.FillAmount = normal > 0 ? Math.Clamp(time / normal, 0, 1) : 0;
        if (time < FewSeconds && second < m_LastSecond)
            m_Animator.Play(FewState, 0);
        m_LastSecond = second;
    }

    public void PlayEnd(MapShootingManager.ClearType type) =>
        m_Animator.Play(
            type switch
            {
                MapShootingManager.ClearType.SpeedClear => SpeedEndState,
                MapShootingManager.ClearType.NormalClear => NormalEndState,
                _ => FewEndState,
            },
            0
        );
}
