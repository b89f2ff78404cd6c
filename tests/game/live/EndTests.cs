using Brevant;
using Brevant.Live;
using Brevant.Net;
using Brevant.Share;

namespace Tests.Game.Live;

public sealed class EndTests() : PlayedTests(part: 7)
{
    /// <summary>After its last words he sees what comes next, and is led home. The next day he comes in the last moment: the live is over before he sees the stage, and he is led home too.</summary>
    [Fact]
    public void Who_stays_to_the_end_is_told_what_comes_next()
    {
        var game = player.Servers.Game;
        game.Lives.Acts = "ToyBox FarewellMikan";
        player.EnterRoom();
        var begin = game.Clock.Now.Date.AddDays(1).AddHours(20);
        var length = game.Programme.Current(begin).OnAirScheduleEndAt!.Value - begin;
        VisitTests.Enter(player, game.Lives.Acts, (int)length.TotalSeconds - 25);
        player.AssertReads<UILiveAnnouncement>("町へ行く", "OK");
        player.Tap("OK");
        player.WaitFor(() => player.Sees("見にきてくれて"), "the goodbye");
        player.Tap("OK");
        player.WaitFor(Player.IsIn<MyRoomScene>, "the home");
        player.AssertNoErrors();

        player.EndGreetings();
        VisitTests.Enter(player, "ToyBox", isThere: () => SceneObject.FindAny<LiveUIController>() is not null);
        player.KeepsTime = false;
        game.Clock.StandAt(game.Programme.Current(game.Clock.Now).OnAirScheduleEndAt!.Value.AddSeconds(5));
        player.WaitFor(() => player.Sees("このライブは、おわりました"), "word of the end");
        player.Tap("OK");
        player.WaitFor(Player.IsIn<MyRoomScene>, "the home again");
        Assert.Single(player.TakeErrors());
        player.AssertNoErrors();
    }

    /// <summary>A viewer who comes meanwhile waits. He is sent home, or sees the live as soon as it goes on.</summary>
    [Fact]
    public void A_live_that_has_broken_down_is_called_off_or_goes_on()
    {
        player.EnterRoom();
        player.BreakLive(LiveStatusState.Error);
        VisitTests.Enter(player, "ToyBox ToyBox");
        player.AssertReads<UILiveTrouble>("少しお待ちください", "ステージを直しています");
        player.KeepsTime = false;
        player.BreakLive(LiveStatusState.Discontinued);
        player.WaitFor(() => player.Sees("中止になりました"), "bad news");
        player.Tap("OK");
        player.WaitFor(Player.IsIn<MyRoomScene>, "the home");
        player.EndGreetings();

        player.BreakLive(LiveStatusState.Error);
        VisitTests.Enter(player, "ToyBox ToyBox");
        player.WaitFor<UILiveTrouble>();
        player.KeepsTime = false;
        player.BreakLive(null);
        player.WaitFor(() => SceneObject.FindAny<UILiveTrouble>() is null, "the end of the trouble");
        player.KeepsTime = true;
        player.WaitFor(() => SceneObject.FindAny<ActorInfomation>() is not null, "somebody on the stage");
        player.AssertNoErrors();

        // His own line is cut: he is asked whether he comes in again.
        player.Servers.Game.Lives.Sync.IsDown = true;
        player.KeepsTime = false;
        player.WaitFor(() => player.Sees("会場との電話が切れました"), "what has happened to him");
        player.Servers.Game.Lives.Sync.IsDown = false;
        player.KeepsTime = true;
        var stage = SceneObject.FindAny<ActorInfomation>();
        player.Tap("はい");
        player.WaitFor(() => SceneObject.FindAny<ActorInfomation>() is { } figure && figure != stage, "her again");
    }
}
