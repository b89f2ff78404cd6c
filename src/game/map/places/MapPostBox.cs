/// <summary>
/// Holds the event key for going to the letter state.
/// </summary>
public class MapPostBox
{
    public enum Event
    {
        GoStateLetter = 0,
    }
}
