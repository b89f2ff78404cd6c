/// <summary>
/// Shared base of the three opening states, with their common events.
/// </summary>
public class MapStateShootingOpeningBase : MapState
{
    public enum Event
    {
        ArmTransform = 0,
        AROn = 1,
        BossFocus = 2,
    }
}
