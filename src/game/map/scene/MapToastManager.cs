/// Shows what the robot picks up, one thing after the other.
public class MapToastManager : Component
{
    public void Init(MapManager map) { }
}
