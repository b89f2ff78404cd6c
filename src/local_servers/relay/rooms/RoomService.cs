/*
 * Keeps a room for each live and handles the commands by which guests join, leave, talk and, as
 * owner, steer the game. The constructor binds the commands to their methods. `Tell` changes a
 * guest's status and lets the others know, while `Pass` brings one guest's record to another. Both
 * rely on `Room` for the session that stands for a guest now. What is the owner's alone goes
 * through `OwnedBy`, which throws before the room is changed.
 */
using Brevant.Vantu;

namespace LocalServers.Relay;

/// <summary>
/// The rooms of one relay: tells the participants of one another and carries their commands.
/// Who somebody is, and what he may do, comes from his token alone, whatever he writes about himself.
/// </summary>
sealed class RoomService : RpcRelayService
{
    const byte Kicked = 1;

    readonly Func<int> nextRevision;
    readonly Dictionary<int, Room> rooms = [];

    /// <summary>`nextRevision` counts for all relays, and on when somebody comes again, so that the newer of two statuses always has the higher number.</summary>
    public RoomService(Func<int> nextRevision)
        : base(MultiPathSyncServiceBase.ServiceId)
    {
        this.nextRevision = nextRevision;
        Answer<ConnectRequest, ConnectResponse>(RoomCommand.Connect, (from, _) => Join(from));
        On<PeerStatusInfo>(RoomCommand.Close, (from, _) => Tell(from.Guest, null, PeerStatus.Close));
        On<MainRoomInfo>(RoomCommand.MainRoom, Announce);
        On<InstanceRoomInfo>(RoomCommand.InstanceRoom, SetInstance);
        Answer<GetInstanceRoomRequest, GetInstanceRoomResponse>(RoomCommand.GetInstanceRoom, (from, _) =>
            new() { Info = RoomOf(from).Instance }
        );
        Answer<KickRequest, SimpleResponse>(RoomCommand.Kick, Kick);
        Answer<CheckRoomPeerRequest, SimpleResponse>(RoomCommand.CheckRoomPeer, (from, _) =>
        {
            OwnedBy(from).ForgetLost();
            return new SimpleResponse { Success = true };
        });
        On<CommandRequest>(RoomCommand.SendCommand, (from, request) => Carry(from, request.PeerId, request.Command!));
        On<CommandMessage>(RoomCommand.BroadcastCommand, (from, command) =>
        {
            foreach (var other in Others(from))
                Carry(from, other.Guest.SessionId, command);
        });
        On<CommandAckRequest>(RoomCommand.CommandAck, (from, ack) =>
        {
            // The sender's id is overwritten from his session, so that what he wrote there himself
            // doesn't reach the receiver.
            ack.FromId = from.Guest.SessionId;
            Pass(from, ack.To, RoomCommand.CommandAck, ack);
        });
        On<SyncDeleteObjectRequest>(RoomCommand.SyncDeleteObject, (from, request) =>
        {
            request.From = from.Guest.SessionId;
            Pass(from, request.To, RoomCommand.SyncDeleteObject, request);
        });
    }

    /// <summary>Who else is in the room now. Nobody for those who haven't joined it.</summary>
    public IEnumerable<RelaySession> Others(RelaySession session)
    {
        var room = RoomOf(session);
        return room.Has(session) ? room.Present.Where(other => other != session) : [];
    }

    public override void Leave(RelaySession session)
    {
        // A guest who came again has a newer session in the room, so the end of the old one must
        // not mark him as gone. After a close or a kick he has no entry, and nothing is told
        // either.
        if (RoomOf(session).Has(session))
            Tell(session.Guest, null, PeerStatus.Disconnect);
    }

    ConnectResponse Join(RelaySession session)
    {
        var room = RoomOf(session);
        if (room.IsBanned(session.Guest))
        {
            session.Dismiss(Kicked, "kicked by the owner before");
            // Thrown before `Tell`, so the others hear nothing of him; `Answer` makes an error
            // response of it.
            throw new UnauthorizedAccessException("who was kicked doesn't come back into the game");
        }
        // Comes before the response is made, so that `Peers` holds the newcomer too.
        Tell(session.Guest, session, PeerStatus.Connect);
        return new ConnectResponse
        {
            RoomId = room.Id,
            MainRoomInfo = room.Main,
            Peers = [.. room.Statuses],
            InstanceRoomInfo = room.Instance,
        };
    }

    void Tell(Guest about, RelaySession? session, PeerStatus status)
    {
        var room = RoomOf(about);
        // The room is changed first: with `session` null the guest is no longer in `Present`. On a
        // join he is there but skipped, as he gets the statuses with his response.
        var info = room.Set(about, session, status, nextRevision());
        foreach (var other in room.Present)
            if (other != session)
                Push(other, RoomCommand.PeerStatus, info);
    }

    void Announce(RelaySession owner, MainRoomInfo info)
    {
        info.OwnerId = owner.Guest.SessionId;
        OwnedBy(owner).Main = info;
        foreach (var other in Others(owner))
            Push(other, RoomCommand.MainRoom, info);
    }

    void SetInstance(RelaySession owner, InstanceRoomInfo info)
    {
        // An empty id ends the game: the room keeps null, while the others get the record as it
        // came. Bans are lifted when the id differs from the last.
        OwnedBy(owner).Begin(string.IsNullOrEmpty(info.Id) ? null : info);
        foreach (var other in Others(owner))
            Push(other, RoomCommand.InstanceRoom, info);
    }

    SimpleResponse Kick(RelaySession owner, KickRequest request)
    {
        var room = OwnedBy(owner);
        if (room.GuestOf(request.PeerId) is not { } kicked)
            return new SimpleResponse();
        // Looked up before `Tell`, whose Close removes the member, after which `Find` gives null.
        // It is null as well for a guest whose connection is lost; he is banned all the same.
        var session = room.Find(request.PeerId);
        room.Ban(kicked);
        Tell(kicked, null, PeerStatus.Close);
        session?.Dismiss(Kicked, "kicked by the owner");
        return new SimpleResponse { Success = true };
    }

    void Carry(RelaySession from, string? to, CommandMessage command)
    {
        command.FromId = from.Guest.SessionId;
        Pass(from, to, RoomCommand.Command, command);
    }

    /// <summary>
    /// Drops the record without a word if the sender hasn't joined or the receiver has no session
    /// here now.
    /// </summary>
    void Pass<T>(RelaySession from, string? to, short command, T record)
        where T : RoomRecord
    {
        var room = RoomOf(from);
        if (room.Has(from) && room.Find(to) is { } receiver)
            Push(receiver, command, record);
    }

    Room RoomOf(RelaySession session) => RoomOf(session.Guest);

    /// <summary>
    /// Makes the room when a live is first asked for, so callers needn't deal with a missing one.
    /// </summary>
    Room RoomOf(Guest guest)
    {
        if (!rooms.TryGetValue(guest.LiveId, out var room))
            rooms.Add(guest.LiveId, room = new Room());
        return room;
    }

    Room OwnedBy(RelaySession session) =>
        RoleUtil.ToRole(session.Guest.Role) == Role.Owner
            ? RoomOf(session)
            : throw new UnauthorizedAccessException("only the owner may do that");
}
