/// <summary>
/// Holds the two events, consume and trash, numbered 0 and 1.
/// </summary>
public class UIMapConsumeConfirm
{
    public enum Event
    {
        Consume = 0,
        Trash = 1,
    }
}
