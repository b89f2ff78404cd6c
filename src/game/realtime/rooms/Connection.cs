using Brevant.Net;
using Quorix.Vantu;
using Quorix.Vantu.Relay;
using Quorix.Vantu.Rpc;

namespace Brevant.Vantu;

/// <summary>
/// One path into the room: the connection to one relay, and the stay in its room. It comes back by itself after a loss, until the relay dismisses it or
/// too many attempts in a row have failed. What is sent reliably meanwhile waits. Everything happens on the main thread, within `Dispatch`.
/// </summary>
public sealed class Connection : IDisposable
{
    const float ReconnectWaitTime = 1;
    const int ReconnectWaitStartCount = 3,
        MaxReconnectCount = 10,
        MaxBufferedActions = 65;
    static readonly TimeSpan CloseTime = TimeSpan.FromMilliseconds(100),
        FrameTime = TimeSpan.FromMilliseconds(15),
        ReturnTime = TimeSpan.FromSeconds(3);

    readonly ServerSettings m_Settings;
    readonly CommandManager m_Command;
    readonly Queue<(short ServiceId, byte[] Data)> m_BufferAction = [];
    readonly Queue<TaskCompletionSource<bool>> m_WaitConnect = [];
    VantuClient? m_Client;
    MultiPathService? m_Service;
    Task? m_ConnectTask;
    bool m_Start;
    int m_ReconnectCount = -1;
    float m_ReconnectTimer;

    public Connection(VantuAuthInfo info, ISslVerifier verifier, CommandManager command)
    {
        AuthInfo = info;
        m_Settings = info.Create(verifier);
        m_Command = command;
    }

    /// <summary>The room is joined, for the first time or again.</summary>
    public event Action<Connection>? OnConnectService;
    public event Action<Connection, short, byte[], bool>? OnReceiveMessage;
    public event Action<MainRoomInfo>? OnUpdateRoomInfo;
    public event Action<string, Guid[]>? OnSyncDeleteObject;
    public event Action<Connection, string, VoiceData>? OnVoiceData;
    public event Action<Exception>? OnError;

    public VantuAuthInfo AuthInfo { get; }
    public bool Disposed { get; private set; }
    public string? RoomID { get; private set; }

    /// <summary>The participant's id, which is the same on all his paths.</summary>
    public string? SelfId { get; private set; }
    public int SelfPlayerId { get; private set; }
    public bool IsConnection => m_Client is { IsConnection: true };
    public InstanceRoomInfo? InstanceRoomInfo { get; private set; }

    /// <summary>The reason for the last failure; null while the connection is up.</summary>
    public Exception? Error { get; private set; }

    /// <summary>The relay has dismissed this participant.</summary>
    public bool IsReceiveAlert { get; private set; }

    /// <summary>Seconds without a connection, once started.</summary>
    public float DisconnectTime { get; private set; }
    public bool IsFirstConnecting { get; private set; } = true;

    /// <summary>The connection won't come back by itself any more.</summary>
    public bool HasGivenUp => IsReceiveAlert || m_Client is null && m_ReconnectCount >= MaxReconnectCount;

    public void Dispatch()
    {
        if (Disposed || IsReceiveAlert)
            return;
        if (m_Client is not null)
        {
            m_Client.Dispatch();
            return;
        }
        if (m_Start)
            DisconnectTime += Clock.RealDelta;
        if (m_ConnectTask is { IsCompleted: false } || HasGivenUp)
            return;
        m_ReconnectTimer -= Clock.RealDelta;
        if (m_ReconnectTimer <= 0)
            m_ConnectTask = Connect();
    }

    /// <summary>Joins the room now and after every reconnection.</summary>
    public async void StartService()
    {
        m_Start = true;
        // An attempt that is under way joins by itself.
        if (m_Client is null || m_Service is not null || m_ConnectTask is { IsCompleted: false })
            return;
        var client = m_Client;
        try
        {
            await (m_ConnectTask = ConnectService(client));
        }
        catch (Exception error)
        {
            Drop(client, error);
        }
    }

    /// <summary>Completes with the next attempt to connect. After a failure, further attempts may follow.</summary>
    public Task<bool> WaitConnect()
    {
        if (m_Client is not null)
            return Task.FromResult(true);
        var waiting = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        m_WaitConnect.Enqueue(waiting);
        return waiting.Task;
    }

    public void SendMessage(short serviceId, byte[] buf, bool reliable)
    {
        if (IsConnection)
        {
            m_Client!.SendMessage(serviceId, buf, reliable);
            return;
        }
        if (!reliable)
            return;
        if (m_BufferAction.Count >= MaxBufferedActions)
            m_BufferAction.Dequeue();
        m_BufferAction.Enqueue((serviceId, buf));
    }

    public MultiPathService? GetService() => IsConnection ? m_Service : null;

    public RpcClient? GetRpcClient() => m_Client is null ? null : ModuleOf<RpcClient>(m_Client);

    public void UpdateMainRoomInfo(MainRoomInfo info) =>
        m_Service?.UpdateMainRoom(info.OwnerId, info.RoomId, info.Revision, info.LiveId);

    public void UpdateInstanceRoomInfo(InstanceRoomInfo? info)
    {
        InstanceRoomInfo = info;
        m_Service?.UpdateInstanceRoomInfo(info);
    }

    public void Kick(string id) => m_Service?.Kick(id);

    public void CheckRoomPeer() => m_Service?.CheckRoomPeer();

    public IReadOnlyCollection<PeerStatusInfo> GetPeerStatusInfos() =>
        m_Service?.Peers ?? (IReadOnlyCollection<PeerStatusInfo>)[];

