/*
 * Checks how a relay client is tied to a scene object: when its messages leave, and what remains
 * once the client or its object goes. Wire provides the relay and the client settings, Ear records
 * what the relay receives, and Finish steps the engine until a connection is made.
 */
using LocalServers.Relay;
using Quorix.Vantu;
using Tests.Engine;

namespace Tests.Game.Realtime;

[Collection("engine")]
public class EngineVantuClientTests
{
    sealed class Ear : IRelayService
    {
        public readonly List<byte> Heard = [];

        public void Receive(RelaySession from, short serviceId, byte[] payload, bool reliable)
        {
            // The relay may deliver on another thread than the one that asks Has, so both take
            // this lock. Payloads must be exactly one byte long, or Single throws.
            lock (Heard)
                Heard.Add(payload.Single());
        }

        public bool Has(int count)
        {
            lock (Heard)
                return Heard.Count == count;
        }
    }

    static EngineVantuClient Finish(BareEngine engine, Task<EngineVantuClient> connecting)
    {
        engine.StepUntil(() => connecting.IsCompleted);
        // The task is complete here, so this does not block, and a failed connection throws its
        // own exception instead of an AggregateException.
        return connecting.GetAwaiter().GetResult();
    }

    [Fact]
    public void A_client_lives_with_its_object_and_sends_with_its_frames()
    {
        using var wire = new Wire();
        using var engine = new BareEngine();
        var ear = new Ear();
        wire.Relay.Add(ear, 50);
        var owner = new SceneObject("owner");
        var client = Finish(engine, EngineVantuClient.Connect(owner, wire.Settings("ann")));

        client.VantuClient.SendMessage(50, [1], true);
        engine.StepUntil(() => ear.Has(1));
        client.BufferingMode = BufferingMode.AlwaysBuffering;
        client.VantuClient.SendMessage(50, [3], true);
        // These frames would send the 3 if it were not held back. It would then arrive before the
        // 2 and break the order compared below.
        engine.Step(10);
        // A message that is held back is overtaken by another client's.
        var other = Finish(engine, EngineVantuClient.Connect(wire.Settings("ben")));
        other.VantuClient.SendMessage(50, [2], true);
        engine.StepUntil(() => ear.Has(2));
        client.BufferingMode = BufferingMode.None;
        engine.StepUntil(() => ear.Has(3));
        Assert.Equal([1, 2, 3], ear.Heard);

        var inner = client.VantuClient;
        client.Dispose();
        other.Dispose();
        engine.Step();
        Assert.False(inner.IsConnection);
        // An object passed in by the caller survives and loses only the components, while one that
        // the client made for itself is destroyed.
        Assert.False(owner.IsDestroyed);
        Assert.Null(owner.Get<EngineVantuClient>());
        Assert.Null(owner.Get<Quorix.Vantu.Engine.AutoFlushExecutor>());
        Assert.True(other.Object.IsDestroyed);
    }

    [Fact]
    public void An_object_that_goes_while_it_connects_leaves_nothing_behind()
    {
        using var wire = new Wire();
        using var engine = new BareEngine();
        var owner = new SceneObject("owner");
        var connecting = EngineVantuClient.Connect(owner, wire.Settings("ann"));
        owner.Destroy();
        engine.StepUntil(() => connecting.IsCompleted);
        Assert.True(connecting.IsFaulted || connecting.IsCanceled);
        // The relay learns of the departure in its own time, so its room is polled for up to 20
        // seconds.
        Assert.True(SpinWait.SpinUntil(() => !wire.Relay.InRoom(1).Any(), 20_000));
    }
}
