namespace Brevant;

public class SubEventTalk
{
    public enum Event
    {
        Request = 0,
    }
}
