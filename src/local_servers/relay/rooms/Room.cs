using Brevant.Vantu;

namespace LocalServers.Relay;

/// <summary>One relay's room of a live, and all who have joined it.</summary>
sealed class Room
{
    /// <summary>How long a guest without a connection is remembered.</summary>
    static readonly TimeSpan LongestAbsence = TimeSpan.FromSeconds(30);

    readonly Dictionary<string, Member> members = [];

    /// <summary>Whom the owner has sent away. They may come again when another game begins.</summary>
    readonly HashSet<string> banned = [];

    public string Id { get; } = Guid.NewGuid().ToString();

    /// <summary>The room as the owner last announced it.</summary>
    public MainRoomInfo? Main;
    public InstanceRoomInfo? Instance { get; private set; }

    public IEnumerable<PeerStatusInfo> Statuses => members.Values.Select(member => member.Status);
    public IEnumerable<RelaySession> Present =>
        members.Values.Where(member => member.Session is not null).Select(member => member.Session!);

    public void Begin(InstanceRoomInfo? game)
    {
        if (game?.Id != Instance?.Id)
            banned.Clear();
        Instance = game;
    }

    public void Ban(Guest guest) => banned.Add(guest.SessionId);

    public bool IsBanned(Guest guest) => banned.Contains(guest.SessionId);

    public RelaySession? Find(string? peerId) => MemberOf(peerId).Session;

    /// <summary>The guest with this id, also one who was there a short while ago.</summary>
    public Guest? GuestOf(string? peerId) => MemberOf(peerId).Guest;

    public bool Has(RelaySession session) => Find(session.Guest.SessionId) == session;

    /// <summary>What is known of the guest from now on. `session` is none when he isn't there.</summary>
    public PeerStatusInfo Set(Guest guest, RelaySession? session, PeerStatus status, int revision)
    {
        var info = new PeerStatusInfo
        {
            PeerId = guest.SessionId,
            PeerPlayerId = guest.PlayerId,
            Status = (int)status,
            Revision = revision,
            Role = guest.Role,
        };
        if (status == PeerStatus.Close)
            members.Remove(guest.SessionId);
        else
            members[guest.SessionId] = new Member(guest, session, info, System.Environment.TickCount64);
        return info;
    }

    public void ForgetLost()
    {
        var oldest = System.Environment.TickCount64 - (long)LongestAbsence.TotalMilliseconds;
        foreach (var (id, member) in members)
            if (member.Session is null && member.Since < oldest)
                members.Remove(id);
    }

    Member MemberOf(string? peerId) => members.GetValueOrDefault(peerId ?? "");

    readonly record struct Member(Guest? Guest, RelaySession? Session, PeerStatusInfo Status, long Since);
}
