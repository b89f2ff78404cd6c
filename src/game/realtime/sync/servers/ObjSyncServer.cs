using Quorix.Logging;

namespace Quorix.Sync;

/// <summary>The far side of the object synchronisation: introduces its peers to one another. What becomes of their operations is its subclasses' choice.</summary>
public abstract class ObjSyncServer : ObjSyncProtocol, IServerTransportHandler, ITransportHandler, IDisposable
{
    protected static readonly LogContext Log = ObjSync.Log;

    Transport? m_Transport;

    /// <summary>The peers, the newest first.</summary>
    protected LinkedList<Peer> Peers { get; } = [];

    public void SetTransport(Transport transport) => m_Transport = transport;

    public virtual void Dispose() => m_Transport?.Dispose();

    protected abstract ObjSyncProfile GetProfile();

    /// <summary>Called when the peer knows all others, and they know it.</summary>
    protected virtual void OnConnect(Peer peer) { }

    /// <summary>Called while the peer is still among the others.</summary>
    protected virtual void OnDisconnect(Peer peer) { }

    protected virtual void OnOperation(Operation operation, Reader reader, Peer from) { }

    /// <summary>Does one step: takes what has come and sends what it leads to.</summary>
    public void Dispatch()
    {
        m_Transport!.Dispatch(this);
        m_Transport.Send();
    }

    void IServerTransportHandler.OnConnect(PeerConnection connection)
    {
        var peer = new Peer(Identifier.Create(), connection, isSelf: false);
        var hello = CreateOperation(OperationType.Hello);
        hello.Write(GetProfile());
        peer.Send(hello);
        Peers.AddFirst(peer);
        foreach (var other in Peers)
        {
            if (other != peer)
                Introduce(peer, other);
            Introduce(other, peer);
        }
        OnConnect(peer);
    }

    void ITransportHandler.OnOperation(Operation operation, Reader reader, Peer from)
    {
        try
        {
            OnOperation(operation, reader, from);
        }
        catch (Exception error)
        {
            Log.Error("{0} of {1} dropped. {2}", operation, from, error);
        }
    }

    void ITransportHandler.OnDisconnect(Peer peer)
    {
        OnDisconnect(peer);
        Peers.Remove(peer);
        var removal = CreateOperation(OperationType.RemovePeer);
        removal.Write(peer.Identifier);
        SendAll(removal);
    }

    public Peer? GetPeer(Identifier identifier) => Peers.FirstOrDefault(peer => peer.Identifier == identifier);

    public Operation CreateOperation(OperationType type) => new(type);

    public void SendAll(Operation operation, Peer? except = null)
    {
        foreach (var peer in Peers)
            if (peer.Identifier != except?.Identifier)
                peer.Send(operation);
    }

    public void SendUnreliableAll(Operation operation, Peer? except = null)
    {
        operation.SetUnreliable();
        SendAll(operation, except);
    }

    void Introduce(Peer peer, Peer to)
    {
        var introduction = CreateOperation(OperationType.AddPeer);
        introduction.Write(peer.Identifier);
        introduction.Write(peer == to);
        to.Send(introduction);
    }
}

/// <summary>Passes everything on to all others, who pick what is theirs.</summary>
public sealed class RelayServer : ObjSyncServer
{
    protected override ObjSyncProfile GetProfile() => ObjSyncProfile.Relay;

    protected override void OnOperation(Operation operation, Reader reader, Peer from)
    {
        operation.SetFrom(from.Identifier);
        SendAll(operation, from);
    }
}

/// <summary>Lets peers in and passes nothing on.</summary>
public sealed class NullServer : ObjSyncServer
{
    protected override ObjSyncProfile GetProfile() => ObjSyncProfile.Relay;
}
