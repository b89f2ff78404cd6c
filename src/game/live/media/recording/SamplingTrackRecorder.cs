namespace Quorix.Pelloma.Media;

/// <summary>Records samples at a fixed interval. Slow frames skip some.</summary>
public abstract class SamplingTrackRecorder : TrackRecorder
{
    long? m_LastSamplingTick;

    /// <summary>Seconds.</summary>
    protected virtual float Interval => 0.2f;

    public override void Update()
    {
        if (m_LastSamplingTick + (long)MathF.Round(Interval * 1000) > Tick)
            return;
        m_LastSamplingTick = Tick;
        OnSamplingRecord();
    }

    /// <summary>Restarts the sampling interval.</summary>
    public void Reset() => m_LastSamplingTick = Tick;

    protected abstract void OnSamplingRecord();
}

/// <summary>An adaptive sampling interval: short while the value changes, then longer and longer.</summary>
public sealed class SamplingController(float changeInterval, float minInterval, float maxInterval, float exponent)
{
    double m_LatestChangeTime,
        m_LatestSampleTime;

    /// <summary>Call it when the value has changed.</summary>
    public void Dirty() => m_LatestChangeTime = Clock.RealTime;

    public bool IsSample()
    {
        var quiet = Math.Clamp((float)(Clock.RealTime - m_LatestChangeTime) / changeInterval, 0, 1);
        var interval = float.Lerp(minInterval, maxInterval, MathF.Pow(quiet, exponent));
        if (Clock.RealTime - m_LatestSampleTime < interval)
            return false;
        m_LatestSampleTime = Clock.RealTime;
        return true;
    }
}
