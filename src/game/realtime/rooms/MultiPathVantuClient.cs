using Brevant.Net;
using Brevant.Realtime;

namespace Brevant.Vantu;

/// <summary>
/// One participant's stay in the room of a live. It is carried by several relays at once: everything goes over the one that the owner has named the main
/// path, and the others keep the participant's place for the time when that one fails.
/// </summary>
public sealed partial class MultiPathVantuClient : Component, IRoom, IDisposable
{
    const float DisconnectTimeLimit = 15,
        JudgeConnectionTimeCycle = 5,
        CheckRoomPeerCycle = 5;
    internal const float PeerDisconnectTimeLimit = 20;
    static readonly TimeSpan ConnectTimeLimit = TimeSpan.FromSeconds(20);

    Connection[] m_Connections = [];
    MainRoomInfo? m_MainRoomInfo;
    Connection? m_MainConnection;
    InstanceRoomInfo? m_InstanceRoomInfo;
    bool m_Start,
        m_NextConnectionUseMain = true;
    float m_DisconnectTimer = DisconnectTimeLimit,
        m_JudgeConnectionTime = JudgeConnectionTimeCycle,
        m_CheckRoomPeerTimer = CheckRoomPeerCycle;
    int m_JudgeCount,
        m_LiveId,
        m_Seq;

    /// <summary>Raised for messages of other services, from any path.</summary>
    public event Action<short, byte[], bool>? OnReceiveMessage;

    /// <summary>Raised when another path becomes the main one, or when the main one has reconnected.</summary>
    public event Action? OnUpdateMainConnection;
    public event Action<string, Guid[]>? OnSyncDeleteObject;
    public event Action<string, VoiceData>? OnVoiceData;

    /// <summary>Raised when the client has left the room for good because of an error.</summary>
    public event Action<Exception>? OnError;

    /// <summary>Raised when one path fails; it reconnects automatically.</summary>
    public event Action<Exception>? OnConnectionError;

    /// <summary>The main path has been down for some time, or for good. Counts from 1 while it stays so.</summary>
    public event Action<int>? OnJudgeConnection;

    public PeerManager Peer { get; } = new();
    public CommandManager Command { get; } = new();
    public bool IsOwner { get; private set; }
    public string? SelfId { get; private set; }
    public bool IsDisconnected { get; private set; }
    public bool IsConnection => m_MainConnection is { IsConnection: true };
    IReadOnlyCollection<VantuPeer> IRoom.Peers => Peer.GetAll();
    MultiPathService? IRoom.MainService => m_MainConnection?.GetService();
    public int ConnectCount => m_Connections.Count(connection => connection.IsConnection);

    /// <summary>Null while there is no game.</summary>
    public string? InstanceRoomId
    {
        get
        {
            if (m_MainConnection is { IsConnection: true, InstanceRoomInfo: { } info })
                m_InstanceRoomInfo = info;
            return m_InstanceRoomInfo?.Id;
        }
    }

    /// <summary>Done when all paths have tried and at least one is up.</summary>
    public async Task Connect(VantuAuthInfo[] endpoint, int liveId, Role role)
    {
        m_LiveId = liveId;
        IsOwner = role == Role.Owner;
        Peer.Init(this);
        Peer.OnAdd += Command.OnAddPeer;
        Peer.OnChangeStatus += Command.OnAddPeer;
        OnUpdateMainConnection += Command.SendCache;
        Peer.OnRemove += Command.OnRemovePeer;
        Peer.OnHostRemove += _ =>
            GiveUp(new GeneralVantuSyncException(GeneralVantuSyncException.Type.SocketDisconnect));
        if (IsOwner)
            Peer.OnRemove += AutoKick;
        UpdateConnection(endpoint);
        Dispatch();
        var first = await WaitConnect();
        if (!IsOwner)
            m_InstanceRoomInfo = first.InstanceRoomInfo;
        SelfId = GetSessionId()!;
        Command.Setup(SelfId, this);
        Peer.Setup(SelfId, role);
    }

    async Task<Connection> WaitConnect()
    {
        var all = Task.WhenAll(m_Connections.Select(connection => connection.WaitConnect()));
        if (await Task.WhenAny(all, Task.Delay(ConnectTimeLimit)) != all)
            throw new GeneralVantuSyncException(GeneralVantuSyncException.Type.Timeout);
        if (Array.Find(m_Connections, connection => connection.IsConnection) is { } first)
            return first;
        if (VantuSyncException.TryWrap(m_Connections.FirstOrDefault()?.Error, out var error))
            throw error;
        throw new GeneralVantuSyncException(GeneralVantuSyncException.Type.SocketDisconnect);
    }

    /// <summary>Joins the room on every path, now and later.</summary>
    public void StartService()
    {
        m_Start = true;
        foreach (var connection in m_Connections)
            connection.StartService();
    }

    /// <summary>For the owner: begins a game with these users.</summary>
    public void CreateInstanceRoom(string id, string[] members)
    {
        if (IsOwner)
            PushInstanceRoom(new InstanceRoomInfo { Id = id, Peers = members });
    }

