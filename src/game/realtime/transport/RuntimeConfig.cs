/*
 * Passes settings through to the TCP and UDP connections of a client, so that its user needs no
 * access to the connections themselves. `VantuClient` creates it at the end of connecting. Apart
 * from one flag, which `VantuClient` reads when a message listener throws, it stores no values:
 * getters and setters go straight to the connection concerned.
 */
using Quorix.Vantu.Debugs;

namespace Quorix.Vantu;

/// <summary>Settings of a connected client. A change takes effect at once. Without a UDP session, those for UDP are kept and change nothing.</summary>
public class RuntimeConfig(TcpConnection tcp, UdpConnection udp)
{
    readonly TcpConnection m_TCP = tcp;
    /// <summary>
    /// Must not be null, as the UDP properties use it unchecked. A client without a UDP session
    /// passes a connection that was never opened.
    /// </summary>
    readonly UdpConnection m_UDP = udp;

    /// <summary>An error in a listener leaves `Dispatch` instead of being logged.</summary>
    public bool IsThrowIfHandleCallbackException;

    /// <summary>
    /// Taken from the TCP connection, the one that each connected client has.
    /// </summary>
    public TimeProvider Clock => m_TCP.Clock;

    public bool TcpNoDelay
    {
        get => m_TCP.NoDelay;
        set => m_TCP.NoDelay = value;
    }
    /// <summary>
    /// `TcpHeartbeatInterval` and `TcpHeartbeatTimeout` work through this object, so they keep no
    /// copy that could differ from it.
    /// </summary>
    public IHeartbeatConfig TcpHeartbeat => m_TCP.HeartbeatConfig;
    public TimeSpan TcpHeartbeatInterval
    {
        get => TcpHeartbeat.Interval;
        set => TcpHeartbeat.Interval = value;
    }
    public TimeSpan TcpHeartbeatTimeout
    {
        get => TcpHeartbeat.Timeout;
        set => TcpHeartbeat.Timeout = value;
    }
    public TimeSpan TcpSendThreadSleepTime
    {
        get => m_TCP.SendThreadSleepTime;
        set => m_TCP.SendThreadSleepTime = value;
    }
    public int TcpMaxFlushSize
    {
        get => m_TCP.MaxFlushSize;
        set => m_TCP.MaxFlushSize = value;
    }
    public int TcpMaxSendBatchCount
    {
        get => m_TCP.MaxSendBatchCount;
        set => m_TCP.MaxSendBatchCount = value;
    }
    public TcpDebugConfig TcpDebug => m_TCP.DebugConfig;

    /// <summary>
    /// The counterpart for UDP: its interval and timeout are set apart from those of TCP.
    /// </summary>
    public IHeartbeatConfig UdpHeartbeat => m_UDP.HeartbeatConfig;
    public TimeSpan UdpHeartbeatInterval
    {
        get => UdpHeartbeat.Interval;
        set => UdpHeartbeat.Interval = value;
    }
    public TimeSpan UdpHeartbeatTimeout
    {
        get => UdpHeartbeat.Timeout;
        set => UdpHeartbeat.Timeout = value;
    }
    public TimeSpan UdpSendThreadSleepTime
    {
        get => m_UDP.SendThreadSleepTime;
        set => m_UDP.SendThreadSleepTime = value;
    }
    public int UdpMaxFlushSize
    {
        get => m_UDP.MaxFlushSize;
        set => m_UDP.MaxFlushSize = value;
    }
    public int UdpMaxSendBatchCount
    {
        get => m_UDP.MaxSendBatchCount;
        set => m_UDP.MaxSendBatchCount = value;
    }
    public int UdpMaxUserMessageSize
    {
        get => m_UDP.MaxUserMessageSize;
        set => m_UDP.MaxUserMessageSize = value;
    }
    public UdpDebugConfig UdpDebug => m_UDP.DebugConfig;
}
