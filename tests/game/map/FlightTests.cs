/*
 * Moves the robot by air, with the story's ticket or from a heliport, and checks where it lands,
 * what it cost and that it can be steered afterwards. The tests prepare the story or the purse
 * first, then play through the screens. They compare the client's picture with the server's where
 * a flight has to be on record before it has ended. Waiting for the end of IsTeleport matters
 * before anything is measured on the ground.
 */
using Brevant;
using Brevant.Net;
using LocalServers.Game;

namespace Tests.Game.Maps;

/// <summary>The robot flies to another place.</summary>
public sealed class FlightTests : PlayedTests
{
    /// <summary>The story goes on in a far town. The arrow leads to the next train; where there is none, he is given a ticket.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_takes_off_lands_and_can_be_steered_again(bool hasTrain)
    {
        const int ticket = 4000109,
            part = 20;
        var servers = player.Servers.Game;
        var user = player.Id;
        global::LocalServers.Game.Story.BeginAt(servers.Store, user, part);
        // With a train the test hands him the ticket itself. Without one he starts at a place that
        // has no way on by rail, and the ticket taken out of the bag below has to come from the
        // game. Both are settled before he enters the town.
        if (hasTrain)
            player.Give(CommonItem.Of(CommonItemType.ConsumableItem, ticket));
        else
            WalkedPlace.Keep(player.Call(), new LatLng(33.103, 139.7763));
        player.GoToTown();
        var map = SceneObject.FindAny<MapManager>()!;
        player.AssertReads<UIMapMissionInfo>(hasTrain ? "駅から電車で" : "急行のきっぷで");
        // The pattern is evaluated first and then compared: with a train it waits for a goal of
        // the story, without one it waits until there is no such goal.
        player.WaitFor(
            () => map.DestinationManager.MapDestination is { IsEpisode: true } == hasTrain,
            "the way to the train"
        );
        var way = map.EpisodeManager.UserMainEpisode!;
        // A call of the test's own, with which it asks the server's side for the town nearest to
        // the story's goal and later for the robot's place.
        var call = new Call(servers, user, new ResponseBase());
        var town = Towns.Nearest(call, new LatLng(way.DestinationLatitude, way.DestinationLongitude));
        player.WaitFor(() => map.PlayerManager.Chara!.EventCollider.Enabled, "the robot out of its gate");
        player.FillBag();
        player.TakeOutOfBag("急行のきっぷ");
        player.WaitFor(() => player.Sees($"{town.Name}へ行きますか"), "the story's town");
        player.Tap("はい");
        player.WaitFor(() => map.PlayerManager.IsTeleport, "the robot in the air");
        // Touches are locked out during the flight.
        Assert.True(InputManager.I.UIBlocker.IsLocked);
        // Who closes the game now has flown all the same.
        var leave = map.PlayerManager.Run(AppGameSceneManager.Instance!.TellRest());
        player.WaitFor(() => !leave.IsRunning, "the leave");
        // Asked before the landing: the server already has to place him in the town he is flying
        // to.
        Assert.Equal(town.Id, Towns.Nearest(call, WalkedPlace.Of(call)).Id);
        player.WaitFor(() => !map.PlayerManager.IsTeleport, "the robot on the ground");
        player.WaitForTown();
        player.WaitFor(() => map.DestinationManager.MapDestination is { IsEpisode: true }, "the way on");

        // The ticket is used up, whether the test or the game gave it.
        Assert.DoesNotContain(UserManager.I.UserConsumeItemList!, item => item.ConsumableItemId == ticket);
        var start = map.PlayerManager.PlayerPos;
        player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 30), () => player.Step(60));
        // More than one unit of way after the drag proves that the lock has been lifted and the
        // stick works.
        Assert.True((map.PlayerManager.PlayerPos - start).Length() > 1, "the robot can't be steered");
        player.AssertHeard(
            SoundId.SE.MapJumpItemEquipment,
            SoundId.SE.MapPreJumpItem,
            SoundId.SE.MapAfterJumpItem,
            SoundId.SE.MapJumpItemStorage
        );
        player.AssertNoErrors();
    }

    /// <summary>Whoever flew away before trains go would have no way back.</summary>
    [Fact]
    public void Heliports_are_closed_as_long_as_stations_are()
    {
        // Has to come before entering the town, so that the town opens at this early part of the
        // story.
        global::LocalServers.Game.Story.BeginAt(player.Servers.Game.Store, player.Id, part: 2);
        player.GoToTown();
        player.WaitFor<MapHeliport>();
        // Puts the robot onto the pad itself, since the word about it comes from standing there.
        Map.PlayerManager.SetPlayerPosition(SceneObject.FindAny<MapHeliport>()!.Transform.Position, false, true);
        player.WaitFor(() => player.Sees("ふわり発着場は、お話がすすむと入れます"), "the word about it");
        Assert.False(player.Sees("空をとぶ"));
        player.AssertNoErrors();
    }

    /// <summary>The longest flight, from 那覇 to 札幌, doesn't fit on the map.</summary>
    [Fact]
    public void A_helicopter_takes_it_to_the_next_prefecture()
    {
        player.GoToTown();
        // Exactly the price of this flight: the check after the landing wants 0 coins left, so a
        // change of price or route has to change this number too.
        player.SetCoins(1213);
        player.SetAmount(CommonItem.BLUESPARK_ITEM_ID, 20);
        player.JumpTo(new LatLng(26.2157, 127.6829));
        // As long as no heliport is there the comparison with null is false, and the wait goes on.
        player.WaitFor(() => SceneObject.FindAny<MapHeliport>()?.Data.Id == 47, "the heliport of 那覇");
        player.WaitForTown();
        var map = SceneObject.FindAny<MapManager>()!;
        var pad = SceneObject.FindAny<MapHeliport>()!;
        // Kept as a number for working out the goal: from % 47 + 1 leads from 47 round to 1, and
        // would lead from 5 to 6.
        var from = pad.Data.Id;
        map.PlayerManager.SetPlayerPosition(pad.Transform.Position, false, true);
        player.Tap("空をとぶ");
        player.WaitFor(
            () =>
            {
                // The map can't be closed before it has named the price.
                if (SceneObject.FindAny<UIMapMiniMap>() is not null)
                    player.Press(Key.Escape);
                return SceneObject.FindAny<UIMapHeliportJumpDialog>() is not null;
            },
            "the price"
        );
        player.Step(60);
        album.Shoot(player, "flight");
        // The goal's place as the map's camera sees it. It has to fall within the screen, however
        // long the flight is.
        var end = map.CameraManager.MiniMapCamera.WorldToScreen(
            map.MiniMapManager.FromLatLngToVector3(MasterDataManager.I.FindHeliport(from % 47 + 1)!.LatLng, true)
        );
        Assert.InRange(end.X, 0, Screen.Width);
        Assert.InRange(end.Y, 0, Screen.Height);
        player.AssertScreen<UIMapHeliportJumpDialog>("town-flight");
        player.Tap("飛ぶ");
        // Looks for a heliport anew each time, because the one he left is not the one he lands at.
        player.WaitFor(
            () => SceneObject.FindAny<MapHeliport>() is { } landed && landed.Data.Id == from % 47 + 1,
            "the next heliport"
        );
        player.WaitForTown();
        player.WaitFor(() => !map.PlayerManager.IsTeleport, "the landing");
        Assert.Equal(0, UserManager.I.GetCoinAmount());
        // Measured after the teleport has ended; up to 9 units from the middle of the pad count as
        // landed on it.
        Assert.InRange(
            (map.PlayerManager.PlayerPos - SceneObject.FindAny<MapHeliport>()!.Transform.Position).Length(),
            0,
            9
        );
        player.Step(60);
        album.Shoot(player, "landed");
        // Behind the pad a hut would stand before the camera.
        Assert.True(
            Vector3.Dot(map.MainCamera.Transform.Forward, SceneObject.FindAny<MapHeliport>()!.Transform.Forward) < 0,
            "the hut hides the robot"
        );
        player.AssertNoErrors();
    }
}
