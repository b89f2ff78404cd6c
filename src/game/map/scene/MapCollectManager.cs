/// Counts the materials that the robot collects.
public class MapCollectManager : Component
{
    public void Init(MapManager map) { }
}
