using System.Net;
using System.Net.Sockets;
using Quorix.Vantu.Debugs;

namespace Quorix.Vantu;

/// <summary>Datagrams to one server and from it alone. The configuration can lose and delay them.</summary>
public sealed class UdpSocket : IDisposable
{
    readonly Socket m_Client;
    readonly UdpDebugConfig m_DebugConfig;
    readonly TimeProvider m_Clock;

    /// <summary>Datagrams that were received and are held back, by the time when they are due.</summary>
    readonly PriorityQueue<byte[], long> m_DelayBuffer = new();

    public UdpSocket(IPEndPoint server, UdpDebugConfig debugConfig, TimeProvider clock)
    {
        m_DebugConfig = debugConfig;
        m_Clock = clock;
        m_Client = new Socket(server.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        // From now on the system hands out what this address sends, and nothing else.
        m_Client.Connect(server);
    }

    public void Send(ReadOnlySpan<byte> datagram)
    {
        if (m_DebugConfig.Loss.TrySendLoss())
            return;
        if (m_DebugConfig.SendDelay.TryDelay())
            SendLater(datagram.ToArray(), m_DebugConfig.SendDelay.GetDelayTime());
        else
            SendNow(datagram);
    }

    async void SendLater(byte[] datagram, TimeSpan delay)
    {
        await Task.Delay(delay, m_Clock).ConfigureAwait(false);
        try
        {
            SendNow(datagram);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // Nobody waits for this datagram: an error would end the program.
        }
    }

    void SendNow(ReadOnlySpan<byte> datagram)
    {
        try
        {
            m_Client.Send(datagram);
        }
        catch (SocketException error) when (IsRefusal(error)) { }
    }

    /// <summary>Waits for the next datagram and gives its size.</summary>
    public int Read(byte[] recvBuffer)
    {
        while (true)
        {
            if (TryTakeDelayed(recvBuffer, out var size))
                return size;
            if (m_DelayBuffer.Count > 0 && !m_Client.Poll(TimeSpan.FromMilliseconds(10), SelectMode.SelectRead))
                continue;
            try
            {
                size = m_Client.Receive(recvBuffer);
            }
            catch (SocketException error) when (IsRefusal(error) || error.SocketErrorCode == SocketError.MessageSize)
            {
                continue;
            }
            if (m_DebugConfig.Loss.TryReceiveLoss())
                continue;
            if (!m_DebugConfig.ReceiveDelay.TryDelay())
                return size;
            m_DelayBuffer.Enqueue(
                recvBuffer[..size],
                m_Clock.GetTimestamp()
                    + (long)(m_DebugConfig.ReceiveDelay.GetDelayTime().TotalSeconds * m_Clock.TimestampFrequency)
            );
        }
    }

    bool TryTakeDelayed(byte[] recvBuffer, out int size)
    {
        size = 0;
        if (!m_DelayBuffer.TryPeek(out var datagram, out var due) || due > m_Clock.GetTimestamp())
            return false;
        m_DelayBuffer.Dequeue();
        datagram.CopyTo(recvBuffer, 0);
        size = datagram.Length;
        return true;
    }

    /// <summary>An ICMP "port unreachable" counts as one lost datagram, not as the end: anybody could forge it.</summary>
    static bool IsRefusal(SocketException error) =>
        error.SocketErrorCode is SocketError.ConnectionRefused or SocketError.ConnectionReset;

    public void Dispose() => m_Client.Dispose();
}
