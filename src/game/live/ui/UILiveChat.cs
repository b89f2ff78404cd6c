namespace Brevant.Live;

public class UILiveChat
{
    public enum Event
    {
        ApplyChat = 0,
    }

    public enum ReceiveEvent
    {
        SetActiveChatInteractive = 2,
        ApplyHistory = 3,
        SetOrderFront = 5,
        Pause = 6,
        Resume = 7,
    }
}
