/// <summary>
/// Holds only an event key and carries no behaviour itself.
/// </summary>
public class UIMapCustomMenuParts
{
    public enum Event
    {
        ShowPartsList = 0,
    }
}
