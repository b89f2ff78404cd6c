/*
 * Holds only the keys for showing and hiding a gift banner.
 */
namespace Brevant.Live;

public class UILiveGiftCutInBanner
{
    public enum Event
    {
        Show = 0,
        Hide = 1,
    }
}
