/*
 * Declares the dispatcher keys under which tap cheers are sent out and received.
 */
namespace Brevant.Live;

public class UILiveTapCheer
{
    public enum Event
    {
        LocalAddTapCheer = 0,
    }

    public enum ReceivedEvent
    {
        Load = 0,
        LoadOther = 1,
        SetAppeal = 2,
        OtherTap = 3,
        Counter = 4,
    }
}
