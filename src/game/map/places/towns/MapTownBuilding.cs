using Brevant;

/// A shop or station. It sinks while it stands between the camera and the robot, as the houses around it do.
public class MapTownBuilding : MapHitObjectController
{
    /// Metres around it, in its model's own units.
    const float Margin = 1;

    readonly List<MeshRenderer> m_Parts = [];
    Vector2 m_HalfSize;

    [NonSerialized]
    MapManager? m_Map;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_Map = SceneObject.FindAny<MapManager>();
        m_Parts.AddRange(Object.GetAllInChildren<MeshRenderer>(inactiveToo: true));
        if (m_Parts is [{ Mesh: { } mesh }, ..])
            m_HalfSize = new Vector2(mesh.Bounds.Size.X, mesh.Bounds.Size.Z) / 2 + new Vector2(Margin);
    }

    protected override void OnFrame()
    {
        if (m_Map.Exists() && m_Map.PlayerManager is { IsCreated: true } player)
        {
            if (Footprint.IsCrossed(m_HalfSize, Seen(m_Map.MainCamera.Transform.Position), Seen(player.PlayerPos)))
                Hide();
            else
                Show();
        }
        base.OnFrame();
        foreach (var part in m_Parts)
            part.Enabled = !IsSunk;
    }

    Vector2 Seen(Vector3 place)
    {
        var local = Transform.PointToLocal(place);
        return new(local.X, local.Z);
    }
}
