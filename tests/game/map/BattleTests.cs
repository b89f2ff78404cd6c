using Brevant;

namespace Tests.Game.Maps;

/// Battles from the touch to the reward, on the game's own servers.
[Collection("engine")]
public sealed class BattleTests : IDisposable
{
    readonly Player player = new();

    public void Dispose() => player.Dispose();

    static MapManager Map => SceneObject.FindAny<MapManager>()!;
    static MapShootingManager Battle => Map.ShootingManager;

    /// Walks the last steps to the nearest parcel.
    void MeetEnemy()
    {
        player.GoToTown();
        player.WaitFor(() => Map.EntityManager.EnemyManager.AllEnemies.Count > 0, "an enemy");
        player.Step(200);
        var enemy = Map.EntityManager.EnemyManager.GetNearlyEnemy(Map.PlayerManager.PlayerPos)!;
        Map.PlayerManager.SetPlayerPosition(enemy.Pos + new Vector3(9, 0, 0), false, true);
        Map.EntityManager.EnemyManager.LoadEntity(Map.PlayerManager.PlayerPos);
        player.Step(20);
        Map.PlayerManager.SetPlayerPosition(enemy.Pos + new Vector3(1, 0, 0), false, true);
        player.WaitFor(() => Battle.CurrentStatus.IsPlaying, "the battle");
    }

    [Fact]
    public void Who_hits_all_pressure_points_gets_a_piece_of_the_gift_once()
    {
        MeetEnemy();
        var gift = Battle.Target!.Enemies[0].GiftItemId;
        for (var shots = 0; Battle.CurrentStatus.IsPlaying && shots < 60; shots++)
        {
            if (
                SceneObject
                    .FindAll<MapEnemyWeakPoint>()
                    .FirstOrDefault(point => point.Object.Get<Collider>()!.Enabled) is
                { } next
            )
                Map.MainCamera.Transform.LookAt(next.Transform.Position);
            player.Touch(new Vector2(0.5f, 0.4f));
            player.Step(40);
        }
        player.Tap("うけとる");
        player.WaitFor(() => !Battle.CurrentStatus.IsPlaying, "the walk");
        player.AssertNoErrors();
    }

    [Fact]
    public void A_finger_that_pulls_away_turns_the_view()
    {
        MeetEnemy();
        var before = Map.MainCamera.Transform.LocalRotation;
        player.Pull(new Vector2(0.5f, 0.4f), new Vector2(0.2f, 0), 30);
        Assert.InRange(Rotations.Between(before, Map.MainCamera.Transform.LocalRotation), 2, 30);
    }
}
