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

        // He is carried away from its door. A station that he opens elsewhere lets him in at once.
        player.JumpTo(new LatLng(35.4327, 139.6505));
        player.WaitFor<MapStation>();
        var station = SceneObject.FindAny<MapStation>()!;
        Follower.GoBefore(player, station, 5);
        player.WaitFor(
            () =>
            {
                foreach (var step in (string[])["うけとる", "駅をひらく", "やった", "OK"])
                    player.TryTap(step);
                // New quests open the map.
                if (player.Sees("歩いた日本"))
                    player.Press(Key.Escape);
                return player.Sees("駅にはいる");
            },
            "the way into the station"
        );
        // Once he steps away, no prompt stays.
        Follower.GoBefore(player, station, 20);
        player.AssertNoErrors();
    }

    /// <summary>Where he can do both, each button comes back when he leaves the other place.</summary>
    [Fact]
    public void A_chest_beside_a_door_takes_no_way_in_away_nor_does_the_door_the_chest()
    {
        player.GoToTown();
        var door = Counter.StandBefore(player, FacilityType.GameCenter).Transform.Position;
        var chests = Map.EntityManager.TreasureBoxListener.AllTreasures;
        player.WaitFor(() => chests.Count > 0, "a chest");
        var chest = chests.Values.First().Transform;
        chest.Position = door - new Vector3(4, 0, 0);
        foreach (var (away, button) in ((float, string)[])[(5, "中にはいる"), (-2, "あける")])
        {
            StandAt(2.2f);
            StandAt(away);
            player.AssertReads<UIMapOverhead>(button);
        }
        player.AssertNoErrors();

        void StandAt(float east)
        {
            Map.PlayerManager.SetPlayerPosition(chest.Position + new Vector3(east, 0, 0), false, true);
            player.Step(30);
        }
    }
}
