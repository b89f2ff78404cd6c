/// Labels and signs at places in the world.
public class MapIconManager : Component
{
    public enum ReceiveEvent
    {
        ShowRoot = 0,
    }

    public void Init(MapManager map) { }
}
