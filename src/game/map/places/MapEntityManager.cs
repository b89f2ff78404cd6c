using Quorix.SimpleEvent;

/// What the server puts around the robot: enemies, treasures, signs.
public class MapEntityManager : Component
{
    public enum Event
    {
        OnQuestNamedAreaEnter = 0,
    }

    public void PreInit(IDispatcher dispatcher) { }

    public void Init(MapManager map) { }
}
