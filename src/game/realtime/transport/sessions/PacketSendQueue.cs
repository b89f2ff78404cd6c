namespace Quorix.Vantu;

/// <summary>Holds back what is sent, so that a frame's messages leave together.</summary>
public interface IBufferingController
{
    /// <summary>Held messages leave by themselves before they exceed what fits into one write.</summary>
    bool AutoFlushIfExceedFlushSize { get; set; }
    bool IsBuffering { get; }
    void Start();
    void End();
    void Flush();
}

/// <summary>
/// Messages on their way from the owner's thread to the session's sending thread. Only `Dequeue` and `HasSendMessage` belong to the latter.
/// Once it is disposed, what is sent is dropped: a session may end between any two calls of its owner.
/// </summary>
public sealed class PacketSendQueue : IBufferingController, IDisposable
{
    readonly Queue<Message> m_SendQueue = new();
    readonly Queue<Message> m_BufferingQueue = new();
    int m_BufferingSize;
    volatile bool m_Disposed;
    bool m_IsBuffering;

    public bool AutoFlushIfExceedFlushSize { get; set; }

    public bool IsBuffering
    {
        get => m_IsBuffering;
        set
        {
            if (value)
                Start();
            else
                End();
        }
    }

    public bool HasSendMessage
    {
        get
        {
            lock (m_SendQueue)
                return m_SendQueue.Count > 0;
        }
    }

    public void Enqueue(in Message message, int flushSize, bool sendImmediately = false)
    {
        if (m_Disposed)
            return;
        if (!m_IsBuffering || sendImmediately)
        {
            lock (m_SendQueue)
            {
                m_SendQueue.Enqueue(message);
                if (m_SendQueue.Count == 1)
                    Monitor.PulseAll(m_SendQueue);
            }
            return;
        }
        var size = message.GetFrameSize();
        if (AutoFlushIfExceedFlushSize && flushSize < m_BufferingSize + size)
            FlushBuffering();
        m_BufferingSize += size;
        m_BufferingQueue.Enqueue(message);
    }

    /// <summary>Sends a message past everything that is held back.</summary>
    public void EnqueueImmediate(in Message message) => Enqueue(message, -1, true);

    public void FlushBuffering()
    {
        if (m_Disposed || m_BufferingQueue.Count == 0)
            return;
        m_BufferingSize = 0;
        lock (m_SendQueue)
        {
            while (m_BufferingQueue.TryDequeue(out var message))
                m_SendQueue.Enqueue(message);
            Monitor.PulseAll(m_SendQueue);
        }
    }

    /// <summary>Waits for a message. Once the queue is disposed it throws, whatever is left.</summary>
    public Message Dequeue()
    {
        lock (m_SendQueue)
        {
            while (m_SendQueue.Count == 0 && !m_Disposed)
                Monitor.Wait(m_SendQueue);
            ObjectDisposedException.ThrowIf(m_Disposed, this);
            return m_SendQueue.Dequeue();
        }
    }

    public void Start() => m_IsBuffering = true;

    public void End()
    {
        if (!m_IsBuffering)
            return;
        m_IsBuffering = false;
        FlushBuffering();
    }

    public void Flush() => FlushBuffering();

    public void Dispose()
    {
        m_Disposed = true;
        lock (m_SendQueue)
            Monitor.PulseAll(m_SendQueue);
    }
}
