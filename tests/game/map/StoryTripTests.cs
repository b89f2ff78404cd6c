/*
 * Follows the story's goal on the map when the player is far from where the story goes on. Each
 * test starts from a game kept at part 24, enters the town, and then waits until the map's
 * destination or the mission text says what it should. A goal chosen by the player himself and the
 * goal of the story share the same destination, so two tests push the story's goal out with
 * ChooseOwnGoal and call it back through a Follower. Jumps stand for long ways, and after a jump
 * the destination has to be waited for anew.
 */
using Brevant;
using Desktop;

namespace Tests.Game.Maps;

/// <summary>The story calls home, and the player is far away without a coin.</summary>
public sealed class StoryTripTests() : PlayedTests(part: 24)
{
    /// <summary>
    /// The purse is emptied before the way begins and counted again at the end, so a fare taken
    /// anywhere in between would show.
    /// </summary>
    [Fact]
    public void The_storys_train_brings_him_home_to_those_who_wait()
    {
        player.GoToTown();
        player.SetCoins(0);
        // The name is kept before the jump, because the arrival is known only by a prefecture that
        // differs from this one.
        var here = Prefecture();
        player.WaitFor(() => Map.DestinationManager.MapDestination is { IsEpisode: true }, "the way to the station");
        album.Shoot(player, "way", 60);
        player.JumpTo(Map.DestinationManager.MapDestination!.LatLng);
        player.WaitFor(
            () =>
            {
                // He has done a quest by coming here.
                player.TryTap("うけとる");
                // A station in sight isn't enough: the thanks for a quest may still lie over the
                // walk, so each turn taps them away until he walks.
                return SceneObject.FindAny<MapStation>() is not null && Player.IsWalking;
            },
            "the station"
        );
        Follower.BoardTrain(player);
        album.Shoot(player, "board", 30);
        // Who has no goal when he sets out has one when he is there.
        Map.EpisodeManager.ResetDestination();
        player.Tap("乗る");
        player.WaitFor(() => Prefecture() != here, "another town");
        player.WaitForTown();
        player.WaitFor<MapPelloma>();
        var way = SceneObject.FindAny<MapPelloma>()!.Transform.Position - Map.PlayerManager.PlayerPos;
        // The lower bound keeps him from arriving on top of them, the upper one from being set
        // down too far away to find them.
        Assert.InRange(way.Length(), 10, 200);
        Assert.True(Map.DestinationManager.MapDestination is { IsEpisode: true }, "no arrow leads to them");
        album.Shoot(player, "home", 60);
        Assert.Equal(0, UserManager.I.GetCoinAmount());
        Assert.Empty(player.TakeErrors());
    }

    /// <summary>His own goal makes way, but no arrow leads him there on foot.</summary>
    [Fact]
    public void Who_chooses_the_story_again_far_from_any_train_is_told_of_the_ticket()
    {
        player.LiveIn("室戸");
        player.GoToTown();
        player.AssertReads<UIMapMissionInfo>("急行のきっぷで");
        player.Tap("急行のきっぷで");
        player.AssertReads<UIMapEpisodeDetail>("急行のきっぷは、「もちもの」に");
        player.GoBack(() => SceneObject.FindAny<UIMapEpisodeDetail>() is null, "the town");
        // His own goal must stand in the mission text first, or the return of the story's text
        // below would prove nothing.
        ChooseOwnGoal();
        player.AssertReads<UIMapMissionInfo>("ほら穴");
        var follower = new Follower(player);
        follower.ChooseStory();
        player.AssertReads<UIMapMissionInfo>("急行のきっぷで");
        // The text speaks of the story again, yet the destination stays empty: without a train
        // nearby there is no place to point at.
        Assert.Null(Map.DestinationManager.MapDestination);
        follower.OpenMap();
        // The wait fills this in from inside its condition and ends only when the button can be
        // pressed, so it isn't null at the tap.
        Button? goal = null;
        player.WaitFor(
            () =>
                (goal = SceneObject.FindAny<MapMiniMapIconMainEpisode>()?.Object.GetInChildren<Button>()) is not null
                && Reach.CanPress(goal),
            "where the story goes on"
        );
        player.Tap(goal!);
        player.AssertReads<UIMapMiniMapEpisodeDialog>("急行のきっぷで");
        Assert.Empty(player.TakeErrors());
    }

    /// <summary>Those who are to be met before the last live wait where it was to begin.</summary>
    [Fact]
    public void Who_travels_before_he_has_met_them_all_is_led_to_the_train_back()
    {
        // This replaces part 24 from the constructor, and has to be in the store before the town
        // is entered and reads it.
        global::LocalServers.Game.Story.BeginAt(player.Servers.Game.Store, player.Id, part: 26);
        player.GoToTown();
        player.WaitFor(() => Map.DestinationManager.MapDestination is { IsEpisode: true }, "the way to the first");
        ChooseOwnGoal();
        new Follower(player).ChooseStory();
        player.WaitFor(() => Map.DestinationManager.MapDestination is { IsEpisode: true }, "the way back to her");
        var osaka = new LatLng(34.7025, 135.4959);
        player.JumpTo(osaka);
        player.WaitForTown();
        player.AssertReads<UIMapMissionInfo>("駅から電車で");
        // The helper gives a squared distance, so the limit is squared too: a goal 900 away counts
        // as 810000 and passes, one 1100 away as 1210000 and doesn't.
        player.WaitFor(
            () =>
                Map.DestinationManager.MapDestination is { IsEpisode: true, LatLng: var goal }
                && MapMathUtil.CalculateDistanceSqr(osaka, goal) < 1000 * 1000,
            "the way to the train"
        );
        player.AssertNoErrors();
    }

    [Fact]
    public void A_chosen_quest_comes_along_and_the_arrow_with_it()
    {
        // It has to be a constant, since the property pattern below accepts no variable.
        const int toStation = 1;
        player.GoToTown();
        QuestThanksTests.Choose(player, toStation);
        var osaka = new LatLng(34.7025, 135.4959);
        player.JumpTo(osaka);
        player.WaitFor(
            () =>
                Map.DestinationManager.MapDestination is { Quest.QuestId: toStation, LatLng: var goal }
                && FarWay.IsWalk(osaka, goal),
            "the way to its new place"
        );
        player.AssertNoErrors();
    }

    /// <summary>
    /// Sends the event of the map's icons with a goal at his own feet, so it needs a player who is
    /// already in the town. IsEpisode is left out, which lets the waits tell this goal from the
    /// story's.
    /// </summary>
    static void ChooseOwnGoal() =>
        Map.Dispatcher.Dispatch(
            MiniMapIconManager.Event.SetDestination,
            new MapDestination
            {
                Id = "1",
                Title = "ほら穴",
                LatLng = Map.PlayerManager.PlayerPosToLatLng,
            }
        );

    static string Prefecture() => UserManager.I.UserDataSet!.UserLocation!.PrefectureName;
}
