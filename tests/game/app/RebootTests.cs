using Brevant;
using Brevant.Net;
using LocalServers.Game;

namespace Tests.Game.App;

[Collection("engine")]
public class RebootTests
{
    [Fact]
    public void A_game_that_began_anew_many_times_is_as_small_as_before()
    {
        using var player = new Player(isNew: true);
        long early = 0;
        for (var round = 1; round <= 50; round++)
        {
            ReachTitle(player);
            if (round == 10)
                early = GC.GetTotalMemory(true);
            if (round == 50)
                Assert.InRange(GC.GetTotalMemory(true) - early, long.MinValue, 300_000);
            AppGameScene.ReturnTitle();
            player.WaitFor(() => !player.Sees("はじめる"), "the reboot");
        }
    }

    [Fact]
    public void From_the_middle_of_a_walk_the_game_begins_anew()
    {
        using var player = new Player();
        // It is a Wednesday and he hasn't been in the town since, so there is news to show: on this day something counts more.
        var server = player.Servers.Game;
        server.Clock.Now += TimeSpan.FromDays(5);
        var user = player.Id;
        TownNews.LookAround(new Call(server, user, new ResponseBase()));
        server.Clock.Now += TimeSpan.FromDays(1);
        player.EnterRoom();
        player.AssertReads<UIHome>("おでかけ", "キャンペーン");
        player.WaitForTown();
        player.Tap(SceneObject.FindAny<UIMapBoostCampaignBanner>()!.Object.GetInChildren<Button>()!);
        player.AssertScreen<UINewsListItemDetail>("home-campaign");
        player.GoBack(() => Player.IsWalking, "the walk");

        // The servers haven't heard of the last steps yet.
        Robot.SetPlayerPosition(Robot.PlayerPos + new Vector3(60, 0, 0), false, true);
        player.WaitForTown();
        var place = Robot.GetPlayerPosToLatLng();
        Leave();
        player.GoToTown();
        Assert.Equal(place.Lat, Robot.GetPlayerPosToLatLng().Lat, 1e-4);
        Assert.Equal(place.Lng, Robot.GetPlayerPosToLatLng().Lng, 1e-4);
        Leave();
        player.AssertNoErrors();

        void Leave()
        {
            AppGameScene.ReturnTitle();
            player.WaitFor(() => !Player.IsIn<MapScene>(), "the reboot");
            ReachTitle(player);
        }
    }

    [Fact]
    public void The_title_stands_without_garbage()
    {
        using var player = new Player(isNew: true);
        ReachTitle(player);
        // Without a device the frames themselves decode the music.
        AudioOutput.Paused = true;
        // On a busy machine the last loads come late. The game is at rest when a hundred frames allocate nothing.
        var made = long.MaxValue;
        for (var round = 0; round < 20 && made > 0; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            player.Step(100);
            made = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        AudioOutput.Paused = false;
        Assert.Equal(0, made);
    }

    static MapPlayerManager Robot => SceneObject.FindAny<MapManager>()!.PlayerManager;

    static void ReachTitle(Player player)
    {
        player.WaitFor(() => player.Sees("はじめる"), "the title");
        player.WaitFor(() => AppGameSceneManager.Instance is { IsBusy: false }, "rest");
    }
}
