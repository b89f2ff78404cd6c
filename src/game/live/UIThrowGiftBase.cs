namespace Brevant.Live;

public class UIThrowGiftBase
{
    public enum ReceiveEvent
    {
        Open = 0,
        Close = 1,
    }
}
