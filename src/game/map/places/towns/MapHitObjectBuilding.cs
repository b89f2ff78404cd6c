namespace Brevant;

/// A shop or a station that sinks away while it hides the robot, and while he stands in it.
public class MapHitObjectBuilding : Component
{
    /// Metres around it that belong to it too.
    const float Margin = 2.5f;

    MapManager m_Map;
    MapHitObjectController m_Controller;
    Vector2 m_Half;

    /// On its model, which is so wide and deep in metres.
    public static void Attach(SceneObject model, MapManager map, Vector2 size)
    {
        var made = model.Add<MapHitObjectBuilding>();
        (made.m_Map, made.m_Controller) = (map, model.GetOrAdd<MapHitObjectController>());
        made.m_Half = size / 2 + new Vector2(Margin);
    }

    protected override void OnFrame()
    {
        if (m_Map.PlayerManager is not { IsInitialized: true } player)
            return;
        var (robot, eye) = (Local(player.PlayerPos), Local(m_Map.MainCamera.Transform.Position));
        if (DuckingHouse.Crosses(robot, eye - robot, m_Half))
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
