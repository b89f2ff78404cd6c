namespace Quorix.Sync;

/// <summary>A participant of the object synchronisation, or the server that relays the operations.</summary>
public sealed class Peer
{
    readonly PeerConnection m_Connection;
    readonly Queue<Operation> m_Recv = [];

    public Peer(Identifier identifier, PeerConnection connection, bool isSelf)
    {
        Identifier = identifier;
        m_Connection = connection;
        IsSelf = isSelf;
        connection.Peer = this;
    }

    public Identifier Identifier { get; }
    public bool IsSelf { get; }
    public bool Disconnected => m_Connection.Disconnected;

    /// <summary>Seconds that the last `Ping` took, there and back; 0 before.</summary>
    public float Rtt { get; set; }

    public void Send(Operation operation)
    {
        if (operation.Reliable)
            m_Connection.Send(operation);
        else
            m_Connection.SendUnreliable(operation);
    }

    public void Receive(Operation operation) => m_Recv.Enqueue(operation);

    public Operation? Read() => m_Recv.TryDequeue(out var operation) ? operation : null;

    public override string ToString() => $"{m_Connection}?id={Identifier}";
}
