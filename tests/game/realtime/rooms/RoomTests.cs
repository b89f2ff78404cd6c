/*
 * Plays a room through on local relays, with each participant a real client in one shared engine.
 * The tests cut relays, single sessions or datagrams and check who still sees whom, which commands
 * and objects arrive, and when a stay ends with an error. A RoomWorld owns relays and engine, and
 * nothing in the engine moves unless the test steps it through Until or Pass. Until therefore
 * waits for something to happen using little game time, while Pass lets the clients' own time
 * limits run.
 */
using Brevant.Vantu;
using LocalServers.Partner;
using LocalServers.Relay;
using Quorix.Pelloma;
using Quorix.Sync;

namespace Tests.Game.Realtime.Rooms;

[Collection("engine")]
public class RoomTests
{
    [Fact]
    public void Participants_see_each_other_come_and_go()
    {
        using var world = new RoomWorld();
        var (owner, ann, ben) = (world.Join("owner", Role.Owner), world.Join("ann"), world.Join("ben"));
        world.Until(() =>
            owner.Sees(ann) && owner.Sees(ben) && ann.Sees(ben) && ben.Sees(ann) && ann.Sees(owner) && ben.Sees(owner)
        );

        ben.Client.Disconnect(close: true);
        world.Until(() => !owner.Sees(ben) && !ann.Sees(ben));
        // When the owner closes, the room ends for the others too: ann gets a single error that
        // says so.
        owner.Client.Disconnect(close: true);
        world.Until(() => ann.Errors.Count == 1);
        Assert.Equal(500004, Assert.IsType<GeneralVantuSyncException>(ann.Errors.Single()).ErrorCode);
    }

    [Fact]
    public void Each_command_is_handled_once_whatever_becomes_of_the_main_path()
    {
        using var world = new RoomWorld();
        var (owner, ann) = (world.Join("owner", Role.Owner), world.Join("ann"));
        world.Until(() => owner.Sees(ann) && ann.Sees(owner));
        // Taken now, since RelayOf follows the participant and would name another relay after a
        // change of the main path.
        var main = world.RelayOf(ann);

        // The room's owner asks for its addresses again when the main connection stays away.
        owner.Client.OnJudgeConnection += _ =>
            owner.Client.UpdateConnection(world.Relays.Invite(RoomWorld.LiveId, "owner", "owner"));
        ann.Client.OnJudgeConnection += _ =>
            ann.Client.UpdateConnection(world.Relays.Invite(RoomWorld.LiveId, "ann", "user"));
        owner.Client.Command.Broadcast([1]);
        main.IsDown = true;
        world.Until(() => !ann.Client.IsConnection && !owner.Client.IsConnection);
        // Both commands are sent while the main path is down, so they have to travel over the
        // remaining one.
        owner.Client.Command.Send(ann.Id, [2]);
        ann.Client.Command.Broadcast([3]);
        world.Pass(10);
        Assert.True(ann.Sees(owner) && owner.Sees(ann));

        // The path comes back.
        main.IsDown = false;
        // Frames of 20 ms instead of 1 ms, because the clients need game time to open the path
        // again.
        world.Until(() => ann.Client.IsConnection && owner.Client.IsConnection, seconds: 0.02f);
        world.Pass(8);
        world.Until(() => ann.Commands.Count >= 2 && owner.Commands.Count >= 1);
        // It goes again, and the owner takes another.
        main.IsDown = true;
        world.Until(() => !ann.Client.IsConnection && !owner.Client.IsConnection);
        // Only the owner changes the main room; ann has to follow without a call of her own.
        Assert.True(owner.Client.TryChangeMainRoom());
        world.Until(() => ann.Client.IsConnection);
        ann.Client.Command.Send(owner.Id, [4]);
        // Gives late repetitions time to arrive. The exact lists below then prove that nothing was
        // lost, handled twice or put out of order, though the main path went away twice.
        world.Pass(30);

        Assert.Equal([1, 2], ann.Commands);
        Assert.Equal([3, 4], owner.Commands);
        Assert.True(ann.Sees(owner) && owner.Sees(ann));
        Assert.Empty(ann.Errors.Concat(owner.Errors));
    }

