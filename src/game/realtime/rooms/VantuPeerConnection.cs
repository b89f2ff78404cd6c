using Quorix.Sync;

namespace Brevant.Vantu;

/// <summary>The connection to all other peers of a room. It doesn't fail by itself: the room's client reconnects, or leaves the room.</summary>
public sealed class VantuPeerConnection(IVantuTransport transport) : PeerConnection
{
    readonly Writer m_Writer = new();
    readonly Queue<Operation> m_Operations = [];

    public override bool Disconnected => false;

    public override void Send(Operation operation) => transport.SendOperation(Encode(operation));

    public override void SendUnreliable(Operation operation) => transport.SendUnreliableOperation(Encode(operation));

    public override void Dispatch(Peer peer)
    {
        while (m_Operations.TryDequeue(out var operation))
            peer.Receive(operation);
    }

    /// <summary>Takes a batch of operations apart.</summary>
    public void Receive(byte[] data)
    {
        for (var reader = new Reader(data); reader.HasData; )
            m_Operations.Enqueue(reader.ReadOperation());
    }

    Writer Encode(Operation operation)
    {
        m_Writer.Clear();
        m_Writer.Write(operation);
        return m_Writer;
    }
}
