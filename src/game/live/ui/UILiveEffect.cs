namespace Brevant.Live;

public class UILiveEffect
{
    public enum ReceivedEvent
    {
        Register = 0,
        Show = 1,
        Hide = 2,
        Unregister = 3,
    }
}