    /// <summary>Cases: all relays fail for ten seconds, or one for good.</summary>
    [Theory]
    [InlineData(2, 10)]
    [InlineData(1, 40)]
    public void A_player_stays_with_the_performer_when_relays_fail(int failing, float seconds)
    {
        using var world = new RoomWorld();
        var owner = Join<HostSession>("owner", Role.Owner);
        var ann = Join<GuestMultiPathVantuSession>("ann", Role.User);
        // Lets ann's session fetch fresh addresses when it asks for them.
        ann.Client.Object.Get<GuestMultiPathVantuSession>()!.RequestConnectionList += _ =>
            Brevant.FutureHelper.Success(world.Relays.Invite(RoomWorld.LiveId, "ann", "user"));
        world.Until(() => owner.Sees(ann) && ann.Sees(owner));
        // False sorts before true, so the relay that carries ann comes first. With failing at 1
        // exactly her main relay breaks, and with 2 the other one as well.
        var broken = world.Relays.Servers.OrderBy(relay => relay != world.RelayOf(ann)).Take(failing).ToArray();
        foreach (var relay in broken)
            relay.IsDown = true;
        world.Until(() => !ann.Client.IsConnection && !owner.Client.IsConnection);
        world.Pass(seconds);
        // Only the case with two broken relays gets them back, after 10 seconds, which is less
        // than the fifteen that end a stay without any path. In the other case the relay stays
        // down and the session must move to the one that is left.
        if (failing > 1)
            foreach (var relay in broken)
                relay.IsDown = false;
        world.Pass(15);

        ann.Client.Command.Send(owner.Id, [1]);
        world.Until(() => owner.Commands.Count == 1, seconds: 0.02f);
        Assert.True(ann.Sees(owner) && owner.Sees(ann));
        Assert.Empty(ann.Errors.Concat(owner.Errors));

        // Connects through the session classes instead of RoomWorld.Join, because these do the
        // reconnecting that this test is about.
        Participant Join<T>(string name, Role role)
            where T : MultiPathVantuSession, new()
        {
            var places = world.Relays.Invite(RoomWorld.LiveId, name, RoleUtil.ToString(role));
            var joining = MultiPathVantuSession.Connect<T>(RoomWorld.LiveId, places, role);
            world.Until(() => joining.Completed);
            return new Participant(joining.Value.Object.Get<MultiPathVantuClient>()!);
        }
    }

    [Fact]
    public void Objects_follow_their_owners_and_change_hands()
    {
        using var world = new RoomWorld();
        var (owner, ann) = (world.Join("owner", Role.Owner), world.Join("ann"));
        // Objects can be shared only once each side has its own peer in the object sync.
        world.Until(() => owner.Objects.SelfPeer is not null && ann.Objects.SelfPeer is not null);
        var ball = (Identity)owner.Objects.Create("ball");
        ball.Object.Get<SyncBehaviourExample>()!.Pos = Vector3.UnitX;
        world.Until(() => PlaceFor(ann, ball) == Vector3.UnitX, seconds: 0.01f);

        // A participant who joins later gets the object in its present state.
        var ben = world.Join("ben");
        world.Until(() => PlaceFor(ben, ball) == Vector3.UnitX);

        // The owner must know ann's peer before it can hand the ball to her.
        world.Until(() => owner.Objects.FindPeer(ann.Objects.SelfPeer!.Identifier) is not null);
        owner.Objects.ReleaseAuthority(ball, ann.Objects.SelfPeer!.Identifier);
        world.Until(() => CopyOf(ann, ball)!.Authority == Authority.Master);
        // Ann now holds the authority, so her change must reach the others, the ball's creator
        // included.
        CopyOf(ann, ball)!.Object.Get<SyncBehaviourExample>()!.Pos = Vector3.UnitY;
        world.Until(
            () => PlaceFor(ben, ball) == Vector3.UnitY && PlaceFor(owner, ball) == Vector3.UnitY,
            seconds: 0.01f
        );

        // The ball isn't an object that outlives its owner.
        ann.Client.Disconnect(close: true);
        // Ann held the ball last, so it goes with her although the owner created it and is still
        // there.
        world.Until(() => CopyOf(ben, ball) is null && CopyOf(owner, ball) is null);
    }

