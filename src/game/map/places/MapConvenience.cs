/// <summary>
/// Holds a single event key, which is also the enum's default.
/// </summary>
public class MapConvenience
{
    public enum Event
    {
        MoveFloatOrigin = 0,
    }
}
