/// <summary>
/// Numbers three screen events; AngleReset makes MapShootingCamera ask for a lock-on.
/// </summary>
public class UIMapShootingGyro
{
    public enum Event
    {
        AngleReset = 0,
        OnClickEscape = 1,
        OnClickHelp = 2,
    }
}
