/// <summary>
/// Holds the events of the item list, numbered from 0 to 2.
/// </summary>
public class UIMapItemList
{
    public enum Event
    {
        ConsumeItem = 0,
        OrnamentItem = 1,
        ImportamtItem = 2,
    }
}
