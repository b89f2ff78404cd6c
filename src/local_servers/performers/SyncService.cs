/*
 * Streams lives over one UDP socket on the loopback address. Admit issues a ticket, a signed
 * request from the client turns that ticket into an entry in `viewers`, and a timer then plays one
 * LiveStream for each group of viewers, which is a live together with whether they are admitted to
 * its secret part. What a stream produces goes to its whole group through Send. A background
 * thread receives while timer callbacks play, so the two share only concurrent dictionaries and an
 * interlocked counter. Clients have to repeat their request with a rising number, or they are
 * dropped.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Brevant.Net;
using Dorne;

namespace LocalServers.Performers;

/// <summary>Sends lives to their viewers as they happen, in datagrams. It lets in who shows the key that the game server gave him, and passes on nothing that viewers send.</summary>
public sealed class SyncService : IDisposable
{
    /// <summary>
    /// Milliseconds between rounds of Play, so 50 rounds a second. The buffer is larger than a UDP
    /// payload can be, so none is cut off.
    /// </summary>
    const int Interval = 20,
        LongestDatagram = 65536;
    /// <summary>
    /// Only an accepted connection request renews a viewer's time; votes don't.
    /// </summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
    readonly ConcurrentDictionary<string, Ticket> tickets = [];
    readonly ConcurrentDictionary<(int Live, string Id), Viewer> viewers = [];
    /// <summary>
    /// A live has at most two streams, one for each value of IsAdmitted, however many people watch.
    /// </summary>
    readonly ConcurrentDictionary<(int Live, bool IsAdmitted), LiveStream> streams = [];
    readonly Func<int, Broadcast> find;
    readonly Timer timer;
    /// <summary>
    /// Held during a round of Play, so that rounds don't overlap and Dispose waits for a running
    /// one.
    /// </summary>
    readonly Lock playing = new();
    int sent;

    sealed record Ticket(int Live, string Key, string User, bool IsAdmitted);

    /// <summary>
    /// N is the number of the last accepted request; the next must be higher.
    /// </summary>
    sealed record Viewer(EndPoint Place, int N, DateTime Seen);

    internal SyncService(Func<int, Broadcast> find)
    {
        this.find = find;
        // Port 0 lets the system pick a free one, which Admit reads back. Binding comes before the
        // thread starts, since receiving needs a bound socket.
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        new Thread(Receive) { IsBackground = true, Name = "lives" }.Start();
        timer = new Timer(_ => Play(), null, Interval, Interval);
    }

    /// <summary>Simulated faults: the service neither receives nor sends anything, or loses this percentage of the datagrams.</summary>
    public bool IsDown { get; set; }
    /// <summary>
    /// Applies to sending: 0 loses nothing, 25 about every fourth datagram, 100 all.
    /// </summary>
    public int LossPercent { get; set; }

    /// <summary>The address and key with which one user connects to one live.</summary>
    public DorneAuthInfo Admit(int live, string user = "", bool isAdmitted = false)
    {
        var (id, key) = (RandomNumberGenerator.GetHexString(16, true), RandomNumberGenerator.GetHexString(32, true));
        tickets[id] = new Ticket(live, key, user, isAdmitted);
        return new DorneAuthInfo
        {
            Token = id,
            SecurityKey = key,
            ChannelId = live,
            Connection = new DorneConnection { Host = "127.0.0.1", Port = ((IPEndPoint)socket.LocalEndPoint!).Port },
        };
    }

    /// <summary>Lets the user hear what is secret too.</summary>
    public void LetIn(int live, string user)
    {
        // GroupOf looks the ticket up anew each time, so a connected viewer changes to the
        // admitted stream without connecting again.
        foreach (var (id, ticket) in tickets)
            if (ticket.Live == live && ticket.User == user)
                tickets[id] = ticket with { IsAdmitted = true };
    }

    public void Dispose()
    {
        timer.Dispose();
        // Closing the socket also ends the blocked ReceiveFrom, and with it the thread.
        socket.Dispose();
        lock (playing)
            foreach (var stream in streams.Values)
                stream.Dispose();
    }

    void Receive()
    {
        var buffer = new byte[LongestDatagram];
        EndPoint from = new IPEndPoint(IPAddress.Any, 0);
        while (true)
            try
            {
                var length = socket.ReceiveFrom(buffer, ref from);
                // While the service is down, datagrams are still taken from the socket, but thrown
                // away.
                if (!IsDown && Packet.Read(buffer.AsSpan(0, length)) is { } packet)
                    Take(packet, from);
            }
            catch (ObjectDisposedException)
            {
                return;
            }
            catch (SocketException) when (socket.SafeHandle.IsClosed)
            {
                // Closing can surface as a SocketException too; with the socket still open, the
                // next handler takes it and the loop goes on.
                return;
            }
            catch (Exception error) when (error is SocketException or ArgumentException or IndexOutOfRangeException)
            {
                // Nonsense from one viewer is nobody else's business.
            }
            catch (Exception error)
            {
                Console.Error.WriteLine($"a viewer's datagram: {error}");
            }
    }

    void Take(Packet packet, EndPoint from)
    {
        var live = (int)packet.ChannelID;
        if (packet.CmdID == CMD.IDRequestConnection)
        {
            var request = PacketRequestConnection.Read(packet.Data);
            // If the listed viewer's last number was 7, another 7 is refused and 8 passes.
            if (!IsSigned(request, live))
                return;
            // A repeated request replaces the entry, so a client whose port has changed is served
            // at the new one.
            viewers[(live, request.ID)] = new Viewer(from, request.N, DateTime.UtcNow);
            Send(from, live, CMD.IDHeartbeat, []);
        }
        else if (packet.CmdID == CMD.IDVoteSelect)
        {
            var vote = PacketVoteSelection.Read(packet.Data);
            // A vote counts only from the address and port of that ID's last accepted request.
            if (viewers.TryGetValue((live, vote.ID), out var viewer) && viewer.Place.Equals(from))
                find(live).Guests.Vote(find(live).Tick, vote.ID, vote.QuestionNumber, vote.Results);
        }
    }

    /// <summary>Checks the signature; each one counts once.</summary>
    bool IsSigned(PacketRequestConnection request, int live) =>
        tickets.TryGetValue(request.ID, out var ticket)
        && ticket.Live == live
        && (!viewers.TryGetValue((live, request.ID), out var known) || request.N > known.N)
        && CryptographicOperations.FixedTimeEquals(
            request.Signature,
            PacketRequestConnection.Sign(request.ID, request.N, ticket.Key).Signature
        );

    void Play()
    {
        // A round that comes due while another still runs is skipped, not queued.
        if (!playing.TryEnter())
            return;
        try
        {
            foreach (var (place, viewer) in viewers)
                if (DateTime.UtcNow - viewer.Seen > Patience)
                    viewers.TryRemove(place, out _);
            // Taken after the silent viewers are gone, so a group that lost its last one has its
            // stream disposed in this same round.
            var watched = viewers.Keys.Select(GroupOf).ToHashSet();
            foreach (var group in streams.Keys.Except(watched))
                if (streams.TryRemove(group, out var unwatched))
                    unwatched.Dispose();
            foreach (var group in watched)
                Play(group);
        }
        finally
        {
            playing.Exit();
        }
    }

    /// <summary>Plays a live for its viewers. An error ends it for them alone, and their clients connect again.</summary>
    void Play((int Live, bool IsAdmitted) group)
    {
        try
        {
            streams
                .GetOrAdd(group, _ => new LiveStream(find(group.Live), group.IsAdmitted, data =>
                    Send(group, CMD.IDRelay, data)
                ))
                .Play();
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"live {group.Live} broke off: {error}");
            // With its viewers removed, the group counts as unwatched in the next round, which
            // disposes the broken stream.
            foreach (var place in viewers.Keys.Where(place => GroupOf(place) == group))
                viewers.TryRemove(place, out _);
        }
    }

    (int Live, bool IsAdmitted) GroupOf((int Live, string Id) place) =>
        (place.Live, tickets.TryGetValue(place.Id, out var ticket) && ticket.IsAdmitted);

    void Send((int Live, bool IsAdmitted) group, CMD command, byte[] data)
    {
        foreach (var (place, viewer) in viewers)
            if (GroupOf(place) == group)
                Send(viewer.Place, group.Live, command, data);
    }

    void Send(EndPoint to, int live, CMD command, byte[] data)
    {
        if (IsDown || Random.Shared.Next(100) < LossPercent)
            return;
        // One counter serves all viewers, so each sees gaps in the numbers. The cast wraps: 65535
        // is followed by 0.
        var seq = (ushort)Interlocked.Increment(ref sent);
        try
        {
            socket.SendTo(new Packet(command, seq, live, data).Write(), to);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The viewer will ask again, or not.
        }
    }
}
