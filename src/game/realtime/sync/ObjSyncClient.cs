/*
 * Dispatches received operations, keeps the list of peers, and sends operations, messages and
 * pings through ServerPeer, which SetServer provides. OnOperation passes an operation to Handle,
 * which picks the method for its type. Until AddPeer names this device, SelfPeer is null and Send
 * only fills m_SendQueue; afterwards the waiting operations go out in order, ahead of newer ones.
 * Hello sets m_Profile: under Relay this device applies its own calls and handovers itself and
 * settles what becomes of a departed peer's objects, otherwise it waits for operations from the
 * server.
 */
namespace Quorix.Sync;

/// <summary>The base class of clients and servers of the object synchronisation.</summary>
public abstract class ObjSyncProtocol;

/// <summary>
/// Keeps the shared objects the same on all devices: sends those that this device owns, follows the owners of the others, and hands objects over.
/// Everything runs on the main thread. What is sent before this device knows who it is waits.
/// </summary>
public partial class ObjSyncClient : ObjSyncProtocol, ITransportHandler, IClientTransportHandler, IDisposable
{
    readonly List<Peer> m_Peers = [];
    readonly Queue<Operation> m_SendQueue = [];
    ObjSyncProfile m_Profile = ObjSyncProfile.Relay;
    double m_LastPeriodicPing;

    public event Action<byte[], bool, Peer?>? OnMessage;
    public event Action? OnConnect;
    public event Action<Exception>? OnDisconnect;
    public event Action<Peer?>? _OnRemovePeer;
    public event Action<Operation>? OnSendOperation,
        OnReceiveOperation;

    public IReadOnlyCollection<Peer> Peers => m_Peers;
    public Peer? ServerPeer { get; private set; }

    /// <summary>This device's peer; null until the server has sent its id.</summary>
    public Peer? SelfPeer { get; private set; }

    /// <summary>Time from one `Ping` to the next; zero for none.</summary>
    public TimeSpan PeriodicPing { get; set; }
    public bool Disposed { get; private set; }

    public void SetServer(PeerConnection connection) =>
        ServerPeer = new Peer(Identifier.Create(), connection, isSelf: false);

    public Operation CreateOperation(OperationType type) => new(type);

    public Peer? FindPeer(Identifier identifier) => m_Peers.Find(peer => peer.Identifier == identifier);

    /// <summary>An operation that can't be carried out is dropped alone.</summary>
    public void OnOperation(Operation operation, Reader reader, Peer peer)
    {
        // In this profile the device has already carried out its own operations; taking them again
        // would, for instance, run a call twice on its copy.
        if (m_Profile == ObjSyncProfile.Relay && operation.By(SelfPeer))
            return;
        try
        {
            OnReceiveOperation?.Invoke(operation);
            Handle(operation, reader);
        }
        catch (Exception error)
        {
            ObjSync.Log.Error("{0} dropped. {1}", operation, error);
        }
    }

    void Handle(Operation operation, Reader reader)
    {
        switch (operation.Type)
        {
            case OperationType.Hello:
                // Has to come before this device's own AddPeer to count there, as OnAddPeer uses
                // the profile to decide whether to query the objects.
                m_Profile = reader.ReadObjSyncProfile();
                break;
            case OperationType.AddPeer:
                OnAddPeer(reader.ReadIdentifier(), reader.ReadBool());
                break;
            case OperationType.RemovePeer:
                OnRemovePeer(reader.ReadIdentifier());
                break;
            case OperationType.CreateObject:
                OnCreateObject(operation, reader);
                break;
            case OperationType.DeleteObject:
                DeleteObject(reader.ReadIdentifier(), fromNetwork: true);
                break;
            case OperationType.QueryObjects:
                OnQueryObjects(operation);
                break;
            case OperationType.SyncObject:
                OnSyncObject(reader);
                break;
            case OperationType.Rpc:
                OnRpc(operation, reader);
                break;
            case OperationType.RpcResponse:
                OnRpcResponse(operation, reader);
                break;
            case OperationType.SendMessage:
                OnSendMessage(operation, reader);
                break;
            case OperationType.ChangeAuthority:
                // C# evaluates arguments from left to right, so the object is read before the new
                // owner, as ReleaseAuthority writes them.
                OnChangeAuthority(reader.ReadIdentifier(), reader.ReadIdentifier());
                break;
            case OperationType.Ping:
                OnPing(operation, reader);
                break;
            case OperationType.Pong:
                OnPong(operation, reader);
                break;
        }
    }

    void ITransportHandler.OnDisconnect(Peer peer) => OnDisconnect?.Invoke(new Exception("disconnected"));

    public void OnAddPeer(Identifier identifier, bool isSelf)
    {
        var peer = new Peer(identifier, new RoutedPeerConnection(ServerPeer), isSelf);
        if (isSelf)
        {
            SelfPeer = peer;
            // Objects made before the id was known have an empty owner. Their queued creations
            // carry it too, and receivers put the sender in its place, which SendNow sets to this
            // same id.
            foreach (var made in m_ListObjects)
                made.SetOwner(identifier);
            if (m_Profile == ObjSyncProfile.Relay)
                Send(CreateOperation(OperationType.QueryObjects));
            OnConnect?.Invoke();
            while (m_DelyedLocalRpcCalls.TryDequeue(out var call))
                call();
        }
        m_Peers.Add(peer);
    }

