/*
 * Accepts TLS clients, lets guests in by their token, and passes their messages to the service
 * registered for the service id. Each client has its own Serve task, which runs the handshake,
 * then reads frames while the session writes its queue, and finally calls End. TCP frames and
 * datagrams meet in Receive, where one lock keeps the services to one call at a time. The sessions
 * are found by session id and, once a datagram hello has come, also by address. A timer pings them
 * and ends the silent ones.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;
using System.Security.Cryptography.X509Certificates;
using Brevant.Net;
using Quorix.Vantu;
using Quorix.Vantu.Relay;

namespace LocalServers.Relay;

/// <summary>Carries messages between clients and services, by TLS and by encrypted datagrams, on two free ports of the loopback address.</summary>
public sealed partial class RelayServer : IDisposable
{
    /// <summary>
    /// A client has as long for TLS and hello together as a session may later stay silent.
    /// </summary>
    static readonly TimeSpan PingInterval = TimeSpan.FromSeconds(1),
        LongestSilence = TimeSpan.FromSeconds(20),
        LongestHello = LongestSilence;

    /// <summary>The most bytes of a client's first frame, by which it identifies itself. Longer ones are refused.</summary>
    const int LongestHelloFrame = 1024;

    readonly Guests guests;
    readonly X509Certificate2 certificate;
    /// <summary>
    /// Port 0 lets the system pick a free port; Admit tells the guest which one it became.
    /// </summary>
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly Socket datagrams = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
    readonly Dictionary<short, IRelayService> services = [];
    readonly ConcurrentDictionary<string, RelaySession> sessions = [];
    readonly ConcurrentDictionary<SocketAddress, RelaySession> addresses = [];
    /// <summary>
    /// Held during Receive and Leave of the services, whichever thread or connection the call comes
    /// from.
    /// </summary>
    readonly Lock serving = new();
    readonly Timer pings;

    public RelayServer(Guests guests, X509Certificate2 certificate)
    {
        this.guests = guests;
        this.certificate = certificate;
        // Registered before anything listens, so that no message can arrive ahead of it.
        Add(new PlayerRelay(this), RelayClient.ServiceID);
        listener.Start();
        datagrams.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        pings = new Timer(_ => Ping(), null, PingInterval, PingInterval);
        _ = Task.Run(Accept);
        // The receiving call blocks, so it gets a thread of its own rather than holding one of the
        // pool. As a background thread it doesn't keep the process alive.
        new Thread(ReceiveDatagrams) { Name = "relay datagrams", IsBackground = true }.Start();
    }

    /// <summary>While it is set, all connections are cut and none succeeds, as if the network were down.</summary>
    public bool IsDown
    {
        get;
        set
        {
            // Set before the cutting, so that a client that reconnects at once is already refused.
            field = value;
            if (value)
                foreach (var session in sessions.Values)
                    session.Cut();
        }
    }

    /// <summary>While it is set, no datagram passes, so that clients fall back to TCP.</summary>
    public bool DropsDatagrams
    {
        get => LossPercent == 100;
        set => LossPercent = value ? 100 : 0;
    }

    /// <summary>How many of a hundred datagrams get lost on each way.</summary>
    public int LossPercent { get; set; }

    /// <summary>
    /// The draw is 0 to 99: at 0 percent nothing is lost, at 100 everything, and at 30 the draws 0
    /// to 29 are.
    /// </summary>
    bool IsLost => Random.Shared.Next(100) < LossPercent;

    /// <summary>
    /// One service may take several ids, but an id that is already taken throws. The dictionary is
    /// read without a lock, so add services before clients connect.
    /// </summary>
    public void Add(IRelayService service, params ReadOnlySpan<short> serviceIds)
    {
        foreach (var id in serviceIds)
            services.Add(id, service);
    }

    /// <summary>
    /// Works on a snapshot of the sessions, so a caller can go through it while others come and go.
    /// A session in it may have ended meanwhile.
    /// </summary>
    public IEnumerable<RelaySession> InRoom(int liveId) =>
        sessions.Values.Where(session => session.Guest.LiveId == liveId);

    /// <summary>Issues the credentials with which the guest connects.</summary>
    public VantuAuthInfo Admit(Guest guest) =>
        new()
        {
            ReliableToken = guest.ReliableToken,
            UnreliableToken = guest.UnreliableToken,
            Connection = new VantuConnection
            {
                TcpAddress = listener.LocalEndpoint.ToString()!,
                UdpAddress = datagrams.LocalEndPoint!.ToString()!,
            },
        };

    /// <summary>
    /// Closing the listener and the socket ends their loops. The cut streams make the reads in
    /// Serve fail, and each Serve then ends its own session.
    /// </summary>
    public void Dispose()
    {
        pings.Dispose();
        listener.Dispose();
        datagrams.Dispose();
        foreach (var session in sessions.Values)
            session.Cut();
    }

    async Task Accept()
    {
        while (true)
        {
            TcpClient client;
            try
            {
                client = await listener.AcceptTcpClientAsync();
            }
            catch (SocketException)
            {
                // The client went away before it was let in. Others come, until the listener is closed.
                continue;
            }
            catch (InvalidOperationException)
            {
                // A stopped listener throws this, or ObjectDisposedException, which derives from
                // it.
                return;
            }
            _ = Serve(client);
        }
    }

    async Task Serve(TcpClient client)
    {
        // Gives control back to Accept at once, so that one client's handshake doesn't hold up the
        // next.
        await Task.Yield();
        using var _ = client;
        // Small frames go out immediately instead of being gathered into larger packets.
        client.NoDelay = true;
        RelaySession? session = null;
        try
        {
            if (IsDown)
                return;
            await using var stream = new SslStream(client.GetStream());
            // Covers the TLS handshake and the hello only. Afterwards Ping watches for silence.
            using (var time = new CancellationTokenSource(LongestHello))
            {
                var options = new SslServerAuthenticationOptions
                {
                    ServerCertificate = certificate,
                    EnabledSslProtocols = SslProtocols.Tls12 | SslProtocols.Tls13,
                };
                await stream.AuthenticateAsServerAsync(options, time.Token);
                session = await Welcome(stream, time.Token);
            }
            if (session is null)
                return;
            // Runs beside the reading. The hello answer is already in the queue, put there by
            // Welcome.
            var writing = session.WriteFrames();
            // Leaves only by an exception, such as the end of the stream. The finally block then
            // calls End, which completes the queue and so lets the writer finish.
            await ReadFrames(stream, session);
            await writing;
        }
        catch (Exception error)
            when (error
                    is IOException
                        or SocketException
                        or ObjectDisposedException
                        or OperationCanceledException
                        or AuthenticationException
            )
        {
            // An error like this is how connections end.
        }
        finally
        {
            if (session is not null)
                End(session);
        }
    }

    async Task<RelaySession?> Welcome(SslStream stream, CancellationToken time)
    {
        // The client is still unknown here, so it may make the relay allocate only a small
        // payload.
        var (op, payload) = await ReadFrame(stream, LongestHelloFrame, time);
        if (op != OpCode.OpReliableHelloRequest || payload.Length < 3)
            return null;
        var offset = 1;
        // The payload's first byte is skipped. A guest's unreliable token is not accepted here.
        var guest = guests.Find(BinaryUtil.ReadString(payload, ref offset) ?? "", reliable: true);
        if (guest is null)
        {
            // Written straight to the stream, as there is no session yet whose queue could carry
            // it.
            await stream.WriteAsync(
                RelayFrames.Hello(OpCode.OpReliableHelloResponse, HandshakeStatus.Failed, null, "unknown token"),
                time
            );
            return null;
        }
        // LastHeard starts at now; left at zero, the next ping could take the session for silent
        // and end it.
        var session = new RelaySession(this, stream, guest) { LastHeard = System.Environment.TickCount64 };
        // Who comes again has lost his old connection, even if this end doesn't know it yet.
        if (sessions.TryGetValue(guest.SessionId, out var old))
            End(old);
        // Comes after End, so that services see the old session leave before the new one can send
        // them anything.
        sessions[guest.SessionId] = session;
        session.Write(RelayFrames.Hello(OpCode.OpReliableHelloResponse, HandshakeStatus.Ok, session.Token, ""));
        return session;
    }

    /// <summary>
    /// May run more than once for a session: from Welcome, from Ping and from Serve. Only the call
    /// that removes the entry goes on to tell the services, so each hears of it once.
    /// </summary>
    void End(RelaySession session)
    {
        session.Cut();
        // Removes the address only while it still belongs to this session, and spares one that a
        // newer session has taken over.
        if (session.Address is not null)
            addresses.TryRemove(KeyValuePair.Create(session.Address, session));
        if (!sessions.TryRemove(KeyValuePair.Create(session.Guest.SessionId, session)))
            return;
        // A service registered under several ids is told once.
        lock (serving)
            foreach (var service in services.Values.Distinct())
                service.Leave(session);
    }

    static async Task<(OpCode, byte[])> ReadFrame(Stream stream, int longest, CancellationToken time = default)
    {
        var header = new byte[FrameHeader.Size];
        await stream.ReadExactlyAsync(header, time);
        var (op, length) = BinaryUtil.ReadHeader(header, 0);
        // The cast turns negative lengths into huge ones, so they are refused as well. The
        // exception ends the connection, since the start of the next frame can't be found any
        // more. A length of zero is fine and gives an empty payload.
        if ((uint)length > longest)
            throw new IOException($"a frame of {length} bytes");
        var payload = new byte[length];
        await stream.ReadExactlyAsync(payload, time);
        return (op, payload);
    }

    async Task ReadFrames(Stream stream, RelaySession session)
    {
        while (true)
        {
            var (op, payload) = await ReadFrame(stream, Constants.TcpMaxPayloadLength);
            // Any frame over TCP counts as a sign of life, also one whose op is not handled below.
            session.LastHeard = System.Environment.TickCount64;
            // A fallback message came by TCP but was meant to be unreliable, and is passed on as
            // such.
            if (op is OpCode.OpUserMessage or OpCode.OpFallbackUserMessage)
                Receive(session, payload, op == OpCode.OpUserMessage);
            else if (op == OpCode.OpProtocolFallbackRequest)
            {
                // From now on the session sends its unreliable messages over TCP too. The answer
                // carries the same token as a successful datagram hello.
                session.IsFallback = true;
                session.Write(
                    RelayFrames.Hello(OpCode.OpProtocolFallbackResponse, HandshakeStatus.Ok, Known(session.Guest), "")
                );
            }
        }
    }

    static UnreliableSessionToken Known(Guest guest) =>
        new() { session_id = guest.SessionId, player_id = guest.PlayerId };

    /// <summary>
    /// Called from the TCP readers and from the datagram thread. Messages that can't be read or
    /// have an unknown service id are ignored silently.
    /// </summary>
    void Receive(RelaySession from, ReadOnlySpan<byte> payload, bool reliable)
    {
        try
        {
            if (
                !UserMessage.Read(payload, out var message) || !services.TryGetValue(message.ServiceID, out var service)
            )
                return;
            // An exception in a service stops at the catch below, so neither the connection nor
            // the datagram thread ends because of it.
            lock (serving)
                service.Receive(from, message.ServiceID, message.Payload, reliable);
        }
        catch (Exception error)
        {
            Console.Error.WriteLine(
                $"relay: a message of {from.Guest.Role} {from.Guest.PlayerId} is dropped: {error.Message}"
            );
        }
    }

    /// <summary>
    /// Silence is measured in milliseconds since the last TCP frame: after exactly 20000 a session
    /// is still pinged, after 20001 it is ended.
    /// </summary>
    void Ping()
    {
        foreach (var session in sessions.Values)
            if (System.Environment.TickCount64 - session.LastHeard > LongestSilence.TotalMilliseconds)
                End(session);
            else
                session.Ping();
    }
}
