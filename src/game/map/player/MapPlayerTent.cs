/// <summary>
/// Declares the event keys for a tent's end and camera switch.
/// </summary>
public class MapPlayerTent
{
    public enum Event
    {
        End = 0,
        SwitchCamera = 1,
    }
}