    /// <summary>For the owner: ends the game. Its users are gone from the room at once.</summary>
    public void DestroyInstanceRoom()
    {
        if (!IsOwner)
            return;
        PushInstanceRoom(null);
        Peer.Update(0);
    }

    /// <summary>For the owner: removes somebody from the room and the game.</summary>
    public void Kick(string id)
    {
        if (!IsOwner)
            return;
        if (m_InstanceRoomInfo is { Peers: { } members } room)
            room.Peers = [.. members.Where(member => member != id)];
        foreach (var connection in m_Connections)
        {
            connection.Kick(id);
            if (m_InstanceRoomInfo is not null)
                connection.UpdateInstanceRoomInfo(m_InstanceRoomInfo);
        }
    }

    /// <summary>Chunks are counted even while the main path is down, so that the listeners notice the gap.</summary>
    public void SendVoiceData(int sampleingRate, int channel, byte[] data, bool silent, int type)
    {
        if (m_MainRoomInfo is not null)
            m_MainConnection?.GetService()?.SendVoice(sampleingRate, channel, data, m_Seq, silent, type);
        m_Seq = unchecked(m_Seq + 1);
    }

    /// <summary>Asks a peer to delete those of the objects that it doesn't own.</summary>
    public void SyncDeleteObject(string to, IEnumerable<Guid> list) =>
        m_MainConnection?.GetService()?.SyncDeleteObject(to, SelfId!, [.. list.Select(id => id.ToByteArray())]);

    /// <summary>Messages are dropped until the room has a main path.</summary>
    public void SendMessage(short serviceId, byte[] buf, bool reliable) =>
        m_MainConnection?.SendMessage(serviceId, buf, reliable);

    public Connection[] GetConnections() => m_Connections;

    public Connection? GetMainConnection() => m_MainConnection;

    public string? GetSessionId() =>
        Array.Find(m_Connections, connection => !string.IsNullOrEmpty(connection.SelfId))?.SelfId;

    public Exception? GetError() =>
        m_MainConnection?.Error ?? Array.Find(m_Connections, connection => connection.Error is not null)?.Error;

    public bool HasFirstConnecting() => Array.Exists(m_Connections, connection => connection.IsFirstConnecting);

    /// <summary>With `close` the others learn at once that this participant has left.</summary>
    public void Disconnect(bool close)
    {
        if (IsDisconnected)
            return;
        IsDisconnected = true;
        foreach (var connection in m_Connections)
            connection.Disconnect(close);
    }

    public void Dispose() => RemoveSelf();

    protected override void OnDestroyed() => Disconnect(true);

    protected override void OnFrame()
    {
        if (IsDisconnected)
            return;
        Dispatch();
        if (!m_Start || IsDisconnected)
            return;
        if (IsOwner)
            CheckRoomPeers();
        else
            CheckLoss();
        if (!IsDisconnected)
            JudgeMainConnection();
    }

    void Dispatch()
    {
        // A message may bring new paths: those have their turn in the next frame.
        foreach (var connection in m_Connections)
            connection.Dispatch();
        Peer.Update(Clock.RealDelta);
    }

    void CheckRoomPeers()
    {
        m_CheckRoomPeerTimer -= Clock.RealDelta;
        if (m_CheckRoomPeerTimer >= 0)
            return;
        m_CheckRoomPeerTimer = CheckRoomPeerCycle;
        foreach (var connection in m_Connections)
            connection.CheckRoomPeer();
    }

    /// <summary>A connection that was lost counts again when it has led back into the room. Whom all relays have dismissed doesn't wait for that.</summary>
    void CheckLoss()
    {
        var isDismissed =
            m_Connections.Length > 0 && Array.TrueForAll(m_Connections, connection => connection.IsReceiveAlert);
        foreach (var connection in m_Connections)
        {
            if (!connection.IsConnection || connection.DisconnectTime > 0)
                continue;
            m_DisconnectTimer = DisconnectTimeLimit;
            return;
        }
        m_DisconnectTimer -= Clock.RealDelta;
        if (m_DisconnectTimer >= 0 && !isDismissed)
            return;
        GiveUp(
            GetError() is { } error
                ? GameSyncException.Wrap(error)
                : new GeneralVantuSyncException(GeneralVantuSyncException.Type.EmptyErrorDisconnect)
        );
    }

    void GiveUp(GameSyncException error)
    {
        if (IsDisconnected)
            return;
        Disconnect(true);
        OnError?.Invoke(error);
    }

    void PushInstanceRoom(InstanceRoomInfo? info)
    {
        m_InstanceRoomInfo = info;
        foreach (var connection in m_Connections)
            connection.UpdateInstanceRoomInfo(info);
    }

    /// <summary>Kicks a player whose connection was lost during a game, so that he can't rejoin it.</summary>
    void AutoKick(VantuPeer peer)
    {
        if (!peer.Closed && peer.IsUser && m_InstanceRoomInfo?.Peers?.Contains(peer.Id) == true)
            Kick(peer.Id);
    }
}
