/// <summary>
/// Holds the event key for a shift of the map's origin.
/// </summary>
public class MapSignboard
{
    public enum Event
    {
        MoveFloatOrigin = 0,
    }
}
