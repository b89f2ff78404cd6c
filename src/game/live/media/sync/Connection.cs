/*
 * Runs one UDP socket from several threads: a background thread receives, a timer sends signed
 * requests, and the owner's frame calls Update and Read. Received data waits in a queue with its
 * own lock, while m_Lock makes sending and disposal exclude each other. Socket errors, heartbeat
 * silence and a leave command end in Dispose, after which the owner needs a new Connection.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Quorix.Logging;

namespace Dorne;

/// <summary>A connection to the live sync service, until `Dispose`. It repeats its connection request, which also serves as a heartbeat.</summary>
public sealed class Connection : IDisposable
{
    internal static readonly LogContext Log = LibraryLogs.Context.CreateContext("dorne", LogForwardMode.Mixed);

    /// <summary>
    /// More than the largest payload a UDP datagram can carry over IPv4, so none is cut off in the
    /// buffer.
    /// </summary>
    const int LongestDatagram = 65536;

    readonly Param m_Param;
    readonly Socket m_Socket;
    readonly IPEndPoint m_Remote;
    readonly Queue<byte[]> m_Received = [];
    readonly Lock m_Lock = new();
    readonly Timer m_Timer;
    /// <summary>
    /// Starts at creation, so a service that never sends a heartbeat also runs into the time-out.
    /// </summary>
    long m_LastHeartbeat = Stopwatch.GetTimestamp();
    long m_ReceivedCount;
    /// <summary>
    /// Changed only under m_Lock. The packet carries its low 16 bits, so 65535 is followed by 0.
    /// </summary>
    int m_Seq;
    /// <summary>
    /// Volatile because the receive thread, the timer and the frame read it without the lock.
    /// </summary>
    volatile bool m_IsDisposed;

    /// <summary>Times are milliseconds; a heartbeat time-out below 1 means none, a buffer size of 0 the system's. `ToString` leaves out the key.</summary>
    public sealed record Param(
        string Id,
        long ChannelID,
        string SecurityKey,
        string RemoteAddress,
        int RemotePort,
        int HbInterval,
        int DisconnectThreadhold,
        int HeartbeatTimeout,
        int BufferSize,
        int HbSequenceNo
    )
    {
        public override string ToString() =>
            $"id: {Id}, channel: {ChannelID}, remoteAddr: {RemoteAddress}, remotePort: {RemotePort}, hbInterval: {HbInterval}, "
            + $"disconnectThreadhold: {DisconnectThreadhold}, heartBeatTimeout: {HeartbeatTimeout}, bufferSize: {BufferSize}, hbSequenceNo: {HbSequenceNo}";
    }

    public Connection(Param param)
    {
        m_Param = param;
        HbSequenceNo = param.HbSequenceNo;
        // A literal address is used as it is; a name is looked up, which blocks the caller, and
        // its first address is taken.
        var address = IPAddress.TryParse(param.RemoteAddress, out var parsed)
            ? parsed
            : Dns.GetHostAddresses(param.RemoteAddress)[0];
        m_Remote = new IPEndPoint(address, param.RemotePort);
        m_Socket = new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        if (param.BufferSize > 0)
            m_Socket.SendBufferSize = m_Socket.ReceiveBufferSize = param.BufferSize;
        // Datagrams from anybody else don't get in.
        m_Socket.Connect(m_Remote);
        new Thread(Receive) { IsBackground = true, Name = "live sync service" }.Start();
        // The first request leaves at once, the others every HbInterval milliseconds.
        m_Timer = new Timer(_ => RequestConnection(), null, 0, param.HbInterval);
    }

    /// <summary>The service has answered.</summary>
    public bool IsConnected => !m_IsDisposed && Interlocked.Read(ref m_ReceivedCount) > 0;
    public bool IsDisposed => m_IsDisposed;
    public bool IsRequestedRejoin { get; private set; }

    /// <summary>The number of the last request; the next connection goes on from there.</summary>
    public int HbSequenceNo { get; private set; }

    /// <summary>May be called from any thread.</summary>
    public void Write(CMD command, byte[] data)
    {
        try
        {
            // Under the lock, Dispose can't mark the connection between the check and the send,
            // and numbers leave in the order they were given.
            lock (m_Lock)
                if (!m_IsDisposed)
                    m_Socket.Send(new Packet(command, (ushort)++m_Seq, m_Param.ChannelID, data).Write());
        }
        catch (SocketException error)
        {
            Fail(error);
        }
    }

    /// <summary>Gives the oldest data that was received, or none.</summary>
    public byte[]? Read()
    {
        lock (m_Received)
            return m_Received.TryDequeue(out var data) ? data : null;
    }

    /// <summary>Called in each frame.</summary>
    public void Update()
    {
        // Only heartbeat packets renew this time, not relayed data. With 15000, a silence of 14999
        // ms passes and 15000 ms disposes the connection.
        var silence = Stopwatch.GetElapsedTime(Interlocked.Read(ref m_LastHeartbeat)).TotalMilliseconds;
        if (m_IsDisposed || m_Param.HeartbeatTimeout < 1 || silence < m_Param.HeartbeatTimeout)
            return;
        Log.Error("Heatbeat timeout. elapsedTime: {0}ms", silence);
        Dispose();
    }

    public void Dispose()
    {
        // Only the first caller gets past the flag, as the frame, the timer and the receive thread
        // may all come here.
        lock (m_Lock)
        {
            if (m_IsDisposed)
                return;
            m_IsDisposed = true;
        }
        m_Timer?.Dispose();
        // Also wakes the receive thread from its blocking call, which then throws and ends the
        // loop.
        m_Socket.Dispose();
    }

    /// <summary>
    /// Raises the number before signing: a connection that was given 7 sends 8 first.
    /// </summary>
    void RequestConnection() =>
        Write(
            CMD.IDRequestConnection,
            PacketRequestConnection.Sign(m_Param.Id, ++HbSequenceNo, m_Param.SecurityKey).Write()
        );

    void Receive()
    {
        var buffer = new byte[LongestDatagram];
        try
        {
            while (!m_IsDisposed)
                if (Packet.Read(buffer.AsSpan(0, m_Socket.Receive(buffer))) is { } packet)
                    Take(packet);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            Fail(error);
        }
    }

    void Take(Packet packet)
    {
        // Counted before the command is looked at, so any readable packet, even a heartbeat, makes
        // IsConnected true.
        Interlocked.Increment(ref m_ReceivedCount);
        switch (packet.CmdID)
        {
            case CMD.IDRelay:
                lock (m_Received)
                    m_Received.Enqueue(packet.Data);
                break;
            case CMD.IDHeartbeat:
                Interlocked.Exchange(ref m_LastHeartbeat, Stopwatch.GetTimestamp());
                break;
            case CMD.IDLeave:
                // Set before Dispose, so that a frame that sees the connection disposed also sees
                // why.
                IsRequestedRejoin = true;
                Dispose();
                break;
        }
    }

    void Fail(Exception error)
    {
        // After Dispose the receive thread's exception is the expected end and isn't logged as an
        // error.
        if (m_IsDisposed)
            return;
        Log.Error("{0}", error);
        Dispose();
    }
}
