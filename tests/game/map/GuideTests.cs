/*
 * Checks that the way ahead points to a wanted enemy both before it exists and after it has come.
 * An enemy farther off than 30 lends its spawn location, the map is emptied, and the same location
 * is later handed in as the late answer. First the robot's own direction is measured, then the
 * camera's.
 */
using Brevant;

namespace Tests.Game.Maps;

/// <summary>What leads the robot to its goal.</summary>
public sealed class GuideTests : PlayedTests
{
    /// <summary>On a slow line an enemy comes only after the robot.</summary>
    [Fact]
    public void A_wanted_enemy_that_comes_late_stands_before_the_player()
    {
        const float nearest = 30;
        global::LocalServers.Game.Story.BeginAt(player.Servers.Game.Store, player.Id, part: 1);
        player.GoToTown();
        var (robot, enemies) = (Map.PlayerManager, Map.EntityManager.EnemyManager);
        float Away(MapEnemy enemy) => Vector3.Distance(enemy.Pos, robot.PlayerPos);
        player.WaitFor(() => enemies.AllEnemies.Values.Any(enemy => Away(enemy) > nearest), "an enemy");
        // Taken before DestroyAll, since the search needs living enemies.
        var late = enemies.AllEnemies.Values.Where(enemy => Away(enemy) > nearest).MinBy(Away)!.SpawnLocation;
        enemies.DestroyAll();
        enemies.NearestEnemyLatLng = late.LatLng;

        Map.Dispatcher.Dispatch(MapStateStart.Event.InAnim, (Action?)null);
        player.Step();
        AssertAhead(robot.Chara!.RotateRoot!, late.CreatePos(robot.Coord));

        enemies.OnEntityResponse(robot.PlayerPosToLatLng, [late]);
        player.WaitFor(() => enemies.AllEnemies.Count == 1, "the late enemy");
        AssertAhead(Map.MainCamera.Transform, enemies.AllEnemies.Values.Single().Pos);
        player.AssertNoErrors();
    }

    static void AssertAhead(Transform looking, Vector3 place)
    {
        var way = (place - looking.Position) with { Y = 0 };
        // Both directions are flat and of length 1, so 0.98 allows about 11 degrees to either
        // side; 1.01 leaves room for rounding.
        Assert.InRange(Vector3.Dot(way.Unit(), (looking.Forward with { Y = 0 }).Unit()), 0.98f, 1.01f);
    }
}
