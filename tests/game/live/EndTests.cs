using Brevant;
using Brevant.Live;

namespace Tests.Game.Live;

[Collection("engine")]
public sealed class EndTests : IDisposable
{
    readonly Player player = new();

    /// After its last words he sees what comes next, and is led home.
    [Fact]
    public void Who_stays_to_the_end_is_told_what_comes_next()
    {
        player.EnterRoom();
        var game = player.Servers.Game;
        game.Lives.Acts = "ToyBox FarewellMikan";
        var begin = game.Clock.Now.Date.AddDays(1).AddHours(20);
        var length = game.Programme.Current(begin).OnAirScheduleEndAt!.Value - begin;
        VisitTests.Enter(player, game.Lives.Acts, (int)length.TotalSeconds - 15);
        player.AssertReads<UILiveAnnouncement>("町へ行く", "OK");
        player.Tap("OK");
        player.WaitFor(() => player.Sees("おつかれさまでした"), "the goodbye");
        player.Tap("OK");
        player.WaitFor(Player.IsIn<MyRoomScene>, "the home");
        player.AssertNoErrors();
    }

    public void Dispose() => player.Dispose();
}
