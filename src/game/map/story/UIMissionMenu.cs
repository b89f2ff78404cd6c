/// <summary>
/// Declares the mission menu's event keys, whose numbers skip 2.
/// </summary>
public class UIMissionMenu
{
    public enum Event
    {
        Story = 0,
        Close = 1,
        SubStory = 3,
    }
}
