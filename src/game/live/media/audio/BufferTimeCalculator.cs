namespace Quorix.Pelloma;

/// <summary>Calculates how much audio to buffer, in milliseconds. The time grows with each underrun.</summary>
public sealed class BufferTimeCalculator
{
    public const int MaxExtendCount = 5;

    readonly float m_InitialTime,
        m_MaxTime;
    int m_FrameSize,
        m_ExtendCount;

    public BufferTimeCalculator(float initial, float max, int frameSize)
    {
        m_InitialTime = initial;
        m_MaxTime = max;
        m_FrameSize = frameSize;
        Extend(isForceExtend: true);
    }

    public float Time { get; private set; }

    /// <summary>True once sound has been played; an empty buffer before that isn't a stall.</summary>
    public bool IsBegined { get; private set; }
    public int ExtendCount => m_ExtendCount;

    /// <summary>`Time` in frames.</summary>
    public int ChunkCount => (int)MathF.Round(Time / m_FrameSize);

    public void SetFrameSize(int frameSize) => m_FrameSize = frameSize;

    public void Begin() => IsBegined = true;

    public void Extend(bool isForceExtend = false)
    {
        if (!IsBegined && !isForceExtend)
            return;
        Time = MathF.Min(m_InitialTime + m_ExtendCount * (m_MaxTime - m_InitialTime) / MaxExtendCount, m_MaxTime);
        LivePerformance.UpdateBuffingTime(Interlocked.Increment(ref m_ExtendCount), Time, isBuffing: true);
    }

    /// <summary>The next stall counts for less.</summary>
    public void DecrementExtendCount()
    {
        if (m_ExtendCount > 0)
            LivePerformance.UpdateBuffingTime(Interlocked.Decrement(ref m_ExtendCount), Time, isBuffing: false);
    }
}
