namespace Brevant.Live;

public class LiveTransition
{
    public enum ReceivedEvent
    {
        In = 0,
        Out = 1,
        OutIn = 2,
    }

    public enum Event
    {
        SetInteractive = 0,
    }
}
