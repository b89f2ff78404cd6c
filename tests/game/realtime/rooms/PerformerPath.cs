/*
 * Holds one connection to a relay and joins the room on it, moving forward only when Step is
 * called. Step starts or polls the connection, Join wires up the service and asks to enter, and a
 * later Step sees the answer, stores the room's data and raises Joined. A failure at any of these
 * stages goes through Lose, which drops the client and sets the time before which Connect does
 * nothing.
 */
using Brevant.Net;
using Brevant.Vantu;
using Quorix.Vantu;
using Quorix.Vantu.Relay;
using Quorix.Vantu.Rpc;

namespace Tests.Game.Realtime.Rooms;

/// <summary>The performer's stay on one relay. It comes back by itself, a second after it was lost.</summary>
sealed class PerformerPath(VantuAuthInfo place, byte[] pin, CommandManager commands) : IDisposable
{
    static readonly TimeSpan Rest = TimeSpan.FromSeconds(1);

    Task<VantuClient>? connecting;
    Task<ConnectResponse>? joining;
    VantuClient? client;
    MultiPathService? service;
    long restsUntil;

    public event Action<PerformerPath>? Joined;
    public event Action<byte[]>? ObjectsCame;

    /// <summary>The relay's service; null while the room isn't joined.</summary>
    public MultiPathService? Service => joining is null && client is { IsConnection: true } ? service : null;
    public MainRoomInfo? LastMainRoom { get; private set; }
    public string? RoomId { get; private set; }
    public string Id => client!.SessionID;

    public void Step()
    {
        if (client is null)
            Connect();
        else
            client.Dispatch();
        if (joining is not { IsCompleted: true } joined)
            return;
        // Cleared before Joined is raised, because Service stays null while joining is set and
        // handlers may want to use it.
        joining = null;
        if (!joined.IsCompletedSuccessfully)
        {
            Lose();
            return;
        }
        RoomId = joined.Result.RoomId;
        LastMainRoom = joined.Result.MainRoomInfo;
        Joined?.Invoke(this);
    }

    public void Send(short serviceId, byte[] message, bool reliable) =>
        client?.SendMessage(serviceId, message, reliable);

    public void Dispose()
    {
        client?.Dispose();
        // An attempt still under way can't be disposed yet, so its client is disposed when it
        // arrives. Failed attempts are left out, since reading their Result would throw.
        connecting?.ContinueWith(
            connected => connected.Result.Dispose(),
            TaskContinuationOptions.OnlyOnRanToCompletion
        );
        client = null;
        service = null;
        connecting = null;
    }

    void Connect()
    {
        if (System.Environment.TickCount64 < restsUntil)
            return;
        // One attempt is kept over many steps and only polled, so Step never blocks.
        connecting ??= VantuClient.Connect(place.Create(new SslVerifier([pin])));
        if (!connecting.IsCompleted)
            return;
        if (connecting.IsCompletedSuccessfully)
            Join(connecting.Result);
        else
            Lose();
        connecting = null;
    }

    void Join(VantuClient connected)
    {
        client = connected;
        client.OnConnectionError += _ => Lose();
        client.OnReceiveMessage += (id, payload, _) =>
        {
            if (id is MultiPathVantuTransport.ReliableMessage or MultiPathVantuTransport.UnreliableMessage)
                ObjectsCame?.Invoke(payload);
        };
        service = RpcService.Create<MultiPathService>(client.CreateModule<RpcClient>());
        service.Setup(client.CreateModule<RelayClient>());
        // The handlers are attached before Connect is called, so commands that follow the join
        // find them in place.
        service.HandleCommand += commands.OnCommand;
        service.HandleCommandAck += commands.OnCommandAck;
        joining = service.Connect(client.SessionID, client.PlayerID);
    }

    void Lose()
    {
        restsUntil = System.Environment.TickCount64 + (long)Rest.TotalMilliseconds;
        // The fields are emptied before Dispose, so an error raised while disposing finds no
        // client to dispose again.
        var lost = client;
        client = null;
        service = null;
        joining = null;
        lost?.Dispose();
    }
}
