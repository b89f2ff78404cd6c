/*
 * Runs a Performer against real relays, with one engine participant, ann, watching what reaches
 * her. The first test follows a whole stay, from the opening of the room to its end, and the
 * second checks movement over a lossy network. Work on the performer's objects goes through
 * performer.Do, while world.Until and world.For step the engine's frames.
 */
using Quorix.Sync;

namespace Tests.Game.Realtime.Rooms;

/// <summary>
/// xUnit runs the tests of one collection one after another, so no two of these worlds exist at the
/// same time.
/// </summary>
[Collection("engine")]
public class PerformerTests
{
    [Fact]
    public void The_performer_opens_the_room_answers_moves_things_talks_and_changes_the_relay()
    {
        using var world = new RoomWorld();
        using var performer = new Performer(world.Relays, RoomWorld.LiveId, _ => [new PerformerPlace()]);
        performer.Came += guest => performer.Commands.Send(guest.Id, [1]);
        var ball = (PerformerObject)null!;
        performer.Do(() => ball = (PerformerObject)performer.Objects.Create("ball"));
        var ann = world.Join("ann");
        var voices = 0;
        ann.Client.OnVoiceData += (_, _) => voices++;
        performer.Say(new float[48000]);
        world.Until(() => ann.Commands.Count == 1 && voices > 0);
        Assert.Equal("owner", ann.Client.Peer.GetAll().Single(peer => !peer.IsSelf).Role);

        performer.Do(() => ball.Part<PerformerPlace>().Position.Set(Vector3.UnitX));
        world.Until(() =>
            (ann.Objects.Get(ball.Identifier) as Identity)?.Object.Get<SyncBehaviourExample>()!.Pos == Vector3.UnitX
        );

        world.RelayOf(ann).IsDown = true;
        // The loss has to be seen first, otherwise the next wait would hold at once on the old
        // connection.
        world.Until(() => !ann.Client.IsConnection);
        world.Until(() => ann.Client.IsConnection);
        performer.Do(() => performer.Commands.Broadcast([2]));
        world.Until(() => ann.Commands.Count == 2);

        performer.Leave();
        world.Until(() => ann.Errors.Count == 1);
    }

    [Fact]
    public void Over_a_bad_network_things_move_and_end_where_they_rest()
    {
        using var world = new RoomWorld();
        // Must come before Join, which writes the roads' addresses into the places it hands to the
        // client.
        world.BuildRoads();
        using var performer = new Performer(world.Relays, RoomWorld.LiveId, _ => [new PerformerPlace()]);
        var ann = world.Join("ann");
        var ball = (PerformerObject)null!;
        performer.Do(() => ball = (PerformerObject)performer.Objects.Create("ball"));
        world.Until(() => CopyOfBall() is not null);
        foreach (var road in world.Roads)
            road.IsBad = true;

        var (place, seen) = (Vector3.Zero, new HashSet<Vector3>());
        world.For(TimeSpan.FromSeconds(1.5), () =>
        {
            place += Vector3.UnitX;
            performer.Do(() => ball.Part<PerformerPlace>().Position.Set(place));
            seen.Add(CopyOfBall()!.Pos);
        });
        // The set counts distinct positions, the starting one included, so 3 means that at least
        // two updates got through while the ball moved.
        Assert.InRange(seen.Count, 3, int.MaxValue);
        // With no new values, the performer gets time to send the resting state, which has to be
        // the last place exactly.
        world.For(TimeSpan.FromSeconds(1.5), () => { });
        Assert.Equal(place, CopyOfBall()!.Pos);
        Assert.Equal(2, ann.Client.ConnectCount);

        SyncBehaviourExample? CopyOfBall() =>
            (ann.Objects.Get(ball.Identifier) as Identity)?.Object.Get<SyncBehaviourExample>();
    }
}
