using Brevant;
using Brevant.Net;
using LocalServers.Game;
using ServerStory = global::LocalServers.Game.Story;

namespace Tests.Game.Maps;

/// <summary>The days after the story's end: each has somebody who waits before the station.</summary>
public sealed class DayAfterTests() : PlayedTests(part: 27)
{
    /// <summary>A quest that is done where he waits.</summary>
    const int ToStation = 1;

    /// <summary>The part with which the story ends.</summary>
    const int LastPart = 26;

    static MapEnemy? Waiting =>
        SceneObject.FindAny<MapEnemyManager>()?.AllEnemies.Values.SingleOrDefault(one => one.SpawnLocation.IsAwaited);

    /// <summary>After each battle the robot stands on his place, and there the town opens the next day.</summary>
    [Fact]
    public void Who_waits_after_the_story_is_there_for_a_robot_on_his_place_and_fights_only_who_comes_to_him()
    {
        var call = player.Call();
        var way = call.Find<UserMainEpisode>()!;
        QuestThanksTests.Set(player, ToStation, 1, QuestStatus.Received);
        WalkedPlace.Keep(call, new LatLng(way.DestinationLatitude, way.DestinationLongitude));
        player.PassTitle();
        BackToWalk();
        album.Shoot(player, "first");
        Assert.True(Map.DestinationManager.MapDestination is { IsEpisode: true }, "no arrow leads to who waits");
        Meet();
        player.Press(Key.Escape);
        BackToWalk();
        album.Shoot(player, "left");
        Meet();
        player.WaitFor(() => !Map.ShootingManager.CurrentStatus.IsPlaying, "the end of the time");
        BackToWalk();
        album.Shoot(player, "lost");
        Meet();
        Fight.HitAllPoints(player);
        player.WaitFor(
            () =>
            {
                Answer();
                return Player.IsWalking && Map.DestinationManager.MapDestination is not { IsEpisode: true };
            },
            "a walk without a goal"
        );
        Assert.Null(Waiting);
        player.AssertNoErrors();

        // The card tells of the next one as soon as it is his day.
        player.StayAway(TimeSpan.FromDays(1));
        player.WaitForTown();
        player.AssertReads<UIMapMissionInfo>("まいごのコマ");
        player.WaitFor(() => Map.DestinationManager.MapDestination is { IsEpisode: true }, "an arrow to the next one");
        AppGameScene.ReturnTitle();
        player.WaitFor(() => player.Sees("はじめる"), "the title");
        player.PassTitle();
        BackToWalk();
        album.Shoot(player, "next");
        Meet();
    }

    /// <summary>The story sends him to the station only once the town is there, and it opens just beside.</summary>
    [Fact]
    public void Who_waits_is_there_as_soon_as_the_story_has_ended()
    {
        var call = player.Call();
        var way = call.Find<UserMainEpisode>()!;
        QuestThanksTests.Set(player, ToStation, 1, QuestStatus.Received);
        WalkedPlace.Keep(call, new LatLng(way.DestinationLatitude, way.DestinationLongitude));
        ServerStory.BeginAt(player.Servers.Game.Store, player.Id, LastPart);
        ServerStory.Start(call, LastPart);
        ServerStory.End(call, LastPart);
        player.PassTitle();
        BackToWalk();
        player.AssertNoErrors();
    }

    void BackToWalk()
    {
        player.WaitFor(
            () =>
            {
                Answer();
                return Player.IsWalking && Waiting is { Created: true };
            },
            "the one who waits"
        );
        player.WaitForTown();
        player.Step(300);
        Assert.True(Player.IsWalking, "a battle has begun by itself");
    }

    void Answer()
    {
        player.TryTap("うけとる");
        player.TryTap("あとで");
        player.TryTap("やったね");
        player.TryTap("つぎへ");
        player.TryTap("おでかけ");
        player.SkipStory();
        player.EndGreeting();
    }

    void Meet()
    {
        Map.PlayerManager.SetPlayerPosition(Waiting!.Pos, false, true);
        player.WaitFor(() => Map.ShootingManager.CurrentStatus.IsPlaying, "the battle");
    }
}
