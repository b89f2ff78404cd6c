namespace Tests.Game.Maps;

/// <summary>Walks into dungeons, and up to other things, as a player does: with the stick.</summary>
static class Dungeoneer
{
    /// <summary>The middle of the stick on the screen.</summary>
    static readonly Vector2 s_Stick = new(0.5f, 0.155f);

    static MapManager Map => SceneObject.FindAny<MapManager>()!;

    public static MapDungeonInside? Inside => Map.PoiManager.DungeonListener!.InsideDungeon;

    /// <summary>Walks in from a few steps before the entrance. `meanwhile` closes what the town still has to say.</summary>
    public static void Enter(Player player, MapDungeon entrance, Action? meanwhile = null)
    {
        var place = entrance.Transform.Position;
        WalkTo(player, place, () => Inside is not null, "the inside", meanwhile);
        player.Step(3);
        // not falling in from the height of the land outside
        Assert.Equal(Inside!.EntryPoint.Position.Y, Map.PlayerManager.PlayerPos.Y, 0.5f);
        player.Step(120);
    }

    /// <summary>Walks to a place from a few steps away, until the condition holds.</summary>
    public static void WalkTo(Player player, Vector3 place, Func<bool> isThere, string what, Action? meanwhile = null)
    {
        // Nobody else is met on the way.
        Map.EntityManager.EnemyManager.DestroyAll();
        Map.PlayerManager.SetPlayerPosition(place - 6 * Map.MainCamera.Transform.Forward with { Y = 0 }, false, false);
        player.Step(60);
        player.WaitFor(
            () =>
            {
                var way = Map.MainCamera.Transform.DirectionToLocal(place - Map.PlayerManager.PlayerPos);
                meanwhile?.Invoke();
                if (!isThere())
                    player.Pull(s_Stick, 0.04f * Vector2.Normalize(new Vector2(way.X, way.Z)), 6);
                return isThere();
            },
            what
        );
    }
}