    /// <summary>
    /// The departed leaves m_Peers before InheritFrom chooses new owners, so he can't be chosen.
    /// The event comes last, when the objects are settled, and gets null for an unknown identifier.
    /// </summary>
    public void OnRemovePeer(Identifier identifier)
    {
        var peer = FindPeer(identifier);
        if (peer is not null)
            m_Peers.Remove(peer);
        if (m_Profile == ObjSyncProfile.Relay)
            InheritFrom(identifier);
        _OnRemovePeer?.Invoke(peer);
    }

    /// <summary>Sends an operation, reliably or not, as it says.</summary>
    public void Send(Operation operation)
    {
        if (SelfPeer is null)
        {
            m_SendQueue.Enqueue(operation);
            return;
        }
        FlushQueue();
        SendNow(operation);
    }

    void FlushQueue()
    {
        while (m_SendQueue.TryDequeue(out var waiting))
            SendNow(waiting);
    }

    void SendNow(Operation operation)
    {
        // Set here and not when the operation is made, because queued ones were made before the id
        // was known. Send and Update check SelfPeer before they get here.
        operation.SetFrom(SelfPeer!.Identifier);
        OnSendOperation?.Invoke(operation);
        ServerPeer?.Send(operation);
    }

    /// <summary>Once a frame: sends what has changed on the objects of this device.</summary>
    public void Update()
    {
        if (SelfPeer is not null)
        {
            FlushQueue();
            // With a period of 5 seconds and the last ping at 100, nothing goes out at exactly
            // 105, but at the first Update after it.
            if (PeriodicPing != TimeSpan.Zero && Clock.RealTime - m_LastPeriodicPing > PeriodicPing.TotalSeconds)
            {
                m_LastPeriodicPing = Clock.RealTime;
                Ping();
            }
        }
        SyncObjects();
        m_DelayedActions.Dispatch();
    }

    /// <summary>Measures how long the way to each peer and back takes.</summary>
    public void Ping()
    {
        // The time travels as the bits of a double in two halves, the low one first: 1.0 is
        // 0x3FF0000000000000, which gives 0 and 0x3FF00000.
        var now = BitConverter.DoubleToInt64Bits(Clock.RealTime);
        var ping = CreateOperation(OperationType.Ping);
        ping.Write((uint)now);
        ping.Write((uint)(now >> 32));
        Send(ping);
    }

    void OnPing(Operation ping, Reader reader)
    {
        var pong = CreateOperation(OperationType.Pong);
        pong.SetUnicast(ping.From);
        // The halves go back as they came, so the sender compares two readings of its own clock
        // and the devices' clocks needn't agree.
        pong.Write(reader.ReadUInt());
        pong.Write(reader.ReadUInt());
        Send(pong);
    }

    void OnPong(Operation pong, Reader reader)
    {
        if (SelfPeer is null || !pong.IsMine(SelfPeer.Identifier) || FindPeer(pong.From) is not { } peer)
            return;
        // The cast comes before the shift, because a uint shifted by 32 would keep its value. A
        // ping sent at 12.0 and back at 12.25 gives an Rtt of 0.25.
        var sent = reader.ReadUInt() | (long)reader.ReadUInt() << 32;
        peer.Rtt = (float)(Clock.RealTime - BitConverter.Int64BitsToDouble(sent));
    }

    public void SendMessage(Identifier to, byte[] message, bool reliable)
    {
        if (FindPeer(to) is { } peer)
            SendMessage(peer, message, reliable);
    }

    /// <summary>A message to oneself arrives at once.</summary>
    public void SendMessage(Peer to, byte[] message, bool reliable)
    {
        if (SelfPeer is not null && to.Identifier == SelfPeer.Identifier)
        {
            // The copy gives the handler an array of its own, so that it and the caller can't
            // change each other's bytes.
            OnMessage?.Invoke([.. message], reliable, SelfPeer);
            return;
        }
        var operation = CreateMessage(message, reliable);
        operation.SetUnicast(to.Identifier);
        Send(operation);
    }

    /// <summary>Sends a message to all others.</summary>
    public void BroadcastMessage(byte[] message, bool reliable) => Send(CreateMessage(message, reliable));

    Operation CreateMessage(byte[] message, bool reliable)
    {
        var operation = CreateOperation(OperationType.SendMessage);
        operation.Write(message.Length);
        operation.Write(message, message.Length);
        operation.Reliable = reliable;
        return operation;
    }

    void OnSendMessage(Operation operation, Reader reader)
    {
        var message = reader.ReadBytes(reader.ReadInt());
        if (SelfPeer is not null && operation.IsMine(SelfPeer.Identifier))
            OnMessage?.Invoke(message, operation.Reliable, FindPeer(operation.From));
    }

    public void Dispose()
    {
        Disposed = true;
        // Takes the first object anew each time, as callbacks may remove others meanwhile. The
        // loop ends only because each listed object is also in m_Objects; one missing there would
        // stay first for ever. Passing true keeps the deletions on this device.
        while (m_ListObjects.First is { } first)
            DeleteObject(first.Value.Identifier, fromNetwork: true);
    }
}
