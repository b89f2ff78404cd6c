/*
 * Runs a sync server and several clients in one process, each with its own UDP transport, and
 * checks shared objects, remote calls and the change of owner. Nothing is dispatched by itself:
 * Until steps the engine and in each step serves the server and every client in the list. Join
 * therefore puts a client into that list before it waits for it. The nested Ball is the behaviour
 * whose value and calls are observed.
 */
using Quorix.Sync;
using Tests.Engine;

namespace Tests.Game.Realtime.Sync;

/// <summary>Clients and a server that speak by reliable UDP over the loopback address.</summary>
[Collection("engine")]
public sealed class SyncServerTests : IDisposable
{
    readonly string content = Directory.CreateTempSubdirectory("objects").FullName;
    readonly BareEngine engine;
    readonly List<(ObjSyncClient Client, RUDPTransport Transport)> clients = [];
    readonly RUDPTransport serverTransport = new(0);

    public SyncServerTests()
    {
        // Describes the object that the clients create by the name Ball, with migration switched
        // on so that it can outlive its owner's connection.
        File.WriteAllText(Path.Combine(content, "Ball.xml"), """<Identity m_UseMigration="true" with="Ball"/>""");
        engine = new BareEngine(content);
    }

    [Theory]
    [InlineData(typeof(StatefulServer))]
    [InlineData(typeof(RelayServer))]
    public void Objects_live_on_with_the_others_and_calls_reach_their_owner(Type kind)
    {
        var server = (ObjSyncServer)Activator.CreateInstance(kind)!;
        server.SetTransport(serverTransport);
        var (ann, ben) = (Join(server), Join(server));
        // Peers counts the client itself too, so two clients see two each.
        Until(server, () => ann.Peers.Count == 2 && ben.Peers.Count == 2);
        var ball = (Identity)ann.Create("Ball");
        ball.Object.Get<Ball>()!.Place.Set(Vector3.UnitX);
        Until(server, () => BallOf(ben)?.Place.Get() == Vector3.UnitX);

        var answer = new RpcContext<int>();
        // Ben calls, but the master is Ann's copy: it returns 20 + 1 = 21 and notes Ben as the
        // caller. That is why KickedBy is read from Ann's ball.
        ben.CallRpc(RpcType.Master, ball.Identifier, typeof(Ball), 0, nameof(Ball.Kick), answer, [20]);
        Until(server, () => answer.Completed);
        Assert.Equal((21, ben.SelfPeer!.Identifier), (answer.Value, ball.Object.Get<Ball>()!.KickedBy));

        // Cal comes after the place was set and must still get the object with its present value.
        var cal = Join(server);
        Until(server, () => BallOf(cal)?.Place.Get() == Vector3.UnitX && ben.Peers.Count == 3);
        // The first in the list is Ann, the owner. She is taken out at once, so that Until no
        // longer serves her disposed transport and MastersOf counts only those who stayed.
        clients[0].Transport.Dispose();
        clients.RemoveAt(0);
        // Exactly one of the others must take over: 0 would leave the ball without an owner, 2
        // would have them contend for it.
        Until(server, () => MastersOf(ball.Identifier) == 1);
    }

    [Fact]
    public void Wrong_calls_say_what_is_wrong()
    {
        // This client has no server. The errors are found on the calling side and stand in the
        // answer as soon as CallRpc returns, so nothing is stepped here. Hide exists but lacks the
        // Rpc attribute, and must look the same as a method that doesn't exist.
        var client = new ObjSyncClient();
        var ball = client.Create("Ball");
        (string Method, object[] Arguments, string Error)[] cases =
        [
            (nameof(Ball.Hide), [], "rpc not found"),
            ("Nothing", [], "rpc not found"),
            (nameof(Ball.Kick), [1, 2], "invalid parameter"),
            (nameof(Ball.Kick), ["1"], "invalid parameter type"),
        ];
        foreach (var (method, arguments, error) in cases)
        {
            var answer = new RpcContext<int>();
            client.CallRpc(RpcType.All, ball.Identifier, typeof(Ball), 0, method, answer, arguments);
            Assert.Equal(error, answer.Error?.Message);
        }
    }

    public void Dispose()
    {
        foreach (var (_, transport) in clients)
            transport.Dispose();
        serverTransport.Dispose();
        engine.Dispose();
        Directory.Delete(content, recursive: true);
    }

    /// <summary>
    /// Gives null until the object has arrived, so it can be polled. SingleOrDefault throws if a
    /// client holds more than one object, so a ball that was created twice fails the test.
    /// </summary>
    static Ball? BallOf(ObjSyncClient client) => (client.Objects.SingleOrDefault() as Identity)?.Object.Get<Ball>();

    int MastersOf(Identifier ball) => clients.Count(one => one.Client.Get(ball)?.Authority == Authority.Master);

    ObjSyncClient Join(ObjSyncServer server)
    {
        var (client, transport) = (new ObjSyncClient(), new RUDPTransport(0));
        transport.SetServer("127.0.0.1", serverTransport.LocalPort);
        client.SetServer(transport.ConnectToServer());
        clients.Add((client, transport));
        // SelfPeer is set only once the server has answered, and callers rely on it being there.
        Until(server, () => client.SelfPeer is not null);
        return client;
    }

    void Until(ObjSyncServer server, Func<bool> condition)
    {
        engine.StepUntil(() =>
        {
            server.Dispatch();
            foreach (var (client, transport) in clients)
            {
                transport.Dispatch(client);
                client.Update();
                transport.Send();
            }
            return condition();
        });
    }

    public sealed class Ball : SyncBehaviour
    {
        public readonly SyncVector3 Place;
        public Identifier KickedBy;

        public Ball() => Place = CreateSyncValue<SyncVector3>(reliable: false);

        [Rpc]
        public int Kick(int strength)
        {
            KickedBy = RpcContext.Caller!.Identifier;
            return strength + 1;
        }

        public void Hide() { }
    }
}
