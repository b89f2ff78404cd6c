namespace Brevant.Live;

public class UILiveGiftCutIn
{
    public enum Event
    {
        ChangeCount = 0,
    }
}
