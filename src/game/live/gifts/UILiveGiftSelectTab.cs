/*
 * Defines the click event that the gift screen dispatches to select a tab.
 */
namespace Brevant.Live;

public class UILiveGiftSelectTab
{
    public enum Event
    {
        OnClick = 0,
    }
}
