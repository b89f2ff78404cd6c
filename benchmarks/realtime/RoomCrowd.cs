/*
 * Measures the frame time of one real client in a room of 50: the client itself, a performer and
 * 48 guests. Run brings up the relays, lets the performer and then the guests join, connects the
 * client and waits until all 200 objects are known to it before it times 1200 frames. Step drives
 * the client's engine on the main thread, while a timer makes each Other send its movements from
 * the thread pool. Guests have no engine, only a connection and the messages that they write.
 */
using System.Diagnostics;
using System.Numerics;
using Brevant.Vantu;
using Engine;
using LocalServers.Relay;
using Quorix.Sync;
using Quorix.Vantu;
using Quorix.Vantu.Rpc;
using Tests.Game.Realtime.Rooms;

namespace Benchmarks;

/// <summary>What a full room costs each frame: 50 participants with 4 objects each, all moving, on the relays of this machine.</summary>
static class RoomCrowd
{
    const int Participants = 50,
        Objects = 4,
        Frames = 1200;
    const double Limit = 1;

    public static void Run()
    {
        using var stage = new Stage();
        using var relays = new Relays();
        relays.Start();
        // The room's main path is on the other one, where everybody else goes.
        relays.Servers[1].IsDown = true;
        PH.Hash = [relays.Fingerprint];
        using var performer = new Performer(relays, 1, _ => [new PerformerPlace()]);
        // The server must stay down until the performer has its main service; brought back
        // earlier, it could be chosen for the main path.
        SpinWait.SpinUntil(() => performer.MainService is not null);
        relays.Servers[1].IsDown = false;
        // Not on the main thread, which would wait for itself.
        var others = Task.Run(() =>
            Enumerable.Range(0, Participants - 2).Select(number => Other.Join(relays, $"guest {number}")).ToArray()
        ).Result;

        var client = new SceneObject("room").Add<MultiPathVantuClient>();
        var connecting = client.Connect(relays.Invite(1, "player", "user")[..1], 1, Role.User);
        // Stepping frames instead of blocking lets the engine go on with the work that the
        // connection waits for.
        while (!connecting.IsCompleted)
            Step(stage);
        var objects = new Movers();
        ObjSync.Initialize(objects, new MultiPathVantuTransport(client));
        // Objects are created only after the client has its own peer, since they are to belong to
        // it.
        while (objects.SelfPeer is null)
            Step(stage);
        for (var i = 0; i < Objects; i++)
            objects.Create("mover");
        // The array only serves to repeat the creation four times.
        performer.Do(() => Array.ForEach(new int[Objects], _ => performer.Objects.Create("mover")));
        // Every 150 ms each of the 48 guests moves its four objects, which makes about 1280 object
        // updates a second for the client to take in.
        using var moving = new Timer(_ => Array.ForEach(others, other => other.Move()), null, 0, 150);
        // 50 participants with 4 objects make 200; timing before all are there would measure a
        // smaller room.
        while (objects.Objects.Count < Participants * Objects)
            Step(stage);

        var times = new double[Frames];
        for (var frame = 0; frame < Frames; frame++)
            times[frame] = Step(stage);
        Array.Sort(times);
        Console.WriteLine(
            $"a room of {client.Peer.GetAll().Count} with {objects.Objects.Count} objects: {times.Average():0.000} ms a frame, half of them below {times[Frames / 2]:0.000} (limit {Limit:0.0})"
        );
        ObjSync.Dispose();
        Array.ForEach(others, other => other.Dispose());
    }

    /// <summary>The whole frame, at the pace of a game.</summary>
    static double Step(Stage stage)
    {
        // The pause lets messages gather as they do between the frames of a game. It lies before
        // the time stamp, so it isn't counted.
        Thread.Sleep(15);
        var start = Stopwatch.GetTimestamp();
        stage.Host.Step();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>
    /// Builds the same kind of object for every source, whether it was created here or announced by
    /// another participant.
    /// </summary>
    sealed class Movers : ObjSyncClient
    {
        protected override IIdentity CreateFromSource(SourceDescriptor source)
        {
            var made = new SceneObject(source.Name);
            made.Add<SimpleSyncTransform>();
            made.Add<Mover>();
            return made.Add<Identity>();
        }
    }

    sealed class Mover : Component
    {
        protected override void OnFrame()
        {
            // Only the client's own objects are moved here; those of others get their positions
            // through the sync.
            if (Object.Get<Identity>()!.Authority == Authority.Master)
                Transform.LocalPosition += Vector3.UnitX;
        }
    }

    /// <summary>A participant on a device of its own: here only what he sends.</summary>
    sealed class Other : IDisposable
    {
        readonly VantuClient client;
        readonly Identifier self;
        /// <summary>
        /// The identifiers are made once and kept, because updates and the later announcement have
        /// to name the same objects.
        /// </summary>
        readonly (Identifier Id, PerformerPlace Place)[] objects =
        [
            .. Enumerable.Range(0, Objects).Select(_ => (Identifier.Create(), new PerformerPlace())),
        ];
        readonly Writer batch = new();
        bool isKnown;

        Other(VantuClient client) => (this.client, self) = (client, Identifier.Create(client.SessionID));

        /// <summary>
        /// Blocks its thread until the guest is in the room. Nothing else dispatches this client
        /// yet, so the loop has to do it, or the answer to the joining call would never be handled.
        /// </summary>
        public static Other Join(Relays relays, string name)
        {
            var client = VantuClient
                .Connect(relays.Invite(1, name, "user")[0].Create(new SslVerifier([relays.Fingerprint])))
                .GetAwaiter()
                .GetResult();
            var joining = RpcService
                .Create<MultiPathService>(client.CreateModule<RpcClient>())
                .Connect(client.SessionID, client.PlayerID);
            while (!joining.IsCompleted)
                client.Dispatch();
            return new Other(client);
        }

        /// <summary>
        /// Sends one step for all four objects in a single unreliable message, where a lost one is
        /// made up for by the next. The first call also announces the objects, reliably, as that is
        /// sent only once.
        /// </summary>
        public void Move()
        {
            client.Dispatch();
            foreach (var (id, place) in objects)
            {
                place.Position.Set(place.Position.Get() + Vector3.UnitX);
                Send(OperationType.SyncObject, operation =>
                {
                    // These values have no names in the message, so their order and types have to
                    // match what the receiver reads.
                    operation.Write(id);
                    operation.Write(false);
                    operation.Write(1u);
                    operation.Write(false);
                    place.Sync(operation, full: false);
                });
            }
            Flush(reliable: false);
            if (isKnown)
                return;
            isKnown = true;
            foreach (var (id, _) in objects)
                Send(OperationType.CreateObject, operation =>
                {
                    operation.Write(true);
                    new SourceDescriptor { Name = "mover" }.Write(operation);
                    operation.Write(id);
                    operation.Write(self);
                });
            Flush(reliable: true);
        }

        /// <summary>
        /// Only adds to the batch; nothing leaves before Flush is called.
        /// </summary>
        void Send(OperationType type, Action<Operation> write)
        {
            var operation = new Operation(type);
            operation.SetFrom(self);
            write(operation);
            batch.Write(operation);
        }

        /// <summary>
        /// Sends all operations gathered since the last flush as one message. The batch has to be
        /// cleared afterwards, or the next message would repeat them.
        /// </summary>
        void Flush(bool reliable)
        {
            client.SendMessage(
                reliable ? MultiPathVantuTransport.ReliableMessage : MultiPathVantuTransport.UnreliableMessage,
                batch.ToBuffer(),
                reliable
            );
            batch.Clear();
        }

        public void Dispose() => client.Dispose();
    }
}