    [Fact]
    public void Only_the_owner_kicks_and_nobody_speaks_in_anothers_name()
    {
        using var world = new RoomWorld();
        var (owner, ann, ben) = (world.Join("owner", Role.Owner), world.Join("ann"), world.Join("ben"));
        world.Until(() => owner.Sees(ann) && owner.Sees(ben) && ann.Sees(ben) && ben.Sees(ann));

        var speakers = new List<string>();
        // Listens at the service, below the command manager, to record the sender's name just as
        // the relay delivers it.
        ben.Client.GetMainConnection()!.GetService()!.HandleCommand += (from, _, _) => speakers.Add(from);
        var path = ann.Client.GetMainConnection()!;
        // Ann isn't the owner, so this must have no effect. The next two messages name the owner
        // as their sender: a command to ben and the deletion of the owner's toy.
        path.Kick(ben.Id);
        path.GetService()!
            .SendCommand(
                ben.Id,
                new CommandMessage
                {
                    FromId = owner.Id,
                    Data = [1],
                    Hash = 1,
                }
            );
        var deletion = new Operation(OperationType.DeleteObject);
        deletion.SetFrom(owner.Objects.SelfPeer!.Identifier);
        var toy = owner.Objects.Create("toy");
        deletion.Write(toy.Identifier);
        var bytes = new Writer();
        bytes.Write(deletion);
        path.SendMessage(MultiPathVantuTransport.ReliableMessage, bytes.ToBuffer(), reliable: true);
        // An ordinary command closes the series. When ben has heard two, the forged one has
        // arrived as well, and both must bear ann's name.
        ann.Client.Command.Send(ben.Id, [2]);
        world.Until(() => speakers.Count == 2);
        Assert.Equal([ann.Id, ann.Id], speakers);
        // Ben is still in the room and the toy still exists, so neither the kick nor the deletion
        // took effect.
        Assert.True(ann.Sees(ben) && owner.Objects.Get(toy.Identifier) is not null);

        owner.Client.Kick(ben.Id);
        world.Until(() => !ann.Sees(ben) && !owner.Sees(ben));
        world.Until(() => ben.Errors.Count == 1, seconds: 0.1f);
        Assert.Equal(501003, Assert.IsType<VantuClientException>(ben.Errors.Single()).ErrorCode);
    }

    /// <summary>He may ask for new connections to the room and gets them, but they don't lead back into the game. He learns so at once.</summary>
    [Fact]
    public void Who_was_kicked_does_not_come_back()
    {
        using var world = new RoomWorld();
        var (owner, ben) = (world.Join("owner", Role.Owner), world.Join("ben"));
        world.Until(() => owner.Sees(ben));
        // Ben does get new addresses, so it is not for want of an invitation that he stays out.
        ben.Client.OnJudgeConnection += _ =>
            ben.Client.UpdateConnection(world.Relays.Invite(RoomWorld.LiveId, "ben", "user"));
        owner.Client.Kick(ben.Id);
        AssertSoonGone(world, ben);
        Assert.False(owner.Sees(ben));
    }

