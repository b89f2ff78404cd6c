namespace Quorix.RUDP;

/// <summary>
/// Holds sent reliable packets until the peer acknowledges them. It sends a few at a time, and repeats them if necessary.
/// Thread-safe.
/// </summary>
public sealed class SlidingWindow(RUDPManager manager)
{
    const int WindowMax = 32;
    static readonly TimeSpan ResendAfter = TimeSpan.FromSeconds(1);

    readonly Queue<Packet> m_Packets = new();
    readonly Dictionary<uint, Packet> m_WaitForAck = [];
    uint m_SendSeq;

    public bool IsEmpty
    {
        get
        {
            lock (m_Packets)
                return m_Packets.Count == 0 && m_WaitForAck.Count == 0;
        }
    }

    public void Enqueue(Packet packet)
    {
        lock (m_Packets)
        {
            packet.Seq = m_SendSeq++;
            m_Packets.Enqueue(packet);
            Process();
        }
    }

    public void Ack(uint seq)
    {
        lock (m_Packets)
            if (m_WaitForAck.Remove(seq))
                Process();
    }

    /// <summary>Drops all packets that wait for an acknowledgement. Called when the peer has left.</summary>
    public void Clear()
    {
        lock (m_Packets)
        {
            m_Packets.Clear();
            m_WaitForAck.Clear();
        }
    }

    /// <summary>True when the peer doesn't answer any more.</summary>
    public bool ProcessTimeouts()
    {
        lock (m_Packets)
            foreach (var packet in m_WaitForAck.Values)
            {
                if (manager.Clock.GetElapsedTime(packet.SentAt) <= ResendAfter)
                    continue;
                if (packet.Resend++ > RUDPConnection.ResendMax)
                    return true;
                packet.SentAt = manager.Clock.GetTimestamp();
                manager.Send(packet);
            }
        return false;
    }

    void Process()
    {
        while (m_WaitForAck.Count < WindowMax && m_Packets.TryPeek(out var packet))
        {
            // A peer closes as soon as it is asked to: everything else must have arrived by then.
            if (packet.Has(PacketType.Fin) && m_WaitForAck.Count > 0)
                return;
            m_Packets.Dequeue();
            m_WaitForAck.Add(packet.Seq, packet);
            packet.SentAt = manager.Clock.GetTimestamp();
            manager.Send(packet);
        }
    }
}
