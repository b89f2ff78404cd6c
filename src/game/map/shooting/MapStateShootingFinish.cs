/// <summary>
/// Map state with one event, for hiding the fish's other UI.
/// </summary>
public class MapStateShootingFinish : MapState
{
    public enum Event
    {
        HideFishOtherUI = 0,
    }
}
