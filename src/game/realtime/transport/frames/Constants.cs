/*
 * Holds the protocol version together with the limits and default settings of the TCP and UDP
 * sessions.
 */
namespace Quorix.Vantu;

/// <summary>Sizes in bytes, times in milliseconds.</summary>
public static class Constants
{
    /// <summary>
    /// ReliableHelloRequest sends it as the first byte after the frame header.
    /// </summary>
    public const byte ProtocolVersion = 1;

    /// <summary>The TCP session treats a longer frame as a corrupt stream.</summary>
    public const int TcpMaxPayloadLength = 1 << 24;
    /// <summary>
    /// The two warning sizes at the end are the starting values of TcpDebugConfig.
    /// </summary>
    public const int TcpFrameBufferInitSize = 4096,
        UdpFrameBufferSize = 2048,
        UdpMaxMessageSize = 1232,
        ThreadStopWaitTimeout = 500,
        TcpDefaultHeartbeatInterval = 5000,
        TcpDefaultHeartbeatTimeout = 15000,
        TcpDefaultSendThreadSleepTime = -1,
        TcpDefaultMaxFlushSize = 1232,
        TcpDefaultMaxSendBatchCount = int.MaxValue,
        UdpDefaultHeartbeatInterval = 2000,
        UdpDefaultHeartbeatTimeout = 15000,
        UdpDefaultSendThreadSleepTime = -1,
        UdpDefaultMaxFlushSize = 1232,
        UdpDefaultMaxSendBatchCount = int.MaxValue,
        HeartbeatMaximumDeltaTime = 2000,
        HeartbeatPingReduceTime = 3000,
        TcpDefaultWarningSendBufferSize = 10240,
        TcpDefaultWarningReceiveBufferSize = 10240;
}
