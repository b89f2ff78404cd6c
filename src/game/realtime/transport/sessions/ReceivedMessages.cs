namespace Quorix.Vantu;

/// <summary>Messages on their way from a session's receiving thread to the owner's `Dispatch`. However much arrives meanwhile, they take no more than `MaxSize` bytes.</summary>
sealed class ReceivedMessages
{
    public const int MaxSize = 1 << 24;

    /// <summary>The estimated memory of a message in bytes, without its payload.</summary>
    const int Overhead = 64;

    readonly Queue<Message> m_Queue = new();
    int m_Size;
    bool m_Closed;

    public int Count
    {
        get
        {
            lock (m_Queue)
                return m_Queue.Count;
        }
    }

    /// <summary>False, and the message lost, when there is no room.</summary>
    public bool TryAdd(in Message message)
    {
        lock (m_Queue)
        {
            if (m_Size >= MaxSize)
                return false;
            m_Size += message.PayloadSize + Overhead;
            m_Queue.Enqueue(message);
            return true;
        }
    }

    /// <summary>Adds a message as soon as there is room.</summary>
    public void Add(in Message message)
    {
        lock (m_Queue)
            while (!TryAdd(message) && !m_Closed)
                Monitor.Wait(m_Queue);
    }

    public bool TryTake(out Message message)
    {
        lock (m_Queue)
        {
            if (!m_Queue.TryDequeue(out message))
                return false;
            m_Size -= message.PayloadSize + Overhead;
            Monitor.PulseAll(m_Queue);
            return true;
        }
    }

    /// <summary>Releases threads that wait for room.</summary>
    public void Close()
    {
        lock (m_Queue)
        {
            m_Closed = true;
            Monitor.PulseAll(m_Queue);
        }
    }
}
