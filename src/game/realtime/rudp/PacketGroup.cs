using System.Net;
using System.Net.Sockets;

namespace Quorix.RUDP;

/// <summary>Datagrams that leave together. Linux takes several of one length to one peer in a single call, which costs little more than one of them alone.</summary>
sealed class PacketGroup(Socket socket)
{
    const int Most = 16,
        UdpLevel = 17,
        SegmentSizeOption = 103;

    readonly byte[] m_Datagrams = new byte[Most * Packet.BufferSize];
    SocketAddress? m_To;
    int m_Size,
        m_End,
        m_SegmentSize;
    bool m_TakesSeveral = OperatingSystem.IsLinux();

    /// <summary>False when the packet must leave with the next group.</summary>
    public bool TryAdd(Packet packet)
    {
        if (m_End + Packet.BufferSize > m_Datagrams.Length)
            return false;
        var size = Packet.Write(packet, m_Datagrams.AsSpan(m_End));
        if (m_End > 0 && (!m_TakesSeveral || size != m_Size || !packet.To.Equals(m_To)))
            return false;
        m_To = packet.To;
        m_Size = size;
        m_End += size;
        return true;
    }

    public void Send()
    {
        var isOne = m_End == m_Size;
        try
        {
            SetSegmentSize(isOne ? 0 : m_Size);
            socket.SendTo(m_Datagrams.AsSpan(0, m_End), SocketFlags.None, m_To!);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // These datagrams are lost, as datagrams are. Not every network takes several at once.
            if (!isOne)
                m_TakesSeveral = false;
        }
        m_End = 0;
    }

    void SetSegmentSize(int size)
    {
        if (size == m_SegmentSize)
            return;
        socket.SetRawSocketOption(UdpLevel, SegmentSizeOption, BitConverter.GetBytes(size));
        m_SegmentSize = size;
    }
}
