using Quorix.Vantu.Debugs;

namespace Quorix.Vantu;

/// How a client connects. It is read once, by `VantuClient.Connect`.
public class InitConfig
{
    public bool TcpNoDelay = true;

    /// The timeout for the TCP connection; zero means the system's default.
    public TimeSpan TcpConnectTimeout = TimeSpan.Zero;

    /// The time for each of TLS, the hello and the fallback.
    public TimeSpan TcpHandshakeTimeout = TimeSpan.FromMilliseconds(5000);
    public int UdpHandshakeMaxRetryCount = 5;
    public TimeSpan UdpHandshakeTimeout = TimeSpan.FromMilliseconds(500);
    public bool DisableTcpFallback;
    public TcpDebugConfig TcpDebug = new();
    public UdpDebugConfig UdpDebug = new();

    /// The clock for all time-outs and heartbeats of the client.
    public TimeProvider Clock = TimeProvider.System;
}
