namespace Quorix.Sync;

/// <summary>The connection to a peer.</summary>
public abstract class PeerConnection
{
    public Peer? Peer { get; set; }
    public abstract bool Disconnected { get; }
    public abstract void Send(Operation operation);
    public abstract void SendUnreliable(Operation operation);

    /// <summary>Delivers the operations received since the last call.</summary>
    public abstract void Dispatch(Peer peer);
}

/// <summary>Carries operations. Its owner calls `Dispatch` and `Send` once a frame.</summary>
public abstract class Transport : IDisposable
{
    public abstract PeerConnection ConnectToServer();
    public abstract void Send();
    public abstract void Dispatch(ITransportHandler handler);

    public virtual void Dispose() { }
}

public interface ITransportHandler
{
    void OnOperation(Operation operation, Reader reader, Peer peer);
    void OnDisconnect(Peer peer);
}

public interface IClientTransportHandler
{
    void OnAddPeer(Identifier identifier, bool isSelf);
    void OnRemovePeer(Identifier identifier);
}

public interface IServerTransportHandler
{
    void OnConnect(PeerConnection connection);
}

/// <summary>The connection of peers that are only reached through the far side: nothing is ever sent to them directly.</summary>
public sealed class RoutedPeerConnection(Peer? router) : PeerConnection
{
    public override bool Disconnected => false;

    public override void Send(Operation operation) => throw NotDirect();

    public override void SendUnreliable(Operation operation) => throw NotDirect();

    public override void Dispatch(Peer peer) => throw NotDirect();

    public override string ToString() => $"{router}";

    static NotImplementedException NotDirect() => new("this peer is reached through the server");
}
