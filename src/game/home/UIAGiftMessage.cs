/*
 * Declares the gift message's events, with those it receives kept apart.
 */
namespace Brevant;

public class UIAGiftMessage
{
    public enum Event
    {
        Open = 0,
        Close = 1,
    }

    public enum RecieveEvent
    {
        SetCaptureImageCamera = 0,
    }
}
