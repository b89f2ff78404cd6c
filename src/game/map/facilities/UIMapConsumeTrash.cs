/// <summary>
/// Holds one event, for the removal of an item, numbered 0.
/// </summary>
public class UIMapConsumeTrash
{
    public enum Event
    {
        RemoveItem = 0,
    }
}
