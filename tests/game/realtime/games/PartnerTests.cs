using Brevant;
using LocalServers.Partner;

namespace Tests.Game.Realtime.Games;

[Collection("engine")]
public sealed class PartnerTests : IDisposable
{
    public const int LiveId = 1;

    readonly Player player = new();

    [Fact]
    public void A_performer_and_a_player_throw_one_ball_to_and_fro()
    {
        player.PassTitle();
        using var partner = new PerformerDevice(player, nameof(CatchPartner), LiveId, 1, typeof(StartupHook));
        player.WaitFor(() => partner.Heard("ready"), "the performer");
        partner.Send($"{PartnerOrder.Admit} {player.Servers.Relays.PeerOf(LiveId, UserManager.I.UserData.Id)}");
        var main = new CatchMain();
        AppGameSceneManager.Instance!.Push<CatchScene>(new CatchScene.Parameter(main));
        player.WaitFor(() => main.Seen is [.., > 1], "the ball");
        partner.Send($"{PartnerOrder.Speak} もしもし");
        player.WaitFor(() => main.HasHeard, "the performer's voice");
        main.Catch();
        player.WaitFor(() => main.IsGone, "the end");
        player.WaitFor(Player.IsIn<MyRoomScene>, "the way back");
        player.WaitFor(() => partner.HasEnded, "the performer's end");
        player.AssertNoErrors();
    }

    public void Dispose() => player.Dispose();
}
