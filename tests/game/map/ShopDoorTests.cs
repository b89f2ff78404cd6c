using Brevant;
using Brevant.Net;
using Country;
using LocalServers.Game;

namespace Tests.Game.Maps;

/// <summary>What a player reads before the doors of shops and halls, some of which the story has still to open.</summary>
public sealed class ShopDoorTests() : PlayedTests(part: 6)
{
    [Fact]
    public void A_closed_hall_says_nothing_where_another_one_is_open_and_a_furniture_shop_says_why_it_is_closed()
    {
        player.GoToTown();
        // Nearly empty: the servers count it as nothing.
        var battery = (MapPlayerStamina)Map.PlayerManager.PlayerStamina;
        battery.Amount = .6f;
        // The halls' doors face each other over a lane, and he stands at both.
        Counter.StandBefore(player, FacilityType.GameCenter);
        player.Step(60);
        player.AssertReads<UIMapOverhead>("中にはいる", "ゲームのレバー堂");
        Assert.False(player.Sees("くるくる館は"));
        battery.OnRecoverByJem();

        var (latitude, longitude) = Globe.ToDegrees(
            Towns.ShopNear(player.Call(), Map.PlayerManager.PlayerPosToLatLng.ToSpot(), FacilityType.HomeCenter)
        );
        player.JumpTo(new LatLng(latitude, longitude));
        player.WaitForTown();
        Counter.StandBefore(player, FacilityType.HomeCenter);
        player.WaitFor(() => player.Sees("は、おへやを見ると入れます"), "the reason");
        player.AssertNoErrors();
    }
}
