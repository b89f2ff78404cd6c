namespace Quorix.Pelloma;

/// <summary>Collects statistics about the live's audio, for the reports to the server. Thread-safe. Each `Get` resets its value to 0.</summary>
public static class LivePerformance
{
    static readonly AudioLossChecker s_AudioLossChecker = new();
    static int s_AudioBuffingCount,
        s_AudioPlayTime,
        s_AudioSilentTime,
        s_AudioMaxSilentTime;

    /// <summary>Milliseconds of sound that wait.</summary>
    public static int BufferTime { get; internal set; }
    public static int AudioBuffingExtendCount { get; private set; }

    /// <summary>Thousandths of milliseconds.</summary>
    public static int MaxAudioBuffingSize { get; private set; }

    public static void InitAudioLossCheck()
    {
        s_AudioBuffingCount = AudioBuffingExtendCount = 0;
        s_AudioLossChecker.Reset();
    }

    public static void AudioRefresh() => s_AudioLossChecker.AudioRefresh();

    public static void UpdateBuffingTime(int extendCount, float time, bool isBuffing)
    {
        AudioBuffingExtendCount = extendCount;
        MaxAudioBuffingSize = (int)(time * 1000);
        if (isBuffing)
            Interlocked.Increment(ref s_AudioBuffingCount);
    }

    public static void AddAudioInfo(int frameSize, long revision)
    {
        Interlocked.Add(ref s_AudioPlayTime, frameSize);
        s_AudioLossChecker.Add(revision);
    }

    public static void AddSilentTime(int frameSize) => Interlocked.Add(ref s_AudioSilentTime, frameSize);

    /// <summary>Call it when a silence is over.</summary>
    public static void SetSilentTime() =>
        s_AudioMaxSilentTime = Math.Max(s_AudioMaxSilentTime, Interlocked.Exchange(ref s_AudioSilentTime, 0));

    public static int GetAudioPlayTime() => Interlocked.Exchange(ref s_AudioPlayTime, 0);

    public static int GetMaxSilentTime() => Interlocked.Exchange(ref s_AudioMaxSilentTime, 0);

    public static int GetAudioBuffingCount() => Interlocked.Exchange(ref s_AudioBuffingCount, 0);

    /// <summary>The share of the expected packets that were lost, 0 to 1.</summary>
    public static double GetAudioLossRate() => s_AudioLossChecker.GetLossRate();

    public static double GetAudioLossPercentage() => GetAudioLossRate() * 100;
}

/// <summary>Counts the packets of sound that never came.</summary>
public sealed class AudioLossChecker
{
    /// <summary>A longer gap between two packets counts as this many.</summary>
    const int LongestGap = 50;

    readonly Lock m_Lock = new();
    long m_LastRevision,
        m_TotalCount,
        m_AudioCount;

    public void Add(long revision)
    {
        lock (m_Lock)
        {
            var expected = m_LastRevision == 0 ? 1 : Math.Min(revision - m_LastRevision, LongestGap);
            m_LastRevision = revision;
            if (expected <= 0)
                return;
            m_TotalCount += expected;
            m_AudioCount += expected - 1;
        }
    }

    public double GetLossRate()
    {
        lock (m_Lock)
        {
            var rate = m_TotalCount == 0 ? 0 : (double)m_AudioCount / m_TotalCount;
            m_TotalCount = m_AudioCount = 0;
            return rate;
        }
    }

    /// <summary>Call it when the next packet doesn't follow the last one.</summary>
    public void AudioRefresh() => m_LastRevision = 0;

    public void Reset()
    {
        lock (m_Lock)
            m_LastRevision = m_TotalCount = m_AudioCount = 0;
    }
}
