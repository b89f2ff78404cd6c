namespace Tests.Game.Maps;

/// Into a dungeon and out again.
[Collection("engine")]
public sealed class DungeonTests : IDisposable
{
    readonly Album album = new();
    readonly Player player;

    public DungeonTests() => player = new Player(mode: album.Mode);

    public void Dispose() => player.Dispose();

    /// The middle of the stick on the screen.
    static readonly Vector2 s_Stick = new(0.5f, 0.155f);

    static MapManager Map => SceneObject.FindAny<MapManager>()!;

    /// Pulls the stick towards a place until something has come of it.
    void WalkTo(Vector3 place, Func<bool> until, string what)
    {
        player.WaitFor(
            () =>
            {
                var way = Map.MainCamera.Transform.DirectionToLocal(place - Map.PlayerManager.PlayerPos);
                if (!until())
                    player.Pull(s_Stick, 0.04f * Vector2.Normalize(new Vector2(way.X, way.Z)), 6);
                return until();
            },
            what
        );
    }

    MapDungeonInside? Inside => Map.PoiManager.DungeonListener!.InsideDungeon;

    /// The robot stands a few steps before an entrance, and walks in.
    MapDungeon Enter()
    {
        player.GoToTown();
        player.WaitFor(() => SceneObject.FindAny<MapDungeon>() != null, "an entrance");
        var entrance = SceneObject.FindAny<MapDungeon>()!;
        // whoever is put into it by something else stays outside
        Map.PlayerManager.SetPlayerPosition(entrance.Transform.Position, false, false);
        player.Step(60);
        Assert.Null(Inside);
        Map.PlayerManager.SetPlayerPosition(
            entrance.Transform.Position - 5 * Map.MainCamera.Transform.Forward with { Y = 0 },
            false,
            false
        );
        player.Step(60);
        album.Shoot(player, "entrance");
        WalkTo(entrance.Transform.Position, () => Inside != null, "the inside");
        player.Step(120);
        album.Shoot(player, "inside");
        return entrance;
    }

    [Fact]
    public void The_robot_walks_into_a_dungeon_and_comes_out_before_its_entrance()
    {
        var entrance = Enter();
        Assert.NotEmpty(Map.EntityManager.TreasureBoxListener.AllTreasures);
        Assert.NotEmpty(Map.EntityManager.EnemyManager.AllEnemies);
        player.Tap(SceneObject.FindByName("m_EscapeButton")!.Get<Button>()!);
        player.WaitFor(() => Inside == null, "the way out");
        player.Step(120);
        album.Shoot(player, "outside");
        Assert.InRange((Map.PlayerManager.PlayerPos - entrance.Transform.Position).Length(), 2, 8);
        player.AssertNoErrors();
    }

    [Fact]
    public void Who_has_beaten_all_and_opened_the_treasure_is_led_out()
    {
        Enter();
        // Only with drawing the game is as slow as the server expects of a battle.
        if (album.Mode == EngineMode.Bare)
            Map.EntityManager.EnemyManager.DestroyAll();
        while (Map.EntityManager.EnemyManager.AllEnemies.Values.FirstOrDefault() is { } enemy)
        {
            Map.PlayerManager.SetPlayerPosition(enemy.Pos + new Vector3(1, 0, 0), false, false);
            player.WaitFor(() => Map.ShootingManager.CurrentStatus.IsPlaying, "the battle");
            Fight.Film(player, album, 60, 30);
            Fight.Win(player, album, 200);
            player.WaitForTown();
        }
        var box = Map.EntityManager.TreasureBoxListener.AllTreasures.Values.First();
        Map.PlayerManager.SetPlayerPosition(box.Transform.Position + box.Transform.Forward * 2, false, false);
        player.Tap("宝箱をあける");
        player.WaitFor(() => player.Sees("うけとる"), "what was in it");
        album.Shoot(player, "treasure");
        player.Tap("うけとる");
        player.WaitFor(() => Inside == null, "the way out");
        player.WaitForTown();
        player.AssertNoErrors();
    }
}
