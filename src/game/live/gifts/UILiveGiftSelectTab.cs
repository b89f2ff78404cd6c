namespace Brevant;

public class UILiveGiftSelectTab
{
    public enum Event
    {
        OnClick = 0,
    }
}
