/// <summary>
/// Base of MapStateShootingGyro, with events for start and end.
/// </summary>
public class MapStateShootingBase : MapState
{
    public enum Event
    {
        Start = 0,
        End = 1,
    }
}
