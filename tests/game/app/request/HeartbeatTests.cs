/*
 * Sets a notice on the server, waits for the game to show it, then withdraws it and gives the game
 * a minute to notice.
 */
namespace Tests.Game.App.Requests;

[Collection("engine")]
public class HeartbeatTests
{
    [Fact]
    public void A_notice_of_the_server_shows_as_long_as_it_stands()
    {
        using var player = new Player();
        player.EnterRoom();
        player.MakeNotice("お祭りがはじまります");
        player.WaitFor(() => player.Sees("お祭り"), "the notice");
        player.MakeNotice(null);
        player.Step(60 * 60);
        player.WaitFor(() => !player.Sees("お祭り"), "its end");
        player.AssertNoErrors();
    }
}
