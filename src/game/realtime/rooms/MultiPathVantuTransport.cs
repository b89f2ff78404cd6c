using Quorix.Sync;

namespace Brevant.Vantu;

/// <summary>Takes encoded operations, one in each writer.</summary>
public interface IVantuTransport
{
    void SendOperation(Writer writer);
    void SendUnreliableOperation(Writer writer);
}

/// <summary>Carries the object synchronisation over a room, in batches, and tells it who is there. Making one joins the room.</summary>
public sealed class MultiPathVantuTransport : Transport, IVantuTransport
{
    public const short ReliableMessage = 1003,
        UnreliableMessage = 1004;
    const float SendCacheCommandTime = 3;

    /// <summary>The most bytes of a datagram's payload.</summary>
    const int MaxUnreliableSize = 1168;

    readonly Queue<Action<IClientTransportHandler>> m_PeerEvents = [];
    readonly HashSet<string> m_PeerIds = [];
    readonly Identifier m_SelfId;
    readonly Writer m_Writer = new(1024),
        m_UnreliableWriter;
    MultiPathVantuClient? m_Client;
    VantuPeerConnection? m_ServerConnection;
    ObjSyncClient? m_Objects;
    float m_SendCacheCommandTimer = SendCacheCommandTime;

    public MultiPathVantuTransport(MultiPathVantuClient client)
    {
        m_Client = client;
        m_SelfId = Identifier.Create(client.SelfId);
        m_UnreliableWriter = new Writer(MaxMessageSize);
        client.OnReceiveMessage += OnMessage;
        client.OnUpdateMainConnection += Join;
        client.Peer.OnAdd += OnAddPeer;
        client.Peer.OnRemove += OnRemovePeer;
        client.Peer.OnChangeStatus += OnChangePeerStatus;
        client.OnSyncDeleteObject += OnSyncDeleteObject;
        client.StartService();
    }

    /// <summary>Bytes of a batch. A longer operation travels alone.</summary>
    public int MaxMessageSize => 1024;

    public override PeerConnection ConnectToServer()
    {
        m_ServerConnection = new VantuPeerConnection(this);
        if (m_Client!.IsConnection)
            Join();
        return m_ServerConnection;
    }

    /// <summary>The batches leave with `Dispatch`.</summary>
    public override void Send() { }

    public override void Dispatch(ITransportHandler handler)
    {
        if (!m_Client.Exists())
            return;
        m_Objects = handler as ObjSyncClient;
        m_SendCacheCommandTimer -= Clock.RealDelta;
        if (m_SendCacheCommandTimer < 0)
        {
            m_SendCacheCommandTimer = SendCacheCommandTime;
            m_Client.Command.SendCache();
        }
        while (m_PeerEvents.TryDequeue(out var tell))
            if (handler is IClientTransportHandler client)
                tell(client);
        if (m_ServerConnection?.Peer is not { } peer)
            return;
        m_ServerConnection.Dispatch(peer);
        Flush(m_Writer, ReliableMessage);
        Flush(m_UnreliableWriter, UnreliableMessage);
        while (peer.Read() is { } operation)
            handler.OnOperation(operation, operation.GetReader(), peer);
        if (!m_Client.IsDisconnected)
            return;
        handler.OnDisconnect(peer);
        Dispose();
    }

    public override void Dispose()
    {
        if (m_Client.Exists())
            m_Client.Dispose();
        m_Client = null;
    }

    public void SendOperation(Writer writer) => Add(writer, m_Writer, ReliableMessage);

    /// <summary>Sends an operation unreliably. One that is too long for a datagram is sent reliably.</summary>
    public void SendUnreliableOperation(Writer writer)
    {
        if (writer.Current > MaxUnreliableSize)
            SendOperation(writer);
        else
            Add(writer, m_UnreliableWriter, UnreliableMessage);
    }

    void Add(Writer operation, Writer batch, short serviceId)
    {
        if (batch.Current + operation.Current > MaxMessageSize)
            Flush(batch, serviceId);
        batch.Write(operation.Buffer, operation.Current);
    }

    void Flush(Writer batch, short serviceId)
    {
        if (batch.Current == 0)
            return;
        if (m_Client.Exists())
            m_Client.SendMessage(serviceId, batch.ToBuffer(), serviceId == ReliableMessage);
        batch.Clear();
    }

    void OnMessage(short serviceId, byte[] data, bool reliable)
    {
        if (serviceId is ReliableMessage or UnreliableMessage)
            m_ServerConnection?.Receive(data);
    }

    /// <summary>When the room has another main path, or it is back, everybody tells again what he has.</summary>
    void Join()
    {
        foreach (var peer in m_Client!.Peer.GetAll())
        {
            OnAddPeer(peer);
            OnChangePeerStatus(peer);
        }
        var query = new Operation(OperationType.QueryObjects);
        query.SetFrom(m_SelfId);
        m_ServerConnection?.Send(query);
    }

    void OnAddPeer(VantuPeer peer)
    {
        if (m_PeerIds.Add(peer.Id))
            m_PeerEvents.Enqueue(handler => handler.OnAddPeer(peer.Identifier, peer.IsSelf));
    }

    /// <summary>Tells the object synchronisation that a peer has left. The owner is skipped, since the room ends with him.</summary>
    void OnRemovePeer(VantuPeer peer)
    {
        if (!peer.IsHost && m_PeerIds.Remove(peer.Id))
            m_PeerEvents.Enqueue(handler => handler.OnRemovePeer(peer.Identifier));
    }

    /// <summary>Asks a peer that has reconnected to delete the objects that he doesn't own any more.</summary>
    void OnChangePeerStatus(VantuPeer peer)
    {
        if (peer.IsSelf)
            return;
        var owned = GetObjectIds(peer.Identifier).ToArray();
        if (owned.Length > 0)
            m_Client!.SyncDeleteObject(peer.Id, owned);
    }

    void OnSyncDeleteObject(string from, Guid[] list)
    {
        var mine = GetObjectIds(m_SelfId).ToHashSet();
        foreach (var id in list)
        {
            if (mine.Contains(id))
                continue;
            var deletion = new Operation(OperationType.DeleteObject);
            deletion.SetFrom(m_SelfId);
            deletion.Write(new Identifier(id.ToByteArray()));
            m_ServerConnection?.Send(deletion);
        }
    }

    IEnumerable<Guid> GetObjectIds(Identifier owner) =>
        m_Objects
            ?.Objects.Where(target => target.Owner == owner)
            .Select(target => new Guid(target.Identifier.ToByteArray()))
        ?? [];
}
