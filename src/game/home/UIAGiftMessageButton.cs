/*
 * Declares the event by which the button's badge is addressed.
 */
namespace Brevant;

public class UIAGiftMessageButton
{
    public enum ReceiveEvent
    {
        ActiveBadge = 0,
    }
}
