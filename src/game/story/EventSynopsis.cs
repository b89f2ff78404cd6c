namespace Brevant.EventOperations;

public class EventSynopsis
{
    public enum Event
    {
        Open = 0,
        Close = 1,
    }
}
