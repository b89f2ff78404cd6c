/// <summary>
/// Declares one event, Member, and has neither state nor behaviour.
/// </summary>
public class Class
{
    public enum Event
    {
        Member = 0,
    }
}
