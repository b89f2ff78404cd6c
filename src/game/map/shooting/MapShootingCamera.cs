/// <summary>
/// Numbers the aiming events: mode change, lock-on and marker focus.
/// </summary>
public class MapShootingCamera
{
    public enum Event
    {
        RotateModeChange = 0,
        LockOn = 1,
        FocusMarker = 2,
    }
}