    [Fact]
    public void Who_comes_back_when_the_game_has_ended_learns_so_at_once()
    {
        using var world = new RoomWorld();
        var (owner, ann) = (world.Join("owner", Role.Owner), world.Join("ann"));
        owner.Client.CreateInstanceRoom("game", [ann.Id]);
        world.Until(() => ann.Client.InstanceRoomId == "game" && ann.Sees(owner));
        // Ann's client rests while the game ends, so that it first looks for the way back when
        // nobody is left there.
        ann.Client.Object.ActiveSelf = false;
        Cut(world, ann);
        owner.Client.DestroyInstanceRoom();
        owner.Client.Disconnect(close: true);
        // Waits until the relays hold no session of this room, otherwise ann might still meet the
        // old game.
        world.Until(() => !SessionsIn(world).Any());
        ann.Client.Object.ActiveSelf = true;
        AssertSoonGone(world, ann);
    }

    /// <summary>The others keep somebody whom they have lost for a while, since he may come back.</summary>
    [Fact]
    public void Who_leaves_on_his_way_back_is_gone_at_once()
    {
        using var world = new RoomWorld();
        var (owner, ann) = (world.Join("owner", Role.Owner), world.Join("ann"));
        world.Until(() => owner.Sees(ann) && ann.Client.ConnectCount == 2);
        Cut(world, ann);
        // The client must have noticed the cut, and the single frame after it takes him a step
        // further on his way back before he leaves.
        world.Until(() => ann.Client.GetConnections().Any(path => path.Error is not null));
        world.Engine.Step(1, 0.001f);
        ann.Client.Disconnect(close: true);
        var before = Clock.RealTime;
        world.Until(() => !owner.Sees(ann));
        Assert.InRange(Clock.RealTime - before, 0, 1);
    }

    /// <summary>
    /// Evaluated anew at each enumeration, so a wait on it sees the present sessions.
    /// </summary>
    static IEnumerable<RelaySession> SessionsIn(RoomWorld world) =>
        world.Relays.Servers.SelectMany(relay => relay.InRoom(RoomWorld.LiveId));

    /// <summary>
    /// Ends all of one participant's sessions on all relays. The relays stay up, unlike with
    /// IsDown, so the others keep their connections and this one can come back.
    /// </summary>
    static void Cut(RoomWorld world, Participant participant)
    {
        foreach (var session in SessionsIn(world))
            if (session.Guest.SessionId == participant.Id)
                session.Cut();
    }

    /// <summary>
    /// Expects exactly one error, and within one second on the engine's clock. Until steps 1 ms a
    /// frame, so a client that first waited out a longer time limit would fail here.
    /// </summary>
    static void AssertSoonGone(RoomWorld world, Participant participant)
    {
        var before = Clock.RealTime;
        world.Until(() => participant.Errors.Count == 1);
        Assert.InRange(Clock.RealTime - before, 0, 1);
    }

    [Fact]
    public void What_rests_arrives_even_if_its_last_datagram_is_lost()
    {
        using var world = new RoomWorld();
        var (owner, ann) = (world.Join("owner", Role.Owner), world.Join("ann"));
        world.Until(() => owner.Objects.SelfPeer is not null && ann.Objects.SelfPeer is not null);
        var ball = (Identity)owner.Objects.Create("ball");
        // The copy must exist before datagrams are dropped, so that only the new position is at
        // stake.
        world.Until(() => PlaceFor(ann, ball) == Vector3.Zero);
        foreach (var relay in world.Relays.Servers)
            relay.DropsDatagrams = true;
        // The first, unreliable update is lost on all relays. Ann can get the position only from
        // the reliable message that follows once the value rests.
        ball.Object.Get<SyncBehaviourExample>()!.Pos = Vector3.UnitX;
        world.Until(() => PlaceFor(ann, ball) == Vector3.UnitX, seconds: 0.01f);
    }

