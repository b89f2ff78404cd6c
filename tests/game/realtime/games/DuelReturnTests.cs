/*
 * Takes a viewer from a live into a duel and checks where he ends up when the duel fails. The
 * first test cuts the relays in the middle of a turn, lets him return to the live and then has the
 * live hear that the duel's track is removed. The second lets the servers refuse him before the
 * duel begins. Both come to the call through VisitTests.EnterToBeCalled and accept it without
 * voice.
 */
using Brevant;
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Tests.Game.Live;

namespace Tests.Game.Realtime.Games;

/// <summary>A viewer between a live and the duel to which the performer has called him.</summary>
[Collection("engine")]
public sealed class DuelReturnTests
{
    [Fact]
    public void Whose_performer_vanishes_comes_back_into_the_same_evening()
    {
        using var player = new Player();
        player.EnterRoom();
        // Taken in the room before the live, because the comparison at the end is made in the same
        // room.
        var cameras = Cameras();
        VisitTests.EnterToBeCalled(player, "Bird:1");
        player.WaitFor(() => player.Sees("声を出さずに遊ぶ"), "the call");
        player.Tap("声を出さずに遊ぶ");
        player.WaitFor(Player.IsIn<BirdScene>, "the duel");
        player.WaitFor(() => player.Sees("いまの番"), "the first turn");
        // The audience goes on giving.
        SceneObject
            .FindAny<BirdScene>()!
            .Dispatcher.Dispatch(
                SyncLiveUserMessageReceiver.Event.ReceiveGiftNotice,
                new SyncGiftCommand
                {
                    ObjectID = "3000001",
                    Name = "フミ",
                    ProfImgURL = "",
                    CutInType = (sbyte)UserNoticeType.CutIn,
                }
            );
        // The banner has to be up before the relays fail, so that the duel is left while it still
        // shows something of its own.
        player.WaitFor(() => SceneObject.FindAny<UILiveGiftCutIn>() is { Count: 1 }, "a gift's banner");
        foreach (var relay in player.Servers.Relays.Servers)
            relay.IsDown = true;
        player.KeepsTime = false;
        player.WaitFor(() => player.Sees("電話が切れました"), "an explanation");
        player.KeepsTime = true;
        // The relays work again before he taps OK, so the way back isn't hindered by the failure
        // that ended the duel.
        foreach (var relay in player.Servers.Relays.Servers)
            relay.IsDown = false;
        player.Tap("OK");
        player.WaitFor(Player.IsIn<LiveScene>, "the way back");
        // Now the live hears that the game has ended, of which he has been told.
        var live = PellomaCommBase.I;
        // Single also demands that the live still knows the duel's track after his return. The
        // removal names that track, with Seq and Revision one higher than the live has them.
        var duel = live.GetTrackInfos().OfType<BirdServiceInfo>().Single();
        live.OnMessage(
            new RemoveTrackData
            {
                Info = new BirdServiceInfo
                {
                    TrackID = duel.TrackID,
                    Tick = live.Timeline.Tick,
                    Seq = duel.Seq + 1,
                    Revision = duel.Revision + 1,
                },
            }
        );
        player.WaitFor(() => SceneObject.FindAny<BirdService>() is null, "a live without the duel");
        // A message that must not come can't be waited for, so it gets 60 steps in which to
        // appear.
        player.Step(60);
        Assert.False(player.Sees("つづけられなくなりました"));
        // Nothing of the duel goes on drawing over the room.
        player.GoBack(() => player.Sees("ライブから出ますか"), "the question");
        player.Tap("はい");
        player.WaitFor(Player.IsIn<MyRoomScene>, "the room");
        player.EndGreetings();
        Assert.Equal(cameras, Cameras());
    }

    /// <summary>He reads why the servers refuse him, and isn't left between two scenes.</summary>
    [Fact]
    public void Who_is_refused_the_duel_goes_on_watching()
    {
        using var player = new Player();
        player.EnterRoom();
        VisitTests.EnterToBeCalled(player, "Bird:1");
        player.WaitFor(() => player.Sees("声を出さずに遊ぶ"), "the call");
        // Set only when the call is there, so that entering the live isn't disturbed and the
        // refusal meets the duel.
        player.MakeTrouble("""{ "path": "/api/live/auth-room", "error": 1 }""");
        player.Tap("声を出さずに遊ぶ");
        player.WaitFor(() => player.Sees("OK"), "the servers' words");
        player.Tap("OK");
        player.WaitFor(Player.IsIn<LiveScene>, "the live");
    }

    /// <summary>
    /// Sorted, so that only the set of paths counts and not the order of the cameras. One left over
    /// from the duel makes the lists differ, even if its path is there already.
    /// </summary>
    static string[] Cameras() => [.. Camera.All.Select(camera => camera.Object.Path).Order()];
}
