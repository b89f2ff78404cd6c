namespace Brevant.Live.Service;

/// <summary>Seconds that are left, as a number in a ring that empties. The last ones are red.</summary>
public abstract class TimeGaugeUI : Component
{
    const float GaugeSeconds = .2f;

    public Color RemainTimeColor = Color.White;
    public Color RemainTimeWarningColor = new(1, .0145f, .0145f, 1);
    int m_WarningTimeThreshold = 3;
    Text m_TimeText;
    Image m_TimeGauge;
    float m_PrevRemainTime;
    Tween? m_Tweener;

    /// <summary>The whole time, in seconds.</summary>
    protected float RemainTime { get; private set; }

    /// <summary>Sets the whole time, before it runs.</summary>
    public void SetTime(float seconds)
    {
        RemainTime = m_PrevRemainTime = seconds;
        Set((int)seconds);
    }

    protected virtual void Set(int count)
    {
        m_Tweener?.Kill();
        m_TimeGauge.FillAmount = Share(m_PrevRemainTime);
        m_Tweener = m_TimeGauge.FillTo(Share(count), GaugeSeconds).InRealTime();
        m_TimeText.Value = Write(count);
        m_TimeText.Color = m_TimeGauge.Color =
            count > m_WarningTimeThreshold ? RemainTimeColor : RemainTimeWarningColor;
        m_PrevRemainTime = count;
    }

    protected virtual string Write(int seconds) => $"{seconds}";

    float Share(float seconds) => RemainTime > 0 ? MathF.Max(0, seconds) / RemainTime : 0;
}
