/*
 * Sets a player at the story's first part 9, 5 and at last 1 away from the nearest enemy, and
 * expects the battle only at the last stop.
 */
using Brevant;

namespace Tests.Game.Maps;

/// <summary>The first walk after the opening.</summary>
public sealed class NewcomerTests() : PlayedTests(part: 1)
{
    [Fact]
    public void His_first_parcel_waits_until_he_has_reached_it()
    {
        player.GoToTown();
        MapEnemy? parcel = null;
        player.WaitFor(
            () =>
                (parcel = Map.EntityManager.EnemyManager.GetNearlyEnemy(Map.PlayerManager.PlayerPos))
                    is { Created: true },
            "a parcel"
        );
        // He hesitates before it.
        Stand(9);
        Stand(5);
        Assert.True(Player.IsWalking && parcel.Exists(), "it has run away");
        Stand(1);
        player.WaitFor(() => Map.ShootingManager.CurrentStatus.IsPlaying, "the battle");
        player.AssertNoErrors();

        // Measures from where the parcel is now, along x alone; 240 steps give it time to run away
        // or attack.
        void Stand(float away)
        {
            Map.PlayerManager.SetPlayerPosition(parcel!.Pos + new Vector3(away, 0, 0), false, true);
            player.Step(240);
        }
    }
}
