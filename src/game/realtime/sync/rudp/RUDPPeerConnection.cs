/*
 * Operations wait in two queues until the transport's Send calls Process; Send and SendUnreliable
 * only enqueue them and schedule this connection. Process packs each queue into batches through
 * one shared writer and passes each batch to the RUDP connection before the next one overwrites
 * it. On the way in, Dispatch reads the same layout and gives the operations to the peer.
 */
using Quorix.RUDP;

namespace Quorix.Sync;

/// <summary>Sends operations in batches: their count, then one after another.</summary>
public sealed class RUDPPeerConnection(RUDPTransport transport, RUDPConnection connection) : PeerConnection
{
    /// <summary>A batch is only longer when a single operation is.</summary>
    const int MaxBatchSize = 1024;

    readonly Queue<Operation> m_ReliableQueue = [],
        m_UnreliableQueue = [];
    readonly Writer m_Writer = new(MaxBatchSize);

    public override bool Disconnected => connection.Disconnected;

    public override void Send(Operation operation) => Add(m_ReliableQueue, operation);

    public override void SendUnreliable(Operation operation) => Add(m_UnreliableQueue, operation);

    /// <summary>A batch that can't be read is dropped alone.</summary>
    public override void Dispatch(Peer peer)
    {
        // The try stands inside the loop, so a bad batch doesn't keep the next ones from being
        // read. Operations ahead of the unreadable one have already reached the peer.
        while (connection.Read() is { } batch)
            try
            {
                var reader = new Reader(batch);
                for (var left = reader.ReadInt(); left > 0; left--)
                    peer.Receive(reader.ReadOperation());
            }
            catch (ArgumentException error)
            {
                ObjSync.Log.Error("a batch of {0} is dropped. {1}", this, error);
            }
    }

    /// <summary>Sends the queued operations, the reliable ones first.</summary>
    public void Process()
    {
        while (ProcessQueue(m_ReliableQueue))
            connection.Send(m_Writer.Buffer, m_Writer.Current);
        while (ProcessQueue(m_UnreliableQueue))
            connection.SendUnreliable(m_Writer.Buffer, m_Writer.Current);
    }

    public override string ToString() => $"rudp://{connection.RemoteEndPoint}";

    void Add(Queue<Operation> queue, Operation operation)
    {
        ArgumentNullException.ThrowIfNull(operation);
        queue.Enqueue(operation);
        transport.Schedule(this);
    }

    /// <summary>Fills the writer with as many operations as fit.</summary>
    bool ProcessQueue(Queue<Operation> queue)
    {
        if (queue.Count == 0)
            return false;
        m_Writer.Clear();
        var count = 0;
        // Holds the place of the count, which is only known after the loop.
        m_Writer.Write(count);
        while (m_Writer.Current < MaxBatchSize && queue.TryPeek(out var operation))
        {
            var start = m_Writer.Current;
            m_Writer.Write(operation);
            // At 1000 bytes, an operation of 50 would end at 1050: the writer goes back to 1000
            // and the operation stays queued for the next batch. A first operation is kept
            // whatever its size, or it would block the queue forever.
            if (count > 0 && m_Writer.Current >= MaxBatchSize)
            {
                m_Writer.Current = start;
                break;
            }
            queue.Dequeue();
            count++;
        }
        var end = m_Writer.Current;
        // Overwrites the placeholder, then restores the end, because Process takes Current as the
        // length to send.
        m_Writer.Current = 0;
        m_Writer.Write(count);
        m_Writer.Current = end;
        return true;
    }
}
