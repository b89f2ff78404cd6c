/*
 * Defines the one event, a click, of an item.
 */
namespace Brevant.Live;

public class UILiveGiftSelectItem
{
    public enum Event
    {
        OnClick = 0,
    }
}
