/*
 * Defines separate click events for gifts and for ornaments.
 */
namespace Brevant.Live;

public class UILiveUserGiftSelectDisplay
{
    public enum ReceivedEvent
    {
        OnClickGiftItem = 0,
        OnClickOrnamentItem = 1,
    }
}
