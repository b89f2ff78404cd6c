/*
 * Implements a game's room on top of a single MultiPathVantuClient, to which events, commands,
 * voice and peers are passed through. Connect is the way in: it makes a scene object, adds the
 * session and awaits Setup, which creates the client, connects it and only then calls OnSetup.
 * Members that use Client therefore need Setup to have run. Close disposes the client alone, while
 * End destroys the scene object that holds the session.
 */
using Brevant;
using Brevant.Net;
using Brevant.Realtime;
using Brevant.Vantu;
using Quorix.Sync;

namespace Quorix.Pelloma;

/// <summary>A game's room over several relays at once.</summary>
public class MultiPathVantuSession : Component, IRoomSession
{
    /// <summary>
    /// Set in OnDestroyed and read by End, so that End does nothing once the object has been
    /// destroyed.
    /// </summary>
    bool m_IsDestoryed;

    public event Action<IGamePeer>? OnAdd
    {
        add => Client.Peer.OnGamePlayerAdd += value;
        remove => Client.Peer.OnGamePlayerAdd -= value;
    }
    public event Action<IGamePeer>? OnRemove
    {
        add => Client.Peer.OnGamePlayerRemove += value;
        remove => Client.Peer.OnGamePlayerRemove -= value;
    }
    public event Action<Exception>? OnError
    {
        add => Client.OnError += value;
        remove => Client.OnError -= value;
    }

    /// <summary>Raised when the connection to one relay fails; it reconnects automatically.</summary>
    public event Action<Exception>? OnConnectionError
    {
        add => Client.OnConnectionError += value;
        remove => Client.OnConnectionError -= value;
    }
    public event Action<byte[]>? OnCommand
    {
        add => Client.Command.Handle += value;
        remove => Client.Command.Handle -= value;
    }
    public event Action<string, VoiceData>? OnVoiceData
    {
        add => Client.OnVoiceData += value;
        remove => Client.OnVoiceData -= value;
    }

    public int LiveId { get; private set; }
    public string? InstanceRoomId => Client.InstanceRoomId;
    public IGamePeer? SelfPeer => Client.Peer.Self;
    public IReadOnlyCollection<IGamePeer> Peers => Client.Peer.GetGamePlayers();
    protected MultiPathVantuClient Client { get; private set; }

    /// <summary>Makes a session on an object of its own, which goes again when no relay lets it in.</summary>
    public static async IFuture<T> Connect<T>(int liveId, VantuAuthInfo[] authInfos, Role role)
        where T : MultiPathVantuSession, new()
    {
        var session = new SceneObject(typeof(T).Name).Add<T>();
        try
        {
            // When Setup fails, the object is destroyed and the same error goes on to the caller,
            // so no half-made session stays in the scene.
            await session.Setup(liveId, authInfos, role);
            return session;
        }
        catch
        {
            session.Object.Destroy();
            throw;
        }
    }

    /// <summary>
    /// No relay is asked: the room id is a new GUID made here, and the future has already succeeded
    /// when it is returned.
    /// </summary>
    public IFuture<CTuple<RoomResponse, Transport>> ActorRoomCreate() =>
        FutureHelper.Success(CTuple.Create(new RoomResponse { RoomID = $"{Guid.NewGuid()}" }, NewTransport()));

    // The relays know the room already.
    public IFuture<Transport> ActorRoomJoin(string roomId) => FutureHelper.Success(NewTransport());

    public IFuture<Transport> InstanceRoomJoin(string instanceRoomId) => FutureHelper.Success(NewTransport());

    public virtual IFuture<bool> InstanceRoomCreate(string roomId, string[] members) => FutureHelper.Successed;

    public virtual IFuture<bool> InstanceRoomDispose(string instanceRoomId) => FutureHelper.Successed;

    public virtual void KickInstanceRoomUser(string userId) { }

    public void SendCommand(Identifier peer, byte[] command) => Client.Command.Send(peer.ToString(), command);

    public void BroadcastCommand(byte[] command) => Client.Command.Broadcast(command);

    public void SendVoiceData(int samplingRate, int channel, byte[] data, bool silent, int type)
    {
        // Voice that still arrives after Close is dropped here, since the client no longer exists
        // by then.
        if (Client.Exists())
            Client.SendVoiceData(samplingRate, channel, data, silent, type);
    }

    public void Close()
    {
        if (Client.Exists())
            Client.Dispose();
    }

    public void End()
    {
        if (!m_IsDestoryed)
            Object.Destroy();
    }

    protected virtual void OnSetup() { }

    /// <summary>Called when the main relay has been down for some time; `count` begins at 1.</summary>
    protected virtual void OnJudgeConnection(int count) { }

    /// <summary>The game that ran in the session ends too.</summary>
    protected override void OnDestroyed()
    {
        m_IsDestoryed = true;
        // Ends the game only if it runs in this session; a game that has meanwhile started in
        // another session goes on.
        if (GameSync.Session == this)
            GameSync.End();
    }

    async Task Setup(int liveId, VantuAuthInfo[] authInfos, Role role)
    {
        LiveId = liveId;
        Client = Object.Add<MultiPathVantuClient>();
        // Subscribed before Connect, so that a judgement raised while the relays are still
        // connecting reaches the subclass too.
        Client.OnJudgeConnection += OnJudgeConnection;
        await Client.Connect(authInfos, liveId, role);
        // Reached only after a successful connect, as a failure leaves through the await above.
        // Subclasses can count on a connected Client here.
        OnSetup();
    }

    /// <summary>
    /// Each call makes a new transport, but they all share the session's one client.
    /// </summary>
    Transport NewTransport() => new MultiPathVantuTransport(Client);
}
