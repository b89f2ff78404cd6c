namespace Quorix.Pelloma.Media;

/// <summary>The live's clock, which follows the audible audio. Between two packets it runs on by itself for a moment. It only goes back after an explicit jump.</summary>
public sealed class AudioPlayerTimer(AudioTrackPlayer player, float initialBufferTime) : IMediaTimer
{
    /// <summary>Seconds without a new packet after which the time stands still.</summary>
    const float LongestDelta = 0.2f;
    const int AllowedFrames = 5;

    /// <summary>Used by the audio thread, which sets the current packet, and by the main thread, which advances the time.</summary>
    readonly Lock m_Lock = new();
    BufferTimeCalculator? m_BufferTime;
    long m_Tick;
    float m_Delta;
    bool m_WaitTick;

    public float BufferTime => m_BufferTime?.Time ?? initialBufferTime;

    /// <summary>How far ahead of the clock the sound that has arrived may lie, in milliseconds.</summary>
    public float AllowDelayTime => player.FrameSize * AllowedFrames + BufferTime;
    public long Latency => player.Latency;
    public bool IsRunning => player.IsPlaying;
    public long Tick => Position - Latency;
    public long DelayTick => player.LastReceiveTick - Position is var ahead && ahead > AllowDelayTime ? ahead : 0;

    long Position
    {
        get
        {
            lock (m_Lock)
                return m_Tick + (int)(m_Delta * 1000);
        }
    }

    public void SetBufferTime(BufferTimeCalculator? calculator) => m_BufferTime = calculator;

    /// <summary>Called in each frame.</summary>
    public void Update()
    {
        lock (m_Lock)
            if (!m_WaitTick && player.IsPlaying && m_Delta < LongestDelta)
                m_Delta += Clock.Delta;
    }

    public void Start()
    {
        Reset();
        player.Play();
    }

    public void Stop()
    {
        player.Stop();
        Reset();
    }

    /// <summary>Called when a packet of this time begins. A clock that is further already waits.</summary>
    public void SetPlayingTick(long tick)
    {
        lock (m_Lock)
        {
            m_WaitTick = m_Tick + m_Delta * 1000 > tick;
            if (!m_WaitTick)
            {
                m_Tick = tick;
                m_Delta = 0;
            }
        }
    }

    public void SetTick(long tick)
    {
        player.SetTick(tick);
        lock (m_Lock)
        {
            m_Tick = tick;
            m_Delta = 0;
            m_WaitTick = false;
        }
    }

    public void Refresh()
    {
        LivePerformance.AudioRefresh();
        if (player.LastReceiveTick is not 0 and var newest)
            SetTick(newest - (long)MathF.Round(BufferTime));
    }

    void Reset()
    {
        lock (m_Lock)
            m_Delta = 0;
    }
}
