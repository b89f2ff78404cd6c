/*
 * Declares a single event value, CancelGift, and holds no state.
 */
namespace Brevant.Live;

public class TransitionTrack
{
    public enum Event
    {
        CancelGift = 0,
    }
}