    [Fact]
    public void A_lost_main_path_is_judged_and_opens_again_when_its_address_is_issued_again()
    {
        using var world = new RoomWorld();
        var (owner, ann) = (world.Join("owner", Role.Owner), world.Join("ann"));
        world.Until(() => ann.Sees(owner) && ann.Client.ConnectCount == 2);
        var judgements = new List<int>();
        ann.Client.OnJudgeConnection += judgements.Add;
        var path = ann.Client.GetMainConnection()!;
        var relay = world.RelayOf(ann);
        relay.IsDown = true;
        world.Until(() => path.HasGivenUp && path.DisconnectTime > 11, seconds: 0.1f);
        // By now the path has been down for more than 11 seconds and has given up, and the client
        // has asked for a judgement twice, numbered 1 and 2.
        Assert.Equal([1, 2], judgements);

        relay.IsDown = false;
        world.Pass(3);
        // A path that has given up doesn't try again by itself, even though its relay is back.
        // Only the newly issued address below opens it.
        Assert.False(ann.Client.IsConnection);
        ann.Client.UpdateConnection(world.Relays.Invite(RoomWorld.LiveId, "ann", "user"));
        world.Until(() => ann.Client.ConnectCount == 2);
    }

    [Fact]
    public void Without_any_path_the_stay_ends_after_fifteen_seconds()
    {
        using var world = new RoomWorld();
        world.Join("owner", Role.Owner);
        var ann = world.Join("ann");
        foreach (var relay in world.Relays.Servers)
            relay.IsDown = true;
        // Uses frames of 1 ms, so hardly any of the fifteen seconds is gone when the count starts.
        // At about 14 seconds there must be no error, and at about 16 exactly one.
        world.Until(() => ann.Client.ConnectCount == 0);
        world.Pass(14);
        Assert.Empty(ann.Errors);
        world.Pass(2);
        Assert.Single(ann.Errors);
        Assert.True(ann.Client.IsDisconnected);
    }

    [Fact]
    public void A_game_has_its_members_and_they_leave_with_it()
    {
        using var world = new RoomWorld();
        var (owner, ann) = (world.Join("owner", Role.Owner), world.Join("ann"));
        world.Until(() => owner.Sees(ann));
        // Ann isn't the owner, so her own room must not come about; the wait below expects her in
        // the owner's.
        ann.Client.CreateInstanceRoom("mine", [ann.Id]);
        owner.Client.CreateInstanceRoom("game", [ann.Id]);
        world.Until(() => ann.Client.InstanceRoomId == "game");
        var (ben, cal) = (world.Join("ben"), world.Join("cal", Role.Visitor));
        // Ben learns of the game, but he came later and isn't on its list, so the owner doesn't
        // see him. Cal isn't on it either, yet is seen as a visitor.
        world.Until(() => owner.Sees(cal) && ben.Client.InstanceRoomId == "game");
        Assert.False(owner.Sees(ben));

        owner.Client.DestroyInstanceRoom();
        // Checked without stepping a frame: the members are gone for the owner as soon as the call
        // returns, while the visitor stays.
        Assert.False(owner.Sees(ann));
        Assert.True(owner.Sees(cal));
    }

    [Fact]
    public void A_repeated_command_is_known_after_many_others()
    {
        var (commands, handled) = (new CommandManager(), 0);
        commands.Handle += _ => handled++;
        for (var hash = 0; hash < 1000; hash++)
            commands.OnCommand("ann", [], hash);
        commands.OnCommand("ann", [], 0);
        commands.OnCommand("ben", [], 0);
        // Ann's hashes 0 to 999 make 1000. Her second 0 is known and dropped, but ben's 0 counts,
        // since a command is known by sender and hash together: 1001.
        Assert.Equal(1001, handled);
    }

    static Identity? CopyOf(Participant participant, IIdentity original) =>
        (Identity?)participant.Objects.Get(original.Identifier);

    /// <summary>
    /// Null while the participant has no copy, so a comparison with a position is simply false and
    /// a wait goes on instead of throwing.
    /// </summary>
    static Vector3? PlaceFor(Participant participant, IIdentity original) =>
        CopyOf(participant, original)?.Object.Get<SyncBehaviourExample>()!.Pos;
}
