namespace Quorix.RUDP;

/// <summary>Puts received reliable packets in order: each comes out once, after all before it.</summary>
public sealed class ReliableQueue
{
    /// <summary>How many packets may wait for a lost one. Those beyond come again.</summary>
    const uint Depth = 1 << 15;

    readonly Dictionary<uint, Packet> m_Packets = [];
    uint m_Cur = 1;

    /// <summary>False when there is no room, and the peer must send it again.</summary>
    public bool Enqueue(Packet packet)
    {
        if (SeqComp.Default.Compare(packet.Seq, m_Cur) < 0)
            return true;
        if (packet.Seq - m_Cur >= Depth)
            return false;
        m_Packets.TryAdd(packet.Seq, packet);
        return true;
    }

    public Packet? Dequeue()
    {
        if (!m_Packets.Remove(m_Cur, out var packet))
            return null;
        m_Cur++;
        return packet;
    }
}
