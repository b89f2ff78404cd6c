/// <summary>
/// Holds only the event key 0 and no state or behaviour.
/// </summary>
public class UIMapRadioMain
{
    public enum Event
    {
        OnClickEscape = 0,
    }
}
