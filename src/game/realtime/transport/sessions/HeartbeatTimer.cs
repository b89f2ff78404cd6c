namespace Quorix.Vantu;

public interface IHeartbeatConfig
{
    TimeSpan Interval { get; set; }
    TimeSpan Timeout { get; set; }

    /// <summary>No ping is sent when the session has received data within this time and has sent other data since the last ping.</summary>
    TimeSpan PingReduceTime { get; set; }

    /// <summary>The most that one update adds to the timers, so that a program that slept doesn't find all its sessions timed out.</summary>
    TimeSpan MaximumDeltaTime { get; set; }
}

/// <summary>
/// Says when a session must ping, and when its server has been silent for too long. The owner's thread updates it once a frame;
/// the session's threads only tell it that something came or went.
/// </summary>
public sealed class HeartbeatTimer : IHeartbeatConfig
{
    public Action? OnSend;
    public Action? OnTimeout;

    readonly TimeProvider m_Clock;
    TimeSpan m_Interval,
        m_Timeout,
        m_PingReduceTime;
    TimeSpan m_TimeoutTimer,
        m_SendTimer;
    long m_Prev;
    volatile bool m_ResetTimeoutTimer = true,
        m_ResetSendTimer = true,
        m_CanPingReduce;

    public HeartbeatTimer(TimeSpan interval, TimeSpan timeout, TimeSpan pingReduceTime, TimeProvider clock)
    {
        m_Clock = clock;
        m_Prev = clock.GetTimestamp();
        m_Interval = interval;
        m_PingReduceTime = pingReduceTime;
        Timeout = timeout;
    }

    public TimeSpan MaximumDeltaTime { get; set; } = TimeSpan.FromMilliseconds(Constants.HeartbeatMaximumDeltaTime);

    public TimeSpan Interval
    {
        get => m_Interval;
        set
        {
            m_Interval = value;
            if (m_SendTimer > value)
                m_SendTimer = value;
        }
    }

    public TimeSpan Timeout
    {
        get => m_Timeout;
        set
        {
            m_Timeout = value;
            m_TimeoutTimer = TotalTimeout;
        }
    }

    public TimeSpan PingReduceTime
    {
        get => m_PingReduceTime;
        set
        {
            m_PingReduceTime = value;
            m_TimeoutTimer = TotalTimeout;
        }
    }

    public bool CanResetPingInterval => m_CanPingReduce;
    TimeSpan TotalTimeout => m_Timeout + m_PingReduceTime;

    public void ResetTimeoutTimer() => m_ResetTimeoutTimer = true;

    public void TryResetPingInterval()
    {
        if (m_CanPingReduce)
            m_ResetSendTimer = true;
    }

    public void Update()
    {
        var now = m_Clock.GetTimestamp();
        var delta = m_Clock.GetElapsedTime(m_Prev, now);
        if (delta > MaximumDeltaTime)
            delta = MaximumDeltaTime;
        m_Prev = now;

        // Whoever only listens must ping all the same: what arrives restarts the time-out alone.
        m_TimeoutTimer = m_ResetTimeoutTimer ? TotalTimeout : m_TimeoutTimer - delta;
        m_SendTimer = m_ResetSendTimer ? m_Interval : m_SendTimer - delta;
        m_ResetTimeoutTimer = m_ResetSendTimer = false;
        m_CanPingReduce = m_TimeoutTimer > m_Timeout;
        if (m_TimeoutTimer < TimeSpan.Zero)
        {
            OnTimeout?.Invoke();
        }
        else if (m_SendTimer < TimeSpan.Zero)
        {
            m_SendTimer = m_Interval;
            OnSend?.Invoke();
        }
    }
}
