namespace Brevant;

public class MoveTalkLoad
{
    public enum Event
    {
        Request = 0,
    }
}