    public void OnRemovePeer(VantuPeer peer) => m_Service?.RemovePeer(peer.Id);

    public bool IsSameAddress(VantuAuthInfo info) => AuthInfo.IsSameAddress(info);

    /// <summary>Ends the path for good. With `close` the others learn that this participant has left, otherwise he may still be there on another path.</summary>
    public async void Disconnect(bool close)
    {
        if (Disposed)
            return;
        Disposed = true;
        OnConnectService = null;
        OnReceiveMessage = null;
        OnUpdateRoomInfo = null;
        OnSyncDeleteObject = null;
        OnVoiceData = null;
        OnError = null;
        // Whoever is on his way back has to arrive before the others can hear that he leaves. If he never does, the relay misses him by itself.
        var waited = TimeSpan.Zero;
        while (close && m_ConnectTask is { IsCompleted: false } && waited < ReturnTime)
        {
            m_Client?.Dispatch();
            await Task.Delay(FrameTime);
            waited += FrameTime;
        }
        m_Start = false;
        var (client, service) = (m_Client, m_Service);
        m_Client = null;
        m_Service = null;
        if (close)
            service?.Close();
        // An attempt to join that waits for the relay ends with this.
        service?.Dispose();
        if (client is null)
            return;
        if (close && service is not null)
            await Task.Delay(CloseTime).ConfigureAwait(false);
        client.Dispose();
    }

    public void Dispose() => Disconnect(false);

    /// <summary>Never fails: what went wrong stands in `Error`.</summary>
    async Task Connect()
    {
        VantuClient? client = null;
        try
        {
            client = await ConnectVantu();
            if (!m_Start)
                await InitConnect(client);
            if (m_Start)
                await ConnectService(client);
            m_ConnectTask = null;
            Error = null;
            DisconnectTime = 0;
            m_ReconnectCount = 0;
            CompleteConnect();
        }
        catch (Exception error)
        {
            m_ReconnectCount++;
            m_ReconnectTimer = m_ReconnectCount >= ReconnectWaitStartCount ? ReconnectWaitTime : 0;
            Drop(client, error);
            while (m_WaitConnect.TryDequeue(out var waiting))
                waiting.TrySetException(Error!);
        }
        finally
        {
            IsFirstConnecting = false;
        }
    }

    async Task<VantuClient> ConnectVantu()
    {
        var client = await VantuClient.Connect(
            m_Settings,
            new InitConfig { TcpConnectTimeout = TimeSpan.FromSeconds(3) }
        );
        if (Disposed && !m_Start)
        {
            client.Dispose();
            throw new ObjectDisposedException(nameof(Connection));
        }
        m_Client = client;
        SelfId = client.SessionID;
        SelfPlayerId = client.PlayerID;
        client.OnConnectionError += OnConnectionErrorImpl;
        client.OnReceiveMessage += (serviceId, payload, reliable) =>
            OnReceiveMessage?.Invoke(this, serviceId, payload, reliable);
        client.Config.UdpHeartbeat.Timeout = TimeSpan.FromSeconds(15);
        client.Config.TcpHeartbeat.Interval = TimeSpan.FromSeconds(3);
        client.Config.UdpHeartbeat.Interval = TimeSpan.FromSeconds(1);
        return client;
    }

    /// <summary>Asks the relay whether a game is running, without joining the room.</summary>
    async Task InitConnect(VantuClient client)
    {
        using var service = RpcService.Create<MultiPathService>(ModuleOf<RpcClient>(client));
        InstanceRoomInfo = (await service.GetInstanceRoom()).Info;
    }

    async Task ConnectService(VantuClient client)
    {
        var service = RpcService.Create<MultiPathService>(ModuleOf<RpcClient>(client));
        try
        {
            service.Setup(ModuleOf<RelayClient>(client));
            service.OnUpdateRoomInfo += info => OnUpdateRoomInfo?.Invoke(info);
            service.HandleCommand += m_Command.OnCommand;
            service.HandleCommandAck += m_Command.OnCommandAck;
            service.HandleSyncDeleteObject += (from, objects) => OnSyncDeleteObject?.Invoke(from, objects);
            service.HandleVoiceData += (from, voice) => OnVoiceData?.Invoke(this, from, voice);
            service.HandleInstanceRoomInfo += info => InstanceRoomInfo = info;
            var response = await service.Connect(client.SessionID, client.PlayerID);
            RoomID = response.RoomId;
            if (response.MainRoomInfo is not null)
                OnUpdateRoomInfo?.Invoke(response.MainRoomInfo);
        }
        catch
        {
            service.Dispose();
            throw;
        }
        m_Service = service;
        OnConnectService?.Invoke(this);
    }

    static T ModuleOf<T>(VantuClient client)
        where T : class, IModule, new() => client.GetModule<T>() ?? client.CreateModule<T>();

    void CompleteConnect()
    {
        while (m_WaitConnect.TryDequeue(out var waiting))
            waiting.TrySetResult(true);
        while (m_BufferAction.TryDequeue(out var message))
            m_Client?.SendMessage(message.ServiceId, message.Data, true);
    }

    void Drop(VantuClient? client, Exception error)
    {
        // After a loss, `Error` has its reason already.
        if (m_Client == client)
            Error = error;
        m_ConnectTask = null;
        m_Service?.Dispose();
        m_Client = null;
        m_Service = null;
        client?.Dispose();
    }

    /// <summary>The client has ended, or is about to end itself.</summary>
    void OnConnectionErrorImpl(Exception ex)
    {
        Error = ex;
        IsReceiveAlert = ex is VantuAlertException;
        m_Client = null;
        m_Service = null;
        m_ConnectTask = null;
        OnError?.Invoke(ex);
    }
}
