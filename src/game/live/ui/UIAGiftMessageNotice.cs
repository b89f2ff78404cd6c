/*
 * Keeps one outgoing event key apart from two incoming ones.
 */
namespace Brevant.Live;

public class UIAGiftMessageNotice
{
    public enum Event
    {
        GoToMessage = 0,
    }

    public enum ReceiveEvent
    {
        Play = 0,
        CancelDownload = 1,
    }
}
