/*
 * Declares the Open and Close event values and holds no state.
 */
namespace Brevant.Live;

public class LiveUITrack
{
    public enum Event
    {
        Open = 0,
        Close = 1,
    }
}
