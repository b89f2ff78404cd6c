using Quorix.Vantu.Debugs;

namespace Quorix.Vantu;

/// <summary>How a client connects. It is read once, by `VantuClient.Connect`.</summary>
public class InitConfig
{
    public bool TcpNoDelay = true;

    /// <summary>The timeout for the TCP connection; zero means the system's default.</summary>
    public TimeSpan TcpConnectTimeout = TimeSpan.Zero;

    /// <summary>The time for each of TLS, the hello and the fallback.</summary>
    public TimeSpan TcpHandshakeTimeout = TimeSpan.FromMilliseconds(5000);
    public int UdpHandshakeMaxRetryCount = 5;
    public TimeSpan UdpHandshakeTimeout = TimeSpan.FromMilliseconds(500);
    public bool DisableTcpFallback;
    public TcpDebugConfig TcpDebug = new();
    public UdpDebugConfig UdpDebug = new();

    /// <summary>The clock for all time-outs and heartbeats of the client.</summary>
    public TimeProvider Clock = TimeProvider.System;
}
