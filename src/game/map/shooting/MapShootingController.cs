/// <summary>
/// Numbers two events: a shot, and enabling the AR arm.
/// </summary>
public class MapShootingController
{
    public enum Event
    {
        Shot = 0,
        EnableARShootingArm = 1,
    }
}
