namespace Brevant;

public class UILiveGiftSelectItem
{
    public enum Event
    {
        OnClick = 0,
    }
}
