namespace Brevant.Live;

public class UILiveNotification
{
    public enum ReceiveEvent
    {
        Show = 0,
        Set = 1,
        Pause = 2,
        Resume = 3,
    }
}
