/// <summary>
/// Declares the story menu's two event keys, numbered explicitly.
/// </summary>
public class UIMissionStoryMenu
{
    public enum Event
    {
        Story = 0,
        Close = 1,
    }
}
