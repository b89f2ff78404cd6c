namespace Quorix.RUDP;

/// <summary>Hands things from any thread to one that waits for them.</summary>
public sealed class BlockingQueue<T>
{
    readonly Queue<T> m_Queue = new();

    public int Count
    {
        get
        {
            lock (m_Queue)
                return m_Queue.Count;
        }
    }

    public void Enqueue(T item)
    {
        lock (m_Queue)
        {
            m_Queue.Enqueue(item);
            if (m_Queue.Count == 1)
                Monitor.PulseAll(m_Queue);
        }
    }

    public T Dequeue()
    {
        lock (m_Queue)
        {
            while (m_Queue.Count == 0)
                Monitor.Wait(m_Queue);
            return m_Queue.Dequeue();
        }
    }
}
