/// A shop that stands on its own beside a road.
public class MapConvenience : Component
{
    public enum Event
    {
        MoveFloatOrigin = 0,
    }

    [NonSerialized]
    public MapFacilityBehavior Behaviour;
}
