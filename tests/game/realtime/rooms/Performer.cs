using Brevant.Vantu;
using LocalServers.Relay;
using Quorix.Sync;

namespace Tests.Game.Realtime.Rooms;

/// <summary>
/// The performer's side of a live room: owns it, names its main path, shares objects, exchanges commands and talks. Scripts play against it.
/// It lives by itself; `Do` is the way in from outside, and everything that it tells comes from within.
/// </summary>
sealed class Performer : IRoom, IVantuTransport, IDisposable
{
    static readonly TimeSpan Interval = TimeSpan.FromMilliseconds(30),
        Resending = TimeSpan.FromSeconds(3),
        LongestAbsence = TimeSpan.FromSeconds(20);

    readonly Lock gate = new();
    readonly Timer timer;
    readonly PerformerPath[] paths;
    readonly PerformerObjects objects;
    readonly VantuPeerConnection others;
    readonly Dictionary<string, (VantuPeer Peer, long LastSeen)> guests = [];
    readonly MainRoomInfo mainRoom;
    readonly PerformerVoice voice = new();
    PerformerPath? main;
    long lastResending;
    bool hasLeft;

    /// <summary>`parts` creates the parts of a shared object by its template's name, as the game does.</summary>
    public Performer(Relays relays, int liveId, Func<SourceDescriptor, IEnumerable<PerformerPart>> parts)
    {
        mainRoom = new MainRoomInfo { LiveId = liveId };
        objects = new PerformerObjects(parts);
        others = new VantuPeerConnection(this);
        objects.SetServer(others);
        paths =
        [
            .. relays
                .Invite(liveId, "performer", RoleUtil.ToString(Role.Owner))
                .Select(place => new PerformerPath(place, relays.Fingerprint, Commands)),
        ];
        foreach (var path in paths)
        {
            path.Joined += Announce;
            path.ObjectsCame += others.Receive;
        }
        timer = new Timer(_ => Do(Step), null, Interval, Interval);
    }

    public event Action<VantuPeer>? Came;

    public CommandManager Commands { get; } = new();
    public ObjSyncClient Objects => objects;
    public IReadOnlyCollection<VantuPeer> Peers => [.. guests.Values.Select(guest => guest.Peer)];
    public MultiPathService? MainService => main?.Service;

    /// <summary>Runs an action on the performer under its lock; all calls from outside go through here. Does nothing after it has left.</summary>
    public void Do(Action action)
    {
        lock (gate)
            if (!hasLeft)
                action();
    }

    /// <summary>Speaks to all who only listen: 48,000 samples a second.</summary>
    public void Say(ReadOnlySpan<float> samples) => voice.Add(samples);

    /// <summary>Says goodbye, or, with `fails`, is cut off in the middle of it.</summary>
    public void Leave(bool fails = false) =>
        Do(() =>
        {
            hasLeft = true;
            timer.Dispose();
            if (!fails)
                foreach (var path in paths)
                    path.Service?.Close();
            // Messages that were just sent still need a moment to get out.
            Task.Delay(fails ? 0 : 100)
                .ContinueWith(_ =>
                {
                    foreach (var path in paths)
                        path.Dispose();
                });
        });

    public void Dispose() => Leave();

    void IVantuTransport.SendOperation(Writer writer) =>
        main?.Send(MultiPathVantuTransport.ReliableMessage, writer.ToBuffer(), reliable: true);

    void IVantuTransport.SendUnreliableOperation(Writer writer) =>
        main?.Send(MultiPathVantuTransport.UnreliableMessage, writer.ToBuffer(), reliable: false);

    void Step()
    {
        foreach (var path in paths)
            path.Step();
        if (main?.Service is null && Array.Find(paths, path => path.Service is not null) is { } next)
            TakeMain(next);
        if (MainService is not { } service)
            return;
        Greet(service);
        others.Dispatch(objects.ServerPeer!);
        while (objects.ServerPeer!.Read() is { } operation)
            objects.OnOperation(operation, operation.GetReader(), objects.ServerPeer);
        objects.Update();
        voice.Send(service);
        if (System.Environment.TickCount64 - lastResending < Resending.TotalMilliseconds)
            return;
        lastResending = System.Environment.TickCount64;
        Commands.SendCache();
        service.CheckRoomPeer();
    }

    /// <summary>A relay that was away learns where the room is now.</summary>
    void Announce(PerformerPath path)
    {
        if (main is null)
        {
            mainRoom.OwnerId = path.Id;
            Commands.Setup(path.Id, this);
            objects.OnAddPeer(Identifier.Create(path.Id), isSelf: true);
        }
        mainRoom.Revision = Math.Max(mainRoom.Revision, path.LastMainRoom?.Revision ?? 0);
        if (main?.Service is null || main == path)
            TakeMain(path);
        else
            Tell(path);
    }

    void TakeMain(PerformerPath path)
    {
        main = path;
        mainRoom.RoomId = path.RoomId;
        mainRoom.Revision++;
        foreach (var one in paths)
            Tell(one);
    }

    void Tell(PerformerPath path) =>
        path.Service?.UpdateMainRoom(mainRoom.OwnerId, mainRoom.RoomId, mainRoom.Revision, mainRoom.LiveId);

    void Greet(MultiPathService service)
    {
        var now = System.Environment.TickCount64;
        var closed = new List<string>();
        foreach (var info in service.Peers)
        {
            var id = info.PeerId!;
            if (id == mainRoom.OwnerId)
                continue;
            if (info.Status == (int)PeerStatus.Close)
                closed.Add(id);
            else if (guests.TryGetValue(id, out var known))
                guests[id] = info.Status == (int)PeerStatus.Connect ? (known.Peer, now) : known;
            else
                Welcome(new VantuPeer(id, info.Role), now);
        }
        foreach (var (id, guest) in guests)
            if (now - guest.LastSeen > LongestAbsence.TotalMilliseconds)
                closed.Add(id);
        foreach (var id in closed)
            SayGoodbye(service, id);
    }

    void Welcome(VantuPeer guest, long now)
    {
        guests.Add(guest.Id, (guest, now));
        objects.OnAddPeer(guest.Identifier, isSelf: false);
        Commands.OnAddPeer(guest);
        Came?.Invoke(guest);
    }

    void SayGoodbye(MultiPathService service, string id)
    {
        service.RemovePeer(id);
        if (!guests.Remove(id, out var guest))
            return;
        objects.OnRemovePeer(guest.Peer.Identifier);
        Commands.OnRemovePeer(guest.Peer);
    }
}
