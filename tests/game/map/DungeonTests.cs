using Brevant;

namespace Tests.Game.Maps;

/// Into a dungeon and out again.
[Collection("engine")]
public sealed class DungeonTests : IDisposable
{
    readonly Album album = new();
    readonly Player player;

    public DungeonTests() => player = new Player(mode: album.Mode);

    public void Dispose() => player.Dispose();

    static MapManager Map => SceneObject.FindAny<MapManager>()!;

    [Fact]
    public void The_robot_walks_into_a_dungeon_and_comes_out_before_its_entrance()
    {
        player.GoToTown();
        player.WaitFor(() => SceneObject.FindAny<MapDungeon>() != null, "an entrance");
        var entrance = SceneObject.FindAny<MapDungeon>()!.Transform;
        Map.PlayerManager.SetPlayerPosition(
            entrance.Position - 6 * Map.MainCamera.Transform.Forward with { Y = 0 },
            false,
            false
        );
        player.Step(60);
        album.Shoot(player, "entrance");
        Map.PlayerManager.SetPlayerPosition(entrance.Position, false, false);
        player.WaitFor(() => Map.PoiManager.DungeonListener!.InsideDungeon != null, "the inside");
        player.Step(120);
        album.Shoot(player, "inside");
        Assert.NotEmpty(Map.EntityManager.TreasureBoxListener.AllTreasures);
        Assert.NotEmpty(Map.EntityManager.EnemyManager.AllEnemies);
        player.Tap(SceneObject.FindByName("m_EscapeButton")!.Get<Button>()!);
        player.WaitFor(() => Map.PoiManager.DungeonListener!.InsideDungeon == null, "the way out");
        player.Step(120);
        album.Shoot(player, "outside");
        Assert.InRange((Map.PlayerManager.PlayerPos - entrance.Position).Length(), 2, 8);
        player.AssertNoErrors();
    }
}
