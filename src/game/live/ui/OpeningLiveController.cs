/*
 * Separates the event keys the opening live receives from those it sends out.
 */
namespace Brevant.Live;

public class OpeningLiveController
{
    public enum ReceiveEvent
    {
        ClickButton = 0,
        Change = 1,
    }

    public enum Event
    {
        OnOpeningLive = 0,
        OnNext = 1,
        OnButtonAnim = 2,
        EndAnimation = 3,
    }
}
