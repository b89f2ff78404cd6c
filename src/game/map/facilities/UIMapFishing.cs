/// <summary>
/// Holds the events of fishing, numbered from 0 to 4.
/// </summary>
public class UIMapFishing
{
    public enum Event
    {
        Throw = 0,
        PullIn = 1,
        CursorDown = 2,
        CursorUp = 3,
        Back = 4,
    }
}
