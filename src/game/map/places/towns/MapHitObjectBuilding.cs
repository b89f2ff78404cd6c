namespace Brevant;

/// A shop or a station that sinks away while it hides the robot, and while he stands in it. In a battle it makes room for the enemy.
public class MapHitObjectBuilding : Component
{
    /// Metres around it that belong to it too, and those that an enemy needs to both sides.
    const float Margin = 2.5f,
        BattleMargin = 16;

    MapManager m_Map;
    MapHitObjectController m_Controller;
    Vector2 m_Half;

    /// On its model, which is so wide and deep in metres.
    public static void Attach(SceneObject model, MapManager map, Vector2 size)
    {
        var made = model.Add<MapHitObjectBuilding>();
        (made.m_Map, made.m_Controller) = (map, model.GetOrAdd<MapHitObjectController>());
        made.m_Controller.Vanishes = true;
        made.m_Half = size / 2;
    }

    protected override void OnFrame()
    {
        if (m_Map.PlayerManager is not { IsInitialized: true } player)
            return;
        var enemy = m_Map.ShootingManager.Target;
        var (seen, eye) = (Local(enemy?.Pos ?? player.PlayerPos), Local(m_Map.MainCamera.Transform.Position));
        if (DuckingHouse.Crosses(seen, eye - seen, m_Half + new Vector2(enemy == null ? Margin : BattleMargin)))
            m_Controller.Hide();
        else
            m_Controller.Show();
    }

    Vector2 Local(Vector3 place)
    {
        var at = Transform.PointToLocal(place);
        return new Vector2(at.X, at.Z);
    }
}
