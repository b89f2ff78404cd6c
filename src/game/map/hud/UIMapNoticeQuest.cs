/// <summary>
/// Holds the event key `Finish` and has no behaviour.
/// </summary>
public class UIMapNoticeQuest
{
    public enum Event
    {
        Finish = 0,
    }
}
