namespace Brevant.Live;

public class UILiveAGiftSkip
{
    public enum ReceiveEvent
    {
        SetActive = 0,
    }

    public enum Event
    {
        Skip = 0,
    }
}
