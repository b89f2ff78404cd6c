namespace Brevant.Audio;

/// <summary>Fades one value to another. Its owner reads `Get` every frame while `IsPlaying`. With `unscaled` it runs in real time.</summary>
public sealed class ValueFader(bool unscaled = false)
{
    Func<float, float>? m_EasingFunc;
    float m_Current;
    float m_Target;
    double m_Start;
    float m_Time;
    Action? m_Complete;

    public bool IsPlaying { get; private set; }

    double Now => unscaled ? Clock.RealTime : Clock.Time;

    /// <summary>Null means linear.</summary>
    public void SetEasing(Func<float, float>? func) => m_EasingFunc = func;

    public void Start(float current, float next, float time, Action? complete = null)
    {
        m_Current = current;
        m_Target = next;
        m_Start = Now;
        m_Time = time;
        m_Complete = complete;
        IsPlaying = true;
    }

    public float Get()
    {
        var now = Now;
        if (now <= m_Start + m_Time)
            return float.Lerp(m_Current, m_Target, GetRate(now));
        var (target, isEnd) = (m_Target, IsPlaying);
        IsPlaying = false;
        if (isEnd)
            m_Complete?.Invoke();
        return target;
    }

    /// <summary>Stops the fade at its current value, without a callback.</summary>
    public void Stop() => IsPlaying = false;

    public void Reset()
    {
        IsPlaying = false;
        m_Complete = null;
        m_EasingFunc = null;
    }

    float GetRate(double now)
    {
        if (m_Time <= 0)
            return 1;
        var rate = (float)((now - m_Start) / m_Time);
        return Math.Clamp(m_EasingFunc?.Invoke(rate) ?? rate, 0, 1);
    }
}
