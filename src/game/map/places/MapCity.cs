/// <summary>
/// Holds one event key, numbered from 1, so zero names no event.
/// </summary>
public class MapCity
{
    public enum Event
    {
        ClearQuest = 1,
    }
}
