/// <summary>
/// Holds the event key for closing the treasure box UI.
/// </summary>
public class UIMapTreasureBox
{
    public enum Event
    {
        Close = 0,
    }
}
