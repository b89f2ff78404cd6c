/*
 * Brings the player's game and a performer's process together over local relays, once in a whole
 * game and twice where the other side is lost or missing. Call starts her process with
 * CatchPartner, and CatchWith admits the player, pushes his scene and returns when the ball is
 * moving. AssertLedBack is the common end of the two failures.
 */
using Brevant;
using Brevant.Live.Service;
using Brevant.Realtime.FieldBattle;
using LocalServers.Partner;

namespace Tests.Game.Realtime.Games;

public sealed class PartnerTests : PlayedTests
{
    public const int LiveId = 1;

    /// <summary>In the second case every fifth datagram gets lost.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void A_performer_and_a_player_throw_one_ball_to_and_fro(int lossPercent)
    {
        player.EnterRoom();
        // Set before she is called, so that joining suffers from the loss as well as the play.
        foreach (var relay in player.Servers.Relays.Servers)
            relay.LossPercent = lossPercent;
        using var partner = Call();
        var main = CatchWith(partner);
        Assert.True(partner.Heard("say Ring もしもし"), "her words are lost on the way");
        partner.Send($"{PartnerOrder.Speak} もしもし");
        // Her voice is awaited before the catch, because the catch leads to the end of the game.
        player.WaitFor(() => main.HasHeard, "the performer's voice");
        main.Catch();
        player.WaitFor(() => main.IsGone, "the end");
        player.WaitFor(Player.IsIn<MyRoomScene>, "the way back");
        player.WaitFor(() => partner.HasEnded, "the performer's end");
        if (lossPercent == 0)
            player.AssertNoErrors();
    }

    [Fact]
    public void Without_a_relay_both_go_home()
    {
        player.PassTitle();
        // Her patience is over sooner.
        using var partner = Call(isRehearsal: true);
        CatchWith(partner);
        // The relays fail only after CatchWith has seen the ball move, so a running game is cut
        // off and not a connection in the making.
        foreach (var relay in player.Servers.Relays.Servers)
            relay.IsDown = true;
        AssertLedBack();
        player.WaitFor(() => partner.HasEnded, "the performer's end");
    }

    [Fact]
    public void Who_comes_to_an_empty_room_is_led_back()
    {
        player.PassTitle();
        // No performer is started here, so he waits in a room to which nobody comes.
        AppGameSceneManager.Instance!.Push<SyncScene>(
            new SyncScene.Parameter
            {
                LiveId = LiveId,
                Service = new SyncMain(),
                Info = new FieldBattleServiceInfo(),
            }
        );
        AssertLedBack();
        player.AssertNoErrors();
    }

    PerformerDevice Call(bool isRehearsal = false) =>
        new(player.Servers, nameof(CatchPartner), LiveId, 1, typeof(StartupHook), isRehearsal);

    CatchMain CatchWith(PerformerDevice partner)
    {
        player.WaitFor(() => partner.Heard("ready"), "the performer");
        partner.Send($"{PartnerOrder.Admit} {player.Servers.Relays.PeerOf(LiveId, UserManager.I.UserData.Id)}");
        var main = new CatchMain();
        AppGameSceneManager.Instance!.Push<CatchScene>(new CatchScene.Parameter(main));
        // Matches when the last place seen is above 1, as in 0, 0.9, 1.1; an empty list doesn't
        // match. By then her pushes have reached this device.
        player.WaitFor(() => main.Seen is [.., > 1], "the ball");
        return main;
    }

    void AssertLedBack()
    {
        player.WaitFor(() => player.Sees("電話が切れました"), "an explanation");
        player.Tap("OK");
        player.WaitFor(Player.IsIn<MyRoomScene>, "the way back");
    }
}
