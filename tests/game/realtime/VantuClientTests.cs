/*
 * Runs VantuClient over real sockets, against the relay of this repository or against a
 * ScriptedServer that sends whatever bytes a test gives it. Wire connects the clients and
 * dispatches them inside Until, so their events come on the test's own path and plain lists can
 * collect them. Until also moves the HandClock, half a second a pass, so timeouts on that clock
 * pass quickly, and those a test doesn't want must be set very long. With a ScriptedServer, Accept
 * is started before Connect and awaited after it, since each waits for the other.
 */
using System.Security.Authentication;
using LocalServers.Relay;
using Quorix.Vantu;
using Quorix.Vantu.Debugs;
using Quorix.Vantu.Relay;
using Quorix.Vantu.Rpc;

namespace Tests.Game.Realtime;

public class VantuClientTests
{
    [Fact]
    public void An_emptied_certificate_is_made_anew_and_kept()
    {
        // GetTempFileName leaves a file of zero bytes, so the first Relays finds no certificate in
        // it and must store a new one. The second can have the same fingerprint only by reading
        // that file.
        var file = Path.GetTempFileName();
        using var first = new Relays(file);
        using var second = new Relays(file);
        File.Delete(file);
        Assert.Equal(first.Fingerprint, second.Fingerprint);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Players_reach_each_other_reliably_and_not_even_where_datagrams_never_arrive(bool withoutDatagrams)
    {
        using var wire = new Wire();
        // Must be set before anybody connects, because the handshake decides whether a client
        // falls back. The 0.1 minutes below are 6 seconds, about 12 passes of Until.
        wire.Relay.DropsDatagrams = withoutDatagrams;
        // Its clock runs ahead of the sockets, so only the datagrams may time out.
        var config = new InitConfig
        {
            Clock = wire.Clock,
            TcpHandshakeTimeout = TimeSpan.FromDays(1),
            UdpHandshakeTimeout = TimeSpan.FromMinutes(withoutDatagrams ? 0.1 : 100),
        };
        async Task<VantuClient> Join(string name)
        {
            var client = await wire.Connect(name, config);
            // Waiting for messages moves the clock as well. At half a second a pass, a day lasts
            // 172,800 passes, so no heartbeat runs out during the test.
            client.Config.TcpHeartbeatTimeout = client.Config.UdpHeartbeatTimeout = TimeSpan.FromDays(1);
            return client;
        }
        VantuClient ann = await Join("ann"),
            ben = await Join("ben");
        Assert.NotEqual(ann.PlayerID, ben.PlayerID);
        Assert.Equal(withoutDatagrams, ann.IsReliableFallback);

        var heard = new List<(short, int, byte, bool)>();
        ben.CreateModule<RelayClient>().OnMessage += (command, from, message, reliable) =>
            heard.Add((command, from, message.Single(), reliable));
        var relay = ann.CreateModule<RelayClient>();
        relay.Send(5, ben.PlayerID, [0xAA], RelayOption.Reliable);
        // Reliable and unreliable messages may overtake each other, so each is awaited before the
        // next is sent; otherwise the order in the list would be chance.
        await wire.Until(() => heard.Count == 1);
        relay.Broadcast(6, [0xBB], RelayOption.Unreliable);
        await wire.Until(() => heard.Count == 2);
        // The second message counts as unreliable even where no datagram gets through: the flag
        // tells which option the sender chose, not which way the message took.
        Assert.Equal([(5, ann.PlayerID, 0xAA, true), (6, ann.PlayerID, 0xBB, false)], heard);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public async Task A_bad_network_can_be_simulated(double loss, bool fallsBack)
    {
        using var wire = new Wire();
        // A function rather than one shared object, so that each of the four delays has its own
        // settings.
        RandomDelayConfig Slow() =>
            new()
            {
                Enabled = true,
                Min = TimeSpan.FromMilliseconds(1),
                Max = TimeSpan.FromMilliseconds(5),
            };
        // With a loss of 1 no datagram passes in either direction, and 20 ms are enough to give up
        // on them. With a loss of 0 the handshake has 5 seconds, far more than the delays of 1 to
        // 5 ms need.
        var config = new InitConfig
        {
            UdpHandshakeTimeout = TimeSpan.FromMilliseconds(fallsBack ? 20 : 5000),
            TcpDebug = { SendDelay = Slow(), ReceiveDelay = Slow() },
            UdpDebug =
            {
                SendDelay = Slow(),
                ReceiveDelay = Slow(),
                Loss =
                {
                    Enabled = true,
                    SendLossRate = loss,
                    ReceiveLossRate = loss,
                },
            },
        };
        // The switch is static, not part of the configuration, and is thrown before the client is
        // made.
        DebugFlag.Enabled = true;
        var client = await wire.Connect("ann", config);
        Assert.Equal(fallsBack, client.IsReliableFallback);

        var heard = new List<bool>();
        var relay = client.CreateModule<RelayClient>();
        relay.OnMessage += (_, _, _, reliable) => heard.Add(reliable);
        // The loopback options bring a message back to its sender, so one client is enough to hear
        // both kinds.
        relay.Broadcast(1, [], RelayOption.UnreliableLoopback);
        await wire.Until(() => heard.Count == 1);
        relay.Broadcast(1, [], RelayOption.ReliableLoopback);
        await wire.Until(() => heard.Count == 2);
        Assert.Equal([false, true], heard);
    }

    [Fact]
    public async Task Only_a_pinned_certificate_and_a_token_of_the_game_server_open_the_door()
    {
        using var wire = new Wire();
        var settings = wire.Settings("ann");
        settings.SslVerifier = new SslVerifier([new byte[32]]);
        await Assert.ThrowsAsync<AuthenticationException>(() => wire.Connect(settings));

        // Settings are made anew for each attempt, so that only one thing in them is wrong at a
        // time.
        settings = wire.Settings("ann");
        settings.Credentials = new Credentials("forged", "forged");
        var refused = await Assert.ThrowsAsync<VantuHandshakeException>(() => wire.Connect(settings));
        Assert.True(refused.IsServerError);
        Assert.StartsWith("unknown token", refused.Message);

        // A client that may enter must still not receive another's datagrams.
        settings = wire.Settings("ann");
        // Only the second part is forged. The first is genuine and gets the client past the
        // reliable handshake, so the refusal must come from the unreliable one, as the protocol in
        // the error shows.
        settings.Credentials = new Credentials(settings.Credentials.Get(true), "forged"u8.ToArray());
        refused = await Assert.ThrowsAsync<VantuHandshakeException>(() => wire.Connect(settings));
        Assert.Equal((true, Protocol.Unreliable), (refused.IsServerError, refused.Protocol));
    }

    [Theory]
    [InlineData(false, "TcpConnection handshake timeout.")]
    [InlineData(true, "TcpConnection TLS handshake timeout.")]
    public async Task A_server_that_takes_the_connection_and_says_nothing_is_given_up(bool encrypted, string message)
    {
        using var wire = new Wire();
        using var server = new ScriptedServer();
        var settings = server.Settings;
        // A verifier makes the client begin with TLS. Its empty list of pins doesn't matter,
        // because the server never gets as far as showing a certificate.
        if (encrypted)
            settings.SslVerifier = new SslVerifier([]);
        var silence = server.Accept(token: null);
        // On the hand clock the default handshake timeout passes within the passes of Until, not
        // in real time.
        var error = await Assert.ThrowsAsync<VantuHandshakeException>(() =>
            wire.Connect(settings, new InitConfig { Clock = wire.Clock })
        );
        Assert.True(error.IsTimeout);
        Assert.StartsWith(message, error.Message);
        await silence;
    }

    /// <summary>Each ends the connection, and the owner hears of it once.</summary>
    [Theory]
    [InlineData(typeof(VantuException), 7, 0xFF, 0xFF, 0xFF, 0xFF)]
    [InlineData(typeof(VantuException), 7, 0, 0, 0, 0x7F)]
    [InlineData(typeof(ArgumentOutOfRangeException), 7, 6, 0, 0, 0, 9, 0, 0xFF, 0xFF, 0xFF, 0xFF)]
    [InlineData(typeof(VantuAlertException), 6, 5, 0, 0, 0, 3, 2, 0, 104, 105)]
    [InlineData(typeof(VantuDisconnectException), new int[0])]
    public async Task A_broken_stream_ends_the_connection(Type expected, params int[] frame)
    {
        using var wire = new Wire();
        using var server = new ScriptedServer();
        var accepting = server.Accept();
        var client = await wire.Connect(server.Settings);
        await accepting;
        Assert.Equal(("one", 7), (client.SessionID, client.PlayerID));

        // A frame is a byte for its kind, four bytes of length with the lowest first, and then
        // that many bytes. The rows announce a length of -1, one of 0x7F000000, a message inside a
        // correct frame whose own length is -1, and an alert with status 3 and the two letters
        // "hi".
        var errors = new List<Exception>();
        client.OnConnectionError += errors.Add;
        // The row without bytes stands for a server that hangs up. The others keep the socket
        // open, so it is the frame itself that ends the connection.
        if (frame.Length > 0)
            server.Send([.. frame.Select(value => (byte)value)]);
        else
            server.Dispose();
        await wire.Until(() => errors.Count > 0);
        // A second report of the same end would come in these extra rounds, and Assert.Single
        // would then fail.
        for (var i = 0; i < 5; i++)
            client.Dispatch();
        Assert.IsType(expected, Assert.Single(errors));
        Assert.False(client.IsConnection);
        if (errors[0] is VantuAlertException alert)
            Assert.Equal((3, "hi"), (alert.Status, alert.Message));
    }

    [Fact]
    public async Task A_message_that_cannot_be_read_is_dropped_alone()
    {
        using var wire = new Wire();
        using var server = new ScriptedServer();
        var accepting = server.Accept();
        var client = await wire.Connect(server.Settings);
        await accepting;

        var heard = new List<byte[]>();
        // This handler throws before the next one is called, yet the next must still get the same
        // payload, and the connection must live on.
        client.OnReceiveMessage += (_, payload, _) =>
        {
            if (payload is [13])
                throw new InvalidDataException("unlucky");
        };
        client.OnReceiveMessage += (_, payload, _) => heard.Add(payload);
        // The frame is whole, 7 bytes as announced, but the message in it claims 100 bytes of
        // payload and has one. It must vanish without reaching a handler, while the two after it
        // arrive.
        server.Send(7, 7, 0, 0, 0, 9, 0, 100, 0, 0, 0, 1);
        server.Send(7, 7, 0, 0, 0, 9, 0, 1, 0, 0, 0, 13);
        server.Send(7, 7, 0, 0, 0, 9, 0, 1, 0, 0, 0, 14);
        await wire.Until(() => heard.Count == 2);
        Assert.Equal(
            [
                [13],
                [14],
            ],
            heard
        );
    }

    [Fact]
    public async Task A_server_that_falls_silent_is_noticed_and_a_slow_frame_is_no_silence()
    {
        using var wire = new Wire();
        using var server = new ScriptedServer();
        var accepting = server.Accept();
        var client = await wire.Connect(
            server.Settings,
            new InitConfig { Clock = wire.Clock, TcpHandshakeTimeout = TimeSpan.FromDays(1) }
        );
        await accepting;
        var errors = new List<Exception>();
        client.OnConnectionError += errors.Add;

        client.Dispatch();
        // Ten minutes pass between two dispatches, as when the game itself hangs. One long gap
        // must not be taken for the server's silence; only the small steps of Until below add up
        // to a timeout.
        wire.Clock.Advance(TimeSpan.FromMinutes(10));
        client.Dispatch();
        Assert.Empty(errors);
        await wire.Until(() => errors.Count > 0);
        Assert.IsType<VantuHeartbeatTimeoutException>(Assert.Single(errors));
        Assert.False(client.IsConnection);
    }

    [Fact]
    public async Task A_lost_connection_ends_every_request()
    {
        using var wire = new Wire();
        var client = await wire.Connect("ann");
        var rpc = client.CreateModule<RpcClient>();
        var request = rpc.Request<Number, Number>(77, 1, new Number());
        // The request is still open when the relay goes down, so the loss of the connection has to
        // complete it.
        wire.Relay.IsDown = true;
        await wire.Until(() => request.IsCompleted);
        Assert.Equal((Status.Disconnect, true), (request.Status, request.Error!.IsAbort));
        // A request made after the loss must fail as well, instead of waiting for an answer that
        // can't come.
        await Assert.ThrowsAsync<RpcAbortError>(async () => await rpc.Request<Number, Number>(77, 1, new Number()));

        wire.Relay.IsDown = false;
        var again = await wire.Connect("ann");
        // The relay knows the player again: a new connection under the same name gets the same
        // session and number.
        Assert.Equal((client.SessionID, client.PlayerID), (again.SessionID, again.PlayerID));
    }

    [Fact]
    public async Task Services_answer_refuse_and_push()
    {
        using var wire = new Wire();
        wire.Relay.Add(new Doubler(), 77);
        var client = await wire.Connect("ann");
        var rpc = client.CreateModule<RpcClient>();
        var pushed = new List<short>();
        rpc.OnReceiveMessage(77, (command, _, _) => pushed.Add(command));

        var doubled = rpc.Request<Number, Number>(77, 1, new Number { Value = 21 });
        var refused = rpc.Request<Number, Number>(77, 1, new Number { Value = -1 });
        rpc.Send(77, 2, new Number(), reliable: true);
        // The handler hears the two answers, both with command 1, as well as the push with command
        // 3. Once three have come, both requests are complete and can be read without awaiting
        // them.
        await wire.Until(() => pushed.Count == 3);
        Assert.Equal(42, doubled.GetResult().Value);
        Assert.Equal((Status.Error, "no debts"), (refused.Error!.Status, refused.Error.ResponseMessage));
        Assert.Equal([1, 1, 3], pushed);
    }

    sealed class Doubler : RpcRelayService
    {
        public Doubler()
            : base(77)
        {
            // An exception thrown here travels to the client as Status.Error with its message, so
            // -1 gives "no debts" and 21 gives 42.
            Answer<Number, Number>(1, (_, number) =>
                number.Value < 0
                    ? throw new InvalidOperationException("no debts")
                    : new Number { Value = 2 * number.Value }
            );
            // Command 2 has no answer; the number goes back to its sender as a push with command
            // 3.
            On<Number>(2, (from, number) => Push(from, 3, number));
        }
    }
}
